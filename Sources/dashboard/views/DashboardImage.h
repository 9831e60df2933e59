#pragma once

#include "dashboard/views/ShownDashboard.h"
#include "platform/Tasks.h"
#include "questions/views/QuestionPicture.h"

/// A picture of the dashboard, such as the cover of a project. It fills its place from its top, is read without anybody
/// waiting for it, and gives way to another where it can't be read.
class DashboardImage : public QuestionPicture
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY sourceChanged)
    Q_PROPERTY(QUrl url MEMBER m_url NOTIFY sourceChanged)
    Q_PROPERTY(QUrl fallback MEMBER m_fallback NOTIFY sourceChanged)
    Q_PROPERTY(int pixels MEMBER m_pixels NOTIFY sourceChanged) ///< of the longer side, at most

public:
    explicit DashboardImage(QQuickItem* parent = nullptr);

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);

signals:
    void sourceChanged();
    void givingWay(); ///< to another picture, which comes next

protected:
    void componentComplete() override;

private:
    void load();
    void read(bool again);

    ShownDashboard m_dashboard;
    QUrl m_url;
    QUrl m_fallback;
    int m_pixels = 640;
    int m_readings = 0; ///< of pictures that had been read before
    KeyedTask<std::tuple<QUrl, QUrl, int, int, int>> m_loading;
};
