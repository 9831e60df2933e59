#pragma once

#include "platform/RecordTypes.h"

/// A freely licensed video of the public media archive.
struct QuizOpenClip {
    QString id;
    QString title;
    QString creator;
    QUrl page;
    QUrl file;
    std::optional<double> duration; ///< in seconds

    friend bool operator==(const QuizOpenClip& a, const QuizOpenClip& b) { return records::same(a, b); }
    static const records::Description<QuizOpenClip>& description();
};
