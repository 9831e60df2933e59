/*
 * Holds the open project and decides when it is written. Every edit ends in changed, which raises
 * the revision and, once the project saves itself, moves the time of a delayed save; the project
 * is dirty while the revision differs from the one written last. save lets one write run at a
 * time, and a write that finds the document changed by others goes on under a new id. The session
 * may be destroyed during any wait, so after a co_await its members are touched only once a
 * QPointer has been checked.
 */
#include "model/ProjectSession.h"

#include "platform/Tasks.h"

#include <QPointer>

using namespace Qt::StringLiterals;
using Status = EditorTrace::Status;

namespace {

// In seconds. The writing itself takes a while too; together that is less than ten.
constexpr double quietBeforeSave = 0.85;
constexpr double longestUnsaved = 8;

// Turns null by itself when the session is destroyed.
QPointer<ProjectSession> currentSession;

} // namespace

ProjectSession::ProjectSession(Surroundings& surroundings, QString projects, std::shared_ptr<ProjectTitles> titles,
                               std::shared_ptr<ProjectRepository> repository, std::shared_ptr<EditorTrace> trace,
                               QObject* parent)
    : QObject(parent),
      m_surroundings(surroundings),
      m_projects(std::move(projects)),
      m_titles(std::move(titles)),
      m_repository(std::move(repository)),
      m_trace(std::move(trace))
{
}

ProjectSession::~ProjectSession() = default;

ProjectSession* ProjectSession::current() { return currentSession; }

void ProjectSession::attach(StudioMode mode)
{
    currentSession = this;
    // This counts as a change and makes even an empty project dirty; needsFlush sees to it that
    // such a one isn't written.
    if (!m_enabled)
        change([mode](CreatorProject& project) { project.mode = mode; });
}

void ProjectSession::detach()
{
    if (needsFlush())
        return;
    if (m_shared)
        m_shared->stop();
    if (currentSession == this)
        currentSession = nullptr;
}

void ProjectSession::setData(CreatorProject data)
{
    m_data = std::move(data);
    ++m_boardRevision;
    changed();
}

void ProjectSession::changed()
{
    // Counted before the signal, so that whoever hears dataChanged already sees the new revision.
    count(m_revision + 1, m_saved);
    emit dataChanged();
    // What is changed during loading is neither sent nor scheduled here; open schedules the save
    // afterwards.
    if (m_loading)
        return;
    if (m_shared)
        m_shared->requestSync();
    if (savesItself())
        scheduleSave();
}

void ProjectSession::scheduleSave()
{
    const double now = m_surroundings.uptime();
    const bool first = !std::exchange(m_saveScheduled, true);
    if (first)
        m_saveLatest = now + longestUnsaved;
    // With a first change at 100 s the save is due at 100.85 and at 108 at the latest. A change at
    // 100.5 moves it to 101.35, one at 107.6 only to 108, not 108.45.
    m_saveDue = std::min(now + quietBeforeSave, m_saveLatest);
    // One task waits for all changes; the later ones only move m_saveDue.
    if (first)
        ::detach(saveWhenDue());
}

QCoro::Task<> ProjectSession::saveWhenDue()
{
    const QPointer self(this);
    // The due time may have moved during the wait: woken at 100.85 with 101.35 now due, it waits
    // another half second.
    while (m_surroundings.uptime() < m_saveDue) {
        const QFuture<void> waiting = m_surroundings.after(m_saveDue - m_surroundings.uptime());
        co_await waiting;
        if (!self)
            co_return;
    }
    // Cleared before saving, so that a change made during the write schedules a save of its own.
    m_saveScheduled = false;
    const auto saving = save();
    co_await saving;
}

void ProjectSession::replaceQuestion(qint64 id, Shared<CreatorQuestion> question)
{
    const auto& questions = std::as_const(m_data).questions;
    const auto place = questions.find(id);
    if (place == questions.end() || records::Codec<Shared<CreatorQuestion>>::same(place->second, question))
        return;
    // Unlike change and setData this leaves m_boardRevision as it is.
    m_data.questions.at(id).swap(question);
    changed();
}

/// A full disk gets room again, and a drive comes back, without anything being changed here.
QCoro::Task<> ProjectSession::saveAgainLater()
{
    if (std::exchange(m_secondTryScheduled, true))
        co_return;
    const QPointer self(this);
    const QFuture<void> waiting = m_surroundings.after(longestUnsaved);
    co_await waiting;
    if (!self)
        co_return;
    m_secondTryScheduled = false;
    // Nothing to do if it has been saved meanwhile, or if a running or scheduled save will see to
    // it.
    if (!dirty() || !savesItself() || m_writing || m_saveScheduled)
        co_return;
    // If this fails too, write schedules the next try, so they go on about every eight seconds
    // while something is unsaved.
    const auto saving = save(Try::again);
    co_await saving;
}

void ProjectSession::updateStage(const ProjectFloor& floor)
{
    const auto stored = std::find_if(m_data.floors.cbegin(), m_data.floors.cend(),
                                     [&](const ProjectFloor& candidate) { return candidate.id == floor.id; });
    // Other members mean that the stage was rebuilt since the caller took its copy, which is then
    // dropped.
    if (stored == m_data.floors.cend() || stored->members != floor.members)
        return;
    change([&, index = stored - m_data.floors.cbegin()](CreatorProject& project) {
        // The place on the board stays the project's own; the one in the given floor is ignored.
        const QPointF position = project.floors[index].position;
        project.floors[index] = floor;
        project.floors[index].position = position;
    });
}

bool ProjectSession::needsFlush() const
{
    // A project never saved or opened, with no name, floors, questions or rules of its own, isn't
    // worth a file, though attach has made it dirty.
    const bool untouched = m_data.name.trimmed().isEmpty() && m_data.floors.isEmpty() && m_data.questions.empty()
                           && m_data.quizRules == CreatorQuizRules();
    return (m_enabled || !untouched) && (dirty() || m_writing);
}

QCoro::Task<> ProjectSession::save(Try which)
{
    if (m_loading)
        co_return;
    set(m_enabled, true, &ProjectSession::enabledChanged);
    const QPointer self(this);
    // A loop, because several may wait for the same write: the first to go on can start another,
    // and the rest must wait again.
    while (m_writing) {
        const QFuture<void> written = m_written.future();
        co_await written;
        if (!self)
            co_return;
    }
    // A project without unsaved changes is still written if the titles don't list it yet.
    if (!dirty() && index().contains(m_data.id))
        co_return;
    const auto writing = write(which);
    co_await writing;
}

QCoro::Task<> ProjectSession::write(Try which)
{
    const auto run = m_trace->begin(EditorTrace::Operation::projectSave);
    // A promise finishes only once, so each write needs a new one.
    m_written = QPromise<void>();
    m_written.start();
    set(m_writing, true, &ProjectSession::writingChanged);
    // Copy and revision belong together, for editing goes on during the write.
    CreatorProject written = m_data;
    qint64 revision = m_revision;

    const QPointer self(this);
    const auto saving = m_repository->save(written, document());
    ProjectResult<void> saved = co_await saving;
    // The document holds something this session hasn't seen. goApart gives the project a new id,
    // so document() leads to another file, and its change raises the revision, so copy and
    // revision are taken again.
    if (self && !saved && saved.error().changed) {
        goApart();
        written = m_data;
        revision = m_revision;
        const auto savingApart = m_repository->save(written, document());
        saved = co_await savingApart;
    }
    if (!self)
        co_return;

    if (saved) {
        m_titles->record(written.mode, written.id, written.name);
        // Only the revision that was copied counts as saved: if 7 was written and the project is
        // at 8 by now, it stays dirty.
        count(m_revision, revision);
        setFailure({});
    } else {
        if (which == Try::first)
            setFailure(u"Speichern fehlgeschlagen. "_s + saved.error().sentence);
        ::detach(saveAgainLater());
    }
    run->finish(saved ? Status::ok : saved.error().status);
    set(m_writing, false, &ProjectSession::writingChanged);
    // Finished after m_writing is false, or those waiting in save would find a write still
    // running.
    m_written.finish();
}

QCoro::Task<> ProjectSession::look()
{
    const auto rests = [this] { return m_enabled && !m_loading && !m_writing && !dirty(); }; // a save looks by itself
    const bool onlyRead = m_revision == m_read; // then another computer may have sent what its user has written since
    if (!rests() || onlyRead || !m_document)
        co_return;
    const QPointer self(this);
    const auto looking = m_repository->lost(m_data, m_document);
    const bool lost = co_await looking;
    // Asked again, because an edit or a save may have begun during the look; its own write then
    // finds out.
    if (!self || !lost || !rests())
        co_return;
    goApart();
    const auto saving = save();
    co_await saving;
}

// Keeps the same document while the path stays the same, since it knows what was seen of the file.
// A new id, as after goApart, gets a fresh one.
const ProjectDocument& ProjectSession::document()
{
    auto document = ProjectRepository::document(m_projects, m_data.id);
    if (!m_document || m_document->path() != document->path())
        m_document = std::move(document);
    return m_document;
}

void ProjectSession::goApart()
{
    const QUuid from = m_data.id;
    const QString name = m_data.name.trimmed().isEmpty() ? u"Unbenannt"_s : m_data.name.trimmed();
    const QString apart = name + u" (andere Fassung)"_s;
    // Stopped before the change below, which would otherwise ask a running link to sync under the
    // new id.
    if (m_shared)
        m_shared->stop();
    change([&](CreatorProject& project) {
        project.id = QUuid::createUuid();
        project.name = apart;
    });
    emit wentApart(from, m_data.id);
    setNotice(u"„%1“ wurde inzwischen an anderer Stelle geändert. Was du hier änderst, steht jetzt in „%2“."_s.arg(
        name, apart));
}

QCoro::Task<> ProjectSession::open(QUuid id, std::shared_ptr<EditorTrace::Run> parent)
{
    // Opens only into a fresh session; one that is loading, enabled or has floors stays as it is,
    // without a message.
    if (m_loading || m_enabled || !m_data.floors.isEmpty())
        co_return;
    const auto run = m_trace->begin(EditorTrace::Operation::projectOpen);
    set(m_loading, true, &ProjectSession::loadingChanged);

    const QPointer self(this);
    const auto loading = load(id);
    const Status status = co_await loading;
    if (!self)
        co_return;

    set(m_loading, false, &ProjectSession::loadingChanged);
    if (dirty() && savesItself()) // what was written meanwhile stays
        scheduleSave();
    if (parent)
        parent->child(*run, status);
    (parent ? parent : run)->finish(status);
}

QCoro::Task<Status> ProjectSession::load(QUuid id)
{
    const QPointer self(this);
    // Remembered to notice edits made during the waits below; setData would overwrite them.
    const qint64 revision = m_revision;
    if (needsFlush()) {
        // write and not save, which returns at once while m_loading is set.
        const auto writing = write();
        co_await writing;
        if (!self || !m_failure.isEmpty() || m_revision != revision)
            co_return Status::rejected;
    }

    const ProjectDocument document = ProjectRepository::document(m_projects, id);
    const auto reading = m_repository->load(id, document);
    ProjectResult<CreatorProject> read = co_await reading;
    if (!self)
        co_return Status::rejected;
    if (read && m_revision != revision) {
        setFailure(u"Der Entwurf wurde inzwischen geändert. Bitte öffne das Projekt erneut."_s);
        co_return Status::rejected;
    }
    // A project of another mode is refused like a damaged one.
    if (read && read->mode != m_data.mode)
        read = tl::unexpected(ProjectProblem::damaged());
    if (!read) {
        setFailure(u"Öffnen fehlgeschlagen. "_s + read.error().sentence);
        co_return read.error().status;
    }

    // The document that was read is kept, so that the next save can tell whether others have
    // written since.
    m_document = document;
    setData(std::move(*read));
    // setData has counted the loaded project as a change. At revision 3 it becomes 4, and saved
    // and read follow to 4, so nothing is dirty and look knows that it was only read.
    count(m_revision, m_revision);
    m_read = m_revision;
    setFailure({});
    set(m_enabled, true, &ProjectSession::enabledChanged);
    co_return Status::ok;
}

QCoro::Task<bool> ProjectSession::prepareExit()
{
    if (!needsFlush())
        co_return true;
    const QPointer self(this);
    const auto saving = save();
    co_await saving;
    // A session that is gone holds nothing back. Otherwise an edit made during the save, or a
    // failure still shown, refuses the exit.
    if (!self || (!needsFlush() && m_failure.isEmpty()))
        co_return true;
    emit exitRefused();
    co_return false;
}

// Both numbers are set only here, so dirtyChanged is emitted exactly when the answer of dirty()
// turns.
void ProjectSession::count(qint64 revision, qint64 saved)
{
    const bool was = dirty();
    m_revision = revision;
    m_saved = saved;
    if (was != dirty())
        emit dirtyChanged();
}

void ProjectSession::set(bool& flag, bool value, void (ProjectSession::*notify)())
{
    if (std::exchange(flag, value) != value)
        emit(this->*notify)();
}

void ProjectSession::setFailure(const QString& failure)
{
    if (std::exchange(m_failure, failure) != failure)
        emit failureChanged();
}

void ProjectSession::setNotice(const QString& notice)
{
    if (std::exchange(m_notice, notice) != notice)
        emit noticeChanged();
}

void ProjectSession::setShared(std::shared_ptr<SharedProjectLink> shared)
{
    if (std::exchange(m_shared, shared) != shared)
        emit sharedChanged();
}
