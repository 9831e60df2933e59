/*
 * Computes where each point of a turning leaf lies, and builds paths from such points. point()
 * blends the outlines of the right and the left page, lifts the result in the middle of the turn
 * and lets it settle; projectedSurface() and surface() call it for a mesh or for a border.
 * Everything follows from progress and compression, so the same values give the same shape.
 */
#include "entry/book/BookLeaf.h"

#include "platform/Plane.h"
#include "SceneCore/smoothstep.h"

#include <cmath>
#include <numbers>

using std::numbers::pi;

namespace {

constexpr int columns = 44, rows = 8; // of the mesh

constexpr QPointF at(double x, double y) { return BookLeaf::inPicture(x, y); }

QPointF between(QPointF from, QPointF to, double way) { return from + way * (to - from); }

/// All triangles run the same way round, so that a folded leaf has no holes.
void addTriangle(QPainterPath& path, QPointF a, QPointF b, QPointF c)
{
    // Under the winding rule, overlapping triangles of opposite direction would cancel out to zero
    // and leave a gap.
    if (plane::cross(b - a, c - a) <= 0)
        std::swap(b, c);
    path.moveTo(a);
    path.lineTo(b);
    path.lineTo(c);
    path.closeSubpath();
}

} // namespace

const QPointF BookLeaf::front(410, 531);
// Picture places are scaled by 760 / 1536 and shifted: (850, 456) comes to about (395.6, 400.6) in
// the frame, while front is given in the frame directly.
const QPointF BookLeaf::back = at(850, 456);

// Far edges start at back and near edges at front, on both pages alike. This keeps the spine in
// place while the pages are blended, so the first points must stay equal.
const BookLeaf::Outline BookLeaf::left{at(850, 456), at(825, 374), at(800, 316), at(750, 235),
                                       at(700, 183), at(625, 134), at(550, 105), at(475, 90),
                                       at(400, 85),  at(350, 89),  at(325, 93),  at(306, 107)};
const BookLeaf::Outline BookLeaf::right{at(850, 456),  at(875, 409),  at(925, 342),  at(975, 295),
                                        at(1050, 243), at(1150, 198), at(1250, 162), at(1325, 126),
                                        at(1375, 114), at(1400, 116), at(1425, 125), at(1446, 142)};
const BookLeaf::Outline BookLeaf::leftRim{QPointF(410, 531), at(869, 633), at(853, 573), at(831, 518),
                                          at(803, 470),      at(762, 426), at(712, 389), at(657, 361),
                                          at(604, 341),      at(556, 323), at(517, 306), at(486, 291)};
const BookLeaf::Outline BookLeaf::rightRim{QPointF(410, 531), at(910, 645),  at(956, 583),  at(1014, 540),
                                           at(1084, 501),     at(1150, 449), at(1198, 382), at(1228, 284),
                                           at(1262, 200),     at(1315, 165), at(1382, 144), at(1446, 142)};

// A Catmull-Rom curve: the added term is zero at t = 0 and t = 1, so the curve meets each outline
// point, and the neighbours only shape the bend. The end points stand in for the neighbours they
// lack. For 0.5, place is 5.5, halfway between points 5 and 6; for 1, i stays at 10 and t becomes
// 1.
QPointF BookLeaf::sample(const Outline& outline, double along)
{
    const double place = along * double(outline.size() - 1);
    const size_t i = std::min(outline.size() - 2, size_t(std::max(place, 0.0)));
    const double t = place - double(i);
    const QPointF from = outline[i], to = outline[i + 1];
    const QPointF before = outline[i > 0 ? i - 1 : 0], after = outline[std::min(i + 2, outline.size() - 1)];
    return between(from, to, t)
           + 0.5 * t * (1 - t) * ((1 - t) * (2 * from - before - to) + t * (2 * to - from - after));
}

QPointF BookLeaf::point(double along, double depth) const
{
    // The offsets below all vanish at the spine, so this merely returns its two ends free of
    // rounding.
    if (along == 0 && depth == 0)
        return front;
    if (along == 0 && depth == 1)
        return back;
    const double u = along, p = progress;

    // When this point arrives: the outer edge lags behind the spine, and bounces a little.
    const double arrival = 0.78 + 0.14 * u + depth * (0.115 * (1 - u) - 0.025);
    // Arrival lies between 0.78 and 0.92, so there is time left for the bounce and the division by
    // 1 - arrival is never by zero.
    const double way = std::min(p / arrival, 1.0);
    const double angle = pi * (way + (0.035 - 0.07 * u) * std::sin(pi * way));
    const double height = std::sin(angle), turned = (1 - std::cos(angle)) / 2;
    const double after = std::max((p - arrival) / (1 - arrival), 0.0);
    // Zero on arrival and again at progress 1, so the leaf comes to rest without a jump.
    const double bounce = u * u * (1 - after) * std::sin(pi * after);

    const QPointF nearLeft = sample(leftRim, u), farLeft = sample(left, u);
    const QPointF near = between(sample(rightRim, u), nearLeft, turned),
                  far = between(sample(right, u), farLeft, turned);
    const QPointF base = between(near, far, depth);

    // Landing is complete at 0.78, just as the first points arrive; from there on only the landed
    // position counts.
    const double landing = smoothstep((p - 0.32) / 0.46), settling = smoothstep((p - 0.65) / 0.25);
    const double bow = 4 * u * u * depth * (1 - depth), lift = u * (1.55 - 0.55 * u);
    // Since y grows downwards, lifting subtracts. Before landing sets in, the outer edge rises by
    // up to 166 at the near side and 116 at the far one.
    const QPointF lifted(base.x() + (32 - 86 * depth) * (1.7 - 0.7 * u) * u * height * (1 - landing) + 10 * bounce
                             + bow * (16 * settling - 6 * height),
                         base.y() - bow * (16 * settling - 4 * height)
                             - lift * height * (166 - 50 * depth - (99 - 118 * depth) * landing));
    const QPointF page = between(nearLeft, farLeft, depth);
    // At rest the height and the bounce are gone; what remains is the bow, at most 16 right and 16
    // up, and up to 11 down from the next leaf's pressure.
    const QPointF landed(page.x() + 32 * u * (1 - u) * height + 10 * bounce + 16 * bow,
                         page.y() + 11 * u * u * compression - 16 * bow
                             - (76 + 28 * depth) * (lift + 0.85 * depth * u * (1 - u)) * height - 13 * bounce);
    return between(lifted, landed, landing);
}

QPainterPath BookLeaf::projectedSurface() const
{
    std::array<std::array<QPointF, columns + 1>, rows + 1> mesh;
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column <= columns; ++column)
            mesh[row][column] = point(double(column) / columns, double(row) / rows);

    QPainterPath path;
    path.setFillRule(Qt::WindingFill);
    // Two triangles per cell with four elements each, the closing line included: 2816.
    path.reserve(rows * columns * 2 * 4);
    for (int row = 0; row < rows; ++row) {
        const auto &a = mesh[row], &b = mesh[row + 1];
        for (int column = 0; column < columns; ++column) {
            addTriangle(path, a[column], a[column + 1], b[column + 1]);
            addTriangle(path, a[column], b[column + 1], b[column]);
        }
    }
    return path;
}

QPainterPath BookLeaf::surface(double from, double to) const
{
    constexpr int steps = 16; // along the outer edge
    QPainterPath path(point(0, from));
    path.setFillRule(Qt::WindingFill);
    for (int column = 1; column <= columns; ++column)
        path.lineTo(point(double(column) / columns, from));
    // The corners are left to the two long edges, so this runs from 1 to 15.
    for (int step = 1; step < steps; ++step)
        path.lineTo(point(1, from + (to - from) * step / steps));
    for (int column = columns; column >= 0; --column)
        path.lineTo(point(double(column) / columns, to));
    path.closeSubpath();
    return path;
}
