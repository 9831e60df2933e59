/*
 * Holds the draft of a board between two stacks of whole earlier drafts. Placing, adding and
 * removing all go through replace, which closes the tiles up, keeps the old draft for undo and
 * drops what could be redone; step moves drafts from one stack to the other. begin has to come
 * first, since changes without a draft are ignored. finish hands the draft on and then ends the
 * editing.
 */
#include "widgets/WidgetEditing.h"

#include "widgets/WidgetGrid.h"
#include "widgets/WidgetMove.h"

void WidgetEditing::setPresenting(bool presenting)
{
    if (std::exchange(m_presenting, presenting) != presenting)
        emit presentingChanged();
}

void WidgetEditing::setLayoutsOpen(bool open)
{
    if (std::exchange(m_layoutsOpen, open) != open)
        emit layoutsOpenChanged();
}

void WidgetEditing::setCustom(const QList<WidgetTemplate>& custom)
{
    if (std::exchange(m_custom, custom) != custom)
        emit customChanged();
}

void WidgetEditing::begin(const Tiles& tiles, const QList<WidgetTemplate>& custom)
{
    setCustom(custom);
    m_undo.clear();
    m_redo.clear();
    m_draft = WidgetGrid::compact(tiles);
    emit draftChanged();
}

void WidgetEditing::replace(const Tiles& tiles)
{
    Tiles next = WidgetGrid::compact(tiles);
    // Compared after closing up, so a move that comes to nothing adds no step.
    if (!m_draft || next == *m_draft)
        return;
    m_undo.append(*m_draft);
    if (m_undo.size() > steps)
        m_undo.removeFirst();
    m_redo.clear();
    m_draft = std::move(next);
    emit draftChanged();
}

void WidgetEditing::step(bool back)
{
    auto& from = back ? m_undo : m_redo;
    if (!m_draft || from.isEmpty())
        return;
    (back ? m_redo : m_undo).append(*m_draft);
    m_draft = from.takeLast();
    emit draftChanged();
}

WidgetEditing::Tiles WidgetEditing::project(const WidgetTile& tile, int columns) const
{
    return m_draft ? WidgetMove::project(tile, *m_draft, columns) : Tiles();
}

void WidgetEditing::add(const WidgetSpec& spec)
{
    if (!m_draft)
        return;
    replace(WidgetGrid::append(spec.tile(), *m_draft));
    // Sent even if the widget was there already and append added nothing.
    emit revealed(spec.id);
}

void WidgetEditing::remove(const QString& widget)
{
    Tiles tiles = m_draft.value_or(Tiles());
    tiles.removeIf([&](const WidgetTile& tile) { return tile.id == widget; });
    replace(tiles);
}

void WidgetEditing::finish(const Write& write)
{
    if (!m_draft)
        return;
    // Comes before end(), which clears both arguments.
    write(*m_draft, m_custom);
    end();
}

void WidgetEditing::end()
{
    setPresenting(false);
    setLayoutsOpen(false);
    setCustom({});
    m_undo.clear();
    m_redo.clear();
    m_draft.reset();
    emit draftChanged();
}
