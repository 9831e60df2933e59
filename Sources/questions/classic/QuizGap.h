#pragma once

#include "questions/classic/QuizTextSolution.h"

/// A word of a prompt that the player fills in.
struct QuizGap {
    static constexpr qsizetype limit = 128; ///< the most gaps of one prompt

    QUuid id = newID();
    qint64 index = 0; ///< of the word among the prompt's words
    QuizTextSolution solution;

    struct Word {
        qsizetype start = 0;
        qsizetype length = 0;
        QString of(const QString& prompt) const { return prompt.sliced(start, length); }
    };
    /// Where the words of a prompt stand, in their order.
    static QList<Word> words(const QString& prompt);
    /// Whether the gaps can be played in this prompt.
    static bool valid(const QList<QuizGap>& gaps, const QString& prompt);
    /// The gaps whose words an edit of the prompt left alone, at their new places.
    static QList<QuizGap> remap(const QList<QuizGap>& gaps, const QString& from, const QString& to);

    static const records::Description<QuizGap>& description();
};
