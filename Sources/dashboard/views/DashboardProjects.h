#pragma once

#include "dashboard/views/ShownDashboard.h"
#include "platform/KeyedList.h"

#include <QtQml/qqml.h>

/// The projects of a dashboard, or those among them that a person looks for. A delegate gets its `project`:
///
///     ListView { model: DashboardProjects { dashboard: root.dashboard; query: search.text }
///         delegate: Row { required property var project; … } }
class DashboardProjects : public KeyedValues<QUuid, DashboardProject>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY soughtChanged)
    Q_PROPERTY(QString query MEMBER m_query NOTIFY soughtChanged)  ///< a part of their titles
    Q_PROPERTY(QString mode MEMBER m_mode NOTIFY soughtChanged)    ///< by its name; none for all modes
    Q_PROPERTY(bool roughly MEMBER m_roughly NOTIFY soughtChanged) ///< accents don't count
    Q_PROPERTY(int most MEMBER m_most NOTIFY soughtChanged)        ///< so many of them, where that isn't 0

public:
    explicit DashboardProjects(QObject* parent = nullptr);

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);

    /// Whether such a person looks for something of this title and mode.
    Q_INVOKABLE static bool finds(const QString& query, const QString& mode, const QString& title,
                                  const QString& itsMode);

signals:
    void soughtChanged();

private:
    void followDashboard();

    ShownDashboard m_dashboard;
    QString m_query;
    QString m_mode;
    bool m_roughly = false;
    int m_most = 0;
};
