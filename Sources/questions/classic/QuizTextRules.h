#pragma once

#include "platform/ClosedRange.h"
#include "platform/RecordTypes.h"
#include "SceneCore/quiz_rules.h"

/// When a typed answer counts as the expected text.
struct QuizTextRules {
    static constexpr ClosedRange<qint64> typoChoices{0, 10}; ///< what an author may allow

    bool caseSensitive = false;
    bool ignoreAccents = false;
    qint64 typos = 0; ///< single-character edits that are forgiven; 0 to 255 have an effect

    bool accepts(const QString& answer, const QString& expected) const
    {
        return accepts(answer, {comparable(expected)});
    }
    /// Whether the answer counts as one of these spellings.
    bool accepts(const QString& answer, const std::vector<quiz_rules::ComparableText>& spellings) const;
    quiz_rules::ComparableText comparable(const QString& spelling) const;

    static const records::Description<QuizTextRules>& description();
};
