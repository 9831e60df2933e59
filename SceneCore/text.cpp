#include "SceneCore/text.h"

#include <charconv>
#include <cmath>
#include <unicode/bytestream.h>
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
        U8_NEXT(text.data(), next, text.size(), scalar);
        if (scalar < 0)
            return false;
        visit(static_cast<char32_t>(scalar), at);
    }
    return true;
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
        const bool space = u_isUWhiteSpace(scalar);
        if (inside && space)
            words.push_back(text.substr(start, at - start));
        if (!inside && !space)
            start = at;
        inside = !space;
    });
    if (!valid)
        return {};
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
    if (pieces->empty())
        return std::string_view();
    return text.substr(pieces->front().data() - text.data(), pieces->back().end() - pieces->front().begin());
}

bool blank(std::string_view text) { return trimmed(text).value_or("").empty(); }

std::optional<std::string> composed(std::string_view text)
{
    if (!visit_scalars(text, [](char32_t, std::size_t) {}))
        return {};
    std::string composed;
    icu::StringByteSink<std::string> sink(&composed);
    UErrorCode error = U_ZERO_ERROR;
    if (const auto* const form = icu::Normalizer2::getNFCInstance(error))
        form->normalizeUTF8(0, text, sink, nullptr, error);
    return U_SUCCESS(error) ? std::optional(composed) : std::nullopt;
}

std::optional<double> number(std::string_view text)
{
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    double number = 0;
    const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    return error == std::errc() && end == text.end() && std::isfinite(number) ? std::optional(number) : std::nullopt;
}

} // namespace text
