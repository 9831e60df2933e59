#include "app/views/StudioBackdrop.h"

#include "support/ViewTest.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"

namespace {

class StudioBackdropTest : public ViewTest
{
protected:
    ~StudioBackdropTest() override { store.select(VelariAppearance::jade()); }

    StudioBackdrop& showBackdrop()
    {
        show(R"(Item { width: 600; height: 400
            StudioBackdrop { objectName: "backdrop"; anchors.fill: parent }
        })");
        return static_cast<StudioBackdrop&>(item("backdrop"));
    }

    VelariAppearanceStore& store = VelariAppearanceStore::shared();
};

} // namespace

TEST_F(StudioBackdropTest, Pixels_AnyWindow_AreAsManyAsTheScreenShowsAndNotTooMany)
{
    EXPECT_EQ(StudioBackdrop::pixels({2000, 1000}, 2), QSize(2828, 1414));
    EXPECT_EQ(StudioBackdrop::pixels({800, 600}, 2), QSize(1600, 1200));
    EXPECT_EQ(StudioBackdrop::pixels({0, 0}, 2), QSize(1, 1));
}

TEST_F(StudioBackdropTest, Appearance_FromDarkToLight_ShowsNoDarkPictureInBetween)
{
    StudioBackdrop& backdrop = showBackdrop();
    QSignalSpy painted(&backdrop, &StudioBackdrop::painted);
    ASSERT_TRUE(painted.count() || painted.wait());
    EXPECT_NE(view.grabWindow().pixelColor(150, 80), VelariTheme::base()) << "the light";

    store.select(*VelariAppearance::fromRawValue(u"porcelain"_qs));
    EXPECT_EQ(view.grabWindow().pixelColor(150, 80), VelariTheme::base());
    ASSERT_TRUE(painted.wait());
    EXPECT_NE(view.grabWindow().pixelColor(150, 80), VelariTheme::base());
}
