/*
 * Checks that the chosen appearance, the user's own colour, the grid ink and the large question
 * type come back after a restart, that unusable stored or typed colours are refused, and how the
 * progress of a motion follows from its times. Choices pass from StudioAppearance through
 * Preferences into a file in a temporary folder, and restart() builds both objects again from that
 * file. The current appearance and the question type are held in shared stores that outlive a
 * test.
 */
#include "app/StudioMotion.h"
#include "app/views/StudioAppearance.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Typography/QuestionType.h"

#include <QTemporaryDir>

#include <gmock/gmock.h>

#include <limits>

namespace {

class StudioAppearanceTest : public testing::Test
{
protected:
    // Puts the shared stores back, or the next test in this process would begin with porcelain or
    // large type.
    ~StudioAppearanceTest() override
    {
        VelariAppearanceStore::shared().select(VelariAppearance::jade());
        VelariQuestionType::shared().setLarge(false);
    }

    /// The studio's next start, with what it finds on the disk.
    void restart()
    {
        // The appearance was given a share of the preferences, so it goes first and the file is
        // read by a new store.
        appearance.reset();
        preferences.reset();
        preferences = std::make_shared<Preferences>(folder.filePath(QStringLiteral("preferences.json")));
        appearance = std::make_unique<StudioAppearance>(preferences);
    }
    static QString current() { return VelariAppearanceStore::shared().current().rawValue(); }

    // Declared first and so destroyed last, after the objects that use its file.
    const QTemporaryDir folder;
    std::shared_ptr<Preferences> preferences;
    std::unique_ptr<StudioAppearance> appearance;
};

TEST_F(StudioAppearanceTest, Restart_ChoicesMade_BringsThemBack)
{
    restart();
    EXPECT_EQ(current(), "jade");
    EXPECT_EQ(appearance->custom().rawValue(), "custom-193A30");

    // The order matters: the preset chosen second becomes current, while the own colour has to
    // stay in its separate place.
    appearance->apply(VelariAppearance::fromSeed(0x29565A));
    appearance->apply(VelariAppearance::porcelain());
    appearance->setGridColor(QColor(0xFF8000));
    VelariQuestionType::shared().setLarge(true);
    restart();

    EXPECT_EQ(current(), "porcelain");
    EXPECT_EQ(appearance->custom().rawValue(), "custom-29565A") << "a preset doesn't forget the own colour";
    EXPECT_EQ(appearance->gridInk(), 0xFF8000);
    EXPECT_TRUE(VelariQuestionType::shared().large());
}

TEST_F(StudioAppearanceTest, Restart_UnusableChoices_FallsBack)
{
    restart();
    // Each value has the wrong form for its key: lower-case digits, a preset where an own colour
    // belongs, and text instead of a number.
    preferences->set(QStringLiteral("studio.appearance.v1"), QStringLiteral("custom-29565a"));
    preferences->set(QStringLiteral("studio.customAppearance.v1"), QStringLiteral("porcelain"));
    preferences->set(QStringLiteral("studio.gridInk.v1"), QStringLiteral("255"));
    restart();
    EXPECT_EQ(current(), "jade");
    EXPECT_EQ(appearance->custom().rawValue(), "custom-193A30");
    EXPECT_EQ(appearance->gridInk(), StudioAppearance::automaticGrid);
}

TEST_F(StudioAppearanceTest, Parse_TypedColors)
{
    // An invalid variant would give a default appearance here, so refused texts are tested with
    // isValid() instead.
    const auto parsed = [](const char* text) {
        return StudioAppearance::parse(QString::fromUtf8(text)).value<VelariAppearance>().rawValue();
    };
    for (const char* text : {" #29565a\n", "29565A"})
        EXPECT_EQ(parsed(text), "custom-29565A") << text;
    // "+29565" has six characters too, but a number parser alone would take its sign.
    for (const char* text : {"", "#FFF", "##29565A", "29565G", "1234567", "+29565", "jade"})
        EXPECT_FALSE(StudioAppearance::parse(QString::fromUtf8(text)).isValid()) << text;
}

TEST(StudioMotion, Progress_EasesWithinItsTime)
{
    // Stands for a motion that has no start, whose progress stays 0.
    constexpr double none = std::numeric_limits<double>::quiet_NaN();
    // Halfway, (6 - 5) / 2 gives 0.5; at 9 the quotient 2 is held at 1. Without a duration it is 0
    // at the start and 1 after it.
    for (const auto& [now, start, duration, progress] :
         {std::array{4.0, 5.0, 2.0, 0.0}, {5, 5, 2, 0}, {6, 5, 2, 0.5}, {9, 5, 2, 1}, {5, 5, 0, 0}, {6, 5, 0, 1},
          {6, none, 2, 0}})
        EXPECT_EQ(StudioMotion::progress(now, start, duration), progress) << now;
}

} // namespace
