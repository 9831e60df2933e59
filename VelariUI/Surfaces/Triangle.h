#pragma once

#include <QImage>

#include <algorithm>
#include <array>
#include <cmath>

/// A corner of a triangle on a picture, in pixels. Its values change evenly from corner to corner.
template <std::size_t Count>
struct Corner {
    float x, y;
    std::array<float, Count> values;
};

/// Lays a premultiplied colour, each part from 0 to 255, over a pixel.
inline void lay(QRgb& pixel, float red, float green, float blue, float opacity)
{
    const float rest = 1 - opacity / 255;
    const auto mixed = [rest](float above, int below) { return int(above + rest * float(below) + 0.5F); };
    pixel = qRgba(mixed(red, qRed(pixel)), mixed(green, qGreen(pixel)), mixed(blue, qBlue(pixel)),
                  mixed(opacity, qAlpha(pixel)));
}

/// Calls `paint(pixel, values)` for each pixel of a picture with premultiplied colours whose middle lies in the
/// triangle, row by row. Triangles that share an edge share no pixel, so that translucent colours meet without a seam.
/// Where only a part of the picture is painted, its pixels become what they would be in the whole.
template <std::size_t Count, class Paint>
void fillTriangle(std::array<Corner<Count>, 3> corners, QImage& picture, const QRect& part, Paint&& paint)
{
    std::sort(corners.begin(), corners.end(), [](const auto& a, const auto& b) { return a.y < b.y; });
    const auto& [a, b, c] = corners;
    const auto pixel = [](float edge) { return int(std::ceil(edge - 0.5F)); }; // the first whose middle lies beyond
    const int top = std::max(pixel(a.y), part.top()), bottom = std::min(pixel(c.y), part.bottom() + 1);
    const float area = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
    if (top >= bottom || area == 0 || std::max({a.x, b.x, c.x}) < float(part.left())
        || std::min({a.x, b.x, c.x}) > float(part.right() + 1))
        return;

    uchar* pixels = picture.bits();
    const qsizetype stride = picture.bytesPerLine();
    std::array<float, Count> across, down, values;
    for (std::size_t i = 0; i < Count; ++i) {
        const float toB = b.values[i] - a.values[i], toC = c.values[i] - a.values[i];
        across[i] = (toB * (c.y - a.y) - toC * (b.y - a.y)) / area;
        down[i] = (toC * (b.x - a.x) - toB * (c.x - a.x)) / area;
    }
    for (int y = top; y < bottom; ++y) {
        const float middle = float(y) + 0.5F;
        const auto edge = [middle](const auto& from, const auto& to) {
            return from.x + (middle - from.y) / (to.y - from.y) * (to.x - from.x);
        };
        const auto [left, right] = std::minmax({edge(a, c), middle < b.y ? edge(a, b) : edge(b, c)});
        const int first = std::max(pixel(left), 0), end = std::min(pixel(right), part.right() + 1);
        for (std::size_t i = 0; i < Count; ++i)
            values[i] = a.values[i] + (float(first) + 0.5F - a.x) * across[i] + (middle - a.y) * down[i];
        auto* row = reinterpret_cast<QRgb*>(pixels + y * stride);
        for (int x = first; x < end; ++x) {
            if (x >= part.left())
                paint(row[x], values);
            for (std::size_t i = 0; i < Count; ++i)
                values[i] += across[i];
        }
    }
}

template <std::size_t Count, class Paint>
void fillTriangle(const std::array<Corner<Count>, 3>& corners, QImage& picture, Paint&& paint)
{
    fillTriangle<Count>(corners, picture, picture.rect(), std::forward<Paint>(paint));
}
