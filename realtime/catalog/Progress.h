#pragma once

#include "realtime/catalog/Step.h"

#include "Records/Records.h"

#include <cstdint>
#include <limits>
#include <map>
#include <optional>
#include <string>

namespace catalog::journey {

/// Counts one more, as long as there is room.
template <class Number>
void count(Number& counter)
{
    if (counter < std::numeric_limits<Number>::max())
        ++counter;
}

/// How well a learner remembered after a pause of at least a day.
struct Recall {
    std::uint64_t attempts = 0;
    std::uint64_t solved = 0;
    std::uint64_t last_gap_days = 0;
    static const records::Description<Recall>& description();
};

/// A graded answer as it counts.
struct Answered {
    Step step = Step::practice;
    bool correct = false;
    bool assisted = false;
    std::uint64_t pause = 0; ///< seconds since the answer before
};

struct Progress {
    std::optional<Recall> after_break;
    std::uint64_t assisted_solved = 0;
    std::uint64_t practice_solved = 0;
    std::uint64_t corrections = 0;
    std::uint64_t transfer_attempts = 0;
    std::uint64_t transfer_solved = 0;
    std::uint64_t hints_shown = 0;
    std::uint64_t expansions_solved = 0;
    std::map<std::string, std::uint64_t> patterns; ///< how often each mistake was made
    static const records::Description<Progress>& description();

    void add(const Answered& answer);

private:
    std::uint64_t& solved(Step step, bool assisted);
};

} // namespace catalog::journey
