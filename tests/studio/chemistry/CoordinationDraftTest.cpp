/*
 * Checks drafts of metal complexes: how they are read and written, named, edited and shown. A
 * draft is a metal, a geometry and ligands on numbered sites, and formula, descriptor and preview
 * are worked out from these. In the octahedron sites 0 and 1, 2 and 3, 4 and 5 lie opposite each
 * other, which decides where a bridging ligand fits and what an arrangement is called. The last
 * test covers the ready examples built from the same kind of sites.
 */
#include "chemistry/CoordinationDraft.h"

#include "chemistry/CoordinationModels.h"

namespace {

using testing::Eq;
using testing::HasSubstr;

// The metal argument is a piece of JSON that carries the oxidation with it, which lets a case
// change both at once. The keys stand in the order in which a draft is written, so the same text
// serves as input and as expected result.
std::string document(const std::string& placements, const std::string& metal = R"("Co","oxidation":3)")
{
    return R"({"geometry":"octahedral","metal":)" + metal + R"(,"placements":)" + placements + R"(,"version":1})";
}

TEST(CoordinationDraft, Read_SitesInAnyOrder_GivesThemAscending)
{
    const auto draft =
        records::read<CoordinationDraft>(document(R"([{"ligand":"Cl","sites":[5]},{"ligand":"en","sites":[2,0]}])"));
    ASSERT_TRUE(draft) << draft.error().reason;
    // The sites within a bridge are sorted, and so are the placements among each other: en on 0
    // and 2 comes before Cl on 5.
    EXPECT_THAT(records::write(*draft).value(),
                Eq(document(R"([{"ligand":"en","sites":[0,2]},{"ligand":"Cl","sites":[5]}])")));
}

TEST(CoordinationDraft, Read_ComplexThatCannotBe_IsRefused)
{
    // The draft is checked as a whole while it is read. A bridge needs two sites next to each
    // other, a simple ligand exactly one, sites run from 0 to 5, and no site may be taken twice.
    // The reason has to fit too, or a case could fail for something else unnoticed.
    const std::pair<std::string, std::string> cases[] = {
        {document("[]", R"("Au","oxidation":3)"), "Unbekanntes Metall"},
        {document("[]", R"("Co","oxidation":4)"), "ungültige Oxidationszahl"},
        {document(R"([{"ligand":"Cl","sites":[1]},{"ligand":"F","sites":[1]}])"), "doppelte"},
        {document(R"([{"ligand":"en","sites":[0,1]}])"), "Ungültige"}, // on opposite sides
        {document(R"([{"ligand":"en","sites":[0]}])"), "Ungültige"},
        {document(R"([{"ligand":"Cl","sites":[]}])"), "Ungültige"},
        {document(R"([{"ligand":"Cl","sites":[6]}])"), "Ungültige"},
        {document(R"([{"ligand":"CO","sites":[0]}])"), "Ungültige"},
    };
    for (const auto& [stored, reason] : cases) {
        const auto draft = records::read<CoordinationDraft>(stored);
        ASSERT_FALSE(draft) << stored;
        EXPECT_THAT(draft.error().reason, HasSubstr(reason)) << stored;
    }
}

/// A draft with one ligand on each of these sites; pairs are bridges.
CoordinationDraft complex(const char* metal, CoordinationGeometry geometry,
                          const std::vector<std::pair<std::string, std::vector<int>>>& placements)
{
    CoordinationDraft draft;
    draft.setMetal(metal);
    // The geometry has to come before the ligands, because changing it can empty the sites.
    draft.setGeometry(geometry);
    for (const auto& [ligand, sites] : placements) {
        // A bridge takes its two sites in one step, while the sites of any other ligand are filled
        // one by one.
        if (ligand == "en")
            EXPECT_TRUE(draft.place(ligand, sites[0], sites[1]));
        else
            for (const int site : sites)
                EXPECT_TRUE(draft.place(ligand, site));
    }
    return draft;
}

TEST(CoordinationDraft, Names_CompleteComplexes_SayHowTheirLigandsStand)
{
    using enum CoordinationGeometry;
    // The charge is that of the metal less one for each chloride: cobalt with 3 and two Cl gives
    // +, zinc with 2 and four Cl gives 2-. Three equal ligands are fac if no two of them are
    // opposite, as on 0, 2 and 4, and mer if two are, as on 0, 1 and 2. With one kind of simple
    // ligand there is nothing to tell apart, and the geometry gives the name.
    const struct {
        CoordinationDraft draft;
        const char* formula;
        const char* descriptor;
    } cases[] = {
        {complex("Pt", square, {{"NH3", {0, 2}}, {"Cl", {1, 3}}}), "[Pt(NH3)2Cl2]", "cis"},
        {complex("Co", octahedral, {{"NH3", {0, 2, 4}}, {"Cl", {1, 3, 5}}}), "[Co(NH3)3Cl3]", "fac"},
        {complex("Co", octahedral, {{"NH3", {0, 1, 2}}, {"Cl", {3, 4, 5}}}), "[Co(NH3)3Cl3]", "mer"},
        {complex("Co", octahedral, {{"en", {0, 2}}, {"en", {1, 3}}, {"Cl", {4, 5}}}), "[Co(en)2Cl2]+", "trans"},
        {complex("Co", octahedral, {{"en", {0, 2}}, {"en", {1, 4}}, {"Cl", {3, 5}}}), "[Co(en)2Cl2]+", "cis"},
        {complex("Co", octahedral, {{"en", {0, 3}}, {"en", {1, 4}}, {"en", {2, 5}}}), "[Co(en)3]3+", "Δ"},
        {complex("Co", octahedral, {{"en", {0, 2}}, {"en", {1, 4}}, {"en", {3, 5}}}), "[Co(en)3]3+", "Λ"},
        {complex("Co", octahedral, {{"NH3", {0, 1, 2, 3, 4, 5}}}), "[Co(NH3)6]3+", "oktaedrisch"},
        {complex("Zn", tetrahedral, {{"Cl", {0, 1, 2, 3}}}), "[ZnCl4]2-", "tetraedrisch"},
    };
    for (const auto& [draft, formula, descriptor] : cases) {
        EXPECT_THAT(draft.formula().toStdString(), Eq(formula));
        EXPECT_THAT(draft.descriptor().toStdString(), Eq(descriptor)) << formula;
        EXPECT_TRUE(draft.preview().valid());
    }
}

TEST(CoordinationDraft, Edit_MetalGeometryAndLigands_KeepsOnlyWhatFits)
{
    CoordinationDraft draft;
    // A new draft is an empty octahedron around cobalt with the charge 3.
    EXPECT_THAT(draft.formula().toStdString(), Eq("[Co]3+"));
    EXPECT_THAT(draft.validationIssue()->toStdString(), Eq("Noch 6 freie Plätze."));
    EXPECT_FALSE(draft.place("en", 0, 1)); // on opposite sides
    // Cl holds on at one place only, so it is refused on two sites even though these are
    // neighbours.
    EXPECT_FALSE(draft.place("Cl", 0, 2));
    // The two ends may be given in either order.
    EXPECT_TRUE(draft.place("en", 2, 0));
    EXPECT_TRUE(draft.place("Cl", 1));
    // Sites are counted from 0 in the code and from 1 in what is read out, so the bridge on 0 and
    // 2 is told as Platz 1 and Platz 3.
    EXPECT_THAT(
        draft.siteDescription().toStdString(),
        Eq("Platz 1 Ethylendiamin, verbunden mit Platz 3, Platz 2 Cl, Platz 3 Ethylendiamin, verbunden mit Platz 1, "
           "Platz 4 frei, Platz 5 frei, Platz 6 frei"));
    // The metal comes first, then the six sites in order, a free one shown by its number from 1,
    // and last the two carbons that make up the bridge.
    EXPECT_THAT(draft.preview().atoms, testing::ElementsAre("Co", "NH2", "Cl", "NH2", "4", "5", "6", "CH2", "CH2"));
    EXPECT_TRUE(draft.place("Cl", 2)); // takes the whole bridge away
    // Site 0 has become free along with the bridge, which leaves Cl on sites 1 and 2.
    EXPECT_THAT(draft.occupancy().toStdString(), Eq("2 / 6 Plätze"));
    draft.setMetal("Zn");
    // The 3 of cobalt does not stay behind with the new metal.
    EXPECT_THAT(draft.oxidation(), Eq(2));
    draft.setGeometry(CoordinationGeometry::octahedral);
    EXPECT_FALSE(draft.placements().empty());
    draft.setGeometry(CoordinationGeometry::square);
    EXPECT_TRUE(draft.placements().empty());
}

TEST(CoordinationModels, Examples_EachFamily_ComesInAllItsArrangements)
{
    std::vector<std::string> ids;
    for (const SpatialExample& example : CoordinationModels::examples()) {
        EXPECT_TRUE(example.valid());
        ids.push_back(example.id.toStdString());
    }
    EXPECT_THAT(ids, testing::ElementsAre("coord-platinum-cis", "coord-platinum-trans", "coord-cobaltFour-cis",
                                          "coord-cobaltFour-trans", "coord-cobaltThree-fac", "coord-cobaltThree-mer",
                                          "coord-chelate-delta", "coord-chelate-lambda", "coord-zinc-tetraedrisch",
                                          "coord-aqua-oktaedrisch"));
    // The pairs all lie on opposite sides, where no bridge reaches.
    EXPECT_FALSE(CoordinationModels::build(CoordinationModels::Family::chelate, {{0, 1}, {2, 3}, {4, 5}}));
    // Site 2 is given twice, so two ligands would share one place.
    EXPECT_FALSE(CoordinationModels::build(CoordinationModels::Family::zinc, {{0}, {1}, {2}, {2}}));
}

} // namespace
