/*
 * Probes painted shapes without a QML scene. Two outlines are asked for their path at a chosen
 * progress and checked by bounding box and by single points. The book is painted into images at
 * two pixel densities, which are then compared.
 */
#include "entry/book/views/BookLayer.h"
#include "entry/book/views/EntryWave.h"
#include "entry/views/DeskEdge.h"

#include <QPainter>

#include <gmock/gmock.h>

namespace {

const QRectF window(0, 0, 1000, 700);

} // namespace

TEST(EntryWave, OnItsWay_LeavesThePlateAndFillsThePanel)
{
    // The resting outline is built from an empty window, yet must equal the one for the real
    // window at 0.2.
    const QRectF plate = EntryWave::path({}, 0).boundingRect();
    EXPECT_EQ(EntryWave::path(window, 0.2).boundingRect(), plate) << "it waits for the book to close";
    EXPECT_LT(plate.right(), 760);

    const QPainterPath panel = EntryWave::path(window, 0.85);
    EXPECT_EQ(panel.boundingRect(), window);
    const double corner = 56;
    // Together these points show a rounded corner: with a radius of 56, (5.6, 5.6) is about 71
    // away from the centre at (56, 56) and so outside.
    EXPECT_TRUE(panel.contains(QPointF(corner, 1)));
    EXPECT_FALSE(panel.contains(QPointF(corner / 10, corner / 10)));
}

TEST(DeskEdge, OnItsWay_BulgesAndUncoversTheWindow)
{
    EXPECT_EQ(DeskEdge::path(window, 0).boundingRect().width(), 0);
    EXPECT_EQ(DeskEdge::path(window, 1).boundingRect(), window);

    const QPainterPath half = DeskEdge::path(window, 0.5);
    EXPECT_FALSE(half.contains(QPointF(490, 1)));
    EXPECT_TRUE(half.contains(QPointF(501, 1)));
    // The middle is at 500, so the edge has to be at least 80 ahead here.
    EXPECT_TRUE(half.contains(QPointF(420, 200))) << "its upper half runs ahead";
    EXPECT_FALSE(half.contains(QPointF(510, 600))) << "and its lower half lags behind";
}

TEST(BookLayer, OnADenseScreen_ShowsTheWholeBookLarger)
{
    BookLayer book;
    book.setPart(BookLayer::Pages);
    book.setUnit(0.5);
    const auto painted = [&](double pixels) { // as a painted item is asked to
        QImage picture((pixels * book.size()).toSize(), QImage::Format_ARGB32_Premultiplied);
        picture.fill(Qt::transparent);
        QPainter painter(&picture);
        painter.scale(pixels, pixels);
        book.paint(&painter);
        return picture;
    };
    const QImage usual = painted(1);
    // Brought back to the usual size, so that the same x means the same spot of the book in both
    // images.
    const QImage dense = painted(2).scaled(usual.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    for (int x = 0; x < usual.width(); x += 20)
        EXPECT_NEAR(dense.pixelColor(x, 100).alpha(), usual.pixelColor(x, 100).alpha(), 40) << x;
}
