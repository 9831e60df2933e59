/*
 * Paints the plate, the turning leaves and the ribbon for the moment it is given. It keeps nothing
 * but its colours, so any moment can be painted in any order. The shapes come from EntryWave and
 * BookLeaf, and leaf() decides which leaves are visible before drawLeaf() paints them. Painter
 * settings are restored after each part, and opacities multiply the one the caller has set.
 */
#include "entry/book/views/BookDrawing.h"

#include "entry/book/BookLeaf.h"
#include "entry/book/views/EntryWave.h"
#include "SceneCore/smoothstep.h"
#include "VelariUI/Appearance/Alpha.h"
#include "VelariUI/Appearance/Appearance.h"
#include "VelariUI/Pictures/SoftShape.h"

#include <QPainter>

#include <cmath>
#include <numbers>

using std::numbers::pi;

namespace {

/// What the painter is told here is forgotten afterwards.
class Aside
{
public:
    explicit Aside(QPainter& painter) : m_painter(painter) { painter.save(); }
    ~Aside() { m_painter.restore(); }
    Q_DISABLE_COPY_MOVE(Aside)

private:
    QPainter& m_painter;
};

// The result is dereferenced at once, so the name has to be one that VelariAppearance knows.
VelariPalette palette(const char* appearance)
{
    return VelariAppearance::fromRawValue(QLatin1String(appearance))->palette();
}

// Alpha isn't carried over: the mixture is opaque.
QColor mixed(const QColor& from, const QColor& to, float way)
{
    return QColor::fromRgbF(std::lerp(from.redF(), to.redF(), way), std::lerp(from.greenF(), to.greenF(), way),
                            std::lerp(from.blueF(), to.blueF(), way));
}

QPen line(const QBrush& ink) { return QPen(ink, BookDrawing::hair); }

/// Where a point of the ribbon is carried to: the tail swings wider than the root, and later.
QPointF drifted(QPointF point, double amount, std::optional<double> time)
{
    if (!time)
        return point;
    constexpr double period = 5; // seconds
    // The tail, at amount 1, trails the root by 1.65 of 2π, about 1.3 of the 5 seconds. The second
    // sine runs twice as fast, so the motion still repeats after one period.
    const double angle = *time * 2 * pi / period - 1.65 * amount;
    const double turn = amount * (0.12 * std::sin(angle) + 0.032 * std::sin(2 * angle + 0.7));
    // Turning about the spine's near end keeps each point's distance from it; the angle stays
    // below 0.152 radians, about 9 degrees.
    const QPointF way = point - BookLeaf::front;
    return BookLeaf::front
           + QPointF(way.x() * std::cos(turn) - way.y() * std::sin(turn),
                     way.x() * std::sin(turn) + way.y() * std::cos(turn));
}

} // namespace

BookDrawing::BookDrawing()
    : deep(studioColor(palette("lagoon").base)),
      jade(studioColor(palette("lagoon").reflected)),
      mint(studioColor(palette("lagoon").accent)),
      light(studioColor(palette("porcelain").surface)),
      gold(studioColor(palette("jade").warm)),
      gleam(studioColor(palette("jade").accent))
{
}

// Spreads the colours evenly, five of them at 0, 0.25, 0.5, 0.75 and 1. It needs at least two, as
// the step is divided by their number less one.
QBrush BookDrawing::gradient(const QList<QColor>& colors, QPointF from, QPointF to)
{
    QLinearGradient gradient(from, to);
    for (int i = 0; i < colors.size(); ++i)
        gradient.setColorAt(double(i) / double(colors.size() - 1), colors[i]);
    return gradient;
}

void BookDrawing::plate(QPainter& painter, const QRectF& target, double seconds) const
{
    const Aside aside(painter);
    const QPainterPath outline = EntryWave::path(target, seconds);
    const double way = smoothstep((seconds - 0.2) / 0.65);
    const QPointF end(440 + way * (0.68 * target.right() - 440), 880 + way * (target.bottom() - 880));
    painter.fillPath(outline, gradient({mint, jade, deep, jade, deep}, way * target.topLeft(), end));
    // Set after the fill, so only the rim fades as the light proceeds.
    painter.setOpacity(painter.opacity() * (1 - EntryWave::lightProgress(seconds)));
    painter.strokePath(outline, line(gradient({light, jade, mint, jade}, {0, 0}, {530, 870})));
}

void BookDrawing::leaf(QPainter& painter, double pages) const
{
    // Up to one page, the first leaf itself is turning and nothing else moves. At 1.5 it lies at
    // progress 1 while a second is halfway over it; at 1.98 it is fully covered and left out; at 2
    // the second takes its place as the landed leaf.
    const double moving = pages > 1 ? pages - std::floor(pages) : 0;
    const double covered = smoothstep((moving - 0.82) / 0.15);
    if (covered < 1) // the one that has landed, until the next lies on it
        drawLeaf(painter, std::min(pages, 1.0), 1 - covered, (1 - covered) * smoothstep((moving - 0.75) / 0.15));
    if (moving > 0)
        drawLeaf(painter, moving, smoothstep(moving / 0.16), 0);
}

void BookDrawing::drawLeaf(QPainter& painter, double progress, double opacity, double compression) const
{
    const Aside aside(painter);
    const double before = painter.opacity();
    const BookLeaf leaf{progress, compression};
    // A landed leaf isn't folded, so its outline is enough; min() in leaf() yields exactly 1 for
    // it.
    const QPainterPath shape = progress == 1 ? leaf.surface() : leaf.projectedSurface();
    const QPointF spine = leaf.point(0, 0.45), edge = leaf.point(1, 0.45);

    const double landing = smoothstep((progress - 0.66) / 0.24);
    if (landing > 0) {
        // The shadow goes under the leaf, hence first. While the leaf comes down, its offset
        // shrinks from 12 to 4 and its last argument from 12 to 3; at rest 0.39 × 0.45, about
        // 0.18, of the opacity remains.
        painter.setOpacity(before * opacity * 0.39 * landing * (1 - 0.55 * landing));
        paintSoftly(painter, leaf.surface(0, 0.16).translated(0, (1 - landing) * 8 + 4), deep, (1 - landing) * 9 + 3);
    }

    const double rising = smoothstep(progress / 0.32), lying = smoothstep((progress - 0.78) / 0.22);
    // Starts from the saved opacity, not from the shadow's. The leaf has 0.16 at both ends of its
    // way and 0.82 from 0.32 to 0.78, so what lies beneath shows through a resting page.
    painter.setOpacity(before * opacity * (0.16 + 0.66 * rising * (1 - lying)));
    painter.fillPath(shape, gradient({jade, mint, mixed(mint, light, 0.55F), light}, spine, edge));
    painter.fillPath(shape, gradient({withAlpha(light, 0.68), Qt::transparent, withAlpha(jade, 0.16), Qt::transparent},
                                     leaf.point(0.6, 0), leaf.point(0.6, 1)));
    QRadialGradient shine(leaf.point(0.35 + 0.55 * progress, 0.67), 60);
    shine.setColorAt(0, withAlpha(light, 0.56));
    shine.setColorAt(1, Qt::transparent);
    painter.fillPath(shape, shine);
    // The mesh would show the sides of its triangles when stroked, so the line follows the plain
    // outline.
    painter.strokePath(leaf.surface(), line(gradient({gold, gleam, light}, spine, edge)));
    for (const double ruled : {0.08, 0.25, 0.51, 0.85})
        painter.fillPath(leaf.surface(ruled, ruled + 0.006), withAlpha(light, 0.16));
}

void BookDrawing::bookmark(QPainter& painter, std::optional<double> time) const
{
    const Aside aside(painter);
    const auto at = [time](double x, double y, double amount) { return drifted({x, y}, amount, time); };
    QPainterPath ribbon({396, 536});
    // The control points swing by different amounts, which bends the ribbon instead of turning it
    // stiffly, while both ends at the root stay fixed.
    ribbon.cubicTo(at(513, 568, 0.12), at(262, 681, 0.59), at(268, 785, 1));
    ribbon.lineTo(at(317, 755, 1));
    ribbon.cubicTo(at(333, 688, 0.59), at(514, 574, 0.12), {425, 536});
    ribbon.quadTo({409, 551}, {396, 536});
    // Keeps the ribbon filled where it overlaps itself.
    ribbon.setFillRule(Qt::WindingFill);

    // The gradient's end is carried along with the tail, so the sheen stays in place on the
    // ribbon.
    painter.fillPath(ribbon, gradient({gold, gleam, gold, gleam, light, gold}, BookLeaf::front, at(320, 780, 1)));
    painter.fillPath(ribbon, gradient({Qt::transparent, gold, Qt::transparent, light, Qt::transparent},
                                      at(304, 712, 0.8), at(349, 731, 0.8)));
    painter.strokePath(ribbon, line(gleam));
}
