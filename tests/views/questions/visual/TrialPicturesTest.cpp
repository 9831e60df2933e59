/*
 * Plays picture questions in the trial view as a player does, by mouse and by keyboard, and checks
 * verdicts, focus, spoken hints and what can be seen on screen. play() prepares a question of one
 * kind, lets the test adjust it, starts the trial and only then loads the view. The tests reach
 * items by object name and compare texts, properties or grabbed pixels. The puzzle tests go down
 * to single pixels, because a covered picture must give nothing away.
 */
#include "questions/trial/views/QuestionTrialController.h"
#include "questions/visual/views/QuizRevealPlayback.h"
#include "samples/SamplePictures.h"
#include "support/ReadyQuestion.h"
#include "support/ViewTest.h"
#include "VelariUI/Appearance/Theme.h"

using namespace Qt::StringLiterals;

namespace {

/// A question about pictures that is tried as a player would.
class TrialPictures : public ViewTest
{
protected:
    TrialPictures()
    {
        surroundings.setReducedMotion(true);
        // Any warning of the QML engine fails the test that is running, so every test here also
        // checks for complaints without asking.
        QObject::connect(view.engine(), &QQmlEngine::warnings, &view, [this](const QList<QQmlError>& errors) {
            for (const QQmlError& error : errors)
                ADD_FAILURE() << error.toString().toStdString();
        });
    }

    // Each picture gets its own number, since a sequence of equal pictures is refused. The change
    // runs after that and may replace the pictures again.
    void play(const CreatorQuestionModule& kind, const std::function<void(CreatorQuestion&)>& change = {})
    {
        CreatorQuestion question = readyQuestion(kind);
        for (qsizetype i = 0; i < question.visual.assets.size(); ++i)
            question.visual.assets[i].image = SamplePictures().numbered(int(i) + 1);
        if (change)
            change(question);
        show("Item { width: 760; height: 900; QuestionTrialController { id: tried }"
             "Loader { id: panel; objectName: 'panel'; anchors.fill: parent; active: false;"
             "sourceComponent: QuestionTrialView { trial: tried; focus: true } } }");
        // The trial has to hold its question before the Loader creates the view on it, which is
        // why the Loader starts out inactive.
        view.rootObject()->findChild<QuestionTrialController*>()->begin(question);
        item("panel").setProperty("active", true);
        look();
    }
    QList<QQuickItem*> all(const char* name) { return itemsIn(*view.contentItem(), QString::fromUtf8(name)); }
    QString text(const char* name) { return item(name).property("text").toString(); }
    bool isSeen(const char* name)
    {
        const QQuickItem* found = shownItem(name);
        // An item can be found and still be invisible, so both are asked; a missing one counts as
        // not seen.
        return found && found->isVisible();
    }
    // Takes fractions of the picture, so the same numbers hit the same spot whatever size the
    // layout gives it.
    void tap(QQuickItem& picture, double x, double y)
    {
        const QPointF place(picture.width() * x, picture.height() * y);
        QTest::mouseClick(&view, Qt::LeftButton, {}, picture.mapToScene(place).toPoint());
        QTest::qWait(600); // or it would be a double click
    }
    // Items of a row carry their place in their name: pick("picture", 1) clicks picture1.
    void pick(const char* name, int place) { click((name + QByteArray::number(place)).constData()); }
};

TEST_F(TrialPictures, EveryKind_IsSeenWithoutComplaint)
{
    // The anime and catalog kinds are no QuizVisualKind, so as() yields nothing for them below,
    // and they must always show the check button. The others show it only if they use answers.
    QList<CreatorQuestionModule> kinds{QuizAnimeKind::pictures, QuizCatalogKind::pictures};
    for (const QuizVisualKind kind : records::allCases<QuizVisualKind>)
        kinds.append(kind);
    for (const CreatorQuestionModule& kind : kinds) {
        play(kind);
        EXPECT_FALSE(isSeen("problem")) << kind.title().toStdString() << ": " << text("problem").toStdString();
        const auto visual = kind.as<QuizVisualKind>();
        EXPECT_EQ(isSeen("check"), !visual || usesAnswers(*visual)) << kind.title().toStdString();
    }
}

TEST_F(TrialPictures, Differences_FoundInEitherPicture_AreMarkedInBoth)
{
    play(QuizVisualKind::differences, [](CreatorQuestion& question) {
        question.visual.spots.clear();
        question.visual.addSpot({0.25, 0.25});
        question.visual.addSpot({0.75, 0.75});
    });
    EXPECT_EQ(text("spotStatus"), u"0 von 2 gefunden"_s);
    const auto pictures = all("spots");
    ASSERT_EQ(pictures.size(), 2);
    tap(*pictures[0], 0.25, 0.25);
    // One spot found, but marked in both pictures, which makes two marks.
    EXPECT_EQ(all("foundSpot").size(), 2);
    // The hint about a miss must not push the pictures aside when it appears, so their position is
    // compared before and after.
    const QPointF place = pictures[1]->mapToScene({0, 0});
    tap(*pictures[1], 0.25, 0.25);
    EXPECT_TRUE(isSeen("spotMissed")) << "it was found already";
    EXPECT_EQ(pictures[1]->mapToScene({0, 0}), place) << "the next aim would miss it";
    tap(*pictures[1], 0.75, 0.75);
    EXPECT_EQ(text("spotStatus"), u"Alle Stellen gefunden"_s);
    EXPECT_FALSE(isSeen("spotMissed"));
}

TEST_F(TrialPictures, Hotspot_MissedTwice_IsHeardEachTime)
{
    play(QuizVisualKind::hotspot, [](CreatorQuestion& question) {
        question.visual.spots.clear();
        question.visual.addSpot({0.25, 0.25});
    });
    // Drops whatever was announced while the trial opened, so that only the two misses count.
    // Their texts are equal, and a hint that is spoken only when its text changes would be heard
    // once.
    announced.clear();
    for (const double x : {0.6, 0.9})
        tap(item("spots"), x, 0.9);
    EXPECT_EQ(announced, QStringList({"Versuche eine andere Stelle.", "Versuche eine andere Stelle."}));
}

TEST_F(TrialPictures, Hotspot_ByKeyboardAlone_IsFound)
{
    play(QuizVisualKind::hotspot, [](CreatorQuestion& question) {
        question.visual.spots.clear();
        question.visual.addSpot({0.5, 0.5});
    });
    // Tabs until the picture has the focus, but nine times at most, so a broken tab order fails
    // the test instead of hanging it.
    for (int i = 0; i < 9 && !item("finger").hasActiveFocus(); ++i)
        press(Qt::Key_Tab);
    ASSERT_TRUE(item("finger").hasActiveFocus());
    // The finger starts in the middle, exactly on the only spot, so Space finds it without any
    // arrow key.
    press(Qt::Key_Space);
    EXPECT_EQ(text("spotStatus"), u"Alle Stellen gefunden"_s);

    // Loads the view a second time while the Loader holds the focus. The finger must still end up
    // in the middle of the final size, not at the corner that a size of zero would give.
    item("panel").setProperty("active", false);
    item("panel").forceActiveFocus();
    item("panel").setProperty("active", true); // now the picture has the keyboard before it has a size
    look();
    ASSERT_TRUE(item("finger").hasActiveFocus());
    EXPECT_EQ(item("finger").property("pointer").toPointF(),
              QPointF(item("finger").width(), item("finger").height()) / 2);
}

TEST_F(TrialPictures, Sequence_PickedTakenBackAndChecked)
{
    play(QuizVisualKind::sequence, [](CreatorQuestion& question) { question.visual.assets.resize(3); });
    pick("picture", 1);
    // One picture of three is not a complete answer, so it can't be checked yet.
    EXPECT_FALSE(item("checkSequence").isEnabled());
    click("takeBack");
    // The numbers in the names follow the right order, so picking 0, 1, 2 is the solution.
    for (int place = 0; place < 3; ++place)
        pick("picture", place);
    click("checkSequence");
    EXPECT_EQ(text("sequenceVerdict"), u"Richtig"_s);
    EXPECT_FALSE(isSeen("checkSequence"));
}

TEST_F(TrialPictures, Sequence_ByKeyboardAlone_NumbersThePicturesAndIsChecked)
{
    play(QuizVisualKind::sequence, [](CreatorQuestion& question) { question.visual.assets.resize(3); });
    item("pictures").forceActiveFocus(); // as when the trial opens
    ASSERT_TRUE(comes([&] { return isSeen("picture0"); }));
    press(Qt::Key_Space);
    const auto numberIsSeen = [&] { // and nothing lies on it
        const QImage seen = view.grabWindow();
        const auto numbers = all("pickNumber");
        return std::any_of(numbers.begin(), numbers.end(), [&](const QQuickItem* number) {
            // Looks four pixels to the left of the number, at the badge behind it. Any other color
            // than the theme's base there means that something covers the badge.
            const QPoint beside = number->mapToScene({-4, number->height() / 2}).toPoint();
            return number->isVisible() && seen.pixel(beside) == VelariTheme::base().rgb();
        });
    };
    EXPECT_TRUE(comes(numberIsSeen)) << "the keyboard begins with the pictures";

    view.rootObject()->setHeight(420); // which hides the last picture
    // Only Space is pressed, so after each pick the focus has to move on by itself, to a picture
    // that is scrolled into view and at last to the check button.
    for (int left = 2; left > 0; --left) {
        press(Qt::Key_Space);
        look();
        EXPECT_LT(view.activeFocusItem()->mapToScene({}).y(), 420) << "nobody picks what can't be seen";
    }
    ASSERT_TRUE(item("checkSequence").hasActiveFocus());
    press(Qt::Key_Space);
    look();
    EXPECT_TRUE(isSeen("sequenceVerdict"));
    // The check button is gone after the verdict, so the focus must go to a button that is still
    // there.
    EXPECT_TRUE(comes([&] { return item("again").hasActiveFocus(); }));
}

TEST_F(TrialPictures, Sequence_OfEqualPictures_SaysSoInsteadOfPlaying)
{
    play(QuizVisualKind::sequence, [](CreatorQuestion& question) {
        // The second place gets the picture of the first, so no player could tell their order.
        question.visual.assets[1].image = question.visual.assets[0].image.picture();
    });
    EXPECT_TRUE(comes([&] { return text("sequenceProblem") == u"Verwende unterschiedliche Bilder."_s; }));
    EXPECT_FALSE(shownItem("picture0"));
}

TEST_F(TrialPictures, Reveal_ByTime_RunsWhileTheWindowIsActive_ByPresses_EndsAfterTheLast)
{
    play(QuizVisualKind::pixel, [](CreatorQuestion& question) { question.visual.reveal.seconds = 10; });
    EXPECT_FALSE(isSeen("uncover"));
    // Belongs to the view shown now, so it is not used after the next play(), which shows another.
    const auto& playback = *item("pictures").property("playback").value<QuizRevealPlayback*>();
    surroundings.setWindowActive(true);
    // At 10 seconds in all, this is reached after half a second of real time.
    EXPECT_TRUE(comes([&] { return playback.progress() > 0.05; }));
    surroundings.setWindowActive(false);
    // Losing the window stops the reveal, and getting it back resumes it without a press, since a
    // player has no button for that here.
    EXPECT_FALSE(playback.running());
    const double before = playback.progress();
    surroundings.setWindowActive(true);
    EXPECT_TRUE(playback.running());
    EXPECT_EQ(playback.progress(), before) << "it goes on where it stood";

    play(QuizVisualKind::puzzle, [](CreatorQuestion& question) {
        question.visual.reveal.manual = true;
        question.visual.reveal.oneTile = false;
        question.visual.reveal.presses = 3;
    });
    for (int press = 0; press < 3; ++press)
        click("uncover");
    EXPECT_FALSE(isSeen("uncover"));
}

TEST_F(TrialPictures, Puzzle_ShowsNothingOfWhatItsTilesCover)
{
    QImage red(60, 40, QImage::Format_RGB32);
    red.fill(Qt::red);
    play(QuizVisualKind::puzzle, [&](CreatorQuestion& question) {
        question.visual.assets[0].image = ProjectImage(red);
        // By hand, so that no tile is uncovered by time while the pixels are being searched.
        question.visual.reveal.manual = true;
    });
    const auto isRedSeen = [this] {
        const QImage seen = view.grabWindow();
        for (int y = 0; y < seen.height(); ++y)
            for (int x = 0; x < seen.width(); ++x) {
                const QColor color = seen.pixelColor(x, y);
                // Compares red with the other channels, so a mixed tone counts too: (100, 40, 40)
                // passes with 100 over 80, while gray (100, 100, 100) would need more than 170.
                if (color.red() > 1.5 * std::max(color.green(), color.blue()) + 20) // also where it shines through
                    return true;
            }
        return false;
    };
    // Uncovering one tile first proves that the search finds red at all. After the reset it must
    // be gone at once, without waiting for anything to fade.
    click("uncover");
    ASSERT_TRUE(comes(isRedSeen));
    item("pictures").property("playback").value<QuizRevealPlayback*>()->reset();
    EXPECT_FALSE(isRedSeen());
}

TEST_F(TrialPictures, CoveredPuzzle_LooksTheSameForEveryPicture)
{
    // White on the left and black on the right: if any of it came through, the tiles of the two
    // sides would differ.
    QImage halves(60, 40, QImage::Format_RGB32);
    halves.fill(Qt::black);
    for (int y = 0; y < halves.height(); ++y)
        for (int x = 0; x < halves.width() / 2; ++x)
            halves.setPixel(x, y, qRgb(255, 255, 255));
    play(QuizVisualKind::puzzle, [&](CreatorQuestion& question) {
        question.visual.assets[0].image = ProjectImage(halves);
        question.visual.reveal.manual = true;
    });
    for (const double place : {0.0, 0.3, 0.5, 0.7}) { // it lies on whole pixels, or between them
        view.rootObject()->setPosition({place, place});
        rest();
        const QQuickItem& marks = item("marks");
        // Trims three pixels on each side, because the rounded rectangle can reach past the puzzle
        // and its edge would count as a line.
        const QRect inner = marks.mapRectToScene(marks.boundingRect()).toAlignedRect().adjusted(3, 3, -3, -3);
        const QImage seen = view.grabWindow().copy(inner);
        const QPoint start(seen.height() / 10, seen.height() / 10);
        const QRgb tile = seen.pixel(start);
        EXPECT_EQ(tile, seen.pixel(seen.width() - start.x(), start.y())) << "not even by one step";

        // Counts the steps that leave the tile color, so each line counts once however wide it is.
        // The bound works in both directions because start has equal x and y: with start (40, 40)
        // and a width of 600 the walk ends at x = 598, and its neighbor 599 is the last pixel.
        const auto lines = [&](QPoint step, int length) {
            int count = 0;
            for (QPoint at = start; at.x() + at.y() < start.x() + length; at += step)
                count += seen.pixel(at) == tile && seen.pixel(at + step) != tile;
            return count;
        };
        EXPECT_EQ(lines({1, 0}, seen.width() - 1), 2) << "between three columns at " << place;
        EXPECT_EQ(lines({0, 1}, seen.height() - 1), 2) << "between three rows at " << place;
    }
}

TEST_F(TrialPictures, PicturesThatBelongTogether_AreUncoveredOneByOne)
{
    play(QuizAnimeKind::pictures, [](CreatorQuestion& question) { question.visual.initiallyVisible = 2; });
    const auto covered = [&] {
        // Counts only the visible covers, since a cover may still exist as an item after its
        // picture was uncovered.
        const auto covers = all("coveredPicture");
        return std::count_if(covers.begin(), covers.end(), [](QQuickItem* item) { return item->isVisible(); });
    };
    EXPECT_EQ(covered(), 2);
    click("uncoverPicture");
    click("uncoverPicture");
    // The button goes with the last cover, at once, while the covers themselves may take a moment
    // to disappear.
    EXPECT_FALSE(isSeen("uncoverPicture"));
    EXPECT_TRUE(comes([&] { return covered() == 0; }));
}

} // namespace
