/*
 * Chooses how ink gets into the scene graph. With Qt's software renderer it is InkPictures;
 * otherwise, or without an item, InkTriangles keeps one geometry node for each mesh, found by the
 * address of the mesh. Nodes are appended as ink is added, which gives their order from bottom to
 * top.
 */
#include "VelariUI/Ink/InkScene.h"

#include "VelariUI/Ink/InkPictures.h"

#include <QQuickWindow>
#include <QSGGeometryNode>

#include <map>

namespace {

class InkTriangles : public InkScene
{
public:
    explicit InkTriangles(QSGNode& parent) : m_parent(parent) {}

    void add(const InkMesh& ink) override
    {
        auto node = std::make_unique<QSGGeometryNode>();
        // draw() hands over a new geometry and material each time, so the node has to delete them.
        node->setFlags(QSGNode::OwnsGeometry | QSGNode::OwnsMaterial);
        node->setFlag(QSGNode::OwnedByParent, false);
        draw(ink, *node);
        m_parent.appendChildNode(node.get());
        m_nodes.emplace(&ink, std::move(node));
    }
    void remove(const InkMesh& ink) override { m_nodes.erase(&ink); }
    void replace(const InkMesh& ink, const InkMesh& other) override
    {
        // Only the key changes, while the node stays where it is among its siblings. The ink must
        // be known, and the other one must not be in the map yet.
        auto known = m_nodes.extract(&ink);
        known.key() = &other;
        draw(other, *known.mapped());
        m_nodes.insert(std::move(known));
    }
    void show(const InkView& view) override
    {
        m_view = view;
        for (const auto& [ink, node] : m_nodes)
            node->markDirty(QSGNode::DirtyMaterial); // the drawing may lie elsewhere in the view now
    }

private:
    void draw(const InkMesh& ink, QSGGeometryNode& node) const
    {
        node.setGeometry(ink.geometry().release());
        node.setMaterial(new InkMaterial(ink.origin(), m_view));
    }

    QSGNode& m_parent;
    InkView m_view;
    std::map<const InkMesh*, std::unique_ptr<QSGGeometryNode>> m_nodes; // which take themselves out of their parent
};

} // namespace

std::unique_ptr<InkScene> InkScene::under(QSGNode& parent, QQuickItem* item)
{
    if (item && item->window()->rendererInterface()->graphicsApi() == QSGRendererInterface::Software)
        return std::make_unique<InkPictures>(parent, *item);
    return std::make_unique<InkTriangles>(parent);
}
