#include "support/Places.h"

#include <QFile>
#include <QFileInfo>
#include <QRegularExpression>

#include <gmock/gmock.h>

TEST(Guide, EveryPathThatItNames_Exists)
{
    const QString root = QString::fromUtf8(places::sources) + u'/';
    QFile guide(root + QStringLiteral("ARCHITECTURE.md"));
    ASSERT_TRUE(guide.open(QFile::ReadOnly));
    // In code: a command's or a path's first word with a slash in it.
    const QRegularExpression path(QStringLiteral("(?:`|^    )([\\w.]+/[-\\w./]*)"), QRegularExpression::MultilineOption);
    int paths = 0;
    for (const auto& match : path.globalMatch(QString::fromUtf8(guide.readAll()))) {
        EXPECT_TRUE(QFileInfo::exists(root + match.captured(1))) << match.captured(1).toStdString();
        ++paths;
    }
    EXPECT_GT(paths, 20);
}
