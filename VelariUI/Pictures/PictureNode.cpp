#include "VelariUI/Pictures/PictureNode.h"

#include "VelariUI/Pictures/ScreenPlace.h"

#include <QMutex>

#include <map>

/// A picture as a window holds it.
struct PictureNode::Shared {
    std::unique_ptr<QSGTexture> texture;
    QPointF corner;
    QSizeF size;

    /// Made anew unless a node of the window shows it already.
    static std::shared_ptr<const Shared> find(QQuickWindow& window, const PictureSource& source, double pixels);
};

namespace {

/// Leaves out what is clear around a picture, which takes time to draw. A pixel of it stays, so that edges are as soft
/// as before where the picture is smoothed.
PictureSource::Painted trimmed(PictureSource::Painted painted)
{
    const QImage& image = painted.image;
    QRect seen;
    for (int y = 0; y < image.height(); ++y) {
        const auto *row = reinterpret_cast<const QRgb*>(image.constScanLine(y)), *end = row + image.width();
        const auto isSeen = [](QRgb pixel) { return pixel != 0; };
        if (const auto* first = std::find_if(row, end, isSeen); first != end) {
            const auto* last = end - 1;
            while (!isSeen(*last))
                --last;
            seen |= QRect(QPoint(int(first - row), y), QPoint(int(last - row), y));
        }
    }
    const QRect kept = seen.adjusted(-1, -1, 1, 1) & image.rect();
    if (seen.isEmpty() || kept == image.rect())
        return painted;
    return {image.copy(kept), painted.corner + kept.topLeft()};
}

} // namespace

std::shared_ptr<const PictureNode::Shared> PictureNode::Shared::find(QQuickWindow& window, const PictureSource& source,
                                                                     double pixels)
{
    using Key = std::tuple<QQuickWindow*, double, std::size_t, std::size_t>;
    static QMutex mutex; // each window may draw in a thread of its own
    static std::map<Key, std::weak_ptr<const Shared>> all;
    const Key key{&window, pixels, source.key.first, source.key.second};
    {
        const QMutexLocker lock(&mutex);
        if (const auto known = all[key].lock())
            return known;
    }
    const PictureSource::Painted painted = trimmed(source.paint(pixels));
    auto* made =
        new Shared{std::unique_ptr<QSGTexture>(window.createTextureFromImage(
                       painted.image, {QQuickWindow::TextureHasAlphaChannel, QQuickWindow::TextureCanUseAtlas})),
                   painted.corner, painted.image.size()};
    const std::shared_ptr<const Shared> shared(made, [key](const Shared* unused) {
        const QMutexLocker lock(&mutex);
        all.erase(key);
        delete unused;
    });
    const QMutexLocker lock(&mutex);
    all[key] = shared;
    return shared;
}

namespace {

PictureSource nothing()
{
    return {{}, [](double) {
                QImage empty(1, 1, QImage::Format_ARGB32_Premultiplied);
                empty.fill(Qt::transparent);
                return PictureSource::Painted{empty, {}};
            }};
}

} // namespace

PictureNode::PictureNode(QQuickWindow& window, int strips) : m_window(window)
{
    setFlag(UsePreprocess);
    // They have to be there from the beginning: software drawing wouldn't know the place of a node that comes later.
    m_shared = Shared::find(window, nothing(), 1);
    for (int i = 0; i < strips; ++i) {
        m_strips.push_back(window.createImageNode());
        m_strips.back()->setTexture(m_shared->texture.get());
        appendChildNode(m_strips.back());
    }
}

void PictureNode::show(PictureSource source)
{
    if (m_source.key != source.key)
        m_pixels = 0;
    m_source = std::move(source);
    markDirty(DirtyMaterial);
}

void PictureNode::preprocess()
{
    const ScreenPlace now = ScreenPlace::of(*this, m_window.effectiveDevicePixelRatio()); // of the screen it is on now
    if (now.pixels <= 0)
        return;
    const bool changed = m_pixels != now.pixels;
    if (changed) {
        m_pixels = now.pixels;
        const auto shared = Shared::find(m_window, m_source, m_pixels);
        for (QSGImageNode* strip : m_strips)
            strip->setTexture(shared->texture.get());
        m_shared = shared;
    }
    // On whole pixels a picture is as sharp as it was painted. There, and only there, Qt also draws it ten times as
    // fast without a graphics card, as long as it isn't to smooth anything.
    const auto filtering = now.upright ? QSGTexture::Nearest : QSGTexture::Linear;
    const QPointF shift = now.upright ? now.toPixel() : QPointF();
    const double height = std::ceil(m_shared->size.height() / strips());
    for (int i = 0; i < strips(); ++i) {
        QSGImageNode& strip = *m_strips[std::size_t(i)];
        const double top = std::min(i * height, m_shared->size.height());
        const QRectF part(0, top, m_shared->size.width(), std::min(height, m_shared->size.height() - top));
        const QRectF rect((m_shared->corner + part.topLeft() + shift) / m_pixels, part.size() / m_pixels);
        if (strip.filtering() != filtering) // or it would be drawn anew for every picture of the window
            strip.setFiltering(filtering);
        if (changed)
            strip.setSourceRect(part);
        if (strip.rect() != rect)
            strip.setRect(rect);
    }
}
