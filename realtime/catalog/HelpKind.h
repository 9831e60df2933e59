#pragma once

#include "Records/Names.h"

#include <cstdint>
#include <vector>

namespace catalog::assistance {

/// The kinds of help a learner can ask for.
enum class Kind : std::uint8_t {
    graphic,  ///< a picture on the number line
    solution, ///< the steps worked out
    basics    ///< the idea behind the task
};

using Kinds = std::vector<Kind>;

} // namespace catalog::assistance

template <>
struct records::Names<catalog::assistance::Kind> {
    using Kind = catalog::assistance::Kind;
    static constexpr std::pair<Kind, std::string_view> table[] = {
        {Kind::graphic, "graphic"}, {Kind::solution, "solution"}, {Kind::basics, "basics"}};
};
