#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

/// Comparing typed numbers of any length, without rounding and without overflow.
namespace catalog::exact {

/// Whether a typed whole number or fraction equals a fraction with a positive denominator. Nothing when it isn't one.
std::optional<bool> equivalent_fraction(std::string_view text, std::int64_t numerator, std::int64_t denominator);

} // namespace catalog::exact
