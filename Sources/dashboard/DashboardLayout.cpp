/*
 * Names the dashboard's widgets, reads their stored numbers and arranges them in rows. The
 * arranging is done by bre_dashboard_layout(): rows() fills a fixed array for it and builds its
 * rows from what comes back. ordered() flattens these rows, and available() sends all widgets
 * through ordered(), so the three follow the same decisions.
 */
#include "dashboard/DashboardLayout.h"

#include "SceneCore/brindor_scene.h"

using namespace Qt::StringLiterals;
using enum DashboardWidget;

QString title(DashboardWidget widget, DashboardKind kind)
{
    switch (widget) {
    case featured: return u"Im Fokus"_s;
    case creations: return u"Kreationen"_s;
    case covers: return u"Coverauswahl"_s;
    case people: return info(kind).groupTitle;
    case assignments: break;
    case questions: return u"Fragen nach Modus"_s;
    case ratings: return u"Bewertungen"_s;
    case towers: return u"Server-Tower"_s;
    }
    // Of the known widgets only assignments gets here, as the others have returned above.
    switch (kind) {
    case DashboardKind::school: return u"Aufgaben"_s;
    case DashboardKind::club: return u"Quizprogramm"_s;
    case DashboardKind::personal:
    case DashboardKind::business: break;
    }
    return u"Schulungen"_s;
}

QString symbol(DashboardWidget widget)
{
    switch (widget) {
    case featured: return u"rectangle.inset.filled"_s;
    case creations: return u"square.stack.3d.up"_s;
    case covers: return u"photo.on.rectangle"_s;
    case people: return u"person.2"_s;
    case assignments: return u"checklist"_s;
    case questions: return u"chart.bar.xaxis"_s;
    case ratings: return u"star"_s;
    case towers: break;
    }
    return u"cloud"_s;
}

void records::Codec<DashboardWidget>::read(const Value& value, DashboardWidget& into, Reader& reader)
{
    quint8 number = 0;
    reader.read(value, number);
    // Stored numbers run from 1 for featured to 8 for towers, so 0 and 9 are refused.
    if (number < quint8(featured) || number > quint8(towers))
        reader.refuse("no widget");
    into = DashboardWidget(number);
}

const records::Description<DashboardLayout::Item>& DashboardLayout::Item::description()
{
    static const records::Description<Item> fields{
        records::field<&Item::id>("id"),
        records::field<&Item::width>("width"),
    };
    return fields;
}

QString DashboardLayout::key() const
{
    return records::textOf(kind) + (analytics ? u".analytics"_s : u".home"_s);
}

QList<DashboardLayout::Row> DashboardLayout::rows(const QList<Item>& items, bool narrow) const
{
    std::array<BREDashboardTile, std::size(dashboardWidgets)> tiles{};
    // There is one slot for each of the 8 widgets. Of a longer list only the first 8 items are
    // passed on.
    const std::size_t given = std::min<std::size_t>(tiles.size(), std::size_t(items.size()));
    for (std::size_t i = 0; i < given; ++i)
        tiles[i] = {.id = quint8(items[qsizetype(i)].id), .width = items[qsizetype(i)].width};
    // The call works in place: row and span are read back from the same array, in which the first
    // `placed` tiles count.
    const std::size_t placed = bre_dashboard_layout(quint32(kind), analytics, single, narrow, tiles.data(), given);

    QList<Row> rows;
    for (const BREDashboardTile& tile : std::span(tiles).first(std::min(placed, tiles.size()))) {
        // Relies on tiles that come sorted by row and without gaps: rows 0, 0, 1 give one row of
        // two and one of one.
        if (rows.size() <= tile.row)
            rows.emplaceBack();
        rows.last().append({{DashboardWidget(tile.id), tile.width}, tile.span});
    }
    return rows;
}

QList<DashboardLayout::Item> DashboardLayout::ordered(const QList<Item>& items) const
{
    QList<Item> ordered;
    // The order is that of the wide arrangement, even if the page is shown narrow.
    for (const Row& row : rows(items, false))
        for (const Placement& placement : row)
            ordered.append(placement.item);
    return ordered;
}

QList<DashboardWidget> DashboardLayout::available() const
{
    QList<Item> all;
    for (const DashboardWidget widget : dashboardWidgets)
        all.append({widget});
    QList<DashboardWidget> available;
    for (const Item& item : ordered(all))
        available.append(item.id);
    return available;
}
