#include "support/Places.h"

#include <QDirIterator>
#include <QFile>
#include <QRegularExpression>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

namespace {

/// The house from the ground up: each area knows itself and those of the lines before its own. A new one gets a line,
/// or a place beside others that neither know it nor are known to it.
const QList<QStringList> storeys{
    {u"Records"_s},
    {u"SceneCore"_s, u"Molecules"_s},
    {u"platform"_s},
    {u"VelariUI"_s},
    {u"questions"_s, u"chemistry"_s},
    {u"model"_s},
    {u"board"_s, u"drafts"_s, u"learning"_s, u"offline"_s},
    {u"sketch"_s},
    {u"notebook"_s},
    {u"dashboard"_s},
    {u"widgets"_s, u"sharing"_s, u"groups"_s},
    {u"entry"_s},
    {u"app"_s},
};

qsizetype storey(const QString& area)
{
    return std::find_if(storeys.begin(), storeys.end(), [&](const auto& areas) { return areas.contains(area); })
           - storeys.begin();
}

/// Paths are as an #include names them. What is seen stands on its records and rules, and only the program's start
/// knows both.
bool mayInclude(const QString& file, const QString& included)
{
    const QString area = file.section(u'/', 0, 0), other = included.section(u'/', 0, 0);
    if (included.contains("/views/"_L1) && !file.contains("/views/"_L1) && file != "app/main.cpp"_L1)
        return false;
    return area == other || storey(other) < storey(area);
}

QStringList includesOf(const QString& path)
{
    static const QRegularExpression include(u"^#include \"([^\"/]+/[^\"]+)\""_s, QRegularExpression::MultilineOption);
    QFile file(path);
    QStringList found;
    if (file.open(QFile::ReadOnly))
        for (const auto& match : include.globalMatch(QString::fromUtf8(file.readAll())))
            found.append(match.captured(1));
    return found;
}

} // namespace

TEST(Layers, EveryArea_KnowsOnlyThoseBelowIt)
{
    const QString root = QString::fromUtf8(places::sources) + u'/';
    int includes = 0;
    for (const QString& folder : {u"Records"_s, u"SceneCore"_s, u"VelariUI"_s, u"Sources"_s}) {
        QDirIterator files(root + folder, {u"*.h"_s, u"*.cpp"_s}, QDir::Files, QDirIterator::Subdirectories);
        while (files.hasNext()) {
            const QString path = files.next(), file = path.mid(root.size()).remove("Sources/"_L1);
            EXPECT_LT(storey(file.section(u'/', 0, 0)), storeys.size())
                << qPrintable(file) << ": an area without a line";
            for (const QString& included : includesOf(path)) {
                EXPECT_TRUE(mayInclude(file, included)) << qPrintable(file) << " looks up to " << qPrintable(included);
                ++includes;
            }
        }
    }
    EXPECT_GT(includes, 500);
}
