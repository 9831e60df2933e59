/*
 * Reads a typed formula into an exact polynomial and compares two formulas through their
 * polynomials. normalized() first brings the text to plain signs. Then a recursive descent reads
 * it: sum() calls product(), product() calls factor(), factor() calls base(), and base() goes back
 * to sum() for a parenthesis. What can't be read leaves this descent as an exception, which
 * parse() turns into nothing. check() and coefficients() both start from parse(), so the same
 * rules of reading hold for them.
 */
#include "realtime/assignments/subjects/Formulas.h"

#include "SceneCore/text.h"

#include <algorithm>

#include <unicode/uchar.h>

namespace assignments::subjects::formulas {

namespace {

// π is handled as one more letter, so it stays a variable and is never rounded to a number.
constexpr char32_t pi = U'π';

/// Thrown inside parsing only.
struct Unreadable {
};

bool is_letter(char32_t c) { return (c >= U'a' && c <= U'z') || (c >= U'A' && c <= U'Z') || c == pi; }
bool is_digit(char32_t c) { return c >= U'0' && c <= U'9'; }
bool is_space(char32_t c) { return u_isUWhiteSpace(static_cast<UChar32>(c)); }

/// The many characters for one sign as that sign. Three letters in a row, or two before a parenthesis, are the name of
/// a function and no product.
std::u32string normalized(std::string_view text)
{
    const auto characters = text.size() <= 256 ? text::scalars(text) : std::nullopt;
    if (!characters)
        throw Unreadable();
    std::u32string plain;
    int letters = 0;
    for (const char32_t c : *characters) {
        if (is_letter(c))
            ++letters;
        // White space doesn't end a run of letters, so "a b c" is refused like "sin", while an
        // operator does, so "ab*c" passes. The parenthesis is tested before the count goes back to
        // 0; otherwise "ln(" would pass as a product.
        if (letters > 2 || (letters == 2 && c == U'('))
            throw Unreadable();
        if (!is_letter(c) && !is_space(c))
            letters = 0;

        // A comma is a decimal point here, so 1,5 is 15/10. A raised digit becomes an ordinary
        // exponent and is read by power() like a typed one.
        switch (c) {
        case U',': plain += U'.'; break;
        case U'²': plain += U"^2"; break;
        case U'³': plain += U"^3"; break;
        case U'·':
        case U'×':
        case U'⋅': plain += U'*'; break;
        case U'÷':
        case U'∶': plain += U'/'; break;
        case U'−': plain += U'-'; break;
        default: plain += c;
        }
    }
    return plain;
}

class Parser
{
public:
    explicit Parser(std::u32string text) : m_text(std::move(text)) {}

    ParsedFormula formula()
    {
        const Polynomial left = sum(0);
        if (!take(U'='))
            return end({false, left});
        const Polynomial right = sum(0);
        // 2x = 4 becomes 2x - 4 and then x - 2, the same as for x = 2. A formula that is no
        // equation keeps its factor, because 2x and x differ.
        return end({true, without_factor(subtract_or_add(left, right, -1))});
    }

private:
    /// The next character that is no white space, or 0 at the end.
    char32_t next()
    {
        while (m_at < m_text.size() && is_space(m_text[m_at]))
            ++m_at;
        return m_at < m_text.size() ? m_text[m_at] : 0;
    }

    bool take(char32_t wanted)
    {
        if (next() != wanted)
            return false;
        ++m_at;
        return true;
    }

    ParsedFormula end(ParsedFormula parsed)
    {
        // The position decides and not the 0 from next(), since the text could hold a character 0
        // itself. Leftovers such as the 000 of "1 000" are refused here.
        next();
        if (m_at < m_text.size())
            throw Unreadable();
        return parsed;
    }

    Polynomial sum(int depth)
    {
        // The depth grows with each open parenthesis, which bounds the recursion: twelve nested
        // pairs are read, a thirteenth throws.
        if (depth > 12)
            throw Unreadable();
        Polynomial sum = product(depth);
        while (true) {
            if (take(U'+'))
                sum = subtract_or_add(sum, product(depth), 1);
            else if (take(U'-'))
                sum = subtract_or_add(sum, product(depth), -1);
            else
                return sum;
        }
    }

    Polynomial product(int depth)
    {
        Polynomial product = factor(depth);
        while (true) {
            if (take(U'/')) {
                // The divisor is one factor with its power, so x/2^2 is a quarter of x, and 1/2*x
                // is half of x.
                const Polynomial divisor = factor(depth);
                // Nobody can tell whether 1/2x is a half of x or one over 2x.
                if (divisor.is_zero() || !divisor.is_constant() || factor_follows())
                    throw Unreadable();
                product = divide(product, divisor);
            } else if (take(U'*') || factor_follows()) {
                product = multiply(product, factor(depth), m_budget);
            } else {
                return product;
            }
        }
    }

    /// Whether a factor comes without a sign before it, as in 2x.
    bool factor_follows() { return next() == U'(' || is_letter(next()); }

    Polynomial factor(int depth)
    {
        // The sign is applied after the power, so -x^2 is -(x^2). Taking it here also lets 2*-3
        // through.
        const bool negative = take(U'-');
        Polynomial value = base(depth);
        if (take(U'^'))
            value = power(value);
        return negative ? subtract_or_add({}, value, -1) : value;
    }

    Polynomial power(const Polynomial& base)
    {
        // The exponent is a single digit from 0 to 8. Of x^10 the 1 is taken and the 0 is left
        // over, where nothing can continue, so the formula is refused. x^2^3 fails the same way at
        // its second sign.
        const char32_t exponent = next();
        if (exponent < U'0' || exponent > U'8' || (exponent == U'0' && base.is_zero()))
            throw Unreadable();
        ++m_at;
        Polynomial power = Polynomial::constant(1);
        for (char32_t i = U'0'; i < exponent; ++i)
            power = multiply(power, base, m_budget);
        return power;
    }

    Polynomial base(int depth)
    {
        if (take(U'(')) {
            Polynomial inner = sum(depth + 1);
            if (!take(U')'))
                throw Unreadable();
            return inner;
        }
        // next() has skipped the white space, so m_at stands on the character itself, here and at
        // the start of number().
        if (is_letter(next()))
            return Polynomial::variable(m_text[m_at++]);
        return number();
    }

    // Whole digits and decimals run into one value over a power of ten: 2.75 becomes 275 over 100.
    // White space inside isn't skipped. ".5" is read and "5." throws, as does a stray sign, which
    // arrives here without digits.
    Polynomial number()
    {
        Integer value = 0;
        Integer scale = 1;
        const int whole = digits(value);
        int decimals = 0;
        if (m_at < m_text.size() && m_text[m_at] == U'.') {
            ++m_at;
            decimals = digits(value);
            if (decimals == 0)
                throw Unreadable();
        }
        if (whole + decimals == 0 || whole + decimals > 12)
            throw Unreadable();
        for (int i = 0; i < decimals; ++i)
            scale *= 10;
        return Polynomial::constant(value, scale);
    }

    /// Appends the digits that come to a value and gives their number.
    int digits(Integer& value)
    {
        int count = 0;
        // Counting goes on past 12 without appending, so number() sees that there were too many.
        for (; m_at < m_text.size() && is_digit(m_text[m_at]); ++m_at, ++count)
            if (count < 12)
                value = value * 10 + (m_text[m_at] - U'0');
        return count;
    }

    std::u32string m_text;
    std::size_t m_at = 0;
    std::size_t m_budget = 4096; ///< products of single terms that one formula may cost
};

} // namespace

std::optional<ParsedFormula> parse(std::string_view text)
{
    try {
        return Parser(normalized(text)).formula();
    } catch (Unreadable) {
        return std::nullopt;
    } catch (Polynomial::TooLarge) {
        return std::nullopt;
    }
}

std::optional<Verdict> check(std::string_view expected, const Answer& answer)
{
    // An expected formula that can't be read gives no verdict at all, while an unreadable answer
    // gives one that leaves right or wrong open.
    const auto wanted = parse(expected);
    if (!wanted)
        return std::nullopt;
    const auto given = parse(answer.expression);
    if (!given)
        return Verdict{std::nullopt, "unrecognized_formula"};
    // The form is compared first, because x = 2 and x - 2 have the same polynomial.
    if (given->equation != wanted->equation)
        return Verdict{false, "check_equation_form"};
    if (*given == *wanted)
        return Verdict{true, "equivalent"};
    // Equations of higher degree can have the same solutions and yet differ.
    if (wanted->equation && std::max(given->polynomial.degree(), wanted->polynomial.degree()) > 1)
        return Verdict{std::nullopt, "review_equation"};
    return Verdict{false, "not_equivalent"};
}

std::optional<std::array<double, 9>> coefficients(std::string_view text)
{
    const auto parsed = parse(text);
    // An equation has lost its common factor, so its coefficients would not be those that were
    // typed.
    if (!parsed || parsed->equation)
        return std::nullopt;
    std::array<double, 9> all{};
    // A monomial is the string of its variables, so its length is the power of x. 3x²/2 + 1 puts
    // 1.5 at place 2 and 1 at place 0, as the monomial of the constant term is empty.
    for (const auto& [monomial, coefficient] : parsed->polynomial.terms) {
        if (monomial.find_first_not_of(U'x') != std::u32string::npos)
            return std::nullopt;
        all[monomial.size()] = double(coefficient) / double(parsed->polynomial.denominator);
    }
    return all;
}

const records::Description<Answer>& Answer::description()
{
    static const auto fields =
        records::Description<Answer>{records::field<&Answer::expression>("expression")}.closed().alsoListed();
    return fields;
}

} // namespace assignments::subjects::formulas
