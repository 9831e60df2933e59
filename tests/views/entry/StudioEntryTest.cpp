/*
 * Drives the sign-in screen as one item among others in a window and counts how often it asks to
 * go on. Each test opens it with extra QML properties, sends clicks or keys and compares the
 * count. Properties such as "busy" and "direct" are changed while the screen runs, as its
 * surroundings would do.
 */
#include "support/ViewTest.h"

namespace {

/// The sign-in screen, beside whatever else its window shows.
class StudioEntryTest : public ViewTest
{
protected:
    void open(const char* properties)
    {
        QQuickItem& root =
            show(QByteArray("Item { width: 1000; height: 700; StudioEntry { objectName: \"entry\"; width: 1000; "
                            "focus: true; ")
                 + properties + "} }");
        entry = itemIn(root, QStringLiteral("entry"));
        // The entry is known here as a plain QQuickItem, so its signal has to be named by string.
        // The spy is made anew with the scene and starts at zero.
        proceeded = std::make_unique<QSignalSpy>(entry, SIGNAL(proceeded()));
    }
    int proceedings() const { return int(proceeded->count()); }

    QQuickItem* entry = nullptr;
    std::unique_ptr<QSignalSpy> proceeded;
};

} // namespace

TEST_F(StudioEntryTest, Begin_ByMouseAndByKey_LeadsIn)
{
    open("");
    click("begin");
    EXPECT_EQ(proceedings(), 1);
    press(Qt::Key_Return);
    EXPECT_EQ(proceedings(), 2);

    entry->setProperty("busy", true);
    press(Qt::Key_Return);
    // Sent without waiting, straight to the place of the button.
    QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(item("begin")));
    EXPECT_EQ(proceedings(), 2) << "it is already leading in";
    EXPECT_EQ(complaints, QStringList());
}

TEST_F(StudioEntryTest, Accounts_ByKeys_AreExplained_AndLeadBack)
{
    open("");
    press(Qt::Key_Tab);
    press(Qt::Key_Tab);
    ASSERT_TRUE(item("account").hasActiveFocus());
    press(Qt::Key_Return);
    rest();
    EXPECT_FALSE(item("begin").isVisible());
    EXPECT_THAT(announced.join('|').toStdString(), testing::StartsWith("Die Online-Anmeldung"));
    EXPECT_EQ(announced.size(), 1);
    press(Qt::Key_Return);
    EXPECT_EQ(proceedings(), 0) << "that button isn't there";

    press(Qt::Key_Escape);
    rest();
    EXPECT_TRUE(item("account").hasActiveFocus());
    EXPECT_TRUE(item("begin").isVisible());
}

TEST_F(StudioEntryTest, Opening_IsPlayedOnce_UnlessNothingShallMove)
{
    open("animateOpening: true");
    EXPECT_TRUE(comes([&] { return entry->property("seconds").toDouble() > 0.1; }));
    EXPECT_FALSE(entry->property("settled").toBool());
    press(Qt::Key_Return);
    EXPECT_EQ(proceedings(), 1) << "whoever knows the way needn't wait";

    entry->setProperty("direct", true); // the user has just asked for it
    EXPECT_TRUE(entry->property("settled").toBool());
    // Compared exactly: the opening has to be set to its end, not merely run close to it.
    EXPECT_EQ(entry->property("seconds").toDouble(), 3.28);
    // Motion being allowed again must not start the opening a second time.
    entry->setProperty("direct", false);
    EXPECT_TRUE(entry->property("settled").toBool());
}
