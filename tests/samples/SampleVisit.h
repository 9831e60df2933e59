#pragma once

#include "entry/FirstVisitTransition.h"

#include <QtQml/qqml.h>

/// A first visit whose panel stands still in the middle of its opening.
class SampleVisit : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double seconds MEMBER m_seconds NOTIFY changed) ///< of the opening
    Q_PROPERTY(FirstVisitTransition visit READ visit NOTIFY changed)

public:
    FirstVisitTransition visit() const
    {
        using Visit = FirstVisitTransition;
        if (m_seconds <= 0)
            return Visit::Idle();
        if (m_seconds >= Visit::duration)
            return Visit::Choosing();
        return Visit::Closing{std::numeric_limits<double>::infinity(), m_seconds}; // which never begins
    }

signals:
    void changed();

private:
    double m_seconds = FirstVisitTransition::duration;
};
