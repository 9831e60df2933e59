/*
 * Ties a layer to its workspace and turns the workspace's signals into the calls that subclasses
 * override. Changes of the page and replacements reach them directly; those of tools and view pass
 * through followTools and followView, which compare with remembered values first.
 */
#include "sketch/views/SketchLayer.h"

#include "VelariUI/Appearance/AppearanceStore.h"

void SketchLayer::setWorkspace(SketchWorkspace* workspace)
{
    if (!m_workspace.change(workspace, this))
        return;
    if (workspace) {
        connect(workspace, &SketchWorkspace::pageChanged, this, &SketchLayer::follow);
        connect(workspace, &SketchWorkspace::toolsChanged, this, &SketchLayer::followTools);
        connect(workspace, &SketchWorkspace::viewChanged, this, &SketchLayer::followView);
        connect(workspace, &SketchWorkspace::replaced, this, &SketchLayer::restart);
        // Taken before the first follow, which may already ask for zoom().
        m_zoom = workspace->zoom();
        followTools();
        follow();
    }
    // This line is reached with every new workspace, also a null one; without UniqueConnection
    // each would add another connection.
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, &SketchLayer::changed,
            Qt::UniqueConnection);
}

void SketchLayer::followTools()
{
    const bool tried = std::exchange(m_trying, m_workspace->trying());
    if (std::exchange(m_active, active()) != m_active || tried != m_trying)
        drop();
    emit changed();
}

void SketchLayer::followView()
{
    if (std::exchange(m_zoom, m_workspace->zoom()) != m_zoom)
        rescale();
    else
        shift();
}
