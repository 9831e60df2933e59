#pragma once

#include "sketch/page/SketchPage.h"

/// What was done to a page, to be undone and done again. A change is an edit; applying it gives the edit that takes it
/// back exactly.
class SketchHistory
{
public:
    struct Stroke {
        SketchPage::Stroke stroke;
    };
    struct RemoveStroke {
    };
    struct Construction {
        std::optional<GeometrySheet> geometry;
    };
    /// Rings drawn by hand. The task was written for others, so it goes.
    struct Molecule {
        std::optional<RingSheet> rings;
    };
    struct Chemistry {
        std::optional<MoleculeSheet> structure;
        std::optional<RingSheet> rings;
        std::optional<QString> task;
    };
    struct Coordination {
        std::optional<CoordinationDraft> draft;
    };
    using Edit = std::variant<Stroke, RemoveStroke, Construction, Molecule, Chemistry, Coordination>;

    static constexpr qsizetype depth = 128;

    bool canUndo() const { return !m_past.isEmpty(); }
    bool canRedo() const { return !m_future.isEmpty(); }

    /// Refuses what doesn't fit the page or would change nothing.
    bool commit(const Edit& edit, SketchPage& page);
    void undo(SketchPage& page) { step(m_past, m_future, page); }
    void redo(SketchPage& page) { step(m_future, m_past, page); }

private:
    static void step(QList<Edit>& from, QList<Edit>& to, SketchPage& page);

    QList<Edit> m_past;
    QList<Edit> m_future;
};
