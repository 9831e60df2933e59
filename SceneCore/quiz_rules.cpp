/*
 * Judges quiz answers and works out what they are worth. Texts are brought into a common form by
 * ComparableText, once for the expected text and once for the answer, and then compared exactly or
 * with a number of typos allowed. The remaining functions stand alone: they check estimates
 * against a tolerance, read a time limit, grade a place in a ranking and settle a stake. Input
 * they can't use gives false or 0.
 */
#include "SceneCore/quiz_rules.h"

#include "SceneCore/brindor_scene.h"
#include "SceneCore/text.h"
#include "SceneCore/typed.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <optional>
#include <unicode/uchar.h>
#include <utility>
#include <vector>

namespace {

/// Whether a letter's small form depends on its neighbours or is more than one character. All others can be looked up
/// one by one, which takes a fraction of the time.
bool has_special_capitals(std::string_view text)
{
    constexpr std::string_view sigma = "\u03A3", dotted_i = "\u0130";
    return text.find(sigma) != text.npos || text.find(dotted_i) != text.npos;
}

bool is_space(char32_t scalar)
{
    return scalar < 0x80 ? scalar == ' ' || (scalar >= '\t' && scalar <= '\r') : u_isUWhiteSpace(scalar);
}

char32_t lower_cased(char32_t scalar)
{
    if (scalar >= 0x80)
        return u_tolower(scalar);
    return scalar >= 'A' && scalar <= 'Z' ? scalar + ('a' - 'A') : scalar;
}

/// Whether so many typos (a character wrong, missing or added) lead from one text to the other. The texts are followed
/// side by side at every shift that the typos can cause. Where they agree that takes no typo, so of each shift only the
/// furthest place counts that a number of typos reaches.
bool within_typos(std::u32string_view expected, std::u32string_view answer, int typos)
{
    const auto rows = std::ptrdiff_t(expected.size()), columns = std::ptrdiff_t(answer.size());
    // A shift is the column in the answer less the row in the expected text. Both texts end
    // together on this shift, and each typo changes the shift by at most one.
    const std::ptrdiff_t final_shift = columns - rows;
    if (std::abs(final_shift) > typos)
        return false;

    // Half the minimum, so that adding 1 can't overflow and the value still loses against any real
    // row.
    constexpr std::ptrdiff_t unreached = std::numeric_limits<std::ptrdiff_t>::min() / 2;
    const std::ptrdiff_t middle = typos + 1;
    // One spare entry on each side lets the outermost shifts look at their neighbours.
    std::vector<std::ptrdiff_t> reached(std::size_t(2 * middle + 1), unreached), further = reached;
    reached[std::size_t(middle)] = -1; // one typo before the beginning
    // "house" against "huse" with one typo: without a typo, shift 0 stops at row 1. With one,
    // shift -1 starts at row 2 for the missing o and follows "use" to row 5, the end of both
    // texts.
    for (std::ptrdiff_t used = 0; used <= typos; ++used) {
        for (std::ptrdiff_t shift = -used; shift <= used; ++shift) {
            const auto* const before = &reached[std::size_t(middle + shift)];
            const std::ptrdiff_t end = std::min(rows, columns - shift);
            std::ptrdiff_t row =
                std::min(end, std::max({before[0] + 1, before[-1], before[1] + 1})); // wrong, added, missing
            while (row < end && expected[std::size_t(row)] == answer[std::size_t(row + shift)])
                ++row;
            further[std::size_t(middle + shift)] = row;
        }
        if (further[std::size_t(middle + final_shift)] == rows)
            return true;
        std::swap(reached, further);
    }
    return false;
}

/// A number of nothing but digits.
std::optional<std::uint32_t> whole(std::string_view digits)
{
    // std::from_chars takes no sign or space for an unsigned number and reports an overflow; the
    // test of the end refuses anything after the digits.
    std::uint32_t number = 0;
    const auto [end, error] = std::from_chars(digits.begin(), digits.end(), number);
    return error == std::errc() && end == digits.end() ? std::optional(number) : std::nullopt;
}

/// "90" or "1:30".
std::optional<std::uint64_t> seconds(std::string_view time)
{
    const std::size_t colon = time.find(':');
    if (colon == time.npos)
        return whole(time);
    const std::string_view rest = time.substr(colon + 1);
    const auto minutes = whole(time.substr(0, colon)), seconds = whole(rest);
    // The seconds need two digits, so "1:5" and "1:60" are both refused.
    if (rest.size() != 2 || !minutes || !seconds || *seconds > 59)
        return {};
    // 64 bits, because the minutes can fill 32 bits before they are multiplied.
    return std::uint64_t(*minutes) * 60 + *seconds;
}

} // namespace

quiz_rules::ComparableText::ComparableText(std::string_view text, bool case_sensitive)
{
    // Must outlive the branch below, since the text becomes a view of it.
    std::optional<std::string> lower;
    if (!case_sensitive && has_special_capitals(text)) {
        lower = text::lower_cased(text);
        // If the conversion fails, the text becomes empty and so matches nothing.
        text = lower ? std::string_view(*lower) : std::string_view();
    }
    m_text = text::scalars(text).value_or(std::u32string());
    // Writing in place never overtakes reading: each character written stands for one already
    // read, and a space for at least one space skipped.
    auto end = m_text.begin(); // what is kept moves to the front
    bool between_words = false;
    for (const char32_t written : m_text) {
        const char32_t scalar = typed_sign(written);
        if (scalar == 0)
            continue;
        if (is_space(scalar)) {
            // A space is merely noted here and written before the next word. So runs shrink to one
            // space, and none remains at the beginning or end.
            between_words = end != m_text.begin();
            continue;
        }
        if (std::exchange(between_words, false))
            *end++ = U' ';
        *end++ = case_sensitive ? scalar : lower_cased(scalar);
    }
    m_text.erase(end, m_text.end());
}

bool quiz_rules::ComparableText::matches(const ComparableText& answer, std::uint8_t typos) const
{
    // An empty text matches nothing, not even another empty one, however many typos are allowed.
    if (m_text.empty() || answer.m_text.empty())
        return false;
    return m_text == answer.m_text || (typos > 0 && within_typos(m_text, answer.m_text, typos));
}

bool quiz_rules::matches_text(std::string_view expected, std::string_view answer, bool case_sensitive,
                              std::uint8_t typos)
{
    return ComparableText(expected, case_sensitive).matches(ComparableText(answer, case_sensitive), typos);
}

bool bre_matches_text(const char* expected, size_t expected_length, const char* answer, size_t answer_length,
                      bool case_sensitive, uint8_t typos)
{
    return expected && answer
           && quiz_rules::matches_text({expected, expected_length}, {answer, answer_length}, case_sensitive, typos);
}

bool bre_accepts_estimate(uint32_t tolerance_percent, double target, double answer)
{
    if (tolerance_percent > 100 || !std::isfinite(target) || !std::isfinite(answer))
        return false;
    const double size = std::abs(target);
    // Makes up for rounding in the doubles: with a tolerance of 0, an answer of 0.1 + 0.2 still
    // counts for 0.3. For the target 0 the margin is 0, so just 0 itself is accepted.
    const double rounding = size * std::numeric_limits<double>::epsilon();
    return std::abs(target - answer) <= rounding + size * (tolerance_percent / 100.0);
}

uint32_t bre_answer_seconds(const char* text, size_t length)
{
    if (!text || length > 32)
        return 0;
    const auto time = text::trimmed({text, length});
    const auto answer = time ? seconds(*time) : std::nullopt;
    // The upper limit also makes the cast to 32 bits lossless.
    return answer && *answer >= 5 && *answer <= 3600 ? uint32_t(*answer) : 0;
}

double bre_rank_credit(int32_t correct, int32_t placed, int32_t top, bool ordered)
{
    if (correct < 1 || correct > top || placed < 1 || placed > top)
        return 0;
    // Place 4 instead of 2 in a top 5 earns 1 - 2 / 5 = 0.6. The last possible place still earns 1
    // / top, and without order any place within the top earns 1.
    return ordered ? 1 - double(std::abs(correct - placed)) / top : 1;
}

uint32_t bre_wallet(uint32_t balance, uint32_t stake, uint32_t multiplier, bool won)
{
    constexpr std::uint64_t most = std::numeric_limits<std::uint32_t>::max();
    // A stake above the balance is cut down to it, so the subtraction below can't wrap.
    const std::uint64_t staked = std::min(stake, balance);
    // The payout includes the stake: with a balance of 100, a stake of 30 and multiplier 2,
    // winning gives 100 - 30 + 60 = 130 and losing 70. The product of two 32-bit numbers fits into
    // 64 bits and is capped afterwards.
    const std::uint64_t payout = won ? std::min(staked * multiplier, most) : 0;
    return std::min(balance - staked + payout, most);
}
