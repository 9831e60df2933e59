#include "support/ViewTest.h"

using ProjectTileTest = ViewTest;

TEST_F(ProjectTileTest, Cover_ThatCannotBeRead_GivesWayToAnother)
{
    QQuickItem& tile = show(R"(ProjectTile { width: 300; height: 240
        project: ({title: "Elbe", modeName: "Quiz", detail: "1 Frage", image: Qt.resolvedUrl("file:///missing.jpg"),
                   fallbackImage: Qt.resolvedUrl("qrc:/Dashboard/sakura.webp")}) })");
    const auto shows = [&] {
        return itemIn(tile, [](const QQuickItem& item) {
            return item.inherits("QQuickImage") && item.property("status").toInt() == 1
                && item.property("source").toUrl().scheme() == QStringLiteral("qrc");
        }) != nullptr;
    };
    EXPECT_TRUE(QTest::qWaitFor(shows));
    QTest::qWait(50);
    EXPECT_TRUE(shows()) << "and stays";
}
