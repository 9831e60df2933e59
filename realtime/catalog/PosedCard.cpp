/*
 * Picks the card that a learner faces and builds the help for it from the lesson's plan, or from
 * the lesson's explanation and the card's hint where there is no plan. offered() decides which
 * kinds of help apply, and offers() asks it. aid() doesn't ask, so callers have to make sure that
 * a number line exists before they request one.
 */
#include "realtime/catalog/PosedCard.h"

#include "SceneCore/text.h"

#include <algorithm>

namespace catalog::card_journey {

namespace {

using assistance::Aid;
using assistance::Kind;
using assistance::Kinds;

Aid on_number_line(const Graphic& graphic)
{
    const auto [start, end, maximum] = graphic;
    // From 3 to 8 the line reads "Von 3 bis 8 sind es 5 Schritte."
    const std::string line = "Von " + std::to_string(start) + " bis " + std::to_string(end) + " sind es "
                             + std::to_string(end - start) + " Schritte.";
    return {Kind::graphic, "Am Zahlenstrahl", {line}, assistance::NumberLine{maximum, start, end, true}};
}

} // namespace

// A check card needs a plan that has a probe; otherwise the position must lie within the lesson's
// cards.
const Card& PosedCard::card() const { return probe ? *plan()->probe : lesson.cards[position]; }

const Plan* PosedCard::plan() const { return position < lesson.guidance.size() ? &lesson.guidance[position] : nullptr; }

Kinds PosedCard::offered() const
{
    if (!plan())
        return {Kind::basics, Kind::solution};
    Kinds kinds = plan()->order;
    // The check card loses the number line, and in a personal lesson the basics too, so there at
    // most the solution is left.
    std::erase_if(kinds, [&](Kind kind) {
        return (kind == Kind::graphic && (probe || !plan()->graphic))
               || (kind == Kind::basics && probe && lesson.personal);
    });
    return kinds;
}

bool PosedCard::offers(Kind kind) const
{
    const Kinds kinds = offered();
    return std::find(kinds.begin(), kinds.end(), kind) != kinds.end();
}

Aid PosedCard::aid(Kind kind) const
{
    switch (kind) {
    case Kind::graphic: return on_number_line(*plan()->graphic);
    case Kind::basics: return {kind, "Grundlagen", {plan() ? plan()->basics : lesson.explanation}, {}};
    case Kind::solution: break;
    }
    // The plan's steps solve the first question, so the check card shows its own hint in their
    // place. The result line follows either way.
    const bool worked_out = plan() && !probe;
    Aid aid{kind, "Schritt für Schritt", worked_out ? plan()->solution : std::vector{card().hint}, {}};
    aid.lines.push_back("Ergebnis: " + card().answer);
    return aid;
}

bool PosedCard::was_blank(Kind kind) const
{
    if (!lesson.personal || !plan() || kind == Kind::graphic)
        return false;
    // Empty text doesn't count as blank here, nor does a solution without steps: both give false.
    if (kind == Kind::basics)
        return !plan()->basics.empty() && text::blank(plan()->basics);
    const auto& steps = plan()->solution;
    return !steps.empty() && std::all_of(steps.begin(), steps.end(), text::blank);
}

} // namespace catalog::card_journey
