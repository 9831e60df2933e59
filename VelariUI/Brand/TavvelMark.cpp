/*
 * Draws the mark afresh from two numbers, progress and whiteness. A setter stores a changed value,
 * asks the canvas to repaint and then signals; the canvas reads both numbers back from its mark
 * when it paints. The canvas is a child that geometryChange() keeps larger than the mark on all
 * sides, while the scale still comes from the mark's own size.
 */
#include "VelariUI/Brand/TavvelMark.h"

#include "SceneCore/smoothstep.h"
#include "VelariUI/Appearance/Appearance.h"

#include <QPainter>
#include <QPainterPath>
#include <QQuickPaintedItem>

#include <cmath>
#include <numbers>

namespace {

constexpr double side = 260;                      // of the square that the figures below are laid out for
constexpr QPointF middle(128, 136);               // of the mark in it
constexpr double tileWidth = 57, tileHeight = 51; // from its middle

/// A square of half size 1 with round corners.
const QPainterPath& tile()
{
    static const QPainterPath path = [] {
        // A circle would need about 0.55. With 0.86 each corner passes through 0.82 on both axes
        // instead of 0.71, which is nearer to a square.
        constexpr double bend = 0.86;
        QPainterPath path({0, -1});
        path.cubicTo({bend, -1}, {1, -bend}, {1, 0});
        path.cubicTo({1, bend}, {bend, 1}, {0, 1});
        path.cubicTo({-bend, 1}, {-1, bend}, {-1, 0});
        path.cubicTo({-1, -bend}, {-bend, -1}, {0, -1});
        return path;
    }();
    return path;
}

void paintTile(QPainter& painter, QPointF at, double angle = 0, double squash = 1)
{
    painter.save();
    painter.translate(at);
    painter.rotate(angle * 180 / std::numbers::pi);
    // Painter steps work on the shape in reverse: it is squashed along its own axes, then turned,
    // then moved. Width grows by the factor by which height shrinks, so the area stays the same.
    painter.scale(tileWidth * squash, tileHeight / squash);
    painter.drawPath(tile());
    painter.restore();
}

/// The ribbon between the upper tiles, `grown` from 0 to 1, whose right end is lifted.
QPainterPath ribbon(double left, double right, double top, double grown, double lift)
{
    // The centre of the ribbon and half its thickness there. With left 57, right 197, top 58 and
    // both grown and lift at 1, that is (127, 94) and 3.
    const double x = (left + right) / 2, y = 11 * lift + (top + 108) / 2, half = 13 * grown - 10 * lift;
    QPainterPath path({left + 35, 108 - 23 * grown + 48 * lift});
    path.cubicTo({left + 62, 108 - 22 * grown + 32 * lift}, {x - 10, y - half + 17 * lift}, {x, y - half});
    path.cubicTo({x + 10, y - half - 17 * lift}, {right - 60, top - 26 * grown}, {right - 34, top - 26 * grown});
    path.lineTo(right - 32, top + 25 * grown);
    path.cubicTo({right - 56, top + 25 * grown}, {x + 11, y + half - 16 * lift}, {x, y + half});
    path.cubicTo({x - 11, y + half + 16 * lift}, {left + 54, 108 + 35 * grown + 11 * lift},
                 {left + 31, 108 + 35 * grown});
    path.setFillRule(Qt::WindingFill);
    return path;
}

QColor ink(double whiteness)
{
    const QColor own = studioColor(0x13302B);
    // Moves each part towards 255 by the given share: 55 at a whiteness of 0.5 becomes 155.
    const auto mixed = [=](int part) { return qRound(part + whiteness * (255 - part)); };
    return {mixed(own.red()), mixed(own.green()), mixed(own.blue())};
}

class Canvas : public QQuickPaintedItem
{
public:
    explicit Canvas(TavvelMark& mark) : QQuickPaintedItem(&mark), m_mark(mark) { setAntialiasing(true); }

    void paint(QPainter* painter) override;

private:
    TavvelMark& m_mark;
};

void Canvas::paint(QPainter* painter)
{
    const double progress = m_mark.progress();
    // Zero at both ends and 1 halfway, so whatever depends on it is gone at rest and when
    // complete.
    const double swell = std::sin(std::numbers::pi * progress);
    const double lift = progress * (1 + 0.12 * swell);
    const double grown = smoothstep(progress / 0.44);
    const double squash = 1 + 0.04 * swell;
    const double left = tileWidth + 5 * swell, right = 191 + 6 * progress, top = 108 - 50 * lift;

    // Taken from the mark, not from the canvas, whose margin would make the drawing too large.
    const double unit = std::min(m_mark.width(), m_mark.height()) / side;
    painter->translate(width() / 2, height() / 2);
    painter->scale(unit, unit);
    painter->translate(-middle);
    painter->setPen(Qt::NoPen);
    painter->setBrush(ink(m_mark.whiteness()));

    if (grown > 0) {
        painter->setOpacity(smoothstep(grown / 0.32));
        painter->drawPath(ribbon(left, right, top, grown, lift));
        painter->setOpacity(1);
    }
    // The tiles follow at full opacity, so they cover the ribbon's ends while it is still fading
    // in.
    paintTile(*painter, {left, 108 - 2 * swell}, -0.035 * swell, squash);
    paintTile(*painter, {right, top}, 0.212 * progress, squash);
    paintTile(*painter, {tileWidth, 218});
    paintTile(*painter, {191, 218 - 5 * swell}, 0, squash);
}

} // namespace

// The canvas only keeps the reference here, as progress and whiteness are not yet initialised.
// Being a child, it is deleted with the mark.
TavvelMark::TavvelMark(QQuickItem* parent) : QQuickItem(parent), m_canvas(new Canvas(*this)) {}

void TavvelMark::setProgress(double progress)
{
    if (m_progress == progress)
        return;
    m_progress = progress;
    m_canvas->update();
    emit progressChanged();
}

void TavvelMark::setWhiteness(double whiteness)
{
    if (m_whiteness == whiteness)
        return;
    m_whiteness = whiteness;
    m_canvas->update();
    emit whitenessChanged();
}

void TavvelMark::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    // A mark of 130 by 130 gets a margin of 7. It is equal on all sides, so both centres coincide.
    const double margin = std::ceil(0.05 * std::min(width(), height()));
    m_canvas->setPosition({-margin, -margin});
    m_canvas->setSize({width() + 2 * margin, height() + 2 * margin});
}
