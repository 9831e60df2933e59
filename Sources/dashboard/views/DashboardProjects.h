#pragma once

#include "dashboard/DashboardState.h"
#include "platform/KeyedList.h"

#include <QPointer>
#include <QtQml/qqml.h>

/// The projects of a dashboard, or those among them that a person looks for. A delegate gets its `project`:
///
///     ListView { model: DashboardProjects { dashboard: root.dashboard; query: search.text }
///         delegate: Row { required property var project; … } }
class DashboardProjects : public KeyedList
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY soughtChanged)
    Q_PROPERTY(QString query MEMBER m_query NOTIFY soughtChanged) ///< a part of their titles
    Q_PROPERTY(QString mode MEMBER m_mode NOTIFY soughtChanged)   ///< by its name; none for all modes

public:
    explicit DashboardProjects(QObject* parent = nullptr);

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);

    /// Whether such a person looks for something of this title and mode.
    Q_INVOKABLE static bool finds(const QString& query, const QString& mode, const QString& title, const QString& itsMode);

    int count() const override { return int(m_rows.size()); }
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "project"}}; }

signals:
    void soughtChanged();

private:
    struct Row {
        QUuid key;
        DashboardProject project;
    };
    void followDashboard();

    QPointer<DashboardState> m_dashboard;
    QString m_query;
    QString m_mode;
    QList<Row> m_rows;
};
