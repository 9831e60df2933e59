/*
 * Changes a page by edits and keeps their inverses for undo and redo. Each apply either refuses
 * and leaves the page's content alone, or changes it and returns the edit that restores it. commit
 * puts that inverse on the past, and step moves between the two lists by applying the last edit of
 * one and adding its inverse to the other.
 */
#include "sketch/page/SketchHistory.h"

namespace {

using History = SketchHistory;
using Inverse = std::optional<History::Edit>;

template <class Part>
bool sound(const std::optional<Part>& part)
{
    return !part || part->valid();
}

bool sameTask(const std::optional<QString>& a, const std::optional<QString>& b)
{
    return records::Codec<std::optional<QString>>::same(a, b);
}

Inverse apply(const History::Stroke& edit, SketchPage& page)
{
    if (!page.hasRoomFor(edit.stroke))
        return {};
    page.lines.append(edit.stroke);
    return History::RemoveStroke{};
}

Inverse apply(const History::RemoveStroke&, SketchPage& page)
{
    if (page.lines.isEmpty())
        return {};
    return History::Stroke{page.lines.takeLast()};
}

Inverse apply(const History::Construction& edit, SketchPage& page)
{
    if (!sound(edit.geometry) || edit.geometry == page.geometry)
        return {};
    // The exchange puts the new part in and hands the old one out, which is just what the inverse
    // needs.
    return History::Construction{std::exchange(page.geometry, edit.geometry)};
}

Inverse apply(const History::Chemistry& edit, SketchPage& page)
{
    const bool same = edit.structure == page.structure && edit.rings == page.rings && sameTask(edit.task, page.task);
    // Rings and a structure exclude each other on a page, so an edit that brings both is refused.
    if (same || !sound(edit.structure) || !sound(edit.rings) || (edit.structure && edit.rings))
        return {};
    return History::Chemistry{std::exchange(page.structure, edit.structure), std::exchange(page.rings, edit.rings),
                              std::exchange(page.task, edit.task)};
}

Inverse apply(const History::Molecule& edit, SketchPage& page)
{
    if (page.structure || edit.rings == page.rings)
        return {};
    // Going through Chemistry makes the inverse a Chemistry edit as well, so undo brings back the
    // task that drawing by hand removed.
    return apply(History::Chemistry{{}, edit.rings, {}}, page);
}

Inverse apply(const History::Coordination& edit, SketchPage& page)
{
    if (!sound(edit.draft) || edit.draft == page.coordination)
        return {};
    return History::Coordination{std::exchange(page.coordination, edit.draft)};
}

Inverse applyTo(SketchPage& page, const History::Edit& edit)
{
    Inverse inverse = std::visit([&page](const auto& edit) { return apply(edit, page); }, edit);
    // Parts may have come or gone, and valid() compares the version with them.
    page.updateVersion();
    return inverse;
}

} // namespace

bool SketchHistory::commit(const Edit& edit, SketchPage& page)
{
    auto inverse = applyTo(page, edit);
    if (!inverse)
        return false;
    m_past.append(std::move(*inverse));
    // The 129th commit drops the oldest inverse.
    if (m_past.size() > depth)
        m_past.removeFirst();
    m_future.clear();
    return true;
}

void SketchHistory::step(QList<Edit>& from, QList<Edit>& to, SketchPage& page)
{
    if (from.isEmpty())
        return;
    // Undoing a stroke applies RemoveStroke, whose inverse is the stroke itself, ready for redo.
    // An edit that the page refuses is taken off and reaches neither list.
    if (auto inverse = applyTo(page, from.takeLast()))
        to.append(std::move(*inverse));
}
