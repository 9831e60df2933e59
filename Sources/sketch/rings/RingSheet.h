#pragma once

#include "chemistry/MoleculeSheet.h"
#include "sketch/rings/RingGeometry.h"

#include <optional>

/// A drawing of rings of atoms, joined edge to edge into one structure; some edges are double or triple bonds. What
/// changes it takes a valid result as a whole, or refuses.
struct RingSheet {
    using Ring = RingGeometry::Ring;

    struct Edge {
        QPointF a;
        QPointF b;
        qint64 order = 1;    ///< of the bond: 1 to 3
        bool shared = false; ///< between two rings

        QPointF midpoint() const { return (a + b) / 2; }
        bool joins(QPointF one, QPointF other) const;
        friend bool operator==(const Edge& x, const Edge& y);
    };

    static constexpr qsizetype ringLimit = 24;

    QList<Ring> rings; ///< in the order in which they were added

    /// Every edge once, as its first ring has it.
    QList<Edge> edges() const;
    bool valid() const;
    bool readyForTrial() const { return !rings.isEmpty() && valid(); }

    std::optional<Edge> nearestEdge(QPointF place, double tolerance) const;
    /// The last ring that holds a place.
    std::optional<qsizetype> ringAt(QPointF place) const;
    /// The ring that would come to lie on a free edge, if one fits there.
    std::optional<Ring> attached(int corners, const Edge& edge) const;
    /// The ring that a click would add.
    std::optional<Ring> preview(int corners, QPointF place, double tolerance) const;

    bool add(const Ring& ring);
    bool setOrder(qint64 order, const Edge& edge);
    /// Refuses to tear the structure apart.
    bool remove(qsizetype ring);

    /// Whether both are the same structure, wherever it lies and however it is turned or mirrored.
    bool matches(const RingSheet& other) const;

    /// The same structure as a molecule of carbon.
    std::optional<MoleculeSheet> carbonGraph() const;

    /// Two joined rings of six, to begin with.
    static const RingSheet& example();

    friend bool operator==(const RingSheet& a, const RingSheet& b) { return records::same(a, b); }
    static const records::Description<RingSheet>& description();

private:
    /// An edge that isn't a single bond.
    struct Multiple {
        QPointF a;
        QPointF b;
        qint64 order = 0;

        bool joins(QPointF one, QPointF other) const { return Edge{a, b}.joins(one, other); }
        static const records::Description<Multiple>& description();
    };

    bool bondsFit(const QList<Edge>& edges) const;
    bool connected() const;
    bool replaceBy(RingSheet candidate);

    QList<Multiple> m_multiples;
};
