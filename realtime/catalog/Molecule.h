#pragma once

#include "realtime/catalog/Stereo.h"
#include "realtime/Verdict.h"

#include "Molecules/MoleculePiece.h"

/// Molecules that learners put together, compared by their bonds.
namespace catalog::molecule {

constexpr std::size_t most_pieces = 32;

/// Two pieces, and the order of the bond between them.
using Edge = std::array<std::size_t, 3>;

struct Bond {
    std::uint8_t order = 0; ///< 0: the two pieces aren't joined
    std::optional<stereo::Alkene> configuration;
    friend bool operator==(const Bond&, const Bond&) = default;
};

/// A molecule that chemistry allows.
struct Graph {
    std::vector<const MoleculePiece*> pieces;
    std::vector<std::optional<stereo::Center>> centers; ///< of each piece
    std::array<std::array<Bond, most_pieces>, most_pieces> bonds{};
    std::size_t descriptors = 0;

    std::vector<std::size_t> neighbours(std::size_t piece) const;

    /// The pieces in an order in which each but the first is joined to as many before it as can be.
    std::vector<std::size_t> search_order() const;
};

/// A molecule as it is sent.
struct Structure {
    std::vector<std::string> pieces; ///< labels such as "CH3"
    std::vector<Edge> edges;
    std::vector<stereo::Descriptor> stereo;
    static const records::Description<Structure>& description();

    /// Nothing for what is no structure. A list may leave the descriptors out.
    static std::optional<Structure> read(const records::Value& value);

    /// The molecule, or a code for what is wrong with it.
    tl::expected<Graph, std::string> validate() const;
};

/// Whether the answer is the same molecule as the target, whatever the order of its pieces. Nothing where the target is
/// no molecule.
std::optional<Verdict> check(const Structure& target, const Structure& answer);

} // namespace catalog::molecule
