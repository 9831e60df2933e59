/*
 * Turns calls from views into work on m_dashboard. Changes to covers and the avatar are detached
 * through perform(), which awaits them and reports a failure, so callers get no result. Apart from
 * the constructor's handler, what uses m_dashboard expects it to be set.
 */
#include "dashboard/views/DashboardActions.h"

#include "platform/FileManager.h"
#include "platform/Tasks.h"

DashboardActions::DashboardActions(QObject* parent) : QObject(parent)
{
    connect(this, &DashboardActions::dashboardChanged, this, [this] {
        if (m_dashboard)
            detach(m_dashboard->loadAvatar());
    });
}

QList<DashboardCoverEntry> DashboardActions::covers()
{
    QList<DashboardCoverEntry> entries;
    for (const DashboardCover cover : records::allCases<DashboardCover>)
        entries.append({records::textOf(cover), title(cover), url(cover)});
    return entries;
}

QCoro::Task<> DashboardActions::perform(QCoro::Task<ProjectResult<void>> work)
{
    // Held weakly and apart from m_dashboard: during the wait the dashboard may be deleted or
    // exchanged, and the error belongs to the one where the work began.
    const QPointer dashboard = m_dashboard;
    const ProjectResult<void> done = co_await work;
    if (dashboard && !done && done.error().status != EditorTrace::Status::cancelled)
        dashboard->setError(done.error().sentence);
}

void DashboardActions::chooseCover(const QString& cover, const QUuid& project)
{
    if (const auto known = records::named<DashboardCover>(cover.toStdString()))
        detach(perform(m_dashboard->applyCover(*known, project)));
}

void DashboardActions::restoreCover(const QUuid& project) { detach(perform(m_dashboard->applyCover({}, project))); }

void DashboardActions::importCover(const QUrl& picture, const QUuid& project)
{
    detach(perform(m_dashboard->importPhoto(picture, project)));
}

// The empty project id is what sets this apart from importCover().
void DashboardActions::importAvatar(const QUrl& picture) { detach(perform(m_dashboard->importPhoto(picture, {}))); }

void DashboardActions::removeAvatar() { detach(perform(m_dashboard->removeAvatar())); }

void DashboardActions::showFolder(const QUuid& project)
{
    showInFileManager(m_dashboard->workspace().projects + u'/' + uuidText(project));
}

int DashboardActions::place(const QUuid& project) const
{
    const auto& projects = m_dashboard->projects();
    const auto found =
        std::find_if(projects.begin(), projects.end(), [&](const DashboardProject& each) { return each.id == project; });
    return found == projects.end() ? 0 : int(found - projects.begin()) + 1;
}

void DashboardActions::featureNext(int places)
{
    const auto& projects = m_dashboard->projects();
    const int now = place(m_dashboard->featured().id), count = int(projects.size());
    // Adding count keeps the index from going negative for up to count steps back: from the first
    // of 5 projects, places -1 gives (0 - 1 + 5) % 5 = 4, the last. With no projects place() is 0,
    // so nothing is divided by zero.
    if (now > 0)
        m_dashboard->setFocused(projects[(now - 1 + places + count) % count].id);
}
