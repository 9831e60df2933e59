#pragma once

#include "entry/FirstVisitTransition.h"

#include <QtQml/qqml.h>

/// Tells a view how far the panel of a first visit has opened. While it runs, the view asks before each frame, and
/// whoever presses something finds it as open as it is by then: a busy computer may be a frame behind.
class FirstVisitClock : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(FirstVisitTransition visit MEMBER m_visit WRITE setVisit NOTIFY visitChanged)
    Q_PROPERTY(bool idle READ idle NOTIFY visitChanged)         ///< there is the sign-in screen alone
    Q_PROPERTY(bool checking READ checking NOTIFY visitChanged) ///< the account is being read
    Q_PROPERTY(bool running READ running NOTIFY visitChanged)
    Q_PROPERTY(double seconds MEMBER m_seconds NOTIFY ticked) ///< of the opening
    Q_PROPERTY(bool open MEMBER m_open NOTIFY ticked)         ///< the questions take input
    Q_PROPERTY(double lift READ lift NOTIFY ticked)           ///< how far the tiles of the brand mark stand up

public:
    using QObject::QObject;

    void setVisit(const FirstVisitTransition& visit);
    bool idle() const { return m_visit.is<FirstVisitTransition::Idle>(); }
    bool checking() const { return m_visit.is<FirstVisitTransition::Checking>(); }
    bool running() const { return m_visit.running(); }
    double lift() const { return FirstVisitTransition::tileLift(m_seconds); }

    Q_INVOKABLE void follow();

signals:
    void visitChanged();
    void ticked();

protected:
    bool eventFilter(QObject*, QEvent* event) override;

private:
    FirstVisitTransition m_visit;
    double m_seconds = 0;
    bool m_open = false;
};
