#pragma once

#include <QImage>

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
    std::vector<Row> rows;
};

/// A drawing as it is seen while it is being zoomed: its tiles larger or smaller, all in one picture as large as the
/// view. QPainter would smooth every pixel of them, although hardly any has ink.
class InkZoom
{
public:
    /// Begins a picture without ink. The one before it may still be shown: it changes along.
    void begin(QSize pixels);
    /// Adds a tile, so many times as large. Neighbours meet without a seam.
    void add(const InkTile& tile, QPointF corner, double scale);

    /// Stays good only as long as this.
    QImage& picture() { return m_picture; }

private:
    std::vector<QRgb> m_pixels;
    QImage m_picture; ///< made of those pixels
};
