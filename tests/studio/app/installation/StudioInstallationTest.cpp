/*
 * Installs real signed bundles into a temporary folder and checks that the place ends up with
 * either the new version or the untouched old one. Most tests look at three things after
 * install(): the outcome, what the installed program says and what lies in the folder, where a
 * leftover would show. Others try a studio without installing it, kill an installation midway or
 * feed the reader of the bundle's description with damaged bytes.
 */
#include "platform/Worker.h"

#include "studio/app/installation/SignedBundles.h"
#include "support/Comes.h"
#include "support/DamagedDocuments.h"

#include <csignal>
#include <sys/wait.h>
#include <unistd.h>

using namespace Qt::StringLiterals;
using testing::ElementsAre;
using Refusal = InstallRefusal;

namespace {

using StudioInstallationTest = SignedBundles;

/// A way to make an installation fail.
struct Fault {
    const char* name;
    InstallRefusal refusal;
    // Gets the bundle about to be installed and the installation that will do it, so a fault can
    // lie in the files, in what is already in place or in the settings of the installation.
    std::function<void(const QString& studio, StudioInstallation& installation)> make;
};

// The table lives inside a class derived from SignedBundles because its functions use the
// protected write().
class RefusedInstallation : public SignedBundles
{
protected:
    static inline const Fault faults[] = {
        {"ChangedFile", Refusal::invalidSignature,
         [](const QString& studio, auto&) { write(StudioBundle::program(studio), "#!/bin/sh\necho build 4"); }},
        {"AddedFile", Refusal::invalidSignature,
         [](const QString& studio, auto&) { write(studio + u"/Contents/Linux/qt.conf"_s, "[Paths]\nPlugins=/tmp\n"); }},
        {"MissingFile", Refusal::invalidSignature,
         [](const QString& studio, auto&) { QFile::remove(studio + u"/Contents/Resources/Tavvel.svg"_s); }},
        {"Link", Refusal::invalidSignature,
         [](const QString& studio, auto&) { QFile::link(u"/etc/hostname"_s, studio + u"/Contents/Resources/name"_s); }},
        {"NoSignature", Refusal::invalidSignature,
         [](const QString& studio, auto&) { QFile::remove(studio + u'/' + signaturePath); }},
        {"ForeignSigner", Refusal::invalidSignature,
         [](const QString&, StudioInstallation& installation) { installation.key[0] = char(installation.key[0] ^ 1); }},
        {"OtherProgram", Refusal::wrongApp,
         [](const QString& studio, auto&) {
             // This breaks the signature too, yet wrongApp is expected: which program it is gets
             // judged before the signature.
             const QString info = studio + u"/Contents/Info.plist"_s;
             write(info, readFile(info)->replace("BrindorEditor", "Another"));
         }},
        {"OtherProgramInItsPlace", Refusal::wrongApp,
         [](const QString&, StudioInstallation& installation) {
             // Turns the build number 2 of the installed studio into 1.2, so it no longer has a
             // whole number to compare with.
             const QString info = installation.target + u"/Contents/Info.plist"_s;
             write(info, readFile(info)->replace("<string>2</string>", "<string>1.2</string>"));
         }},
        {"UnnamedProgramInItsPlace", Refusal::wrongApp,
         [](const QString&, StudioInstallation& installation) {
             QFile::remove(installation.target + u"/Contents/Info.plist"_s);
         }},
        {"LinkInItsPlace", Refusal::wrongApp,
         [](const QString&, StudioInstallation& installation) {
             // The bundle moves aside and a link takes its place. The program can still be started
             // through the link, which is how the test finds build 2 unharmed.
             const QString elsewhere = installation.target + u".old"_s;
             EXPECT_TRUE(QDir().rename(installation.target, elsewhere) && QFile::link(elsewhere, installation.target));
         }},
        {"AnotherRuns", Refusal::inUse,
         [](const QString&, StudioInstallation& installation) { installation.inUse = [] { return true; }; }},
        {"AnotherStartsMeanwhile", Refusal::inUse,
         [](const QString&, StudioInstallation& installation) {
             // The first question is answered with no and the second with yes, like a studio that
             // starts while the new version is being prepared. The count lives in the function
             // itself.
             installation.inUse = [calls = 0]() mutable { return ++calls == 2; };
         }},
    };
};

} // namespace

TEST_F(StudioInstallationTest, Install_NothingThere_StartsFromTheMenu)
{
    // Space, umlaut, quotes, dollar and percent sign all need care in the menu entry checked
    // below.
    installation.target = path(u"Schüler \"5$\" 100%/opt/Tavvel.app"_s);
    const QString studio = makeStudio(1);
    // Without the right to execute, the program could not run unless the installation gives that
    // right back.
    QFile::setPermissions(StudioBundle::program(studio), QFile::ReadOwner); // as after a stay on a memory stick

    const auto outcome = installation.install(studio);

    ASSERT_TRUE(outcome) << sentence(outcome.error()).toStdString();
    EXPECT_EQ(installed(), u"build 1");
    EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));
    const auto entry = readFile(installation.menu + u'/' + places::identifier() + u".desktop"_s);
    ASSERT_TRUE(entry);
    EXPECT_THAT(entry->toStdString(), testing::StartsWith("[Desktop Entry]\nType=Application\nName=Tavvel\n"));
    // Inside the quoted path a quote or dollar sign needs a backslash, and the desktop format
    // needs that backslash doubled. A percent sign is doubled because a single one would begin a
    // field code.
    EXPECT_THAT(entry->toStdString(), testing::HasSubstr(R"(/Schüler \\"5\\$\\" 100%%/opt/Tavvel.app/Contents/Linux)"));
}

TEST_F(StudioInstallationTest, Install_SameOrOlderThere_TakesItsPlace)
{
    // Goes through three situations in turn: an empty place, the same build and an older one.
    for (const int build : {1, 1, 2}) {
        const auto outcome = installation.install(makeStudio(build));
        ASSERT_TRUE(outcome) << sentence(outcome.error()).toStdString();
        EXPECT_EQ(installed(), u"build %1"_s.arg(build));
        EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));
    }
}

TEST_F(StudioInstallationTest, Install_NewerThere_IsRefused)
{
    ASSERT_TRUE(installation.install(makeStudio(2)));
    const auto outcome = installation.install(makeStudio(1));
    ASSERT_FALSE(outcome);
    EXPECT_EQ(sentence(outcome.error()), u"In Programme liegt bereits eine neuere Version.");
    EXPECT_EQ(installed(), u"build 2");
    EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));
}

TEST_F(RefusedInstallation, Install_LeavesEverythingAsItWas)
{
    const QString old = makeStudio(2);
    for (const Fault& fault : faults) {
        SCOPED_TRACE(fault.name);
        QFile::remove(installation.target); // the link of a case before
        // Clears the whole folder, which also takes away the bundle that the link case had moved
        // aside.
        QDir(QFileInfo(installation.target).path()).removeRecursively();
        ASSERT_TRUE(installation.install(old));
        // makeStudio() rewrites only its own files. A file added by an earlier fault would stay
        // and be signed along with the rest, so the folder has to go first.
        QDir(path(u"build 3"_s)).removeRecursively();
        const QString studio = makeStudio(3);
        // Faults may change the key, the place or the question about use. Working on a copy keeps
        // them out of the next case.
        StudioInstallation faulty = installation;
        fault.make(studio, faulty);
        // Taken after the fault, since a fault may itself change what lies there; only changes
        // made by install() count.
        const QStringList before = inPlace();

        const auto outcome = faulty.install(studio);

        ASSERT_FALSE(outcome);
        EXPECT_EQ(outcome.error(), InstallProblem(fault.refusal)) << sentence(outcome.error()).toStdString();
        EXPECT_EQ(installed(), u"build 2");
        EXPECT_EQ(inPlace(), before);
    }
}

TEST_F(StudioInstallationTest, Install_ThatDoesNotStartHere_IsRefused)
{
    ASSERT_TRUE(installation.install(makeStudio(2)));
    // These replace the line that answers --trial, so the trial itself fails, once with an exit
    // code and once through a signal.
    for (const char* end : {"exit 127", "kill -SEGV $$"}) {
        const auto outcome = installation.install(makeStudio(3, {}, end));
        ASSERT_FALSE(outcome) << end;
        EXPECT_EQ(outcome.error(), InstallProblem(Refusal::notStarting)) << sentence(outcome.error()).toStdString();
        EXPECT_EQ(installed(), u"build 2");
        EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));
    }
}

TEST_F(StudioInstallationTest, Check_StartsItOutOfSightOfTheUser)
{
    const QString seen = path(u"seen"_s);
    // The trial writes down its environment and exits before the program would note that it has
    // started.
    const QString studio = makeStudio(1, {}, "env > '" + seen.toUtf8() + "'; exit");
    ASSERT_TRUE(installation.check(studio, 1));
    // A variable passes if the trial lacks it or has another value than this process; only the
    // user's own value is a failure.
    const QStringList environment = QString::fromUtf8(readFile(seen).value()).split(u'\n');
    for (const char* name : {"HOME", "XDG_DATA_HOME", "XDG_CONFIG_HOME", "XDG_CACHE_HOME", "XDG_RUNTIME_DIR", "TMPDIR",
                             "DISPLAY", "WAYLAND_DISPLAY", "DBUS_SESSION_BUS_ADDRESS", "PULSE_SERVER"})
        EXPECT_FALSE(environment.contains(QString::fromLatin1(name) + u'=' + qEnvironmentVariable(name))) << name;
}

TEST_F(StudioInstallationTest, Check_NobodyWaitsAnyMore_EndsTheHangingStudio)
{
    // With exec the sleep takes the place of the shell, so the process that was started is the
    // very one that hangs. The file tells that it has come this far.
    const QString studio = makeStudio(1, {}, "echo > '" + path(u"hangs"_s).toUtf8() + "'; exec sleep 1000");
    std::stop_source stop;
    Worker worker;
    // check() blocks until the trial ends, so it runs in a worker while the test watches from
    // outside.
    const auto trying = worker.run([&] { return installation.check(studio, 1, stop.get_token()); });
    ASSERT_TRUE(comes([&] { return QFile::exists(path(u"hangs"_s)); }));
    EXPECT_FALSE(trying.isFinished());
    stop.request_stop();
    EXPECT_TRUE(comes([&] { return trying.isFinished(); }));
}

TEST_F(StudioInstallationTest, Available_OnlyForAStudioThatLiesElsewhere)
{
    const QString studio = makeStudio(1);
    EXPECT_TRUE(installation.available(studio));
    EXPECT_FALSE(installation.isInstalled(studio));
    EXPECT_FALSE(installation.available(path({}))) << "no studio";

    ASSERT_TRUE(installation.install(studio));
    // The link gives the installed bundle a second path. Both spellings must be recognised as the
    // same place, or a studio could be installed over itself.
    const QString link = path(u"link"_s);
    ASSERT_TRUE(QFile::link(QFileInfo(installation.target).path(), link));
    for (const QString& installedHere : {installation.target, link + u"/Tavvel.app"_s}) {
        EXPECT_FALSE(installation.available(installedHere));
        EXPECT_TRUE(installation.isInstalled(installedHere));
        EXPECT_EQ(installation.install(installedHere).error(), InstallProblem(Refusal::wrongApp));
    }
}

TEST_F(StudioInstallationTest, Install_KilledBeforeTheExchange_KeepsTheOldVersion)
{
    ASSERT_TRUE(installation.install(makeStudio(1)));
    const QString studio = makeStudio(2);
    // On the second question the process stops itself, when the new version is already prepared
    // but not yet exchanged for the old one.
    installation.inUse = [calls = 0]() mutable { return ++calls == 2 && raise(SIGSTOP) != 0; };
    // The installation has to run in a process of its own, since it is going to be killed. The
    // child leaves with _exit so that it doesn't run the cleanup of the test, such as removing the
    // shared folder.
    const pid_t other = fork();
    if (other == 0) {
        installation.install(studio);
        _exit(0);
    }
    int status = 0;
    // WUNTRACED makes waitpid return for a child that has merely stopped.
    ASSERT_EQ(waitpid(other, &status, WUNTRACED), other);
    ASSERT_TRUE(WIFSTOPPED(status));
    // The stopped process still lives, so its unfinished folder must be spared: the old bundle and
    // that folder make two entries.
    StagedBundle::removeRemains(installation.target);
    EXPECT_EQ(inPlace().size(), 2) << "the new version is being worked on";

    kill(other, SIGKILL);
    // Waits until the process is really gone; only then may its folder count as remains.
    waitpid(other, &status, 0);

    EXPECT_EQ(installed(), u"build 1");
    StagedBundle::removeRemains(installation.target);
    EXPECT_THAT(inPlace(), ElementsAre(u"Tavvel.app"_s));
}

TEST(InstallRemains, Sentence_TellsWhatWasInstalledAndWhatToDelete)
{
    // Without a sentence the remains follow a successful installation; with one they follow a
    // refusal, whose sentence then comes first.
    const InstallRemains after{u"/opt/.Tavvel-1"_s, {}}, instead{u"/opt/.Tavvel-1"_s, sentence(Refusal::downgrade)};
    EXPECT_TRUE(isInstalled(after));
    EXPECT_FALSE(isInstalled(instead));
    EXPECT_EQ(sentence(after),
              u"Die neue Version wurde installiert. Der temporäre Ordner konnte nicht entfernt werden: "
              "/opt/.Tavvel-1");
    EXPECT_EQ(sentence(instead), u"In Programme liegt bereits eine neuere Version. Der temporäre Ordner konnte nicht "
                                 "entfernt werden: /opt/.Tavvel-1");
}

TEST(Reader, BundleInfo)
{
    const QString file = QString::fromUtf8(places::sources) + u"/cmake/Info.plist.in"_s;
    // The result of parse() is not looked at; what counts is that it returns for whatever bytes it
    // is given. The length is passed along because a string_view need not end in a zero.
    readDamaged({readFile(file)->toStdString()},
                [](std::string_view bytes) { StudioBundle::parse(QByteArray(bytes.data(), qsizetype(bytes.size()))); });
}
