/*
 * Drives a MoleculeEditor as a student's taps would: choose a tool, tap a free spot, a piece or a
 * bond, then look at the status message, the guidance or the sheet. Messages are compared word for
 * word in German, so new wording in the editor has to be repeated here. Where the start matters,
 * setSheet puts a whole drawing in place first, and grade() judges it with or without a target.
 * The last test feeds damaged bytes to the reader of sheets.
 */
#include "chemistry/MoleculeEditor.h"

#include "chemistry/ChemistryCatalogue.h"
#include "support/DamagedDocuments.h"

namespace {

using testing::ElementsAre;
using testing::Eq;
using testing::IsEmpty;
using Tool = MoleculeTool;

MoleculeSheet substance(const char* id)
{
    // The id must belong to a bundled item with a structure, because the search result is used as
    // it is.
    const auto& items = ChemistryCatalogue::bundled().items();
    return std::find_if(items.begin(), items.end(), [&](const auto& item) { return item.id == id; })
        ->structure()
        .value();
}

// No message becomes an empty string, so IsEmpty() below means that the editor had nothing to say.
std::string said(const MoleculeEditor& editor) { return editor.status().message.value_or(QString()).toStdString(); }

TEST(MoleculeTool, Hint_EachTool_SaysWhatToDoWithIt)
{
    EXPECT_THAT(Tool::display("CH3").toStdString(), Eq("CH₃"));
    EXPECT_THAT(Tool::display("N+").toStdString(), Eq("N⁺"));
    EXPECT_THAT(Tool::display("[13C]").toStdString(), Eq("¹³C"));
    EXPECT_THAT(Tool{Tool::Place{"NH2"}}.hint().toStdString(), Eq("Klicke auf eine freie Stelle für NH₂."));
    EXPECT_NE(Tool{Tool::Wedge{true}}, Tool{Tool::Wedge{false}});
}

TEST(MoleculeEditor, TapFree_DistanceOnTheScreen_DecidesWhetherThereIsRoom)
{
    MoleculeEditor editor;
    const auto place = [&](const QPointF& point) {
        // Chosen anew for each tap, since a piece that was placed puts the tool back to the
        // default.
        editor.choose({Tool::Place{"C"}});
        editor.tapFree(point, 2);
        return said(editor);
    };
    EXPECT_THAT(place({0, 0}), IsEmpty());
    // With 2 as the second argument, a distance of exactly 22 is refused and 22.01 passes: the
    // limit itself is still too near.
    EXPECT_THAT(place({22, 0}), Eq("Lass etwas mehr Platz zwischen den Bausteinen."));
    EXPECT_THAT(editor.tool(), Eq(Tool{Tool::Place{"C"}})); // for another try
    EXPECT_THAT(place({22.01, 0}), IsEmpty());
    EXPECT_THAT(editor.tool(), Eq(Tool()));
    EXPECT_THAT(editor.sheet().pieces.size(), Eq(2));
}

TEST(MoleculeEditor, Connect_SamePieceTwice_OnlyClearsTheChoice)
{
    MoleculeEditor editor;
    editor.setSheet({{"C", "C"}, {{0, 0}, {100, 0}}});
    editor.choose({Tool::Connect{2}});
    editor.tapPiece(0);
    EXPECT_THAT(editor.guidance().toStdString(), Eq("Wähle jetzt den zweiten Baustein."));
    editor.tapPiece(0);
    EXPECT_THAT(editor.sheet().edges, IsEmpty());
    // The choice was cleared, so this tap starts a new bond. The edge keeps the order of the taps,
    // from 1 to 0, and takes its 2 from the tool.
    editor.tapPiece(1);
    editor.tapPiece(0);
    EXPECT_THAT(editor.sheet().edges, ElementsAre(MoleculeSheet::Edge{1, 0, 2}));
}

TEST(MoleculeEditor, Erase_DoubleBondWithMark_TellsOfTheMark)
{
    MoleculeEditor editor;
    const auto butene = substance("butene-e");
    editor.setSheet(butene);
    editor.choose({Tool::Erase()});
    editor.tapBond(1, 2);
    EXPECT_THAT(said(editor), Eq("Abhängige Stereomarkierungen sind nicht mehr eindeutig und wurden entfernt."));
    // Sets the mark back, which went with the double bond, so that the second tool starts from the
    // same drawing.
    editor.setSheet(butene);
    editor.choose({Tool::Label()});
    editor.tapBond(1, 2); // this one was asked for
    EXPECT_THAT(said(editor), IsEmpty());
    EXPECT_THAT(editor.sheet().stereo, IsEmpty());
}

TEST(MoleculeEditor, Grade_StudentsWay_TellsWhatIsMissingAndThenWhetherItIsRight)
{
    MoleculeEditor editor;
    // Grades first and then reads the message through the function of the same name outside.
    const auto said = [&] {
        editor.grade();
        return ::said(editor);
    };
    editor.setTarget(MoleculeSheet{{"CH3", "CH2", "OH"}, {{0, 0}, {100, 0}, {200, 0}}, {{0, 1, 1}, {1, 2, 1}}});
    EXPECT_THAT(editor.inventory(), ElementsAre("CH2", "CH3", "OH"));
    EXPECT_THAT(said(), Eq("Es fehlen noch Bausteine."));
    MoleculeSheet drawn{{"OH", "CH3", "CH2"}, {{0, 0}, {0, 100}, {0, 200}}};
    editor.setSheet(drawn);
    EXPECT_THAT(editor.inventory(), IsEmpty());
    EXPECT_THAT(said(), Eq("Verbinde die einzelnen Teile zu einer Struktur."));
    // OH is 0, CH3 is 1 and CH2 is 2 here, so these bonds make OH–CH2–CH3: the target's chain
    // under other numbers and at other places.
    drawn.edges = {{0, 2, 1}, {2, 1, 1}};
    editor.setSheet(drawn);
    EXPECT_THAT(said(), Eq("Struktur und Kennzeichnungen stimmen."));
    EXPECT_TRUE(editor.status().correct);
}

TEST(MoleculeEditor, ChangePolymer_UnitOfPVC_HasItsFormulaAndKeepsItsMode)
{
    MoleculeEditor editor;
    editor.changePolymer();
    for (const auto& [piece, x] : {std::pair("CH2", 0.0), {"CHCl", 100.0}}) {
        editor.choose({Tool::Place{piece}});
        editor.tapFree({x, 0}, 1);
    }
    editor.choose({Tool::Connect{1}});
    editor.tapPiece(0);
    editor.tapPiece(1);
    // No target is set, so the grade tells the formula and the state of the bonds instead of
    // comparing.
    editor.grade();
    EXPECT_THAT(said(editor), Eq("(C₂H₃Cl)ₙ · Bindungszahlen und Zusammenhang stimmen."));
    // Leaving polymer mode is refused while CHCl lies on the sheet, which an ordinary molecule may
    // not contain.
    editor.changePolymer();
    EXPECT_THAT(said(editor), Eq("CHCl gehört zur PVC-Wiederholeinheit."));
    EXPECT_TRUE(editor.sheet().polymer);
}

TEST(Reader, DrawnMolecules)
{
    const std::string butene = records::write(substance("butene-e")).value();
    // Nothing is expected of the outcome. Whatever still reads as a sheet must also get through
    // validationIssue().
    readDamaged({butene, records::write(substance("aldose-d-glucose")).value()}, [](std::string_view bytes) {
        if (const auto sheet = records::read<MoleculeSheet>(bytes))
            sheet->validationIssue();
    });
}

} // namespace
