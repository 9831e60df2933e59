#pragma once

#include "learning/LearningSession.h"
#include "platform/Followed.h"

#include <QtQml/qqml.h>

/// A line of a learner's progress.
struct JourneyMetric {
    Q_GADGET
    QML_VALUE_TYPE(journeyMetric)
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString value MEMBER value CONSTANT)

public:
    QString title, value;
};

/// Where a learner's journey stands, told for the dashboard.
class LearningJourneyController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(LearningSession* session READ session WRITE setSession NOTIFY changed)
    Q_PROPERTY(bool ready READ ready NOTIFY changed) ///< the companion has told of it
    Q_PROPERTY(QString topic READ topic NOTIFY changed)
    Q_PROPERTY(QString prompt READ prompt NOTIFY changed)
    Q_PROPERTY(QString deferred READ deferred NOTIFY changed) ///< how much was put aside; empty when nothing was
    Q_PROPERTY(bool due READ due NOTIFY changed)              ///< it is time to practise again
    Q_PROPERTY(int days READ days NOTIFY changed)             ///< after how many to come back; 0 for never
    Q_PROPERTY(QString nextTime READ nextTime NOTIFY changed)
    Q_PROPERTY(QList<JourneyMetric> solved READ solved NOTIFY changed) ///< empty before the first task
    Q_PROPERTY(QList<JourneyMetric> probes READ probes NOTIFY changed) ///< how it went without help
    Q_PROPERTY(QString pause READ pause NOTIFY changed)                ///< what is meant by a pause

public:
    using QObject::QObject;

    LearningSession* session() const { return m_session; }
    void setSession(LearningSession* session);

    bool ready() const { return state() != nullptr; }
    QString topic() const { return m_session ? m_session->topic().displayTitle() : QString(); }
    QString prompt() const { return ready() ? state()->prompt : QString(); }
    QString deferred() const;
    bool due() const { return ready() && state()->due; }
    int days() const { return ready() ? int(state()->days) : 0; }
    QString nextTime() const;
    QList<JourneyMetric> solved() const;
    QList<JourneyMetric> probes() const;
    QString pause() const;

signals:
    void changed();

private:
    const LearningSnapshot* state() const { return m_session && m_session->state() ? &*m_session->state() : nullptr; }

    Followed<LearningSession> m_session;
};
