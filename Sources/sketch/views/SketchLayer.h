#pragma once

#include "platform/Followed.h"
#include "sketch/SketchWorkspace.h"

#include <QtQml/qqml.h>

/// What shows one kind of content of a page and works on it. It follows the page, the choice of tools and the view.
class SketchLayer : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(SketchWorkspace* workspace READ workspace WRITE setWorkspace NOTIFY changed)
    Q_PROPERTY(bool active READ active NOTIFY changed) ///< the hand works on it now

public:
    using QObject::QObject;

    SketchWorkspace* workspace() const { return m_workspace; }
    void setWorkspace(SketchWorkspace* workspace);
    virtual bool active() const = 0;

signals:
    void changed();

protected:
    virtual void follow() = 0;  ///< the page has changed
    virtual void drop() = 0;    ///< what was begun is void
    virtual void restart() = 0; ///< as when the page was opened
    virtual void rescale() = 0; ///< the page is seen larger or smaller
    virtual void shift() {}     ///< another part of it is seen

    double zoom() const { return m_zoom; }
    QPointF toPage(QPointF place) const { return (place - m_workspace->origin()) / m_workspace->zoom(); }

private:
    void followTools();
    void followView();

    Followed<SketchWorkspace> m_workspace;
    bool m_active = false;
    bool m_trying = false;
    double m_zoom = 1;
};
