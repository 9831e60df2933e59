/*
 * Runs the endless lesson of fraction sums. An answer is graded by the current sum, entered in the
 * progress and then handed to begin(), which chooses the next task. A sum missed in practice
 * returns for expanding, then as a retry, and once solved is followed by a new sum as transfer.
 * Help, misses and tasks put aside are part of the state, and set_task() gives each new task or
 * step a fresh attempt, which also seeds the choice of the next sum.
 */
#include "realtime/catalog/FractionJourney.h"

#include "realtime/catalog/FractionAids.h"

namespace catalog::journey {

namespace {

using adaptation::Exposure;
using assistance::Kind;
using fraction_core::Sum;
using fraction_core::Verdict;

// begin() drops the oldest text beyond this number, and valid() refuses a longer list.
constexpr std::size_t most_recent = 12;

/// The seed of the next sum, so that a repeated request leads to the same one.
unsigned __int128 seed(const Uuid& attempt)
{
    unsigned __int128 number = 0;
    // The first byte ends up highest, so the bytes 1 and 2 alone would give 258.
    for (const std::uint8_t byte : attempt.bytes)
        number = number << 8 | byte;
    return number;
}

std::string prompt(Sum sum, Step step)
{
    if (step != Step::expand)
        return sum.text() + " = ?";
    // For 2/5 the learner sees 2/5 = □/10 and fills in the numerator.
    return std::to_string(sum.n) + "/" + std::to_string(sum.d) + " = □/" + std::to_string(2 * sum.d);
}

} // namespace

bool State::valid() const
{
    return version == newest && is_review_interval(days) && recent.size() <= most_recent
           && history.size() <= adaptation::longest_history
           && support.deferred.size() <= assistance::Support::most_deferred;
}

View State::view(std::uint64_t now) const
{
    View view;
    view.attempt = attempt;
    view.prompt = prompt(expression, step);
    view.step = is_guided() ? Step::practice : step;
    // A guided task counts as assisted even while no help is open.
    view.assisted = support.active || is_guided();
    if (support.active)
        view.help = fraction_aids::explain(expression, step, *support.active);
    view.guidance = guidance.options({Kind::graphic, Kind::basics, Kind::solution}, support.active, history);
    view.progress = progress;
    view.schedule(days, last_answer, now);
    view.deferred_count = support.deferred.size();
    return view;
}

bool State::prefer(std::optional<Kind> kind)
{
    // Every sum offers all three kinds, so no choice has to be refused.
    guidance.preferred = kind;
    return true;
}

bool State::schedule(std::uint8_t interval)
{
    if (!is_review_interval(interval))
        return false;
    days = interval;
    return true;
}

bool State::help(Kind kind)
{
    // This has to be noted before set_task() below replaces the step by the expanding one.
    if (kind == Kind::basics && (step == Step::practice || step == Step::transfer))
        support.guided_first = true;
    support.exposure.add(kind);
    support.active = kind;
    // Once shown, the solution stays on record even if other help is opened later. begin() relies
    // on that.
    support.worked_example |= kind == Kind::solution;
    count(progress.hints_shown);
    // Basics lead back to expanding the same sum. Other help keeps the step, but the attempt is
    // new either way.
    set_task(expression, kind == Kind::basics ? Step::expand : step);
    return true;
}

bool State::defer()
{
    // The misses go along with the task, and the next one starts with none unless an older task
    // brings its own back.
    const auto oldest = support.postpone(expression, step, std::exchange(guidance.misses, 0));
    if (oldest)
        restore(*oldest);
    else
        set_task(expression.other(seen(), seed(attempt)), Step::practice);
    return true;
}

std::string State::input_error() const { return std::string(no_number); }

std::optional<Result> State::answer(const std::string& answer, std::uint64_t now)
{
    const auto verdict = expression.evaluate_with_history(answer, step, seen(), seed(attempt));
    if (!verdict)
        return {};
    // Both values describe the task that was answered, so they are read before begin() changes the
    // step and the help.
    const Step shown = is_guided() ? Step::practice : step;
    const bool assisted = support.active || is_guided(), correct = verdict->correct;

    progress.add({shown, correct, assisted, pause_since(last_answer, now)});
    // A right expansion leaves the misses alone, because the sum itself isn't solved yet.
    if (correct && step != Step::expand)
        guidance.misses = 0;
    if (!correct) {
        count(guidance.misses);
        count(progress.patterns[verdict->pattern]);
        // A mistake while expanding keeps the guidance, and one at any other step ends it.
        support.guided_first &= step == Step::expand;
    }
    // A wrong answer given with help says nothing final and is left open. This must come before
    // begin(), which clears the exposure for a new sum.
    if (step == Step::transfer && (correct || !assisted))
        adaptation::conclude(support.exposure, assisted, correct, history);
    begin(*verdict, assisted);
    last_answer = now;

    if (correct)
        return Result{.correct = true, .assisted = assisted, .completed_step = shown};
    return Result{.assisted = assisted, .pattern = verdict->pattern, .feedback = verdict->feedback};
}

/// Goes on to the task that follows an answer.
void State::begin(const Verdict& verdict, bool assisted)
{
    // The sum stays after a wrong answer or a right expansion. A solved one can't be mistaken for
    // this, since the next sum always differs.
    if (verdict.next == expression) {
        // Help belongs to its step, so it closes when the step changes. A wrong expansion stays at
        // its step and keeps it.
        if (verdict.next_step != step)
            support.active.reset();
        return set_task(expression, verdict.next_step);
    }

    recent.push_back(expression.text());
    if (recent.size() > most_recent)
        recent.erase(recent.begin());
    // Saved first, because the support is cleared for the new sum before this is used.
    const bool saw_solution = support.worked_example;
    support.clear();

    if (saw_solution) {
        // Whoever saw a solution shows on the next sum that they can do it, beginning with its basics.
        support.guided_first = true;
        support.active = Kind::basics;
        support.exposure = {Exposure::Extent::mixed};
        count(progress.hints_shown);
        set_task(verdict.next, Step::expand);
    } else if (verdict.next_step == Step::transfer || (step == Step::practice && assisted)) {
        // The check after a retry or after assisted practice goes before any task put aside, which
        // has to wait.
        set_task(verdict.next, Step::transfer);
    } else if (!support.deferred.empty()) {
        // Copied before the erase, which would leave a reference dangling. The sum proposed by the
        // verdict is then not used.
        const assistance::Pending oldest = support.deferred.front();
        support.deferred.erase(support.deferred.begin());
        restore(oldest);
    } else {
        set_task(verdict.next, verdict.next_step);
    }
}

void State::set_task(Sum sum, Step next)
{
    expression = sum;
    step = next;
    attempt = Uuid::random();
}

void State::restore(const assistance::Pending& pending)
{
    support.exposure = pending.exposure;
    support.active = pending.active;
    // A solution seen before the task was put aside still counts, so solving it later leads to a
    // guided sum.
    support.worked_example = pending.worked_example;
    support.guided_first = pending.guided_first;
    guidance.misses = pending.misses;
    set_task(pending.task, pending.step);
}

/// The sums that should not come next.
std::vector<std::string> State::seen() const
{
    // Tasks put aside are added so that a new sum doesn't repeat one that is still waiting.
    std::vector<std::string> sums = recent;
    for (const assistance::Pending& pending : support.deferred)
        sums.push_back(pending.task.text());
    return sums;
}

const records::Description<State>& State::description()
{
    // Step, support and guidance are stored beside the sum, so a loaded state goes on in the
    // middle of a task.
    static const records::Closed<State> fields{
        records::version<&State::version>("version"),
        records::field<&State::attempt>("attempt"),
        records::field<&State::expression>("expression"),
        records::field<&State::step>("step"),
        records::field<&State::recent>("recent"),
        records::field<&State::progress>("progress"),
        records::field<&State::support>("support"),
        records::field<&State::guidance>("guidance"),
        records::field<&State::history>("history"),
        records::nullable<&State::last_answer>("last_answer"),
        records::field<&State::days>("days"),
    };
    return fields;
}

} // namespace catalog::journey
