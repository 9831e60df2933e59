/*
 * Grades one answer in one of three ways. Personal cards compare words, recognised fraction sums
 * get feedback on the particular mistake, and other cards compare numbers and fall back on the
 * card's hint. The length check comes first and holds for all of them.
 */
#include "realtime/catalog/Review.h"

#include "realtime/catalog/Exact.h"
#include "realtime/catalog/FractionCore.h"
#include "realtime/Directory.h"

#include "SceneCore/quiz_rules.h"
#include "SceneCore/text.h"

namespace catalog {

namespace {

using fraction_core::Sum;

/// The sum that a card asks for, if it is one whose typical mistakes are known.
std::optional<Sum> sum_of(const Card& card)
{
    const auto sum = Sum::parse(card.prompt);
    // The sum only counts if the card's own answer agrees with it. With n = 1 and d = 4 that is
    // 3/8, or 1/4 + 1/8.
    const bool right = sum && exact::equivalent_fraction(card.answer, 2 * sum->n + 1, 2 * sum->d).value_or(false);
    return right ? sum : std::nullopt;
}

} // namespace

std::optional<Review> review_card(const Lesson& lesson, const Card& card, const std::string& answer)
{
    if (!directory::valid(answer, 64))
        return {};
    if (lesson.personal) {
        const bool correct =
            quiz_rules::matches_text(text::composed(card.answer).value(), text::composed(answer).value(), false, 0);
        return Review{correct, correct ? "" : card.hint};
    }

    if (const auto sum = sum_of(card)) {
        const auto verdict = sum->evaluate_with_history(answer, journey::Step::practice, {}, 0);
        return verdict ? std::optional(Review{verdict->correct, verdict->feedback}) : std::nullopt;
    }
    // If the card's own answer isn't a number, no answer to it can be graded.
    const auto expected = fraction_core::number(card.answer);
    const auto correct =
        expected ? exact::equivalent_fraction(answer, expected->first, expected->second) : std::nullopt;
    return correct ? std::optional(Review{*correct, *correct ? "" : card.hint}) : std::nullopt;
}

} // namespace catalog
