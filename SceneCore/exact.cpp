/*
 * Reads typed numbers into GMP's exact types and rounds a fraction to a double at the end. Text is
 * checked before GMP sees it, so bad input gives an empty optional.
 */
#include "SceneCore/exact.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <string>

std::optional<mpz_class> exact::whole(std::string_view digits)
{
    if (digits.empty() || digits.find_first_not_of("0123456789") != digits.npos)
        return {};
    return mpz_class(std::string(digits), 10);
}

std::optional<mpq_class> exact::decimal(std::string_view text)
{
    const std::size_t point = std::min(text.find('.'), text.size());
    std::string digits(text);
    // Without its point, "0.25" becomes 025 over 10 to the power 2, reduced to 1/4. A second point
    // stays in the text, and whole() refuses it.
    digits.erase(point, 1);
    const auto above = whole(digits);
    if (!above)
        return {};
    mpq_class number(*above);
    mpz_ui_pow_ui(number.get_den_mpz_t(), 10, digits.size() - point);
    number.canonicalize();
    return number;
}

double exact::nearest(const mpq_class& fraction)
{
    // The first 63 or 64 binary digits, the last of which also stands for any that follow. So there is only one
    // rounding: the last one, to a double.
    static_assert(std::numeric_limits<long double>::digits >= 64);
    const mpz_class &above = fraction.get_num(), &below = fraction.get_den();
    // Scales the quotient to 63 or 64 binary digits: 1/3 is shifted by 64. The sign is left out
    // until the end.
    const long shift = 63 + long(mpz_sizeinbase(below.get_mpz_t(), 2)) - long(mpz_sizeinbase(above.get_mpz_t(), 2));
    mpz_class dividend = abs(above), divisor = below, digits, rest;
    (shift > 0 ? dividend : divisor) <<= std::abs(shift);
    mpz_tdiv_qr(digits.get_mpz_t(), rest.get_mpz_t(), dividend.get_mpz_t(), divisor.get_mpz_t());
    const long double size = std::ldexp(static_cast<long double>(digits.get_ui() | (rest != 0)), -shift);
    return static_cast<double>(above < 0 ? -size : size);
}
