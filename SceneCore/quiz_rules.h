#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// The rules that studio and companion must apply alike.
namespace quiz_rules {

/// A text as answers are compared: its words with one space between them, in the signs that keyboards have and in small
/// letters unless the case counts.
/// Whoever compares a text more than once makes this of it once. It must be composed (NFC); of invalid UTF-8 nothing is
/// left, which matches nothing.
class ComparableText
{
public:
    ComparableText(std::string_view text, bool case_sensitive);
    bool matches(const ComparableText& answer, std::uint8_t typos) const;

private:
    std::u32string m_text;
};

/// bre_matches_text for callers in C++.
bool matches_text(std::string_view expected, std::string_view answer, bool case_sensitive, std::uint8_t typos);

} // namespace quiz_rules
