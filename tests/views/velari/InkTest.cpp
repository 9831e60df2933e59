/*
 * Draws lines with ink items and compares the pixels of the grabbed window. The fixture's draw()
 * builds a new scene and hands it the lines, while later calls of setProperty change the drawing
 * in place. Several tests hold one way against the other: what was moved or zoomed step by step
 * has to look like what is drawn anew. At the end, covers that hide part of a drawing are checked,
 * once in a layer of the scene and once in a plain image.
 */
#include "support/ViewTest.h"
#include "VelariUI/Ink/InkBrush.h"
#include "VelariUI/Ink/InkLayer.h"
#include "VelariUI/Ink/VelariInk.h"

namespace {

class InkTest : public ViewTest
{
protected:
    void draw(const QList<InkLine>& lines)
    {
        show("Rectangle { width: 300; height: 300; color: 'white'; "
             "VelariInk { objectName: 'ink'; anchors.fill: parent } }");
        // The lines are C++ values, so they go in as a variant once the item exists, not as QML
        // text.
        item("ink").setProperty("lines", QVariant::fromValue(lines));
    }

    // Grabs the whole window at each call; loops over many pixels take one image instead.
    QColor pixel(int x, int y) { return QColor(view.grabWindow().pixel(x, y)); }

    // Needs at least one corner, since the path starts at the first.
    static QPainterPath path(const QList<QPointF>& corners)
    {
        QPainterPath path(corners.front());
        for (const QPointF corner : corners.mid(1))
            path.lineTo(corner);
        return path;
    }
};

TEST_F(InkTest, Ends_RoundOrStraight_ReachBeyondTheLineOrNot)
{
    // A width of 20 lets a round end reach 10 beyond 150: 155 is red and 162 white. The straight
    // end stops at 150, so 155 is white there.
    draw({{path({{50, 50}, {150, 50}}), Qt::red, 20}, {path({{50, 100}, {150, 100}}), Qt::red, 20, false}});
    for (const int y : {50, 100}) {
        EXPECT_EQ(pixel(52, y), QColor(Qt::red));
        EXPECT_EQ(pixel(100, y), QColor(Qt::red));
        EXPECT_EQ(pixel(162, y), QColor(Qt::white));
    }
    EXPECT_EQ(pixel(155, 50), QColor(Qt::red));
    EXPECT_EQ(pixel(155, 100), QColor(Qt::white));
}

TEST_F(InkTest, Dashes_FromTheStart_AlternateWithGaps)
{
    // From x = 20 on, 20 are drawn and 10 left out: 20 to 40, 50 to 70 and 80 to 100 are blue, so
    // 45 and 75 fall into gaps.
    draw({{path({{20, 50}, {120, 50}}), Qt::blue, 6, false, {20, 10}}});
    for (const auto& [x, drawn] : {std::pair(25, true), {45, false}, {60, true}, {75, false}, {85, true}})
        EXPECT_EQ(pixel(x, 50), QColor(drawn ? Qt::blue : Qt::white)) << x;
}

TEST_F(InkTest, TranslucentRing_WhereItCloses_IsNoDarker)
{
    QPainterPath ring;
    // The ellipse starts and ends at its rightmost point, (150, 100). Were the colour laid there
    // twice, it would be darker than on the opposite side.
    ring.addEllipse(QPointF(100, 100), 50, 50);
    draw({{ring, QColor(0, 0, 0, 100), 12}});
    EXPECT_NEAR(pixel(150, 100).red(), pixel(50, 100).red(), 2);
}

TEST_F(InkTest, View_MovedZoomedAndChanged_ShowsTheDrawingThereAtOnce)
{
    draw({{path({{10, 10}, {60, 10}}), Qt::red, 8}});
    EXPECT_EQ(pixel(30, 10), QColor(Qt::red));
    item("ink").setProperty("origin", QPointF(100, 100));
    EXPECT_EQ(pixel(30, 10), QColor(Qt::white));
    EXPECT_EQ(pixel(130, 110), QColor(Qt::red));
    item("ink").setProperty("zoom", 3.0);
    // A point lies at origin + zoom * point, so the line's middle is now at 100 + 3 * 10 = 130.
    // Its half width grows from 4 to 12 and reaches 142; row 138 is red only if the width is
    // zoomed too.
    EXPECT_EQ(pixel(220, 138), QColor(Qt::red));
    item("ink").setProperty("lines", QVariant::fromValue(QList<InkLine>()));
    EXPECT_EQ(pixel(220, 138), QColor(Qt::white));
}

TEST_F(InkTest, Line_ThatMovesBelowOthers_LooksAsDrawnThereAtOnce)
{
    QList<InkLine> lines;
    for (int i = 0; i < 32; ++i) // as many as are drawn together
        lines.append({path({{10, 10.0 + 8 * i}, {290, 15.0 + 8 * i}}), QColor(255, 0, 0, 150), 3});
    lines.append({path({{40, 0}, {260, 300}}), Qt::blue, 9});
    draw(lines);
    // Draws the lines once before one moves, so that the change meets a drawing that is already
    // there.
    view.grabWindow();
    lines[5].path = path({{10, 150}, {290, 20}});
    item("ink").setProperty("lines", QVariant::fromValue(lines));
    const QImage moved = view.grabWindow();
    draw(lines);
    EXPECT_EQ(moved, view.grabWindow());
}

TEST_F(InkTest, Line_WhileItIsZoomed_LooksAsAtRest)
{
    draw({{path({{0, 50}, {290, 50}}), QColor(255, 0, 0, 128), 20}});
    view.grabWindow();
    item("ink").setProperty("zoom", 1.3);
    const QImage zoomed = view.grabWindow();
    QTest::qWait(200);
    const QImage rested = view.grabWindow();
    for (int y = 30; y < 100; ++y) {
        // At zoom 1.3 the middle is at 50 * 1.3 = 65 and the edges are 13 away, at 52 and 78. Rows
        // within 2 of them are left out.
        if (std::abs(std::abs(y - 65) - 13) <= 2)
            continue; // a soft edge
        for (int x = 0; x < 300; ++x)
            ASSERT_NEAR(qGreen(zoomed.pixel(x, y)), qGreen(rested.pixel(x, y)), 3) << x << ' ' << y;
    }
}

TEST_F(InkTest, Drawing_ThatChangesWhileItIsZoomedFar_IsAlwaysThereAndRestsAsDrawnAnew)
{
    const auto drawLarge = [this](const QList<InkLine>& lines, double zoom) {
        show("Rectangle { width: 1000; height: 800; color: 'white'; "
             "VelariInk { objectName: 'ink'; anchors.fill: parent } }");
        // Zoom before lines, so that the lines are first drawn at the zoom they are compared at.
        item("ink").setProperty("zoom", zoom);
        item("ink").setProperty("lines", QVariant::fromValue(lines));
    };
    // Thirty steps lead to a zoom of about 4.3 or 0.23. Even at 0.23 the red line is some 1150
    // long and 7 to each side of its middle, so row 3 stays red up to x = 990.
    for (const double step : {1.05, 1 / 1.05}) {
        QList<InkLine> lines{{path({{0, 0}, {5000, 0}}), Qt::red, 60}, {path({{0, 50}, {900, 700}}), Qt::blue, 5}};
        drawLarge(lines, 1);
        double zoom = 1;
        for (int i = 0; i < 30; ++i) {
            item("ink").setProperty("zoom", zoom *= step);
            lines[1].path = path({{0, 50}, {900.0 - 10 * i, 700}});
            item("ink").setProperty("lines", QVariant::fromValue(lines));
            const QImage zoomed = view.grabWindow();
            for (const int x : {10, 300, 600, 990})
                ASSERT_EQ(QColor(zoomed.pixel(x, 3)), QColor(Qt::red)) << x << ' ' << zoom;
        }
        QTest::qWait(200);
        const QImage rested = view.grabWindow();
        drawLarge(lines, zoom);
        EXPECT_EQ(view.grabWindow(), rested) << zoom;
    }
}

TEST_F(InkTest, LineThatComesLater_InAnItemFartherIn_LiesInTheItem)
{
    show("Rectangle { width: 300; height: 300; color: 'white'; "
         "VelariInk { objectName: 'ink'; x: 100; y: 100; width: 200; height: 200 } }");
    // Grabbed while there are no lines yet, so that the first one comes to an item already shown.
    // It belongs at 100 + 10; at (30, 10) it would lie in the window instead of the item.
    EXPECT_EQ(pixel(130, 110), QColor(Qt::white));
    item("ink").setProperty("lines", QVariant::fromValue(QList<InkLine>{{path({{10, 10}, {60, 10}}), Qt::red, 8}}));
    EXPECT_EQ(pixel(130, 110), QColor(Qt::red));
    EXPECT_EQ(pixel(30, 10), QColor(Qt::white));
}

/// A line from the left to the right of an item with a cover on it.
class CoveredLine : public QQuickItem
{
public:
    // Without this flag the scene graph does not call updatePaintNode().
    CoveredLine() { setFlag(ItemHasContents); }

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override
    {
        using Layer = InkLayer<int, int>;
        // Null at the first call; later Qt hands back the node returned before, which is a Layer
        // as no other kind is returned here. The scene graph owns it.
        auto* layer = old ? static_cast<Layer*>(old) : new Layer(this);
        layer->show({.size = size(), .covers = {{{100, 30, 100, 40}, 10}}}, {{0, 0}}, [](int) {
            InkMesh ink({0, 0});
            ink.line({{0, 50}, {300, 50}}, {10, shade(Qt::red)});
            return ink;
        });
        return layer;
    }
};

TEST_F(InkTest, Cover_OnALine_HidesItThereAlone)
{
    QQuickItem& page = show("Rectangle { width: 300; height: 100; color: 'white' }");
    // Declared after the page is shown and gone before it, as setParentItem() hands over no
    // ownership.
    CoveredLine line;
    line.setParentItem(&page);
    line.setSize({300, 100});
    // The cover spans x from 100 to 200 and y from 30 to 70.
    EXPECT_EQ(pixel(90, 50), QColor(Qt::red));
    EXPECT_EQ(pixel(105, 50), QColor(Qt::white));
    EXPECT_EQ(pixel(195, 50), QColor(Qt::white));
    EXPECT_EQ(pixel(210, 50), QColor(Qt::red));
}

TEST_F(InkTest, Cover_RoundedBeyondTheEdgeOfAPixel_HidesNoFurtherRow)
{
    QImage picture(8, 8, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::red);
    // The cover runs from just above 2 to just below 6. Rounded outwards without tolerance it
    // would take rows 1 and 6 too; only 2 to 5 may vanish.
    cutOut(picture, {{0, 2 - 1e-9, 8, 4 + 2e-9}, 0});
    for (int y = 0; y < 8; ++y)
        EXPECT_EQ(picture.pixelColor(4, y).alpha(), y < 2 || y >= 6 ? 255 : 0) << y;
}

} // namespace
