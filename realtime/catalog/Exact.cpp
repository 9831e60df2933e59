#include "realtime/catalog/Exact.h"

#include "SceneCore/text.h"

#include <algorithm>
#include <string>

namespace catalog::exact {

namespace {

struct Integer {
    bool negative = false;
    std::string_view digits; ///< without leading zeros: none at all for zero
};

std::optional<Integer> integer(std::string_view text)
{
    std::string_view digits = text::trimmed(text).value_or("");
    const bool negative = digits.starts_with('-');
    if (negative || digits.starts_with('+'))
        digits.remove_prefix(1);
    if (digits.empty() || digits.find_first_not_of("0123456789") != digits.npos)
        return {};
    digits.remove_prefix(std::min(digits.find_first_not_of('0'), digits.size()));
    return Integer{negative, digits};
}

/// The digits of a product, the last one first. No factor is zero.
std::string product(std::string_view digits, std::uint64_t factor)
{
    std::string product;
    unsigned __int128 carry = 0;
    for (auto digit = digits.rbegin(); digit != digits.rend() || carry > 0;) {
        if (digit != digits.rend())
            carry += static_cast<unsigned __int128>(*digit++ - '0') * factor;
        product += static_cast<char>('0' + static_cast<int>(carry % 10));
        carry /= 10;
    }
    return product;
}

} // namespace

std::optional<bool> equivalent_fraction(std::string_view text, std::int64_t numerator, std::int64_t denominator)
{
    const std::size_t slash = text.find('/');
    const auto above = integer(text.substr(0, slash));
    const auto below = slash == text.npos ? Integer{false, "1"} : integer(text.substr(slash + 1));
    if (!above || !below || below->digits.empty())
        return {};
    if (above->digits.empty() || numerator == 0)
        return above->digits.empty() && numerator == 0;
    if ((above->negative != below->negative) != (numerator < 0))
        return false;
    return product(above->digits, denominator) == product(below->digits, std::abs(numerator));
}

} // namespace catalog::exact
