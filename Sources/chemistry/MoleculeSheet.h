#pragma once

#include "chemistry/MoleculeStereo.h"
#include "platform/RecordTypes.h"

#include <map>
#include <string>
#include <vector>

/// A molecule as it is drawn: pieces, the bonds between them, and how its groups stand in space.
struct MoleculeSheet {
    static constexpr std::size_t pieceLimit = 32;
    static constexpr std::size_t bondLimit = 64;
    static constexpr double farthest = 1'000'000; ///< from the origin, to each side

    using Edge = std::array<int, 3>;               ///< two pieces, and the order of their bond
    using Bonds = std::vector<std::map<int, int>>; ///< for each piece the order of its bond to each neighbour

    std::vector<std::string> pieces; ///< labels of the palette
    std::vector<QPointF> points;     ///< one for each piece; downwards is positive
    std::vector<Edge> edges;
    std::vector<MoleculeStereo> stereo;
    bool polymer = false; ///< the pieces are a unit that repeats

    /// None where the pieces and bonds can't be put together like this. Pieces may still have bonds left.
    std::optional<Bonds> adjacency() const;
    /// The bond orders of a piece together.
    static int used(const std::map<int, int>& neighbours);
    /// Whether all pieces hang together.
    static bool connected(const Bonds& bonds);
    /// Whether this can be drawn and stored. It need not be a whole molecule.
    bool valid() const;

    static const records::Description<MoleculeSheet>& description();
    friend bool operator==(const MoleculeSheet& a, const MoleculeSheet& b) { return records::same(a, b); }
};
