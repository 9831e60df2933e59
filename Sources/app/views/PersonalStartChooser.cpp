/*
 * Lets a view edit a copy of the stored personal start and writes it back only while the
 * preferences still hold the bytes read at opening. setDashboard() has to come first: it reads
 * those bytes and makes the draft that the setters need. Each setter goes through edit(), and the
 * draft's changed signal is passed on to the view. Storing also turns the dashboard to its home
 * page.
 */
#include "app/views/PersonalStartChooser.h"

using namespace Qt::StringLiterals;
using Launch = PersonalStart::Launch;
using Destination = PersonalStart::Destination;
using Role = PersonalStart::Role;

void PersonalStartChooser::setDashboard(DashboardState* dashboard)
{
    // A null dashboard is ignored, so the draft and the bytes read for the last one stay.
    if (m_dashboard == dashboard || !dashboard)
        return;
    m_dashboard = dashboard;
    m_original = stored();
    const auto start = PersonalStart::read(m_original);
    // Bytes that can't be read are edited as a default start, but store() then refuses, so they
    // are not overwritten.
    m_readable = start.has_value();
    m_draft = std::make_unique<PersonalStartDraft>(start.value_or(PersonalStart()), dashboard->kind());
    connect(m_draft.get(), &PersonalStartDraft::changed, this, &PersonalStartChooser::changed);
    emit opened();
    emit changed();
}

QByteArray PersonalStartChooser::stored() const
{
    return m_dashboard->workspace().preferences->get<QByteArray>(PersonalStart::key()).value_or(QByteArray());
}

QString PersonalStartChooser::title() const
{
    return !m_dashboard || personal() ? u"Dein persönlicher Start"_s : u"Werkzeuge · "_s + info(m_dashboard->kind()).title;
}

QStringList PersonalStartChooser::roles()
{
    QStringList titles;
    for (const Role role : records::allCases<Role>)
        titles.append(::title(role));
    return titles;
}

QStringList PersonalStartChooser::launches()
{
    return {u"Auswahl mit Animation"_s, u"Auswahl ohne Animation"_s, u"Direkt zur Startansicht"_s};
}

QStringList PersonalStartChooser::areas() const
{
    // The suggestion takes index 0, so area() and setArea() shift by one: Destination(0) is area
    // 1. This holds while the destinations count up from 0 in the order of allCases.
    QStringList areas{u"Vorschlag · "_s + records::textOf(study(choice().suggestion()))};
    for (const Destination destination : records::allCases<Destination>)
        areas.append(records::textOf(study(destination)));
    return areas;
}

bool PersonalStartChooser::hasRole(int role) const { return choice().roles.contains(Role(role)); }

void PersonalStartChooser::edit(const std::function<void(PersonalStart&)>& change)
{
    PersonalStart start = choice();
    change(start);
    m_draft->setStart(start);
}

void PersonalStartChooser::setRole(int role, bool chosen)
{
    edit([&](PersonalStart& start) {
        if (chosen)
            start.roles.insert(Role(role));
        else
            start.roles.erase(Role(role));
    });
}

int PersonalStartChooser::launch() const { return int(choice().launch.value_or(Launch::animated)); }

void PersonalStartChooser::setLaunch(int launch)
{
    edit([&](PersonalStart& start) { start.launch = Launch(launch); });
}

int PersonalStartChooser::area() const { return choice().preferred ? int(*choice().preferred) + 1 : 0; }

void PersonalStartChooser::setArea(int area)
{
    edit([&](PersonalStart& start) {
        start.preferred = area == 0 ? std::nullopt : std::optional(Destination(area - 1));
    });
}

QString PersonalStartChooser::start() const { return records::textOf(study(choice().start())); }

bool PersonalStartChooser::learning() const { return choice().start() == Destination::learning; }

bool PersonalStartChooser::save() { return store(choice()); }

// After a failed save, or when something is stored already, this succeeds without writing. Only an
// empty entry gets the default start.
bool PersonalStartChooser::skip() { return m_failed || !stored().isEmpty() || store({}); }

bool PersonalStartChooser::store(const PersonalStart& start)
{
    if (!m_readable || stored() != m_original) {
        m_failed = true;
        emit failedChanged();
        return false;
    }
    m_dashboard->workspace().preferences->set(PersonalStart::key(), start.encoded());
    // A start that names no study for this kind of dashboard leaves the current one.
    if (const auto study = start.study(m_dashboard->kind()))
        m_dashboard->setStudy(*study, m_dashboard->kind());
    m_dashboard->setPage(DashboardState::Page::home);
    return true;
}
