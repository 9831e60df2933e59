/*
 * Drives an editing session through changes, automatic saving, opening and leaving. In most tests
 * the repository keeps its saves and loads pending until the test ends them with a chosen result,
 * and time passes only when the test advances it. So the usual order is to change something,
 * advance the clock, look at the saves begun so far and then end the pending one. Two tests use a
 * real store in a temporary folder instead, to see what happens when a project's file changes
 * behind a session's back.
 */
#include "model/ProjectSession.h"
#include "model/DocumentExit.h"
#include "model/ProjectStore.h"
#include "support/SampleProject.h"
#include "support/TestSurroundings.h"

#include <QCoroTask>
#include <QTemporaryDir>
#include <QTimer>

#include <gmock/gmock.h>

using namespace testing;
using Operation = EditorTrace::Operation;
using Status = EditorTrace::Status;

namespace {

/// Holds every errand until the test lets it end.
class HeldRepository : public ProjectRepository
{
public:
    // A copy of the project as it was when the save began. The size therefore counts saves that
    // were begun, whether or not they ended well.
    std::vector<CreatorProject> saves;
    int loads = 0;

    QFuture<ProjectResult<void>> save(const CreatorProject& project, const ProjectDocument&) override
    {
        saves.push_back(project);
        return begin(m_saving);
    }
    QFuture<ProjectResult<CreatorProject>> load(const QUuid&, const ProjectDocument&) override
    {
        ++loads;
        return begin(m_loading);
    }
    void endSave(ProjectResult<void> result = {}) { end(m_saving, std::move(result)); }
    void endLoad(ProjectResult<CreatorProject> result) { end(m_loading, std::move(result)); }

private:
    template <class Result>
    static QFuture<Result> begin(QPromise<Result>& promise)
    {
        // A fresh promise replaces the former one, so one save and one load can be pending at a
        // time. A test has to end a save before the next can begin.
        promise = QPromise<Result>();
        promise.start();
        return promise.future();
    }
    template <class Result>
    static void end(QPromise<Result>& promise, Result result)
    {
        // The result has to go in before finish(), because a finished future takes no more. A
        // failure is an ordinary result here, too.
        promise.addResult(std::move(result));
        promise.finish();
        for (int i = 0; i < 5; ++i) // one errand may begin another
            QCoreApplication::processEvents();
    }

    QPromise<ProjectResult<void>> m_saving;
    QPromise<ProjectResult<CreatorProject>> m_loading;
};

const ProjectProblem noSpace{Status::failed, "Kein Platz."};

class Sessions : public Test
{
protected:
    Sessions()
    {
        QObject::connect(&session, &ProjectSession::dataChanged, [this] { ++changes; });
    }

    void rename(const QString& name)
    {
        session.change([&](CreatorProject& project) { project.name = name; });
    }
    /// Saves what is there, so that the session saves itself from now on.
    void enable()
    {
        // Even an untouched project is written by this call as long as it has not been saved
        // before. Tests that call enable() therefore count one save more than their own.
        session.save();
        repository->endSave();
        ASSERT_TRUE(session.enabled() && !session.dirty());
    }
    /// Does an errand to its end while the repository's is ended by `ending`.
    template <class Result>
    static Result finish(QCoro::Task<Result> task, const std::function<void()>& ending)
    {
        // The timer fires once waitFor runs the event loop, that is, while the task is already
        // waiting for the repository. Ending the errand beforehand would be too early, as nothing
        // would be pending.
        QTimer::singleShot(0, ending);
        return QCoro::waitFor(std::move(task));
    }
    std::vector<std::pair<Operation, Status>> traced() const
    {
        std::vector<std::pair<Operation, Status>> runs;
        // The first span of a record is the run itself; spans nested in it are left out.
        for (const auto& record : trace->records())
            runs.emplace_back(record.spans[0].operation, record.spans[0].status);
        return runs;
    }

    TestSurroundings surroundings;
    QTemporaryDir folder;
    std::shared_ptr<EditorTrace> trace = std::make_shared<EditorTrace>(surroundings);
    std::shared_ptr<PreferenceTitles> titles =
        std::make_shared<PreferenceTitles>(std::make_shared<Preferences>(folder.filePath("preferences")));
    std::shared_ptr<HeldRepository> repository = std::make_shared<HeldRepository>();
    // Declared after all it is built from, since members are initialised in this order. It is also
    // destroyed before them.
    ProjectSession session{surroundings, "/projects", titles, repository, trace};
    int changes = 0;
};

} // namespace

TEST_F(Sessions, EditBoard_Refused_ChangesAndCountsNothing)
{
    session.setData(sampleProject(1, 1));
    const qint64 revision = session.revision();

    // Returning false refuses the edit: the cleared floors are not kept, and only the trace shows
    // that something was tried.
    const bool refused = session.editBoard(Operation::moveCard, [](CreatorProject& project) {
        project.floors.clear();
        return false;
    });
    const auto added = session.editBoard(Operation::addCard, [](CreatorProject& project) {
        project.name = "Seen";
        // Whatever the edit returns is handed to the caller. Floor 1 and question 2 are taken, so
        // the next ID is 3.
        return std::optional(project.nextID);
    });

    EXPECT_FALSE(refused);
    EXPECT_EQ(added, 3);
    EXPECT_EQ(session.revision(), revision + 1);
    // One change comes from setData and one from the accepted edit.
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(session.data().floors.size(), 1);
    EXPECT_EQ(session.data().name, "Seen");
    EXPECT_THAT(traced(),
                ElementsAre(Pair(Operation::moveCard, Status::rejected), Pair(Operation::addCard, Status::ok)));
}

TEST_F(Sessions, UpdateStage_OfTheSameMembers_KeepsThePlace)
{
    session.setData(sampleProject(2, 4));
    ProjectFloor floor = session.data().floors[1];
    const QPointF place = floor.position;
    // The stage is updated from a copy that may hold an outdated place, so the colour is taken
    // over and the position is not.
    floor.position = {9, 9};
    floor.color = ThemeColor::iris;
    session.updateStage(floor);
    EXPECT_EQ(session.data().floors[1].color, CreatorFloorColor(ThemeColor::iris));
    EXPECT_EQ(session.data().floors[1].position, place);

    const qint64 revision = session.revision();
    // With other members than the stored floor the whole update is ignored. So is a change to a
    // question that does not exist; neither raises the revision.
    floor.members.removeLast();
    session.updateStage(floor);
    session.updateQuestion(99, [](CreatorQuestion& question) { question.seconds = 1; });
    EXPECT_EQ(session.revision(), revision);
    session.updateQuestion(3, [](CreatorQuestion& question) { question.seconds = 1; });
    EXPECT_EQ(session.data().questions.at(3)->seconds, 1);
    EXPECT_EQ(session.revision(), revision + 1);
}

TEST_F(Sessions, Changes_InABurst_EndInOneWrite)
{
    rename("a");
    enable();

    // Each change starts the pause anew. The last one is followed by 0.849 seconds without a
    // write, and the next 0.002 seconds bring it, so the pause is about 0.85 seconds and the three
    // names end in one save.
    for (const char* name : {"b", "c", "d"}) {
        surroundings.advance(0.3);
        rename(name);
    }
    surroundings.advance(0.849);
    EXPECT_EQ(repository->saves.size(), 1u);
    surroundings.advance(0.002);
    ASSERT_EQ(repository->saves.size(), 2u);
    EXPECT_EQ(repository->saves.back().name, "d");
    repository->endSave();

    rename("e");
    surroundings.advance(0.9);
    EXPECT_EQ(repository->saves.size(), 3u);
    repository->endSave();
}

TEST_F(Sessions, NewProject_IsWrittenFromItsFirstQuestionOn)
{
    // A name alone does not get a new project written, however long it waits. Once there is a
    // question, the usual pause is enough, without any call of save().
    rename("a");
    surroundings.advance(10);
    EXPECT_TRUE(repository->saves.empty()) << "its author may still open another one";
    session.setData(sampleProject(1, 1));
    surroundings.advance(0.9);
    ASSERT_EQ(repository->saves.size(), 1u);
    repository->endSave();
    EXPECT_TRUE(session.enabled());
    EXPECT_FALSE(session.dirty());
}

TEST_F(Sessions, Changes_WithoutAPause_AreWrittenWithinTenSeconds)
{
    enable();
    // The changes are 0.1 seconds apart for 9.5 seconds, so the pause after the last change does
    // not come about. A write has to begin nevertheless, on top of the one from enable().
    for (int i = 0; i < 95; ++i) {
        rename(QString::number(i));
        surroundings.advance(0.1);
    }
    ASSERT_EQ(repository->saves.size(), 2u);
    EXPECT_GT(repository->saves.back().name.toInt(), 70) << "what is written is what there is by then";
    repository->endSave();
    // The names given after that write began are still unsaved, so one more save follows once it
    // has ended.
    surroundings.advance(0.9);
    EXPECT_EQ(repository->saves.size(), 3u);
    repository->endSave();
}

TEST_F(Sessions, Save_FailedOnce_IsTriedAgainUntilItGoesWellAndSaidOnce)
{
    enable();
    rename("a");
    surroundings.advance(0.9);
    repository->endSave(tl::unexpected(noSpace));
    EXPECT_EQ(session.failure(), "Speichern fehlgeschlagen. Kein Platz.");
    // Emptying the message stands for a user who has read it. The retries that follow fail in the
    // same way and must not bring it back.
    session.setFailure({}); // read

    for (int tries = 1; tries <= 3; ++tries) {
        surroundings.advance(10);
        // The save from enable() and the first failed one make 2, so the retries bring the count
        // to 3, 4 and 5. The one that succeeds is the sixth, and 100 quiet seconds add none.
        ASSERT_EQ(repository->saves.size(), 2u + tries);
        repository->endSave(tl::unexpected(noSpace));
        EXPECT_EQ(session.failure(), "");
    }
    surroundings.advance(10);
    repository->endSave();
    EXPECT_FALSE(session.dirty());
    surroundings.advance(100);
    EXPECT_EQ(repository->saves.size(), 6u);
}

TEST_F(Sessions, Change_WhileAWriteIsInProgress_StaysDirtyAndIsWrittenAfterIt)
{
    rename("a");
    session.save();
    EXPECT_TRUE(session.writing());
    rename("b");
    // While a write is pending, further calls start nothing; the two here merge into one write
    // that follows.
    session.save();
    session.save();
    EXPECT_EQ(repository->saves.size(), 1u);

    // Ending the first write starts the next by itself. The first one held "a", so the session has
    // to stay dirty although that write went well.
    repository->endSave();
    EXPECT_TRUE(session.dirty());
    ASSERT_EQ(repository->saves.size(), 2u);
    EXPECT_EQ(repository->saves.back().name, "b");
    repository->endSave();
    EXPECT_FALSE(session.dirty());
    EXPECT_FALSE(session.writing());
    EXPECT_EQ(repository->saves.size(), 2u) << "nothing is left for the third";
}

TEST_F(Sessions, Save_Fails_KeepsTheChangesAndSaysWhy)
{
    rename("a");
    session.save();
    repository->endSave(tl::unexpected(noSpace));
    EXPECT_EQ(session.failure(), "Speichern fehlgeschlagen. Kein Platz.");
    EXPECT_TRUE(session.dirty());
    // The project is listed only once it has really been written.
    EXPECT_TRUE(session.index().empty());

    // Saving again by hand works after a failure, and success clears the message. A further call
    // finds nothing to write and begins no save.
    session.save();
    repository->endSave();
    EXPECT_EQ(session.failure(), "");
    EXPECT_FALSE(session.dirty());
    EXPECT_THAT(session.index(), ElementsAre(Pair(session.data().id, "a")));
    session.save();
    EXPECT_EQ(repository->saves.size(), 2u);
}

/// As two studios do that share a home.
TEST_F(Sessions, TwoOfOneProject_WritingInTurns_LoseNothingThatWasSaved)
{
    const auto store = std::make_shared<ProjectStore>();
    // Each call makes a session of its own on the same folder, with its own idea of what the file
    // holds.
    const auto open = [&](const QUuid& id) {
        auto opened = std::make_unique<ProjectSession>(surroundings, folder.path(), titles, store, trace);
        QCoro::waitFor(opened->open(id));
        EXPECT_TRUE(opened->enabled());
        return opened;
    };
    const auto write = [](ProjectSession& session, const QString& note) {
        session.updateQuestion(2, [&](CreatorQuestion& question) { question.authorNote = note; });
        QCoro::waitFor(session.save());
        EXPECT_FALSE(session.dirty());
        EXPECT_EQ(session.failure(), "");
    };
    const CreatorProject project = sampleProject(1, 1);
    ASSERT_TRUE(store->save(project, folder.path()).result());

    const auto staffRoom = open(project.id), classroom = open(project.id);
    QUuid from;
    QObject::connect(staffRoom.get(), &ProjectSession::wentApart, [&](const QUuid& before) { from = before; });
    // Both sessions have read the same state. The classroom writes first, so the staff room's
    // state is outdated when it writes, and it goes on under a new ID instead of replacing the
    // hour of work. From then on each writes to its own project.
    write(*classroom, "eine Stunde Arbeit");
    write(*staffRoom, "x");
    write(*classroom, "zwei Stunden Arbeit");
    write(*staffRoom, "xy");

    EXPECT_EQ(open(project.id)->data().questions.at(2)->authorNote, "zwei Stunden Arbeit");
    EXPECT_EQ(classroom->notice(), "");
    // The signal names the ID that the session had before, not the new one.
    EXPECT_EQ(from, project.id);
    EXPECT_THAT(staffRoom->notice().toStdString(), HasSubstr("„Flüsse Europas (andere Fassung)“"));
    EXPECT_EQ(open(staffRoom->data().id)->data().questions.at(2)->authorNote, "xy");
    // This session has opened neither project. It shares the titles with the others and so lists
    // both.
    EXPECT_THAT(session.index(), SizeIs(2));
}

TEST_F(Sessions, ReplacedByAnOlderCopy_WithNothingUnsaved_GoesOnAsAnotherProject)
{
    const auto store = std::make_shared<ProjectStore>();
    const CreatorProject project = sampleProject(1, 1);
    const QString file = ProjectRepository::document(folder.path(), project.id)->path();
    ASSERT_TRUE(store->save(project, folder.path()).result());
    const QByteArray older = readFile(file).value();
    ProjectSession open(surroundings, folder.path(), titles, store, trace);
    QCoro::waitFor(open.open(project.id));
    // The file changes before the session has written anything itself. The session keeps its ID
    // and does not split off.
    ASSERT_TRUE(writeFile(file, QByteArray(older).replace("\"seconds\":30", "\"seconds\":45")));
    QCoro::waitFor(open.look());
    EXPECT_EQ(open.data().id, project.id) << "nothing was written here, so it may well be a newer one";
    ASSERT_TRUE(writeFile(file, older));

    const auto write = [&](const QString& note) {
        open.updateQuestion(2, [&](CreatorQuestion& question) { question.authorNote = note; });
        QCoro::waitFor(open.save());
    };
    write("eine Stunde Arbeit");
    QCoro::waitFor(open.look());
    EXPECT_EQ(open.data().id, project.id);

    // Now the old bytes replace something this session has written. It has nothing unsaved, but
    // its work is no longer on disk, so leaving must not simply succeed: the session first stores
    // its state under a new ID and leaves the older file as it is.
    ASSERT_TRUE(writeFile(file, older));
    EXPECT_TRUE(QCoro::waitFor(DocumentExit().prepare(&open)));
    EXPECT_NE(open.data().id, project.id);
    EXPECT_NE(open.notice(), "");
    EXPECT_EQ(readFile(file).value(), older) << "somebody may have wanted it back";
    const auto kept = store->load(open.data().id, folder.path()).result();
    ASSERT_TRUE(kept);
    EXPECT_EQ(kept->questions.at(2)->authorNote, "eine Stunde Arbeit");
}

TEST_F(Sessions, Save_NameOfBlanks_IsListedAsUntitled)
{
    rename("  ");
    enable();
    EXPECT_THAT(session.index(), ElementsAre(Pair(_, "Unbenannt")));
}

TEST_F(Sessions, Open_StoredProject_TakesItsPlace)
{
    const CreatorProject stored = sampleProject(1, 2);
    // The opening is traced as part of this run, so the trace ends up with one record of two spans
    // rather than two records.
    const auto parent = trace->begin(Operation::editorOpen);
    session.open(stored.id, parent);
    EXPECT_TRUE(session.loading());
    // During a load neither a save nor a second opening gets through: one load is counted and no
    // save.
    session.save();
    session.open(stored.id);
    repository->endLoad(stored);

    EXPECT_TRUE(session.enabled());
    EXPECT_FALSE(session.dirty());
    EXPECT_EQ(session.data().id, stored.id);
    EXPECT_EQ(repository->loads, 1);
    EXPECT_TRUE(repository->saves.empty());
    ASSERT_EQ(trace->records().size(), 1u);
    const auto& spans = trace->records()[0].spans;
    ASSERT_EQ(spans.size(), 2u);
    EXPECT_EQ(spans[1].operation, Operation::projectOpen);
    EXPECT_EQ(spans[1].status, Status::ok);
}

TEST_F(Sessions, Open_WhatCannotBeTaken_LeavesTheSessionNew)
{
    // What meanwhile does happens while the load is pending, which is the moment when the draft
    // and the loaded project can collide.
    const auto failureAfter = [&](ProjectResult<CreatorProject> loaded, const std::function<void()>& meanwhile = {}) {
        session.open(QUuid::createUuid());
        if (meanwhile)
            meanwhile();
        repository->endLoad(std::move(loaded));
        EXPECT_FALSE(session.enabled() || session.loading());
        return session.failure();
    };
    CreatorProject quiz;
    // A project in this mode does not belong in the session, and it is reported like a damaged
    // one.
    quiz.mode = StudioMode::classic;
    EXPECT_EQ(failureAfter(tl::unexpected(noSpace)), "Öffnen fehlgeschlagen. Kein Platz.");
    EXPECT_EQ(failureAfter(quiz), "Öffnen fehlgeschlagen. Das Projekt ist beschädigt.");
    // The loaded project is fine here, but the draft was changed during the load. The draft wins,
    // since taking the project would discard that change.
    EXPECT_EQ(failureAfter(CreatorProject(), [&] { rename("a"); }),
              "Der Entwurf wurde inzwischen geändert. Bitte öffne das Projekt erneut.");
    EXPECT_THAT(traced(), ElementsAre(Pair(_, Status::failed), Pair(_, Status::corrupt), Pair(_, Status::rejected)));
}

TEST_F(Sessions, Open_InVainWhileAQuestionWasAdded_WritesTheQuestion)
{
    session.open(QUuid::createUuid());
    // The question arrives while the load is pending. After the load has failed, the automatic
    // save must still take place, or the question would remain unwritten.
    session.setData(sampleProject(1, 1));
    repository->endLoad(tl::unexpected(noSpace));
    surroundings.advance(0.9);
    ASSERT_EQ(repository->saves.size(), 1u);
    EXPECT_EQ(repository->saves.back().questions.size(), 1u);
    repository->endSave();
}

TEST_F(Sessions, Open_OverADraftThatCannotBeWritten_StaysWithTheDraftAsItWas)
{
    rename("Entwurf");
    session.open(QUuid::createUuid());
    // The draft has to be saved before it may be replaced. As that fails, no other project is
    // taken, and unlike in an enabled session no new attempt follows within 20 seconds.
    repository->endSave(tl::unexpected(noSpace));
    EXPECT_EQ(session.failure(), "Speichern fehlgeschlagen. Kein Platz.");
    surroundings.advance(20);
    EXPECT_EQ(repository->saves.size(), 1u);
    EXPECT_FALSE(session.enabled()) << "another one can still be opened in its place";
}

TEST_F(Sessions, Open_OverAnUnsavedDraft_WritesTheDraftFirst)
{
    rename("Entwurf");
    session.open(QUuid::createUuid());
    // The order is strict: the load begins only when the draft's save has ended well.
    ASSERT_EQ(repository->saves.size(), 1u);
    EXPECT_EQ(repository->loads, 0);
    repository->endSave();
    EXPECT_EQ(repository->loads, 1);
    EXPECT_TRUE(QCoro::waitFor(session.prepareExit())) << "nothing is unsaved, so nobody has to wait for the other one";
    repository->endLoad(CreatorProject());
    EXPECT_TRUE(session.enabled());
}

TEST_F(Sessions, Detach_WithUnsavedWork_LeavesItTheCurrentSession)
{
    session.attach(StudioMode::world);
    EXPECT_EQ(session.data().mode, StudioMode::world);
    // With nothing unsaved, detaching gives up the current session. After the change below it has
    // to stay current, so that the unsaved work can still be reached.
    session.detach();
    EXPECT_EQ(ProjectSession::current(), nullptr);

    session.attach(StudioMode::world);
    rename(" a ");
    session.detach();
    EXPECT_EQ(ProjectSession::current(), &session);
}

TEST_F(Sessions, Deleted_DuringAWrite_EndsQuietly)
{
    auto brief = std::make_unique<ProjectSession>(surroundings, "/projects", titles, repository, trace);
    brief->change([](CreatorProject& project) { project.name = "a"; });
    brief->save();
    // The second call waits for the write that is pending. When that ends, the session no longer
    // exists, so nothing may resume in it and the second write must not begin.
    brief->save();
    brief.reset();
    repository->endSave();
    EXPECT_EQ(repository->saves.size(), 1u);
}

TEST_F(Sessions, Quit_WithUnsavedProject_WritesItOrStays)
{
    DocumentExit documents;
    // Without a session, or with one that holds no changes, leaving is allowed at once and nothing
    // is written.
    EXPECT_TRUE(QCoro::waitFor(documents.prepare(nullptr)));
    EXPECT_TRUE(QCoro::waitFor(documents.prepare(&session)));
    EXPECT_TRUE(repository->saves.empty());

    rename("a");
    // A failed save makes prepare() answer false, so the work is not lost by leaving. The project
    // stays dirty, and the next attempt writes it again.
    EXPECT_FALSE(finish(documents.prepare(&session), [&] { repository->endSave(tl::unexpected(noSpace)); }));
    EXPECT_EQ(session.failure(), "Speichern fehlgeschlagen. Kein Platz.");
    EXPECT_TRUE(finish(documents.prepare(&session), [&] { repository->endSave(); }));
    EXPECT_EQ(repository->saves.size(), 2u);
}

TEST_F(Sessions, Quit_WithOtherDocuments_FlushesThemBeforeTheProject)
{
    DocumentExit documents;
    bool dirty = true, writes = false;
    int flushes = 0;
    // Succeeds or fails as writes says, and the document stays dirty after a failure.
    const auto flush = [&]() -> QCoro::Task<bool> {
        ++flushes;
        dirty = !writes;
        co_return writes;
    };
    const QUuid document = QUuid::createUuid();
    documents.add(document, {[] { return true; }, {}});
    // Adding under the same ID replaces the former entry. That one is dirty for good and has
    // nothing to flush it with, so the later success depends on its being gone.
    documents.add(document, {[&] { return dirty; }, flush});
    rename("a");

    // The other document could not be flushed, so the answer is no and the project is not even
    // tried.
    EXPECT_FALSE(QCoro::waitFor(documents.prepare(&session)));
    EXPECT_TRUE(repository->saves.empty());
    writes = true;
    // This attempt flushes the document and then waits for the project's save, which the
    // repository holds. A second attempt in the meantime is turned down without flushing anything,
    // so the count ends at 2.
    auto first = documents.prepare(&session);
    EXPECT_FALSE(QCoro::waitFor(documents.prepare(&session))) << "one runs already";
    EXPECT_TRUE(finish(std::move(first), [&] { repository->endSave(); }));
    EXPECT_EQ(flushes, 2);

    dirty = true;
    // The document is dirty again, but after its removal it is no longer asked.
    documents.remove(document);
    EXPECT_TRUE(QCoro::waitFor(documents.prepare(nullptr)));
}
