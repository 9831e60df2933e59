/*
 * Draws the plate of the book as it flows into a panel, with light rising in it. The transform in
 * paint() leads from the book's units to the item, and its inverse brings the panel into those
 * units, where path() blends each point of the plate's outline with one on a rounded rectangle.
 * Each frame follows from the properties and the item's size alone, so a change merely asks for a
 * repaint.
 */
#include "entry/book/views/EntryWave.h"

#include "entry/book/BookLeaf.h"
#include "entry/book/views/BookDrawing.h"
#include "entry/book/views/EntryLight.h"
#include "SceneCore/smoothstep.h"

#include <QPainter>

EntryWave::EntryWave(QQuickItem* parent) : PassingPicture(parent)
{
    setAntialiasing(true);
    connect(this, &EntryWave::changed, this, [this] { update(); });
}

double EntryWave::lightProgress(double seconds) { return smoothstep((seconds - 0.3) / 0.52); }

QPainterPath EntryWave::path(const QRectF& target, double seconds)
{
    const double left = target.left(), right = target.right(), top = target.top(), bottom = target.bottom();
    const double r = std::min({0.08 * target.width(), 0.08 * target.height(), 64.0});
    // The parts of the outline leave one after another.
    const double first = smoothstep((seconds - 0.2) / 0.4), second = smoothstep((seconds - 0.26) / 0.39);
    const double third = smoothstep((seconds - 0.3) / 0.39), last = smoothstep((seconds - 0.3) / 0.44);
    // At way 0 the target drops out, which is why an empty one will do for the plate at rest.
    const auto to = [](double x, double y, double targetX, double targetY, double way) {
        return QPointF(x + way * (targetX - x), y + way * (targetY - y));
    };
    const auto side = [&](double x, double y, double share, double way) { // on the right edge of the target
        return to(x, y, right, top + share * target.height(), way);
    };

    const QPointF start = to(74, 12, left + r, top, last);
    QPainterPath path(start);
    path.lineTo(to(490, 12, right - r, top, second));
    path.cubicTo(to(575, 12, right - 0.4 * r, top, second), to(588, 105, right, top + 0.4 * r, second),
                 to(504, 157, right, top + r, second));
    path.cubicTo(side(402, 224, 0.21, second), side(462, 300, 0.31, first), side(533, 349, 0.39, first));
    path.cubicTo(side(695, 462, 0.51, first), side(586, 572, 0.63, third), side(501, 636, 0.71, third));
    path.cubicTo(side(442, 684, 0.76, third), side(464, 744, 0.85, third), to(464, 817, right, bottom - r, third));
    path.quadTo(to(464, 887, right, bottom, third), to(390, 887, right - r, bottom, third));
    path.lineTo(to(74, 887, left + r, bottom, last));
    path.quadTo(to(10, 887, left, bottom, last), to(10, 823, left, bottom - r, last));
    path.lineTo(to(10, 76, left, top + r, last));
    path.quadTo(to(10, 12, left, top, last), start);
    path.setFillRule(Qt::WindingFill);
    return path;
}

void EntryWave::paint(QPainter* painter)
{
    const double scale = m_source.width() / (m_compact ? BookLeaf::frame.height() : BookLeaf::frame.width());
    // Without a width the transform could not be inverted below; the negated test also turns away
    // NaN.
    if (!(scale > 0))
        return;
    // On its side, the book turns about the top right corner of its place: a point (x, y) lands at
    // (right - scale * y, top + scale * x).
    QTransform place = QTransform::fromTranslate(m_compact ? m_source.right() : m_source.left(), m_source.top());
    if (m_compact)
        place.rotate(90);
    place.scale(scale, scale);

    QRectF target = place.inverted().mapRect(boundingRect().adjusted(0, m_above, 0, 0));
    // The target starts smaller than the panel, by 9 % and 5.5 % at each side, and reaches its
    // full size at 0.85 seconds.
    const double missing = 1 - smoothstep((m_seconds - 0.35) / 0.5);
    const double wide = missing * 0.09 * target.width(), high = missing * 0.055 * target.height();
    target.adjust(wide, high, -wide, -high);

    const double light = lightProgress(m_seconds);
    if (light < 1) {
        const QTransform before = painter->transform();
        painter->setTransform(place, true);
        BookDrawing().plate(*painter, target, m_seconds);
        painter->setTransform(before);
    }
    if (light > 0) {
        painter->setOpacity(light);
        const EntryLight::Picture picture = EntryLight::picture(size().toSize());
        // The path is mapped rather than the painter, because the picture fills it as a texture,
        // which would otherwise be scaled and turned with the book.
        painter->fillPath(place.map(path(target, m_seconds)), *picture);
        m_kept = picture;
    }
}
