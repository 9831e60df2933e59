#include "chemistry/ChemistryCatalogue.h"

#include "chemistry/MoleculeComparison.h"
#include "chemistry/MoleculeComposition.h"

#include <cmath>
#include <random>

namespace {

using testing::Eq;

/// The same molecule with its pieces and bonds in another order.
MoleculeSheet shuffled(const MoleculeSheet& sheet, std::mt19937& random)
{
    std::vector<int> places(sheet.pieces.size());
    for (std::size_t i = 0; i < places.size(); ++i)
        places[i] = int(i);
    std::shuffle(places.begin(), places.end(), random);
    MoleculeSheet other = sheet;
    for (std::size_t i = 0; i < places.size(); ++i) {
        other.pieces[std::size_t(places[i])] = sheet.pieces[i];
        other.points[std::size_t(places[i])] = sheet.points[i];
    }
    const auto move = [&](int& piece) { piece = places[std::size_t(piece)]; };
    for (auto& edge : other.edges) {
        move(edge[0]);
        move(edge[1]);
    }
    for (MoleculeStereo& mark : other.stereo) {
        if (mark.atom)
            move(*mark.atom);
        if (mark.bond)
            std::for_each(mark.bond->begin(), mark.bond->end(), move);
        if (auto* wedge = mark.wedge())
            move(wedge->tip);
    }
    std::shuffle(other.edges.begin(), other.edges.end(), random);
    return other;
}

double closest(const MoleculeSheet& sheet)
{
    double closest = 1e9;
    for (std::size_t i = 0; i < sheet.points.size(); ++i)
        for (std::size_t j = 0; j < i; ++j) {
            const QPointF way = sheet.points[i] - sheet.points[j];
            closest = std::min(closest, std::hypot(way.x(), way.y()));
        }
    return closest;
}

TEST(ChemistryCatalogue, Structure_EverySubstance_IsValidAndMatchesItselfInAnotherOrder)
{
    std::mt19937 random;
    EXPECT_THAT(ChemistryCatalogue::bundled().items().size(), Eq(1050));
    for (const ChemistryTemplate& item : ChemistryCatalogue::bundled().items()) {
        SCOPED_TRACE(item.name.toStdString());
        const auto sheet = item.structure();
        ASSERT_TRUE(sheet);
        EXPECT_TRUE(sheet->readyForTrial()) << sheet->validationIssue().value_or(QString()).toStdString();
        EXPECT_GT(closest(*sheet), 50);
        const auto other = shuffled(*sheet, random);
        EXPECT_TRUE(other.valid());
        EXPECT_THAT(comparison(*sheet, other), Eq(true));
        EXPECT_TRUE(MoleculeComposition::of(*sheet)->agreesWith(formula(*sheet)));
        const auto unread = [](const MoleculeStereo& mark) { return !mark.projection; };
        EXPECT_THAT(std::count_if(sheet->stereo.begin(), sheet->stereo.end(), unread), Eq(0))
            << "marks without a drawing";
    }
}

} // namespace
