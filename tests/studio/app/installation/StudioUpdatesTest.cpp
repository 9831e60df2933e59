/*
 * Takes a studio through its updates: finding a release on a server, loading and trying it,
 * leaving it to wait beside the installed one, starting it from there and at last exchanging the
 * two. StudioUpdates does the part within a running studio, and startSuccessor() the part at the
 * next start; between them they share only the installation folder and the preferences file. The
 * server is a real one that hands out the files the publish tool has laid down. Time between
 * automatic checks comes from TestSurroundings, while loading and starting take real time.
 */
#include "app/installation/StudioUpdates.h"
#include "app/installation/StudioSuccessor.h"
#include "platform/Digest.h"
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

/// An installed studio of build 2, and a server to which build 3 has been brought.
class StudioUpdatesTest : public SignedBundles
{
protected:
    // The server is a member and already runs here, so its address can be written into build 2
    // before that is signed. Build 3 carries no address, which doesn't matter for being found.
    StudioUpdatesTest()
    {
        EXPECT_TRUE(installation.install(makeStudio(2, server.url(u"/debian"_s))));
        publish(makeStudio(3));
    }

    void publish(const QString& studio) const { tool(u"publish"_s, {studio, path(u"debian"_s)}); }
    QString published(const QString& name) const { return path(u"debian/"_s + name); }

    /// Brings the version on the server as far as it comes, until the studio ends.
    void update()
    {
        // A failing ASSERT only leaves update(), which is why the tests wrap the call in
        // ASSERT_NO_FATAL_FAILURE.
        StudioUpdates updates(preferences, surroundings, installation, installation.target);
        updates.check();
        ASSERT_TRUE(reaches(updates, Step::Found)) << updates.problem().toStdString();
        updates.load();
        ASSERT_TRUE(reaches(updates, Step::Ready)) << updates.problem().toStdString();
        updates.finish();
        // startSuccessor() is given only the path of the preferences, so what is still in memory
        // has to reach the file first.
        preferences.flush();
    }
    /// What the studio does first when somebody starts it.
    bool startsSuccessor()
    {
        // True means that the new version has taken over and the old one should end. The last
        // argument is called when the start takes long, and leaves the file "told" as its trace.
        return startSuccessor(installation, path(u"preferences.json"_s), {}, [this] { write(path(u"told"_s), {}); });
    }
    /// Ends the new version, which has been started from where it waits.
    void endSuccessor()
    {
        // The bundle given here is the waiting one and not the installed one; by that finish()
        // knows that the exchange is still to be done.
        const QString bundle = StagedBundle::waitingFolder(installation.target) + u"/Tavvel.app"_s;
        StudioUpdates(preferences, surroundings, installation, bundle).finish();
    }

    bool reaches(const StudioUpdates& updates, Step step) const
    {
        return comes([&] { return updates.step() == step; });
    }

    // Cuts the leading slash, so a request for /debian/Signature reads debian/Signature in the
    // test's folder. The answer names no length, so the client knows its end only by the closing
    // of the connection.
    SecureServer server{[this](const QString& path) {
        const auto file = readFile(this->path(path.mid(1)));
        return file ? "HTTP/1.1 200 OK\r\n\r\n" + *file : QByteArray("HTTP/1.1 404 Not Found\r\n\r\n");
    }};
    TestSurroundings surroundings;
    Preferences preferences{path(u"preferences.json"_s)};
};

} // namespace

TEST_F(StudioUpdatesTest, Update_TakesItsPlaceOnceItHasBeenStarted)
{
    // Kept on the heap so that it can be destroyed before the next start, as when the old studio
    // ends.
    auto studio = std::make_unique<StudioUpdates>(preferences, surroundings, installation, installation.target);
    StudioUpdates& updates = *studio;
    ASSERT_TRUE(updates.canCheck());
    updates.check();
    EXPECT_FALSE(updates.canCheck());
    ASSERT_TRUE(reaches(updates, Step::Found)) << updates.problem().toStdString();
    // makeStudio() forms the version from the build, so builds 2 and 3 read 1.2 and 1.3.
    EXPECT_EQ(updates.installedVersion(), u"1.2");
    EXPECT_EQ(updates.newVersion(), u"1.3");

    updates.load();
    ASSERT_TRUE(reaches(updates, Step::Ready)) << updates.problem().toStdString();
    EXPECT_GT(updates.progress(), 0.99);
    // Putting the message away must not discard the loaded version; the restart still has to work.
    updates.dismiss();
    int restarts = 0;
    QObject::connect(&updates, &StudioUpdates::restartWanted, [&] { ++restarts; });
    // Only asks for the restart through the signal. Ending the studio is up to the listener, here
    // the test, which calls finish().
    updates.restart();
    EXPECT_EQ(restarts, 1);
    updates.finish();
    studio.reset();
    EXPECT_TRUE(comes([&] { return started() == u"build 2\n"; })) << "which finds the new one";

    // Stands in for the first thing the restarted build 2 would do, since the shell program has no
    // such step of its own.
    EXPECT_TRUE(startsSuccessor());
    EXPECT_EQ(started(), u"build 2\nbuild 3\n");
    EXPECT_EQ(installed(), u"build 2") << "the new one still runs from elsewhere";
    endSuccessor();
    EXPECT_EQ(installed(), u"build 3");
    EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));
    EXPECT_FALSE(startsSuccessor());
}

TEST_F(StudioUpdatesTest, Update_KilledInItsFirstSession_TakesItsPlaceAtTheNextStart)
{
    ASSERT_NO_FATAL_FAILURE(update());
    EXPECT_TRUE(startsSuccessor());
    // No endSuccessor() came between, as if the session had been killed. The version has proved
    // itself by its first start, so this time it is put in place and started from there.
    EXPECT_TRUE(startsSuccessor());
    EXPECT_TRUE(comes([&] { return started() == u"build 3\nbuild 3\n"; }));
    EXPECT_EQ(installed(), u"build 3");
    EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));
}

TEST_F(StudioUpdatesTest, Update_ThatDoesNotStartHere_IsNeverReadyAndNotOfferedAgain)
{
    // Replaces the release on the server by one that fails already in the trial that belongs to
    // loading.
    publish(makeStudio(3, {}, "exit 127"));
    StudioUpdates updates(preferences, surroundings, installation, installation.target);
    updates.check();
    ASSERT_TRUE(reaches(updates, Step::Found)) << updates.problem().toStdString();
    updates.load();
    ASSERT_TRUE(reaches(updates, Step::Failed));
    EXPECT_EQ(updates.problem(), sentence(InstallRefusal::notStarting));
    EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));

    updates.dismiss();
    updates.setAutomatic(true);
    // More than a day of 86'400 seconds, so an automatic check is due.
    surroundings.advance(100'000);
    // First waits for the check to begin and then for its end; the Idle from before would
    // otherwise pass for its result.
    ASSERT_TRUE(comes([&] { return updates.step() == Step::Checking; }));
    ASSERT_TRUE(comes([&] { return updates.step() != Step::Checking; }));
    // The automatic check keeps quiet about a version that has failed here, while the one asked
    // for below offers it again.
    EXPECT_EQ(updates.step(), Step::Idle);
    updates.check();
    EXPECT_TRUE(reaches(updates, Step::Found)) << "the system may have changed since";
}

TEST_F(StudioUpdatesTest, Update_ThatFailsItsFirstStart_LeavesTheOldOneAndIsToldOf)
{
    for (const char* end : {"exit 1", "kill -SEGV $$"}) {
        // Passes the trial, because the first line exits on --trial, and fails only at its real
        // start, before it has noted anything in "started".
        publish(makeStudio(3, {}, QByteArray(SignedBundles::tried) + '\n' + end));
        ASSERT_NO_FATAL_FAILURE(update());
        EXPECT_FALSE(startsSuccessor()) << "the old one goes on";
        EXPECT_EQ(installed(), u"build 2");
        EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));

        // The failure was noted during the start in the file, so it is read by a new object as in
        // a new process, not taken from the fixture's older one.
        Preferences next(path(u"preferences.json"_s));
        StudioUpdates updates(next, surroundings, installation, installation.target);
        EXPECT_FALSE(updates.shown()) << "there is no page yet to show it on";
        updates.begin();
        EXPECT_TRUE(updates.shown());
        EXPECT_EQ(updates.step(), Step::Failed);
        EXPECT_EQ(updates.problem(), sentence(InstallRefusal::notStarting));
        updates.dismiss();
        // The first begin() has used up the note, so a second one has nothing left to tell.
        updates.begin();
        EXPECT_FALSE(updates.shown()) << "once";
    }
}

TEST_F(StudioUpdatesTest, Update_SlowAtItsFirstStart_IsToldOfAndWaitedFor)
{
    const QByteArray told = path(u"told"_s).toUtf8();
    // The program goes on only when "told" exists, and only the callback in startsSuccessor()
    // writes that file. It can get through its start only if the slowness is reported and the
    // waiting continues.
    publish(makeStudio(3, {}, QByteArray(SignedBundles::tried) + "\nwhile [ ! -e '" + told + "' ]; do sleep 0.1; done"));
    ASSERT_NO_FATAL_FAILURE(update());
    EXPECT_TRUE(startsSuccessor());
    EXPECT_EQ(started(), u"build 3\n");
}

TEST_F(StudioUpdatesTest, Update_ChangedWhileItWaits_IsNotStarted)
{
    ASSERT_NO_FATAL_FAILURE(update());
    // The version was complete when it was loaded, so this shows that the waiting bundle is
    // checked again right before its start and removed if it no longer fits.
    write(StudioBundle::program(StagedBundle::waitingFolder(installation.target) + u"/Tavvel.app"_s), "#!/bin/sh\n");
    EXPECT_FALSE(startsSuccessor());
    EXPECT_EQ(installed(), u"build 2");
    EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));
}

TEST_F(StudioUpdatesTest, Update_InstalledByHandMeanwhile_IsForgotten)
{
    ASSERT_NO_FATAL_FAILURE(update());
    // Build 4 is newer than the waiting build 3, which must neither start nor stay behind.
    ASSERT_TRUE(installation.install(makeStudio(4)));
    EXPECT_FALSE(startsSuccessor());
    EXPECT_EQ(installed(), u"build 4");
    EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));
}

TEST_F(StudioUpdatesTest, Load_NextReleasePublishedMeanwhile_GetsTheWholeOldOne)
{
    StudioUpdates updates(preferences, surroundings, installation, installation.target);
    updates.check();
    ASSERT_TRUE(reaches(updates, Step::Found)) << updates.problem().toStdString();
    // Comes between finding and loading. The files of build 3 have to remain on the server, and
    // the studio has to load the release it has found and not a mixture of both.
    publish(makeStudio(4));
    updates.load();
    ASSERT_TRUE(reaches(updates, Step::Ready)) << updates.problem().toStdString();
    EXPECT_EQ(updates.newVersion(), u"1.3");
}

TEST_F(StudioUpdatesTest, Publish_BuiltAnewAndNotSigned_LeavesTheReleaseThatIsOut)
{
    const QString studio = path(u"build 3/Tavvel.app"_s);
    // tool() would count a failure of the command as a failure of the test, and here the failure
    // is what is wanted.
    const auto publishes = [&] {
        const QString tool = QString::fromUtf8(places::sources) + u"/tools/publish"_s;
        return QProcess::execute(tool, {studio, path(u"debian"_s)}) == 0;
    };
    // Changes the program after signing, so the signature no longer fits. The release that was
    // published before has to stay whole.
    write(StudioBundle::program(studio), "#!/bin/sh\necho build 4\n");
    EXPECT_FALSE(publishes());
    ASSERT_NO_FATAL_FAILURE(update());
    EXPECT_TRUE(startsSuccessor()) << "the one that was signed";

    ASSERT_TRUE(QFile::remove(studio + u'/' + signaturePath));
    EXPECT_FALSE(publishes());
}

TEST_F(StudioUpdatesTest, Check_NothingNewer_SaysSo)
{
    for (const int build : {1, 2}) {
        publish(makeStudio(build));
        StudioUpdates updates(preferences, surroundings, installation, installation.target);
        updates.check();
        EXPECT_TRUE(reaches(updates, Step::Current)) << updates.problem().toStdString();
    }
}

TEST_F(StudioUpdatesTest, ForeignSigner_IsNotEvenOffered)
{
    const QString foreign = makeStudio(3);
    // Signs anew over the first signature. The publish tool accepts the result, so it is the key
    // known to the installation that turns it down.
    sign(foreign, makeKey(u"foreign.pem"_s));
    publish(foreign);
    StudioUpdates updates(preferences, surroundings, installation, installation.target);
    updates.check();
    ASSERT_TRUE(reaches(updates, Step::Failed));
    EXPECT_EQ(updates.problem(), u"Die Signatur der neuen App konnte nicht bestätigt werden.");
}

TEST_F(StudioUpdatesTest, Load_ChangedOrMissingFile_LeavesNothing)
{
    QFile original(StudioBundle::program(path(u"build 3/Tavvel.app"_s)));
    ASSERT_TRUE(original.open(QFile::ReadOnly));
    // Published files are named by their digest, so the program of build 3 is found on the server
    // by the digest of the original.
    const QString program = published(sha256Text(original));
    // The new text is as long as the old one, so only the content can give the change away, not
    // the size.
    const auto change = [&] { write(program, readFile(program)->replace("build 3", "build 4")); };
    const auto remove = [&] { QFile::remove(program); };
    // The order matters: the file is first changed in place and then removed, and it isn't
    // published anew between the rounds.
    for (const std::function<void()>& damage : {std::function<void()>(change), std::function<void()>(remove)}) {
        damage();
        StudioUpdates updates(preferences, surroundings, installation, installation.target);
        updates.check();
        ASSERT_TRUE(reaches(updates, Step::Found)) << updates.problem().toStdString();
        updates.load();
        ASSERT_TRUE(reaches(updates, Step::Failed));
        EXPECT_NE(updates.problem(), QString());
        // After a failed load there is nothing to leave waiting, so finishing must not change the
        // folder.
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
    // An answer without a length ends only with its connection, so loading stays in the middle for
    // as long as the test needs.
    server.closes = false; // so that no file ever comes to its end
    updates->load();
    // The second entry beside the installed bundle is the folder being loaded into, which shows
    // that the work has begun.
    ASSERT_TRUE(comes([&] { return inPlace().size() == 2; }));
    updates.reset();
    // Giving up is not finished when the object is gone, so the removal of the folder is waited
    // for.
    EXPECT_TRUE(comes([&] { return inPlace() == QStringList(u"Tavvel.app"_s); }));
}

TEST_F(StudioUpdatesTest, Automatic_LooksOnceADayAndShowsOnlyNews)
{
    publish(makeStudio(2));
    StudioUpdates updates(preferences, surroundings, installation, installation.target);
    // More than a day passes, so a check would be due if it had been allowed.
    surroundings.advance(100'000);
    EXPECT_EQ(server.asked.size(), 0) << "nobody has allowed it";

    const QString feed = published(u"Signature"_s), away = published(u"away"_s);
    // With the signature out of the way the server answers 404 and the check fails, which an
    // automatic one keeps to itself.
    ASSERT_TRUE(QFile::rename(feed, away));
    updates.setAutomatic(true);
    surroundings.advance(3600);
    ASSERT_TRUE(comes([&] { return !server.asked.isEmpty() && updates.step() == Step::Idle; }));
    EXPECT_FALSE(updates.shown()) << "nobody has asked for it";

    ASSERT_TRUE(QFile::rename(away, feed));
    server.asked.clear();
    const auto asked = [&] { return server.asked.count("GET "); };
    // After a failure the next attempt comes within the hour and not only after a day. A check
    // that gets through makes two requests.
    surroundings.advance(3600);
    ASSERT_TRUE(comes([&] { return asked() == 2 && updates.step() == Step::Idle; }));
    EXPECT_FALSE(updates.shown());

    publish(makeStudio(3));
    surroundings.advance(20 * 3600);
    // Real time in which a request made too early would still reach the server.
    QTest::qWait(50);
    EXPECT_EQ(asked(), 2);
    // 20 + 5 = 25 hours since the last successful check, so the daily one is due.
    surroundings.advance(5 * 3600);
    ASSERT_TRUE(reaches(updates, Step::Found));
    EXPECT_FALSE(updates.shown()) << "it would come between what somebody writes";
    // The version is already known, so asking only brings it into view and the step stays at
    // Found.
    updates.check();
    EXPECT_TRUE(updates.shown());
    EXPECT_EQ(updates.step(), Step::Found);
}

TEST_F(StudioUpdatesTest, Check_WithoutAddressOrFromElsewhere_IsImpossible)
{
    const QString elsewhere = makeStudio(4);
    // Build 4 was made without an address for updates. The installed copy can therefore offer the
    // page but not check, while the same bundle at its first place has no updates at all.
    ASSERT_TRUE(installation.install(elsewhere));
    const StudioUpdates here(preferences, surroundings, installation, installation.target);
    EXPECT_TRUE(here.available());
    EXPECT_FALSE(here.canCheck());
    EXPECT_EQ(here.obstacle(), u"Keine Adresse für Updates eingestellt");
    EXPECT_FALSE(StudioUpdates(preferences, surroundings, installation, elsewhere).available());
}
