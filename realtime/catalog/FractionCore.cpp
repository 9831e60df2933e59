/*
 * Reads sums of the form n/d + 1/2d, grades answers to them and chooses the sum and step that
 * follow. An answer is first compared exactly with the solution. A wrong one is matched against
 * typical mistakes and keeps the sum, while a solved sum leads to another that is unlike it and
 * not among those seen. The choice rests on the seed alone, so nothing is remembered between
 * calls.
 */
#include "realtime/catalog/FractionCore.h"

#include "realtime/catalog/Exact.h"
#include "realtime/Directory.h"

#include "SceneCore/text.h"

#include <algorithm>
#include <charconv>
#include <numeric>

namespace catalog::fraction_core {

namespace {

using journey::Step;

std::optional<std::int32_t> integer(std::string_view text)
{
    std::string_view digits = text::trimmed(text).value_or("");
    // from_chars takes a minus but no plus, so the plus is removed first. Without the second
    // condition "+-5" would pass as -5.
    if (digits.starts_with('+') && !digits.starts_with("+-"))
        digits.remove_prefix(1);
    std::int32_t number = 0;
    const auto [end, error] = std::from_chars(digits.begin(), digits.end(), number);
    // Trailing characters and numbers beyond 32 bits give nothing.
    return error == std::errc() && end == digits.end() ? std::optional(number) : std::nullopt;
}

/// Whether two sums look and work differently enough for the second to be a new task.
bool differs(Sum a, Sum b)
{
    // Sums with the same numerator, denominator or distance to one count as alike, such as 1/3 and
    // 3/5 with distance 2.
    const bool alike = a.n == b.n || a.d == b.d || a.d - a.n == b.d - b.n;
    // Equal totals are ruled out as well: 1/3 + 1/6 and 2/5 + 1/10 are both one half, seen here as
    // 3 × 5 = 5 × 3.
    return !alike && (2 * a.n + 1) * b.d != (2 * b.n + 1) * a.d;
}

// The total is (2n + 1)/2d. Its numerator is odd, so a common factor can only come from d. 1/4
// passes, but 1/3 fails because 3/6 can be reduced.
bool in_lowest_terms(Sum sum) { return std::gcd(sum.n, sum.d) == 1 && std::gcd(2 * sum.n + 1, sum.d) == 1; }

/// A wrong answer with the name of the mistake and a hint, or nothing when the answer is no number.
std::optional<Verdict> mistake(Sum sum, std::string_view answer, Step step)
{
    const auto [n, d] = sum;
    const std::string whole = std::to_string(n), parts = std::to_string(d), halves = std::to_string(2 * d);
    // Whatever the mistake, the same sum comes back at the expanding step.
    Verdict verdict{false, sum, Step::expand};
    if (step == Step::expand) {
        verdict.pattern = "check_expansion";
        verdict.feedback = "Von " + parts + " auf " + halves
                           + " verdoppelst du den Nenner. Was passiert dann mit dem Zähler " + whole + "?";
    } else if (exact::equivalent_fraction(answer, n + 1, 3 * d).value()) {
        // For 2/5 + 1/10 this is 3/15 or anything equal to it, such as 1/5. Reading the
        // comparison's value is allowed because the answer was already recognised as a number.
        verdict.pattern = "added_denominators";
        verdict.feedback = "Hast du beide Nenner addiert? Der Nenner beschreibt die Größe der Teile. Bringe beide "
                           "Brüche zuerst auf den Nenner "
                           + halves + ".";
    } else if (exact::equivalent_fraction(answer, n + 1, 2 * d).value()) {
        // For 2/5 + 1/10 this is 3/10.
        verdict.pattern = "unchanged_numerator";
        verdict.feedback = "Hast du nur den Nenner verdoppelt? Damit der Anteil gleich bleibt, musst du auch den "
                           "Zähler "
                           + whole + " verdoppeln.";
    } else {
        verdict.pattern = "check_sum";
        verdict.feedback = "Bringe beide Brüche auf den Nenner " + halves + ". Addiere dann die Zähler.";
    }
    return verdict;
}

} // namespace

std::optional<Fraction> pair(std::string_view text)
{
    // Only the first slash divides, so "1/2/3" fails at its second part. The denominator isn't
    // checked here.
    const std::size_t slash = text.find('/');
    if (slash == text.npos)
        return {};
    const auto above = integer(text.substr(0, slash)), below = integer(text.substr(slash + 1));
    return above && below ? std::optional(Fraction(*above, *below)) : std::nullopt;
}

std::optional<Fraction> number(std::string_view text)
{
    const bool whole = text.find('/') == text.npos;
    const auto fraction = whole ? pair(std::string(text) + "/1") : pair(text);
    return fraction && fraction->second > 0 ? fraction : std::nullopt;
}

std::optional<Sum> Sum::parse(std::string_view text)
{
    constexpr std::string_view question = "= ?";
    const std::string_view trimmed = text::trimmed(text).value_or("");
    // Only the question is cut off. Other blanks may stay, since each number is trimmed when it is
    // read.
    if (trimmed.ends_with(question))
        text = trimmed.substr(0, trimmed.size() - question.size());

    const std::size_t plus = text.find('+');
    if (plus == text.npos)
        return {};
    const auto first = pair(text.substr(0, plus)), second = pair(text.substr(plus + 1));
    if (!first || !second)
        return {};
    const Sum sum{first->first, first->second};
    const bool allowed = sum.d >= 2 && sum.d <= 20 && sum.n > 0 && sum.n < sum.d;
    // The second fraction must be written as exactly 1/2d. For 2/5 that is 1/10, and 2/20 is
    // refused although it is equal.
    return allowed && *second == Fraction(1, 2 * sum.d) ? std::optional(sum) : std::nullopt;
}

std::string Sum::text() const { return std::to_string(n) + "/" + std::to_string(d) + " + 1/" + std::to_string(2 * d); }

Sum Sum::other(const std::vector<std::string>& seen, unsigned __int128 seed) const
{
    // 19 numerators times 19 denominators. The stride has no factor in common with their number, so the walk comes by
    // each pair once.
    constexpr int side = 19, pairs = side * side, stride = 23;
    // A pair stands at place 19(n - 1) + (d - 2), which is d + 19n - 21. The seed shifts the start
    // from there. With a shift of 0, 1/3 stands at place 1, and the first step to place 24 gives
    // 2/7.
    const int start = d + side * n + static_cast<int>(seed % pairs) - 21;
    for (int k = 1; k <= pairs; ++k) {
        const int place = (start + stride * k) % pairs;
        const Sum candidate{place / side + 1, place % side + 2};
        if (candidate.n < candidate.d && differs(*this, candidate) && in_lowest_terms(candidate)
            && std::find(seen.begin(), seen.end(), candidate.text()) == seen.end())
            return candidate;
    }
    return other({}, seed); // all of them were seen: any will do
}

std::optional<Verdict> Sum::evaluate_with_history(std::string_view answer, Step step,
                                                  const std::vector<std::string>& seen, unsigned __int128 seed) const
{
    if (!directory::valid(answer, 64))
        return {};
    const bool expanding = step == Step::expand;
    // While expanding, the answer is just the missing numerator, 4 for 2/5. Otherwise it is the
    // total, and 1/2 counts as much as 5/10.
    const auto correct = exact::equivalent_fraction(answer, expanding ? 2 * n : 2 * n + 1, expanding ? 1 : 2 * d);
    if (!correct)
        return {};
    if (!*correct)
        return mistake(*this, answer, step);
    // A right expansion only prepares the sum, which now has to be solved itself.
    if (expanding)
        return Verdict{true, *this, Step::retry};
    // A sum solved after a mistake is followed by a transfer task, any other by practice.
    return Verdict{true, other(seen, seed), step == Step::retry ? Step::transfer : Step::practice};
}

} // namespace catalog::fraction_core

void records::Codec<catalog::fraction_core::Sum>::read(const Value& value, Sum& into, Reader& reader)
{
    reader.expect(value, Kind::text);
    // Stored sums pass through the same parser as text, so its limits on n and d hold for them
    // too.
    const auto sum = Sum::parse(value.text());
    if (!sum)
        reader.refuse("no sum of the form n/d + 1/2d");
    into = *sum;
}
