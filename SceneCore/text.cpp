/*
 * Splits, normalizes and converts UTF-8 text. visit_scalars is the walk on which splitting into
 * scalars and words and the check before normalizing rest; compact, trimmed and blank build on the
 * words. ICU composes accents and changes the case, the standard library reads numbers. Failure is
 * an empty optional, which callers must tell apart from an empty text. Words and trimmed texts are
 * views into the caller's text and last no longer than it.
 */
#include "SceneCore/text.h"

#include <charconv>
#include <cmath>
#include <limits>
#include <unicode/bytestream.h>
#include <unicode/casemap.h>
#include <unicode/normalizer2.h>
#include <unicode/uchar.h>
#include <unicode/utf8.h>

namespace text {

namespace {

/// Hands every scalar value with its place to `visit`; false as soon as the text isn't valid UTF-8.
template <typename Visit>
bool visit_scalars(std::string_view text, Visit visit)
{
    for (std::size_t next = 0; next < text.size();) {
        const std::size_t at = next;
        UChar32 scalar = 0;
        // Moves `next` behind the character and makes the scalar negative where the bytes are
        // malformed. `visit` has seen the scalars before that place by then, so callers must drop
        // what they gathered when this fails.
        U8_NEXT(text.data(), next, text.size(), scalar);
        if (scalar < 0)
            return false;
        visit(static_cast<char32_t>(scalar), at);
    }
    return true;
}

using Form = const icu::Normalizer2* (*)(UErrorCode&);

/// The text with its accents composed or taken apart.
std::optional<std::string> normalized(std::string_view text, Form form)
{
    // This walk does nothing but check, so that the normalizer gets valid UTF-8.
    if (!visit_scalars(text, [](char32_t, std::size_t) {}))
        return {};
    std::string result;
    icu::StringByteSink<std::string> sink(&result);
    UErrorCode error = U_ZERO_ERROR;
    // Without a normalizer ICU has set the error, and the result is nothing.
    if (const auto* const normalizer = form(error))
        normalizer->normalizeUTF8(0, text, sink, nullptr, error);
    return U_SUCCESS(error) ? std::optional(result) : std::nullopt;
}

} // namespace

std::optional<std::u32string> scalars(std::string_view text)
{
    std::u32string scalars;
    if (!visit_scalars(text, [&](char32_t scalar, std::size_t) { scalars += scalar; }))
        return {};
    return scalars;
}

std::optional<std::vector<std::string_view>> words(std::string_view text)
{
    std::vector<std::string_view> words;
    std::size_t start = 0;
    bool inside = false;
    const bool valid = visit_scalars(text, [&](char32_t scalar, std::size_t at) {
        // A word begins at the first sign after white space and ends before the next white space:
        // " ab c" starts one at 1, stores "ab" at 3 and starts the next at 4.
        const bool space = u_isUWhiteSpace(scalar);
        if (inside && space)
            words.push_back(text.substr(start, at - start));
        if (!inside && !space)
            start = at;
        inside = !space;
    });
    if (!valid)
        return {};
    // The last word has no white space behind it that would have stored it.
    if (inside)
        words.push_back(text.substr(start));
    return words;
}

std::optional<std::string> compact(std::string_view text)
{
    const auto pieces = words(text);
    if (!pieces)
        return {};
    std::string joined;
    for (const std::string_view word : *pieces)
        joined.append(joined.empty() ? "" : " ").append(word);
    return joined;
}

std::optional<std::string_view> trimmed(std::string_view text)
{
    const auto pieces = words(text);
    if (!pieces)
        return {};
    // Valid text without words has no first piece to measure from; it gives an empty view, not a
    // failure.
    if (pieces->empty())
        return std::string_view();
    // From the first word's start to the last word's end, with the white space between them
    // untouched.
    return text.substr(pieces->front().data() - text.data(), pieces->back().end() - pieces->front().begin());
}

bool blank(std::string_view text) { return trimmed(text).value_or("").empty(); }

std::optional<std::string> composed(std::string_view text)
{
    return normalized(text, icu::Normalizer2::getNFCInstance);
}

std::optional<std::string> without_accents(std::string_view text)
{
    // Taken apart, é is an e followed by U+0301, a mark that the walk can leave out. Composing at
    // the end joins what else was taken apart, such as Korean syllables.
    const auto parts = normalized(text, icu::Normalizer2::getNFDInstance);
    if (!parts)
        return {};
    std::string letters;
    std::size_t start = 0; // of what stays
    visit_scalars(*parts, [&](char32_t scalar, std::size_t at) {
        if (scalar < 0x300 || scalar > 0x36F)
            return;
        // Copies what lies between the last mark and this one, which is nothing when two marks
        // follow each other.
        letters.append(*parts, start, at - start);
        start = at + 2; // bytes of each such mark
    });
    return composed(letters.append(*parts, start));
}

std::optional<std::string> lower_cased(std::string_view text)
{
    if (text.size() > std::numeric_limits<std::int32_t>::max()) // ICU counts in 32 bits
        return {};
    std::string lower;
    icu::StringByteSink<std::string> sink(&lower);
    UErrorCode error = U_ZERO_ERROR;
    const char* const any_language = "";
    icu::CaseMap::utf8ToLower(any_language, 0, text, sink, nullptr, error);
    return U_SUCCESS(error) ? std::optional(lower) : std::nullopt;
}

std::optional<double> number(std::string_view text)
{
    // from_chars reads a minus but no plus. One plus is taken off, except before a minus, so that
    // "+-5" fails instead of becoming -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    double number = 0;
    // The number must use up the whole text: "1,5" stops at the comma and gives nothing.
    // from_chars also reads "inf" and "nan", which the test for finite numbers turns away.
    const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    return error == std::errc() && end == text.end() && std::isfinite(number) ? std::optional(number) : std::nullopt;
}

} // namespace text
