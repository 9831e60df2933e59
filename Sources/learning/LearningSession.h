#pragma once

#include "learning/LearningConnection.h"
#include "learning/LearningRequest.h"
#include "learning/LearningSnapshot.h"

/// One learner's practice: the topic, the answer being written, and where the journey stands. The companion leads it;
/// what a user does here is sent to it, and what it says is shown. What comes while an earlier action is on its way is
/// ignored.
class LearningSession : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString answer READ answer WRITE setAnswer NOTIFY answerChanged)
    Q_PROPERTY(bool busy READ busy NOTIFY busyChanged)
    Q_PROPERTY(QString inputIssue READ inputIssue NOTIFY issuesChanged)
    Q_PROPERTY(QString connectionIssue READ connectionIssue NOTIFY issuesChanged)

public:
    /// Journeys are kept in this folder, which belongs to the learner alone. Nothing is started before the first
    /// action.
    LearningSession(const Surroundings& surroundings, const QString& folder, const QString& program,
                    LearningTopic topic = LearningTopic::fractions(), LearningConnection::Patience patience = {});
    ~LearningSession() override;

    /// The companion's program.
    const QString& program() const { return m_connection.program(); }

    const LearningTopic& topic() const { return m_topic; }
    /// The companion's topics, once it was asked for anything.
    const QList<LearningTopic>& topics() const { return m_topics; }
    const std::optional<LearningSnapshot>& state() const { return m_state; }
    bool busy() const { return m_operation != nullptr; }

    const QString& answer() const { return m_answer; }
    void setAnswer(const QString& answer);
    /// What is wrong with the answer, and with the companion: sentences for the learner, or nothing.
    const QString& inputIssue() const { return m_inputIssue; }
    const QString& connectionIssue() const { return m_connectionIssue; }

    void select(const LearningTopic& topic);
    Q_INVOKABLE void resume();
    /// Only where nothing is shown yet, or the companion is away.
    Q_INVOKABLE void resumeIfNeeded();
    Q_INVOKABLE void submit();
    Q_INVOKABLE void help(const QString& kind);
    void deferTask();
    /// Without a kind no help is preferred.
    void prefer(const QString& kind);
    Q_INVOKABLE void schedule(int days);
    /// Drops what is on its way and lets the companion end.
    void stop();
    /// Lets the companion end as soon as nothing is on its way. The next action starts it again.
    void rest();

    /// For the end of the program: answers on their way arrive, and all companions end.
    static QCoro::Task<> finishAll();

signals:
    void topicChanged();
    void topicsChanged();
    void stateChanged();
    void taskBegun(); ///< another one, or the same again: nothing of an answer is left
    void answerChanged();
    void busyChanged();
    void issuesChanged();

private:
    struct Operation;
    using Failure = RealtimeLink::Failure;
    using Snapshot = tl::expected<LearningSnapshot, Failure>;

    /// Ends the operation's life wherever it returns. What was stopped may no longer touch the session.
    QCoro::Task<> perform(LearningAction::Any action);
    QCoro::Task<> carryOut(LearningAction::Any action, std::stop_token stopped);
    QCoro::Task<Snapshot> request(LearningAction::Any action, std::stop_token stopped);
    LearningRequest::Any journey(const LearningAction::Any& action) const;
    void apply(const LearningSnapshot& snapshot, const LearningAction::Any& action,
               const std::optional<LearningSnapshot>& previous);
    void fail(Failure failure);

    std::optional<QString> preparedAnswer();
    void setState(std::optional<LearningSnapshot> state);
    void setIssues(const QString& input, const QString& connection);

    LearningTopic m_topic;
    QList<LearningTopic> m_topics;
    std::optional<LearningSnapshot> m_state;
    QString m_answer, m_inputIssue, m_connectionIssue;
    LearningConnection m_connection;
    std::shared_ptr<Operation> m_operation;
    bool m_resting = false; ///< once the operation has ended
};
