/*
 * Turns the state of a geometric construction into what is drawn: named marks for points, coloured
 * outlines for other shapes, and areas for hexagons. Steps and resolved shapes share one index,
 * which ties each shape to the step it came from. The hexagons are gathered first, because names,
 * label directions and the colour of diagonals depend on them. Candidates still to be chosen from
 * are added last.
 */
#include "sketch/geometry/GeometryFigure.h"

#include "platform/Numbers.h"
#include "platform/Plane.h"

#include <numbers>

using namespace Qt::StringLiterals;
using Ink = GeometryFigure::Ink;

namespace {

/// What the hexagons of a construction mean for the names and lines of their points.
struct Hexagons {
    QList<qint64> centers;          ///< each once, in the order in which they were found
    // A corner shared by two hexagons keeps the direction from the one added last.
    QHash<qint64, QPointF> outward; ///< for a corner, the way from its centre
    QSet<std::pair<qint64, qint64>> diagonals;
    QList<std::array<QPointF, 6>> areas;

    void add(const GeometrySheet::Corners& corners, qint64 center, const QList<GeometryShape>& shapes)
    {
        if (!centers.contains(center))
            centers.append(center);
        std::array<QPointF, 6> area;
        for (size_t i = 0; i < corners.size(); ++i) {
            area[i] = *shapes[corners[i]].point();
            const QPointF way = area[i] - *shapes[center].point();
            // The lower bound avoids a division by zero when a corner coincides with its centre.
            outward[corners[i]] = way / std::max(plane::length(way), 1e-5);
            // Neighbours, 1 or 5 apart, form sides; 2, 3 and 4 apart are diagonals. Each is
            // entered from both ends: corner 0 adds (0, 2), and corner 2 adds (2, 0) with 4 apart.
            // The direction in which a segment was drawn thus doesn't matter.
            for (size_t apart = 2; apart <= 4; ++apart)
                diagonals.insert({corners[i], corners[(i + apart) % corners.size()]});
        }
        areas.append(area);
    }
};

Hexagons hexagonsOf(const GeometrySheet& sheet, const QList<GeometryShape>& shapes)
{
    Hexagons found;
    for (qint64 i = 0; i < shapes.size(); ++i)
        if (const auto corners = GeometrySheet::hexagonAt(sheet.steps, i))
            found.add(*corners, std::get<GeometrySheet::Rotated>(sheet.steps[i]).center, shapes);
    return found;
}

/// Names points in the order of the steps: A, B, C …, but M for the middle of a hexagon and S for an intersection.
class Names
{
public:
    // Keeps a reference, so the list must outlive this object.
    explicit Names(const QList<qint64>& centers) : m_centers(centers) {}

    // Counts as it goes: call it once for each point, in the order of the steps. An intersection
    // that is also a centre is named S.
    QString next(qint64 index, bool intersection)
    {
        if (intersection)
            return ++m_intersections == 1 ? u"S"_s : u"S"_s + QString::number(m_intersections);
        if (const qsizetype center = m_centers.indexOf(index); center >= 0)
            return m_centers.size() == 1 ? u"M"_s : u"M"_s + QString::number(center + 1);
        // M and S are left out because they have meanings of their own. After these 24 letters
        // comes P25, which can't be confused with the plain P.
        static const QString letters = u"ABCDEFGHIJKLNOPQRTUVWXYZ"_s;
        const qsizetype letter = m_others++;
        return letter < letters.size() ? QString(letters[letter]) : u"P"_s + QString::number(m_others);
    }

private:
    const QList<qint64>& m_centers;
    int m_intersections = 0;
    qsizetype m_others = 0;
};

} // namespace

GeometryFigure GeometryFigure::of(const GeometryWork& work)
{
    const GeometrySheet& sheet = work.shown();
    // A sheet that can't be resolved gives no shapes, so just the candidates are drawn.
    const QList<GeometryShape> shapes = sheet.resolved().value_or(QList<GeometryShape>());
    const Hexagons hexagons = hexagonsOf(sheet, shapes);

    GeometryFigure figure{hexagons.areas, {}, {}};
    Names names(hexagons.centers);
    for (qint64 i = 0; i < shapes.size(); ++i) {
        const bool picked = work.picked().contains(i);
        if (const QPointF* point = shapes[i].point()) {
            const bool intersection = std::holds_alternative<GeometrySheet::Intersection>(sheet.steps[i]);
            // Being picked outranks being an intersection.
            const Ink ink = picked ? Ink::apricot : intersection ? Ink::sky : Ink::text;
            const QPointF toward = hexagons.outward.value(i, {0.75, -0.75});
            figure.marks.append({*point, names.next(i, intersection), ink, toward});
            continue;
        }
        const auto* segment = std::get_if<GeometrySheet::Segment>(&sheet.steps[i]);
        const bool diagonal = segment && hexagons.diagonals.contains({segment->from, segment->to});
        // A picked diagonal takes the colour of the picked, but is still passed on as a diagonal.
        const Ink ink = picked ? Ink::apricot : diagonal ? Ink::orchid : Ink::sky;
        figure.outlines.append({shapes[i], ink, picked, diagonal});
    }

    const auto candidates = work.candidates();
    for (qsizetype i = 0; i < candidates.size(); ++i) {
        // A single candidate needs no number to choose by and already bears the letter of an
        // intersection.
        const QString text = candidates.size() == 1 ? u"S"_s : QString::number(i + 1);
        figure.marks.append({candidates[i].place, text, Ink::apricot, {0.75, 0.75}});
    }
    return figure;
}

// The sign, and with it the direction of the turn, is dropped: -π/3 is shown as 60 degrees.
QString degreesText(double radians) { return numberText(std::abs(radians) * 180 / std::numbers::pi, 1) + u'°'; }
