#include "realtime/assignments/Material.h"

#include "SceneCore/text.h"

#include <algorithm>

namespace assignments::material {

namespace {

bool blank(std::string_view text) { return text::trimmed(text).value_or("").empty(); }

/// Whether an id is a UUID as the studio writes it: small letters with hyphens.
bool is_id(std::string_view text)
{
    constexpr std::string_view pattern = "xxxxxxxx-xxxx-xxxx-xxxx-xxxxxxxxxxxx";
    return std::ranges::equal(text, pattern, [](char c, char wanted) {
        return wanted == '-' ? c == '-' : (c >= '0' && c <= '9') || (c >= 'a' && c <= 'f');
    });
}

} // namespace

bool Question::answered_by_choices() const
{
    return !structured || std::holds_alternative<grading::Choice>(structured->key);
}

bool Question::valid_key() const
{
    if (blank(prompt) || (structured && !structured->valid_key()))
        return false;
    if (!answered_by_choices())
        return choices.empty() && solution.empty() && !multiple;
    const bool sound =
        std::ranges::all_of(choices, [](const auto& choice) { return is_id(choice.first) && !blank(choice.second); });
    return sound && choices.size() >= 2 && choices.size() <= 30 && !solution.empty()
           && (multiple || solution.size() == 1)
           && std::ranges::all_of(solution, [&](const std::string& id) { return choices.contains(id); });
}

std::optional<bool> Question::grade(std::span<const std::string> answers) const
{
    if (answers.empty() || answers.size() > 128 || !std::ranges::all_of(answers, grading::acceptable))
        return std::nullopt;
    if (!answered_by_choices())
        return structured->grade(answers);

    const std::set<std::string> picked(answers.begin(), answers.end());
    const bool known = std::ranges::all_of(picked, [&](const std::string& id) { return choices.contains(id); });
    if (picked.size() != answers.size() || (picked.size() > 1 && !multiple) || !known)
        return std::nullopt;
    return picked == solution;
}

} // namespace assignments::material
