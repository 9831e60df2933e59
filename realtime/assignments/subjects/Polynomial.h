#pragma once

#include <map>
#include <string>

namespace assignments::subjects::formulas {

using Integer = __int128;

/// A polynomial with rational coefficients in its one canonical form: equal polynomials are equal values.
struct Polynomial {
    /// Thrown where a result would pass the limits: 128 bits, 64 terms, degree 8, or the work allowed.
    struct TooLarge {
    };

    /// The letters of a product in their order, a letter once for each power.
    using Monomial = std::u32string;

    Integer denominator = 1;           ///< of all coefficients; 1 or more, and in lowest terms with them
    std::map<Monomial, Integer> terms; ///< without zeros

    static Polynomial constant(Integer numerator, Integer denominator = 1);
    static Polynomial variable(char32_t letter);

    bool is_zero() const { return terms.empty(); }
    bool is_constant() const { return is_zero() || (terms.size() == 1 && terms.begin()->first.empty()); }
    std::size_t degree() const;

    friend bool operator==(const Polynomial&, const Polynomial&) = default;
};

/// Brings terms over a denominator into canonical form.
Polynomial reduced(std::map<Polynomial::Monomial, Integer> terms, Integer denominator);

/// a + b with the sign 1, a - b with the sign -1.
Polynomial subtract_or_add(const Polynomial& a, const Polynomial& b, int sign);

/// Takes the number of products of single terms from the budget.
Polynomial multiply(const Polynomial& a, const Polynomial& b, std::size_t& budget);

/// Divides by a constant that is not zero.
Polynomial divide(const Polynomial& a, const Polynomial& divisor);

/// The one form of all equations "a = 0" that differ only by a factor.
Polynomial without_factor(Polynomial a);

} // namespace assignments::subjects::formulas
