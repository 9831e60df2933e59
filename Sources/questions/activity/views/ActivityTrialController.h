#pragma once

#include "questions/trial/views/QuestionTrialController.h"

/// A player's arrangement of an activity, up to its result.
class ActivityTrialController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuestionTrialController* trial READ trial WRITE setTrial NOTIFY trialChanged)
    Q_PROPERTY(QuestionController* reply READ reply CONSTANT) ///< the question without its solution, to be arranged
    Q_PROPERTY(QString prompt READ prompt NOTIFY trialChanged)
    Q_PROPERTY(bool complete READ complete NOTIFY replyChanged)
    Q_PROPERTY(bool evaluated READ evaluated NOTIFY resultChanged)
    Q_PROPERTY(bool perfect READ perfect NOTIFY resultChanged)
    Q_PROPERTY(QString result READ result NOTIFY resultChanged)
    Q_PROPERTY(int attempt READ attempt NOTIFY attemptChanged) ///< counts the attempts

public:
    explicit ActivityTrialController(QObject* parent = nullptr);

    QuestionTrialController* trial() const { return m_trial; }
    void setTrial(QuestionTrialController* trial);
    QuestionController* reply() { return &m_reply; }

    QString prompt() const;
    bool complete() const;
    Q_INVOKABLE void evaluate();
    bool evaluated() const { return m_score.has_value(); }
    bool perfect() const { return m_score == 1; }
    QString result() const;
    int attempt() const { return m_attempt; }
    Q_INVOKABLE void shuffle(); ///< begins another attempt

signals:
    void trialChanged();
    void replyChanged();
    void resultChanged();
    void attemptChanged();

private:
    QuizActivityKind kind() const;

    QPointer<QuestionTrialController> m_trial;
    CreatorQuestion m_solution; ///< definitions as the pairs that they are played as
    QuestionController m_reply;
    std::optional<double> m_score;
    int m_attempt = 0;
};
