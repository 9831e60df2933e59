#include "VelariUI/Ink/InkZoom.h"

#include <QtConcurrentMap>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>

namespace {

constexpr int side = InkTile::side;
constexpr int one = 1 << 16; // pixel of a tile
constexpr int whole = 256;   // of a mixture

/// Where the pixels of a view lie in a tile, in one direction.
class Steps
{
public:
    Steps(double corner, double scale)
        : m_start(std::llround(one * ((0.5 - corner) / scale - 0.5))), m_step(std::lround(one / scale))
    {
    }
    /// In parts of a pixel, from the middle of the first one.
    int at(int pixel) const { return int(m_start + pixel * m_step); }
    /// The first pixel of the view that lies there or beyond, if it is one of so many.
    int reaching(int place, int count) const
    {
        const qint64 way = qint64(place) * one - m_start;
        return int(std::clamp<qint64>((way + m_step - 1) / m_step, 0, count));
    }

private:
    qint64 m_start, m_step;
};

/// How much of the second of two neighbours belongs to a place between them.
int share(int place) { return place >> 8 & 0xFF; }

/// What a tile shows between two of its rows. Beside it lies an empty pixel on both sides.
class Between
{
public:
    /// Null is an empty row.
    void mix(const uchar* upper, const uchar* lower, int below)
    {
        using Parts = std::array<uchar, 64>; // in local memory, so that the compiler sees that all can be mixed at once
        for (std::size_t at = 0; at < 4 * side; at += sizeof(Parts)) {
            Parts first{}, second{}, mixed;
            if (upper)
                std::memcpy(&first, upper + at, sizeof first);
            if (lower)
                std::memcpy(&second, lower + at, sizeof second);
            for (std::size_t i = 0; i < mixed.size(); ++i)
                mixed[i] = uchar(quint16(first[i] * (whole - below) + second[i] * below) / whole);
            std::memcpy(m_row.data() + 4 + at, &mixed, sizeof mixed);
        }
    }
    /// Two neighbours.
    std::array<QRgb, 2> pair(int left) const
    {
        std::array<QRgb, 2> pair;
        std::memcpy(&pair, m_row.data() + 4 * (left + 1), sizeof pair);
        return pair;
    }

private:
    std::array<uchar, 4 * (side + 2)> m_row{};
};

QRgb mixed(QRgb left, QRgb right, int after)
{
    // The four parts have room between them here, so that they can be reckoned with at once.
    constexpr quint64 parts = 0x00FF00FF00FF00FF;
    const auto spread = [](quint64 pixel) { return (pixel | pixel << 24) & parts; };
    const quint64 mixture = (quint64(whole - after) * spread(left) + quint64(after) * spread(right)) / whole & parts;
    return QRgb(mixture | mixture >> 24);
}

} // namespace

InkTile::InkTile(const QImage& painted) : picture(painted), rows(side)
{
    const auto hasInk = [](QRgb pixel) { return pixel != 0; };
    for (int y = 0; y < side; ++y) {
        const auto *row = reinterpret_cast<const QRgb*>(painted.constScanLine(y)), *end = row + side;
        const auto* first = std::find_if(row, end, hasInk);
        if (first == end)
            continue;
        while (!hasInk(end[-1]))
            --end;
        rows[std::size_t(y)] = {int(first - row), int(end - row)};
        inked |= QRect(int(first - row), y, int(end - first), 1);
    }
    if (inked.isEmpty())
        *this = {};
}

void InkZoom::show(QSize pixels, const std::vector<Part>& parts, double scale)
{
    const std::size_t width = std::size_t(pixels.width());
    // The stripes clear it together: new memory as large as a window takes one thread longer than all else here.
    if (m_picture.size() != pixels)
        m_pixels = std::make_unique_for_overwrite<QRgb[]>(width * std::size_t(pixels.height()));
    // A new one each time, or it would make itself a copy while the last one is shown.
    m_picture = QImage(reinterpret_cast<uchar*>(m_pixels.get()), pixels.width(), pixels.height(),
                       QImage::Format_ARGB32_Premultiplied);

    constexpr int height = 64; // of the stripes that are drawn at once
    std::vector<int> stripes;
    for (int top = 0; top < pixels.height(); top += height)
        stripes.push_back(top);
    QtConcurrent::blockingMap(stripes, [&](int top) {
        const int end = std::min(top + height, pixels.height());
        std::fill_n(m_pixels.get() + qsizetype(top) * pixels.width(), width * std::size_t(end - top), 0);
        for (const Part& part : parts)
            add(part, scale, top, end);
    });
}

void InkZoom::add(const Part& part, double scale, int first, int end)
{
    const InkTile& tile = *part.tile;
    const Steps across(part.corner.x(), scale), down(part.corner.y(), scale);
    const int width = m_picture.width();
    const auto row = [&](int y) { return y >= 0 && y < side ? tile.rows[std::size_t(y)] : InkTile::Row(); };
    const auto pixels = [&](int y) { return row(y).isEmpty() ? nullptr : tile.picture.constScanLine(y); };
    Between between;
    for (int y = std::max(down.reaching(-1, end), first); y < down.reaching(side, end); ++y) {
        const int place = down.at(y), upper = place >> 16, lower = upper + 1;
        if (row(upper).isEmpty() && row(lower).isEmpty())
            continue;
        between.mix(pixels(upper), pixels(lower), share(place));
        int x = across.reaching(std::min(row(upper).first, row(lower).first) - 1, width);
        const int last = across.reaching(std::max(row(upper).end, row(lower).end), width);
        QRgb* to = m_pixels.get() + qsizetype(y) * width;
        for (int at = across.at(x), step = across.at(x + 1) - at; x < last; ++x, at += step)
            if (const auto [left, right] = between.pair(at >> 16); (left | right) != 0)
                to[x] += mixed(left, right, share(at));
    }
}
