#pragma once

#include "platform/RecordTypes.h"

/// When a typed answer counts as the expected text.
struct QuizTextRules {
    bool caseSensitive = false;
    bool ignoreAccents = false;
    qint64 typos = 0; ///< single-character edits that are forgiven; 0 to 255 have an effect

    bool accepts(const QString& answer, const QString& expected) const;

    static const records::Description<QuizTextRules>& description();
};
