#pragma once

#include <QString>

/// What a click into a drawing of rings does.
struct RingTool {
    enum class Kind { ring, bond, erase };

    Kind kind = Kind::ring;
    int count = 6; ///< corners of a ring, or lines of a bond

    QString hint() const;
    friend bool operator==(const RingTool&, const RingTool&) = default;
};
