#include "chemistry/MoleculeSheet.h"

namespace {

using testing::Eq;

TEST(MoleculeSheet, WriteAndRead_AllKindsOfMarks_GiveTheSameSheetInItsStoredForm)
{
    const std::string stored =
        R"({"edges":[[0,1,1],[1,2,2]],"pieces":["CH3","CH","CH2"],"points":[[0,-1.5],[86,50],[173,0]],"polymer":false,)"
        R"("stereo":[{"atom":1,"configuration":"r","projection":{"wedge":{"tip":2,"toward":true}},"type":"center"},)"
        R"({"bond":[1,2],"configuration":"Z","projection":{"planar":{}},"type":"alkene"}]})";
    const auto sheet = records::read<MoleculeSheet>(stored);
    ASSERT_TRUE(sheet) << sheet.error().reason;
    EXPECT_THAT(records::write(*sheet).value(), Eq(stored));
}

} // namespace
