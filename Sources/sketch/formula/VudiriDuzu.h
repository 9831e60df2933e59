#pragma once

#include "sketch/page/SketchPage.h"

#include <QCoroTask>

#include <stop_token>

/// Turns handwriting into a formula and a formula into the points of its graph. The companion does both.
struct VudiriDuzu {
    struct Recognition {
        QString suggestion;      ///< with question marks where nothing was read
        QList<qint64> uncertain; ///< what may be read wrongly, as the companion counts it

        static const records::Description<Recognition>& description();
    };

    static constexpr qsizetype strokeLimit = 96;

    QString executable;

    /// Nothing when it can't be read.
    QCoro::Task<std::optional<Recognition>> read(QList<SketchPage::Stroke> strokes, std::stop_token stopped) const;
    /// The points in the graph's own units, y upwards. Nothing for what isn't a polynomial.
    QCoro::Task<std::optional<QList<QPointF>>> plot(QString expression, std::stop_token stopped) const;

    /// The strokes as the companion takes them: on a grid of 4096 points, none with more than 128.
    using Ink = QList<QList<std::array<int, 2>>>;
    static std::optional<Ink> ink(const QList<SketchPage::Stroke>& strokes);
};

/// Where a graph stands on the page, and how much of it is shown. Its unit is a cell of the page's grid.
namespace SketchGraph {

constexpr double pitch = 19;   ///< of the grid, in points of the page
constexpr double radius = 6;   ///< it shows so many units on every side of its origin
constexpr int labelOffset = 7; ///< its formula stands so many cells above the origin

/// Below the handwriting that it was read from, or at a place of the page.
QPointF center(const std::optional<QRectF>& selection, QPointF place);
/// The part of a line that is shown.
std::optional<std::pair<QPointF, QPointF>> clipped(QPointF from, QPointF to);

} // namespace SketchGraph
