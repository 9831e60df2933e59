/*
 * Keeps one picture of soft light per backdrop and shows it as a texture stretched over the item.
 * Changes of appearance, size, window, pixel ratio or home page go to paint(), which lets the
 * worker paint and stores the result later; becoming visible in an exposed window takes
 * paintAtOnce(), which waits for it. updatePaintNode() shows the picture that is there, or one
 * plain color while none fits. m_appearance belongs to m_picture and is set with it, since both
 * methods and the node judge the picture by it.
 */
#include "app/views/StudioBackdrop.h"

#include "dashboard/views/DashboardContours.h"
#include "platform/Worker.h"
#include "SceneCore/brindor_scene.h"
#include "VelariUI/Appearance/Alpha.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Ink/InkBrush.h"
#include "VelariUI/Layout/Tokens.h"

#include <QCoroTimer>
#include <QPainter>
#include <QQuickWindow>
#include <QSGImageNode>

using namespace std::chrono_literals;

namespace {

QImage ambience(const VelariPalette& palette, QSize pixels)
{
    // Four bytes a pixel leave no padding between rows, so the renderer can fill the picture as
    // one block.
    QImage picture(pixels, QImage::Format_RGBX8888);
    const BREPalette colors{palette.base, palette.ambient, palette.reflected, palette.warm};
    if (!bre_render_ambience(quint32(pixels.width()), quint32(pixels.height()), colors, picture.bits(),
                             size_t(picture.sizeInBytes())))
        return {};
    // As screens hold it: anything else would be converted for every picture that is drawn without a graphics card.
    return std::move(picture).convertToFormat(QImage::Format_RGB32);
}

/// Makes it the page of the home screen.
void layHome(QImage& picture, const VelariAppearance& appearance, QSizeF size)
{
    // The temporary painter ends with this statement, so it is no longer active on the picture
    // when the ink brush begins.
    QPainter(&picture).fillRect(picture.rect(), withAlpha(appearance.base(), VelariAlpha::coverShade));
    const QColor ink = studioColor(VelariTokens::hex(VelariTokens::Ink::muted, appearance.light()));
    // The contours are laid out in the item's own units. The scale turns them into pixels: 2 for a
    // picture 2000 wide on an item 1000 wide.
    InkBrush(picture, {}, picture.width() / size.width()).paint(dashboardContours(size, ink), 0, 1);
}

/// Pictures are painted one after another, apart from what people see move.
Worker& painter()
{
    static Worker worker;
    return worker;
}

} // namespace

StudioBackdrop::StudioBackdrop(QQuickItem* parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, &StudioBackdrop::paint);
}

QSize StudioBackdrop::pixels(QSizeF size, double pixelsPerPoint)
{
    // A limit on the area, not on a side. 4000 × 2000 at a ratio of 2 gets the factor √0.5 ≈ 0.707
    // and becomes 2828 × 1414; 1000 × 500 could have 2.83, but the screen's 2 is smaller and wins.
    // An empty size counts as an area of 1, which avoids a division by zero, and still gives one
    // pixel.
    constexpr double most = 4'000'000;
    const double factor = std::min(std::sqrt(most / std::max(size.width() * size.height(), 1.0)), pixelsPerPoint);
    return QSize(int(size.width() * factor), int(size.height() * factor)).expandedTo({1, 1});
}

void StudioBackdrop::setHome(bool home)
{
    if (std::exchange(m_home, home) == home)
        return;
    paint();
    emit homeChanged();
}

StudioBackdrop::Look StudioBackdrop::look() const
{
    // Needs a window: paint() and itemChange() check for one before they come here.
    return {VelariTheme::appearance(), pixels(size(), window()->effectiveDevicePixelRatio()), size(), m_home};
}

/// Only the painter calls this.
StudioBackdrop::Picture StudioBackdrop::painted(const Look& look)
{
    // Backdrops that look the same share their picture.
    static std::pair<Look, std::weak_ptr<const QImage>> last;
    // The picture is held weakly, so its memory goes with the last backdrop that uses it. An equal
    // look alone is then not enough, and it is painted again.
    if (last.first == look)
        if (Picture picture = last.second.lock())
            return picture;
    QImage picture = ambience(look.appearance.palette(), look.pixels);
    if (look.home && !picture.isNull())
        layHome(picture, look.appearance, look.size);
    // A failed rendering becomes a null image behind a valid pointer. It passes the check in
    // paint(), and updatePaintNode() shows the plain color for it.
    const auto made = std::make_shared<const QImage>(std::move(picture));
    last = {look, made};
    return made;
}

void StudioBackdrop::paint()
{
    // Asked for even if nothing will be painted: a picture of the wrong scheme has to give way to
    // the plain color at once.
    update();
    if (!window() || !isVisible() || size().isEmpty())
        return;
    const Look wanted = look();
    // With the appearance unchanged the old picture can be stretched for a while, so a window
    // being resized is given 120 ms to settle. A change of home waits as long; a new appearance or
    // a missing picture does not wait.
    const bool resized = m_picture && m_appearance == wanted.appearance;
    m_painting.start(wanted, [this, wanted, resized](std::stop_token stopped) -> QCoro::Task<> {
        const QCoro::Task<> settled = QCoro::sleepFor(resized ? 120ms : 0ms);
        co_await settled;
        if (stopped.stop_requested())
            co_return;
        // The job may have queued behind others, so it asks again before the costly part. The
        // empty picture it then returns ends the task below.
        const auto painting =
            painter().run([wanted, stopped] { return stopped.stop_requested() ? Picture() : painted(wanted); });
        const Picture picture = co_await painting;
        if (stopped.stop_requested() || !picture)
            co_return;
        m_picture = picture;
        m_appearance = wanted.appearance;
        update();
    });
}

/// Takes less than a frame, while a plain page in between would be seen.
void StudioBackdrop::paintAtOnce()
{
    const Look wanted = look();
    // Blocks this thread until the worker is done, including with what was queued before.
    m_picture = painter().run([wanted] { return painted(wanted); }).result();
    m_appearance = wanted.appearance;
    update();
}

void StudioBackdrop::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    paint();
}

void StudioBackdrop::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemSceneChange || change == ItemDevicePixelRatioHasChanged)
        paint();
    if (change != ItemVisibleHasChanged)
        return;
    if (!data.boolValue) {
        // Comes before the reset, or a painting that is still under way could bring the picture
        // back to a hidden item.
        m_painting.cancel();
        m_picture.reset();
        update();
    } else if (window() && window()->isExposed() && !size().isEmpty()) {
        paintAtOnce();
    } else {
        paint();
    }
}

QSGNode* StudioBackdrop::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (!isVisible()) { // it would keep the picture
        delete old;
        return nullptr;
    }
    auto* node = static_cast<QSGImageNode*>(old);
    if (!node) {
        node = window()->createImageNode();
        // The node deletes its texture when it gets another one or is deleted itself.
        node->setOwnsTexture(true);
        // On a very large screen the picture has fewer pixels. To smooth it costs nothing but without a graphics card.
        const bool software = window()->rendererInterface()->graphicsApi() == QSGRendererInterface::Software;
        node->setFiltering(software ? QSGTexture::Nearest : QSGTexture::Linear);
        // A new node has no texture yet. Zero differs from the key of any real image, so the
        // comparison below uploads one.
        m_shown = 0;
    }
    // Dark light behind a light page would be worse than none.
    const VelariAppearance appearance = VelariTheme::appearance();
    // The copy shares its pixels and its cache key with m_picture, so an unchanged picture isn't
    // uploaded again.
    QImage picture = m_picture ? *m_picture : QImage();
    if (picture.isNull() || m_appearance.scheme() != appearance.scheme()) {
        picture = QImage(1, 1, QImage::Format_RGB32);
        picture.fill(appearance.base());
    }
    if (std::exchange(m_shown, picture.cacheKey()) != picture.cacheKey())
        node->setTexture(window()->createTextureFromImage(picture));
    node->setRect(boundingRect());
    return node;
}
