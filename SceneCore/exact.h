#pragma once

#include <gmpxx.h>
#include <optional>
#include <string_view>

/// Numbers and fractions of any length, for results that people check by hand: there 0,3 - 0,2 is 0,1.
namespace exact {

/// A number of nothing but digits; it may begin with zeros.
std::optional<mpz_class> whole(std::string_view digits);

/// A number as it is typed: digits, with a point among them or before them. Nothing else is read, no sign either. A
/// fraction takes as much room as the text.
std::optional<mpq_class> decimal(std::string_view text);

/// The double that is next to a fraction; infinite beyond the largest one.
double nearest(const mpq_class& fraction);

} // namespace exact
