#pragma once

#include <string>
#include <string_view>

namespace catalog {

/// The one plain spelling of a formula, however it was typed: "CO3^2-" for CO₃²⁻.
std::string notation(std::string_view formula);

} // namespace catalog
