/*
 * Opens the sheet for a personal start over a sample studio and checks what its buttons and keys
 * leave in the preferences. `open` builds the scene with the sheet still unloaded, so that stored
 * data can be put in place before the sheet is made. Tests then read the raw bytes through
 * `stored`.
 */
#include "app/views/PersonalStartChooser.h"
#include "support/ViewTest.h"

namespace {

class PersonalStartViewTest : public ViewTest
{
protected:
    void open(bool firstVisit, const QByteArray& stored = {})
    {
        QByteArray scene =
            R"(Item { width: 700; height: 700; property DashboardState dashboard: studio.accounts.dashboard
            property alias sheet: sheet.item; SampleStudio { id: studio }
            Loader { id: sheet; active: false; sourceComponent: PersonalStartView {
                dashboard: studio.accounts.dashboard; firstVisit: %1; visible: true } }
            function ask() { sheet.active = true } })";
        show(scene.replace("%1", firstVisit ? "true" : "false"));
        preferences = view.rootObject()->property("dashboard").value<DashboardState*>()->workspace().preferences;
        // Must come before "ask", which makes the sheet: it is to find this data when it opens.
        if (!stored.isEmpty())
            preferences->set(PersonalStart::key(), stored);
        QMetaObject::invokeMethod(view.rootObject(), "ask");
        rest();
    }
    // "nothing" means that the key has no value, which differs from a stored choice of no roles.
    QByteArray stored() { return preferences->get<QByteArray>(PersonalStart::key()).value_or("nothing"); }
    bool isOpen() { return view.rootObject()->property("sheet").value<QObject*>()->property("visible").toBool(); }

    std::shared_ptr<Preferences> preferences;
};

} // namespace

TEST_F(PersonalStartViewTest, Save_StoresWhatWasChosen)
{
    open(false);
    click("Schüler");
    EXPECT_EQ(item("preview").property("text"), "Vorschau · Lernen");
    click("save");
    EXPECT_EQ(stored(), R"({"roles":["learner"]})");
    EXPECT_TRUE(comes([&] { return !isOpen(); }));
}

TEST_F(PersonalStartViewTest, Return_SavesAsTheButtonDoes_ButNotFromTheSearch)
{
    open(false);
    click("Schüler");
    click("search");
    press(Qt::Key_Return);
    EXPECT_EQ(stored(), "nothing");

    // The same key saves once the keyboard is on a role and no longer in the search.
    item("Schüler").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    EXPECT_EQ(stored(), R"({"roles":["learner"]})");
    EXPECT_TRUE(comes([&] { return !isOpen(); }));
}

TEST_F(PersonalStartViewTest, Leave_WritesOnlyOnAFirstVisit)
{
    open(false);
    click("leave");
    EXPECT_EQ(stored(), "nothing");
    // A first visit records even an empty choice when it is left, while the later visit above
    // wrote nothing.
    open(true);
    press(Qt::Key_Escape);
    EXPECT_EQ(stored(), R"({"roles":[]})");
    EXPECT_TRUE(comes([&] { return !isOpen(); }));
}

TEST_F(PersonalStartViewTest, Save_WhatOthersHaveStoredOrNobodyCanRead_StaysAsItIs)
{
    open(false);
    const QByteArray others = R"({"roles":["creator"]})";
    // Written while the sheet is already open, so saving meets a value that the sheet did not
    // start from. It must report a failure and not overwrite it.
    preferences->set(PersonalStart::key(), others);
    click("save");
    rest();
    EXPECT_TRUE(item("saveFailure").isVisible());
    EXPECT_LT(centerOf(item("saveFailure")).y(), centerOf(item("save")).y()) << "nobody would scroll to it";
    EXPECT_EQ(stored(), others);

    // A lone brace is no complete JSON. Even on a first visit, leaving must not replace it with an
    // empty choice.
    open(true, "{");
    EXPECT_FALSE(item("save").isEnabled());
    click("leave");
    EXPECT_EQ(stored(), "{");
    EXPECT_TRUE(comes([&] { return !isOpen(); }));
}
