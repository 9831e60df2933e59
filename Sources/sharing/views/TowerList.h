#pragma once

#include "dashboard/views/ShownDashboard.h"
#include "platform/KeyedList.h"
#include "sharing/views/TowerImport.h"

#include <QBasicTimer>

/// The towers taken over from the web service, or those among them that a person looks for, as in DashboardProjects. A
/// delegate gets its `tower`.
class TowerList : public KeyedValues<QString, TowerEntry>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY soughtChanged)
    Q_PROPERTY(QString query MEMBER m_query NOTIFY soughtChanged) ///< a part of their titles
    Q_PROPERTY(QString mode MEMBER m_mode NOTIFY soughtChanged)   ///< by its name; none for all modes
    /// For views that show all rows: they change a few at a time, and show another tower in the place of one that goes.
    Q_PROPERTY(bool gradual MEMBER m_gradual NOTIFY soughtChanged)

public:
    explicit TowerList(QObject* parent = nullptr);

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);

signals:
    void soughtChanged();

protected:
    void timerEvent(QTimerEvent*) override { takeMore(); }

private:
    void followImport();
    void filter();
    void takeMore();

    ShownDashboard m_dashboard;
    QMetaObject::Connection m_following;
    QList<TowerEntry> m_towers; ///< all there are
    QString m_query;
    QString m_mode;
    bool m_gradual = false;
    QList<Row> m_found;
    qsizetype m_taken = 0; ///< so many of those found are shown
    QBasicTimer m_next;
};
