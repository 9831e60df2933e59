/*
 * Draws small scenes in plain, strong colours and judges them by the pixels of the grabbed window,
 * while a few tests check shadow, layout and image arithmetic directly. Many tests sweep
 * fractional scales and positions, since seams and blur appear only where edges fall between
 * pixels. They change the item, let the view draw, then compare colours exactly where a shape is
 * solid and with a tolerance where edges are blended.
 */
#include "support/ViewTest.h"
#include "VelariUI/Brand/JadeReliefBackdrop.h"
#include "VelariUI/Surfaces/ClipCorners.h"
#include "VelariUI/Surfaces/VelariSurface.h"

namespace {

class SurfacesTest : public ViewTest
{
protected:
    // Takes scene coordinates and multiplies them by the device pixel ratio, because the grabbed
    // image is in device pixels. Each call grabs the window anew, so a test that reads a whole
    // picture grabs it once itself.
    QColor pixel(int x, int y)
    {
        return QColor(view.grabWindow().pixel((QPointF(x, y) * view.effectiveDevicePixelRatio()).toPoint()));
    }
};

// Lifting takes the radius from 8 to 19 and the offset from 5 to 10. Pressing leaves no blur and a
// negative offset, so the shadow doesn't reach out below. A negative third argument gives the same
// radius as zero.
TEST_F(SurfacesTest, ContactShadow_Lifted_IsSofterAndLower_Pressed_LiesClose)
{
    const auto rest = contactShadow(0, 0, 0), lifted = contactShadow(1, 0, 0), pressed = contactShadow(0, 9, 9);
    EXPECT_EQ(std::pair(rest.radius, rest.y), std::pair(8.0, 5.0));
    EXPECT_EQ(std::pair(lifted.radius, lifted.y), std::pair(19.0, 10.0));
    EXPECT_EQ(pressed.radius, 0);
    EXPECT_LT(pressed.y, 0);
    EXPECT_EQ(contactShadow(0, 0, -5).radius, rest.radius);
}

// The plate ends at y 90, so the pixel at 93 is just below it, where only a shadow can tint the
// red. The one at (100, 60) is the plate's middle.
TEST_F(SurfacesTest, GlassPlate_ReducedTransparency_IsSolidAndCastsNoShadow)
{
    show("Rectangle { width: 200; height: 120; color: 'red'; VelariGlassPlate { x: 50; y: 30; width: 100; height: 60 } "
         "}");
    EXPECT_NE(pixel(100, 60), VelariTheme::opaqueGlass());
    EXPECT_NE(pixel(100, 93), QColor(Qt::red));

    surroundings.setReducedTransparency(true);
    EXPECT_EQ(pixel(100, 60), VelariTheme::opaqueGlass());
    EXPECT_EQ(pixel(100, 93), QColor(Qt::red));
}

// The ellipse is 160 wide and the item only 100, so x 150 is filled only if the surface draws by
// the outline and not by its own size. The pixel at (4, 4) is inside the item but outside the
// ellipse.
TEST_F(SurfacesTest, Surface_OutlineOfItsOwn_FollowsIt)
{
    show("Rectangle { width: 200; height: 120; color: 'red'; VelariSmokeGlass { objectName: 'glass'; width: 100; "
         "height: 100 } }");
    surroundings.setReducedTransparency(true); // without the glow
    QPainterPath bent;
    bent.addEllipse(QRectF(0, 0, 160, 100));
    item("glass").setProperty("outline", QVariant::fromValue(bent));
    EXPECT_EQ(pixel(150, 50), VelariTheme::smoke()) << "beyond the item";
    EXPECT_EQ(pixel(4, 4), QColor(Qt::red)) << "where a corner was";
}

// The content reaches past the clip on the left, on the right and below. The corner's circle is
// centred on (70, 50) with radius 20: (60, 40) is 14 away and shows the content, (52, 32) is 25
// away and stays red. The second colour makes sure that redrawn content is cut as well.
TEST_F(SurfacesTest, Clip_ContentThatChanges_NeverShowsInTheCorners)
{
    show(
        "Rectangle { width: 200; height: 120; color: 'red'; VelariClip { x: 50; y: 30; width: 100; height: 60; radius: "
        "20; Rectangle { objectName: 'content'; x: -20; width: 200; height: 200; color: 'blue' } } }");
    for (const char* color : {"blue", "lime"}) {
        item("content").setProperty("color", QColor(color));
        look();
        for (const QPoint inside : {QPoint(100, 60), {75, 31}, {60, 40}, {140, 80}})
            EXPECT_LT(std::abs(pixel(inside.x(), inside.y()).hue() - QColor(color).hue()), 2) << color;
        for (const QPoint outside : {QPoint(52, 32), {147, 32}, {52, 87}, {147, 87}, {45, 60}, {100, 95}})
            EXPECT_EQ(pixel(outside.x(), outside.y()), QColor(Qt::red)) << color;
    }
}

// A clip cut off straight by the pixel grid would have coloured pixels in the very corners of its
// bounding box; a round one leaves them white.
TEST_F(SurfacesTest, Clip_BetweenPixelsAndScaled_IsRoundAtItsOuterPixels)
{
    show("Rectangle { width: 200; height: 120; color: 'white'; VelariClip { objectName: 'clip'; x: 20; y: 20; width: "
         "100; height: 60; radius: 12; Rectangle { anchors.fill: parent; color: 'blue' } } }");
    QQuickItem& clip = item("clip");
    clip.setTransformOrigin(QQuickItem::TopLeft);
    for (const double scale : {1.0, 0.96, 1.037, 1.3})
        for (const double part : {0.0, 0.3, 0.5, 0.7}) {
            clip.setScale(scale);
            clip.setPosition({20 + part, 20 + part / 2});
            clip.setSize({100 + 2 * part, 60 - part});
            look();
            const QImage seen = view.grabWindow();
            // Starts as a null rectangle, which uniting ignores, and grows by each pixel that
            // isn't pure white, so even the faintest blended edge counts.
            QRect box;
            for (int y = 0; y < seen.height(); ++y)
                for (int x = 0; x < seen.width(); ++x)
                    if (seen.pixelColor(x, y) != QColor(Qt::white))
                        box |= QRect(x, y, 1, 1);
            for (const QPoint corner : {box.topLeft(), box.topRight(), box.bottomLeft(), box.bottomRight()})
                EXPECT_EQ(seen.pixelColor(corner), QColor(Qt::white)) << scale << ' ' << part;
        }
}

// The scales 4 and 0.5 make each bar 2 pixels wide, one every 4. Bar 20 covers x 80 and 81, and 83
// lies in the white gap. Content drawn at the clip's own size and then enlarged would be grey at
// both.
TEST_F(SurfacesTest, Clip_InAZoomedView_IsSharp)
{
    show("Rectangle { width: 200; height: 120; color: 'white'; Item { transformOrigin: Item.TopLeft; scale: 4; "
         "VelariClip { width: 50; height: 30; Item { transformOrigin: Item.TopLeft; scale: 0.5; Repeater { model: 50; "
         "Rectangle { x: 2 * index; width: 1; height: 60; color: 'black' } } } } } }");
    const auto isSharp = [&] {
        look();
        return pixel(80, 60).red() < 3 && pixel(83, 60).red() > 252;
    };
    EXPECT_TRUE(isSharp()) << "at once";
    // Passing through another scale and back may leave a blurred picture for a while, so here
    // sharpness is waited for, whereas the first picture must have it.
    view.rootObject()->childItems().first()->setScale(3.2);
    view.rootObject()->childItems().first()->setScale(4);
    EXPECT_TRUE(comes(isSharp)) << "once it rests";
}

// The row 6 units below the top crosses both rounded corners, which are 12 wide, and the straight
// part between them. Even at (6, 6) it is 8.5 units from the corner's centre and so inside the
// plate; any pixel that isn't pure blue is a seam.
TEST_F(SurfacesTest, Plate_InAZoomedView_HasNoGaps)
{
    show("Rectangle { width: 200; height: 120; color: 'white'; VelariPlate { objectName: 'plate'; width: 150; height: "
         "60; radius: 12; color: 'blue' } }");
    QQuickItem& plate = item("plate");
    plate.setTransformOrigin(QQuickItem::TopLeft);
    for (const double scale : {0.52, 0.82, 1.1})
        for (const double place : {20.0, 20.3, 20.7}) {
            plate.setScale(scale);
            plate.setPosition({place, place});
            look();
            for (int x = 6; x < 144; ++x) // through two corners
                EXPECT_EQ(pixel(int(place + scale * x), int(place + scale * 6)), QColor(Qt::blue))
                    << scale << ' ' << place << " at " << x;
        }
}

// Compares the centre of gravity of all the blue with the middle of the box around it. A core that
// sits off centre in its ring pulls the two apart, and a tenth of a pixel is the limit.
TEST_F(SurfacesTest, CoreOfAPlate_InAZoomedView_LiesInItsMiddle)
{
    show("Rectangle { width: 60; height: 60; color: 'white'; VelariPlate { objectName: 'plate'; width: 8; height: 8; "
         "radius: 4; line: 'blue'; core: 3.5; coreColor: 'blue' } }");
    QQuickItem& plate = item("plate");
    plate.setTransformOrigin(QQuickItem::TopLeft);
    for (const double scale : {1.0, 1.22, 2.0})
        for (const double place : {20.0, 20.4, 20.7}) {
            plate.setScale(scale);
            plate.setPosition({place, place});
            look();
            const QImage seen = view.grabWindow();
            QRect ring;
            double weight = 0;
            QPointF sum;
            for (int x = 0; x < seen.width(); ++x)
                for (int y = 0; y < seen.height(); ++y)
                    if (const double blue = 1 - seen.pixelColor(x, y).redF(); blue > 0) {
                        ring |= QRect(x, y, 1, 1);
                        weight += blue;
                        sum += blue * QPointF(x + 0.5, y + 0.5);
                    }
            // The box becomes a QRectF first because the centre of a QRect is rounded to whole
            // pixels, which is coarser than the limit.
            const QPointF off = sum / weight - QRectF(ring).center();
            EXPECT_LT(off.manhattanLength(), 0.1) << scale << ' ' << place;
        }
}

// Each pixel of the row is compared with the one at 75, the middle of the control, so the test
// holds whatever the control's colour is.
TEST_F(SurfacesTest, Controls_OnAZoomedQuestion_AreOfOneColour)
{
    for (const QByteArray control : {"VelariDisclosure", "QuizMenu"}) {
        show("Rectangle { width: 200; height: 120; color: 'white'; Item { objectName: 'card'; transformOrigin: "
             "Item.TopLeft; Velari.questionSurface: true;"
             + control + " { width: 150 } } }");
        for (const double scale : {0.52, 0.82, 1.1}) {
            item("card").setScale(scale);
            for (const double place : {20.0, 20.3, 20.7}) {
                item("card").setPosition({place, place});
                look();
                const QImage seen = view.grabWindow();
                const int y = int(place + scale * 6);
                for (int x = 6; x < 144; ++x)
                    EXPECT_EQ(seen.pixel(int(place + scale * x), y), seen.pixel(int(place + scale * 75), y))
                        << control.toStdString() << ' ' << scale << ' ' << place << " at " << x;
            }
        }
    }
}

// Reads 17 device pixels down the middle of the tab, 12 units from its left. A line where two
// parts of the fill meet would differ from the middle pixel by more than 3.
TEST_F(SurfacesTest, FilledTab_SeenThroughBetweenPixels_HasNoLineAcross)
{
    show(R"(Rectangle { width: 400; height: 120; color: "white"
        VelariTabBar { transformOrigin: Item.TopLeft; enabled: false; x: 20
            values: ["Kreationen"]; selected: "Kreationen"; objectName: "tabs" } })");
    QQuickItem& tabs = item("tabs");
    for (const double scale : {0.82, 1.0, 1.1, 1.25, 1.5})
        for (const double place : {10.0, 10.25, 10.5, 10.75}) {
            tabs.setScale(scale);
            tabs.setY(place);
            look();
            const QImage picture = view.grabWindow();
            const QPoint left = (tabs.mapToScene({12, tabs.height() / 2}) * view.effectiveDevicePixelRatio()).toPoint();
            for (int y = -8; y <= 8; ++y) // before its text
                EXPECT_NEAR(picture.pixelColor(left + QPoint(0, y)).red(), picture.pixelColor(left).red(), 3)
                    << scale << ' ' << place << " at " << y;
        }
}

// For each column the strongest mark in the top 8 units counts, because the ring lies lower in the
// corners than along the edge. A column that stays nearly white is a gap.
TEST_F(SurfacesTest, KeyboardsRing_AroundAZoomedField_IsClosed)
{
    show("Rectangle { width: 200; height: 120; color: 'white'; VelariWell { objectName: 'field'; transformOrigin: "
         "Item.TopLeft; Velari.questionSurface: true; focused: true; width: 130; height: 36 } }");
    QQuickItem& field = item("field");
    field.setY(20);
    for (const auto& [scale, left] : {std::pair(0.52, 20.0), {0.74, 20.15}, {0.82, 20.3}, {1.1, 20.5}}) {
        field.setScale(scale);
        field.setX(left);
        look();
        const QImage seen = view.grabWindow();
        const double dots = view.effectiveDevicePixelRatio(), unit = dots * scale;
        for (int x = int(dots * left + unit * 6); x < dots * left + unit * 124; ++x) { // through two corners
            int ring = 0;
            for (int y = int(dots * 20); y < dots * 20 + unit * 8; ++y)
                ring = std::max(ring, 255 - seen.pixelColor(x, y).red());
            EXPECT_GT(ring, 30) << scale << " has a gap at " << x;
        }
    }
}

// The rectangle ends at (20, 20), and its corner's circle is centred on (0, 0) with radius 20.
// Pixel (2, 2) is inside and gets cut out; (18, 18) is beyond and stays. Measured in units of the
// 1.5 screen, the latter would be only about 17 from the centre and vanish too.
TEST(CutRound, PictureOfADenseScreen_IsCutInItsPixels)
{
    QImage corner(20, 20, QImage::Format_ARGB32_Premultiplied); // the lower right one
    corner.fill(Qt::red);
    corner.setDevicePixelRatio(1.5);
    cutRound(corner, {-80, -80, 100, 100}, 20, true);
    EXPECT_EQ(corner.pixelColor(2, 2).alpha(), 0);
    EXPECT_EQ(corner.pixelColor(18, 18), QColor(Qt::red));
}

// The frame's lower edge is at -50.5 + 20 + 110 = 79.5, half way through a pixel. Row by row
// across it, the last column of the corner must be about as light as the straight edge at x 100.
TEST_F(SurfacesTest, Veil_ScrolledBetweenPixels_HasCornersThatMeetItsEdges)
{
    show("Rectangle { width: 200; height: 120; color: 'black'; VelariVeil { y: -50.5; width: 200; height: 200; frame: "
         "Qt.rect(20, 20, 160, 110); color: 'black'; line: 'white' } }");
    for (int y = 70; y < 90; ++y)
        EXPECT_NEAR(pixel(int(20 + VelariTheme::radius) - 1, y).lightness(), pixel(100, y).lightness(), 40) << y;
}

// A narrow window or large text gives three quarters of the width and dims the relief: 700 becomes
// 525. Otherwise it gets 0.64 of the width, 880 becoming 563.2, up to 1260.
TEST_F(SurfacesTest, ReliefBackdrop_LittleRoomOrLargeText_IsNarrowerAndDimmed)
{
    using Relief = JadeReliefBackdrop;
    EXPECT_EQ(Relief::layout(700, false), (Relief::Layout{525, true}));
    EXPECT_EQ(Relief::layout(1000, true), (Relief::Layout{750, true}));
    EXPECT_EQ(Relief::layout(2400, false), (Relief::Layout{1260, false}));
    EXPECT_DOUBLE_EQ(Relief::layout(880, false).width, 563.2);
}

TEST_F(SurfacesTest, Clip_WithoutCornersOrRoom_LeavesAllElseInItsPlace)
{
    show("Rectangle { width: 200; height: 120; color: 'white'; Rectangle { width: 40; height: 40; color: 'red' } "
         "VelariClip { objectName: 'clip'; x: 50; y: 30; width: 100; height: 60; Rectangle { objectName: 'content'; "
         "anchors.fill: parent; color: 'blue' } } }");
    // The points lie above, below and to the right of the clip, where nothing is drawn unless its
    // content escapes.
    const auto expectWhite = [&](const char* when) {
        item("content").setProperty("color", QColor("lime"));
        for (const QPoint beyond : {QPoint(160, 100), {60, 100}, {170, 50}, {60, 10}})
            EXPECT_EQ(pixel(beyond.x(), beyond.y()), QColor(Qt::white))
                << when << ' ' << beyond.x() << ' ' << beyond.y();
    };
    item("clip").setProperty("radius", 0);
    expectWhite("square");
    item("clip").setProperty("radius", 20);
    item("clip").setHeight(0.4);
    expectWhite("flat");
    // The height is restored first so that the last case is small through its scale alone: 100 by
    // 60 becomes 0.2 by 0.12.
    item("clip").setHeight(60);
    item("clip").setScale(0.002);
    expectWhite("tiny");
}

} // namespace
