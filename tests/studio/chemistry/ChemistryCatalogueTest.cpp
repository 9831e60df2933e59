/*
 * Checks the bundled substances, the search among them and what is derived from a drawing. One
 * test goes through the whole catalogue and holds each structure against a shuffled copy of
 * itself, which shows that comparison does not rest on the order of pieces. The others search as a
 * user types, read small catalogues given as text and ask for the task or the model of a drawing.
 * shuffled(), closest() and found() do the groundwork.
 */
#include "chemistry/ChemistryCatalogue.h"

#include "chemistry/MoleculeComparison.h"
#include "chemistry/MoleculeComposition.h"
#include "chemistry/SpatialExample.h"
#include "support/Quickest.h"

#include <QElapsedTimer>

#include <cmath>
#include <random>

namespace {

using testing::ElementsAre;
using testing::Eq;
using testing::IsEmpty;

/// The same molecule with its pieces and bonds in another order.
MoleculeSheet shuffled(const MoleculeSheet& sheet, std::mt19937& random)
{
    // places[i] is the new place of the piece that was at i. Whatever refers to a piece by number
    // has to go through it.
    std::vector<int> places(sheet.pieces.size());
    for (std::size_t i = 0; i < places.size(); ++i)
        places[i] = int(i);
    std::shuffle(places.begin(), places.end(), random);
    MoleculeSheet other = sheet;
    for (std::size_t i = 0; i < places.size(); ++i) {
        // Piece and point move together, so the drawing looks the same and only the numbering
        // differs.
        other.pieces[std::size_t(places[i])] = sheet.pieces[i];
        other.points[std::size_t(places[i])] = sheet.points[i];
    }
    const auto move = [&](int& piece) { piece = places[std::size_t(piece)]; };
    for (auto& edge : other.edges) {
        move(edge[0]);
        move(edge[1]);
    }
    // A mark may name an atom, a bond or the tip of a wedge. One left with its old number would
    // describe another molecule, and the comparison would rightly fail.
    for (MoleculeStereo& mark : other.stereo) {
        if (mark.atom)
            move(*mark.atom);
        if (mark.bond)
            std::for_each(mark.bond->begin(), mark.bond->end(), move);
        if (auto* wedge = mark.wedge())
            move(wedge->tip);
    }
    // The edges can change their order freely, since marks name a bond by its pieces and not by
    // its place in this list.
    std::shuffle(other.edges.begin(), other.edges.end(), random);
    return other;
}

double closest(const MoleculeSheet& sheet)
{
    // Remains for a drawing of one piece, which has no pair to measure and so passes a lower limit
    // on the distance.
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
    // Without a seed of its own it gives the same numbers in each run. It is shared by the whole
    // loop, so the substances do not all start from the same state.
    std::mt19937 random;
    EXPECT_THAT(ChemistryCatalogue::bundled().items().size(), Eq(1050));
    for (const ChemistryTemplate& item : ChemistryCatalogue::bundled().items()) {
        SCOPED_TRACE(item.name.toStdString());
        const auto sheet = item.structure();
        // Has to stop here on a failure, since the sheet is dereferenced from now on.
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

// Keeps the order of the search, so that a test can ask which substance comes first.
std::vector<std::string> found(const QString& query)
{
    std::vector<std::string> names;
    for (const ChemistryTemplate* item : ChemistryCatalogue::bundled().search(query))
        names.push_back(item->name.toStdString());
    return names;
}

TEST(ChemistryCatalogue, Search_FormulasAndNames_AreFoundAsTheyAreTyped)
{
    // A query of nothing but white space counts as empty and finds the whole catalogue.
    EXPECT_THAT(found(QStringLiteral("  \n ")).size(), Eq(1050));
    const auto ethanol = found(QStringLiteral("C2H6O"));
    EXPECT_THAT(ethanol, testing::IsSupersetOf({"Ethanol", "Dimethylether"}));
    // Small letters, subscripts and spaces at the ends make no difference to a formula.
    EXPECT_THAT(found(QStringLiteral(" c₂h₆o")), Eq(ethanol));
    EXPECT_THAT(found(QStringLiteral("²H₂O")), Eq(found(QStringLiteral("D2O"))));
    // A charge may be raised by its characters or written after a caret, here with a real minus
    // sign instead of a hyphen.
    EXPECT_THAT(found(QStringLiteral("CO₃²⁻")), Eq(found(QStringLiteral("CO3^2−"))));
    EXPECT_THAT(found(QStringLiteral("kohlendioxid")), ElementsAre("Kohlenstoffdioxid"));
    // Methanol contains the query too, so finding it is not enough: the exact name has to come
    // first.
    EXPECT_THAT(found(QStringLiteral("ethanol")).front(), Eq("Ethanol")) << "not Methanol";
    EXPECT_THAT(found(QStringLiteral("xyzzy")), IsEmpty());
}

TEST(ChemistryCatalogue, Search_EachKey_IsAnsweredAtOnce)
{
    const QString word = QStringLiteral("2-methylpropans");
    // Searches once before the clock runs, so that whatever a first search has to set up is not
    // counted.
    found({});
    const auto typeAll = [&](int) {
        QElapsedTimer time;
        time.start();
        // Searches for each beginning of the word, "2", "2-", "2-m" and so on, as happens while it
        // is typed.
        for (qsizetype typed = 1; typed <= word.size(); ++typed)
            found(word.first(typed));
        return time.elapsed();
    };
    // 4 ms for each of the 15 keys, 60 ms for the whole word.
    const qsizetype limit = 4 * word.size(); // ms
    EXPECT_LT(quickest(limit, typeAll), limit);
}

TEST(ChemistryCatalogue, Read_FaultyCatalogue_IsRefused)
{
    const std::string ring =
        R"({"id":"ring-04","name":"A","tags":[],"formula":"C","pieces":["C"],"bonds":[],"polymer":false})";
    const std::string other =
        R"({"id":"ring-7","name":"B","tags":[],"formula":"C","pieces":["C"],"bonds":[],"polymer":false})";
    EXPECT_FALSE(ChemistryCatalogue::read("[]"));
    // An id may occur only once.
    EXPECT_FALSE(ChemistryCatalogue::read("[" + ring + "," + ring + "]"));
    const auto catalogue = ChemistryCatalogue::read("[" + other + "," + ring + "]");
    ASSERT_TRUE(catalogue);
    // The items come out sorted: A with ring-04 is first although it was given second. Its id
    // yields 4, whereas ring-7 with its single digit yields no size.
    EXPECT_THAT(catalogue->items()[0].ringSize(), Eq(4));
    EXPECT_THAT(catalogue->items()[1].ringSize(), Eq(std::nullopt));
}

TEST(ChemistryCatalogue, Instruction_Drawing_NamesTheSubstanceUnlessSomebodyWroteATask)
{
    const ChemistryCatalogue& catalogue = ChemistryCatalogue::bundled();
    const auto drawing = catalogue.search(QStringLiteral("Isobutan")).front()->structure().value();
    const auto instruction = [&](const std::optional<QString>& previous) {
        return catalogue.instruction(drawing, previous).toStdString();
    };
    EXPECT_THAT(instruction(std::nullopt), Eq("Baue Isobutan."));
    // A task of the form the catalogue writes itself is replaced when the drawing changes; any
    // other wording is kept.
    EXPECT_THAT(instruction(QStringLiteral("Baue Ethanol.")), Eq("Baue Isobutan."));
    EXPECT_THAT(instruction(QStringLiteral("Baue, was du magst.")), Eq("Baue, was du magst."));
    // An emptied task counts as written and stays empty, unlike no task at all, for which one is
    // made.
    EXPECT_THAT(instruction(QString()), IsEmpty());
}

TEST(ChemistryCatalogue, Model_CrowdedSubstances_GetOneToo)
{
    for (const char* name : {"Tetrabutylammonium", "Tetrapropylammonium"})
        EXPECT_TRUE(
            displayModel(ChemistryCatalogue::bundled().search(QString::fromUtf8(name)).front()->structure().value()));
}

} // namespace
