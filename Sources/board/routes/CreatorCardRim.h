#pragma once

#include <QPointF>
#include <QRectF>

#include <vector>

/// The way once around a card's outline, from a point of it back to the same. Shares of the way run from 0 to 1.
class CreatorCardRim
{
public:
    CreatorCardRim(const QRectF& card, QPointF start);

    const QRectF& card() const { return m_card; }
    double length() const { return m_distances.back(); }
    /// The place at a share of the way, a little inside the outline.
    QPointF point(double share, double zoom) const;
    /// The share of the way where a point of the outline lies.
    double share(QPointF point) const;

private:
    double angle(double step) const;

    QRectF m_card;
    double m_bearing;                ///< the angle of the start as seen from the card's centre
    std::vector<double> m_distances; ///< the way to each of the steps, which are equal angles
};
