#include "support/Comes.h"
#include "support/ViewTest.h"

using WindowCutoutTest = ViewTest;

TEST_F(WindowCutoutTest, Gone_LeavesAShapeThatHoldsTheWholeWindow)
{
    show("Item { width: 400; height: 300; WindowCutout { x: 100; y: 50; width: 200; height: 150 } }");
    EXPECT_TRUE(comes([&] { return view.mask() == QRegion(100, 50, 200, 150); }));

    view.rootObject()->childItems().first()->setVisible(false);
    EXPECT_TRUE(view.mask().contains(QRect(QPoint(), view.size()))) << "desktops keep the old shape where there is none";
}
