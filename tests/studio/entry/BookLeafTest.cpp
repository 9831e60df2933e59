/*
 * Checks the geometry of a turning page and the timing of the pages that turn. BookLeaf gives the
 * point for a place along the page, from 0 at the spine to 1 at the rim, and in depth, from 0 to
 * 1; the tests compare it with the outlines of the resting pages.
 */
#include "entry/book/BookLeaf.h"
#include "entry/book/BookOpening.h"

#include <gmock/gmock.h>

using namespace testing;

namespace {

void expectNear(QPointF point, QPointF expected)
{
    EXPECT_NEAR(point.x(), expected.x(), 1e-9);
    EXPECT_NEAR(point.y(), expected.y(), 1e-9);
}

} // namespace

TEST(BookLeaf, OnItsWay_StaysBoundAtTheSpine)
{
    for (const double progress : {0.0, 0.3, 0.7, 1.0}) {
        expectNear(BookLeaf{progress}.point(0, 0), BookLeaf::front);
        expectNear(BookLeaf{progress}.point(0, 1), BookLeaf::back);
    }
}

TEST(BookLeaf, AtBothEnds_LiesOnItsPage)
{
    for (const double along : {0.2, 0.5, 1.0}) {
        for (const double depth : {0.0, 0.4, 1.0}) {
            const auto on = [&](const BookLeaf::Outline& near, const BookLeaf::Outline& far) {
                return (1 - depth) * BookLeaf::sample(near, along) + depth * BookLeaf::sample(far, along);
            };
            // The bow vanishes at the spine and at both ends of the depth. At along 1 and depth
            // 0.4 it is 4 * 0.4 * 0.6 = 0.96, which moves the landed page by (15.36, -15.36).
            const double bow = 4 * along * along * depth * (1 - depth);
            expectNear(BookLeaf{0}.point(along, depth), on(BookLeaf::rightRim, BookLeaf::right));
            const QPointF landed = on(BookLeaf::leftRim, BookLeaf::left) + QPointF(16 * bow, -16 * bow);
            expectNear(BookLeaf{1}.point(along, depth), landed);
            expectNear(BookLeaf{1, 1}.point(along, depth), landed + QPointF(0, 11 * along * along));
        }
    }
}

TEST(BookLeaf, FoldedOverItself_HasNoHoles)
{
    const BookLeaf leaf{0.45};
    // QPainterPath fills by the odd-even rule unless told otherwise, so a surface that overlaps
    // itself could have holes where two layers meet.
    const QPainterPath surface = leaf.projectedSurface();
    for (double along = 0.05; along < 1; along += 0.1)
        for (double depth = 0.05; depth < 1; depth += 0.1)
            EXPECT_TRUE(surface.contains(leaf.point(along, depth))) << along << " " << depth;
}

TEST(BookOpening, TurnsThreePagesOneAfterAnother)
{
    EXPECT_EQ(BookOpening::pages(BookOpening::start), 0);
    EXPECT_DOUBLE_EQ(BookOpening::pages(2.06), 1);
    EXPECT_DOUBLE_EQ(BookOpening::pages(2.62), 2);
    EXPECT_DOUBLE_EQ(BookOpening::pages(BookOpening::duration), 3);
}
