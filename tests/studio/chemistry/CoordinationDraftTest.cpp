#include "chemistry/CoordinationDraft.h"

namespace {

using testing::Eq;
using testing::HasSubstr;

std::string document(const std::string& placements, const std::string& metal = R"("Co","oxidation":3)")
{
    return R"({"geometry":"octahedral","metal":)" + metal + R"(,"placements":)" + placements + R"(,"version":1})";
}

TEST(CoordinationDraft, Read_SitesInAnyOrder_GivesThemAscending)
{
    const auto draft =
        records::read<CoordinationDraft>(document(R"([{"ligand":"Cl","sites":[5]},{"ligand":"en","sites":[2,0]}])"));
    ASSERT_TRUE(draft) << draft.error().reason;
    EXPECT_THAT(records::write(*draft).value(),
                Eq(document(R"([{"ligand":"en","sites":[0,2]},{"ligand":"Cl","sites":[5]}])")));
}

TEST(CoordinationDraft, Read_ComplexThatCannotBe_IsRefused)
{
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

} // namespace
