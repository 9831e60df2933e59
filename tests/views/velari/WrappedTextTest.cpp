#include "support/QtWarnings.h"
#include "support/ViewTest.h"

class WrappedTextTest : public ViewTest
{
};

TEST_F(WrappedTextTest, ATextAsWideAsItNeeds_InAnyRoom_SettlesAtOnce)
{
    QQuickItem& page = show(R"(Item {
        id: page

        property real room: 400

        width: 400; height: 200

        VelariLabel {
            objectName: "label"
            width: Math.min(implicitWidth, page.room)
            text: "Klicke auf eine freie Kante, um den Ring anzufügen."
            symbol: "checkmark"
            wrapMode: Text.Wrap
        }
        Text {
            objectName: "text"
            width: Math.min(VelariTextWidth.of(text, font), page.room)
            text: "Hier passt kein Ring.\nProbiere eine andere Stelle."
            font: VelariTypography.detail
            wrapMode: Text.Wrap
        }
    })");
    EXPECT_EQ(item("text").property("lineCount"), 2) << "nothing is wrapped that has its room";
    QtWarnings warnings;
    for (int size = 10; size < 30; ++size) {
        surroundings.setTextScale(size / 13.0);
        for (int step = 0; step < 60; ++step)
            page.setProperty("room", 50 + step * 77 % 400);
    }
    EXPECT_EQ(warnings.take(), "");
}
