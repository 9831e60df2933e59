#pragma once

#include <QBrush>
#include <QColor>
#include <QRectF>

#include <optional>

class QPainter;

/// Draws the welcome book: the plate it lies on, the leaves that turn, and its ribbon. Each leaves the painter as it
/// was, which measures in the frame of the book. Its colours stay when the appearance changes.
class BookDrawing
{
public:
    BookDrawing();

    const QColor deep, jade, mint, light, gold, gleam;
    static constexpr double hair = 1.25; ///< width of the thinnest lines

    /// The plate on its way to a panel, `seconds` after it has left; without a target it rests.
    void plate(QPainter& painter, const QRectF& target = {}, double seconds = 0) const;
    /// The leaves on their way, when so many pages have been turned.
    void leaf(QPainter& painter, double pages) const;
    /// The ribbon as it sways; without a time it hangs still.
    void bookmark(QPainter& painter, std::optional<double> time) const;

    /// Colours at equal distances along a line.
    static QBrush gradient(const QList<QColor>& colors, QPointF from, QPointF to);

private:
    void drawLeaf(QPainter& painter, double progress, double opacity, double compression) const;
};
