/*
 * Answers what a view asks about a dashboard: which pages it has, which home pages can be chosen,
 * and what they are called. No answer is kept here; the getters ask the dashboard and its stored
 * preferences again, so follow() only has to put the visible page right and emit changed().
 * Without a dashboard, the lists and titles come back empty.
 */
#include "dashboard/views/DashboardPages.h"

#include "VelariUI/Symbols/Symbol.h"

using Page = DashboardState::Page;

void DashboardPages::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    if (dashboard) {
        dashboard->workspace().preferences->watch(PersonalStart::key(), this, [this] { follow(); });
        connect(dashboard, &DashboardState::studyChanged, this, &DashboardPages::studyChanged);
    }
    follow();
    emit studyChanged();
}

/// A page that is no longer there is left.
void DashboardPages::follow()
{
    // Comes before changed(), so that views which read the pages on that signal find the visible
    // page already checked against the new list.
    if (m_dashboard)
        m_dashboard->restoreVisiblePage(DashboardState::availablePages(m_dashboard->kind(), start()));
    emit changed();
}

PersonalStart DashboardPages::start() const
{
    return m_dashboard ? WorkspacePreferences(m_dashboard->workspace().preferences).selection() : PersonalStart();
}

QList<int> DashboardPages::all() const
{
    QList<int> pages;
    if (m_dashboard)
        for (const Page page : DashboardState::availablePages(m_dashboard->kind(), start()))
            pages.append(int(page));
    return pages;
}

QStringList DashboardPages::studies() const
{
    QStringList names;
    if (!m_dashboard)
        return names;
    const PersonalStart start = this->start();
    // Both tools have to be shown; with only one of them, just a personal dashboard goes on to
    // offer its studies.
    const bool learners = start.shows(WorkspaceTool::groups) && start.shows(WorkspaceTool::analytics);
    if (learners || m_dashboard->kind() == DashboardKind::personal)
        for (const DashboardStudy study : ::studies(m_dashboard->kind()))
            names.append(records::textOf(study));
    // One name is no choice, so it gives an empty list; two or more are returned as they are.
    return names.size() > 1 ? names : QStringList();
}

QString DashboardPages::study() const
{
    return m_dashboard ? records::textOf(m_dashboard->study(m_dashboard->kind())) : QString();
}

void DashboardPages::setStudy(const QString& study)
{
    // A name that no study has is ignored, and the study stays as it was.
    if (const auto known = records::named<DashboardStudy>(study.toStdString()); known && m_dashboard)
        m_dashboard->setStudy(*known, m_dashboard->kind());
}

QString DashboardPages::title(int page) const
{
    return m_dashboard ? DashboardState::title(Page(page), m_dashboard->kind()) : QString();
}

QString DashboardPages::symbol(int page)
{
    switch (Page(page)) {
    case Page::home: return VelariSymbol::dashboard();
    case Page::projects: return VelariSymbol::layers();
    case Page::analytics: return VelariSymbol::analytics();
    // Groups share the last symbol with any number from QML that is no page.
    case Page::groups: break;
    }
    return VelariSymbol::people();
}
