/*
 * Keeps a learner's tally of graded answers. One answer can raise several counters in add(): the
 * attempts at a transfer, the recall after a long pause, and one for the outcome, which solved()
 * selects when the answer was right. The mistakes in patterns aren't counted here.
 */
#include "realtime/catalog/Progress.h"

namespace catalog::journey {

constexpr std::uint64_t day = 86'400;

void Progress::add(const Answered& answer)
{
    const auto& [step, correct, assisted, pause] = answer;
    if (step == Step::transfer && !assisted)
        count(transfer_attempts);
    // Help rules an answer out as recall, and so do the steps that follow a mistake. A pause of
    // exactly a day is enough.
    if (pause >= day && !assisted && (step == Step::practice || step == Step::transfer)) {
        Recall& recall = after_break ? *after_break : after_break.emplace();
        count(recall.attempts);
        if (correct)
            count(recall.solved);
        // Whole days only: 200,000 seconds are 2. Wrong answers set it too.
        recall.last_gap_days = pause / day;
    }
    // Each wrong answer counts as a hint shown, whatever its step.
    count(correct ? solved(step, assisted) : hints_shown);
}

// Returns the counter itself, so that count() can raise it in place. Help makes no difference to
// expand and retry.
std::uint64_t& Progress::solved(Step step, bool assisted)
{
    switch (step) {
    case Step::expand: return expansions_solved;
    case Step::retry: return corrections;
    case Step::practice: return assisted ? assisted_solved : practice_solved;
    case Step::transfer: break;
    }
    return assisted ? assisted_solved : transfer_solved;
}

const records::Description<Recall>& Recall::description()
{
    static const records::Closed<Recall> fields{
        records::field<&Recall::attempts>("attempts"),
        records::field<&Recall::solved>("solved"),
        records::field<&Recall::last_gap_days>("last_gap_days"),
    };
    return fields;
}

const records::Description<Progress>& Progress::description()
{
    static const records::Closed<Progress> fields{
        records::field<&Progress::after_break>("after_break"),
        records::field<&Progress::assisted_solved>("assisted_solved"),
        records::field<&Progress::practice_solved>("practice_solved"),
        records::field<&Progress::corrections>("corrections"),
        records::field<&Progress::transfer_attempts>("transfer_attempts"),
        records::field<&Progress::transfer_solved>("transfer_solved"),
        records::field<&Progress::hints_shown>("hints_shown"),
        records::field<&Progress::expansions_solved>("expansions_solved"),
        records::field<&Progress::patterns>("patterns"),
    };
    return fields;
}

} // namespace catalog::journey
