#pragma once

#include "dashboard/DashboardState.h"

#include <QPointer>
#include <QtQml/qqml.h>

/// One value of an account's preferences, to show and to change. It has the type of its `initial` value:
///
///     AccountChoice { id: list; dashboard: root.dashboard; key: "dashboard.projects.list"; initial: false }
///     VelariCheckBox { checked: list.value; onToggled: list.value = checked }
class AccountChoice : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY changed)
    Q_PROPERTY(QString key MEMBER m_key NOTIFY changed)
    Q_PROPERTY(QVariant initial MEMBER m_initial NOTIFY changed) ///< as long as nothing else is chosen
    Q_PROPERTY(QVariant value READ value WRITE setValue NOTIFY changed)

public:
    using QObject::QObject;

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);

    QVariant value() const;
    void setValue(const QVariant& value);

signals:
    void changed();

private:
    QPointer<DashboardState> m_dashboard;
    QString m_key;
    QVariant m_initial;
};
