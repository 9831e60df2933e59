#pragma once

#include "dashboard/views/ShownDashboard.h"

#include <QtQml/qqml.h>

/// How many questions the featured project shall have, and how far that is.
class ProjectTargetController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY changed)
    Q_PROPERTY(int target READ target WRITE setTarget NOTIFY changed)
    Q_PROPERTY(double part READ part NOTIFY changed) ///< that is there
    Q_PROPERTY(bool reached READ reached NOTIFY changed)
    Q_PROPERTY(QString status READ status NOTIFY changed)

public:
    using QObject::QObject;

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);

    int target() const;
    void setTarget(int target);
    double part() const { return reached() ? 1 : double(questions()) / target(); }
    bool reached() const { return questions() >= target(); }
    QString status() const;

signals:
    void changed();

private:
    int questions() const { return m_dashboard ? m_dashboard->featured().questions : 0; }
    QString key() const;

    ShownDashboard m_dashboard;
};
