#pragma once

#include "realtime/catalog/Adaptation.h"
#include "realtime/catalog/Assistance.h"
#include "realtime/catalog/FractionCore.h"
#include "realtime/catalog/Progress.h"
#include "realtime/catalog/View.h"
#include "realtime/Uuid.h"

#include "Records/Records.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace catalog::journey {

/// A learner's way through the fraction sums, as it is stored. Every new task or step is a new attempt.
struct State {
    static constexpr std::uint8_t newest = 1;
    std::uint8_t version = newest;
    Uuid attempt = Uuid::random();
    fraction_core::Sum expression;
    Step step = Step::practice;
    std::vector<std::string> recent; ///< the sums finished last, oldest first
    Progress progress;
    assistance::Support support;
    assistance::Guidance guidance;
    adaptation::History history;
    std::optional<std::uint64_t> last_answer; ///< seconds since 1970
    std::uint8_t days = 0;                    ///< the review interval
    static const records::Description<State>& description();

    const State& stored() const { return *this; }
    bool valid() const;
    View view(std::uint64_t now) const;

    bool prefer(std::optional<assistance::Kind> kind);
    /// False for an interval that isn't offered.
    bool schedule(std::uint8_t interval);
    bool help(assistance::Kind kind);
    /// Puts the current task aside for another.
    bool defer();
    /// Grades an answer and goes on. Nothing, and no change, when it is no number.
    std::optional<Result> answer(const std::string& answer, std::uint64_t now);
    /// What to tell a learner whose answer can't be graded.
    std::string input_error() const;

private:
    void set_task(fraction_core::Sum sum, Step next);
    void restore(const assistance::Pending& pending);
    void begin(const fraction_core::Verdict& verdict, bool assisted);
    bool is_guided() const { return step == Step::retry && support.guided_first; }
    std::vector<std::string> seen() const;
};

} // namespace catalog::journey
