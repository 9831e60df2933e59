#include "app/views/WindowCutout.h"

#include <QQuickWindow>

namespace {

/// Larger than any window, and small enough for X11 on screens that show everything four times as large. GNOME would go
/// on showing only what was cut out if the window had no shape at all again.
constexpr QRect whole(0, 0, 16'000, 16'000);

} // namespace

void WindowCutout::cut()
{
    if (!window() || !m_seen || (!isVisible() && !m_cut))
        return;
    m_cut = true;
    window()->setMask(isVisible() ? mapRectToScene(boundingRect()).toAlignedRect() : whole);
}

void WindowCutout::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    cut();
}

void WindowCutout::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged)
        cut();
    if (change == ItemSceneChange && data.window) {
        // GNOME on X11 keeps no more of a shape than lies in the window when that is set.
        connect(data.window, &QWindow::widthChanged, this, &WindowCutout::cut);
        connect(data.window, &QWindow::heightChanged, this, &WindowCutout::cut);
        // Wayland wants nothing to be said of a window before its first picture.
        const auto begin = [this] {
            m_seen = true;
            cut();
        };
        connect(data.window, &QQuickWindow::frameSwapped, this, begin, Qt::SingleShotConnection);
    }
}
