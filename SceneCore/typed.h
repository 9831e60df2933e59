#pragma once

#include <algorithm>
#include <string>
#include <string_view>

// What people type for what is printed.

/// The sign that keyboards have for one that office programs print: ' for ’, " for “, - for –. Nobody reads another
/// text in them, and whoever types an answer has no choice. 0 stands for what only guides the breaking of lines, like a
/// soft hyphen: it comes along with a pasted text, and nobody sees it.
constexpr char32_t typed_sign(char32_t sign)
{
    if (sign < 0x80)
        return sign == U'`' ? U'\'' : sign; // a key that many press for it, as they do ´
    switch (sign) {
    case 0x00AD: // soft hyphen
    case 0x200B: // zero-width space
    case 0x2060: // word joiner
    case 0xFEFF: // what it was before, and how some files begin
        return 0;
    case U'´':
    case U'ʼ':
    case U'‘':
    case U'’':
    case U'‚':
    case U'‹':
    case U'›':
    case U'′': return '\'';
    case U'“':
    case U'”':
    case U'„':
    case U'«':
    case U'»':
    case U'″': return '"';
    case U'‐':
    case 0x2011: // a hyphen at which no line breaks
    case U'–':
    case U'—':
    case U'−': return '-';
    default: return sign;
    }
}

/// A number without the apostrophes that part its thousands in Switzerland: 1'200.50 is 1200.50. Feet and minutes have
/// an apostrophe too, but no three digits behind it; they stay as they are.
inline std::string without_apostrophes(std::string_view number)
{
    const auto digits = [&](std::size_t from) {
        return std::min(number.find_first_not_of("0123456789", from), number.size()) - from;
    };
    const std::size_t first = std::min(number.find_first_of("123456789"), number.size());
    std::size_t end = first + digits(first);
    if (end - first > 3)
        return std::string(number);
    std::string plain(number.substr(0, end));
    for (; end < number.size() && number[end] == '\'' && digits(end + 1) == 3; end += 4)
        plain += number.substr(end + 1, 3);
    return plain.append(number.substr(end));
}
