/*
 * Shows molecules and metal complexes in space and checks the scene, its keyboard control and what
 * is spoken. open() sets up the MoleculeSpaceController with the properties of a test: a drawn
 * sheet, a student without one, or a draft of a complex. A drawn structure isn't there at once, so
 * tests wait for shown() before they rely on it.
 */
#include "chemistry/views/MoleculeSpaceController.h"
#include "support/ViewTest.h"

namespace {

using testing::Eq;
using testing::HasSubstr;

class MoleculeSpaceTest : public ViewTest
{
protected:
    // The properties are pasted into the controller as QML and may be empty; sheets come from the
    // "samples" object beside it. The reference lives as long as the scene.
    MoleculeSpaceController& open(const QByteArray& properties)
    {
        show("MoleculeSpace { width: 1000; height: 700; SampleMolecules { id: samples }\n"
             "space: MoleculeSpaceController {"
             + properties + "} }");
        return *view.rootObject()->findChild<MoleculeSpaceController*>();
    }
};

TEST_F(MoleculeSpaceTest, Open_DrawnMolecule_StandsInSpaceWithoutHoldingUpTheWindow)
{
    auto& space = open("sheet: samples.named('L-Leucyl-L-Valin')");
    EXPECT_TRUE(comes([&] { return space.shown(); }));
    EXPECT_THAT(space.title().toStdString(), HasSubstr("Eigene Struktur"));
    // A copy, to be compared after the key has turned the view.
    const auto before = space.camera();
    item("scene").forceActiveFocus();
    press(Qt::Key_Right);
    EXPECT_NE(space.camera(), before);
}

TEST_F(MoleculeSpaceTest, Open_StudentWithoutDrawing_IsSentBackToIt)
{
    auto& space = open("student: true");
    EXPECT_THAT(space.problem().toStdString(), Eq("Baue zuerst eine eigene Struktur auf dem Zeichenblatt."));
    EXPECT_FALSE(item("sources").isVisible());
    EXPECT_TRUE(comes([&] { return item("draw").hasActiveFocus(); })) << "and not a model that isn't there";
    EXPECT_EQ(announced, QStringList{space.problem()});
}

TEST_F(MoleculeSpaceTest, Build_ComplexByKeyboard_TellsWhereEachLigandIs)
{
    auto& space = open("hasDraft: true");
    item("site 1").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    // The focus leaves the site when the choice of ligands opens; the arrow key must not come
    // before that.
    ASSERT_TRUE(comes([&] { return !item("site 1").hasActiveFocus(); }));
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    EXPECT_THAT(spoken(item("scene")).text(QAccessible::Description).toStdString(),
                HasSubstr("Platz 1 frei, Platz 2 NH3, Platz 3 frei"));
    // Item names count from 0 but spoken places from 1, so "site 1" is "Platz 2".
    EXPECT_THAT(spoken(item("site 1")).text(QAccessible::Name).toStdString(), Eq("Platz 2, NH₃"));
    EXPECT_THAT(space.draft().placements().size(), Eq(1));
}

TEST_F(MoleculeSpaceTest, RemoveDraft_WhileTheDrawingIsComputed_ShowsItNext)
{
    auto& space = open("hasDraft: true; sheet: samples.named('L-Leucyl-L-Valin')");
    // Leaves the draft before the structure is ready: the view must switch at once and show the
    // drawing as soon as it has been computed.
    space.leaveDraft();
    EXPECT_TRUE(space.onStructure());
    EXPECT_TRUE(comes([&] { return space.shown(); }));
    EXPECT_THAT(space.title().toStdString(), HasSubstr("Eigene Struktur"));
}

TEST_F(MoleculeSpaceTest, Choose_ModelByArrowKeysInALowWindow_SeesEachEntryThatCanBeChosen)
{
    auto& space = open("");
    // Low enough that the list has to scroll to show the later entries.
    view.rootObject()->setHeight(320);
    item("sources").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    const auto highlighted = [&] { return view.activeFocusItem()->property("text").toString(); };
    QStringList reached;
    rest();
    press(Qt::Key_Up); // from the model that is shown
    // The first round looks at the entry reached by Up, the other 16 each go one further down.
    for (int step = 0; step < 17; ++step) {
        if (step > 0)
            press(Qt::Key_Down);
        rest();
        reached.append(highlighted());
        // Two parents up from the entry is the list that clips it. A point near the entry's upper
        // left corner must lie within that list, or the entry has been scrolled out of sight.
        const QQuickItem& list = *view.activeFocusItem()->parentItem()->parentItem();
        EXPECT_TRUE(list.contains(view.activeFocusItem()->mapToItem(&list, {20, 14}))) << reached.last().toStdString();
    }
    EXPECT_THAT(reached.first().toStdString(), Eq("Metallkomplex bauen"));
    EXPECT_THAT(reached.last().toStdString(), HasSubstr("Hexaaquacobalt(II)"));
    press(Qt::Key_Return);
    EXPECT_THAT(space.title(), Eq(reached.last()));
}

} // namespace
