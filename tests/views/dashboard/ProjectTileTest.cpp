/*
 * Checks that a project tile shows its fallback image when its own cover can't be read to an end.
 */
#include "questions/views/QuestionPicture.h"
#include "support/ViewTest.h"

#include <QTemporaryDir>

#include <sys/stat.h>

using ProjectTileTest = ViewTest;

TEST_F(ProjectTileTest, Cover_ThatNeverComes_GivesWayToAnother)
{
    const QTemporaryDir folder;
    const QString pipe = folder.filePath(QStringLiteral("cover.jpg"));
    // A pipe without a writer blocks whoever opens it for reading, so the cover neither loads nor
    // fails.
    ASSERT_EQ(mkfifo(QFile::encodeName(pipe).constData(), 0600), 0);
    QByteArray tile = R"(ProjectTile { width: 300; height: 240; dashboard: studio.accounts.dashboard
        readonly property SampleStudio studio: SampleStudio {}
        project: ({title: "Elbe", modeName: "Quiz", detail: "1 Frage", image: Qt.resolvedUrl("file://%1"),
                   fallbackImage: Qt.resolvedUrl("qrc:/Dashboard/sakura.webp")}) })";
    show(tile.replace("%1", pipe.toUtf8()));
    const auto& cover = dynamic_cast<const QuestionPicture&>(item("cover"));
    // This is the fallback's size; the pipe never delivers a picture.
    EXPECT_TRUE(QTest::qWaitFor([&] { return cover.picture().size() == QSize(640, 360); }));
}
