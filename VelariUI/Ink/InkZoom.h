#pragma once

#include <QImage>

#include <memory>
#include <vector>

/// A square piece of a drawing with premultiplied colours. Most of it is empty.
struct InkTile {
    static constexpr int side = 256; ///< in pixels

    struct Row {
        int first = side, end = 0; ///< the pixels that have ink lie in there
        bool isEmpty() const { return end == 0; }
    };

    InkTile() = default;
    explicit InkTile(const QImage& painted);

    QImage picture; ///< null without any ink
    QRect inked;    ///< all of its ink lies in there
    std::vector<Row> rows;
};

/// A drawing as it is seen while it is being zoomed: its tiles larger or smaller, all in one picture as large as the
/// view. QPainter would smooth every pixel of them, although hardly any has ink.
class InkZoom
{
public:
    struct Part {
        const InkTile* tile;
        QPointF corner; ///< in the picture
    };

    /// Shows these tiles, so many times as large, and nothing else. Neighbours meet without a seam. The picture before
    /// may still be shown: it changes along.
    void show(QSize pixels, const std::vector<Part>& parts, double scale);

    /// Stays good only as long as this.
    QImage& picture() { return m_picture; }

private:
    /// Adds it to the rows from the first to the one before the end.
    void add(const Part& part, double scale, int first, int end);

    std::unique_ptr<QRgb[]> m_pixels;
    QImage m_picture; ///< made of those pixels
};
