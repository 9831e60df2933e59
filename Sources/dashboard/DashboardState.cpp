/*
 * Holds what one account's dashboard shows and carries out its user's actions through the
 * workspace's store, preferences and sessions. refresh() replaces the index, from which
 * updateFeatured() copies the project that stands out; a new cover is first written by the store
 * and then shown by a refresh. The coroutines can outlive this object, so each holds a QPointer to
 * it and touches members after a wait only if it still exists. Reads of the index and the avatar
 * get the token of m_ending, which the destructor stops.
 */
#include "dashboard/DashboardState.h"

#include "dashboard/AccountDirectory.h"
#include "dashboard/DashboardPreferences.h"
#include "dashboard/WidgetBoards.h"
#include "platform/Tasks.h"

#include <QPointer>

using namespace Qt::StringLiterals;
using Status = EditorTrace::Status;

QString DashboardState::title(Page page, DashboardKind kind)
{
    switch (page) {
    case Page::home: return u"Dashboard"_s;
    case Page::projects: return u"Kreationen"_s;
    case Page::analytics: return u"Analytics"_s;
    case Page::groups: break;
    }
    return info(kind).groupTitle;
}

QString DashboardState::settingsTitle(Page page)
{
    switch (page) {
    case Page::home: return u"Dashboard anpassen"_s;
    case Page::analytics: return u"Analytics anpassen"_s;
    case Page::projects:
    case Page::groups: break;
    }
    return u"Theme anpassen"_s;
}

QList<DashboardState::Page> DashboardState::availablePages(DashboardKind kind, const PersonalStart& start)
{
    QList<Page> pages{Page::home};
    if (start.shows(WorkspaceTool::author))
        pages.append(Page::projects);
    if (start.shows(WorkspaceTool::analytics))
        pages.append(Page::analytics);
    // A personal dashboard has no groups, even if its start would show them.
    if (kind != DashboardKind::personal && start.shows(WorkspaceTool::groups))
        pages.append(Page::groups);
    return pages;
}

DashboardState::DashboardState(AccountWorkspace workspace, DashboardKind kind, QObject* parent)
    : QObject(parent), m_workspace(std::move(workspace)), m_kind(kind)
{
    // Whoever comes in sees the board that they start with, whichever they have looked at last.
    const auto start = m_workspace.preferences->get<QByteArray>(PersonalStart::key()).value_or(QByteArray());
    // A start that can't be read counts as none, and the stored study stays.
    const auto chosen = start.isEmpty() ? std::nullopt : PersonalStart::read(start);
    // `this->` is needed, as the local `study` hides the method of that name.
    if (const auto study = chosen ? chosen->study(kind) : std::nullopt; study && *study != this->study(kind))
        setStudy(*study, kind);
}

// Only asks the reads to stop and doesn't wait for them. A coroutine that resumes later finds its
// QPointer null.
DashboardState::~DashboardState() { m_ending.request_stop(); }

void DashboardState::restoreVisiblePage(const QList<Page>& pages)
{
    // Home is a sound retreat because availablePages() lists it for every start.
    if (!pages.contains(page()))
        setPage(Page::home);
}

QCoro::Task<> DashboardState::refresh()
{
    const auto run = m_workspace.trace->begin(EditorTrace::Operation::dashboardRefresh);
    const QPointer self(this);
    updateFeatured(); // whoever comes back sees what they had opened
    const auto reading = m_workspace.store->index(m_ending.get_token());
    const ProjectResult<DashboardIndex> index = co_await reading;
    // Comes before the check of `self`, so the run is finished even if the dashboard has gone.
    run->finish(index ? index->readStatus() : index.error().status);
    if (!self)
        co_return;
    // After a failure the former index stays, and with it the projects that are shown.
    if (!index) {
        setError(index.error().sentence);
        co_return;
    }
    m_index = *index;
    // m_featured is a copy, so it must be taken again from the new index. Loaded is set last:
    // whoever hears loadedChanged finds both in place.
    updateFeatured();
    setLoaded(true);
}

void DashboardState::setFocused(const QUuid& project)
{
    m_focused = project;
    updateFeatured();
}

void DashboardState::updateFeatured()
{
    const auto focused = std::find_if(projects().begin(), projects().end(),
                                      [this](const DashboardProject& project) { return project.id == m_focused; });
    // An id that isn't in the index is kept in m_focused, so a project just made stands out once a
    // refresh brings it. Until then the first one does, which is the one changed last; an empty
    // list gives a default project.
    m_featured = focused == projects().end() ? projects().value(0) : *focused;
}

void DashboardState::editor(const std::optional<QUuid>& project, StudioMode mode, Enter enter)
{
    if (loading())
        return;
    const auto session = m_workspace.makeSession();
    session->change([mode](CreatorProject& data) { data.mode = mode; });
    // A new project needs no reading: it is entered at once, and m_loading stays false.
    if (!project) {
        m_focused = session->data().id;
        enter(session);
        return;
    }
    // Read from a fast disk a project could be entered before the click on it has been dealt with.
    m_loading = true;
    // Copies the session and the callback, as both parameters and locals are gone when the queued
    // call runs.
    const auto begin = [=, this] { detach(open(session, *project, enter)); };
    // With this object as its context, the call is dropped if the object is destroyed first.
    QMetaObject::invokeMethod(this, begin, Qt::QueuedConnection);
}

QCoro::Task<> DashboardState::open(std::shared_ptr<ProjectSession> session, QUuid project, Enter enter)
{
    const QPointer self(this);
    const auto opening = session->open(project, m_workspace.trace->begin(EditorTrace::Operation::editorOpen));
    co_await opening;
    if (!self)
        co_return;
    if (session->enabled()) {
        m_focused = project; // while it is still seen, the page that is left stays as it was
        enter(session);
    } else {
        setError(session->failure());
    }
    // enter() may have destroyed this object, so it is asked for again. Success and failure both
    // end here, or editor() would ignore every later request.
    if (self)
        m_loading = false;
}

QCoro::Task<> DashboardState::loadAvatar()
{
    constexpr int shownSize = 192; // pixels
    const QPointer self(this);
    const auto reading = m_workspace.store->thumbnail(m_workspace.store->avatar(), {}, shownSize, m_ending.get_token());
    const QImage avatar = co_await reading;
    if (self)
        m_avatar = avatar;
}

QCoro::Task<ProjectResult<void>> DashboardState::removeAvatar()
{
    const QPointer self(this);
    const auto removing = m_workspace.store->removeAvatar();
    const ProjectResult<void> removed = co_await removing;
    // The picture goes only after the store has removed it. The caller gets the result even if the
    // dashboard is gone.
    if (self && removed)
        m_avatar = QImage();
    co_return removed;
}

QCoro::Task<ProjectResult<void>> DashboardState::importPhoto(QUrl picture, std::optional<QUuid> project)
{
    const QPointer self(this);
    DashboardStore& store = *m_workspace.store;
    const auto importing = project ? store.importPhoto(picture, *project) : store.importAvatar(picture);
    const ProjectResult<void> imported = co_await importing;
    if (!self || !imported)
        co_return imported;
    // A cover belongs to a project and comes with the index, while the account's picture is loaded
    // by itself.
    const auto showing = project ? refresh() : loadAvatar();
    co_await showing;
    // Raised after the refresh, so that views which load the picture again already have the new
    // index. The avatar needs no such number, because its image itself is replaced.
    if (self && project)
        m_imageRevision = m_imageRevision + 1;
    co_return imported;
}

QCoro::Task<ProjectResult<void>> DashboardState::applyCover(std::optional<DashboardCover> cover, QUuid project)
{
    const QPointer self(this);
    const auto applying = cover ? m_workspace.store->select(*cover, project) : m_workspace.store->usePhoto(project);
    const ProjectResult<void> applied = co_await applying;
    if (!self || !applied)
        co_return applied;
    // If this refresh fails, `error` tells it; the result returned is still that of the cover.
    const auto refreshing = refresh();
    co_await refreshing;
    co_return applied;
}

QByteArray DashboardState::storedStudies() const
{
    return m_workspace.preferences->get<QByteArray>(DashboardStudySelection::key()).value_or(QByteArray());
}

DashboardStudy DashboardState::study(DashboardKind kind) const { return m_studies.current(storedStudies(), kind); }

void DashboardState::setStudy(DashboardStudy study, DashboardKind kind)
{
    // Kept to compare with the study after select(). The preferences are written only if the bytes
    // differ, and the signal is sent only if the current study does.
    const DashboardStudy before = this->study(kind);
    const QByteArray stored = storedStudies();
    if (const QByteArray changed = m_studies.select(study, stored, kind); changed != stored)
        m_workspace.preferences->set(DashboardStudySelection::key(), changed);
    if (this->study(kind) != before)
        emit studyChanged();
}

bool DashboardState::needsFirstVisit() const
{
    // Something of another type was not written by this studio, but it was written.
    const auto holdsSomething = [this](const QString& key) {
        const Preferences& preferences = *m_workspace.preferences;
        // An empty array counts as nothing. A value of another type gives no array at all, which
        // is unequal to an empty one and so counts as something.
        return preferences.contains(key) && preferences.get<QByteArray>(key) != QByteArray();
    };
    // Projects or preferences that can't be read also speak against a first visit, for the user
    // may have work in them.
    return loaded() && projects().isEmpty() && unreadable() == 0 && m_workspace.preferences->readable()
           && !holdsSomething(PersonalStart::key())
           && !holdsSomething(DashboardStudySelection::key()) && !holdsSomething(DashboardPreferences::key())
           && !WidgetBoards::areStored(*m_workspace.preferences);
}

QString DashboardState::finishFirstVisit(const PersonalStart& start)
{
    // Asked again here, since something may have been stored after the choice was offered.
    if (!needsFirstVisit())
        return sentence(AccountDirectory::Problem::stale);
    Preferences& preferences = *m_workspace.preferences;
    preferences.set(PersonalStart::key(), start.encoded());
    // The study waits until the start has been written. Stored earlier, it would make
    // needsFirstVisit() false and bar a second try after a failure.
    const auto written = preferences.flush();
    if (written) {
        if (const auto study = start.study(m_kind))
            setStudy(*study, m_kind);
        return {};
    }
    preferences.remove(PersonalStart::key()); // so that it can be tried again
    return sentence(written.error());
}
