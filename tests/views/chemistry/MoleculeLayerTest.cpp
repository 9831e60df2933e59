/*
 * Draws molecules on a sheet by mouse and keyboard and checks the pieces, bonds and stereo marks,
 * the guidance and where the focus goes. The layer takes the input, and the tests read the result
 * from the MoleculeController found in the scene. A piece is first chosen and then set; a bond
 * needs its kind and then two pieces. Pieces are numbered from 0 in the order in which they were
 * set, and item names, bonds and expectations rely on that.
 */
#include "chemistry/MoleculeComposition.h"
#include "chemistry/views/MoleculeController.h"
#include "support/ViewTest.h"

namespace {

using testing::Eq;
using testing::HasSubstr;
using testing::StartsWith;
using Configuration = MoleculeStereo::Configuration;

/// An empty sheet in a window, and a hand that draws on it.
class MoleculeLayerTest : public ViewTest
{
protected:
    MoleculeLayerTest()
    {
        show(R"(MoleculeLayer {
            width: 1200
            height: 800
            molecule: MoleculeController { objectName: "molecule" }
        })");
        molecule = view.rootObject()->findChild<MoleculeController*>();
    }

    /// Chooses an entry of a menu or a panel by its text.
    void choose(const char* opener, const QString& entry)
    {
        click(opener);
        // Waits for the entry to appear, as the menu opens with a delay.
        QQuickItem& chosen = entryOf(entry);
        click(chosen);
        // An open menu could catch the next click, which is meant for the sheet.
        EXPECT_TRUE(comes([&] { return !chosen.isVisible(); }));
    }
    // Polls until a visible button with this text appears, and throws if none does, since a
    // reference can't be empty. Buttons with an object name are left out, so a tool with the same
    // text isn't mistaken for an entry.
    QQuickItem& entryOf(const QString& text)
    {
        const auto wanted = [&](const QQuickItem& item) {
            return item.isVisible() && item.objectName().isEmpty() && item.inherits("QQuickAbstractButton")
                   && item.property("text") == text;
        };
        QQuickItem* found = nullptr;
        if (!comes([&] { return (found = itemIn(*view.contentItem(), wanted)) != nullptr; }))
            throw std::runtime_error("no entry " + text.toStdString());
        return *found;
    }
    void place(const QString& piece, int x, int y)
    {
        choose("pieces", piece);
        QTest::mouseClick(&view, Qt::LeftButton, {}, QPoint(x, y));
    }
    void bind(const char* kind, int a, int b)
    {
        click(kind);
        click(piece(a));
        click(piece(b));
    }
    QQuickItem& piece(int index) { return item(("piece " + std::to_string(index)).c_str()); }
    std::string guidance() const { return molecule->guidance().toStdString(); }
    const MoleculeSheet& sheet() const { return molecule->sheet(); }

    MoleculeController* molecule = nullptr;
};

TEST_F(MoleculeLayerTest, Draw_LacticAcidByMouse_GetsItsMarkAndFormula)
{
    EXPECT_THAT(guidance(), Eq("Wähle unten einen Baustein und setze ihn auf das Blatt."));
    place("CH", 600, 350);
    place("CH₃", 500, 400);
    place("OH", 600, 250);
    place("C", 700, 400);
    place("O", 700, 500);
    place("OH", 800, 350);
    ASSERT_THAT(sheet().pieces.size(), Eq(6));
    // The pieces are 0 CH, 1 CH₃, 2 OH, 3 C, 4 O and 5 OH. Piece 0 is bound to three different
    // groups and carries one hydrogen, which makes it a stereocenter.
    for (const auto& [a, b] : {std::pair(0, 1), {0, 2}, {0, 3}, {3, 5}})
        bind("Einfachbindung", a, b);
    bind("Doppelbindung", 3, 4);
    choose("stereo", "Keil nach vorne");
    click(piece(0));
    EXPECT_THAT(guidance(), Eq("Wähle jetzt den zweiten Baustein."));
    // The wedge runs from piece 0 to piece 2; the mark is given after the second click.
    click(piece(2));
    ASSERT_THAT(sheet().stereo.size(), Eq(1));
    EXPECT_THAT(sheet().stereo.front().configuration, testing::AnyOf(Configuration::R, Configuration::S));
    click("inspect");
    // Three carbons, six hydrogens (1 + 3 + 1 + 1) and three oxygens.
    EXPECT_THAT(guidance(), Eq("C₃H₆O₃ · Bindungszahlen und Zusammenhang stimmen."));
    EXPECT_TRUE(molecule->correct());
}

TEST_F(MoleculeLayerTest, Draw_AlkeneByKeyboard_GetsItsMark)
{
    item("pieces").forceActiveFocus(Qt::PopupFocusReason); // as after a menu that was closed again
    for (const int steps : {6, 4, 4, 6}) { // to CH₃, CH, CH and CH₃
        press(Qt::Key_Return);
        // The list must open with the focus on "As", as the steps are counted from there.
        ASSERT_TRUE(comes([&] { return view.activeFocusItem() == &entryOf("As"); }));
        for (int step = 0; step < steps; ++step)
            press(Qt::Key_Right);
        press(Qt::Key_Return);
        // The focus has to move to the sheet by itself, so that the next Return sets the piece,
        // and then back to "pieces" for the next round.
        ASSERT_TRUE(comes([&] { return view.activeFocusItem() == &item("surface"); }));
        press(Qt::Key_Return);
        ASSERT_TRUE(comes([&] { return view.activeFocusItem() == &item("pieces"); }));
    }
    ASSERT_THAT(sheet().pieces.size(), Eq(4));

    // Hides the method of the same name and does its work with keys. Choosing the kind must put
    // the focus on piece 0.
    const auto bind = [&](const char* kind, int a, int b) {
        item(kind).forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Return);
        EXPECT_THAT(view.activeFocusItem(), Eq(&piece(0)));
        for (const int wanted : {a, b}) {
            piece(wanted).forceActiveFocus(Qt::TabFocusReason);
            press(Qt::Key_Return);
        }
    };
    bind("Einfachbindung", 0, 1);
    bind("Doppelbindung", 1, 2);
    bind("Einfachbindung", 2, 3);
    item("stereo").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    // Goes down until the entry is highlighted, with nine steps at most, so the loop ends even if
    // that never happens.
    for (int step = 0; step < 9 && !entryOf("E/Z aus Zeichnung").property("highlighted").toBool(); ++step)
        press(Qt::Key_Down);
    press(Qt::Key_Return);
    // Bonds count from 0 too: this is the second one, the double bond between pieces 1 and 2.
    item("bond 1").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    ASSERT_THAT(sheet().stereo.size(), Eq(1)) << guidance();
    EXPECT_THAT(sheet().stereo.front().configuration, Eq(Configuration::E));
}

TEST_F(MoleculeLayerTest, Draw_ManyPiecesByKeyboard_AllStayInViewAndWithinReach)
{
    constexpr int count = 16;
    for (int i = 0; i < count; ++i) {
        molecule->place("C");
        item("surface").forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Return);
    }
    ASSERT_THAT(sheet().pieces.size(), Eq(count));
    // The space between the status above and the controls below, 30 pixels away from the center of
    // each. It is the centers of the pieces that must lie in it, not their whole outlines.
    const QRect free(QPoint(296, centerOf(item("status")).y() + 30), QPoint(1180, centerOf(item("controls")).y() - 30));
    for (int i = 0; i < count; ++i)
        EXPECT_TRUE(free.contains(centerOf(piece(i)))) << i;

    // From here on Return removes the focused piece instead of choosing it.
    molecule->erase();
    piece(count - 1).forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    ASSERT_THAT(sheet().pieces.size(), Eq(count - 1));
    // The focused piece is gone, so the focus must pass to the last one left rather than get lost.
    EXPECT_THAT(view.activeFocusItem(), Eq(&piece(count - 2)));
}

TEST_F(MoleculeLayerTest, Place_StudentsLastPieceByKeyboard_GoesOnWithTheTools)
{
    // The target has two pieces. After CH3 one is still to be set, so the focus returns to
    // "pieces"; after OH none is left, and it goes on to "move".
    molecule->setTarget({{"CH3", "OH"}, {{0, 0}, {100, 0}}, {{0, 1, 1}}});
    for (const auto& [piece, next] : {std::pair("CH3", "pieces"), {"OH", "move"}}) {
        molecule->place(QString::fromLatin1(piece));
        item("surface").forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Return);
        EXPECT_THAT(view.activeFocusItem(), Eq(&item(next))) << piece;
    }
}

TEST_F(MoleculeLayerTest, Drag_PieceOntoAnother_GoesBackAndSaysWhy)
{
    place("C", 500, 400);
    place("O", 700, 400);
    const QPoint from = centerOf(piece(0));
    const auto drag = [&](const QPoint& to) {
        QTest::mousePress(&view, Qt::LeftButton, {}, from);
        // Ten small moves, as a hand would make them. Multiplying before dividing makes the last
        // step land exactly on the goal: from (500, 400) to (500, 300) each step goes up by 10.
        for (int step = 1; step <= 10; ++step)
            QTest::mouseMove(&view, from + (to - from) * step / 10);
        QTest::mouseRelease(&view, Qt::LeftButton, {}, to);
        look();
    };
    drag({690, 410});
    EXPECT_THAT(guidance(), Eq("Diese Stelle ist belegt."));
    EXPECT_THAT(centerOf(piece(0)), Eq(from));
    // Starts at the old place again, which works because the piece went back there.
    drag({500, 300});
    EXPECT_THAT(centerOf(piece(0)), Eq(QPoint(500, 300)));
}

TEST_F(MoleculeLayerTest, Tap_WrongStep_IsToldInASentence)
{
    place("O", 500, 400);
    // Only about 32 pixels away from the first piece, so it is refused.
    place("O", 530, 410);
    EXPECT_THAT(guidance(), Eq("Lass etwas mehr Platz zwischen den Bausteinen."));
    // The refused piece is still in hand and can be set without choosing it again. It becomes
    // piece 1, which the bond below needs.
    QTest::mouseClick(&view, Qt::LeftButton, {}, QPoint(600, 400));
    // Oxygen has two bonds to give, a triple bond would need three.
    bind("Dreifachbindung", 0, 1);
    EXPECT_THAT(guidance(), Eq("Diese Bindung überschreitet die verfügbare Wertigkeit."));
    EXPECT_THAT(spoken(piece(0)).text(QAccessible::Name).toStdString(), Eq("Baustein 1, O"));
}

TEST_F(MoleculeLayerTest, Inspect_Twice_IsAnsweredTwice)
{
    place("O", 500, 400);
    click("inspect");
    click("inspect");
    const QString answer = QStringLiteral("Bei Baustein 1 (O) fehlen 2 Bindungseinheiten.");
    // Both answers have the same words, so a repeated text must not be swallowed.
    EXPECT_EQ(announced, QStringList({answer, answer})) << "who hears nothing thinks that the button does nothing";
}

} // namespace
