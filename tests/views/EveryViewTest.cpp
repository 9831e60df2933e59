/*
 * Goes through QML files found in folders, so a new view or scene is tested without being named
 * here. Views of the modules are only compiled; scenes are also created, and must do so without a
 * warning from QML.
 */
#include "support/Places.h"
#include "support/ViewTest.h"

#include <QDirIterator>

using namespace Qt::StringLiterals;

namespace {

/// Every view of the studio and every scene, on its own.
struct EveryView : ViewTest {
    static QStringList filesIn(const QString& folder)
    {
        QDirIterator files(folder, {u"*.qml"_s}, QDir::Files, QDirIterator::Subdirectories);
        QStringList found;
        while (files.hasNext())
            found.append(files.next());
        return found;
    }
};

} // namespace

TEST_F(EveryView, OfTheModules_Loads)
{
    const QStringList files = filesIn(u":/VelariUI"_s) + filesIn(u":/Tavvel"_s);
    // A wrong folder would yield no files and the loop would pass without testing anything.
    EXPECT_GT(files.size(), 90);
    for (const QString& file : files) {
        // The paths begin with ":/", so the prefix makes them URLs such as "qrc:/Tavvel/...".
        const QQmlComponent component(view.engine(), u"qrc"_s + file);
        EXPECT_TRUE(component.isReady()) << qPrintable(component.errorString());
    }
}

TEST_F(EveryView, OfTheScenes_IsMadeWithoutComplaint)
{
    for (const QString& file : filesIn(QString::fromUtf8(places::sources) + u"/tests/scenes"_s)) {
        QQmlComponent component(view.engine(), QUrl::fromLocalFile(file));
        const std::unique_ptr<QObject> scene(component.create());
        EXPECT_TRUE(scene) << qPrintable(component.errorString());
        EXPECT_TRUE(complaints.isEmpty()) << qPrintable(complaints.join(u'\n'));
        // Otherwise one scene's complaints would be blamed on each that follows.
        complaints.clear();
    }
}
