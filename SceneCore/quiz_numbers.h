#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace quiz_numbers {

/// The value of a typed calculation without rounding, in its lowest terms: "2/3" or "-5". Nothing where bre_calculation
/// fails.
std::optional<std::string> exact_value(std::string_view calculation);

} // namespace quiz_numbers
