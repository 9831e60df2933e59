/*
 * Checks the field of dots behind the cards, which lies on a lattice of 19 points. A picture holds
 * what acts on the dots: resting cards, a carried one, threads, controls and the camera. Tests
 * change the picture in steps and ask the field again, which answers with tiles and keeps their
 * dots where nothing near them changed. Effects are read off single dots by place, size and
 * opacity.
 */
#include "board/surface/CreatorDotField.h"

#include "board/routes/CreatorThreadCache.h"

#include <gmock/gmock.h>

using testing::Each;
using testing::SizeIs;

namespace {

constexpr QRectF card(-107, -48, 214, 96);

class CreatorDotFieldTest : public testing::Test
{
protected:
    CreatorDotFieldTest() { picture.layout = {{800, 600}, {}}; }

    /// The dot of the site nearest to a place.
    CreatorDot dot(QPointF place)
    {
        // A place such as (95, 38) is column 5, row 2. Right and bottom of a tile's sites are
        // exclusive, so a dot on a seam belongs to the tile that begins there.
        const int column = int(std::lround(place.x() / 19)), row = int(std::lround(place.y() / 19));
        for (const CreatorDotTile& tile : field.tiles(picture))
            if (const auto sites = tile.sites();
                column >= sites.left && column < sites.right && row >= sites.top && row < sites.bottom)
                return (*tile.dots)[sites.index(column, row)];
        ADD_FAILURE() << "no dot at " << place.x() << ", " << place.y();
        return {};
    }
    static QPointF site(QPointF place) { return {std::round(place.x() / 19) * 19, std::round(place.y() / 19) * 19}; }

    CreatorBoardPicture picture;
    CreatorDotField field;
};

bool plain(const CreatorDot& dot, QPointF site)
{
    // Compares without tolerance, so a dot is plain if nothing has moved, resized or darkened it
    // at all.
    return dot.center == site && dot.diameter == 1.44 && dot.opacity == 0.28;
}

} // namespace

TEST(CreatorDotLattice, In_EdgesOfAnArea_TakesTheFirstButNotTheLast)
{
    // From 0 to 38 the sites are 0 and 19, as 38 is the excluded edge. Between 1 and 18 there is
    // none.
    EXPECT_EQ(CreatorDotLattice::in({0, 0, 38, 19}), (CreatorDotLattice{0, 2, 0, 1}));
    EXPECT_EQ(CreatorDotLattice::in({-1, -1, 2, 2}), (CreatorDotLattice{0, 1, 0, 1}));
    EXPECT_EQ(CreatorDotLattice::in({1, 1, 17, 17}).size(), 0);
}

TEST_F(CreatorDotFieldTest, Tiles_EmptyBoard_CoverTheViewEvenly)
{
    picture.layout.camera.center = {-5000, 3000};
    // The view of 800 by 600 reaches from -5400 to -4600 and from 2700 to 3300, so these are two
    // opposite corners and the centre.
    for (const QPointF place : {QPointF(-5400, 2700), QPointF(-4600, 3300), QPointF(-5000, 3000)})
        EXPECT_TRUE(plain(dot(place), site(place)));
}

TEST_F(CreatorDotFieldTest, Tiles_CardAtRest_HidesTheDotsBelowAndDarkensThoseAtItsEdge)
{
    picture.contact.floors = {{{0, 0}}};
    EXPECT_EQ(dot({0, 0}).opacity, 0);
    EXPECT_EQ(dot({95, 38}).opacity, 0);
    // The card ends at y = 48. The dot at 57 is close enough to be darkened, the one at 95 is not.
    EXPECT_GT(dot({0, 57}).opacity, 0.3);
    EXPECT_EQ(dot({0, 57}).center, QPointF(0, 57)) << "it is not pressed";
    EXPECT_TRUE(plain(dot({0, 95}), {0, 95}));
}

TEST_F(CreatorDotFieldTest, Tiles_PressedCard_PushesDotsAwayUnlessAnotherBarsTheWay)
{
    picture.contact.floors = {{{0, 0}, CreatorLayout::tileSize, {.pressure = 1}}};
    const QPointF pushed = dot({0, 76}).center - QPointF(0, 76);
    EXPECT_GT(pushed.y(), 2);

    // The upper edge of this card is at 126 - 48 = 78, two points below the dot, which leaves no
    // room to push it into.
    picture.contact.carried = CreatorContactFloor{{0, 126}};
    EXPECT_EQ(dot({0, 76}).center, QPointF(0, 76));
    picture.contact.floors[0].pose.pressure = 0;
    EXPECT_EQ(dot({0, 76}).center, QPointF(0, 76));
}

TEST_F(CreatorDotFieldTest, Tiles_ThreadPassing_PullsItsNeighbours)
{
    const std::map<qint64, CreatorContactFloor> floors{{1, {{-300, 0}}}, {2, {{300, 0}}}};
    const CreatorFloorSequence::Routes routes{{{1, 2}, {CreatorFloorSide::right, {2, CreatorFloorSide::left}}}};
    CreatorThreadCache threads;
    picture.contact.threads = threads.threads({.floors = floors, .routes = routes, .numbers = {{1, 1}}});
    const QPointF on = picture.contact.threads[0].point(0.5), below = site(on + QPointF(0, 12));
    const double away = below.y() - on.y();
    ASSERT_GT(away, 0);

    const CreatorDot pulled = dot(below);
    EXPECT_LT(pulled.center.y(), below.y() - 0.1);
    EXPECT_GT(pulled.center.y(), on.y());
    EXPECT_GT(pulled.opacity, 0.3);

    picture.contact.reducedMotion = true;
    EXPECT_EQ(dot(below).center, below);
    EXPECT_EQ(dot(below).opacity, pulled.opacity);

    // The thread now ends at 0.3 of its way, short of the middle where the dot is.
    picture.contact.threads[0].growth = 0.3;
    EXPECT_TRUE(plain(dot(below), below)) << "it has not grown so far";
}

TEST_F(CreatorDotFieldTest, Tiles_CarriedCard_GathersTheDotsAroundIt)
{
    picture.contact.carried = CreatorContactFloor{{0, 0}, CreatorLayout::tileSize, {.lift = 1, .support = 0}};
    picture.target = QPointF(0, 0);
    const CreatorDot near = dot({0, 76}), far = dot({0, 152});
    EXPECT_LT(near.center.y(), 76);
    EXPECT_GT(near.center.y(), 48) << "never under the card";
    EXPECT_GT(near.diameter, far.diameter);
    EXPECT_GT(near.opacity, far.opacity);
    EXPECT_EQ(dot({0, 19}).opacity, 0);
    EXPECT_TRUE(plain(dot({0, 190}), {0, 190}));

    // The gathering builds up with the time the card is held. Reduced motion doesn't wait for it:
    // the dots have their full size at once, but stay in place.
    picture.heldFor = 0;
    EXPECT_TRUE(plain(dot({0, 76}), {0, 76})) << "it was picked up just now";
    picture.contact.reducedMotion = true;
    EXPECT_EQ(dot({0, 76}).center, QPointF(0, 76));
    EXPECT_EQ(dot({0, 76}).diameter, near.diameter);
}

TEST_F(CreatorDotFieldTest, Tiles_CardTornOffItsPlace_DragsDotsUntilTheyLetGo)
{
    const QPointF behind(-114, 0);
    // The hand is 40 points to the right of where the card stood, and the dot lies 7 points left
    // of the card's old edge at -107.
    picture.grip = CreatorGrip({0, 0}, {0, 0}, {40, 0}, 0, 1, 1);
    picture.contact.carried = CreatorContactFloor{picture.grip->heldCenter};
    picture.heldFor = 0.3;
    const double held = dot(behind).center.x() - behind.x();
    EXPECT_GT(held, 5);
    // With the hand still, time alone lets the dot slip back, until it is in its place again at
    // 0.92.
    picture.heldFor = 0.7;
    EXPECT_LT(dot(behind).center.x() - behind.x(), held);
    picture.heldFor = 0.92;
    EXPECT_EQ(dot(behind).center, behind);

    picture.heldFor = 0.3;
    // The longest stretch so far decides here: the hand is still 40 points away and the time is
    // one at which the dot was dragged before.
    picture.grip->maximumStretch = 126;
    EXPECT_EQ(dot(behind).center, behind) << "it was torn off";
}

TEST_F(CreatorDotFieldTest, Tiles_ControlSurfacing_MakesRoomForIt)
{
    // Its centre in the view, (400, 300), is the origin of the board. It reaches 20 points down
    // from there, so the dot at 57 is left alone.
    const CreatorSurfaceFootprint button{{300, 280, 200, 40}, 20}; // in the middle of the view
    picture.colliders = {{button, CreatorSurfacePose(0)}};
    EXPECT_TRUE(plain(dot({0, 0}), {0, 0})) << "it doesn't press yet";
    picture.colliders = {{button, CreatorSurfacePose(0.6)}};
    EXPECT_NE(dot({0, 0}).center, QPointF(0, 0));
    EXPECT_TRUE(plain(dot({0, 57}), {0, 57}));
    picture.colliders = {{button, CreatorSurfacePose(1)}};
    EXPECT_EQ(dot({0, 0}).opacity, 0) << "it has come to rest above the dot";
    picture.contact.floors = {{{0, 0}}};
    picture.colliders = {{button, CreatorSurfacePose(0.6)}};
    EXPECT_EQ(dot({0, 0}).opacity, 0) << "a card hides the dot";
}

TEST_F(CreatorDotFieldTest, Tiles_OneCardMoves_OnlyTilesNearItAreDrawnAnew)
{
    picture.layout.viewport = {2400, 1200};
    picture.contact.floors = {{{-900, 0}}, {{900, 0}}};
    const auto before = field.tiles(picture);
    const auto changed = [&before](const std::vector<CreatorDotTile>& after) {
        std::vector<double> places;
        // Compares by index and by identity of the dots, not by their looks. Both lists must
        // therefore cover the same tiles, which a camera shift of 3 points leaves as they are.
        for (std::size_t i = 0; i < before.size(); ++i)
            if (before[i].dots != after[i].dots)
                places.push_back(before[i].sites().area().center().x());
        return places;
    };
    picture.layout.camera.center += QPointF(3, 3);
    EXPECT_THAT(changed(field.tiles(picture)), SizeIs(0));
    picture.contact.floors[1].center += QPointF(1, 0);
    // Only the card at 900 has moved, so tiles centred left of 600 must keep their dots.
    EXPECT_THAT(changed(field.tiles(picture)), testing::AllOf(SizeIs(testing::Gt(0)), Each(testing::Gt(600))));
}

TEST(CreatorCardEdge, Distance_CardsInEveryPose_FollowsTheDrawnOutline)
{
    const CreatorPull pull{{0.6, 0.8}, 20, {90, 30}};
    const CreatorContactFloor cards[] = {
        {{40, 30}},
        {{40, 30}, {300, 200}, {.offset = 3}},
        {{40, 30}, CreatorLayout::tileSize, {.pull = pull}},
        {{40, 30}, CreatorLayout::tileSize * 0.6, {.offset = 2, .pull = pull, .previewScale = 0.6}},
    };
    for (const CreatorContactFloor& floor : cards) {
        const QPainterPath outline = floor.outline();
        const CreatorCardEdge edge(floor);
        for (double share = 0; share < 1; share += 0.01) {
            const QPointF on = outline.pointAtPercent(share);
            EXPECT_NEAR(edge.distance(on), 0, 0.6) << on.x() << ", " << on.y();
            EXPECT_TRUE(grown(edge.bounds(), 0.5).contains(on));
        }
        // Inside a card the distance is negative. The next point is taken on the left, away from
        // the pull, so 50 holds for all four poses.
        EXPECT_LT(edge.distance(floor.center), -20);
        EXPECT_NEAR(edge.distance(floor.center - QPointF(floor.size.width() / 2 + 50, 0)), 50, 1);
    }
}
