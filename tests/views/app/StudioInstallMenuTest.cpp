/*
 * Installs the studio from its menu and by keys, and answers the sheet that offers an update. The
 * sample program refuses to install until its "alone" property is set, which gives both outcomes
 * without touching a real installation. Popups open and close with animations, so the tests wait
 * for them, and for the view to rest, before they send the next key.
 */
#include "app/installation/StudioInstallCommands.h"

#include "support/ViewTest.h"

namespace {

/// A window with the menu of a studio that lies elsewhere. Another one is running, so it can't be installed.
class StudioInstallMenu : public ViewTest
{
protected:
    StudioInstallMenu()
    {
        show(R"(Item { width: 640; height: 480
            property StudioInstallCommands program: sample.installation
            SampleProgram { id: sample; objectName: "sample" }
            StudioInstallMenu { objectName: "menu"; installation: sample.installation; updates: sample.updates } })");
    }

    bool waitFor(const char* name, bool visible)
    {
        const auto* popup = view.rootObject()->findChild<QObject*>(QLatin1String(name));
        // "opened" turns true only when the opening animation is over, and "visible" turns false
        // only when the closing one is, so either way the popup is at rest afterwards. A name that
        // isn't found gives false.
        return popup && comes([&] { return popup->property(visible ? "opened" : "visible") == visible; });
    }

    /// Reads why nothing was installed, and closes it.
    QString refusal()
    {
        EXPECT_TRUE(waitFor("outcome", true));
        // Read before Return, since closing the message also clears the problem. That lets a test
        // cause a second refusal and not read the first one again.
        const QString problem = program().problem();
        press(Qt::Key_Return);
        EXPECT_TRUE(waitFor("outcome", false));
        EXPECT_EQ(program().problem(), QString());
        return problem;
    }
    StudioInstallCommands& program() { return *view.rootObject()->property("program").value<StudioInstallCommands*>(); }
};

// Taken from the function that words the refusals, so the tests hold whatever the wording is.
const QString inUse = sentence(InstallRefusal::inUse);

} // namespace

TEST_F(StudioInstallMenu, Install_FromTheMenuOrByKeys_SaysWhyItFailed)
{
    click("menu");
    // The button loses the keyboard when the menu takes it. Keys sent earlier would reach the
    // button instead.
    ASSERT_TRUE(comes([&] { return !item("menu").hasActiveFocus(); }));
    rest();
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    EXPECT_EQ(refusal(), inUse);

    // Ctrl+Alt+U takes the same way without the menu and must fail for the same reason.
    press(Qt::Key_U, Qt::ControlModifier | Qt::AltModifier);
    EXPECT_EQ(refusal(), inUse);
    // A refusal doesn't use the command up: it can be tried again.
    EXPECT_TRUE(program().enabled());
}

TEST_F(StudioInstallMenu, Installed_FromTheMenu_IsTold)
{
    // Now nothing else is running, so the same entry of the menu succeeds.
    view.rootObject()->findChild<QObject*>(QStringLiteral("sample"))->setProperty("alone", true);
    click("menu");
    ASSERT_TRUE(waitFor("installing", true));
    rest();
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return program().title() == "In Programme installiert"; }));
    // The popup has to stay open after the choice, because the new title is shown in it.
    EXPECT_TRUE(waitFor("installing", true)) << "where that is read";
    EXPECT_EQ(program().problem(), QString());
}

TEST_F(ViewTest, StudioUpdateSheet_ReturnAndEscape_AreItsAnswers)
{
    QQuickItem& root = show(R"(Item { id: root; width: 640; height: 480; property int loads: 0; property int refusals: 0
        StudioUpdateSheet { objectName: "sheet"; visible: true; step: StudioUpdates.Found
            onLoadWanted: ++root.loads; onDismissed: ++root.refusals } })");
    const auto* sheet = root.findChild<QObject*>(QStringLiteral("sheet"));
    // Keys count only once the sheet is fully open.
    ASSERT_TRUE(comes([&] { return sheet->property("opened").toBool(); }));
    press(Qt::Key_Return);
    // Return is expected to be answered at once, while the answer to Escape is waited for.
    EXPECT_EQ(root.property("loads"), 1);
    press(Qt::Key_Escape);
    EXPECT_TRUE(comes([&] { return root.property("refusals") == 1; }));
}
