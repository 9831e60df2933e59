/*
 * Checks and grades a question either by its own choices or by the structured key it carries. Both
 * public methods ask answered_by_choices first, so a question takes the same path when it is
 * checked and when it is graded. Grading doesn't check the choices and solution again, so
 * valid_key has to come first.
 */
#include "realtime/assignments/Material.h"

#include "realtime/Uuid.h"

#include "SceneCore/text.h"

#include <algorithm>

namespace assignments::material {

bool Question::answered_by_choices() const
{
    return !structured || std::holds_alternative<grading::Choice>(structured->key);
}

bool Question::valid_key() const
{
    if (text::blank(prompt) || (structured && !structured->valid_key()))
        return false;
    if (!answered_by_choices())
        return choices.empty() && solution.empty() && !multiple;
    const bool sound = std::ranges::all_of(
        choices, [](const auto& choice) { return Uuid::is_text(choice.first) && !text::blank(choice.second); });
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
    // The set drops repeated ids, so an id that is given twice makes the sizes differ and yields
    // nothing, not a wrong answer.
    if (picked.size() != answers.size() || (picked.size() > 1 && !multiple) || !known)
        return std::nullopt;
    return picked == solution;
}

} // namespace assignments::material
