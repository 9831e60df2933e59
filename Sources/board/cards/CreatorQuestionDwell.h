#pragma once

#include <QString>

/// A single question that is held over another floor.
struct CreatorQuestionDwell {
    double dragStartedAt = 0; ///< names the carry it belongs to
    qint64 target = 0;
    bool inserts = false; ///< into a stage; otherwise both questions become one
    bool full = false;    ///< the stage has no room

    QString hint() const;

    bool operator==(const CreatorQuestionDwell&) const = default;
};
