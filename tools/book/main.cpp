// Paints the open book of the sign-in screen. Its pages lie exactly where the leaf that turns over them begins and
// ends.

#include "entry/book/BookLeaf.h"
#include "SceneCore/smoothstep.h"
#include "VelariUI/Pictures/SoftShape.h"

#include <QGuiApplication>
#include <QImage>
#include <QPainter>

#include <cmath>
#include <cstdio>
#include <random>

namespace {

constexpr QSize size(1536, 1023);  // of the picture
constexpr int fineness = 3;        // it is painted so much larger
constexpr QSize sheet(1200, 1560); // of a page that lies flat

QColor hex(quint32 rgb) { return QColor::fromRgb(0xFF000000 | rgb); }

QColor faint(quint32 rgb, double alpha)
{
    QColor color = hex(rgb);
    color.setAlphaF(float(alpha));
    return color;
}

/// One half of the book.
struct Page {
    const BookLeaf::Outline& near;
    const BookLeaf::Outline& far;
    double lean; ///< where its pile of pages leans to

    /// A point of the sheet that lies so deep in the pile, from 0, the top, on.
    QPointF point(double along, double depth, double below = 0) const
    {
        const QPointF from = BookLeaf::sample(near, along), to = BookLeaf::sample(far, along);
        const QPointF place =
            (from + depth * (to - from) - BookLeaf::artwork.topLeft()) * size.width() / BookLeaf::artwork.width();
        const double apart = 0.25 + 0.75 * smoothstep(along / 0.35); // at the spine all sheets are held together
        return place + below * apart * QPointF(lean * along, 1);
    }
    /// The outline of that sheet, larger by an overhang at its near and far edges.
    QPainterPath outline(double below, double overhang = 0) const
    {
        constexpr int steps = 120;
        QPolygonF points;
        for (int i = 0; i <= steps; ++i)
            points.append(point(double(i) / steps, -overhang, below));
        for (int i = steps; i >= 0; --i)
            points.append(point(double(i) / steps, 1 + overhang, below));
        QPainterPath path;
        path.addPolygon(points);
        path.closeSubpath();
        path.setFillRule(Qt::WindingFill);
        return path;
    }
};

const Page leftPage{BookLeaf::leftRim, BookLeaf::left, 0.12};
const Page rightPage{BookLeaf::rightRim, BookLeaf::right, -0.05};

/// Words that nobody can read, because the book is small.
void paintText(QPainter& painter, QRectF place, double height, int seed)
{
    std::mt19937 chance(seed);
    std::uniform_real_distribution<double> length(1.6, 7);
    painter.setPen(Qt::NoPen);
    painter.setBrush(faint(0x1E3A35, 0.5));
    for (double y = place.top(); y + height <= place.bottom(); y += 2.3 * height) {
        const bool last = y + 3.3 * height > place.bottom();
        const double end = last ? place.left() + 0.6 * place.width() : place.right();
        for (double x = place.left(); x < end;) {
            const double word = std::min(length(chance) * height, end - x);
            painter.drawRoundedRect(QRectF(x, y, word, height), height / 2, height / 2);
            x += word + 0.9 * height;
        }
    }
}

/// A tower of floors under a flag: what one builds here.
void paintTower(QPainter& painter, QPointF foot)
{
    painter.setPen(Qt::NoPen);
    painter.setBrush(faint(0x66EBD4, 0.3));
    painter.drawEllipse(foot - QPointF(0, 250), 330, 300);
    const quint32 colors[] = {0x105349, 0x1F7C6C, 0x3BA893, 0xE3C99D};
    double width = 420, y = foot.y();
    for (const quint32 color : colors) {
        y -= 112;
        painter.setBrush(hex(color));
        painter.drawRoundedRect(QRectF(foot.x() - width / 2, y, width, 98), 26, 26);
        painter.setBrush(faint(0xFFFCF5, 0.85));
        for (double x = -width / 2 + 62; x < width / 2 - 30; x += 74)
            painter.drawRoundedRect(QRectF(foot.x() + x - 15, y + 28, 30, 42), 15, 15);
        width -= 74;
    }
    painter.setPen(QPen(hex(0xAA8D60), 12, Qt::SolidLine, Qt::RoundCap));
    painter.drawLine(QPointF(foot.x(), y), QPointF(foot.x(), y - 96));
    painter.setPen(Qt::NoPen);
    painter.setBrush(hex(0xC9573F));
    painter.drawPolygon(QPolygonF{{foot.x() + 6, y - 100}, {foot.x() + 98, y - 72}, {foot.x() + 6, y - 42}});
}

QImage paper()
{
    QImage page(sheet, QImage::Format_RGB32);
    page.fill(hex(0xFFFBF1));
    return page;
}

QImage leftSheet()
{
    QImage page = paper();
    QPainter painter(&page);
    painter.setRenderHint(QPainter::Antialiasing);
    paintTower(painter, {600, 820});
    paintText(painter, {170, 940, 860, 420}, 22, 4);
    return page;
}

QImage rightSheet()
{
    QImage page = paper();
    QPainter painter(&page);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.setBrush(hex(0x105349));
    painter.drawRoundedRect(QRectF(170, 190, 480, 44), 22, 22); // a heading
    painter.setBrush(hex(0xE3C99D));
    painter.drawRoundedRect(QRectF(170, 300, 200, 200), 40, 40); // the first letter
    paintText(painter, {410, 306, 620, 200}, 22, 7);
    paintText(painter, {170, 560, 860, 360}, 22, 11);
    paintText(painter, {170, 1000, 860, 360}, 22, 15);
    return page;
}

/// How much light falls on a page that rises from the spine and bends away.
double light(double along, bool left)
{
    const double gutter = 0.42 * std::exp(-along / 0.075);
    const double bend = left ? 0.10 * smoothstep((along - 0.55) / 0.45) : 0.2 * smoothstep((along - 0.45) / 0.5);
    return 1 - gutter - bend;
}

/// Lays a flat page on the book.
void lay(QImage& picture, const Page& page, const QImage& flat, bool left)
{
    constexpr int along = 3600, across = 2600;
    for (int i = 0; i <= along; ++i) {
        const double u = double(i) / along;
        const double bright = light(u, left);
        const int x = int((left ? 1 - u : u) * (flat.width() - 1));
        for (int j = 0; j <= across; ++j) {
            const double depth = double(j) / across;
            const QPoint at = (page.point(u, depth) * fineness).toPoint();
            const QRgb ink = flat.pixel(x, int((1 - depth) * (flat.height() - 1)));
            // Shade on paper is warm.
            picture.setPixel(at, qRgb(int(qRed(ink) * bright), int(qGreen(ink) * std::pow(bright, 1.06)),
                                      int(qBlue(ink) * std::pow(bright, 1.22))));
        }
    }
}

void paintPile(QPainter& painter, const Page& page)
{
    constexpr double thickness = 34; // of the pages below the first one
    const QPainterPath cover = page.outline(thickness + 14, 0.02), inside = page.outline(thickness + 7, 0.02);
    painter.fillPath(cover, hex(0x031F1A));
    painter.fillPath(inside, hex(0x0F4A41));
    painter.strokePath(inside, QPen(hex(0xAA8D60), 2.5));
    int sheet = 0;
    for (double below = thickness; below > 0; below -= 1.7)
        painter.fillPath(page.outline(below), hex(++sheet % 3 ? 0xF3EBDA : 0xC9BDA2));
}

/// The back of the cover, where both halves meet. The ribbon begins below it.
void paintSpine(QPainter& painter)
{
    painter.save();
    painter.scale(size.width() / BookLeaf::artwork.width(), size.width() / BookLeaf::artwork.width());
    painter.translate(-BookLeaf::artwork.topLeft());
    QPainterPath spine({400, 470});
    spine.cubicTo({399, 500}, {397, 522}, {398, 537});
    spine.quadTo({409, 550}, {422, 537});
    spine.cubicTo({423, 520}, {428, 500}, {440, 474});
    QLinearGradient leather(396, 0, 426, 0);
    leather.setStops({{0, hex(0x0B3B34)}, {0.45, hex(0x2A8474)}, {1, hex(0x0B3B34)}});
    painter.fillPath(spine, leather);
    painter.restore();
}

QImage paintBook()
{
    QImage picture(size * fineness, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(fineness, fineness);
    for (const double softness : {7, 14, 24}) // one over the other, they have no seams
        paintSoftly(painter, (leftPage.outline(50) | rightPage.outline(50)).translated(0, 0.7 * softness),
                    faint(0x000000, 0.2), softness * fineness);
    paintSpine(painter);
    for (const Page& page : {leftPage, rightPage})
        paintPile(painter, page);
    lay(picture, leftPage, leftSheet(), true);
    lay(picture, rightPage, rightSheet(), false);
    for (const Page& page : {leftPage, rightPage})
        painter.strokePath(page.outline(0), QPen(faint(0xAA8D60, 0.55), 1.6));
    painter.end();
    return picture.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}

} // namespace

int main(int argc, char** argv)
{
    const QGuiApplication application(argc, argv);
    if (argc != 2) {
        std::fputs("usage: paint-book PICTURE\n", stderr);
        return 2;
    }
    return paintBook().save(QString::fromLocal8Bit(argv[1]), nullptr, 90) ? 0 : 1;
}
