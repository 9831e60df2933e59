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

PictureNode::PictureNode(QQuickWindow& window, int pieces) : m_window(window)
{
    setFlag(UsePreprocess);
    // They have to be there from the beginning: software drawing wouldn't know the place of a node that comes later.
    m_shared = Shared::find(window, nothing(), 1);
    for (int i = 0; i < pieces; ++i) {
        m_pieces.push_back(window.createImageNode());
        m_pieces.back()->setTexture(m_shared->texture.get());
        appendChildNode(m_pieces.back());
    }
}

void PictureNode::show(PictureSource source) { show(std::move(source), {}); }

void PictureNode::show(PictureSource source, QSizeF stretched)
{
    if (m_source.key != source.key)
        m_pixels = 0;
    m_source = std::move(source);
    m_stretched = stretched;
    markDirty(DirtyMaterial);
}

PictureNode::Piece PictureNode::piece(int index) const
{
    const QSizeF size = m_shared->size;
    if (m_stretched.isEmpty()) {
        const double height = std::ceil(size.height() / pieces()), top = std::min(index * height, size.height());
        const QRectF strip(0, top, size.width(), std::min(height, size.height() - top));
        return {strip, strip};
    }
    struct Side {
        double from, length, place, covered;
    };
    const auto side = [](int index, double painted, double wanted) -> Side {
        const double whole = std::max(1.0, std::round(wanted));
        const double corner = std::floor((std::min(painted, whole) - 1) / 2); // a pixel at least is left between them
        switch (index) {
        case 0: return {0, corner, 0, corner};
        case 1: return {corner, painted - 2 * corner, corner, whole - 2 * corner};
        default: return {painted - corner, corner, whole - corner, corner};
        }
    };
    const Side x = side(index % 3, size.width(), m_pixels * m_stretched.width());
    const Side y = side(index / 3, size.height(), m_pixels * m_stretched.height());
    return {{x.from, y.from, x.length, y.length}, {x.place, y.place, x.covered, y.covered}};
}

void PictureNode::preprocess()
{
    const ScreenPlace now = ScreenPlace::of(*this, m_window.effectiveDevicePixelRatio()); // of the screen it is on now
    if (now.pixels <= 0)
        return;
    if (m_pixels != now.pixels) {
        m_pixels = now.pixels;
        const auto shared = Shared::find(m_window, m_source, m_pixels);
        for (QSGImageNode* image : m_pieces)
            image->setTexture(shared->texture.get());
        m_shared = shared;
    }
    // On whole pixels a picture is as sharp as it was painted. There, and only there, Qt also draws it ten times as
    // fast without a graphics card, as long as it isn't to smooth anything.
    const auto filtering = now.upright ? QSGTexture::Nearest : QSGTexture::Linear;
    const QPointF corner = m_shared->corner + (now.upright ? now.toPixel() : QPointF());
    for (int i = 0; i < pieces(); ++i) {
        QSGImageNode& image = *m_pieces[std::size_t(i)];
        const auto [part, place] = piece(i);
        const QRectF rect((corner + place.topLeft()) / m_pixels, place.size() / m_pixels);
        if (image.filtering() != filtering) // or it would be drawn anew for every picture of the window
            image.setFiltering(filtering);
        if (image.sourceRect() != part)
            image.setSourceRect(part);
        if (image.rect() != rect)
            image.setRect(rect);
    }
}
