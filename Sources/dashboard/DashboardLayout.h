#pragma once

#include "dashboard/DashboardKind.h"
#include "platform/RecordTypes.h"

/// A part of the dashboard. It is stored by its number.
enum class DashboardWidget : quint8 { featured = 1, creations, covers, people, assignments, questions, ratings, towers };

inline constexpr DashboardWidget dashboardWidgets[] = {
    DashboardWidget::featured,    DashboardWidget::creations, DashboardWidget::covers,  DashboardWidget::people,
    DashboardWidget::assignments, DashboardWidget::questions, DashboardWidget::ratings, DashboardWidget::towers,
};
QString title(DashboardWidget widget, DashboardKind kind);
QString symbol(DashboardWidget widget);

template <>
struct records::Codec<DashboardWidget> {
    static void read(const Value& value, DashboardWidget& into, Reader& reader);
    static void write(DashboardWidget value, Writer& writer) { writer.write(quint8(value)); }
    static bool same(DashboardWidget a, DashboardWidget b) { return a == b; }
};

/// How a page of the dashboard puts its widgets into rows of six columns.
struct DashboardLayout {
    struct Item {
        DashboardWidget id = DashboardWidget::featured;
        quint8 width = 6; ///< in columns; a layout leaves 2, 3, 4 and 6

        friend bool operator==(const Item&, const Item&) = default;
        static const records::Description<Item>& description();
    };
    struct Placement {
        Item item;
        int span; ///< the columns that it takes here
    };
    using Row = QList<Placement>;

    DashboardKind kind = DashboardKind::personal;
    bool analytics = false; ///< the page of evaluations, or else the home page
    bool single = false;    ///< there is exactly one project, so there is room for its covers

    QString key() const; ///< of the page in the saved layouts

    /// Drops what the page doesn't show, and repetitions. A page of which nothing is left shows its defaults.
    QList<Row> rows(const QList<Item>& items, bool narrow) const;
    QList<Item> ordered(const QList<Item>& items) const;
    /// All that the page can show.
    QList<DashboardWidget> available() const;
};
