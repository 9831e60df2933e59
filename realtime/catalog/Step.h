#pragma once

#include "Records/Names.h"

#include <cstdint>

namespace catalog::journey {

/// Where a learner stands with a task.
enum class Step : std::uint8_t {
    practice, ///< solve it
    expand,   ///< after a mistake with a fraction sum: bring the fraction to the common denominator first
    retry,    ///< solve it again
    transfer  ///< solve another one of its kind without help
};

} // namespace catalog::journey

template <>
struct records::Names<catalog::journey::Step> {
    using Step = catalog::journey::Step;
    static constexpr std::pair<Step, std::string_view> table[] = {
        {Step::practice, "practice"}, {Step::expand, "expand"}, {Step::retry, "retry"}, {Step::transfer, "transfer"}};
};
