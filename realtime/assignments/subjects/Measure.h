#pragma once

#include "Records/Records.h"

#include <map>
#include <optional>
#include <string>

namespace assignments::subjects {

/// A wanted length in micrometres.
struct Target {
    std::uint64_t um = 0;
    std::uint64_t tolerance_um = 0;
    static const records::Description<Target>& description();
};

struct Dimensions {
    std::map<std::string, Target> dimensions;
    static const records::Description<Dimensions>& description();
};

struct Measurement {
    double value = 0;
    std::string unit;
    static const records::Description<Measurement>& description();
};

struct Measurements {
    std::map<std::string, Measurement> dimensions;
    static const records::Description<Measurements>& description();
};

/// Whether all lengths were measured well enough. Nothing where one is missing or isn't a whole number of micrometres.
std::optional<bool> measure(const Dimensions& wanted, const Measurements& answer);

} // namespace assignments::subjects
