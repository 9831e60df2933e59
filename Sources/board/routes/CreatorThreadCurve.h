#pragma once

#include "board/routes/CreatorThreadDock.h"

#include <vector>

/// The way of a thread from one card to another. It leaves both straight out of their outlines, hangs a little in
/// between and gives way to the cards it comes near.
class CreatorThreadCurve
{
public:
    /// A cubic Bézier curve.
    struct Piece {
        QPointF start, first, second, end;

        /// The place at t, from 0 to 1.
        QPointF point(double t) const { return handle(t, 0); }
        /// The place so far ahead on the line that touches the curve at t.
        QPointF handle(double t, double ahead) const;
        double length() const; ///< nearly
        /// Into how many straight lines the piece can be cut without looking cut.
        int sampleCount(int limit) const;

        bool operator==(const Piece&) const = default;
    };

    /// A place on the curve: straight lines from sample to sample look like the curve itself.
    struct Sample {
        QPointF point;
        double distance = 0;  ///< from the start, along the curve
        double parameter = 0; ///< number of the piece and place within it
    };

    /// Hangs freely from dock to dock.
    CreatorThreadCurve(const CreatorThreadDock& start, const CreatorThreadDock& end);
    /// Gives way to the cards in its region that it doesn't join.
    void avoid(const std::vector<QRectF>& obstacles);
    /// Where cards that push the thread aside can stand.
    QRectF obstacleRegion() const { return m_region; }
    /// Whether any of the thread lies in this part of the board.
    bool passes(const QRectF& area) const;
    /// Whether a card in this place may push the thread aside, or does already.
    bool givesWayTo(const QRectF& card) const;

    const CreatorThreadDock& start() const { return m_start; }
    const CreatorThreadDock& end() const { return m_end; }
    const std::vector<Piece>& pieces() const { return m_pieces; }
    const std::vector<Sample>& samples() const { return m_samples; }
    double length() const { return m_samples.back().distance; }
    QRectF bounds() const;

    /// The place at a share of the length, from 0 to 1.
    QPointF point(double share) const;
    /// The part between two shares as straight lines from point to point. Empty where there is next to nothing to see.
    std::vector<QPointF> line(double from, double to) const;
    /// What new cards keep clear of: the thread, and the way it would take without obstacles.
    std::vector<QRectF> placementZones() const;

private:
    void sample();

    CreatorThreadDock m_start, m_end;
    std::vector<Piece> m_pieces; ///< none for a thread too short to be seen
    std::vector<Sample> m_samples;
    std::vector<QRectF> m_stretches; ///< what many samples in a row span, to search them quickly
    QRectF m_region;
};
