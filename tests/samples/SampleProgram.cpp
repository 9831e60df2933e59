#include "samples/SampleProgram.h"

#include "support/Places.h"

StudioInstallation SampleProgram::place() const
{
    StudioInstallation place;
    place.target = m_installed ? QString::fromUtf8(places::bundle) : QDir::tempPath() + QStringLiteral("/Tavvel.app");
    place.inUse = [] { return true; };
    return place;
}

StudioInstallCommands* SampleProgram::installation()
{
    if (!m_installation)
        m_installation.emplace(m_session, place(), QString::fromUtf8(places::bundle));
    return &*m_installation;
}

StudioUpdates* SampleProgram::updates()
{
    if (!m_updates)
        m_updates.emplace(m_preferences, m_surroundings, place(), QString::fromUtf8(places::bundle));
    return &*m_updates;
}
