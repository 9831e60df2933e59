/*
 * Builds small sheets of rings and checks their geometry, their limits, the bond rules, the
 * comparison of structures and the reading of damaged documents. Most of the sheets come from
 * chain(), which lets preview() find the place of the next ring and add() take it, or from the
 * built-in example. Edges are picked by a point close to them through edgeAt(), so the tests don't
 * depend on the order in which a sheet lists its edges, except where they index edges() directly.
 */
#include "sketch/rings/RingSheet.h"
#include "platform/Plane.h"
#include "support/DamagedDocuments.h"

#include <gmock/gmock.h>

using namespace testing;

namespace {

using Ring = RingSheet::Ring;

// Also the distance between the centres of two hexagons with a common edge, so ring i of a chain
// lies at i * width.
const double width = RingGeometry::side * std::sqrt(3); // of a hexagon

/// A chain of hexagons from left to right.
RingSheet chain(int count)
{
    RingSheet sheet;
    sheet.add(RingGeometry::centered(6, {0, 0}));
    // A refused preview is skipped without a word and leaves the chain shorter, so a test that
    // needs the full length has to check it.
    for (int i = 1; i < count; ++i)
        if (const auto ring = sheet.preview(6, {i * width, 0}, 34))
            sheet.add(*ring);
    return sheet;
}

RingSheet moved(const RingSheet& sheet, bool mirrored)
{
    // Turns the sheet by a quarter, or mirrors it on the diagonal, and shifts it by 300: (10, 20)
    // goes to (320, -10), or mirrored to (320, 10).
    const auto place = [mirrored](QPointF corner) {
        return QPointF(corner.y() + 300, mirrored ? corner.x() : -corner.x());
    };
    RingSheet moved;
    for (Ring ring : sheet.rings) {
        std::transform(ring.begin(), ring.end(), ring.begin(), place);
        // Mirroring turns the direction of the corners round, and regular() refuses rings that run
        // the other way.
        if (mirrored)
            std::reverse(ring.begin(), ring.end());
        moved.rings.append(ring);
    }
    return moved;
}

RingSheet::Edge edgeAt(const RingSheet& sheet, QPointF place) { return sheet.nearestEdge(place, 20).value(); }

} // namespace

TEST(RingGeometry, Rings_AreRegular_AndKnowTheirInside)
{
    for (int corners = 3; corners <= 6; ++corners) {
        const Ring ring = RingGeometry::centered(corners, {10, 20});
        EXPECT_TRUE(RingGeometry::regular(ring)) << corners;
        EXPECT_TRUE(RingGeometry::contains({10, 20}, ring));
        EXPECT_TRUE(RingGeometry::contains((ring[0] + ring[1]) / 2, ring)) << "the edge is inside";
        EXPECT_FALSE(RingGeometry::contains({10, 200}, ring));
        EXPECT_FALSE(RingGeometry::regular(Ring(ring.rbegin(), ring.rend()))) << "the other way round";
    }
    const Ring hexagon = RingGeometry::centered(6, {0, 0});
    // The corners are passed in reverse, because neighbours with the same direction run along
    // their common edge in opposite ways; this puts the new ring outside the hexagon.
    const Ring beside = RingGeometry::extending(hexagon[2], hexagon[1], 6);
    EXPECT_FALSE(RingGeometry::overlap(hexagon, beside));
    EXPECT_TRUE(RingGeometry::overlap(hexagon, RingGeometry::centered(6, {50, 0})));
    EXPECT_FALSE(RingGeometry::regular(RingGeometry::centered(6, {1e6, 0})));
}

TEST(RingSheet, Example_IsTwoRingsWithACommonEdge)
{
    const RingSheet& example = RingSheet::example();
    EXPECT_TRUE(example.readyForTrial());
    const auto edges = example.edges();
    // Two hexagons have 12 edges, and the common one counts once.
    EXPECT_THAT(edges, SizeIs(11));
    EXPECT_EQ(std::count_if(edges.begin(), edges.end(), [](const auto& edge) { return edge.shared; }), 1);
    EXPECT_TRUE(edgeAt(example, {0, 0}).shared);
    EXPECT_FALSE(RingSheet().readyForTrial());
    EXPECT_TRUE(RingSheet().valid());
}

TEST(RingSheet, CarbonGraph_HasAnAtomAtEveryCorner)
{
    const MoleculeSheet decalin = RingSheet::example().carbonGraph().value();
    EXPECT_TRUE(decalin.valid());
    EXPECT_THAT(decalin.edges, SizeIs(11));
    // Ten atoms: eight have two neighbours and so two hydrogens, the two at the common edge have
    // three neighbours and one hydrogen.
    EXPECT_EQ(std::count(decalin.pieces.begin(), decalin.pieces.end(), "CH2"), 8);
    EXPECT_EQ(std::count(decalin.pieces.begin(), decalin.pieces.end(), "CH"), 2);
    EXPECT_FALSE(RingSheet().carbonGraph());
}

TEST(RingSheet, Add_TakesRingsOnFreeEdgesOnly_AndAtMost24)
{
    RingSheet sheet = chain(24);
    ASSERT_THAT(sheet.rings, SizeIs(24));
    EXPECT_FALSE(sheet.preview(6, {24 * width, 0}, 34)) << "a 25th";

    sheet = RingSheet::example();
    EXPECT_FALSE(sheet.add(RingGeometry::centered(6, {0, 0}))) << "it overlaps";
    EXPECT_FALSE(sheet.add(RingGeometry::centered(6, {900, 0}))) << "it lies apart";
    EXPECT_FALSE(sheet.attached(6, edgeAt(sheet, {0, 0}))) << "the edge is taken";
    EXPECT_FALSE(sheet.preview(6, {900, 0}, 34));
}

TEST(RingSheet, SetOrder_KeepsToTheFourBondsOfCarbon)
{
    RingSheet sheet = RingSheet::example();
    const auto edgeFrom = [&sheet](QPointF corner, int number) {
        // Fetched anew at every call, so the edge carries its present order.
        auto edges = sheet.edges();
        edges.removeIf(
            [corner](const auto& edge) { return !plane::same(edge.a, corner) && !plane::same(edge.b, corner); });
        return edges.value(number);
    };
    const QPointF fused = edgeAt(sheet, {0, 0}).a;
    // Three edges meet at this corner. Order 3 would make 3 + 1 + 1 = 5 bonds, order 2 makes 4; a
    // second double bond beside it would again make 5.
    EXPECT_FALSE(sheet.setOrder(3, edgeFrom(fused, 0)));
    EXPECT_TRUE(sheet.setOrder(2, edgeFrom(fused, 0)));
    EXPECT_FALSE(sheet.setOrder(2, edgeFrom(fused, 1)));
    EXPECT_FALSE(sheet.setOrder(4, edgeFrom(fused, 0)));

    const RingSheet stored = records::read<RingSheet>(records::write(sheet).value()).value();
    EXPECT_EQ(stored, sheet);
    EXPECT_TRUE(sheet.setOrder(1, edgeFrom(fused, 0)));
    EXPECT_EQ(sheet, RingSheet::example());
}

TEST(RingSheet, Remove_NeverTearsTheStructureApart)
{
    RingSheet sheet = chain(3);
    ASSERT_TRUE(sheet.setOrder(2, edgeAt(sheet, {2.5 * width, 0})));
    // Without the middle ring the outer two would no longer touch; 3 is past the last index.
    EXPECT_FALSE(sheet.remove(1));
    EXPECT_FALSE(sheet.remove(3));
    EXPECT_TRUE(sheet.remove(2));
    EXPECT_EQ(sheet, chain(2)) << "the double bond went with its ring";
}

TEST(RingSheet, Matches_TheSameStructure_HoweverItLies)
{
    const RingSheet sheet = chain(3);
    EXPECT_TRUE(moved(sheet, false).valid());
    EXPECT_TRUE(sheet.matches(moved(sheet, false)));
    EXPECT_TRUE(sheet.matches(moved(sheet, true)));
    EXPECT_FALSE(sheet.matches(chain(2)));
    EXPECT_FALSE(RingSheet().matches(RingSheet()));

    RingSheet bent = chain(2);
    // This centre is one width from the second ring but three sides from the first, so it touches
    // the second alone and the row bends.
    ASSERT_TRUE(bent.add(bent.preview(6, {1.5 * width, 1.5 * RingGeometry::side}, 34).value()));
    EXPECT_FALSE(sheet.matches(bent)) << "three rings in a bow";
    RingSheet one = sheet;
    RingSheet other = sheet;
    ASSERT_TRUE(one.setOrder(2, one.edges()[0]));
    ASSERT_TRUE(other.setOrder(2, other.edges()[1]));
    EXPECT_FALSE(one.matches(sheet));
}

TEST(Reader, RingSheet)
{
    const std::string example = records::write(RingSheet::example()).value();
    readDamaged({example}, [](auto bytes) {
        if (const auto sheet = records::read<RingSheet>(bytes); sheet && sheet->valid())
            sheet->preview(5, {}, 34);
    });
}
