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
            Item { x: 100; y: 100
                StudioFrost { objectName: "plate"; width: 200; height: 100 }
            }
        })");
        ASSERT_TRUE(isLit());
    }
    QColor light() { return view.grabWindow().pixelColor(150, 80); }
    /// Once the light is painted; until then the page is plain.
    bool isLit()
    {
        return QTest::qWaitFor([this] { return light() != VelariTheme::base(); });
    }

    /// How often neighbouring pixels of a row differ, which the fine grain of the light makes them do.
    int grain(const QRect& place)
    {
        const QImage picture = view.grabWindow();
        int changes = 0;
        for (int y = place.top(); y <= place.bottom(); ++y)
            for (int x = place.left(); x < place.right(); ++x)
                changes += picture.pixel(x, y) != picture.pixel(x + 1, y);
        return changes;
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
    showBackdrop();
    store.select(*VelariAppearance::fromRawValue(u"porcelain"_qs));
    EXPECT_EQ(light(), VelariTheme::base());
    EXPECT_TRUE(isLit());
}

TEST_F(StudioBackdropTest, Frost_UnderAPlateThatMovesAndGoes_SmoothsTheGrainThereAlone)
{
    showBackdrop();
    const QRect here(120, 110, 160, 80), there = here.translated(250, 150);
    const int frosted = grain(here), plain = grain(there);
    item("plate").setPosition({250, 150});
    EXPECT_TRUE(QTest::qWaitFor([&] { return grain(here) > 2 * frosted && plain > 2 * grain(there); }));
    item("plate").setVisible(false);
    EXPECT_TRUE(QTest::qWaitFor([&] { return grain(there) == plain; }));
}
