#include "questions/grid/CrosswordBoard.h"
#include "samples/SampleQuestion.h"
#include "support/ViewTest.h"

namespace {

/// Word searches, crosswords and the periodic table, written and played.
class GridsTest : public ViewTest
{
protected:
    SampleQuestion& write(const char* kind)
    {
        show(QByteArrayLiteral("Item { width: 600; height: 700; property alias question: sample; SampleQuestion { id: "
                               "sample; sample: '")
             + kind + "' } CreatorQuestionEditor { width: 560; question: sample } }");
        return *view.rootObject()->property("question").value<SampleQuestion*>();
    }
    void play(CreatorQuestion question)
    {
        show("Item { width: 760; height: 700; property alias question: copy; QuestionController { id: copy }"
             "Loader { objectName: 'panel'; active: false; anchors.fill: parent;"
             "sourceComponent: QuestionTrialView { trial: QuestionTrialController { source: copy } } } }");
        view.rootObject()->property("question").value<QuestionController*>()->show(question);
        item("panel").setProperty("active", true);
    }
    QList<QQuickItem*> all(const char* name) { return itemsIn(*view.contentItem(), QString::fromUtf8(name)); }
    void type(const char* text)
    {
        for (const char* key = text; *key; ++key)
            QTest::keyClick(&view, *key);
    }
};

} // namespace

TEST_F(GridsTest, WordSearch_WrittenAndPlayedByKeyboard_FindsItsWord)
{
    SampleQuestion& question = write("Wortsuche");
    item("word").forceActiveFocus();
    type("Rhein");
    click(item("addWord"));
    type("Elbe");
    ASSERT_EQ(question.data().grid.entries.size(), 2);
    EXPECT_EQ(question.data().grid.entries.last().solution.primary, "Elbe");

    play(question.data());
    QQuickItem& letters = item("letters");
    ASSERT_TRUE(QTest::qWaitFor([&] { return letters.property("places").toList().size() == 100; }));
    // Where the word lies, only the board knows.
    auto* search = letters.property("play").value<QObject*>();
    const QStringList cells = search->property("letters").toStringList();
    int from = -1, to = -1;
    for (int a = 0; a < 100 && from < 0; ++a)
        for (const int step : {1, 10, 11, 9, -1, -10, -11, -9}) {
            const int b = a + 3 * step;
            QList<int> line;
            if (b < 0 || b > 99)
                continue;
            QMetaObject::invokeMethod(search, "line", Q_RETURN_ARG(QList<int>, line), Q_ARG(int, a), Q_ARG(int, b));
            QString read;
            for (const int cell : line)
                read += cells[cell];
            if (read == "ELBE") {
                from = a;
                to = b;
                break;
            }
        }
    ASSERT_GE(from, 0);
    letters.forceActiveFocus();
    const auto walk = [&](int cell) {
        const auto current = [&] { return letters.property("current").toInt(); };
        while (current() / 10 != cell / 10)
            press(current() / 10 < cell / 10 ? Qt::Key_Down : Qt::Key_Up);
        while (current() != cell)
            press(current() < cell ? Qt::Key_Right : Qt::Key_Left);
        press(Qt::Key_Space);
    };
    walk(from);
    EXPECT_EQ(item("status").property("text"), "Ende wählen");
    walk(to);
    EXPECT_EQ(item("status").property("text"), "ELBE gefunden!");
    EXPECT_EQ(item("progress").property("text"), "1 von 2 gefunden");
}

TEST_F(GridsTest, Crossword_FilledLetterByLetter_IsRight)
{
    SampleQuestion& question = write("Kreuzworträtsel");
    item("word").forceActiveFocus();
    type("Elbe");
    play(question.data());
    ASSERT_TRUE(QTest::qWaitFor([&] { return all("letter").size() == 4; }));
    all("letter").first()->forceActiveFocus();
    type("Elbx");
    press(Qt::Key_Backspace);
    type("e");
    ASSERT_TRUE(item("check").isEnabled());
    click(item("check"));
    EXPECT_EQ(item("verdict").property("text"), "Richtig");
}

TEST_F(GridsTest, Crossword_WithEnglishHelpers_IsWalkedByArrowsAndRight)
{
    SampleQuestion& question = write("Kreuzworträtsel");
    item("word").forceActiveFocus();
    type("Elbe");
    CreatorQuestion english = question.data();
    english.grid.helperLanguage = QuizGridState::Language::en;
    play(english);
    ASSERT_TRUE(QTest::qWaitFor([&] { return all("letter").size() == 4; }));
    all("letter").first()->forceActiveFocus();
    type("Exbe");
    auto& tiles = *all("letter").first()->parentItem()->parentItem();
    const QPoint step =
        tiles.property("places").value<QList<QPoint>>()[1] - tiles.property("places").value<QList<QPoint>>()[0];
    for (int i = 0; i < 2; ++i)
        press(step.x() ? Qt::Key_Left : Qt::Key_Up);
    type("l");
    ASSERT_TRUE(item("check").isEnabled());
    click(item("check"));
    EXPECT_EQ(item("verdict").property("text"), "Richtig");
}

TEST_F(GridsTest, Elements_ByKeyboardAlone_WalkFromGapToGap)
{
    SampleQuestion& question = write("Periodensystem");
    click(item("element8"));
    click(item("element3"));
    play(question.data());
    look();
    for (int i = 0; i < 2; ++i) {
        QQuickItem* tile = nullptr;
        for (QQuickItem* candidate : all("symbol"))
            if (candidate->isEnabled())
                tile = candidate;
        ASSERT_TRUE(tile);
        const bool oxygen = tile->property("text") == "O";
        tile->forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Space);
        // The table gives the keyboard to a gap, and the arrows lead to the other.
        item("element8").parentItem()->forceActiveFocus(Qt::TabFocusReason);
        press(oxygen ? Qt::Key_Right : Qt::Key_Left);
        press(Qt::Key_Return);
    }
    ASSERT_TRUE(item("check").isEnabled());
    click(item("check"));
    EXPECT_EQ(item("verdict").property("text"), "Alles richtig");
}

TEST_F(GridsTest, Elements_TakenOutAndPutBack_AreRight)
{
    SampleQuestion& question = write("Periodensystem");
    click(item("element8"));
    item("element1").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Down);
    press(Qt::Key_Return); // lithium
    EXPECT_EQ(question.data().elements.count(), 2);

    play(question.data());
    for (const auto& [symbol, element] : {std::pair("O", "element8"), std::pair("Li", "element3")}) {
        for (QQuickItem* tile : all("symbol"))
            if (tile->property("text") == symbol)
                click(*tile);
        click(item(element));
    }
    click(item("check"));
    EXPECT_EQ(item("verdict").property("text"), "Alles richtig");
}

TEST(CrosswordInput, AnyText_IntoATile_GoesWhereItBelongs)
{
    CrosswordInput input(6);
    EXPECT_EQ(input.write("A", 0), 1);
    EXPECT_EQ(input.write("AB", 0), 1) << "a key in a filled tile replaces its letter";
    EXPECT_EQ(input.tiles[0], "B");
    EXPECT_EQ(input.write("CB", 0), 1);
    EXPECT_EQ(input.tiles[0], "C");
    EXPECT_EQ(input.write("C", 0), -1);
    EXPECT_EQ(input.answer(), "");
    EXPECT_EQ(input.write("Straße zu", 0), 5);
    EXPECT_EQ(input.answer(), "Straße");
    EXPECT_EQ(input.write("", 2), 2);
    EXPECT_EQ(input.answer(), "");
}
