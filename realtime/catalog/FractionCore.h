#pragma once

#include "realtime/catalog/Step.h"

#include "Records/Records.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// The sums that the fraction lesson trains.
namespace catalog::fraction_core {

struct Verdict;

/// The sum n/d + 1/2d, with 2 ≤ d ≤ 20 and 0 < n < d.
struct Sum {
    std::int32_t n = 1;
    std::int32_t d = 3;

    /// Reads a sum, also with "= ?" behind it.
    static std::optional<Sum> parse(std::string_view text);

    std::string text() const;

    /// A sum that has little in common with this one and isn't among `seen`. Equal arguments give the same one.
    Sum other(const std::vector<std::string>& seen, unsigned __int128 seed) const;

    /// Grades an answer and says how to go on. Nothing when it is no number.
    std::optional<Verdict> evaluate_with_history(std::string_view answer, journey::Step step,
                                                 const std::vector<std::string>& seen, unsigned __int128 seed) const;

    friend bool operator==(const Sum&, const Sum&) = default;
};

/// What an answer was worth, and the task after it.
struct Verdict {
    bool correct = false;
    Sum next;
    journey::Step next_step = journey::Step::practice;
    std::string pattern;  ///< the name of the mistake
    std::string feedback; ///< what to think about after it
};

using Fraction = std::pair<std::int32_t, std::int32_t>;

/// Reads "p/q".
std::optional<Fraction> pair(std::string_view text);

/// Reads "p" or "p/q", with q above zero.
std::optional<Fraction> number(std::string_view text);

} // namespace catalog::fraction_core

template <>
struct records::Codec<catalog::fraction_core::Sum> {
    using Sum = catalog::fraction_core::Sum;
    static void read(const Value& value, Sum& into, Reader& reader);
    static void write(const Sum& value, Writer& writer) { writer.text(value.text()); }
    static bool same(const Sum& a, const Sum& b) { return a == b; }
};
