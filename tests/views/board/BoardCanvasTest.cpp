/*
 * Paints the canvases behind the cards, the dots and the connecting threads, over black and
 * measures the pixels. Because the page is black and the cards are left out, a brightness of 0
 * proves that a canvas painted nothing there. The places are fixed points of the sample board in a
 * view of 1366 by 768, so they have to change when the sample's layout does. The last test watches
 * how the surface appears when a board opens.
 */
#include "samples/SampleBoard.h"
#include "support/ViewTest.h"

namespace {

/// The canvases of the board over black, without the cards themselves.
class BoardCanvasTest : public ViewTest
{
protected:
    QImage picture(const QByteArray& canvas, const QByteArray& properties = "")
    {
        show("Rectangle { width: 1366; height: 768; color: 'black'; SampleBoard { id: board }" + canvas
             + " { anchors.fill: parent; picture: board.picture; " + properties + " } }");
        return view.grabWindow();
    }

    /// The brightest pixel of a part of the picture.
    static int brightness(const QImage& image, const QRectF& place)
    {
        int brightest = 0;
        // Takes whole pixels from the left and top edge up to, but not including, the right and
        // bottom one. An empty place gives 0.
        for (int x = int(place.left()); x < place.right(); ++x)
            for (int y = int(place.top()); y < place.bottom(); ++y)
                brightest = std::max(brightest, qGray(image.pixel(x, y)));
        return brightest;
    }

    // Half of 1366 by 768.
    static constexpr QPointF middle{683, 384};
};

} // namespace

TEST_F(BoardCanvasTest, Dots_AroundCardsAndControls_StandOnTheLattice)
{
    const QImage image = picture("CreatorDotCanvas");
    // The dot nearest to the middle is expected at 683,365.
    const QPointF site = middle + QPointF(0, -19);
    EXPECT_GT(brightness(image, centered(site, {2, 2})), 30);
    // Starts 3 points beside the dot and ends before the next one, so it has to stay black.
    EXPECT_EQ(brightness(image, {site + QPointF(3, 3), QSizeF(12, 12)}), 0);
    // Lies 4 to 5 points inside the first card, which covers 106,146 to 319,241, so dots at its
    // very edge don't count.
    EXPECT_EQ(brightness(image, {110, 150, 204, 86}), 0) << "under the first card";
    EXPECT_EQ(brightness(image, {560, 710, 246, 30}), 0) << "under a control";
}

TEST_F(BoardCanvasTest, Dots_WithAnInkOfTheirOwn_AreDrawnInIt)
{
    const QImage image = picture("CreatorDotCanvas", "gridInk: 0xFF0000");
    const QColor dot = image.pixelColor((middle + QPointF(0, -19)).toPoint());
    EXPECT_GT(dot.red(), 30);
    // Red ink over black can't leave any green, however faint the dot is.
    EXPECT_EQ(dot.green(), 0);
}

TEST_F(BoardCanvasTest, Threads_BetweenCards_EndAtTheirOutlines)
{
    const QImage image = picture("CreatorConnectionCanvas");
    // The gap runs from 320 to 426, between the first card's right edge at 319 and the next one's
    // left edge at 427. Light in its outer 2 points shows that the thread reaches both cards.
    const QRectF gap(320, 120, 106, 80), card(106, 146, 213, 95), next(427, 101, 212, 95);
    EXPECT_GT(brightness(image, {gap.left(), gap.top(), 2, gap.height()}), 100);
    EXPECT_GT(brightness(image, {gap.right() - 2, gap.top(), 2, gap.height()}), 100);
    EXPECT_EQ(brightness(image, card), 0);
    EXPECT_EQ(brightness(image, next), 0);
}

TEST_F(BoardCanvasTest, Dots_BoardOpens_FadeIn)
{
    const QQuickItem& root = show("Item { property int steps; width: 100; height: 100;"
                                  " CreatorArrivalSurface { objectName: 'opening'; revealsGrid: true;"
                                  " onOpacityChanged: ++parent.steps }"
                                  " CreatorArrivalSurface { objectName: 'open' } }");
    // Without revealsGrid the surface is there at once.
    EXPECT_EQ(item("open").opacity(), 1);
    EXPECT_TRUE(comes([this] { return item("opening").opacity() == 1; }));
    // More than one change means that it faded; a jump from 0 to 1 would be a single step.
    EXPECT_GT(root.property("steps").toInt(), 1);
}
