#pragma once

#include "realtime/catalog/Assistance.h"
#include "realtime/catalog/Progress.h"
#include "realtime/catalog/Step.h"
#include "realtime/Uuid.h"

#include "Records/Records.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace catalog::journey {

/// What became of an answer.
struct Result {
    bool correct = false;
    bool assisted = false;
    std::optional<Step> completed_step;  ///< of a right answer
    std::optional<std::string> pattern;  ///< the name of a known mistake
    std::optional<std::string> feedback; ///< on a wrong answer
    static const records::Description<Result>& description();
};

/// A journey as its learner sees it.
struct View {
    Uuid attempt;
    std::string prompt;
    Step step = Step::practice;
    bool assisted = false;
    std::optional<assistance::Aid> help;
    assistance::Options guidance;
    Progress progress;
    std::uint8_t days = 0;
    std::optional<std::uint64_t> due_at;
    bool due = false;
    std::size_t deferred_count = 0;

    // Only where the journey leads through the cards of a lesson.
    std::optional<std::size_t> index;
    std::optional<std::size_t> count;
    std::optional<bool> can_defer;

    // Only after an answer: one of them.
    std::optional<Result> result;
    std::optional<std::string> input_error;

    static const records::Description<View>& description();

    /// When to come back, so many days after the last answer.
    void schedule(std::uint8_t days, std::optional<std::uint64_t> last_answer, std::uint64_t now);
};

/// The days after which a learner may want to come back; 0 for no plan.
constexpr bool is_review_interval(std::uint8_t days) { return days == 0 || days == 1 || days == 3; }

/// What to tell a learner whose answer should be a number and isn't.
constexpr std::string_view no_number = "Bitte eine ganze Zahl oder einen Bruch mit Nenner ungleich null eingeben.";

/// The seconds since the last answer. A clock that was put back makes no pause.
constexpr std::uint64_t pause_since(std::optional<std::uint64_t> last_answer, std::uint64_t now)
{
    return last_answer && *last_answer <= now ? now - *last_answer : 0;
}

} // namespace catalog::journey
