/*
 * Reads single pixels of grabbed windows to check the painted page background. The fixture shows a
 * 600 by 400 page and waits until the sampled pixel differs from the theme's plain base colour, so
 * a test that calls showBackdrop() starts from a lit page. The appearance store is shared by the
 * whole process, so the fixture selects jade again when it goes.
 */
#include "app/views/StudioBackdrop.h"

#include "support/ViewTest.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"

namespace {

class StudioBackdropTest : public ViewTest
{
protected:
    ~StudioBackdropTest() override { store.select(VelariAppearance::jade()); }

    void showBackdrop()
    {
        show(R"(Item { width: 600; height: 400
            StudioBackdrop { anchors.fill: parent }
        })");
        ASSERT_TRUE(isLit());
    }
    QColor light() { return view.grabWindow().pixelColor(150, 80); }
    /// Once the light is painted; until then the page is plain.
    bool isLit()
    {
        return comes([this] { return light() != VelariTheme::base(); });
    }

    VelariAppearanceStore& store = VelariAppearanceStore::shared();
};

} // namespace

TEST_F(StudioBackdropTest, Pixels_AnyWindow_AreAsManyAsTheScreenShowsAndNotTooMany)
{
    // At scale 2 this would be 4000 by 2000, 8 million pixels. The expected size keeps the shape
    // of 2 to 1 at just under 4 million: 2828 × 1414 = 3,998,792.
    EXPECT_EQ(StudioBackdrop::pixels({2000, 1000}, 2), QSize(2828, 1414));
    EXPECT_EQ(StudioBackdrop::pixels({800, 600}, 2), QSize(1600, 1200));
    // An empty window still gets one pixel instead of an empty size.
    EXPECT_EQ(StudioBackdrop::pixels({0, 0}, 2), QSize(1, 1));
}

TEST_F(StudioBackdropTest, Appearance_FromDarkToLight_ShowsNoDarkPictureInBetween)
{
    showBackdrop();
    store.select(*VelariAppearance::fromRawValue(u"porcelain"_qs));
    // Read without waiting: base() is already the new theme's colour, so a dark picture left over
    // from before would fail here.
    EXPECT_EQ(light(), VelariTheme::base());
    EXPECT_TRUE(isLit());
}

TEST_F(StudioBackdropTest, Visible_Again_ShowsItsLightAtOnce)
{
    showBackdrop();
    const QColor before = light();
    QQuickItem& backdrop = *view.rootObject()->childItems().front();
    backdrop.setVisible(false);
    EXPECT_NE(light(), before);
    backdrop.setVisible(true);
    // No wait here either, so the light has to be in the first picture after showing.
    EXPECT_EQ(light(), before);
}

TEST_F(StudioBackdropTest, Home_Light_LiesDarkerUnderFaintLines)
{
    showBackdrop();
    const QColor before = light();
    view.rootObject()->childItems().front()->setProperty("home", true);
    EXPECT_TRUE(comes([&] { return light().green() < before.green(); }));
    const QImage page = view.grabWindow();
    int steps = 0; // from a row to the next, of more than the soft light has
    // Goes down the column at x = 20. Neighbouring rows of the soft light differ by 3 at most, so
    // a larger jump counts as the edge of a line.
    for (int y = 1; y < page.height(); ++y)
        steps += std::abs(page.pixelColor(20, y).green() - page.pixelColor(20, y - 1).green()) > 3;
    EXPECT_GT(steps, 5);
}
