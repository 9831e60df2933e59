/*
 * Calculates exactly with polynomials whose coefficients are integers over one shared denominator.
 * Sums, products and quotients are built as raw terms and then passed through reduced(), which
 * drops zeros and common factors so that equality can simply compare the members. Coefficients are
 * multiplied and added by times() and plus(), which throw TooLarge where 128 bits don't suffice.
 */
#include "realtime/assignments/subjects/Polynomial.h"

#include <algorithm>
#include <utility>

namespace assignments::subjects::formulas {

namespace {

constexpr std::size_t most_terms = 64;
constexpr std::size_t highest_degree = 8;

Integer times(Integer a, Integer b)
{
    Integer product;
    if (__builtin_mul_overflow(a, b, &product))
        throw Polynomial::TooLarge();
    return product;
}

Integer plus(Integer a, Integer b)
{
    Integer sum;
    if (__builtin_add_overflow(a, b, &sum))
        throw Polynomial::TooLarge();
    return sum;
}

// The most negative Integer has no positive counterpart, so the negation goes through times() and
// throws there.
Integer magnitude(Integer a) { return a < 0 ? times(a, -1) : a; }

// Euclid's algorithm: 12 and 18 pass through (18, 12) and (12, 6) to 6. With 0 the other number
// comes back, which lets without_factor() start from 0.
Integer common_divisor(Integer a, Integer b)
{
    while (b != 0)
        a = std::exchange(b, a % b);
    return a;
}

/// The greatest common divisor of a number and all coefficients.
Integer common_divisor(Integer divisor, const std::map<Polynomial::Monomial, Integer>& terms)
{
    for (const auto& [monomial, coefficient] : terms)
        divisor = common_divisor(divisor, magnitude(coefficient));
    return divisor;
}

} // namespace

Polynomial Polynomial::constant(Integer numerator, Integer denominator)
{
    return reduced({{{}, numerator}}, denominator);
}

Polynomial Polynomial::variable(char32_t letter) { return {1, {{{letter}, 1}}}; }

std::size_t Polynomial::degree() const
{
    // A monomial holds one letter for each power, so its length is its degree. Zero and other
    // constants give 0.
    std::size_t highest = 0;
    for (const auto& [monomial, coefficient] : terms)
        highest = std::max(highest, monomial.size());
    return highest;
}

// The denominator must be positive, as its sign is not moved to the terms. If no terms remain, the
// divisor is the denominator itself, so zero always ends up over 1.
Polynomial reduced(std::map<Polynomial::Monomial, Integer> terms, Integer denominator)
{
    std::erase_if(terms, [](const auto& term) { return term.second == 0; });
    if (terms.size() > most_terms)
        throw Polynomial::TooLarge();
    const Integer divisor = common_divisor(denominator, terms);
    for (auto& [monomial, coefficient] : terms)
        coefficient /= divisor;
    return {denominator / divisor, std::move(terms)};
}

Polynomial subtract_or_add(const Polynomial& a, const Polynomial& b, int sign)
{
    // Widens both sides to the least common denominator: for 1/6 + 1/4 the factors are 2 and 3,
    // giving 5/12.
    const Integer shared = common_divisor(a.denominator, b.denominator);
    const Integer widen_a = b.denominator / shared;
    const Integer widen_b = times(sign, a.denominator / shared);
    auto terms = a.terms;
    for (auto& [monomial, coefficient] : terms)
        coefficient = times(coefficient, widen_a);
    for (const auto& [monomial, coefficient] : b.terms) {
        Integer& sum = terms[monomial];
        sum = plus(sum, times(coefficient, widen_b));
    }
    return reduced(std::move(terms), times(a.denominator, widen_a));
}

Polynomial multiply(const Polynomial& a, const Polynomial& b, std::size_t& budget)
{
    const std::size_t products = a.terms.size() * b.terms.size();
    // Tested before subtracting, because the unsigned budget would wrap round. The caller's budget
    // shrinks with each call that shares it.
    if (products > budget)
        throw Polynomial::TooLarge();
    budget -= products;

    std::map<Polynomial::Monomial, Integer> terms;
    for (const auto& [left, x] : a.terms)
        for (const auto& [right, y] : b.terms) {
            Polynomial::Monomial monomial = left + right;
            if (monomial.size() > highest_degree)
                throw Polynomial::TooLarge();
            // Sorted letters make xy and yx the same key, so their coefficients add up.
            std::ranges::sort(monomial);
            Integer& sum = terms[monomial];
            sum = plus(sum, times(x, y));
            // Cancelled terms leave at once and don't count towards the limit on terms.
            if (sum == 0)
                terms.erase(monomial);
            if (terms.size() > most_terms)
                throw Polynomial::TooLarge();
        }
    return reduced(std::move(terms), times(a.denominator, b.denominator));
}

Polynomial divide(const Polynomial& a, const Polynomial& divisor)
{
    // The divisor's only term is its constant. Dividing by -2/3 multiplies the coefficients by -3
    // and the denominator by 2, so the denominator stays positive. A zero divisor has no term to
    // read here.
    const Integer by = divisor.terms.begin()->second;
    auto terms = a.terms;
    for (auto& [monomial, coefficient] : terms)
        coefficient = times(coefficient, by < 0 ? -divisor.denominator : divisor.denominator);
    return reduced(std::move(terms), times(a.denominator, magnitude(by)));
}

Polynomial without_factor(Polynomial a)
{
    if (a.is_zero())
        return a;
    // The denominator doesn't matter for "a = 0" and is dropped. The factor takes the sign of the
    // first term, which thus becomes positive: -6 + 4x turns into 3 - 2x.
    Integer factor = common_divisor(0, a.terms);
    if (a.terms.begin()->second < 0)
        factor = -factor;
    for (auto& [monomial, coefficient] : a.terms)
        coefficient /= factor;
    return {1, std::move(a.terms)};
}

} // namespace assignments::subjects::formulas
