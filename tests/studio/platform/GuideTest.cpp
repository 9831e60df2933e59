/*
 * Searches the project's guides for paths written as code and checks that each one found exists
 * below the source root, so that moved files don't leave a guide behind.
 */
#include "support/Places.h"

#include <QDirIterator>
#include <QFile>
#include <QFileInfo>
#include <QRegularExpression>

#include <gmock/gmock.h>

TEST(Guides, EveryPathThatTheyName_Exists)
{
    const QString root = QString::fromUtf8(places::sources) + u'/';
    QStringList guides{root + QStringLiteral("ARCHITECTURE.md"), root + QStringLiteral("VelariUI/README.md"),
                       root + QStringLiteral("realtime/README.md")};
    for (QDirIterator area(root + QStringLiteral("Sources"), {QStringLiteral("README.md")}, QDir::Files,
                           QDirIterator::Subdirectories);
         area.hasNext();)
        guides.append(area.next());
    // In code: a command's or a path's first word with a slash in it.
    const QRegularExpression path(QStringLiteral("(?:`|^    )([\\w.]+/[-\\w./]*)"), QRegularExpression::MultilineOption);
    for (const QString& name : guides) {
        QFile guide(name);
        ASSERT_TRUE(guide.open(QFile::ReadOnly));
        int paths = 0;
        // Code that begins with a/b.h -x gives a/b.h, while run a/b.h gives nothing, as the slash
        // has to be in the first word.
        for (const auto& match : path.globalMatch(QString::fromUtf8(guide.readAll()))) {
            EXPECT_TRUE(QFileInfo::exists(root + match.captured(1))) << match.captured(1).toStdString();
            ++paths;
        }
        // Without this, a guide in which the pattern finds nothing would pass unchecked.
        EXPECT_GT(paths, 0) << name.toStdString();
    }
}
