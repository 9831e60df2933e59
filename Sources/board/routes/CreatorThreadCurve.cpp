/*
 * Shapes a thread as a chain of cubic curves. The constructor hangs a rope of two pieces between
 * the docks, and avoid() may replace it with many short ones that PushedRope bends around
 * obstacles. Lengths, bounds and searches read the samples, so sample() has to follow each change
 * of m_pieces. The region for obstacles is taken once, from the free rope, and stays when the
 * thread is pushed.
 */
#include "board/routes/CreatorThreadCurve.h"

#include "board/cards/CreatorMotion.h"
#include "board/layout/Footprint.h"
#include "board/layout/Rectangles.h"

#include <cmath>
#include <span>

using Piece = CreatorThreadCurve::Piece;

namespace {

constexpr double shortest = 0.01;
constexpr double reach = 27;        ///< of a card's push
constexpr double push = 14;         ///< the furthest one
constexpr std::size_t stretch = 16; ///< samples that are searched together

QPointF lerp(QPointF a, QPointF b, double t) { return a + t * (b - a); }

/// How far a thread of this length runs straight on before it turns towards its other end.
double handleLength(double distance) { return std::min(0.43 * distance, 190.0); }

/// The way without obstacles: one curve that hangs down a little in its middle, where it is cut in two.
std::vector<Piece> hangingRope(const CreatorThreadDock& start, const CreatorThreadDock& end)
{
    const double length = distance(start.point, end.point);
    if (!std::isfinite(length) || length <= shortest)
        return {};
    // With docks 200 apart, the handles are 0.43 * 200 = 86 long and the sag is 22. They stop
    // growing at about 442 and 409 apart.
    const QPointF first = start.point + handleLength(length) * start.normal;
    const QPointF second = end.point + handleLength(length) * end.normal;

    const QPointF startHandle = lerp(start.point, first, 0.5), endHandle = lerp(second, end.point, 0.5);
    const QPointF sag(0, std::min(0.11 * length, 45.0)), between = lerp(first, second, 0.5);
    // Averaging neighbours cuts the curve at its middle. Both inner handles take the same sag, so
    // the middle, halfway between them, sinks as well and the pieces still join without a kink.
    const QPointF before = lerp(startHandle, between, 0.5) + sag, after = lerp(between, endHandle, 0.5) + sag;
    const QPointF middle = lerp(before, after, 0.5);
    return {{start.point, startHandle, before, middle}, {middle, after, endHandle, end.point}};
}

/// A rope cut into many segments that obstacles can push aside.
class PushedRope
{
public:
    // Keeps a reference to the rope and reads just two pieces of it, as i / m_perPiece is 0 or 1.
    // The ends must lie apart, because their distance is a divisor.
    PushedRope(const std::vector<Piece>& rope, QPointF start, QPointF end) : m_rope(rope)
    {
        const double length = distance(start, end);
        // A length of 200 asks for 7 segments per piece but gets 28, about 3.6 apart; 3200 gets
        // 100, which are 16 apart. The cap of 1e6 keeps the conversion to int in range.
        m_perPiece = std::clamp(int(std::ceil(std::min(length, 1e6) / 32)), 28, 4096);
        m_spacing = length / segments();
        m_across = QPointF(start.y() - end.y(), end.x() - start.x()) / length;
    }

    /// The rope around these obstacles; none when it needn't give way.
    std::vector<Piece> around(const std::vector<QRectF>& obstacles) const
    {
        const std::vector<double> pushes = pushesOf(obstacles);
        if (std::all_of(pushes.begin(), pushes.end(), [](double push) { return push == 0; }))
            return {};
        const std::vector<double> pushed = smoothed(pushes);
        std::vector<Piece> pieces;
        pieces.reserve(segments());
        for (int i = 0; i < segments(); ++i)
            pieces.push_back(segment(i, pushed));
        return pieces;
    }

private:
    int segments() const { return 2 * m_perPiece; }

    /// How far the obstacles push the ends of the segments. Both ends of the rope hold.
    std::vector<double> pushesOf(const std::vector<QRectF>& obstacles) const
    {
        std::vector<BRECreatorFootprint> cards;
        for (const QRectF& obstacle : obstacles)
            cards.push_back(footprint(obstacle));
        std::vector<double> points;
        for (int i = 1; i < segments(); ++i) {
            const QPointF point = m_rope[i / m_perPiece].point(double(i % m_perPiece) / m_perPiece);
            points.insert(points.end(), {point.x(), point.y()});
        }
        std::vector<double> pushes(segments() + 1);
        // The results start at index 1: the first and the last entry belong to the docks and stay
        // 0.
        bre_thread_pressures(cards.data(), cards.size(), points.data(), points.size() / 2, pushes.data() + 1,
                             m_across.x(), m_across.y());
        return pushes;
    }

    std::vector<double> smoothed(const std::vector<double>& pushes) const
    {
        constexpr double width = 52, fade = 65; // in points; near its ends the rope gives way little by little
        // At a spacing of 16 the window takes ceil(52 / 16) = 4 neighbours on each side, weighted
        // about 0.69, 0.38, 0.08 and 0. The point itself weighs 1, so the sum of weights can't be
        // 0.
        const int last = segments(), window = std::clamp(int(std::ceil(width / m_spacing)), 2, 12);
        std::vector<double> smooth(pushes.size());
        for (int i = 1; i < last; ++i) {
            double sum = 0, weights = 0;
            for (int j = std::max(0, i - window); j <= std::min(i + window, last); ++j) {
                const double weight = std::max(0.0, 1 - m_spacing * std::abs(i - j) / width);
                sum += weight * pushes[j];
                weights += weight;
            }
            smooth[i] = sum / weights * CreatorMotion::ease(m_spacing * std::min(i, last - i) / fade);
        }
        return smooth;
    }

    /// One segment as a curve of its own that joins its neighbours without a bend.
    Piece segment(int i, const std::vector<double>& pushed) const
    {
        const Piece& piece = m_rope[i / m_perPiece];
        const double step = 1.0 / m_perPiece, from = (i % m_perPiece) * step, to = from + step;
        // Half the difference between both neighbours is the slope, and a cubic's handle takes a
        // third of it. Segments that meet use the same slope, so they share a tangent; at the
        // docks it is 0 and the thread still leaves along the normal.
        const double slopeBefore = i > 0 ? (pushed[i + 1] - pushed[i - 1]) / 6 : 0;
        const double slopeAfter = i + 2 <= segments() ? (pushed[i + 2] - pushed[i]) / 6 : 0;
        return {
            piece.point(from) + pushed[i] * m_across,
            piece.handle(from, step) + (pushed[i] + slopeBefore) * m_across,
            piece.handle(to, -step) + (pushed[i + 1] - slopeAfter) * m_across,
            piece.point(to) + pushed[i + 1] * m_across,
        };
    }

    const std::vector<Piece>& m_rope;
    int m_perPiece;
    double m_spacing;
    QPointF m_across;
};

QRectF around(std::span<const CreatorThreadCurve::Sample> samples)
{
    QPointF topLeft = samples.front().point, bottomRight = topLeft;
    for (const CreatorThreadCurve::Sample& sample : samples) {
        topLeft = {std::min(topLeft.x(), sample.point.x()), std::min(topLeft.y(), sample.point.y())};
        bottomRight = {std::max(bottomRight.x(), sample.point.x()), std::max(bottomRight.y(), sample.point.y())};
    }
    return {topLeft, bottomRight};
}

} // namespace

// De Casteljau's steps, with the last one taken at t + ahead. At t = 0.25 and 0.25 ahead this is
// the first handle of the part from 0.25 to 0.5, which is how segment() cuts the rope.
QPointF Piece::handle(double t, double ahead) const
{
    const QPointF middle = lerp(first, second, t);
    return lerp(lerp(lerp(start, first, t), middle, t), lerp(middle, lerp(second, end, t), t), t + ahead);
}

double Piece::length() const
{
    return (distance(start, end) + distance(start, first) + distance(first, second) + distance(second, end)) / 2;
}

int Piece::sampleCount(int limit) const
{
    // A line across one of n equal steps strays at most 6 * bend / (8 * n * n) from the curve. The
    // count keeps that within 0.1 unless the limit cuts it: a bend of 30 gives sqrt(225) = 15
    // lines.
    const double bend = std::max(distance(start + second, 2 * first), distance(first + end, 2 * second));
    return int(std::clamp(std::ceil(std::sqrt(bend * 6 / 0.8)), 1.0, double(limit)));
}

CreatorThreadCurve::CreatorThreadCurve(const CreatorThreadDock& start, const CreatorThreadDock& end)
    : m_start(start), m_end(end)
{
    CreatorThreadDock facing = end;
    if (end.normal.isNull()) // a loose end looks back to where the thread comes from
        facing.normal = (start.point - end.point) / std::max(distance(start.point, end.point), shortest);
    m_pieces = hangingRope(start, facing);
    sample();
    m_region = grown(bounds(), reach);
}

// Expects the two pieces from the constructor, so all obstacles have to come in one call: after a
// push, m_pieces no longer fits PushedRope.
void CreatorThreadCurve::avoid(const std::vector<QRectF>& obstacles)
{
    if (m_pieces.empty() || obstacles.empty())
        return;
    if (auto pushed = PushedRope(m_pieces, m_start.point, m_end.point).around(obstacles); !pushed.empty()) {
        m_pieces = std::move(pushed);
        sample();
    }
}

QRectF CreatorThreadCurve::bounds() const { return around(m_samples); }

bool CreatorThreadCurve::givesWayTo(const QRectF& card) const
{
    // The thread may already lie up to 14 off its free way, so the card is grown by 27 + 14 = 41.
    // With reach alone, a card that holds the thread aside could be missed.
    return touches(card, m_region) && passes(grown(card, reach + push));
}

bool CreatorThreadCurve::passes(const QRectF& area) const
{
    // A thread without pieces has a single sample, so last is 0 and nothing is found.
    const std::size_t last = m_samples.size() - 1;
    for (std::size_t first = 0; first < last; first += stretch)
        if (touches(m_stretches[first / stretch], area))
            for (std::size_t i = first; i < std::min(first + stretch, last); ++i)
                if (touches(spanned(m_samples[i].point, m_samples[i + 1].point), area))
                    return true;
    return false;
}

void CreatorThreadCurve::sample()
{
    const int limit = m_pieces.size() == 2 ? 2048 : 8;
    m_samples = {{m_start.point}};
    for (std::size_t i = 0; i < m_pieces.size(); ++i)
        for (int k = 1, count = m_pieces[i].sampleCount(limit); k <= count; ++k) {
            const double t = double(k) / count;
            const QPointF point = m_pieces[i].point(t);
            // length() reads the last sample so far, so the distances add up. The end of piece i
            // has the parameter i + 1, which is also the start of the next piece.
            m_samples.push_back({point, length() + distance(m_samples.back().point, point), double(i) + t});
        }
    m_stretches.clear();
    // Each stretch includes the first sample of the next, or the line between them would be in
    // neither box. 40 samples give stretches from 0, 16 and 32, the last with 8 samples.
    for (std::size_t i = 0; i + 1 < m_samples.size(); i += stretch)
        m_stretches.push_back(around(std::span(m_samples).subspan(i, std::min(stretch + 1, m_samples.size() - i))));
}

QPointF CreatorThreadCurve::point(double share) const
{
    if (m_pieces.empty() || !(share < 1))
        return m_end.point;
    if (share <= 0)
        return m_start.point;
    const double wanted = share * length();
    const auto after = std::lower_bound(m_samples.begin() + 1, m_samples.end() - 1, wanted,
                                        [](const Sample& sample, double value) { return sample.distance < value; });
    const Sample& before = *(after - 1);
    const double between = (wanted - before.distance) / std::max(after->distance - before.distance, 1e-6);
    const double parameter = std::lerp(before.parameter, after->parameter, between);
    // A parameter of 1.25 means piece 1 at 0.25. The min catches the very end, where the parameter
    // equals the number of pieces.
    const std::size_t piece = std::min(m_pieces.size() - 1, std::size_t(parameter));
    return m_pieces[piece].point(parameter - double(piece));
}

std::vector<QPointF> CreatorThreadCurve::line(double from, double to) const
{
    if ((to - from) * length() <= 0.5)
        return {};
    std::vector<QPointF> points{point(from)};
    for (const Sample& sample : m_samples)
        if (sample.distance > from * length() && sample.distance < to * length())
            points.push_back(sample.point);
    points.push_back(point(to));
    return points;
}

std::vector<QRectF> CreatorThreadCurve::placementZones() const
{
    constexpr double step = 12, margin = 26;
    std::vector<Piece> pieces = m_pieces;
    if (const auto direct = hangingRope(m_start, m_end); direct != m_pieces)
        pieces.insert(pieces.end(), direct.begin(), direct.end());

    std::vector<QRectF> zones;
    for (const Piece& piece : pieces) {
        // A piece about 100 long gets ceil(100 / 12) = 9 boxes; past 336 the count stays at 28 and
        // the boxes get longer.
        const int count = std::clamp(int(std::ceil(piece.length() / step)), 1, 28);
        for (int i = 0; i < count; ++i)
            zones.push_back(grown(spanned(piece.point(double(i) / count), piece.point(double(i + 1) / count)), margin));
    }
    return zones;
}
