#pragma once

#include "offline/OfflineAssignmentID.h"
#include "offline/OfflineProblem.h"

/// A learner's own copy of a quiz that was set to a group: the questions with their solutions, and how far the learner
/// has come. The service hands it out; questions and answers go by lower-case UUIDs.
struct OfflineAssignment {
    struct Question {
        QString prompt;
        std::map<QString, QString> choices;
        QStringList solution;
        bool multiple = false;             ///< several answers may be chosen
        std::optional<bool> rotate;        ///< each run begins with another answer
        std::optional<QString> structured; ///< JSON of a question that isn't answered by its choices alone
        std::optional<QStringList> media;  ///< digests of the files that it shows or plays
        std::optional<QStringList> options;

        OfflineResult<void> validate() const;
        /// Whether the choices can be an answer at all.
        bool valid(const QStringList& responses) const;
        /// Whether they are the right ones, in any order.
        bool solvedBy(QStringList responses) const;

        static const records::Description<Question>& description();
    };

    /// What became of one attempt.
    struct Mark {
        bool correct = false;
        std::optional<quint64> durationMs;
        bool verified = false;

        static const records::Description<Mark>& description();
    };

    /// One time through all questions.
    struct Run {
        qint64 run = 1;
        bool completed = false;
        qint64 points = 0;
        std::map<QString, QList<Mark>> detail;

        static const records::Description<Run>& description();
    };

    struct Progress {
        std::optional<qint64> run;
        bool completed = false;
        std::map<QString, QList<bool>> attempts; ///< of the current run: whether each was right
        std::optional<QList<Run>> runs;          ///< the current one comes last

        qint64 currentRun() const { return run.value_or(1); }
        QList<bool> attemptsAt(const QString& question) const;
        qint64 solved() const; ///< questions
        qint64 points() const;

        /// Older copies know only the attempts of the current run.
        void ensureHistory();
        OfflineResult<void> append(const Mark& mark, const QString& field, qint64 delta, qint64 total);

        static const records::Description<Progress>& description();
    };

    QUuid group;
    QUuid id;
    QUuid project;
    quint64 revision = 0;
    quint64 expires = 0; ///< in seconds since 1970
    std::uint8_t user = 0;
    std::map<QString, Question> questions;
    Progress progress;
    std::optional<qint64> correctPoints; ///< 1 without a value
    std::optional<qint64> wrongPoints;
    std::optional<std::map<QString, QStringList>> choiceOrder; ///< of each question's options or choices

    /// Whether this is a sound copy for whom it is meant. What was answered in time may be delivered later, so not
    /// everybody asks whether it has expired.
    OfflineResult<void> validate(const OfflineAssignmentID& copy, const std::optional<QDateTime>& now = {}) const;
    /// Whether it asks the same as a copy that is kept already. The deadline may have been moved.
    bool sameMaterial(const OfflineAssignment& kept) const;
    qint64 pointsFor(bool correct) const { return correct ? correctPoints.value_or(1) : wrongPoints.value_or(0); }
    /// The digests of all media.
    QSet<QString> media() const;
    void rotateForNextRun();

    /// How a question or an answer is named.
    static QString key(const QUuid& id) { return uuidText(id).toLower(); }

    static const records::Description<OfflineAssignment>& description();

private:
    bool isOf(const OfflineAssignmentID& copy) const;
    bool hasValidAttempts() const;
    bool hasValidOrder() const;
};
