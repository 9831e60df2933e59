#pragma once

#include "realtime/catalog/Adaptation.h"
#include "realtime/catalog/FractionCore.h"
#include "realtime/catalog/HelpKind.h"
#include "realtime/catalog/Step.h"

#include "Records/Records.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// Help for a learner who is stuck.
namespace catalog::assistance {

/// A marked section of a number line.
struct NumberLine {
    std::int32_t denominator = 1; ///< the steps from 0 to 1, or the last number of a line of whole numbers
    std::int32_t start = 0;
    std::int32_t end = 0;
    std::optional<bool> whole; ///< true for a line of whole numbers, else left out
    static const records::Description<NumberLine>& description();
};

/// One help as the learner reads it.
struct Aid {
    Kind kind{};
    std::string title;
    std::vector<std::string> lines;
    std::optional<NumberLine> number_line;
    static const records::Description<Aid>& description();
};

/// What a learner is offered.
struct Options {
    Kinds available;
    std::optional<Kind> preferred;
    std::optional<Kind> recommended;
    static const records::Description<Options>& description();
};

struct Guidance {
    std::optional<Kind> preferred; ///< the learner's favourite
    std::uint8_t misses = 0;       ///< wrong answers in a row
    static const records::Description<Guidance>& description();

    /// Recommends the next help: the favourite, else what worked before, and with every miss another one.
    Options options(const Kinds& available, std::optional<Kind> active, const adaptation::History& history) const;
};

/// A task put aside, with its help and misses as they were.
struct Pending {
    fraction_core::Sum task;
    journey::Step step = journey::Step::practice;
    adaptation::Exposure exposure;
    std::optional<Kind> active;
    bool worked_example = false;
    bool guided_first = false;
    std::uint8_t misses = 0;
    static const records::Description<Pending>& description();
};

/// The help on the current task, and the tasks put aside.
struct Support {
    static constexpr std::size_t most_deferred = 6;

    adaptation::Exposure exposure;
    std::optional<Kind> active;
    bool worked_example = false;   ///< the solution was shown
    bool guided_first = false;     ///< the task begins with its basics
    std::vector<Pending> deferred; ///< oldest first
    static const records::Description<Support>& description();

    /// Forgets the help, for another task.
    void clear();

    /// Puts a task aside. Where that is one too many, the oldest comes back.
    std::optional<Pending> postpone(fraction_core::Sum task, journey::Step step, std::uint8_t misses);
};

} // namespace catalog::assistance

/// Older files hold no more of a task put aside than its text.
template <>
struct records::Codec<catalog::assistance::Pending> {
    using Pending = catalog::assistance::Pending;
    static void read(const Value& value, Pending& into, Reader& reader);
    static void write(const Pending& value, Writer& writer) { Pending::description().write(value, writer); }
    static bool same(const Pending& a, const Pending& b) { return Pending::description().same(a, b); }
};
