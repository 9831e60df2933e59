#pragma once

#include "realtime/catalog/Molecule.h"

#include "Records/Records.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace catalog {

/// A substance of the chemistry exercises: a molecule put together from pieces such as "CH3".
struct Substance {
    std::string id;
    std::string name;
    std::vector<std::string> tags;
    std::vector<std::string> aliases;
    std::optional<std::vector<molecule::Edge>> edges; ///< without them the pieces form a chain
    std::vector<stereo::Descriptor> stereo;
    std::vector<std::string> formula_variants;
    std::string formula;
    std::vector<std::string> pieces;
    bool polymer = false;            ///< the pieces are a unit that repeats
    std::vector<std::uint8_t> bonds; ///< of a chain: the order of the bond after each piece but the last
    static const records::Description<Substance>& description();
};

/// All substances, in the order of the catalogue.
const std::vector<Substance>& items();

} // namespace catalog
