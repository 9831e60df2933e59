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
    /// Something covers a part of it. Qt fades each thing by itself, so that part would flash up whenever the page comes or
    /// goes: such a picture comes last and goes first.
    Q_PROPERTY(bool covered MEMBER m_covered NOTIFY sourceChanged)

public:
    explicit DashboardImage(QQuickItem* parent = nullptr);

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);

signals:
    void sourceChanged();
    void givingWay(); ///< to another picture, which comes next

protected:
    void componentComplete() override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    void load();
    void read(bool again);

    ShownDashboard m_dashboard;
    QUrl m_url;
    QUrl m_fallback;
    int m_pixels = 640;
    bool m_covered = false;
    int m_readings = 0; ///< of pictures that had been read before
    KeyedTask<std::tuple<QUrl, QUrl, int, int, int>> m_loading;
};
