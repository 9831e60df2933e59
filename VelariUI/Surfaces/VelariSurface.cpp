/*
 * Turns an outline into a mesh that a subclass paints, and shows its picture. Whatever alters the
 * look goes through the changed signal, which sets a flag and asks for an update; the next paint
 * clears the flag and rebuilds the mesh. A property that paint depends on therefore has to emit
 * changed.
 */
#include "VelariUI/Surfaces/VelariSurface.h"

#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/SurroundingsType.h"

#include <QQmlEngine>

VelariSurface::VelariSurface(QQuickItem* parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, &VelariSurface::changed);
    connect(this, &VelariSurface::changed, this, [this] {
        m_changed = true;
        update();
    });
}

bool VelariSurface::opaque() const { return m_surroundings && m_surroundings->reducedTransparency(); }

double VelariSurface::shadowStrength() const { return m_onPaper || VelariTheme::appearance().light() ? 0.4 : 1; }

void VelariSurface::componentComplete()
{
    QQuickItem::componentComplete();
    // The engine is known only once the component is complete. Until then opaque() answers false.
    m_surroundings = SurroundingsType::create(qmlEngine(this), nullptr);
    connect(m_surroundings, &Surroundings::reducedTransparencyChanged, this, &VelariSurface::changed);
}

void VelariSurface::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        emit changed();
}

QSGNode* VelariSurface::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    // An update without a change keeps the node and its picture.
    if (old && !m_changed)
        return old;
    m_changed = false;

    SurfaceMesh mesh;
    const auto outline =
        m_outline.isEmpty() ? VelariOutline::rounded(boundingRect(), m_radius) : VelariOutline::of(m_outline);
    // Painters are given portions of the frame, which can't be reckoned without an area. The mesh
    // then stays empty and the node is removed.
    if (outline.frame().width() > 0 && outline.frame().height() > 0)
        paint(mesh, outline);
    auto* node = static_cast<PictureNode*>(old);
    if (node && (mesh.isEmpty() || node->pieces() != strips())) {
        delete node;
        node = nullptr;
    }
    if (mesh.isEmpty())
        return nullptr;
    if (!node)
        node = new PictureNode(*window(), strips());
    node->show(mesh.picture());
    return node;
}

VelariLighting::ContactShadow contactShadow(double lift, double support, double pressure)
{
    // Negative pressure counts as none, or it would widen the shadow. A lift of 1 alone gives a
    // radius of 19 and a y of 10.
    pressure = std::max(pressure, 0.0);
    return {.radius = std::max(0.0, 8 + 11 * lift - 2.2 * support - 1.6 * pressure),
            .y = 5 + 5 * lift - 2.4 * support - 1.3 * pressure};
}
