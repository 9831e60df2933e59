/*
 * Turns the stored arrangement of a dashboard's widgets into rows for a view, and stores what the
 * user changes about it. The editing methods don't touch the rows: they write to the preferences,
 * and the watch on these calls followLayout(), which builds the rows again. A new dashboard or
 * another value of narrow gets there through pageChanged().
 */
#include "dashboard/views/DashboardWidgets.h"

DashboardWidgets::DashboardWidgets(QObject* parent) : KeyedValues("widget", parent)
{
    connect(this, &DashboardWidgets::pageChanged, this, &DashboardWidgets::followLayout);
}

void DashboardWidgets::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    if (dashboard) {
        connect(dashboard, &DashboardState::indexChanged, this, &DashboardWidgets::followLayout);
        dashboard->workspace().preferences->watch(DashboardPreferences::key(), this, [this] { followLayout(); });
    }
    emit pageChanged();
}

// Needs a dashboard, as stored() and entry() do; followLayout(), hidden() and custom() check for
// one first.
DashboardLayout DashboardWidgets::page() const
{
    return {m_dashboard->kind(), true, m_dashboard->projects().size() == 1};
}

DashboardPreferences DashboardWidgets::stored() const
{
    return DashboardPreferences::of(*m_dashboard->workspace().preferences);
}

DashboardWidgetEntry DashboardWidgets::entry(const DashboardLayout::Item& item, int span) const
{
    return {int(item.id), title(item.id, m_dashboard->kind()), symbol(item.id), item.width, span};
}

void DashboardWidgets::followLayout()
{
    QList<Row> placed;
    if (m_dashboard)
        for (const DashboardLayout::Row& row : page().rows(items(), m_narrow))
            for (const DashboardLayout::Placement& placement : row)
                placed.append({int(placement.item.id), entry(placement.item, placement.span)});
    show(placed);

    // A width of 2 sixths is a third of a row, and a single such widget raises the room from 760
    // to 912 pixels. It is the wanted width that counts, not the span given for now.
    const bool thirds = std::any_of(placed.begin(), placed.end(), [](const Row& row) { return row.value.width == 2; });
    const double room = thirds ? 912 : 760;
    if (std::exchange(m_room, room) != room)
        emit roomChanged();
    emit changed();
}

QList<DashboardWidgetEntry> DashboardWidgets::hidden() const
{
    QList<DashboardWidgetEntry> hidden;
    if (m_dashboard)
        for (const DashboardWidget widget : page().available())
            if (!shows(widget))
                hidden.append(entry({widget}, 6));
    return hidden;
}

bool DashboardWidgets::custom() const { return m_dashboard && stored().layouts.contains(page().key()); }

bool DashboardWidgets::shows(DashboardWidget widget) const
{
    // Looks at the rows last shown, not at the preferences. This is why followLayout() calls
    // show() before it emits changed(), on which hidden() is read again.
    return std::any_of(rows().begin(), rows().end(), [=](const Row& row) { return row.key == int(widget); });
}

void DashboardWidgets::store(const QList<DashboardLayout::Item>& items)
{
    DashboardPreferences::change(*m_dashboard->workspace().preferences, page(), items);
}

void DashboardWidgets::move(int from, int to)
{
    auto items = this->items();
    // With three widgets, positions 0 to 2 are taken; anything else, or a move to the same place,
    // stores nothing.
    if (from == to || std::min(from, to) < 0 || std::max(from, to) >= items.size())
        return;
    items.move(from, to);
    store(items);
}

void DashboardWidgets::setWidth(int index, int width)
{
    auto items = this->items();
    items[index].width = quint8(width);
    store(items);
}

void DashboardWidgets::hide(int index)
{
    auto items = this->items();
    // The last widget stays, since an empty list is what restore() stores.
    if (items.size() < 2)
        return;
    items.removeAt(index);
    store(items);
}

void DashboardWidgets::add(int kind) { store(items() << DashboardLayout::Item{DashboardWidget(kind)}); }

void DashboardWidgets::restore() { store({}); }
