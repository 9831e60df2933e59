#pragma once

#include "realtime/Verdict.h"

#include <optional>
#include <string>

/// Quantities with units, compared without rounding.
namespace assignments::subjects::physics {

struct Quantity {
    double value = 0;
    std::string unit;
    static const records::Description<Quantity>& description();
};

/// Whether an answer lies within the tolerance, given in the target's unit, around the target. Nothing where target or
/// tolerance can't be used.
std::optional<Verdict> check(const Quantity& target, double tolerance, const Quantity& answer);

} // namespace assignments::subjects::physics
