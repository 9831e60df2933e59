/*
 * Follows a flat sheet into space. conformer() and displayModel() turn pieces and bonds into atoms
 * with points, detectedAxes() looks at a sheet together with its model for an axis of chirality,
 * and SpatialPicture turns a model in a given pose into shapes to draw. The ready models of
 * ChiralAxisModels go through the same checks and pictures. Sheets here have their pieces in a row
 * or at zero, so the shapes in space come from the bonds and not from the drawing.
 */
#include "chemistry/ChiralAxisModels.h"
#include "chemistry/SpatialPicture.h"
#include "chemistry/StereoAxes.h"

namespace {

using testing::ElementsAre;
using testing::Eq;
using testing::IsEmpty;
using testing::Optional;

MoleculeSheet sheetOf(std::vector<std::string> pieces, std::vector<MoleculeSheet::Edge> edges)
{
    // A sheet needs one point for each piece to be valid. They are made before the pieces are
    // moved away below.
    std::vector<QPointF> points;
    for (std::size_t i = 0; i < pieces.size(); ++i)
        points.emplace_back(100.0 * double(i), 0);
    return {std::move(pieces), std::move(points), std::move(edges)};
}

TEST(SpatialExample, Conformer_Ethanol_HasItsHydrogensBehindItsPieces)
{
    const auto model = conformer(sheetOf({"CH3", "CH2", "OH"}, {{0, 1, 1}, {1, 2, 1}}));
    ASSERT_TRUE(model);
    // Atoms of the pieces come first under their own numbers, and the 3 + 2 + 1 hydrogens follow.
    // Whoever knows a piece's index can use it in the model.
    EXPECT_THAT(model->atoms, ElementsAre("C", "C", "O", "H", "H", "H", "H", "H", "H"));
    EXPECT_THAT(model->formula.toStdString(), Eq("C2H6O"));
    // Usual lengths in ångström of a single bond between two carbons and, below, between carbon
    // and oxygen.
    EXPECT_NEAR((model->points[0] - model->points[1]).length(), 1.52, 0.05);
    EXPECT_NEAR((model->points[1] - model->points[2]).length(), 1.42, 0.05);
    EXPECT_THAT(conformer(sheetOf({"CH3", "CH2", "OH"}, {{0, 1, 1}, {1, 2, 1}})), Eq(model)); // the same every time
    EXPECT_THAT(conformer(sheetOf({"CH3", "CH2"}, {{0, 1, 1}})), Eq(std::nullopt));
}

TEST(SpatialExample, DisplayModel_Polymer_IsAShortChain)
{
    MoleculeSheet unit = sheetOf({"CH2", "CHCl"}, {{0, 1, 1}});
    unit.polymer = true;
    const auto model = displayModel(unit);
    ASSERT_TRUE(model);
    EXPECT_THAT(model->id.toStdString(), Eq("pvc-chain"));
    EXPECT_THAT(model->formula.toStdString(), Eq("(C2H3Cl)n"));
    // One chlorine in each unit, so the chain shows four units, while the formula remains that of
    // one.
    EXPECT_THAT(std::count(model->atoms.begin(), model->atoms.end(), "Cl"), Eq(4));
    unit.edges.clear();
    EXPECT_THAT(displayModel(unit), Eq(std::nullopt));
}

TEST(SpatialExample, BondDescription_BrokenModel_SaysSo)
{
    SpatialExample model{{}, {}, {}, {}, {}, {"C", "O"}, {{}, {1, 0, 0}}, {{0, 1, 2}}};
    EXPECT_THAT(model.bondDescription().toStdString(), Eq("Doppelbindung zwischen C 1 und O 2"));
    // An index past the end, a bond from an atom to itself, an order of 4 and a negative index
    // must give the text before any atom is looked up.
    for (const MoleculeSheet::Edge& edge : {MoleculeSheet::Edge{0, 2, 1}, {0, 0, 1}, {0, 1, 4}, {-1, 1, 1}}) {
        model.edges = {edge};
        EXPECT_THAT(model.bondDescription().toStdString(), Eq("Struktur nicht verfügbar"));
    }
}

TEST(ChiralAxisModels, Examples_EachMolecule_ComesWithItsMirrorImage)
{
    std::vector<std::string> ids;
    for (const SpatialExample& example : ChiralAxisModels::examples()) {
        ids.push_back(example.id.toStdString());
        EXPECT_TRUE(example.valid());
        // These models already have their final geometry, so teachingGeometry() must leave them as
        // they are.
        EXPECT_THAT(example.teachingGeometry(), Eq(example));
    }
    EXPECT_THAT(ids, ElementsAre("allene-Sₐ", "allene-Rₐ", "biaryl-Sₐ", "biaryl-Rₐ", "helicene-P", "helicene-M"));
    // The fifth in the order checked above, helicene-P.
    const SpatialExample& helicene = ChiralAxisModels::examples()[4];
    EXPECT_THAT(helicene.atoms.size(), Eq(26));
    // 31 bonds between 26 connected atoms close 31 - 26 + 1 = 6 rings.
    EXPECT_THAT(helicene.edges.size(), Eq(31));
    for (const auto& [a, b, order] : helicene.edges)
        EXPECT_NEAR((helicene.points[std::size_t(a)] - helicene.points[std::size_t(b)]).length(), 1.45, 0.15);
}

TEST(StereoAxes, DetectedAxes_ComputedModels_TellWhatTheyShow)
{
    const auto found = [](const MoleculeSheet& sheet) {
        const auto model = displayModel(sheet);
        // A sheet without a model gives a text of its own, so IsEmpty() below proves that there
        // was a model and no axis was found in it.
        return model ? detectedAxes(sheet, *model).join(u'|').toStdString() : "no model";
    };
    // Chlorine at both ends of three carbons: the model has one of the two senses.
    const auto dichloride = sheetOf({"CH", "C", "CH", "Cl", "Cl"}, {{0, 1, 2}, {1, 2, 2}, {0, 3, 1}, {2, 4, 1}});
    // Nothing in the sheet decides between the two senses, so either letter is right. The numbers
    // in the text count from 1.
    EXPECT_THAT(found(dichloride), testing::MatchesRegex("Allen 1–3 · mögliche Achse, Modell (R|S)ₐ"));
    EXPECT_THAT(displayModel(dichloride)->family.toStdString(), Eq("Idealisiertes Allen · Beispiel"));
    // Two equal hydrogens at each end: the molecule is its own mirror image.
    EXPECT_THAT(found(sheetOf({"CH2", "C", "CH2"}, {{0, 1, 2}, {1, 2, 2}})), IsEmpty());
    EXPECT_THAT(
        found(sheetOf({"CH", "C", "C", "CH", "Cl", "Cl"}, {{0, 1, 2}, {1, 2, 2}, {2, 3, 2}, {0, 4, 1}, {3, 5, 1}})),
        IsEmpty()); // flat

    const auto biphenyl = [](const std::array<const char*, 4>& groups) {
        MoleculeSheet sheet = sheetOf({"C", "C", "CH", "CH", "CH", "C", "C", "C", "CH", "CH", "CH", "C"}, {{0, 6, 1}});
        // The rings are pieces 0 to 5 and 6 to 11, joined from 0 to 6. Pieces 1, 5, 7 and 11 are
        // next to that bond and take the four groups.
        for (const int first : {0, 6})
            for (int i = 0; i < 6; ++i)
                sheet.edges.push_back({first + i, first + (i + 1) % 6, i % 2 == 0 ? 2 : 1});
        for (std::size_t i = 0; i < 4; ++i) {
            // The size is the index that the group is about to get, so the edge has to come before
            // the piece.
            sheet.edges.push_back({std::array{1, 5, 7, 11}[i], int(sheet.pieces.size()), 1});
            sheet.pieces.emplace_back(groups[i]);
            sheet.points.emplace_back();
        }
        return sheet;
    };
    EXPECT_THAT(found(biphenyl({"Br", "Cl", "Br", "Cl"})),
                testing::MatchesRegex("Biaryl 1–7 · mögliche Achse, Modell .* · Drehbarriere unbekannt"));
    // The first ring has bromine on both sides, and a ring with equal sides gives no axis.
    EXPECT_THAT(found(biphenyl({"Br", "Br", "Br", "Cl"})), IsEmpty());

    const auto model = displayModel(dichloride);
    EXPECT_THAT(detectedAxes(sheetOf({"CH2", "C", "CH2"}, {{0, 1, 2}, {1, 2, 2}}), *model),
                IsEmpty()); // another molecule
}

TEST(SpatialExample, FormattedFormula_EachKind_IsAsPeopleWriteIt)
{
    // A number after an element or a bracket is lowered, but one before a sign is a charge and is
    // raised: in [Fe(CN)6]4- the 6 goes down and the 4 up. The caret disappears.
    for (const auto& [plain, written] : {std::pair("[Fe(CN)6]4-", "[Fe(CN)₆]⁴⁻"),
                                         {"C6H12O6", "C₆H₁₂O₆"},
                                         {"(C2H4)n", "(C₂H₄)ₙ"},
                                         {"[13C]H4", "¹³CH₄"},
                                         {"CO3^2-", "CO₃²⁻"}})
        EXPECT_THAT(formattedFormula(QString::fromUtf8(plain)).toStdString(), Eq(written));
}

TEST(MoleculePose, Preview_DragAndPinch_TurnsAndStaysInReach)
{
    const MoleculePose pose;
    EXPECT_THAT(pose.turned(0, 0), Eq(pose));
    // Follows the point that faces the viewer. A drag of 150 turns it by one radian, which moves
    // it sideways by sin 1.
    const QVector3D front = pose.preview({150, 0}, 1).rotation.rotatedVector({0, 0, 1});
    EXPECT_NEAR(front.x(), std::sin(1), 1e-5); // one radian to the right
    // Zoom stays between 0.25 and 5, however far the fingers go.
    EXPECT_THAT(pose.preview({}, 10).zoom, Eq(5));
    EXPECT_THAT(pose.preview({}, 0.1).zoom, Eq(0.25));
}

TEST(SpatialPicture, Seen_AnyPose_FitsAndHasTheNearestLast)
{
    for (const SpatialExample& example : ChiralAxisModels::examples()) {
        const auto shapes = SpatialPicture(example).seen(MoleculePose().turned(1, 2), {300, 200});
        ASSERT_GE(shapes.size(), example.atoms.size() + example.edges.size());
        // Shapes are drawn in this order, so nearer ones cover those behind them.
        EXPECT_TRUE(std::is_sorted(shapes.begin(), shapes.end(), [](auto& a, auto& b) { return a.depth < b.depth; }));
        for (const auto& shape : shapes)
            if (shape.atom >= 0) {
                // Atom centres may lie up to 10 outside the area of 300 by 200.
                EXPECT_TRUE(QRectF(-10, -10, 320, 220).contains(shape.from));
            }
    }
    EXPECT_THAT(SpatialPicture(SpatialExample()).seen({}, {300, 200}), IsEmpty());
}

} // namespace
