#pragma once

#include "realtime/catalog/HelpKind.h"

#include "Records/Records.h"

#include <optional>
#include <utility>
#include <vector>

/// Which help a learner got on with alone afterwards.
namespace catalog::adaptation {

/// The help a learner has seen on the current task.
struct Exposure {
    enum class Extent : std::uint8_t { none, single, mixed };

    Extent extent = Extent::none;
    assistance::Kind kind{}; ///< of a single help

    void add(assistance::Kind seen);
};

/// Answers given alone to a check task after one kind of help: that kind, and whether the answer was right. Oldest
/// first.
using History = std::vector<std::pair<assistance::Kind, bool>>;

constexpr std::size_t longest_history = 8;

/// Ends the exposure with an answer to a check task, and remembers what it tells about a kind of help.
void conclude(Exposure& exposure, bool assisted, bool correct, History& history);

/// The kind of help that led to success most clearly, if any did so at least twice.
std::optional<assistance::Kind> suggest(const History& history, const assistance::Kinds& available);

} // namespace catalog::adaptation

/// "none", {"single": kind} or "mixed".
template <>
struct records::Codec<catalog::adaptation::Exposure> {
    using Exposure = catalog::adaptation::Exposure;
    static void read(const Value& value, Exposure& into, Reader& reader);
    static void write(const Exposure& value, Writer& writer);
    static bool same(const Exposure& a, const Exposure& b);
};
