/*
 * Samples a card's outline at equal angles around its centre and sums up the straight distances
 * between the samples. The constructor builds that table once; point() searches it from distance
 * to angle and share() reads it from angle to distance, so both agree on what a share means.
 */
#include "board/routes/CreatorCardRim.h"

#include "board/layout/Rectangles.h"
#include "board/routes/CreatorThreadDock.h"

#include <numbers>

namespace {

constexpr double turn = 2 * std::numbers::pi;

double bearing(const QRectF& card, QPointF point)
{
    const QPointF way = point - card.center();
    return std::atan2(way.y(), way.x());
}

} // namespace

CreatorCardRim::CreatorCardRim(const QRectF& card, QPointF start) : m_card(card), m_bearing(bearing(card, start))
{
    // A card of 400 by 300 gives 700 / 4 = 175 steps; the extra entry closes the loop at the
    // start.
    m_distances.resize(std::size_t(std::clamp((card.width() + card.height()) / 4, 128.0, 1024.0)) + 1);
    QPointF before = CreatorThreadDock::on(card, angle(0)).point;
    for (std::size_t step = 1; step < m_distances.size(); ++step) {
        const QPointF point = CreatorThreadDock::on(card, angle(double(step))).point;
        m_distances[step] = m_distances[step - 1] + distance(before, point);
        before = point;
    }
}

QPointF CreatorCardRim::point(double share, double zoom) const
{
    const double way = share * length();
    // The search leaves out both ends, so the found entry has one before it and is at most the
    // last.
    const auto after = std::lower_bound(m_distances.begin() + 1, m_distances.end() - 1, way);
    const double between = (way - *(after - 1)) / std::max(*after - *(after - 1), 0.001);
    const auto dock = CreatorThreadDock::on(m_card, angle(double(after - 1 - m_distances.begin()) + between));
    return dock.point - 1.1 / zoom * dock.normal;
}

double CreatorCardRim::share(QPointF point) const
{
    const double steps = double(m_distances.size() - 1);
    // The added turn keeps the remainder from being negative: a start at 3 and a point at -3 are
    // 0.28 apart, not -6.
    const double step = std::fmod(bearing(m_card, point) - m_bearing + turn, turn) / turn * steps;
    const std::size_t before = std::min(m_distances.size() - 2, std::size_t(step));
    return std::lerp(m_distances[before], m_distances[before + 1], step - double(before)) / length();
}

double CreatorCardRim::angle(double step) const { return m_bearing + turn * step / double(m_distances.size() - 1); }
