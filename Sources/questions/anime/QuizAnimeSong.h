#pragma once

#include "platform/RecordTypes.h"

/// A song that opens or closes the episodes of a show.
struct QuizAnimeSong {
    QString id; ///< within the songs of the show
    bool ending = false;
    qint64 number = 1;
    QString title;
    QString artist;
    QList<QUrl> audio; ///< where it may be heard, to be tried in this order

    friend bool operator==(const QuizAnimeSong&, const QuizAnimeSong&) = default;
};
