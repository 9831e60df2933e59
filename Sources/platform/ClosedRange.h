#pragma once

#include <algorithm>

/// All values from the lower to the upper bound, both included.
template <class Value>
struct ClosedRange {
    Value lower;
    Value upper;

    constexpr bool contains(Value value) const { return lower <= value && value <= upper; }
    constexpr Value clamp(Value value) const { return std::clamp(value, lower, upper); }
    friend constexpr bool operator==(const ClosedRange&, const ClosedRange&) = default;
};
