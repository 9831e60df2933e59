#pragma once

#include "sketch/rings/RingSheet.h"
#include "sketch/rings/RingTool.h"

/// What a hand does on a drawing of rings. It shows beforehand what a click would do, and gives the sheet that comes of
/// it.
class RingWork
{
public:
    using Ring = RingSheet::Ring;
    /// A sheet for the page, where one has come about.
    using Made = std::optional<RingSheet>;

    const RingTool& tool() const { return m_tool; }
    const RingSheet& sheet() const { return m_sheet; }
    const std::optional<Ring>& preview() const { return m_preview; }                ///< would be added or erased
    const std::optional<RingSheet::Edge>& highlight() const { return m_highlight; } ///< its bond would change
    const std::optional<Ring>& floating() const { return m_floating; } ///< is carried and fits nowhere here
    /// Whether an edge is part of what a click would change.
    bool concerns(const RingSheet::Edge& edge) const;

    /// What to tell the user now.
    QString status() const;
    bool failed() const { return !m_message.isEmpty() && !m_correct; }
    bool correct() const { return m_correct; } ///< the last check found the rings that were asked for

    /// The drawing of the page. Another one ends what was begun.
    void follow(const RingSheet& sheet);
    void choose(const RingTool& tool);
    void drop();

    /// Places are on the page. `scale` is how many points of the screen one of the page takes: a hand aims on the
    /// screen.
    void hover(QPointF place, double scale);
    void leave();
    Made click(QPointF place, double scale);
    /// A ring is carried from the palette; without a place it is where none can be put down.
    void carry(int corners, std::optional<QPointF> place, double scale);
    Made putDown(std::optional<QPointF> place, double scale);

    /// Picks the next edge or ring. The centre is where a first ring would come to lie.
    void step(int by, QPointF center, double scale);
    Made enter(QPointF center, double scale);

    void check(const RingSheet& target);

private:
    Made commit();
    bool change(RingSheet& sheet) const;

    RingSheet m_sheet;
    RingTool m_tool;
    std::optional<Ring> m_preview;
    std::optional<RingSheet::Edge> m_highlight;
    std::optional<Ring> m_floating;
    QString m_message;
    bool m_correct = false;
    bool m_carrying = false;
    qsizetype m_index = 0; ///< of the edge or ring that the keyboard has picked
};
