#pragma once

#include "learning/LearningTopic.h"

/// A moment that stands as the number of seconds since 1970.
struct UnixTime {
    QDateTime moment;
};

template <>
struct records::Codec<UnixTime> {
    static void read(const Value& value, UnixTime& into, Reader& reader)
    {
        double seconds = 0;
        reader.read(value, seconds);
        if (std::abs(seconds) > 1e11)
            reader.refuse("number out of range");
        into.moment = QDateTime::fromMSecsSinceEpoch(qRound64(seconds * 1000), Qt::UTC);
    }
    static void write(const UnixTime& value, Writer& writer)
    {
        writer.write(double(value.moment.toMSecsSinceEpoch()) / 1000);
    }
    static bool same(const UnixTime& a, const UnixTime& b) { return a.moment == b.moment; }
};

/// What a learner has done on a journey so far.
struct LearningProgress {
    /// How well the learner did after a break of a day or more.
    struct Recall {
        quint64 attempts = 0, solved = 0, lastGapDays = 0;
        static const records::Description<Recall>& description();
    };
    std::optional<Recall> afterBreak;
    quint64 practiceSolved = 0;
    quint64 corrections = 0;
    quint64 transferAttempts = 0;
    quint64 transferSolved = 0;
    quint64 hintsShown = 0;
    quint64 expansionsSolved = 0;
    quint64 assistedSolved = 0;
    std::map<QString, quint64> patterns; ///< how often each kind of mistake was made

    bool hasActivity() const;
    static const records::Description<LearningProgress>& description();
};

/// The kinds of help that there are for a task, by the ids of `LearningTopic::aids`.
struct LearningGuidance {
    QStringList available;
    std::optional<QString> preferred;
    std::optional<QString> recommended;

    QList<LearningTopic::Aid> choices() const;
    static const records::Description<LearningGuidance>& description();
};

/// The verdict on an answer.
struct LearningResult {
    bool correct = false;
    std::optional<QString> pattern; ///< the kind of mistake
    std::optional<QString> feedback;
    std::optional<QString> completedStep;
    std::optional<bool> assisted;
    static const records::Description<LearningResult>& description();
};

struct LearningNumberLine {
    qint64 denominator = 1;    ///< into how many parts the way from 0 to 1 is cut, or the last number of a whole line
    qint64 start = 0, end = 0; ///< the marks between which the way is drawn
    std::optional<bool> whole; ///< whether it counts whole numbers
    static const records::Description<LearningNumberLine>& description();
};

struct LearningHelp {
    QString kind;
    QString title;
    QStringList lines;
    std::optional<LearningNumberLine> numberLine;
    static const records::Description<LearningHelp>& description();
};

/// Where a learner's journey stands, as the companion tells it.
struct LearningSnapshot {
    QUuid attempt; ///< another one for every task
    QString step;
    QString prompt;
    LearningProgress progress;
    qint64 days = 0; ///< after how many days to come back
    std::optional<UnixTime> dueAt;
    bool due = false;
    bool assisted = false;
    qint64 deferredCount = 0; ///< tasks that were put aside
    LearningGuidance guidance;
    std::optional<bool> canDefer;
    std::optional<QString> inputError; ///< why the last answer was none
    std::optional<LearningResult> result;
    std::optional<LearningHelp> help;

    /// Reads what the companion tells.
    static tl::expected<LearningSnapshot, records::Refusal> told(const records::Value& value);

    friend bool operator==(const LearningSnapshot& a, const LearningSnapshot& b) { return records::same(a, b); }
    static const records::Description<LearningSnapshot>& description();
};
