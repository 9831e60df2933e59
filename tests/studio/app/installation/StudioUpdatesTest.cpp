#include "app/installation/StudioUpdates.h"
#include "platform/Preferences.h"

#include "studio/app/installation/SignedBundles.h"
#include "support/Comes.h"
#include "support/SecureServer.h"
#include "support/TestSurroundings.h"

#include <QtCore/qtestsupport_core.h>

using namespace Qt::StringLiterals;
using testing::ElementsAre;
using Step = StudioUpdates::Step;

namespace {

/// An installed studio of build 2, and a server on which another one lies.
class StudioUpdatesTest : public SignedBundles
{
protected:
    StudioUpdatesTest()
    {
        EXPECT_TRUE(installation.install(makeStudio(2, server.url(u"/Tavvel.app"_s))));
        offered = makeStudio(3);
    }

    bool reaches(const StudioUpdates& updates, Step step) const
    {
        return comes([&] { return updates.step() == step; });
    }

    QString offered; ///< the folder on the server
    SecureServer server{[this](const QString& path) {
        const auto file = readFile(offered + path.mid(qstrlen("/Tavvel.app")));
        return file ? "HTTP/1.1 200 OK\r\n\r\n" + *file : QByteArray("HTTP/1.1 404 Not Found\r\n\r\n");
    }};
    TestSurroundings surroundings;
    Preferences preferences{path(u"preferences.json"_s)};
};

} // namespace

TEST_F(StudioUpdatesTest, Update_TakesItsPlaceWhenTheStudioEnds)
{
    StudioUpdates updates(preferences, surroundings, installation, installation.target);
    ASSERT_TRUE(updates.canCheck());
    updates.check();
    EXPECT_FALSE(updates.canCheck());
    ASSERT_TRUE(reaches(updates, Step::Found)) << updates.problem().toStdString();
    EXPECT_EQ(updates.installedVersion(), u"1.2");
    EXPECT_EQ(updates.newVersion(), u"1.3");

    updates.load();
    ASSERT_TRUE(reaches(updates, Step::Ready)) << updates.problem().toStdString();
    EXPECT_GT(updates.progress(), 0.99);
    updates.dismiss();
    EXPECT_EQ(installed(), u"build 2");

    int restarts = 0;
    QObject::connect(&updates, &StudioUpdates::restartWanted, [&] { ++restarts; });
    updates.restart();
    EXPECT_EQ(restarts, 1);
    updates.finish();
    const QString program = StudioBundle::program(installation.target);
    EXPECT_TRUE(comes([&] { return QFile::exists(program + u".log"_s); })) << "it has started";
    EXPECT_EQ(installed(), u"build 3");
    EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));
}

TEST_F(StudioUpdatesTest, Update_RefusedWhenTheStudioEnds_IsToldOfAtTheNextStart)
{
    installation.inUse = [] { return true; };
    {
        StudioUpdates updates(preferences, surroundings, installation, installation.target);
        updates.check();
        ASSERT_TRUE(reaches(updates, Step::Found)) << updates.problem().toStdString();
        updates.load();
        ASSERT_TRUE(reaches(updates, Step::Ready)) << updates.problem().toStdString();
        updates.finish();
    }
    EXPECT_EQ(installed(), u"build 2");

    StudioUpdates next(preferences, surroundings, installation, installation.target);
    EXPECT_TRUE(next.shown());
    EXPECT_EQ(next.step(), Step::Failed);
    EXPECT_EQ(next.problem(), sentence(InstallRefusal::inUse));
    EXPECT_FALSE(StudioUpdates(preferences, surroundings, installation, installation.target).shown()) << "once";
}

TEST_F(StudioUpdatesTest, Check_NothingNewer_SaysSo)
{
    for (const int build : {1, 2}) {
        offered = makeStudio(build);
        StudioUpdates updates(preferences, surroundings, installation, installation.target);
        updates.check();
        EXPECT_TRUE(reaches(updates, Step::Current)) << updates.problem().toStdString();
    }
}

TEST_F(StudioUpdatesTest, ForeignSigner_IsNotEvenOffered)
{
    sign(offered, makeKey(u"foreign.pem"_s));
    StudioUpdates updates(preferences, surroundings, installation, installation.target);
    updates.check();
    ASSERT_TRUE(reaches(updates, Step::Failed));
    EXPECT_EQ(updates.problem(), u"Die Signatur der neuen App konnte nicht bestätigt werden.");
}

TEST_F(StudioUpdatesTest, Load_ChangedOrMissingFile_LeavesNothing)
{
    const QString program = StudioBundle::program(offered);
    const auto change = [&] { write(program, readFile(program)->replace("build 3", "build 4")); };
    const auto remove = [&] { QFile::remove(program); };
    for (const std::function<void()>& damage : {std::function<void()>(change), std::function<void()>(remove)}) {
        damage();
        StudioUpdates updates(preferences, surroundings, installation, installation.target);
        updates.check();
        ASSERT_TRUE(reaches(updates, Step::Found)) << updates.problem().toStdString();
        updates.load();
        ASSERT_TRUE(reaches(updates, Step::Failed));
        EXPECT_NE(updates.problem(), QString());
        updates.finish();
        EXPECT_EQ(installed(), u"build 2");
        EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));
    }
}

TEST_F(StudioUpdatesTest, Load_GivenUpInTheMiddle_LeavesNothing)
{
    auto updates = std::make_unique<StudioUpdates>(preferences, surroundings, installation, installation.target);
    updates->check();
    ASSERT_TRUE(reaches(*updates, Step::Found));
    server.closes = false; // so that no file ever comes to its end
    updates->load();
    ASSERT_TRUE(comes([&] { return inPlace().size() == 2; }));
    updates.reset();
    EXPECT_TRUE(comes([&] { return inPlace() == QStringList(u"Tavvel.app"_s); }));
}

TEST_F(StudioUpdatesTest, Automatic_LooksOnceADayAndShowsOnlyNews)
{
    offered = makeStudio(2);
    StudioUpdates updates(preferences, surroundings, installation, installation.target);
    surroundings.advance(100'000);
    EXPECT_EQ(server.asked.size(), 0) << "nobody has allowed it";

    const QString there = std::exchange(offered, path(u"not yet"_s));
    updates.setAutomatic(true);
    surroundings.advance(3600);
    ASSERT_TRUE(comes([&] { return !server.asked.isEmpty() && updates.step() == Step::Idle; }));
    EXPECT_FALSE(updates.shown()) << "nobody has asked for it";

    offered = there;
    const auto asked = [&] { return server.asked.count("Info.plist"); };
    surroundings.advance(3600);
    ASSERT_TRUE(comes([&] { return asked() == 1 && updates.step() == Step::Idle; }));
    EXPECT_FALSE(updates.shown());

    offered = makeStudio(3);
    surroundings.advance(20 * 3600);
    QTest::qWait(50);
    EXPECT_EQ(asked(), 1);
    surroundings.advance(5 * 3600);
    ASSERT_TRUE(reaches(updates, Step::Found));
    EXPECT_FALSE(updates.shown()) << "it would come between what somebody writes";
    updates.check();
    EXPECT_TRUE(updates.shown());
    EXPECT_EQ(updates.step(), Step::Found);
}

TEST_F(StudioUpdatesTest, Check_WithoutAddressOrFromElsewhere_IsImpossible)
{
    const QString elsewhere = makeStudio(4);
    ASSERT_TRUE(installation.install(elsewhere));
    const StudioUpdates here(preferences, surroundings, installation, installation.target);
    EXPECT_TRUE(here.available());
    EXPECT_FALSE(here.canCheck());
    EXPECT_EQ(here.obstacle(), u"Keine Adresse für Updates eingestellt");
    EXPECT_FALSE(StudioUpdates(preferences, surroundings, installation, elsewhere).available());
}
