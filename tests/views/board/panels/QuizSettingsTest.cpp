/*
 * Opens the quiz settings from their button and checks the two linked switches, the copying of the
 * rule draft and the message beside it. Each test calls open() first, which builds the scene and
 * waits for the panel; after that, input goes to named items and results are read from the
 * session, the clipboard or the announcements.
 */
#include "samples/SampleSession.h"
#include "support/ViewTest.h"

#include <QClipboard>
#include <QGuiApplication>

namespace {

/// Shows the button of the quiz settings for a project and opens their panel.
class QuizSettingsTest : public ViewTest
{
protected:
    // The argument is pasted into the SampleSession as QML, so it has to be a valid list of
    // properties.
    void open(const QByteArray& project = "shops: 3")
    {
        show("Item { width: 500; height: 620; SampleSession { id: sample; objectName: \"sample\"; " + project + " }"
             "CreatorQuizSettings { objectName: \"button\"; x: 200; session: sample.session } }");
        click("button");
        ASSERT_TRUE(comes([&] { return shownItem("points") != nullptr; }));
    }
    QString told() { return item("copyResult").property("text").toString(); }
    ProjectSession& session() { return *view.rootObject()->findChild<SampleSession*>()->session(); }
    const CreatorQuizRules& rules() { return session().data().quizRules; }
};

TEST_F(QuizSettingsTest, SwitchesByMouseAndKeys_FollowEachOtherAndAreWrittenAtOnce)
{
    open();
    const qint64 revision = session().revision();
    // Points and shops go together: switching either one takes the other along.
    click("points");
    EXPECT_EQ(rules(), (CreatorQuizRules{false, false}));
    EXPECT_EQ(item("shops").property("checked"), false);
    item("shops").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Space);
    EXPECT_EQ(rules(), (CreatorQuizRules{true, true}));
    EXPECT_EQ(item("points").property("checked"), true);
    // Two inputs make two revisions, although each of them changed both rules.
    EXPECT_EQ(session().revision(), revision + 2);
}

TEST_F(QuizSettingsTest, RuleDraft_Copied_LiesOnTheClipboardUntilRulesContradict)
{
    open();
    click("copy");
    EXPECT_EQ(told(), "Regelentwurf kopiert.");
    const QString draft = QGuiApplication::clipboard()->text();
    EXPECT_TRUE(draft.contains("\"stages\""));

    // Shops without points contradict each other, so the export has to fail and leave the earlier
    // draft on the clipboard.
    session().change([](CreatorProject& project) { project.quizRules = {.points = false, .shops = true}; });
    click("copy");
    EXPECT_EQ(told(), "Export fehlgeschlagen.");
    EXPECT_EQ(QGuiApplication::clipboard()->text(), draft);
    EXPECT_THAT(announced, testing::ElementsAre("Regelentwurf kopiert.", "Export fehlgeschlagen."));
}

TEST_F(QuizSettingsTest, Button_PressedWhileOpen_ClosesAndForgetsTheMessage)
{
    open();
    click("copy");
    click("button");
    // The second click on the button must find the panel closed, or it would not open it again.
    ASSERT_TRUE(comes([&] { return !item("points").isVisible(); }));
    click("button");
    EXPECT_EQ(told(), "Enthält Ziele, Effekte, Farben, Wege und Shops, keine Fragetexte.");
}

} // namespace
