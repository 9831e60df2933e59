#pragma once

#include "widgets/WidgetCatalog.h"

#include <QObject>

#include <functional>

/// A board while its user arranges it: what it looks like now, what can be taken back, and the arrangements that were
/// given a name. Nothing of that is stored before the user has finished.
class WidgetEditing : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool active READ active NOTIFY draftChanged)
    Q_PROPERTY(bool canUndo READ canUndo NOTIFY draftChanged)
    Q_PROPERTY(bool canRedo READ canRedo NOTIFY draftChanged)
    Q_PROPERTY(bool presenting READ presenting WRITE setPresenting NOTIFY presentingChanged)
    Q_PROPERTY(bool layoutsOpen READ layoutsOpen WRITE setLayoutsOpen NOTIFY layoutsOpenChanged)

public:
    using Tiles = WidgetCatalog::Tiles;
    static constexpr qsizetype steps = 60; ///< that can be taken back

    using QObject::QObject;

    bool active() const { return m_draft.has_value(); }
    const std::optional<Tiles>& draft() const { return m_draft; }
    bool canUndo() const { return !m_undo.isEmpty(); }
    bool canRedo() const { return !m_redo.isEmpty(); }
    bool presenting() const { return m_presenting; } ///< the catalogue is open
    void setPresenting(bool presenting);
    bool layoutsOpen() const { return m_layoutsOpen; } ///< the named arrangements are
    void setLayoutsOpen(bool open);
    const QList<WidgetTemplate>& custom() const { return m_custom; }
    void setCustom(const QList<WidgetTemplate>& custom);

    void begin(const Tiles& tiles, const QList<WidgetTemplate>& custom);
    void replace(const Tiles& tiles);
    Q_INVOKABLE void step(bool back);
    /// What would come of a tile at this place, on a board with so many columns.
    Tiles project(const WidgetTile& tile, int columns) const;
    void place(const WidgetTile& tile, int columns) { replace(project(tile, columns)); }
    void add(const WidgetSpec& spec);
    void remove(const QString& widget);

    using Write = std::function<void(const Tiles&, const QList<WidgetTemplate>&)>;
    void finish(const Write& write);
    /// Nothing of what was changed stays.
    Q_INVOKABLE void end();

signals:
    void draftChanged(); ///< or what can be taken back
    void customChanged();
    void presentingChanged();
    void layoutsOpenChanged();
    void revealed(const QString& widget); ///< its user wants to see it

private:
    std::optional<Tiles> m_draft;
    QList<Tiles> m_undo, m_redo;
    QList<WidgetTemplate> m_custom;
    bool m_presenting = false;
    bool m_layoutsOpen = false;
};
