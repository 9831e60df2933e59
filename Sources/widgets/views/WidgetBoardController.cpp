/*
 * Lays out the widgets of a dashboard's home page and carries out what the user does to them.
 * follow() reads the catalogue and the stored tiles anew, and showTiles() turns the draft, or the
 * stored tiles without one, into m_shown and the rows for the delegates. Edits go to m_editing,
 * whose draftChanged leads back to showTiles(); only finish() writes to the store. A drag merely
 * moves the landing until drop() places the tile.
 */
#include "widgets/views/WidgetBoardController.h"

#include "dashboard/WidgetBoards.h"
#include "VelariUI/Layout/Tokens.h"
#include "widgets/views/WidgetViews.h"
#include "widgets/WidgetGrid.h"
#include "widgets/WidgetMove.h"

WidgetBoardController::WidgetBoardController(QObject* parent) : KeyedValues("place", parent)
{
    // Room and draft only alter how tiles are laid out, so these two skip follow() and do not read
    // the store.
    connect(this, &WidgetBoardController::roomChanged, this, &WidgetBoardController::showTiles);
    connect(&m_editing, &WidgetEditing::draftChanged, this, &WidgetBoardController::showTiles);
}

void WidgetBoardController::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    m_editing.end();
    if (dashboard) {
        connect(dashboard, &DashboardState::indexChanged, this, &WidgetBoardController::follow);
        connect(dashboard, &DashboardState::studyChanged, this, &WidgetBoardController::follow);
        connect(dashboard->tasks(), &LearningCollection::changed, this, &WidgetBoardController::follow);
        connect(dashboard->workspace().preferences.get(), &Preferences::changed, this,
                &WidgetBoardController::followPreference);
    }
    follow();
}

void WidgetBoardController::followPreference(const QString& key)
{
    if (key == PersonalStart::key() || key == DashboardPreferences::key() || key.startsWith(WidgetBoards::beginning()))
        follow();
}

void WidgetBoardController::follow()
{
    // Taken before the catalogue is replaced, to tell below whether it is still the same board. A
    // draft outlives a mere change of tasks or preferences that leaves the key as it is.
    const QString before = m_catalog ? m_catalog->key() : QString();
    m_catalog = m_dashboard ? std::optional(WidgetCatalog(*m_dashboard)) : std::nullopt;
    m_stored = m_catalog ? store().tiles(*m_catalog, single()) : QList<WidgetTile>();
    if (m_editing.active() && m_catalog->key() != before)
        m_editing.end(); // it was for another board
    showTiles();
    emit boardChanged();
}

int WidgetBoardController::columns() const
{
    // Widths below 710 give 3 columns, those from 710 to below 1060 give 6 and wider ones 12.
    // Large text gives 3 at any width.
    if (m_width < 710 || m_largeText)
        return 3;
    return m_width < 1060 ? 6 : 12;
}

// A gap is added because n columns have only n - 1 gaps between them. If the gap were 20, a width
// of 1180 with 12 columns would give a pitch of 100, of which 80 are the widget.
double WidgetBoardController::pitch() const { return (m_width + VelariGap::widgetGrid) / columns(); }

int WidgetBoardController::rows() const { return WidgetGrid::rows(m_shown); }

WidgetPlace WidgetBoardController::placeOf(const WidgetTile& tile) const
{
    // The tile's widget must be in the catalogue, since the result of find() is used unasked.
    // showTiles() passes its tiles through permitted() first.
    const WidgetSpec& spec = *m_catalog->find(tile.id);
    return {.id = spec.id,
            .title = spec.title,
            .symbol = spec.symbol,
            .view = viewOf(spec),
            .color = int(tint(spec.group)),
            .kind = spec.original ? int(*spec.original) : 0,
            .x = tile.x,
            .y = tile.y,
            .columns = tile.w,
            .rows = tile.h};
}

void WidgetBoardController::showTiles()
{
    // A drag refers to the layout that is replaced here, so it ends whenever the room, the draft
    // or the board changes.
    letGo();
    m_shown.clear();
    if (m_catalog)
        m_shown = WidgetGrid::reflow(m_catalog->permitted(m_editing.draft().value_or(m_stored)), columns());
    QList<Row> places;
    // With the catalogue's key in front, the same widget on another board is another row.
    for (const WidgetTile& tile : WidgetGrid::inReadingOrder(m_shown)) // in which the keyboard goes through them
        places.append({m_catalog->key() + u'/' + tile.id, placeOf(tile)});
    show(places);
    emit placesChanged();
}

QString WidgetBoardController::study() const { return m_catalog ? records::textOf(m_catalog->study()) : QString(); }

bool WidgetBoardController::featuring() const { return WidgetCatalog::showsPanorama(m_shown); }

bool WidgetBoardController::practising() const
{
    return std::any_of(m_shown.begin(), m_shown.end(), [this](const WidgetTile& tile) {
        return m_catalog->find(tile.id)->group == WidgetSpec::Group::journey;
    });
}

void WidgetBoardController::arrange() { m_editing.begin(m_stored, store().templates(*m_catalog)); }

void WidgetBoardController::browse()
{
    if (!m_editing.active())
        arrange();
    m_editing.setPresenting(true);
}

void WidgetBoardController::finish()
{
    const auto run = m_dashboard->workspace().trace->begin(EditorTrace::Operation::widgetSave);
    m_editing.finish([this](const auto& tiles, const auto& custom) { store().save(tiles, custom, *m_catalog); });
    run->finish(EditorTrace::Status::ok);
}

void WidgetBoardController::restore() { m_editing.replace(m_catalog->preset(single(), {})); }

void WidgetBoardController::tidy()
{
    m_editing.replace(WidgetGrid::tidied(m_editing.draft().value_or(QList<WidgetTile>())));
}

QList<int> WidgetBoardController::widths() const { return WidgetMove::widths(columns()); }

void WidgetBoardController::change(const QString& widget, const std::function<WidgetTile(const WidgetTile&)>& change)
{
    // A widget that is not shown is left as it is.
    if (const WidgetTile* tile = WidgetGrid::find(m_shown, widget)) {
        // A changed draft brings showTiles(), which clears m_shown, so the tile must not be used
        // after this. The widget is revealed last, when it has its new place.
        m_editing.place(change(*tile), columns());
        emit m_editing.revealed(widget);
    }
}

void WidgetBoardController::setColumns(const QString& widget, int columns)
{
    // The argument hides columns() in here; the number of columns on the board is added by
    // change().
    change(widget, [=](WidgetTile tile) {
        tile.w = columns;
        return tile;
    });
}

void WidgetBoardController::grow(const QString& widget, int rows)
{
    // The 0 leaves the width as it is.
    change(widget, [&](const WidgetTile& tile) { return WidgetMove::resized(tile, 0, rows, columns()); });
}

void WidgetBoardController::move(const QString& widget, int right, int down)
{
    change(widget, [&](const WidgetTile& tile) {
        // A step down or up goes first: with both given, the one to the side is ignored.
        if (down != 0)
            return WidgetMove::verticalTarget(tile, down, m_shown);
        return WidgetMove::horizontalTarget(tile, right, columns());
    });
}

void WidgetBoardController::drag(const QString& widget, double right, double down, bool resizes)
{
    const WidgetTile* tile = WidgetGrid::find(m_shown, widget);
    if (!tile || !m_editing.active())
        return;
    // Rounds to the nearest whole step: at a pitch of 100, 49 pixels to the right are still 0
    // columns and 50 are 1.
    const int x = int(std::lround(right / pitch()));
    const int y = int(std::lround(down / VelariSize::widgetPitch));
    const auto target = resizes ? WidgetMove::resized : WidgetMove::dragged;
    const WidgetTile dragged = target(*tile, x, y, columns());
    // Most movements of the pointer stay within a step, and those need no new layout.
    if (m_dragged == dragged)
        return;
    m_dragged = dragged;
    // Only a trial: the draft gets the tile in drop(). The landing shows where the tile ends up
    // once the others have made room, which may differ from where it is held.
    const QList<WidgetTile> coming = WidgetGrid::reflow(m_editing.project(dragged, columns()), columns());
    if (const WidgetTile* landing = WidgetGrid::find(coming, widget))
        setLanding(placeOf(*landing));
}

void WidgetBoardController::drop()
{
    // Copied first, because letGo() empties m_dragged.
    if (const auto dragged = m_dragged) {
        letGo();
        m_editing.place(*dragged, columns());
    }
}

void WidgetBoardController::letGo()
{
    m_dragged.reset();
    setLanding({});
}

QRectF WidgetBoardController::landingFrame() const
{
    // A landing without columns stands for no drag at all.
    if (m_landing.columns == 0)
        return {};
    constexpr double gap = VelariGap::widgetGrid;
    // The last gap is not part of the widget: 3 columns at a pitch of 100 with a gap of 20 are 280
    // wide.
    return {m_landing.x * pitch(), m_landing.y * VelariSize::widgetPitch, m_landing.columns * pitch() - gap,
            m_landing.rows * VelariSize::widgetPitch - gap};
}

void WidgetBoardController::setLanding(const WidgetPlace& landing)
{
    if (std::exchange(m_landing, landing) != landing)
        emit landingChanged();
}
