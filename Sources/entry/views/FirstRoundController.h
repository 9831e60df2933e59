#pragma once

#include "entry/FirstRound.h"
#include "questions/trial/views/QuestionTrialController.h"

/// Leads through the quiz that newcomers play at once.
class FirstRoundController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int route MEMBER m_route NOTIFY changed) ///< how they play
    Q_PROPERTY(QString symbol READ symbol NOTIFY changed)
    Q_PROPERTY(QString turn READ turn NOTIFY changed) ///< who answers now
    Q_PROPERTY(int number READ number NOTIFY changed) ///< of the question, from 1
    Q_PROPERTY(int count READ count CONSTANT)         ///< of all questions
    Q_PROPERTY(QuestionTrialController* trial READ trial CONSTANT)

public:
    FirstRoundController() { m_trial.begin(FirstRound::questions().first()); }

    QString symbol() const { return info(FirstRoute(m_route)).icon; }
    QString turn() const { return FirstRound::turn(FirstRoute(m_route), m_index); }
    int number() const { return m_index + 1; }
    static int count() { return int(FirstRound::questions().size()); }
    QuestionTrialController* trial() { return &m_trial; }

    /// Goes on to the next question; the last one stays.
    Q_INVOKABLE void advance();

signals:
    void changed();

private:
    int m_route = int(FirstRoute::alone);
    int m_index = 0;
    QuestionTrialController m_trial;
};
