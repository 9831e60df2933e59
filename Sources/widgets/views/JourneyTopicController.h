#pragma once

#include "dashboard/views/ShownDashboard.h"

#include <QtQml/qqml.h>

/// Keeps a learner's journey on topics that the user's start leaves visible, as long as a widget tells of it.
class JourneyTopicController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY changed)
    Q_PROPERTY(bool followed READ followed WRITE setFollowed NOTIFY changed) ///< the widget is in use
    Q_PROPERTY(bool permitted READ permitted NOTIFY changed)                 ///< the current topic is visible

public:
    using QObject::QObject;

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);
    bool followed() const { return m_followed; }
    void setFollowed(bool followed);
    bool permitted() const;

signals:
    void changed();

private:
    void resume();
    void keepVisible();

    ShownDashboard m_dashboard;
    bool m_followed = false;
};
