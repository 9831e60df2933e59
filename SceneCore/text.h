#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Reading UTF-8 that comes from outside. What isn't valid UTF-8 gives nothing.
namespace text {

/// The text as Unicode scalar values.
std::optional<std::u32string> scalars(std::string_view text);

/// The pieces between white space, none of them empty.
std::optional<std::vector<std::string_view>> words(std::string_view text);

/// Those pieces with one space between them.
std::optional<std::string> compact(std::string_view text);

/// The text without the white space at its ends.
std::optional<std::string_view> trimmed(std::string_view text);

/// Whether there is nothing to read: only white space, or no valid text.
bool blank(std::string_view text);

/// The text with its accents composed (NFC), so that texts which look the same are the same.
std::optional<std::string> composed(std::string_view text);

/// The same without the marks above and below letters: é becomes e. A letter of its own, such as ø, stays.
std::optional<std::string> without_accents(std::string_view text);

/// The text in small letters, by the rules of no particular language.
std::optional<std::string> lower_cased(std::string_view text);

/// Reads the whole text as a decimal number with a point, whatever language the user speaks.
std::optional<double> number(std::string_view text);

} // namespace text
