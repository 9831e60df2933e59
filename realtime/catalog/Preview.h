#pragma once

#include "realtime/catalog/Substance.h"
#include "realtime/catalog/Task.h"

/// Exercises on the substances of the catalogue. They belong to no journey.
namespace catalog {

/// A substance that was found.
struct Hit {
    std::string formula;
    std::string id;
    std::string name;
    bool polymer = false;
    static const records::Description<Hit>& description();
};

/// What the learner sees of a substance: its pieces and how they hang together, or just the pieces to assemble.
struct Exercise {
    std::optional<std::vector<std::optional<std::string>>> pieces; ///< nothing in place of a missing one
    std::optional<std::vector<std::uint8_t>> bonds;                ///< of a chain
    std::optional<std::vector<molecule::Edge>> edges;
    std::optional<std::vector<stereo::Descriptor>> stereo;
    std::optional<std::vector<std::string>> tiles;
    std::optional<std::string> name;
    bool repeat = false;
    static const records::Description<Exercise>& description();
};

struct Preview {
    std::optional<bool> correct; ///< nothing as long as there is no answer to judge
    Exercise exercise;
    std::optional<std::string> feedback; ///< on an assembled molecule
    static const records::Description<Preview>& description();
};

/// The first substances with this formula, or else those with this text in their formula, names or tags. Nothing for a
/// text that is empty or too long.
std::optional<std::vector<Hit>> preview(const MaterialSearch& search);

/// An exercise with its verdict on the answer. Nothing where the exercise doesn't exist or the answer has another form.
std::optional<Preview> preview(const Material& material, const records::Value& answer);

} // namespace catalog
