/*
 * Checks that a cutout gives the window its shape, and that the shape holds the whole window once
 * the cutout is hidden.
 */
#include "support/Comes.h"
#include "support/ViewTest.h"

using WindowCutoutTest = ViewTest;

TEST_F(WindowCutoutTest, Gone_LeavesAShapeThatHoldsTheWholeWindow)
{
    show("Item { width: 400; height: 300; WindowCutout { x: 100; y: 50; width: 200; height: 150 } }");
    EXPECT_TRUE(comes([&] { return view.mask() == QRegion(100, 50, 200, 150); }));

    view.rootObject()->childItems().first()->setVisible(false);
    const auto seenWhole = [&] { return view.mask().contains(QRect(QPoint(), view.size())); };
    EXPECT_TRUE(seenWhole()) << "desktops keep the old shape where there is none";

    for (const QSize size : {QSize(500, 300), QSize(500, 400)}) {
        // Put back before each resize, so a shape of 400 by 300 has to be replaced to hold 500 by
        // 300.
        view.setMask(QRect(0, 0, 400, 300)); // what GNOME keeps of it
        view.resize(size);
        EXPECT_TRUE(comes(seenWhole)) << size.width() << " × " << size.height();
    }
}
