/*
 * Covers a change of appearance with a picture of the window that fades out. The store's first
 * signal comes while the old colours still stand, so the picture is taken then; the second starts
 * the fade. m_oldPicture also serves as the state: while it is null, there is nothing to fade.
 */
#include "VelariUI/Appearance/VelariThemeTransition.h"

#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Motion/Motion.h"
#include "VelariUI/SurroundingsType.h"

#include <QQmlEngine>
#include <QQuickWindow>
#include <QSGImageNode>

VelariThemeTransition::VelariThemeTransition(QQuickItem* parent) : QQuickItem(parent), m_fading(this, "opacity")
{
    setFlag(ItemHasContents);
    setVisible(false);
    // Above popups too, whose layer lies in the window itself and has 1000001.
    setZ(2000000);
    const auto rise = [this] {
        if (window())
            setParentItem(window()->contentItem());
    };
    // Queued, so that the item changes its parent only after the move that caused the signal is
    // complete.
    connect(this, &QQuickItem::windowChanged, this, rise, Qt::QueuedConnection);
    m_fading.setStartValue(1);
    m_fading.setEndValue(0);
    m_fading.setDuration(int(VelariMotion::themeChange.duration * 1000));
    m_fading.setEasingCurve(VelariMotion::themeChange.easing());
    connect(&m_fading, &QPropertyAnimation::finished, this, [this] {
        setVisible(false);
        // Frees the picture and lets fade() return early if the next change takes none.
        m_oldPicture = {};
    });
    auto& store = VelariAppearanceStore::shared();
    connect(&store, &VelariAppearanceStore::currentWillChange, this, &VelariThemeTransition::keepOldPicture);
    connect(&store, &VelariAppearanceStore::currentChanged, this, &VelariThemeTransition::fade);
}

void VelariThemeTransition::keepOldPicture()
{
    const bool animated = !SurroundingsType::create(qmlEngine(this), nullptr)->reducedMotion();
    if (animated && window() && window()->isExposed())
        m_oldPicture = window()->grabWindow();
}

void VelariThemeTransition::fade()
{
    if (m_oldPicture.isNull())
        return;
    m_fading.stop(); // it may be on its way from an appearance before
    setOpacity(1);
    setVisible(true);
    update();
    m_fading.start();
}

QSGNode* VelariThemeTransition::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (m_oldPicture.isNull() && !old)
        return nullptr; // an image node without a picture can't be drawn
    auto* node = static_cast<QSGImageNode*>(old);
    if (!node) {
        node = window()->createImageNode();
        // The node then deletes its texture when it gets another or is destroyed.
        node->setOwnsTexture(true);
    }
    // Once the picture is dropped, an existing node keeps its last texture.
    if (!m_oldPicture.isNull())
        node->setTexture(window()->createTextureFromImage(m_oldPicture));
    node->setRect(boundingRect());
    return node;
}
