#pragma once

#include "questions/classic/QuizTextRules.h"

/// The accepted spellings of one typed answer.
struct QuizTextSolution {
    struct Variant {
        QUuid id = newID();
        QString text;
        static const records::Description<Variant>& description();
    };
    static constexpr qsizetype variantLimit = 6;
    /// No text of an answer has more than 4096 bytes.
    static bool tooLong(const QString& text) { return text.toUtf8().size() > 4096; }

    QString primary;
    QList<Variant> alternatives;

    bool accepts(const QString& answer, const QuizTextRules& rules) const;
    /// All accepted texts, to be compared with many answers.
    std::vector<quiz_rules::ComparableText> spellings(const QuizTextRules& rules) const;
    /// Adds an empty spelling, unless there are as many as may be.
    void addVariant();

    static const records::Description<QuizTextSolution>& description();
};
