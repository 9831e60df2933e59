#pragma once

#include "Records/Records.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

/// Rings of five or six members, such as the atoms of a molecule. They may start anywhere and run either way.
namespace assignments::subjects {

/// The labels that are wanted around the ring.
struct Ring {
    std::vector<std::string> labels;
    static const records::Description<Ring>& description();
};

/// What the learner drew.
struct Graph {
    std::vector<std::string> labels;
    std::vector<std::array<std::size_t, 2>> edges;
    static const records::Description<Graph>& description();
};

/// Whether the drawing is the wanted ring. Nothing for a drawing that could never be one.
std::optional<bool> ring(const Ring& wanted, const Graph& answer);

/// A ring to be laid with tiles.
struct RingDrag {
    std::vector<std::string> labels;
    std::vector<std::uint8_t> orders;         ///< of the bond from each member to the next one
    std::map<std::string, std::string> tiles; ///< the label of each tile; there may be more than are needed
    static const records::Description<RingDrag>& description();
};

/// How the learner laid it.
struct Drag {
    std::vector<std::optional<std::string>> placements;  ///< the tile in each place of the ring
    std::vector<std::array<std::size_t, 3>> connections; ///< two places and the order of their bond
    static const records::Description<Drag>& description();
};

struct RingVerdict {
    bool correct = false;
    std::string feedback;
    std::optional<std::size_t> empty_slots;
    std::optional<std::size_t> missing_connections;
    static const records::Description<RingVerdict>& description();
};

/// How far the learner is. Nothing where tiles or bonds are used that the exercise doesn't have.
std::optional<RingVerdict> ring_drag(const RingDrag& wanted, const Drag& answer);

} // namespace assignments::subjects
