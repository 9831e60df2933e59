/*
 * Lists the arrangements that a board can take, both those of its catalogue and the user's own,
 * and applies, keeps or removes them. It holds no list itself: each question goes to the board's
 * catalogue or its editing, and their signals are passed on as changed(). The methods that alter
 * something work on the board's editing, so they need a board.
 */
#include "widgets/views/WidgetTemplatesController.h"

#include "widgets/WidgetGrid.h"

void WidgetTemplatesController::setBoard(WidgetBoardController* board)
{
    // The editing is a sender of its own, so its connections are cut here, while m_board still
    // leads to the former one.
    if (m_board && m_board != board)
        m_board->editing()->disconnect(this);
    if (!m_board.change(board, this))
        return;
    if (board) {
        connect(board, &WidgetBoardController::boardChanged, this, &WidgetTemplatesController::changed);
        for (const auto change : {&WidgetEditing::draftChanged, &WidgetEditing::customChanged})
            connect(board->editing(), change, this, &WidgetTemplatesController::changed);
    }
    emit changed();
}

QList<WidgetTemplate> WidgetTemplatesController::providedTemplates() const
{
    return m_board && m_board->catalog() ? m_board->catalog()->templates(m_board->single()) : QList<WidgetTemplate>();
}

QList<WidgetTemplate> WidgetTemplatesController::ownTemplates() const
{
    return m_board ? m_board->editing()->custom() : QList<WidgetTemplate>();
}

QList<WidgetTemplateEntry> WidgetTemplatesController::entries(const QList<WidgetTemplate>& templates) const
{
    QList<WidgetTemplateEntry> entries;
    for (const WidgetTemplate& arrangement : templates) {
        WidgetTemplateEntry entry{arrangement.id, arrangement.name, {}};
        // At least one row, so that an arrangement without tiles does not divide by zero. Both
        // numbers are doubles to give fractions: x = 3 of 12 columns is 0.25 of the preview's
        // width.
        const double columns = WidgetGrid::columns, rows = std::max(WidgetGrid::rows(arrangement.tiles), 1);
        for (const WidgetTile& tile : arrangement.tiles) {
            const WidgetSpec* spec = m_board->catalog()->find(tile.id);
            const QRectF place(tile.x / columns, tile.y / rows, tile.w / columns, tile.h / rows);
            // An arrangement may name a widget that this catalogue lacks; it is still drawn, in
            // the accent colour.
            entry.tiles.append({place, int(spec ? tint(spec->group) : ThemeColor::accent)});
        }
        entries.append(entry);
    }
    return entries;
}

bool WidgetTemplatesController::taken() const
{
    // Spaces around the name and its case do not count, so " Focus" is taken if there is a
    // "focus", whether provided or the user's own.
    const QString name = lowerCased(m_name.trimmed());
    const QList<WidgetTemplate> all = providedTemplates() + ownTemplates();
    return std::any_of(all.begin(), all.end(),
                       [&](const WidgetTemplate& arrangement) { return sameText(lowerCased(arrangement.name), name); });
}

bool WidgetTemplatesController::canKeep() const
{
    // taken() runs only with a board and a name, and an empty draft is not worth a template.
    return m_board && !m_name.trimmed().isEmpty() && !taken()
           && !m_board->editing()->draft().value_or(QList<WidgetTile>()).isEmpty();
}

void WidgetTemplatesController::apply(const QString& arrangement)
{
    // Provided ones come first and would win if an id occurred twice. The joined list is a
    // temporary of its own, so the choice stays valid while the editing changes. An unknown id
    // does nothing.
    for (const WidgetTemplate& choice : providedTemplates() + ownTemplates())
        if (choice.id == arrangement) {
            m_board->editing()->setLayoutsOpen(false);
            m_board->editing()->replace(choice.tiles);
            return;
        }
}

void WidgetTemplatesController::keep()
{
    if (!canKeep())
        return;
    QList<WidgetTemplate> own = ownTemplates();
    // canKeep() has made sure that there is a draft to dereference. The newest arrangement goes to
    // the front.
    own.prepend({uuidText(newID()), m_name.trimmed(), *m_board->editing()->draft()});
    m_board->editing()->setCustom(own);
}

void WidgetTemplatesController::remove(const QString& arrangement)
{
    QList<WidgetTemplate> own = ownTemplates();
    // Only the user's own are searched, so the id of a provided one removes nothing.
    own.removeIf([&](const WidgetTemplate& other) { return other.id == arrangement; });
    m_board->editing()->setCustom(own);
}
