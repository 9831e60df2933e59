#include "dashboard/views/DashboardPages.h"

#include "VelariUI/Symbols/Symbol.h"

using Page = DashboardState::Page;

void DashboardPages::setDashboard(DashboardState* dashboard)
{
    if (m_dashboard == dashboard)
        return;
    if (m_dashboard)
        m_dashboard->workspace().preferences->disconnect(this);
    m_dashboard = dashboard;
    if (dashboard)
        dashboard->workspace().preferences->watch(PersonalStart::key(), this, [this] { follow(); });
    follow();
}

/// A page that is no longer there is left.
void DashboardPages::follow()
{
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
    case Page::groups: break;
    }
    return VelariSymbol::people();
}
