/*
 * Runs the question editor on sample questions of each picture kind, clicking and typing as an
 * author would, and checks what ends up in the question's data. edit() builds the page and keeps a
 * pointer to the question inside it; visual() and order() read that question afresh on every call.
 * Most tests therefore act on the view and then compare the data, not the looks.
 */
#include "questions/visual/views/QuizVisualController.h"
#include "samples/SamplePictures.h"
#include "samples/SampleQuestion.h"

#include "support/ViewTest.h"

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

class VisualEditor : public ViewTest
{
protected:
    // The sample is looked up by the title of its kind. Its pictures are replaced by one known
    // picture and its marks removed, so a test starts with no spots and counts only its own. A
    // later call shows a new page and points question at the sample in it.
    void edit(QuizVisualKind kind, int width = 700, int viewport = 900)
    {
        show(QStringLiteral(
                 "Rectangle { width: %1; height: 1500; color: VelariTheme.questionBody\n"
                 "CreatorQuestionEditor { width: parent.width; viewportHeight: %2; Velari.embeddedQuestion: true\n"
                 "question: SampleQuestion { sample: '%3'; written: true } } }")
                 .arg(width)
                 .arg(viewport)
                 .arg(info(kind).title)
                 .toUtf8());
        question = view.rootObject()->findChild<SampleQuestion*>();
        question->edit([](CreatorQuestion& edited) {
            for (QuizAsset& asset : edited.visual.assets)
                asset.image = SamplePictures().picture();
            edited.visual.spots.clear();
        });
    }
    const QuizVisualState& visual() const { return question->data().visual; }
    QStringList order() const
    {
        QStringList names;
        for (const QuizAsset& asset : visual().assets)
            names.append(asset.name);
        return names;
    }

    SampleQuestion* question = nullptr;
};

TEST_F(VisualEditor, EveryKind_InEveryRoom_WithoutComplaint)
{
    QStringList complaints;
    // Connected before the first edit(), so that complaints made while a page loads are caught as
    // well.
    QObject::connect(view.engine(), &QQmlEngine::warnings, &view, [&](const QList<QQmlError>& errors) {
        for (const QQmlError& error : errors)
            complaints.append(error.toString());
    });
    for (const QuizVisualKind kind : records::allCases<QuizVisualKind>)
        for (const auto& [width, viewport] : {std::pair(700, 900), std::pair(500, 600)}) {
            edit(kind, width, viewport);
            look();
            EXPECT_FALSE(item("restorePlaces").isVisible()) << records::nameOf(kind);
            EXPECT_TRUE(complaints.isEmpty()) << records::nameOf(kind) << '\n' << complaints.join(u'\n').toStdString();
            // Emptied after each room, or one complaint would be blamed on all the kinds that
            // follow.
            complaints.clear();
        }
}

TEST_F(VisualEditor, Marks_ClickedMovedAndTakenBack)
{
    edit(QuizVisualKind::hotspot);
    QQuickItem& marks = item("marks");
    const QPoint origin = marks.mapToScene({0, 0}).toPoint();
    // Turns fractions of the picture into window points. The origin is measured once, so the
    // picture must stay where it is during the test. Cutting to whole pixels is why the centers
    // are compared with a tolerance of 0.01.
    const auto at = [&](double x, double y) {
        return origin + QPoint(int(marks.width() * x), int(marks.height() * y));
    };
    QTest::mouseClick(&view, Qt::LeftButton, {}, at(0.25, 0.5));
    ASSERT_EQ(visual().spots.size(), 1);
    EXPECT_NEAR(visual().spots[0].center.x(), 0.25, 0.01);

    // Without this pause the press would count as the second half of a double click, which
    // enlarges the picture instead of moving the mark.
    QTest::qWait(600);
    QTest::mousePress(&view, Qt::LeftButton, {}, at(0.25, 0.5));
    QTest::mouseMove(&view, at(0.5, 0.5));
    QTest::mouseMove(&view, at(0.75, 0.25));
    QTest::mouseRelease(&view, Qt::LeftButton, {}, at(0.75, 0.25));
    EXPECT_NEAR(visual().spots[0].center.x(), 0.75, 0.01);
    EXPECT_NEAR(visual().spots[0].center.y(), 0.25, 0.01);

    QTest::qWait(600);
    QTest::mouseDClick(&view, Qt::LeftButton, {}, at(0.25, 0.75));
    EXPECT_EQ(visual().spots.size(), 1) << "a double click enlarges and marks nothing";
    EXPECT_EQ(item("spotCount").property("text"), u"1/10 Hotspots"_s);
}

TEST_F(VisualEditor, Mark_ChosenAndEdited_StaysChosen)
{
    edit(QuizVisualKind::hotspot);
    click("addSpot");
    click("addSpot");
    const auto radius = visual().spots[0].radius;
    // The mark added last is the chosen one, so only spots[1] may change.
    click("spotRadius");
    EXPECT_EQ(visual().spots[0].radius, radius);
    EXPECT_NE(visual().spots[1].radius, radius);
    const auto isEdited = [](const QQuickItem& mark) { return mark.property("selected").toBool(); };
    const QSizeF ring = itemIn(item("marks"), isEdited)->property("ring").toSizeF();
    // The radius is a fraction of the picture's width: 0.1 on a picture 600 wide gives a ring 120
    // wide.
    EXPECT_NEAR(ring.width(), 2 * visual().spots[1].radius * item("marks").width(), 0.1) << "it is seen at once";
    // Had the wrong mark been removed, the edited one would have moved up to index 0 and brought
    // its changed radius along.
    click("removeSpot");
    EXPECT_EQ(visual().spots[0].radius, radius) << "the one that was edited is gone";
}

TEST_F(VisualEditor, Sequence_InAnyOrder)
{
    edit(QuizVisualKind::sequence);
    question->edit([](CreatorQuestion& edited) {
        edited.visual.assets.resize(3);
        for (int i = 0; i < 3; ++i)
            edited.visual.assets[i].name = QString(QChar(u'A' + i));
    });
    // Each button swaps a place with its neighbor: later0 turns A B C into B A C, and earlier2
    // then moves A behind C.
    click("later0");
    EXPECT_EQ(order(), QStringList({"B", "A", "C"}));
    click("earlier2");
    EXPECT_EQ(order(), QStringList({"B", "C", "A"}));
    click("removePlace0");
    EXPECT_EQ(order(), QStringList({"C", "A"}));
    // A sequence needs at least two pictures, so with two left nothing more can be removed.
    EXPECT_FALSE(item("removePlace0").isEnabled());
    click("addPlace");
    EXPECT_EQ(visual().assets.size(), 3);
}

TEST_F(VisualEditor, Flag_Chosen_IsDrawnAndAskedFor)
{
    edit(QuizVisualKind::flag);
    click("chooseFlag");
    click("searchFlag");
    for (const char letter : {'n', 'o', 'r', 'w'})
        QTest::keyClick(&view, letter);
    click("flagNO");
    EXPECT_EQ(visual().flagCode, u"NO"_s);
    // Choosing a flag does three things: it stores the code, draws the picture into the first
    // place and writes the country's name as the first answer.
    EXPECT_GT(visual().assets[0].image.picture().width(), 200);
    EXPECT_EQ(question->data().answers[0].text, u"Norwegen"_s);
}

TEST_F(VisualEditor, Flag_SearchedByKeys_IsChosenByReturn)
{
    edit(QuizVisualKind::flag);
    const auto search = [this](const char* letters) {
        rest(); // until the last search has closed
        click("chooseFlag");
        // Keys typed before the field has the focus would be lost. A failed ASSERT leaves only
        // this lambda, and the test goes on after it.
        ASSERT_TRUE(comes([this] { return item("searchFlag").hasActiveFocus(); }));
        for (; *letters; ++letters)
            QTest::keyClick(&view, *letters);
        press(Qt::Key_Return);
    };
    search("norw");
    EXPECT_EQ(visual().flagCode, u"NO"_s);
    search("schw"); // of two countries
    // Schweden and Schweiz both match, so it takes Down and another Return to get to the second.
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    EXPECT_EQ(visual().flagCode, u"CH"_s);
}

TEST_F(VisualEditor, PlacesMissing_AreOffered)
{
    edit(QuizVisualKind::overlay);
    // An overlay is made of two pictures. With one missing the editor offers to restore it, and
    // the preview can be enlarged again afterwards.
    question->edit([](CreatorQuestion& edited) { edited.visual.assets.resize(1); });
    click("restorePlaces");
    EXPECT_EQ(visual().assets.size(), 2);
    EXPECT_TRUE(item("enlargePreview").isVisible());
}

TEST_F(VisualEditor, Strengths_EndNeverAboveTheStart)
{
    edit(QuizVisualKind::pixel);
    QuizVisualController pictures;
    pictures.setQuestion(question);
    pictures.setStartStrength(30);
    // An end above the start is cut down to the start, 50 to 30. Lowering the start below the end
    // pulls the end along, 30 to 12.
    pictures.setEndStrength(50);
    EXPECT_EQ(visual().reveal.end, 30);
    pictures.setStartStrength(12);
    EXPECT_EQ(visual().reveal.end, 12);
}

TEST_F(VisualEditor, RevealThatPlays_WhenItsButtonsGo_Pauses)
{
    // Playback stops when the window becomes inactive, so it is made active before anything plays.
    surroundings.setWindowActive(true);
    edit(QuizVisualKind::blur, 500);
    const auto plays = [this] { return item("reveal").property("text") == u"Pause"_s; };
    // Leaves the reveal buttons in two ways, by enlarging the preview and by turning to the
    // answers, and comes back each time. The button must then no longer read Pause, and the next
    // round has to start it again.
    for (const auto& [leave, back] : {std::pair("enlargePreview", "enlargePreview"), {"answersPage", "picturePage"}}) {
        click("reveal");
        EXPECT_TRUE(plays());
        click(leave);
        click(back);
        EXPECT_FALSE(plays()) << leave;
    }
}

} // namespace
