#pragma once

#include "realtime/assignments/subjects/Polynomial.h"
#include "realtime/Verdict.h"

#include <array>
#include <optional>
#include <string_view>

/// Formulas as people type them, compared by what they mean. Nothing here is computed with rounded numbers.
namespace assignments::subjects::formulas {

struct ParsedFormula {
    bool equation = false;
    Polynomial polynomial; ///< of an equation the left side less the right, without a common factor
    friend bool operator==(const ParsedFormula&, const ParsedFormula&) = default;
};

/// Reads sums, products, fractions and powers of letters and numbers. Nothing for any other text, such as one with
/// functions in it.
std::optional<ParsedFormula> parse(std::string_view text);

/// A learner's formula.
struct Answer {
    std::string expression;
    static const records::Description<Answer>& description();
};

/// Whether an answer means the same as the expected formula. Nothing where the expected one can't be read.
std::optional<Verdict> check(std::string_view expected, const Answer& answer);

/// The coefficients of a polynomial in x, that of the constant term first. Nothing for any other formula.
std::optional<std::array<double, 9>> coefficients(std::string_view text);

} // namespace assignments::subjects::formulas
