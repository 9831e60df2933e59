#pragma once

#include "dashboard/DashboardState.h"

#include <QtQml/qqml.h>

/// The file by which a project begins as a draft on the web service. What fails is told by the dashboard.
class TowerDraft : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard MEMBER m_dashboard NOTIFY dashboardChanged)

public:
    using QObject::QObject;

    /// Whether the service knows projects like this one.
    Q_INVOKABLE static bool offeredFor(const DashboardProject& project);
    /// Gives whether there is something to write now.
    Q_INVOKABLE bool begin(const DashboardProject& project);
    Q_INVOKABLE void write(const QUrl& file);

signals:
    void dashboardChanged();

private:
    static QCoro::Task<> write(QPointer<DashboardState> dashboard, QUrl file, QByteArray document);

    DashboardState* m_dashboard = nullptr;
    QByteArray m_document;
};
