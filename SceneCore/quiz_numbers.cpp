/*
 * Evaluates typed calculations exactly and reads whole numbers typed as codes. A calculation is
 * cleaned of typographic variants by value_of() and then parsed by recursive descent: sum,
 * product, quotient and factor each call the next tighter level, and a parenthesis leads back to
 * sum. Errors don't stop the parser; they clear a flag that value() checks at the end. The result
 * leaves as an exact fraction or as the nearest double, with NAN for failure.
 */
#include "SceneCore/quiz_numbers.h"

#include "SceneCore/brindor_scene.h"
#include "SceneCore/exact.h"
#include "SceneCore/text.h"
#include "SceneCore/typed.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>
#include <unicode/uchar.h>

namespace {

/// Reads a calculation, in the signs that keyboards have, from left to right and without rounding.
class Calculation
{
public:
    explicit Calculation(std::u32string_view text) : m_rest(text) {}

    std::optional<mpq_class> value()
    {
        // The closing "=" and "?" are optional, so "3+4=?" works. A lone number such as "-5" gives
        // nothing, because a sign before a number does not count as an operator.
        mpq_class value = sum(0);
        take(U"=");
        take(U"?");
        skip_space();
        return m_possible && m_operator_seen && m_rest.empty() ? std::optional(std::move(value)) : std::nullopt;
    }

private:
    static constexpr int deepest = 24;

    mpq_class sum(int depth)
    {
        mpq_class value = product(depth);
        while (const char32_t sign = take(U"+-")) {
            m_operator_seen = true;
            const mpq_class next = product(depth);
            if (sign == '+')
                value += next;
            else
                value -= next;
            require_finite(value);
        }
        return value;
    }

    // Multiplication and division rank equally and go from left to right: 12 : 3 * 2 is 8.
    mpq_class product(int depth)
    {
        constexpr std::u32string_view divisions = U":÷";
        mpq_class value = quotient(depth);
        while (const char32_t sign = take(U"*xX×·:÷")) {
            m_operator_seen = true;
            const mpq_class next = quotient(depth);
            if (divisions.find(sign) != divisions.npos)
                divide(value, next);
            else
                value *= next;
            require_finite(value);
        }
        return value;
    }

    /// A slash is the bar of a fraction: 1/2 : 3/4 is 2/3.
    mpq_class quotient(int depth)
    {
        mpq_class value = factor(depth);
        while (take(U"/")) {
            m_operator_seen = true;
            divide(value, factor(depth));
            require_finite(value);
        }
        return value;
    }

    void divide(mpq_class& value, const mpq_class& by)
    {
        if (by != 0)
            value /= by;
        else
            m_possible = false;
    }

    mpq_class factor(int depth)
    {
        // Takes at most one sign, which belongs to this factor: 2*-3 is -6 and 2--3 is 5.
        const char32_t sign = take(U"+-");
        const int direction = sign && sign != '+' ? -1 : 1;
        if (!take(U"("))
            return direction * number();
        // Bounds the recursion: 24 nested parentheses pass, the next one fails.
        if (depth == deepest) {
            m_possible = false;
            return 0;
        }
        const mpq_class value = sum(depth + 1);
        m_possible &= take(U")") != 0;
        return direction * value;
    }

    // Relies on factor() having skipped the spaces. Comma and point both mark decimals, and a
    // number that ends in one has no value. After a failure 0 stands in, so that parsing can go
    // on.
    mpq_class number()
    {
        const std::size_t length = std::min(m_rest.find_first_not_of(U"0123456789.,"), m_rest.size());
        std::string digits(m_rest.begin(), m_rest.begin() + length);
        m_rest.remove_prefix(length);
        std::ranges::replace(digits, ',', '.');
        const auto number = digits.ends_with('.') ? std::nullopt : exact::decimal(digits);
        m_possible &= number.has_value();
        require_finite(number.value_or(0));
        return number.value_or(0);
    }

    /// No step may lead beyond the largest double.
    void require_finite(const mpq_class& value) { m_possible &= std::isfinite(exact::nearest(value)); }

    /// The next character, if it is one of these; otherwise 0.
    char32_t take(std::u32string_view characters)
    {
        skip_space();
        if (m_rest.empty() || characters.find(m_rest.front()) == characters.npos)
            return 0;
        const char32_t taken = m_rest.front();
        m_rest.remove_prefix(1);
        return taken;
    }

    void skip_space()
    {
        while (!m_rest.empty() && u_isUWhiteSpace(m_rest.front()))
            m_rest.remove_prefix(1);
    }

    std::u32string_view m_rest;
    bool m_possible = true; ///< what was read so far is a calculation with a value
    bool m_operator_seen = false;
};

std::optional<mpq_class> value_of(std::string_view calculation)
{
    auto characters = calculation.size() <= 512 ? text::scalars(calculation) : std::nullopt;
    if (!characters)
        return std::nullopt;
    std::ranges::transform(*characters, characters->begin(), typed_sign); // office programs print 12 - 5 as 12 – 5
    // Characters that typed_sign() maps to 0 are dropped. This also keeps 0 free to mean "nothing
    // taken" in take().
    std::erase(*characters, U'\0');
    return Calculation(*characters).value();
}

/// Whether a number is written without a fraction: a double may have lost its last digits.
bool written_whole(std::string_view number)
{
    const std::size_t e = std::min(number.find_first_of("eE"), number.size());
    const std::string_view mantissa = number.substr(0, e);
    const std::size_t point = std::min(mantissa.find('.'), mantissa.size() - 1);
    std::int64_t fraction = mantissa.size() - 1 - point;
    // Counts the decimals that matter; zeros at the end take one off each, even left of the point.
    // "1.50e1" has 2 decimals, less 1 for the zero, and the exponent 1 makes up for the rest, so
    // it is whole. "100e-2" comes to -2 and is whole too.
    for (std::size_t i = mantissa.size(); i > 0 && (mantissa[i - 1] == '0' || mantissa[i - 1] == '.'); --i)
        fraction -= mantissa[i - 1] == '0';

    std::int64_t exponent = 0;
    std::string_view digits = number.substr(std::min(e + 1, number.size()));
    // std::from_chars accepts a minus but no plus. Without an exponent the digits are empty and it
    // stays 0.
    if (digits.starts_with('+'))
        digits.remove_prefix(1);
    std::from_chars(digits.begin(), digits.end(), exponent);
    return fraction <= exponent;
}

} // namespace

std::optional<std::string> quiz_numbers::exact_value(std::string_view calculation)
{
    const auto value = value_of(calculation);
    return value ? std::optional(value->get_str()) : std::nullopt;
}

double bre_calculation(const char* text, size_t length)
{
    const auto value = text ? value_of({text, length}) : std::nullopt;
    return value ? exact::nearest(*value) : NAN;
}

double bre_manual_code(const char* text, size_t length)
{
    if (!text || length > PTRDIFF_MAX)
        return NAN;
    const auto trimmed = text::trimmed({text, length});
    std::string code(trimmed.value_or(""));
    std::ranges::replace(code, ',', '.');
    const double number = text::number(code).value_or(NAN);
    // Also turns a negative zero into a plain 0.
    if (number == 0)
        return 0;
    // "0.99999999999999999999" becomes 1 as a double and passes the test for whole numbers, but
    // written_whole() still sees its 20 decimals. NAN fails the first comparison.
    return number > 0 && number < 1e12 && number == std::trunc(number) && written_whole(code) ? number : NAN;
}
