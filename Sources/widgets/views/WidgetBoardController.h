#pragma once

#include "dashboard/views/ShownDashboard.h"
#include "platform/KeyedList.h"
#include "widgets/WidgetEditing.h"
#include "widgets/WidgetLayoutStore.h"

#include <QtQml/qqml.h>

struct WidgetEditingType {
    Q_GADGET
    QML_FOREIGN(WidgetEditing)
    QML_NAMED_ELEMENT(WidgetEditing)
    QML_UNCREATABLE("")
};

/// A widget on a board, at its place among the columns and rows that there are.
struct WidgetPlace {
    Q_GADGET
    QML_VALUE_TYPE(widgetPlace)
    Q_PROPERTY(QString id MEMBER id CONSTANT)
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)
    Q_PROPERTY(int color MEMBER color CONSTANT)   ///< of VelariTheme.inks
    Q_PROPERTY(QString view MEMBER view CONSTANT) ///< a WidgetView
    Q_PROPERTY(int kind MEMBER kind CONSTANT)     ///< of DashboardWidgetKind, for those without a view of their own
    Q_PROPERTY(int x MEMBER x CONSTANT)
    Q_PROPERTY(int y MEMBER y CONSTANT)
    Q_PROPERTY(int columns MEMBER columns CONSTANT) ///< that it takes
    Q_PROPERTY(int rows MEMBER rows CONSTANT)

public:
    QString id, title, symbol, view;
    int color = 0, kind = 0;
    int x = 0, y = 0, columns = 0, rows = 0;

    friend bool operator==(const WidgetPlace&, const WidgetPlace&) = default;
};

/// The board of widgets on a dashboard's home page, and how its user arranges it. A delegate gets the `place` of its
/// widget.
class WidgetBoardController : public KeyedValues<QString, WidgetPlace>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY boardChanged)
    Q_PROPERTY(double width MEMBER m_width NOTIFY roomChanged)       ///< that there is for it
    Q_PROPERTY(bool largeText MEMBER m_largeText NOTIFY roomChanged) ///< so large that widgets need all of the width
    Q_PROPERTY(int columns READ columns NOTIFY roomChanged)
    Q_PROPERTY(int rows READ rows NOTIFY placesChanged)
    Q_PROPERTY(QList<int> widths READ widths NOTIFY roomChanged) ///< that a widget can have, in columns

    Q_PROPERTY(QString scope READ scope NOTIFY boardChanged)         ///< as in WidgetView
    Q_PROPERTY(bool offers READ offers NOTIFY boardChanged)          ///< there are widgets for it
    Q_PROPERTY(QString study READ study NOTIFY boardChanged)         ///< whose board it is, by name
    Q_PROPERTY(bool featuring READ featuring NOTIFY placesChanged)   ///< one project stands out on it
    Q_PROPERTY(bool practising READ practising NOTIFY placesChanged) ///< it tells of the user's learning

    Q_PROPERTY(WidgetEditing* editing READ editing CONSTANT)
    Q_PROPERTY(WidgetPlace landing READ landing NOTIFY landingChanged) ///< of what is dragged; no columns without that
    Q_PROPERTY(QRectF landingFrame READ landingFrame NOTIFY landingChanged) ///< on the board, in points

public:
    explicit WidgetBoardController(QObject* parent = nullptr);

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);
    const std::optional<WidgetCatalog>& catalog() const { return m_catalog; }
    /// There is exactly one project, so there is room for its covers.
    bool single() const { return m_dashboard && m_dashboard->projects().size() == 1; }

    int columns() const;
    int rows() const;
    QList<int> widths() const;
    QString scope() const { return m_catalog ? m_catalog->scope() : QString(); }
    bool offers() const { return m_catalog && !m_catalog->entries().isEmpty(); }
    QString study() const;
    bool featuring() const;
    bool practising() const;
    WidgetEditing* editing() { return &m_editing; }
    const WidgetPlace& landing() const { return m_landing; }
    QRectF landingFrame() const;

    Q_INVOKABLE void arrange();
    /// Shows the catalogue, on a board that is being arranged.
    Q_INVOKABLE void browse();
    Q_INVOKABLE void finish();
    Q_INVOKABLE void restore(); ///< what the board began with
    Q_INVOKABLE void tidy();

    Q_INVOKABLE void remove(const QString& widget) { m_editing.remove(widget); }
    Q_INVOKABLE void setColumns(const QString& widget, int columns);
    Q_INVOKABLE void grow(const QString& widget, int rows);
    Q_INVOKABLE void move(const QString& widget, int right, int down);

    /// The user drags a widget, or its corner, so many pixels from where that began.
    Q_INVOKABLE void drag(const QString& widget, double right, double down, bool resizes);
    Q_INVOKABLE void drop();
    Q_INVOKABLE void letGo(); ///< nothing comes of it

signals:
    void roomChanged();
    void boardChanged();  ///< another board is shown, or it has other widgets to offer
    void placesChanged(); ///< of widgets
    void landingChanged();

private:
    WidgetLayoutStore store() const { return WidgetLayoutStore(m_dashboard->workspace().preferences); }
    void followPreference(const QString& key);
    void follow();
    void showTiles();
    WidgetPlace placeOf(const WidgetTile& tile) const;
    void change(const QString& widget, const std::function<WidgetTile(const WidgetTile&)>& change);
    double pitch() const; ///< between columns
    void setLanding(const WidgetPlace& landing);

    ShownDashboard m_dashboard;
    double m_width = 0;
    bool m_largeText = false;
    std::optional<WidgetCatalog> m_catalog;
    WidgetEditing m_editing;
    QList<WidgetTile> m_stored; ///< the board as it was finished last
    QList<WidgetTile> m_shown;  ///< as there is room for it
    std::optional<WidgetTile> m_dragged;
    WidgetPlace m_landing;
};
