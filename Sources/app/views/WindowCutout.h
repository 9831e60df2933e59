#pragma once

#include <QQuickItem>

/// Reduces its window to the place of this item, as long as that can be seen. What lies behind the rest of the window
/// can be used there. The window itself keeps its place, so nothing in it jumps.
class WindowCutout : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    using QQuickItem::QQuickItem;

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    void cut();

    bool m_seen = false; ///< the window has shown a picture
    bool m_cut = false;  ///< the window has a shape since
};
