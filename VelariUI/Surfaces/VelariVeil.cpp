#include "VelariUI/Surfaces/VelariVeil.h"

#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Layout/Tokens.h"
#include "VelariUI/Pictures/PictureNode.h"
#include "VelariUI/Pictures/ScreenPlace.h"

#include <QPainter>
#include <QSGRectangleNode>

#include <climits>

namespace {

// In pixels. Qt would spread what is higher over several threads, and waking those takes longer than the work.
constexpr int tileHeight = 60;
constexpr int wide = 1 << 20;
constexpr int smallTile = 256; ///< the width, where much would be drawn anew otherwise
constexpr int smallTilesAtOnce = 14;

int cornerSize(double ratio) { return int(std::ceil(VelariTheme::radius * ratio)); }
int lineWidth(double ratio) { return int(std::lround(VelariStroke::focus * ratio)); }

QMatrix4x4 moved(QPointF way)
{
    QMatrix4x4 matrix;
    matrix.translate(float(way.x()), float(way.y()));
    return matrix;
}

/// Fills a region with tiles, the lowest first: the processor still has the pixels at hand that were drawn last.
QList<QRect> tiles(const QRegion& region, int width = wide)
{
    const QRect all = region.boundingRect();
    QList<QRect> tiles;
    for (int y = all.bottom() / tileHeight; y >= all.top() / tileHeight; --y)
        for (int x = all.left() / width; x <= all.right() / width; ++x)
            for (const QRect& part : region.intersected(QRect(x * width, y * tileHeight, width, tileHeight)))
                tiles.append(part);
    return tiles;
}

/// A colour on some pixels of an item.
class ColorNode : public QSGTransformNode // or software drawing wouldn't know where tiles lie that come later
{
public:
    ColorNode(QQuickWindow& window, double ratio) : m_window(window), m_ratio(ratio) { setFlag(UsePreprocess); }

    /// Changes no more than so many tiles, and none that is right already. Returns whether all are then.
    bool fill(QList<QRect> places, const QColor& color, int most = INT_MAX)
    {
        std::vector<Tile*> empty;
        for (Tile& tile : m_tiles) {
            if (tile.node->color() == color && places.removeOne(tile.place))
                continue;
            if (!tile.place.isEmpty() && most-- > 0)
                show(tile, {}, color);
            if (tile.place.isEmpty())
                empty.push_back(&tile);
        }
        for (; !places.isEmpty() && most > 0; --most) {
            if (empty.empty()) {
                m_tiles.push_back({m_window.createRectangleNode(), {}});
                appendChildNode(m_tiles.back().node);
                show(m_tiles.back(), places.takeFirst(), color);
            } else {
                show(*empty.back(), places.takeFirst(), color);
                empty.pop_back();
            }
        }
        return most >= 0 && places.isEmpty();
    }
    void preprocess() override // the page may have scrolled by parts of a pixel
    {
        const QMatrix4x4 shift = moved(ScreenPlace::of(*this, m_ratio).toPixel() / m_ratio);
        if (matrix() != shift)
            setMatrix(shift);
    }

private:
    struct Tile {
        QSGRectangleNode* node; ///< a child
        QRect place;
    };

    void show(Tile& tile, const QRect& place, const QColor& color)
    {
        tile.place = place;
        tile.node->setRect(QRectF(QPointF(place.topLeft()) / m_ratio, QSizeF(place.size()) / m_ratio));
        if (tile.node->color() != color)
            tile.node->setColor(color);
    }

    QQuickWindow& m_window;
    const double m_ratio;
    std::vector<Tile> m_tiles;
};

/// The corner of a frame, on its side `right` and `bottom`.
PictureSource corner(bool right, bool bottom, const QColor& color, const QColor& line)
{
    const auto paint = [=](double pixels) {
        const int size = cornerSize(pixels);
        const QPoint place(right ? -size : 0, bottom ? -size : 0);
        QImage picture(size, size, QImage::Format_ARGB32_Premultiplied);
        picture.fill(Qt::transparent);
        QPainter painter(&picture);
        painter.setRenderHint(QPainter::Antialiasing);
        const auto rounded = [&](double inset) {
            QPainterPath path;
            const double radius = VelariTheme::radius * pixels - inset;
            path.addRoundedRect(QRectF(place, 2 * picture.size()).adjusted(inset, inset, -inset, -inset), radius,
                                radius);
            return path;
        };
        const QPainterPath inside = rounded(lineWidth(pixels));
        painter.fillPath(inside, color);
        painter.fillPath(rounded(0) - inside, line);
        return PictureSource::Painted{picture, place};
    };
    return {{qHashMulti(4, right, bottom, color.rgba(), line.rgba()), 0}, paint};
}

/// A frame with its colour, on a screen with so many pixels in a point.
class Plate : public QSGTransformNode
{
public:
    Plate(QQuickWindow& window, double ratio)
        : m_ratio(ratio), m_inside(*new ColorNode(window, ratio)), m_lines(*new ColorNode(window, ratio))
    {
        appendChildNode(&m_inside);
        appendChildNode(&m_lines);
        for (Corner& corner : m_corners) {
            corner = {new QSGTransformNode, new PictureNode(window)};
            corner.place->appendChildNode(corner.picture);
            appendChildNode(corner.place);
        }
    }

    double ratio() const { return m_ratio; }

    /// Changes only so many tiles of the colour, of that width. Returns whether all of it is there then.
    bool show(const QRect& frame, const QColor& color, const QColor& line, int width, int most)
    {
        const int size = cornerSize(m_ratio), edge = lineWidth(m_ratio);
        const QRegion straight = QRegion(frame.adjusted(size, 0, -size, 0)) + frame.adjusted(0, size, 0, -size);
        const QRect inside = frame.adjusted(edge, edge, -edge, -edge);
        QColor thin = line; // software drawing would cut all that lies below opaque lines in pieces around them
        thin.setAlpha(std::min(line.alpha(), 254));
        m_lines.fill(tiles(straight - inside), thin);

        const bool painted = std::exchange(m_colors, {color, line}) == std::pair(color, line);
        for (std::size_t i = 0; i < m_corners.size(); ++i) {
            const bool right = i % 2 == 1, bottom = i / 2 == 1;
            const QPoint place(frame.x() + right * frame.width(), frame.y() + bottom * frame.height());
            const QMatrix4x4 way = moved(QPointF(place) / m_ratio);
            if (m_corners[i].place->matrix() != way)
                m_corners[i].place->setMatrix(way);
            if (!painted)
                m_corners[i].picture->show(corner(right, bottom, color, line));
        }
        return m_inside.fill(tiles(straight & inside, width), color, most);
    }

private:
    struct Corner {
        QSGTransformNode* place = nullptr;
        PictureNode* picture = nullptr; ///< its child
    };

    const double m_ratio;
    ColorNode &m_inside, &m_lines;
    std::array<Corner, 4> m_corners;
    std::pair<QColor, QColor> m_colors;
};

} // namespace

VelariVeil::VelariVeil(QQuickItem* parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &VelariVeil::changed, this, &QQuickItem::update);
}

QSGNode* VelariVeil::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    const double ratio = window()->effectiveDevicePixelRatio();
    const QRect frame = QRectF(m_frame.topLeft() * ratio, m_frame.size() * ratio).toRect();
    auto* plate = static_cast<Plate*>(old);
    if (plate && (frame.isEmpty() || plate->ratio() != ratio)) {
        delete plate;
        plate = nullptr;
    }
    if (frame.isEmpty())
        return nullptr;
    const bool software = window()->rendererInterface()->graphicsApi() == QSGRendererInterface::Software;
    const bool inSteps = m_moves && software;
    const int atOnce = !inSteps ? INT_MAX : plate ? smallTilesAtOnce : 0;
    if (!plate)
        plate = new Plate(*window(), ratio);
    if (!plate->show(frame, m_color, m_line, inSteps ? smallTile : wide, atOnce))
        QMetaObject::invokeMethod(this, &QQuickItem::update, Qt::QueuedConnection);
    return plate;
}
