#pragma once

#include "platform/RecordTypes.h"

/// What helps a learner with a task: what to know beforehand, the way to the solution, a number line, and a second
/// task with which one tries whether it was understood.
struct LearningAids {
    QString basics;
    QString solution;     ///< a step on each line
    QString probe;        ///< the second task, on one line
    QString expected;     ///< its short answer
    bool graphic = false; ///< whether there is a number line
    qint64 start = 0;     ///< marks on the number line
    qint64 end = 3;
    qint64 maximum = 10; ///< the last mark

    bool hasBasics() const;
    bool hasSolution() const;
    bool empty() const;

    /// The first thing that keeps these aids from being used with a task. What was stored before some of the rules
    /// came up is judged by the `legacy` ones.
    std::optional<QString> problem(const QString& prompt, bool legacy = false) const;

    static constexpr qsizetype longestPrompt = 500; ///< in characters
    static constexpr qsizetype longestAnswer = 64;  ///< in bytes of UTF-8
    /// Whether a text is a single line with something on it, of at most so many characters.
    static bool validLine(const QString& text, qsizetype limit, bool legacy = false);
    static bool validAnswer(const QString& answer, bool legacy = false);

    friend bool operator==(const LearningAids& a, const LearningAids& b) { return records::same(a, b); }
    static const records::Description<LearningAids>& description();
};
