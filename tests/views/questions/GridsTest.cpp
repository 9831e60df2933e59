/*
 * Writes word searches, crosswords and gaps in the periodic table in the editor, plays them in a
 * trial by mouse and by keys, and checks what both tell the author and the player. A test usually
 * calls write(), fills the fields through the view and hands the resulting data to play(), which
 * shows another scene. The helpers find the way on a board that is laid out anew, so that no test
 * depends on where a word lies. The last test feeds the tiles of a crossword directly, without a
 * view.
 */
#include "questions/grid/CrosswordBoard.h"
#include "questions/grid/views/WordSearchController.h"
#include "questions/grid/views/WordSearchFit.h"
#include "samples/SampleQuestion.h"
#include "support/ViewTest.h"

using namespace Qt::StringLiterals;

namespace {

/// Word searches, crosswords and the periodic table, written and played.
class GridsTest : public ViewTest
{
protected:
    // The returned question belongs to the scene shown here, so it is to be used only until
    // another scene is shown.
    SampleQuestion& write(const char* kind)
    {
        show(QByteArrayLiteral("Item { width: 600; height: 700; property alias question: sample; SampleQuestion { id: "
                               "sample; sample: '")
             + kind + "' } CreatorQuestionEditor { width: 560; question: sample } }");
        return *view.rootObject()->property("question").value<SampleQuestion*>();
    }
    // Takes the question by value, because the scene that it was written in gives way to the one
    // shown here.
    void play(CreatorQuestion question)
    {
        show("Item { width: 760; height: 700; property alias question: copy; QuestionController { id: copy }"
             "Loader { objectName: 'panel'; active: false; focus: true; anchors.fill: parent;"
             "sourceComponent: QuestionTrialView { focus: true; trial: QuestionTrialController { source: copy } } } }");
        view.rootObject()->property("question").value<QuestionController*>()->show(question);
        // The trial is made only now, when its source already holds the question; made with the
        // scene, it would begin with an empty one.
        item("panel").setProperty("active", true);
    }
    QList<QQuickItem*> all(const char* name) { return itemsIn(*view.contentItem(), QString::fromUtf8(name)); }
    void type(const char* text)
    {
        for (const char* key = text; *key; ++key)
            QTest::keyClick(&view, *key);
    }

    // All have four letters, from which the crossword test works out how many tiles there are and
    // where each word begins.
    static constexpr const char* rivers[] = {"Elbe", "Oder", "Main", "Saar", "Ruhr",
                                             "Isar", "Lahn", "Lech", "Naab", "Eger"};
    /// By the keyboard, from the first field on.
    CreatorQuestion writeTen(const char* kind)
    {
        const SampleQuestion& question = write(kind);
        item("word").forceActiveFocus();
        for (const char* river : rivers) {
            // The first field is there from the start. Later ones come with the click and take the
            // keyboard, so typing simply goes on.
            if (river != rivers[0])
                click("addWord");
            type(river);
        }
        EXPECT_EQ(question.data().grid.entries.size(), 10);
        return question.data();
    }
    /// Where a word lies, only the board knows.
    static std::pair<int, int> ends(const WordSearchController& search, const QString& word)
    {
        const QStringList letters = search.letters();
        for (int from = 0; from < letters.size(); ++from)
            for (int to = 0; to < letters.size(); ++to) {
                QString read;
                for (const int letter : search.line(from, to))
                    read += letters[letter];
                if (read == word)
                    return {from, to};
            }
        throw std::runtime_error("the word isn't there");
    }
    /// Goes to a letter by the arrow keys and chooses it.
    void walk(QQuickItem& letters, int letter)
    {
        letters.forceActiveFocus();
        // Letters are counted row by row, so the quotient by the side is the row. On a board of
        // side 10, going from 12 to 37 takes Down twice to 32 and then Right five times. The row
        // has to be reached first: only within one row does comparing the bare numbers tell left
        // from right.
        const int side = letters.property("play").value<WordSearchController*>()->side();
        const auto current = [&] { return letters.property("current").toInt(); };
        while (current() / side != letter / side)
            press(current() / side < letter / side ? Qt::Key_Down : Qt::Key_Up);
        while (current() != letter)
            press(current() < letter ? Qt::Key_Right : Qt::Key_Left);
        press(Qt::Key_Space);
    }
    /// The middle of an item in a list that scrolls, after that has brought it into view.
    QPoint scrolledTo(QQuickItem& wanted)
    {
        // Goes through all ancestors, since lists may lie within each other, and asks only those
        // that have the method.
        for (QQuickItem* around = wanted.parentItem(); around; around = around->parentItem())
            if (around->metaObject()->indexOfMethod("reveal(QQuickItem*)") >= 0)
                QMetaObject::invokeMethod(around, "reveal", Q_ARG(QQuickItem*, &wanted));
        // The middle is taken after this, because scrolling has moved the item.
        look();
        return centerOf(wanted);
    }
};

} // namespace

TEST_F(GridsTest, WordSearch_OfTenWords_IsSolvedByMouseAndByKeys)
{
    const CreatorQuestion question = writeTen("Wortsuche");
    for (const bool byMouse : {true, false}) {
        play(question);
        QQuickItem& letters = item("letters");
        const auto& search = *letters.property("play").value<WordSearchController*>();
        ASSERT_TRUE(comes([&] { return search.ready(); }));
        look();
        for (const QString& word : search.words()) {
            const auto [from, to] = ends(search, word);
            if (byMouse) {
                const auto at = [&](int letter) {
                    const double pitch = letters.property("pitch").toDouble();
                    // Column and row plus one half give the middle of a letter, counted in
                    // letters: on a board of side 10, letter 37 lies at (7.5, 3.5), which the
                    // pitch turns into pixels.
                    const QPointF place(letter % search.side() + 0.5, letter / search.side() + 0.5);
                    return letters.mapToScene(place * pitch).toPoint();
                };
                // By mouse a word is one drag from its first to its last letter, while the keys
                // choose both ends one after the other.
                QTest::mousePress(&view, Qt::LeftButton, {}, at(from));
                QTest::mouseMove(&view, at(to));
                QTest::mouseRelease(&view, Qt::LeftButton, {}, at(to));
            } else {
                walk(letters, from);
                walk(letters, to);
            }
        }
        EXPECT_EQ(item("status").property("text"), "Alle Wörter gefunden!") << byMouse;
    }
}

TEST_F(GridsTest, Crossword_OfTenWords_IsSolvedByMouseAndByKeys)
{
    const CreatorQuestion question = writeTen("Kreuzworträtsel");
    for (const bool byMouse : {true, false}) {
        play(question);
        // Ten words of four letters make 40 tiles. Waiting for all of them keeps the indexes below
        // within the list.
        ASSERT_TRUE(comes([&] { return all("letter").size() == 40; }));
        for (int word = 0; word < 10; ++word) {
            if (byMouse) {
                // Every fourth tile begins a word: word 3 starts at tile 12.
                QTest::mouseClick(&view, Qt::LeftButton, {}, scrolledTo(*all("letter")[4 * word]));
            } else if (word > 0) {
                // The first word needs no key, as the trial opens with the keyboard in its first
                // tile. From then on Tab leads to the next word.
                press(Qt::Key_Tab);
            }
            type(rivers[word]);
        }
        press(Qt::Key_Return);
        EXPECT_EQ(item("verdict").property("text"), "Richtig") << byMouse;
    }
}

TEST_F(GridsTest, WordSearch_WhoseWordsFindNoRoom_OffersToLookAgainUntilTheyChange)
{
    SampleQuestion& question = write("Wortsuche");
    // Each word is one letter repeated eight times, as long as the side of the board. Words
    // without a common letter can't cross, so ten of them need 80 cells where there are only 64;
    // two need 16 and three need 24.
    const auto fill = [&](qsizetype words) { // that share no letter
        question.edit([&](CreatorQuestion& edited) {
            edited.grid.side = 8;
            edited.grid.entries = QList<QuizGridState::Entry>(words);
            for (qsizetype i = 0; i < words; ++i)
                edited.grid.entries[i].solution.primary = QString(8, QChar(u'A' + int(i)));
        });
    };
    const auto symbol = [&] { return item("play").property("symbol").toString(); };
    fill(10);
    click("play");
    EXPECT_TRUE(comes([&] { return symbol() == "arrow.clockwise"; }));
    EXPECT_EQ(shownItem("status"), nullptr) << "there is nothing to be played";
    fill(2);
    // Checked without waiting, because a change of the words has to take back the offer to look
    // again at once.
    EXPECT_EQ(symbol(), "play.fill");

    WordSearchFit& fit = *view.rootObject()->findChild<WordSearchFit*>();
    // Begins to look for room for two words, which are then changed to three. The pause gives an
    // outdated result time to arrive, and it must not open the game.
    fit.look();
    fill(3);
    QTest::qWait(100);
    EXPECT_EQ(shownItem("status"), nullptr) << "these words were never looked at";
    // Listens only from here on, so that the first signal it records belongs to the three words.
    const QSignalSpy found(&fit, &WordSearchFit::fits);
    click("play");
    ASSERT_TRUE(comes([&] { return shownItem("status"); }));
    const auto* const played = shownItem("letters")->property("play").value<WordSearchController*>();
    // The board that was found has to be the very one that is played.
    EXPECT_EQ(played->letters(), found.first().first().value<QuizWordBoard>().cells) << "another one may have no room";
}

TEST_F(GridsTest, Word_PointedAt_TellsItsPlaceOrWhatIsWrong)
{
    write("Wortsuche");
    const auto tells = [this](const QString& help) {
        const auto isHelp = [&](const QQuickItem& item) {
            // Looks for the text anywhere in the view, and only among visible items, since a help
            // text may exist before it is shown.
            return item.isVisible() && item.property("text") == help;
        };
        return comes([&] { return itemIn(*view.contentItem(), isHelp); });
    };
    click("word");
    type("New York");
    const QPoint middle = centerOf(item("word"));
    QTest::mouseMove(&view, middle);
    QTest::mouseMove(&view, middle + QPoint(9, 0));
    EXPECT_TRUE(tells(u"Nur Buchstaben ohne Leerzeichen eingeben."_s));
    item("word").forceActiveFocus();
    press(Qt::Key_A, Qt::ControlModifier);
    type("Elbe");
    QTest::mouseMove(&view, middle);
    EXPECT_TRUE(tells(u"Suchwort 1"_s)) << "which nobody else tells once the field is filled";
}

TEST_F(GridsTest, WordSearch_WrittenAndPlayedByKeyboard_FindsItsWord)
{
    SampleQuestion& question = write("Wortsuche");
    item("word").forceActiveFocus();
    type("Rhein");
    click("addWord");
    type("Elbe");
    ASSERT_EQ(question.data().grid.entries.size(), 2);
    EXPECT_EQ(question.data().grid.entries.last().solution.primary, "Elbe");

    play(question.data());
    QQuickItem& letters = item("letters");
    // The board has ten rows of ten letters; until they are laid out there is nothing to walk on.
    ASSERT_TRUE(comes([&] { return letters.property("places").toList().size() == 100; }));
    // The word was typed as "Elbe", but the board holds capitals.
    const auto [from, to] = ends(*letters.property("play").value<WordSearchController*>(), u"ELBE"_s);
    walk(letters, from);
    EXPECT_EQ(item("status").property("text"), "Ende wählen");
    walk(letters, to);
    EXPECT_EQ(item("status").property("text"), "ELBE gefunden!");
    EXPECT_EQ(item("progress").property("text"), "1 von 2 gefunden");
}

TEST_F(GridsTest, Crossword_FilledLetterByLetter_IsRight)
{
    SampleQuestion& question = write("Kreuzworträtsel");
    item("word").forceActiveFocus();
    type("Elbe");
    play(question.data());
    ASSERT_TRUE(comes([&] { return all("letter").size() == 4; }));
    all("letter").first()->forceActiveFocus();
    // The last letter is wrong on purpose: Backspace empties its tile and the next key fills it
    // again. Small and capital letters count alike.
    type("Elbx");
    press(Qt::Key_Backspace);
    type("e");
    ASSERT_TRUE(item("check").isEnabled());
    click("check");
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
    ASSERT_TRUE(comes([&] { return all("letter").size() == 4; }));
    all("letter").first()->forceActiveFocus();
    type("Exbe");
    auto& tiles = *all("letter").first()->parentItem()->parentItem();
    // The first two tiles tell how the word runs: a difference in x means that it lies across,
    // otherwise it goes down.
    const QPoint step =
        tiles.property("places").value<QList<QPoint>>()[1] - tiles.property("places").value<QList<QPoint>>()[0];
    // After four letters the keyboard is still in the last tile, index 3, so two steps back lead
    // to index 1, where "l" replaces the wrong "x".
    for (int i = 0; i < 2; ++i)
        press(step.x() ? Qt::Key_Left : Qt::Key_Up);
    type("l");
    ASSERT_TRUE(item("check").isEnabled());
    click("check");
    EXPECT_EQ(item("verdict").property("text"), "Richtig");
}

TEST_F(GridsTest, Elements_ByKeyboardAlone_WalkFromGapToGap)
{
    SampleQuestion& question = write("Periodensystem");
    click("element8");
    click("element3");
    play(question.data());
    look();
    for (int i = 0; i < 2; ++i) {
        QQuickItem* tile = nullptr;
        // Only enabled tiles count, so that the second round takes up the symbol that is still to
        // be placed.
        for (QQuickItem* candidate : all("symbol"))
            if (candidate->isEnabled())
                tile = candidate;
        ASSERT_TRUE(tile);
        const bool oxygen = tile->property("text") == "O";
        tile->forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Space);
        // The table gives the keyboard to a gap, and the arrows lead to the other.
        item("element8").parentItem()->forceActiveFocus(Qt::TabFocusReason);
        // Oxygen, element 8, lies to the right of lithium, element 3, in the same row, which
        // settles the arrow for each symbol.
        press(oxygen ? Qt::Key_Right : Qt::Key_Left);
        press(Qt::Key_Return);
    }
    ASSERT_TRUE(item("check").isEnabled());
    click("check");
    EXPECT_EQ(item("verdict").property("text"), "Alles richtig");
}

TEST_F(GridsTest, Elements_TakenOutAndPutBack_AreRight)
{
    SampleQuestion& question = write("Periodensystem");
    click("element8");
    item("element1").forceActiveFocus(Qt::TabFocusReason);
    // In the editor the arrows go to the neighbour in the table, and below hydrogen lies lithium.
    press(Qt::Key_Down);
    press(Qt::Key_Return); // lithium
    EXPECT_EQ(question.data().elements.count(), 2);

    play(question.data());
    for (const auto& [symbol, element] : {std::pair("O", "element8"), std::pair("Li", "element3")}) {
        // A symbol is picked up by a click on its tile and put down by a click on its element, so
        // the two clicks have to follow each other in this order.
        for (QQuickItem* tile : all("symbol"))
            if (tile->property("text") == symbol)
                click(*tile);
        click(element);
    }
    click("check");
    EXPECT_EQ(item("verdict").property("text"), "Alles richtig");
}

TEST(CrosswordInput, AnyText_IntoATile_GoesWhereItBelongs)
{
    CrosswordInput input(6);
    // What write() returns is the tile that gets the keyboard next: after tile 0 is filled, tile
    // 1.
    EXPECT_EQ(input.write("A", 0), 1);
    EXPECT_EQ(input.write("AB", 0), 1) << "a key in a filled tile replaces its letter";
    EXPECT_EQ(input.tiles[0], "B");
    // The new letter may also stand before the old one, as when the cursor was at the start of the
    // tile; "B" was there, so "C" is the new one.
    EXPECT_EQ(input.write("CB", 0), 1);
    EXPECT_EQ(input.tiles[0], "C");
    // The tile holds "C" already, so nothing changes and the keyboard isn't sent on.
    EXPECT_EQ(input.write("C", 0), -1);
    // There is no answer as long as a tile is empty, and five of the six still are.
    EXPECT_EQ(input.answer(), "");
    // A longer text spreads over the tiles from the given one on. Six characters find room, and
    // the result is 5, the last tile, instead of one beyond the end.
    EXPECT_EQ(input.write("Straße zu", 0), 5);
    EXPECT_EQ(input.answer(), "Straße");
    // An empty text clears the tile and stays there, which makes the answer incomplete again.
    EXPECT_EQ(input.write("", 2), 2);
    EXPECT_EQ(input.answer(), "");
}
