#include "chemistry/views/MoleculeSpaceController.h"
#include "support/ViewTest.h"

namespace {

using testing::Eq;
using testing::HasSubstr;

class MoleculeSpaceTest : public ViewTest
{
protected:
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
    EXPECT_TRUE(QTest::qWaitFor([&] { return space.shown(); }));
    EXPECT_THAT(space.title().toStdString(), HasSubstr("Eigene Struktur"));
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
}

TEST_F(MoleculeSpaceTest, Build_ComplexByKeyboard_TellsWhereEachLigandIs)
{
    auto& space = open("hasDraft: true");
    item("site 1").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    ASSERT_TRUE(QTest::qWaitFor([&] { return !item("site 1").hasActiveFocus(); }));
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    EXPECT_THAT(spoken(item("scene")).text(QAccessible::Description).toStdString(),
                HasSubstr("Platz 1 frei, Platz 2 NH3, Platz 3 frei"));
    EXPECT_THAT(spoken(item("site 1")).text(QAccessible::Name).toStdString(), Eq("Platz 2, NH₃"));
    EXPECT_THAT(space.draft().placements().size(), Eq(1));
}

} // namespace
