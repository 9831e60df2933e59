/*
 * Checks on real files that a project saved through ProjectStore comes back whole, or that the
 * call fails with a reason and the old document stays. A fixture owns a temporary folder and keeps
 * one ProjectDocument for each project id, so its saves follow on from one another; other writers
 * are played by a second ProjectStore or by writing the file directly. Broken input is made by
 * editing the saved JSON or deleting a media file. A full disk, missing rights and sudden ends are
 * tried in a forked child, after which the parent inspects the folder.
 */
#include "model/ProjectStore.h"
#include "questions/media/QuizMediaSource.h"
#include "support/MadeMedia.h"
#include "support/SampleProject.h"

#include <QDir>
#include <QTemporaryDir>

#include <csignal>
#include <random>
#include <sys/resource.h>
#include <sys/time.h>
#include <sys/wait.h>
#include <unistd.h>

#include <gmock/gmock.h>

using namespace testing;
using Status = EditorTrace::Status;

namespace {

class Projects : public Test
{
protected:
    QString documentOf(const CreatorProject& project) const
    {
        return m_folder.filePath(uuidText(project.id) + "/project.json");
    }
    /// Each project is written by one who knows what they have written before.
    ProjectResult<void> save(const CreatorProject& project)
    {
        // The first save of an id makes an empty entry here, which is then filled. Later saves
        // have to pass the same ProjectDocument, because it carries what this writer knows of the
        // file.
        ProjectDocument& document = m_documents[project.id];
        if (!document)
            document = ProjectStore::document(m_folder.path(), project.id);
        return ProjectStore().save(project, document).result();
    }
    ProjectResult<CreatorProject> load(const QUuid& id) { return ProjectStore().load(id, m_folder.path()).result(); }

    ProjectResult<QList<QuestionTrial>> practice(const CreatorProject& project, const std::optional<QUuid>& expected)
    {
        return ProjectStore().practice(QFileInfo(documentOf(project)).path(), expected).result();
    }

    std::map<QString, QByteArray> filesOf(const CreatorProject& project) const
    {
        // Hidden files count too, so the lock file is in the map. With names as keys and contents
        // as values, comparing two maps finds renamed, added and altered files alike.
        std::map<QString, QByteArray> files;
        for (const QFileInfo& file : QFileInfo(documentOf(project)).dir().entryInfoList(QDir::Files | QDir::Hidden))
            files[file.fileName()] = *readFile(file.filePath());
        return files;
    }
    // Replaces each occurrence. A failed ASSERT returns from this helper only; the calling test
    // goes on.
    void replaceInDocument(const CreatorProject& project, const QByteArray& from, const QByteArray& to)
    {
        QByteArray text = *readFile(documentOf(project));
        ASSERT_TRUE(text.contains(from));
        ASSERT_TRUE(writeFile(documentOf(project), text.replace(from, to)));
    }

    /// Lets another process do this, which may fail or be killed without harm to the tests. Gives its number.
    template <class Work>
    static pid_t start(Work work)
    {
        // The child works on a copy of the memory, so changes to a project or to m_documents never
        // reach the parent; files and the exit status do.
        const pid_t process = fork();
        if (process == 0) {
            // A thread that was just ending here may have held a lock of GLib's, which nobody gives back there.
            qputenv("QT_NO_GLIB", "1");
            work();
            // Runs no destructors, so the child can't delete the temporary folder that the parent
            // still uses, nor go on with the tests.
            _exit(0);
        }
        return process;
    }

    QTemporaryDir m_folder;

private:
    std::map<QUuid, ProjectDocument> m_documents;
};

} // namespace

TEST_F(Projects, Save_IntoAFolderThatIsMissing_MakesItAndLoadsTheSameAgain)
{
    CreatorProject project = sampleProject(2, 4);
    const QString projects = m_folder.filePath("a/b");
    ASSERT_TRUE(ProjectStore().save(project, projects).result());
    const auto loaded = ProjectStore().load(project.id, projects).result();
    ASSERT_TRUE(loaded) << loaded.error().sentence.toStdString();
    EXPECT_TRUE(records::same(*loaded, project));
}

TEST_F(Projects, Save_Again_KeepsTheOtherFilesOfTheFolder)
{
    CreatorProject project = sampleProject(1, 1);
    ASSERT_TRUE(save(project));
    const QString cover = QFileInfo(documentOf(project)).path() + "/cover.txt";
    ASSERT_TRUE(writeFile(cover, "Flüsse"));
    project.name = "Seen";
    ASSERT_TRUE(save(project));
    EXPECT_EQ(load(project.id)->name, "Seen");
    EXPECT_EQ(QDir(QFileInfo(cover).path()).entryList(QDir::Files), QStringList({"cover.txt", "project.json"}));
}

TEST_F(Projects, Save_OverWhatAnotherHasWritten_IsRefusedAndTouchesNothing)
{
    CreatorProject mine = sampleProject(1, 1);
    ASSERT_TRUE(save(mine));
    ProjectStore other;
    // The other writer loads into a document of its own first, so its save is up to date and
    // passes. The fixture's document still knows the first save, and the next save(mine) has to be
    // refused.
    const ProjectDocument others = ProjectStore::document(m_folder.path(), mine.id);
    ASSERT_TRUE(other.load(mine.id, others).result());
    CreatorProject theirs = mine;
    theirs.name = "Seen";
    ASSERT_TRUE(other.save(theirs, others).result());

    const auto saved = save(mine);
    ASSERT_FALSE(saved);
    EXPECT_TRUE(saved.error().changed);
    EXPECT_EQ(load(mine.id)->name, "Seen");
}

TEST_F(Projects, Save_OverTheSameOnceMoreOrWhatHasGone_Replaces)
{
    CreatorProject project = sampleProject(1, 1);
    ASSERT_TRUE(save(project));
    // Written anew with the same bytes: a check of the file's time alone could refuse the next
    // save without cause.
    ASSERT_TRUE(writeFile(documentOf(project), *readFile(documentOf(project)))) << "as programs do that keep copies";
    project.name = "Seen";
    EXPECT_TRUE(save(project));
    ASSERT_TRUE(QFileInfo(documentOf(project)).dir().removeRecursively());
    project.name = "Berge";
    EXPECT_TRUE(save(project));
    EXPECT_EQ(load(project.id)->name, "Berge");
}

TEST_F(Projects, Save_OpenedProjectWithMedia_ChangesNoByte)
{
    const MadeMedia media;
    CreatorProject project = sampleProject(1, 3);
    QImage picture(20, 10, QImage::Format_ARGB32);
    // Half transparent, in a format that isn't premultiplied, so the exact pixel value can be
    // compared after loading.
    picture.fill(0x80123456);
    project.questions.at(2).edit().image = picture;
    project.questions.at(3) = CreatorQuestion(QuizMediaKind::audio);
    project.questions.at(3).edit().media.source =
        *QuizMediaSource::open(media.make("a.mp3", "-f lavfi -i sine=duration=1"), false);
    project.questions.at(4) = CreatorQuestion(QuizMediaKind::video);
    project.questions.at(4).edit().media.source =
        *QuizMediaSource::open(media.make("b.mp4", "-f lavfi -i testsrc=duration=1:size=64x64"), true);
    ASSERT_TRUE(save(project));
    const auto before = filesOf(project);
    // project.json, a picture, an mp3, an mp4 and the hidden lock file make five.
    ASSERT_EQ(before.size(), 5u) << "with the lock";

    const auto opened = load(project.id);
    ASSERT_TRUE(opened) << opened.error().sentence.toStdString();
    ASSERT_TRUE(save(*opened));

    EXPECT_EQ(filesOf(project), before);
    EXPECT_EQ(opened->questions.at(2)->image.picture().pixel(0, 0), picture.pixel(0, 0));
    EXPECT_NEAR(opened->questions.at(4)->media.source.media()->duration, 1, 0.1);
}

TEST_F(Projects, Load_WhatIsNoSoundProject_SaysSo)
{
    // Each call saves a sample with an id of its own, edits its JSON and loads it again. The load
    // has to fail, because error() is read without looking first.
    const auto problemAfter = [&](const QByteArray& from, const QByteArray& to) {
        const CreatorProject project = sampleProject(1, 1);
        EXPECT_TRUE(save(project));
        replaceInDocument(project, from, to);
        return load(project.id).error();
    };
    const auto statusAfter = [&](const auto& from, const auto& to) { return problemAfter(from, to).status; };
    const QByteArray version = "\"version\":" + QByteArray::number(CreatorProject::newest);
    const ProjectProblem newer = problemAfter(version, R"("version":99)");
    EXPECT_EQ(newer.status, Status::corrupt);
    EXPECT_EQ(newer.sentence, u"Dafür ist eine neuere Version von Tavvel nötig.");
    // The sample's one question has number 2, so a next number of 2 would be given out twice.
    // Below, an empty members list leaves that question out, and a quoted 30 is text where a
    // number belongs.
    EXPECT_EQ(statusAfter(R"("nextID":3)", R"("nextID":2)"), Status::corrupt);
    EXPECT_EQ(statusAfter(R"("members":[2])", R"("members":[])"), Status::corrupt);
    EXPECT_EQ(statusAfter(R"("seconds":30)", R"("seconds":"30")"), Status::corrupt);
    EXPECT_EQ(load(QUuid::createUuid()).error().status, Status::missing);
    // Two million empty lists of three bytes each: about 6 MB of well-formed JSON, so bad syntax
    // can't be the reason for refusing it.
    const QByteArray lists = version + R"(,"more":[)" + QByteArray("[],").repeated(2'000'000) + "[]]";
    EXPECT_EQ(statusAfter(version, lists), Status::corrupt) << "it would take many times its size";

    const CreatorProject project = sampleProject(1, 1), other = sampleProject(1, 1);
    ASSERT_TRUE(save(project) && save(other));
    // A sound document in the wrong folder, since the id inside is other's. practice() compares it
    // only with an expected id, so {} takes the document as it is.
    ASSERT_TRUE(writeFile(documentOf(project), *readFile(documentOf(other))));
    EXPECT_EQ(load(project.id).error().status, Status::corrupt);
    EXPECT_EQ(practice(project, project.id).error().status, Status::corrupt);
    EXPECT_TRUE(practice(project, other.id));
    EXPECT_TRUE(practice(project, {}));
}

TEST_F(Projects, Load_PictureOrClipIsLost_NamesItsQuestion)
{
    const MadeMedia media;
    // Saves one question prepared by fill, deletes the single file that matches the pattern and
    // returns the sentence of the failed load.
    const auto problemWithout = [&](const QString& files, const auto& fill) {
        CreatorProject project = sampleProject(1, 1);
        project.questions.at(2) = CreatorQuestion(CreatorQuestionModule::freeText);
        fill(project.questions.at(2).edit());
        EXPECT_TRUE(save(project));
        QDir folder = QFileInfo(documentOf(project)).dir();
        const QStringList lost = folder.entryList({files});
        EXPECT_TRUE(lost.size() == 1 && folder.remove(lost.front()));
        return load(project.id).error().sentence;
    };
    const auto drawn = [](CreatorQuestion& question) { question.image = QImage(20, 10, QImage::Format_RGB32); };
    EXPECT_THAT(problemWithout("*.png", drawn).toStdString(), EndsWith("Die Datei gehört zur Frage „Freitext“."));
    const auto asked = [&](CreatorQuestion& question) {
        drawn(question);
        question.setPrompt("Wie heißt dieser Berg, und wie hoch ist er\nin Metern über dem Meeresspiegel?");
    };
    // The line break turns into a space, and the prompt is cut after 60 characters, here within
    // „dem“, before the … is added.
    EXPECT_THAT(problemWithout("*.png", asked).toStdString(),
                EndsWith("Die Datei gehört zur Frage „Wie heißt dieser Berg, und wie hoch ist er in Metern über de…“."));
    const auto heard = [&](CreatorQuestion& question) {
        question = CreatorQuestion(QuizMediaKind::audio);
        question.setPrompt("Wer singt?");
        question.media.source = *QuizMediaSource::open(media.make("a.mp3", "-f lavfi -i sine=duration=1"), false);
    };
    EXPECT_THAT(problemWithout("*.mp3", heard).toStdString(), EndsWith("Die Datei gehört zur Frage „Wer singt?“."));
}

TEST_F(Projects, Practice_FollowsTheBoardAndHidesTheNotes)
{
    CreatorProject project = sampleProject(2, 4);
    // Makes the board's order differ from that of the numbers: one floor holds 3 and 5, the other
    // 4 and 6, so the swapped board gives 4, 6, 3, 5 where sorting would give 3, 4, 5, 6.
    std::swap(project.floors[0], project.floors[1]);
    for (auto& [id, question] : project.questions)
        question.edit().setPrompt(QString::number(id));
    ASSERT_TRUE(save(project));

    const auto trials = practice(project, project.id);
    ASSERT_TRUE(trials) << trials.error().sentence.toStdString();
    QStringList prompts;
    for (const QuestionTrial& trial : *trials) {
        prompts.append(trial.question().prompt());
        EXPECT_EQ(trial.question().authorNote, std::nullopt);
    }
    EXPECT_EQ(prompts, QStringList({"4", "6", "3", "5"}));
}

TEST_F(Projects, Save_NumberThatIsNotFinite_KeepsTheOldDocument)
{
    CreatorProject project = sampleProject(1, 1);
    ASSERT_TRUE(save(project));
    // JSON has no number for NaN, so the save must fail before the old document is replaced.
    project.floors[0].position.setX(std::nan(""));
    EXPECT_FALSE(save(project));
    EXPECT_TRUE(load(project.id));
}

TEST_F(Projects, Save_DiskFull_KeepsTheOldDocument)
{
    CreatorProject project = sampleProject(1, 1);
    ASSERT_TRUE(save(project));
    const QByteArray before = *readFile(documentOf(project));

    const pid_t process = start([&] {
        // By default this signal kills a process that writes past its file size limit. Ignored, it
        // lets the write fail with an error, much as on a full disk.
        std::signal(SIGXFSZ, SIG_IGN);
        const rlimit half{rlim_t(before.size() / 2), rlim_t(before.size() / 2)};
        setrlimit(RLIMIT_FSIZE, &half);
        project.name = "Seen";
        _exit(save(project) ? 1 : 0);
    });
    // Not 0, so a failed waitpid can't pass for a child that ended well.
    int ended = -1;
    waitpid(process, &ended, 0);

    EXPECT_EQ(ended, 0) << "the save has to fail";
    EXPECT_EQ(readFile(documentOf(project)), before);
    EXPECT_EQ(QDir(QFileInfo(documentOf(project)).path()).entryList(QDir::Files | QDir::Hidden),
              QStringList({".project.json.lock", "project.json"}));
}

TEST_F(Projects, Save_FolderReadOnly_FailsWithTheReason)
{
    CreatorProject project = sampleProject(1, 1);
    ASSERT_TRUE(save(project));
    const QString folder = QFileInfo(documentOf(project)).path();
    // Without write permission nothing can be created or renamed in the folder. Others may still
    // read and enter it and the folder above, because the child may run as another user.
    ASSERT_TRUE(QFile::setPermissions(folder, QFile::ReadUser | QFile::ExeUser | QFile::ReadOther | QFile::ExeOther));
    ASSERT_TRUE(
        QFile::setPermissions(m_folder.path(), QFile::ReadUser | QFile::ExeUser | QFile::ReadOther | QFile::ExeOther));

    const pid_t process = start([&] {
        // Rights are given up in the child alone, so the parent can still restore the permissions
        // below. Status 2 marks a failed setup, 1 a save that went otherwise than expected.
        if (getuid() == 0 && setuid(65534) != 0) // rights don't bind root
            _exit(2);
        project.name = "Seen";
        const auto saved = save(project);
        _exit(!saved && saved.error().status == Status::denied ? 0 : 1);
    });
    int ended = -1;
    waitpid(process, &ended, 0);
    // Has to happen before the test ends, or the temporary folder couldn't be emptied and removed.
    QFile::setPermissions(folder, QFile::ReadUser | QFile::WriteUser | QFile::ExeUser);
    QFile::setPermissions(m_folder.path(), QFile::ReadUser | QFile::WriteUser | QFile::ExeUser);

    EXPECT_EQ(ended, 0);
    EXPECT_EQ(load(project.id)->name, "Flüsse Europas");
}

/// A thousand moments in all, in parts that run side by side.
class KilledSaves : public Projects, public WithParamInterface<int>
{
};
// Range leaves out its end, so the parts are 1 to 8 with 125 rounds each. The number also seeds
// the random moments, so the parts try different ones.
INSTANTIATE_TEST_SUITE_P(Part, KilledSaves, Range(1, 9));

TEST_P(KilledSaves, AtAnyMoment_LeaveTheOldOrTheNewDocument)
{
    CreatorProject project = sampleProject(1, 5);
    ASSERT_TRUE(save(project));
    std::mt19937 random(GetParam());
    int unfinished = 0;
    for (int round = 1; round <= 125; ++round) {
        const int moment = std::uniform_int_distribution(1, 4000)(random);
        const pid_t process = start([&] {
            // The system ends it. This program could be late, on a busy machine.
            const itimerval end{{}, {0, moment}};
            // Fires once, after at most 4000 microseconds, and SIGALRM then kills the child. A
            // quicker save ends normally with status 0.
            setitimer(ITIMER_REAL, &end, nullptr);
            project.name = QString::number(round);
            save(project);
        });
        int ended = 0;
        waitpid(process, &ended, 0);
        unfinished += WIFSIGNALED(ended);

        const auto left = load(project.id);
        ASSERT_TRUE(left) << round << ": " << left.error().sentence.toStdString();
        // The child renamed only its own copy, so project.name is still what the round before
        // left. After round 7 the file may hold "7" or that earlier name.
        ASSERT_TRUE(left->name == QString::number(round) || left->name == project.name) << round;
        project.name = left->name;
    }
    // At least 13 of the 125 children have to be killed, or the test would show little.
    EXPECT_GT(unfinished, 12);
    // But for the moment between naming a new document and exchanging it for the old one, which a busy machine
    // prolongs.
    EXPECT_LT(filesOf(project).size(), 5 + unfinished / 5) << "what was begun is gone";
}
