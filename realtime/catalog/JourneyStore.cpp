/*
 * Carries one action from the stored journey to the learner's new view. Under the store's lock,
 * handle() reads the journey or starts a fresh one, and act() checks it, lets Acting apply the
 * action to a copy, saves that copy if needed and builds the view from it. Because only the copy
 * changes, a refused action leaves nothing behind.
 */
#include "realtime/catalog/JourneyStore.h"

#include "realtime/catalog/CardJourney.h"
#include "realtime/catalog/FractionJourney.h"
#include "realtime/Storage.h"

namespace catalog::journey {

namespace {

using Outcome = tl::expected<std::optional<View>, std::error_code>;

/// What an action did to a journey.
struct Effect {
    enum Kind { refused, unchanged, changed } kind = refused;
    std::optional<Result> result;
    std::optional<std::string> input_error;
};

/// Applies an action. Both kinds of journeys know the same ones.
template <class Journey>
struct Acting {
    Journey& journey;
    std::uint64_t now;

    // Not a refusal, so the learner still gets a view of the journey as it stands.
    Effect operator()(const Resume&) const { return {Effect::unchanged}; }
    Effect operator()(const Prefer& action) const { return changed_if(journey.prefer(action.kind)); }
    Effect operator()(const Schedule& action) const { return changed_if(journey.schedule(action.days)); }
    Effect operator()(const Help& action) const
    {
        // The attempt is compared first, so a request that belongs to an earlier task never
        // reaches the journey.
        return changed_if(is_current(action.attempt) && journey.help(action.kind));
    }
    Effect operator()(const Defer& action) const { return changed_if(is_current(action.attempt) && journey.defer()); }
    Effect operator()(const Answer& action) const
    {
        if (!is_current(action.attempt))
            return {Effect::refused};
        const auto result = journey.answer(action.answer, now);
        // An answer that can't be graded still yields a view, which carries the input error and
        // keeps the same attempt open.
        return result ? Effect{Effect::changed, result} : Effect{Effect::unchanged, {}, journey.input_error()};
    }

    bool is_current(const Uuid& attempt) const { return attempt == journey.stored().attempt; }
    static Effect changed_if(bool applied) { return {applied ? Effect::changed : Effect::refused}; }
};

template <class Journey>
Outcome act(Journey journey, bool is_new, const storage::JourneyFile& file, const Action& action, std::uint64_t now)
{
    if (!journey.valid())
        return tl::unexpected(std::make_error_code(std::errc::bad_message));
    const Effect effect = std::visit(Acting<Journey>{journey, now}, action);
    if (effect.kind == Effect::refused)
        return std::nullopt;
    // A new journey is saved even when nothing changed. A fresh State draws a random attempt, and
    // if that were lost, the next action naming it would be refused.
    if (effect.kind == Effect::changed || is_new)
        if (const auto error = file.save(journey.stored()))
            return tl::unexpected(error);
    View view = journey.view(now);
    view.result = effect.result;
    view.input_error = effect.input_error;
    return view;
}

} // namespace

Outcome Store::handle(std::uint8_t slot, const Lesson& lesson, const Action& action, std::uint64_t now)
{
    // Held from reading to saving, so that two actions can't start from the same stored state and
    // overwrite each other.
    const std::lock_guard guard(m_lock);
    const storage::JourneyFile file(slot, lesson.id);
    if (lesson.id == fraction_lesson) {
        const auto stored = file.read<State>();
        if (!stored)
            return tl::unexpected(stored.error());
        return act(stored->value_or(State()), !*stored, file, action, now);
    }

    const auto stored = file.read<card_journey::Cards>();
    if (!stored)
        return tl::unexpected(stored.error());
    using card_journey::Journey;
    return act(*stored ? Journey(lesson, **stored) : Journey(lesson), !*stored, file, action, now);
}

} // namespace catalog::journey
