/*
 * Drives picture pairs in a live QML view, first where they are arranged and then where they are
 * played. Each test calls show() before anything else, as it loads the view and sets the shared
 * question pointer. The tests then act by mouse, keys and object names, and read the outcome from
 * the asset ids of the question or the state of the game. The assets are one flat list in which
 * pair n holds places 2n and 2n + 1.
 */
#include "questions/numbers/views/PicturePairsGame.h"
#include "samples/SampleQuestion.h"
#include "support/Quickest.h"
#include "support/ViewTest.h"

#include <ctime>

using namespace Qt::StringLiterals;

namespace {

class PicturePairsView : public ViewTest
{
protected:
    // The Loader stays inactive until the root is complete, so the sample is fully set up before
    // the tested view reads it.
    void show(const QByteArray& view, const char* properties = "pictures: true")
    {
        ViewTest::show(
            QByteArrayLiteral("Item { width: 640; height: 900; SampleQuestion { id: sample; sample: 'Visuell zuordnen';"
                              "written: true; ")
            + properties
            + "} Component.onCompleted: shown.active = true; Loader { id: shown; active: false;"
              "anchors.fill: parent; sourceComponent: "
            + view + " } }");
        question = this->view.rootObject()->findChild<SampleQuestion*>();
    }
    QList<QUuid> ids() const
    {
        QList<QUuid> ids;
        for (const QuizAsset& asset : question->data().visual.assets)
            ids.append(asset.id);
        return ids;
    }
    // Moves in eight steps, so a drag can begin before the pointer arrives. Multiplying first lets
    // the last step end exactly at the target.
    void drag(QPoint from, QPoint to)
    {
        QTest::mousePress(&view, Qt::LeftButton, {}, from);
        for (int step = 1; step <= 8; ++step) {
            QTest::mouseMove(&view, from + (to - from) * step / 8);
            look();
        }
        QTest::mouseRelease(&view, Qt::LeftButton, {}, to);
        look();
    }
    /// Picks a partner for each picture: its own, or only others.
    void playThrough(bool right)
    {
        auto& game = *view.rootObject()->findChild<PicturePairsGame*>();
        while (game.asked() >= 0) {
            const auto offered = game.offered();
            // Asked for 1 with 0 and 1 offered, the last is the right one, so 0 is taken. This
            // needs at least two offers: of a single one, first and last are the same.
            const int other = offered.last() == game.asked() ? offered.first() : offered.last();
            click(("option" + QByteArray::number(right ? game.asked() : other)).constData());
        }
    }

    SampleQuestion* question = nullptr;
};

TEST_F(PicturePairsView, Pairs_AddedRemovedAndSwapped)
{
    show("CreatorQuestionEditor { question: sample }", "");
    EXPECT_FALSE(item("removePair0").isEnabled());
    EXPECT_TRUE(item("play").isEnabled());
    click("addPair");
    EXPECT_FALSE(item("play").isEnabled()) << "two places are empty";
    const QList<QUuid> three = ids();
    ASSERT_EQ(three.size(), 6);

    // Taken once and used again for the menu: the pictures change places, the places themselves
    // stay.
    const QPoint motif = item("place0").mapToScene({80, 120}).toPoint(),
                 partner = item("place1").mapToScene({80, 120}).toPoint();
    drag(partner, motif);
    EXPECT_EQ(ids().first(), three[1]);
    EXPECT_EQ(ids()[1], three[0]);

    // And back by the keyboard.
    item("place0").parentItem()->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Menu);
    rest();
    press(Qt::Key_Down); // to the partner
    press(Qt::Key_Return);
    EXPECT_EQ(ids(), three);

    // Or from the menu at the pointer.
    QTest::mouseClick(&view, Qt::RightButton, {}, motif);
    rest();
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    EXPECT_EQ(ids().first(), three[1]);

    // The first pair is the one just swapped, so the list from its third id on must remain in its
    // old order.
    click("removePair0");
    EXPECT_EQ(ids(), three.mid(2));
}

TEST_F(PicturePairsView, Pair_RemovedByKeys_LeadsToThePicturesThatAreThereNow)
{
    show("CreatorQuestionEditor { question: sample }", "");
    question->edit([](CreatorQuestion& question) { question.visual.assets.resize(10); });
    for (const int pair : {1, 3}) { // one between others, and the last
        item(("removePair" + QByteArray::number(pair)).constData()).forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Space);
        // Five pairs less pair 1 leave four, and min(1, 3) keeps 1. Then pair 3 is the last of
        // four; three remain, so min(3, 2) leads to pair 2, with its picture at place 4.
        const int now = std::min<int>(pair, ids().size() / 2 - 1);
        const auto& motif = *item(("place" + QByteArray::number(2 * now)).constData()).parentItem();
        EXPECT_TRUE(comes([&] { return motif.isAncestorOf(view.activeFocusItem()); })) << pair;
    }
    EXPECT_EQ(ids().size(), 6);
}

TEST_F(PicturePairsView, Pair_OfAsManyAsThereMayBe_IsRemovedAtOnce)
{
    show("CreatorQuestionEditor { question: sample }", "");
    constexpr int atOnce = 150;
    const auto remove = [this](int) {
        // Each run leaves 18 assets, so the next has to fill up to ten pairs again.
        question->edit([](CreatorQuestion& question) { question.visual.assets.resize(20); });
        look();
        item("removePair4").forceActiveFocus(Qt::TabFocusReason);
        const std::clock_t start = std::clock(); // of the processor, which others use too
        press(Qt::Key_Space);
        // Multiplied first, as whole numbers are divided: with a million ticks a second, 90000
        // ticks give 90 ms.
        return (std::clock() - start) * 1000 / CLOCKS_PER_SEC;
    };
    EXPECT_LT(quickest(atOnce, remove), atOnce);
    EXPECT_EQ(ids().size(), 18);
}

TEST_F(PicturePairsView, Game_PlayedTwice_CountsTheRightPairs)
{
    show("QuestionTrialView { trial: QuestionTrialController { source: sample } }");
    EXPECT_NE(item("pairsTitle").property("text"), QString()) << "also while the pictures are compared";
    item("motif");
    click(*(shownItem("enlarge0") ? shownItem("enlarge0") : shownItem("enlarge2")));
    EXPECT_TRUE(shownItem("enlargedPicture"));
    press(Qt::Key_Escape);
    EXPECT_FALSE(shownItem("enlargedPicture"));

    playThrough(true);
    // Reopens a pick, so the second pass has something to ask; the count must still be two.
    click("takeBackPair");
    playThrough(true);
    click("submitPairs");
    EXPECT_EQ(item("pairsResult").property("text"), u"2 von 2 Paaren richtig"_s);
    EXPECT_FALSE(item("takeBackPair").isVisible());

    click("submitPairs");
    playThrough(false);
    click("submitPairs");
    EXPECT_EQ(item("pairsResult").property("text"), u"0 von 2 Paaren richtig"_s);
}

TEST_F(PicturePairsView, Game_ByKeyboardAlone_GoesOnFromPickToPick)
{
    show("QuestionTrialView { focus: true; trial: QuestionTrialController { source: sample } }");
    item("motif");
    const auto& game = *view.rootObject()->findChild<PicturePairsGame*>();
    view.rootObject()->findChild<QQuickItem*>("step")->forceActiveFocus(); // as when the trial opens
    // The focus is set just once, above. From then on a Space works only if the focus has moved on
    // by itself: two picks, the submission, the new round.
    for (int picked = 1; picked <= 2; ++picked) {
        press(Qt::Key_Space);
        EXPECT_TRUE(comes([&] { return game.picked() == picked; }));
        look();
    }
    press(Qt::Key_Space);
    EXPECT_TRUE(comes([&] { return game.submitted(); }));
    look();
    press(Qt::Key_Space);
    EXPECT_TRUE(comes([&] { return game.asked() >= 0; })) << "played again";
}

} // namespace
