#pragma once

#include "chemistry/MoleculeSheet.h"
#include "chemistry/Vector3.h"

/// A molecule in space, to be looked at from all sides.
struct SpatialExample {
    QString id;
    QString name;
    QString formula;
    QString family;     ///< what it is an example of
    QString descriptor; ///< how its groups stand in space; may be empty
    std::vector<std::string> atoms;
    std::vector<Vector3> points;
    std::vector<MoleculeSheet::Edge> edges;

    bool valid() const;
    /// The bonds in words, for those who can't see them.
    QString bondDescription() const;
    /// A computed model of a small allene as textbooks draw it, with its two planes at right angles. Any other model
    /// stays as it is.
    SpatialExample teachingGeometry() const;

    friend bool operator==(const SpatialExample&, const SpatialExample&) = default;
};

/// A formula as people write it, with small digits: "[Fe(CN)₆]⁴⁻", "(C₂H₄)ₙ".
QString formattedFormula(const QString& formula);

/// The model of a whole molecule. It takes a while to compute, so a thread should do it that nobody waits for.
std::optional<SpatialExample> conformer(const MoleculeSheet& sheet);

/// The model to show for a drawing. For a unit that repeats it is a short chain of them.
std::optional<SpatialExample> displayModel(const MoleculeSheet& sheet);
