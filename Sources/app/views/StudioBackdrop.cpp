#include "app/views/StudioBackdrop.h"

#include "platform/Worker.h"
#include "SceneCore/brindor_scene.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"

#include <QCoroTimer>
#include <QQuickWindow>
#include <QSGImageNode>

using namespace std::chrono_literals;

namespace {

QImage ambience(const VelariAppearance& appearance, QSize pixels)
{
    // Backdrops that look the same share their picture, which is as large as the window.
    static std::pair<VelariAppearance, QImage> last;
    if (last.first == appearance && last.second.size() == pixels)
        return last.second;
    const VelariPalette& palette = appearance.palette();
    QImage picture(pixels, QImage::Format_RGBX8888);
    const BREPalette colors{palette.base, palette.ambient, palette.reflected, palette.warm};
    const bool painted = bre_render_ambience(quint32(pixels.width()), quint32(pixels.height()), colors, picture.bits(),
                                             size_t(picture.sizeInBytes()));
    // As screens hold it: anything else would be converted for every picture that is drawn without a graphics card.
    last = {appearance, painted ? std::move(picture).convertToFormat(QImage::Format_RGB32) : QImage()};
    return last.second;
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
    constexpr double most = 4'000'000;
    const double factor = std::min(std::sqrt(most / std::max(size.width() * size.height(), 1.0)), pixelsPerPoint);
    return QSize(int(size.width() * factor), int(size.height() * factor)).expandedTo({1, 1});
}

void StudioBackdrop::paint()
{
    update();
    if (!window())
        return;
    const Wanted wanted{VelariTheme::appearance(), pixels(size(), window()->effectiveDevicePixelRatio())};
    const bool resized = !m_picture.isNull() && m_appearance == wanted.appearance;
    m_painting.start(wanted, [this, wanted, resized](std::stop_token stopped) -> QCoro::Task<> {
        const QCoro::Task<> settled = QCoro::sleepFor(resized ? 120ms : 0ms);
        co_await settled;
        if (stopped.stop_requested())
            co_return;
        const auto painting = painter().run([wanted, stopped] {
            return stopped.stop_requested() ? QImage() : ambience(wanted.appearance, wanted.pixels);
        });
        const QImage picture = co_await painting;
        if (stopped.stop_requested() || picture.isNull())
            co_return;
        m_picture = picture;
        m_appearance = wanted.appearance;
        update();
    });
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
}

QSGNode* StudioBackdrop::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = static_cast<QSGImageNode*>(old);
    if (!node) {
        node = window()->createImageNode();
        node->setOwnsTexture(true);
        node->setFiltering(QSGTexture::Nearest);
        m_shown = 0;
    }
    // Dark light behind a light page would be worse than none.
    const VelariAppearance appearance = VelariTheme::appearance();
    QImage picture = m_picture;
    if (picture.isNull() || m_appearance.scheme() != appearance.scheme()) {
        picture = QImage(1, 1, QImage::Format_RGB32);
        picture.fill(appearance.base());
    }
    if (std::exchange(m_shown, picture.cacheKey()) != picture.cacheKey())
        node->setTexture(window()->createTextureFromImage(picture));
    node->setRect(boundingRect());
    return node;
}
