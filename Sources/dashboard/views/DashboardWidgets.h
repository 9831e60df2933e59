#pragma once

#include "dashboard/DashboardPreferences.h"
#include "dashboard/views/ShownDashboard.h"
#include "platform/KeyedList.h"
#include "questions/views/QuestionFields.h"

#include <QtQml/qqml.h>

/// The widgets by name: `kind === DashboardWidgetKind.featured`
class DashboardWidgetKind : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    QUIZ_CASE(DashboardWidget, featured)
    QUIZ_CASE(DashboardWidget, creations)
    QUIZ_CASE(DashboardWidget, covers)
    QUIZ_CASE(DashboardWidget, questions)
    QUIZ_CASE(DashboardWidget, ratings)
    QUIZ_CASE(DashboardWidget, towers)
};

/// A widget of a page as views show it.
struct DashboardWidgetEntry {
    Q_GADGET
    Q_PROPERTY(int kind MEMBER kind CONSTANT) ///< of DashboardWidgetKind
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)
    Q_PROPERTY(int width MEMBER width CONSTANT) ///< in sixths of a row, as its user wants it
    Q_PROPERTY(int span MEMBER span CONSTANT)   ///< the same, as there is room

public:
    int kind = 0;
    QString title;
    QString symbol;
    int width = 6;
    int span = 6;

    friend bool operator==(const DashboardWidgetEntry&, const DashboardWidgetEntry&) = default;
};

/// The widgets on the page of evaluations, and how its user arranges them. A delegate gets its `widget`. Each stands
/// beside the one before it as long as their spans fit into a row.
class DashboardWidgets : public KeyedValues<int, DashboardWidgetEntry>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY pageChanged)
    Q_PROPERTY(bool narrow MEMBER m_narrow NOTIFY pageChanged) ///< each takes a row of its own
    Q_PROPERTY(double room MEMBER m_room NOTIFY roomChanged)   ///< that rows with several need, in pixels
    Q_PROPERTY(QList<DashboardWidgetEntry> hidden READ hidden NOTIFY changed)
    Q_PROPERTY(bool custom READ custom NOTIFY changed)              ///< somebody has arranged them
    Q_PROPERTY(QString kindTitle READ kindTitle NOTIFY pageChanged) ///< whom the dashboard is for

public:
    explicit DashboardWidgets(QObject* parent = nullptr);

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);

    QList<DashboardWidgetEntry> hidden() const;
    bool custom() const;
    QString kindTitle() const { return m_dashboard ? info(m_dashboard->kind()).title : QString(); }

    Q_INVOKABLE void move(int from, int to);
    Q_INVOKABLE void setWidth(int index, int width);
    Q_INVOKABLE void hide(int index);
    Q_INVOKABLE void add(int kind);
    Q_INVOKABLE void restore();

signals:
    void pageChanged();
    void roomChanged();
    void changed();

private:
    DashboardLayout page() const;
    DashboardPreferences stored() const;
    QList<DashboardLayout::Item> items() const { return stored().items(page()); }
    bool shows(DashboardWidget widget) const;
    DashboardWidgetEntry entry(const DashboardLayout::Item& item, int span) const;
    void store(const QList<DashboardLayout::Item>& items);
    void followLayout();

    ShownDashboard m_dashboard;
    bool m_narrow = false;
    double m_room = 0;
};
