#include "SceneCore/quiz_rules.h"

#include "SceneCore/brindor_scene.h"
#include "SceneCore/text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <numeric>
#include <optional>
#include <unicode/bytestream.h>
#include <unicode/casemap.h>

namespace {

/// The text as it is compared: its words with one space between them, in small letters unless the case counts. Nothing
/// when it isn't valid UTF-8.
std::optional<std::string> comparable(std::string_view text, bool case_sensitive)
{
    const auto words = text::compact(text);
    if (case_sensitive || !words)
        return words;
    if (words->size() > std::numeric_limits<std::int32_t>::max()) // ICU counts in 32 bits
        return {};

    std::string lower;
    icu::StringByteSink<std::string> sink(&lower);
    UErrorCode error = U_ZERO_ERROR;
    const char* const any_language = "";
    icu::CaseMap::utf8ToLower(any_language, 0, *words, sink, nullptr, error);
    return U_SUCCESS(error) ? std::optional(lower) : std::nullopt;
}

/// Whether so many typos (a character wrong, missing or added) lead from one text to the other. Of the table of
/// distances only the band around the diagonal is computed, since outside of it every distance is too large.
bool within_typos(std::u32string_view expected, std::u32string_view answer, std::size_t typos)
{
    const std::size_t rows = expected.size(), columns = answer.size();
    if (std::max(rows, columns) - std::min(rows, columns) > typos)
        return false;

    const std::size_t too_many = typos + 1;
    std::vector<std::size_t> above(columns + 1), row(columns + 1, too_many);
    std::iota(above.begin(), above.end(), 0);
    for (std::size_t i = 1; i <= rows; ++i) {
        const std::size_t first = i > typos ? i - typos : 1, last = std::min(columns, i + typos);
        row[first - 1] = first == 1 ? i : too_many;
        std::size_t least = too_many;
        for (std::size_t j = first; j <= last; ++j) {
            const std::size_t kept = above[j - 1] + (expected[i - 1] != answer[j - 1]);
            row[j] = std::min({kept, above[j] + 1, row[j - 1] + 1});
            least = std::min(least, row[j]);
        }
        if (least > typos)
            return false;
        if (last < columns)
            row[last + 1] = too_many;
        std::swap(above, row);
    }
    return above[columns] <= typos;
}

/// A number of nothing but digits.
std::optional<std::uint32_t> whole(std::string_view digits)
{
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
    if (rest.size() != 2 || !minutes || !seconds || *seconds > 59)
        return {};
    return std::uint64_t(*minutes) * 60 + *seconds;
}

} // namespace

bool quiz_rules::matches_text(std::string_view expected, std::string_view answer, bool case_sensitive,
                              std::uint8_t typos)
{
    const auto wanted = comparable(expected, case_sensitive), given = comparable(answer, case_sensitive);
    if (!wanted || !given || wanted->empty() || given->empty())
        return false;
    if (*wanted == *given)
        return true;
    return typos > 0 && within_typos(*text::scalars(*wanted), *text::scalars(*given), typos);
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
    const double rounding = size * std::numeric_limits<double>::epsilon();
    return std::abs(target - answer) <= rounding + size * (tolerance_percent / 100.0);
}

uint32_t bre_answer_seconds(const char* text, size_t length)
{
    if (!text || length > 32)
        return 0;
    const auto time = text::trimmed({text, length});
    const auto answer = time ? seconds(*time) : std::nullopt;
    return answer && *answer >= 5 && *answer <= 3600 ? uint32_t(*answer) : 0;
}

double bre_rank_credit(int32_t correct, int32_t placed, int32_t top, bool ordered)
{
    if (correct < 1 || correct > top || placed < 1 || placed > top)
        return 0;
    return ordered ? 1 - double(std::abs(correct - placed)) / top : 1;
}

uint32_t bre_wallet(uint32_t balance, uint32_t stake, uint32_t multiplier, bool won)
{
    constexpr std::uint64_t most = std::numeric_limits<std::uint32_t>::max();
    const std::uint64_t staked = std::min(stake, balance);
    const std::uint64_t payout = won ? std::min(staked * multiplier, most) : 0;
    return std::min(balance - staked + payout, most);
}
