/*
 * Reads typed integers as GMP numbers and compares fractions by multiplying crosswise, so no
 * digits are lost.
 */
#include "realtime/catalog/Exact.h"

#include "SceneCore/exact.h"
#include "SceneCore/text.h"

namespace catalog::exact {

namespace {

std::optional<mpz_class> integer(std::string_view text)
{
    std::string_view digits = text::trimmed(text).value_or("");
    const bool negative = digits.starts_with('-');
    // One sign is taken off here and a minus is applied again below.
    if (negative || digits.starts_with('+'))
        digits.remove_prefix(1);
    auto number = ::exact::whole(digits);
    if (number && negative)
        *number *= -1;
    return number;
}

} // namespace

std::optional<bool> equivalent_fraction(std::string_view text, std::int64_t numerator, std::int64_t denominator)
{
    const std::size_t slash = text.find('/');
    const auto above = integer(text.substr(0, slash));
    // Without a slash the denominator is 1.
    const auto below = slash == text.npos ? 1 : integer(text.substr(slash + 1));
    if (!above || !below || *below == 0)
        return {};
    // For 2/4 against 1/2 this compares 2 × 2 with 4 × 1.
    return *above * denominator == *below * numerator;
}

} // namespace catalog::exact
