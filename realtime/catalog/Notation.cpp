#include "realtime/catalog/Notation.h"

#include <algorithm>
#include <utility>

namespace catalog {

namespace {

using Replacement = std::pair<std::string_view, std::string_view>;

/// Digits and signs that stand lower or higher than the letters. In brackets they belong to an isotope and stay.
constexpr Replacement levelled[] = {
    {"₀", "0"}, {"₁", "1"}, {"₂", "2"}, {"₃", "3"}, {"₄", "4"}, {"₅", "5"}, {"₆", "6"},
    {"₇", "7"}, {"₈", "8"}, {"₉", "9"}, {"⁺", "+"}, {"⁻", "-"}, {"−", "-"},
};

constexpr Replacement charges[] = {
    {"²-", "^2-"}, {"²+", "^2+"}, {"³-", "^3-"}, {"³+", "^3+"}, {"^+", "+"}, {"^-", "-"},
};

void replace(std::string& text, Replacement replacement)
{
    const auto [from, to] = replacement;
    for (std::size_t at = 0; (at = text.find(from, at)) != text.npos; at += to.size())
        text.replace(at, from.size(), to);
}

/// Takes what stands next off the text: a whole bracket, a character to be levelled, or a byte.
std::string_view take_levelled(std::string_view& text)
{
    const auto found = std::ranges::find_if(levelled, [&](Replacement r) { return text.starts_with(r.first); });
    const bool known = found != std::end(levelled);
    const std::size_t bracket = text.front() == '[' ? std::min(text.find(']'), text.size() - 1) + 1 : 1;
    const std::string_view taken = text.substr(0, known ? found->first.size() : bracket);
    text.remove_prefix(taken.size());
    return known ? found->second : taken;
}

} // namespace

std::string notation(std::string_view formula)
{
    constexpr std::string_view repeated = ")ₙ";
    std::string text(formula);
    if (text.ends_with(repeated))
        text.replace(text.size() - repeated.size(), repeated.size(), ")n");
    replace(text, {"[2H]", "D"});
    replace(text, {"[3H]", "T"});

    std::string plain;
    for (std::string_view rest = text; !rest.empty();)
        plain += take_levelled(rest);
    for (const Replacement& charge : charges)
        replace(plain, charge);
    return plain;
}

} // namespace catalog
