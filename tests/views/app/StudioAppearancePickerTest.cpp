/*
 * Opens the appearance picker over a sample studio and checks that presets, an own color, the ink
 * of the grid and the size of questions take effect. Theme and question type live in stores shared
 * by the whole program, so the tests read results there and the destructor sets both back. The ink
 * of the grid is read from the studio's own appearance.
 */
#include "support/ViewTest.h"

#include "app/views/StudioAppearance.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Typography/QuestionType.h"

namespace {

class StudioAppearancePickerTest : public ViewTest
{
protected:
    StudioAppearancePickerTest()
    {
        // Set before the scene is shown, so the picker opens with reduced motion from the start.
        surroundings.setReducedMotion(true);
        show("Item { width: 500; height: 500; property alias appearance: studio.appearance; SampleStudio { id: studio }\n"
             "StudioAppearancePicker { objectName: 'picker'; appearance: studio.appearance; visible: true } }");
        picker = view.rootObject()->findChild<QObject*>(QStringLiteral("picker"));
        EXPECT_TRUE(comes([this] { return picker->property("opened").toBool(); }));
    }
    ~StudioAppearancePickerTest() override
    {
        // Without this the next test would begin with the theme and type size that this one chose.
        VelariAppearanceStore::shared().select(VelariAppearance::jade());
        VelariQuestionType::shared().setLarge(false);
    }

    void type(const char* text)
    {
        click("hex");
        // Selects what the field holds, so that the typed letters replace it.
        press(Qt::Key_A, Qt::ControlModifier);
        for (const char letter : std::string_view(text))
            QTest::keyClick(&view, letter);
    }
    bool canApply() { return item("apply").isEnabled(); }
    static QString current() { return VelariAppearanceStore::shared().current().rawValue(); }

    QObject* picker;
};

TEST_F(StudioAppearancePickerTest, Preset_Pressed_CountsAtOnce)
{
    const QVariant typed = item("hex").property("text");
    click("porcelain");
    EXPECT_EQ(current(), "porcelain");
    // Choosing a preset leaves the text in the color field alone.
    EXPECT_EQ(item("hex").property("text"), typed);
}

TEST_F(StudioAppearancePickerTest, OwnColor_Typed_CanBeAppliedOnceAndWhenReadable)
{
    // Five digits are no whole color yet; the A that follows makes it #29565A.
    type("#29565");
    EXPECT_FALSE(canApply());
    press(Qt::Key_A);
    EXPECT_TRUE(canApply());
    press(Qt::Key_Return);
    EXPECT_EQ(current(), "custom-29565A");
    EXPECT_FALSE(canApply()) << "it is the current one";

    // Another theme comes first, as the color could not be applied while it is the current one.
    // Small letters without the # then lead to the same name.
    click("jade");
    type("29565a");
    click("apply");
    EXPECT_EQ(current(), "custom-29565A");
}

TEST_F(StudioAppearancePickerTest, GridInk_PickedAndReset_FollowsTheThemeAgain)
{
    auto* appearance = view.rootObject()->property("appearance").value<StudioAppearance*>();
    EXPECT_FALSE(item("gridReset").isEnabled());
    // Sends the signal of the color field itself, so no color dialog has to be used.
    QMetaObject::invokeMethod(&item("gridColor"), "picked", Q_ARG(QColor, QColor(0xFF8000)));
    EXPECT_EQ(appearance->gridInk(), 0xFF8000);
    click("gridReset");
    EXPECT_EQ(appearance->gridInk(), StudioAppearance::automaticGrid);
}

TEST_F(StudioAppearancePickerTest, QuestionType_Chosen_IsLargeAtOnce)
{
    QMetaObject::invokeMethod(&item("questionType"), "select", Q_ARG(QVariant, true));
    EXPECT_TRUE(VelariQuestionType::shared().large());
}

} // namespace
