#include "widgets/WidgetCatalog.h"
#include "widgets/WidgetGrid.h"

using namespace Qt::StringLiterals;
using Tiles = WidgetCatalog::Tiles;

const records::Description<WidgetTemplate>& WidgetTemplate::description()
{
    static const records::Description<WidgetTemplate> fields{
        records::field<&WidgetTemplate::id>("id"),
        records::field<&WidgetTemplate::name>("name"),
        records::field<&WidgetTemplate::tiles>("tiles"),
    };
    return fields;
}

namespace {

struct Place {
    QString id;
    int width;
};

/// Each row is as high as what stands in it.
WidgetTemplate inRows(const QString& name, const QList<QList<Place>>& rows)
{
    Tiles tiles;
    int y = 0;
    for (const QList<Place>& row : rows) {
        const bool panorama =
            std::any_of(row.begin(), row.end(), [](const Place& place) { return place.id == "base-1"; });
        const int height = panorama ? 5 : 4;
        int x = 0;
        for (const Place& place : row) {
            tiles.append({place.id, x, y, place.width, height});
            x += place.width;
        }
        y += height;
    }
    return {name, name, tiles};
}

QList<WidgetTemplate> ownTemplates()
{
    return {
        inRows(u"Werkstatt"_s,
               {{{u"recent"_s, 5}, {u"progress"_s, 4}, {u"timer"_s, 3}}, {{u"tasks"_s, 6}, {u"notes"_s, 6}}}),
        inRows(u"Wochenplan"_s,
               {{{u"agenda"_s, 5}, {u"tasks"_s, 4}, {u"timer"_s, 3}}, {{u"notes"_s, 6}, {u"finder"_s, 6}}}),
        inRows(u"Galerie"_s, {{{u"base-1"_s, 12}}, {{u"base-2"_s, 8}, {u"base-3"_s, 4}}}),
    };
}

QList<WidgetTemplate> journeyTemplates()
{
    return {
        inRows(u"Fokus"_s, {{{u"journey.start"_s, 12}}}),
        inRows(u"Lernplan"_s,
               {{{u"journey.start"_s, 6}, {u"journey.schedule"_s, 6}}, {{u"tasks"_s, 6}, {u"notes"_s, 6}}}),
        inRows(u"Üben und notieren"_s,
               {{{u"journey.start"_s, 6}, {u"notes"_s, 6}}, {{u"journey.progress"_s, 6}, {u"journey.schedule"_s, 6}}}),
    };
}

} // namespace

QList<WidgetTemplate> WidgetCatalog::templates(bool single) const
{
    QList<WidgetTemplate> all{{u"standard"_s, u"Standard"_s, preset(single, {})}};
    QList<WidgetTemplate> others;
    if (m_study == DashboardStudy::journey)
        others = journeyTemplates();
    else if (m_selection.showsQuizTools())
        others = ownTemplates();
    else
        others = {inRows(u"Fokus"_s, {{{u"notes"_s, 8}, {u"timer"_s, 4}}})};
    for (WidgetTemplate& arrangement : others) {
        arrangement.tiles = permitted(arrangement.tiles);
        if (!arrangement.tiles.isEmpty())
            all.append(arrangement);
    }
    return all;
}

Tiles WidgetCatalog::preset(bool single, const DashboardPreferences& legacy) const
{
    const bool learns = m_study == DashboardStudy::journey;
    if (!learns && m_selection.showsQuizTools())
        return permitted(classicTiles(single, legacy));
    Tiles tiles;
    for (const WidgetSpec& spec : m_entries)
        if (learns ? spec.group == WidgetSpec::Group::journey
                   : spec.id == "notes"_L1 || spec.id == "tasks"_L1 || spec.id == "agenda"_L1)
            tiles = WidgetGrid::append(spec.tile(), tiles);
    return tiles;
}

Tiles WidgetCatalog::classicTiles(bool single, const DashboardPreferences& legacy) const
{
    const DashboardLayout layout{DashboardKind::personal, false, single};
    Tiles tiles;
    int y = 0;
    for (const DashboardLayout::Row& row : layout.rows(legacy.items(layout), false)) {
        const bool panorama = std::any_of(row.begin(), row.end(), [](const DashboardLayout::Placement& placement) {
            return placement.item.id == DashboardWidget::featured;
        });
        const int height = panorama ? 6 : 5;
        int x = 0;
        for (const DashboardLayout::Placement& placement : row) {
            const int width = 2 * placement.span; // the rows had six columns
            tiles.append({u"base-"_s + QString::number(int(placement.item.id)), x, y, width, height});
            x += width;
        }
        y += height;
    }
    return tiles;
}
