#pragma once

#include <QPointF>

#include <map>
#include <vector>

/// Lays out molecules with rings, ring by ring. Each is a regular polygon unless two bridges cross it.
class MoleculeRingLayout
{
public:
    /// Takes the neighbours of each atom and the length of a bond.
    MoleculeRingLayout(std::vector<std::vector<int>> neighbours, double span);

    /// One point for each atom. Empty where there is no ring, or no room for all of them.
    std::vector<QPointF> points();

private:
    using Ring = std::vector<int>;

    std::vector<Ring> cycles() const;
    bool placeBridged(const std::vector<Ring>& rings);
    bool place(const Ring& ring);
    bool placeNeighbour();
    double direction(int atom) const;
    double clearance(const QPointF& point) const;

    std::vector<std::vector<int>> m_graph;
    double m_span;
    std::map<int, QPointF> m_placed;
};
