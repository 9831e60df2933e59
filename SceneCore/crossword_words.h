#pragma once

#include <string_view>

/// The words that cross the answer of a crossword: capitals, one space apart, none of them twice. Their order decides
/// what a stored seed gives, so the lists never change.
namespace crossword_words {

extern const std::u32string_view german;
extern const std::u32string_view english;

} // namespace crossword_words
