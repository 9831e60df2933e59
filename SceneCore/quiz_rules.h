#pragma once

#include <cstdint>
#include <string_view>

/// The rules that studio and companion must apply alike.
namespace quiz_rules {

/// bre_matches_text for callers in C++.
bool matches_text(std::string_view expected, std::string_view answer, bool case_sensitive, std::uint8_t typos);

} // namespace quiz_rules
