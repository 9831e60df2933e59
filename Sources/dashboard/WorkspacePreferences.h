#pragma once

#include "dashboard/PersonalStart.h"
#include "platform/Preferences.h"

/// The personal start of an account, as its preferences keep it. Whoever shows it watches `PersonalStart::key()`.
class WorkspacePreferences
{
public:
    static constexpr DashboardKind kind = DashboardKind::personal;

    explicit WorkspacePreferences(std::shared_ptr<Preferences> preferences) : m_preferences(std::move(preferences)) {}

    /// Nothing when something is stored that can't be read.
    std::optional<PersonalStart> parsed() const
    {
        return PersonalStart::read(m_preferences->get<QByteArray>(PersonalStart::key()).value_or(QByteArray()));
    }
    PersonalStart selection() const { return parsed().value_or(PersonalStart()); }
    void set(const PersonalStart& start) { m_preferences->set(PersonalStart::key(), start.encoded()); }

private:
    std::shared_ptr<Preferences> m_preferences;
};
