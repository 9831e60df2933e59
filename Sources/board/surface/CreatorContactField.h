#pragma once

#include "board/cards/CreatorContactFloor.h"
#include "board/routes/CreatorFloorThread.h"
#include "board/surface/CreatorDotLattice.h"
#include "SceneCore/brindor_scene.h"

/// What cards and threads do to the dots around them: a card that is pressed down, slides or lands pushes them away and
/// darkens them, a thread pulls them towards itself.
class CreatorContactField
{
public:
    /// All that happens to the dot of one site. Large pushes count more than small ones.
    class Sample
    {
    public:
        double tone = 0;        ///< how much darker the dot is
        double compression = 0; ///< how much larger

        QPointF offset() const { return m_weight > 0 ? m_offset / m_weight : QPointF(); }
        void include(const BRECreatorContactDot& dot);

    private:
        QPointF m_offset;
        double m_weight = 0;
    };

    explicit CreatorContactField(const CreatorDotLattice& lattice) : m_lattice(lattice), m_samples(lattice.size()) {}

    /// A card at rest darkens the dots at its edge. What moves more than that can be barred by the others.
    void add(const CreatorContactFloor& card, const std::vector<CreatorContactFloor>& others);
    void add(const CreatorFloorThread& thread, bool reducedMotion);

    const Sample& sample(int column, int row) const { return m_samples[m_lattice.index(column, row)]; }

    /// How far around a card dots feel it.
    static double reach(const CreatorContactFloor& card);
    static constexpr double threadReach = 23;

private:
    CreatorDotLattice m_lattice;
    std::vector<Sample> m_samples;
};
