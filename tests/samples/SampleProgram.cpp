#include "samples/SampleProgram.h"

#include "support/Places.h"

namespace {

const QString bundle = QString::fromUtf8(places::bundle);

StudioInstallation installedAt(const QString& target)
{
    StudioInstallation installation;
    installation.target = target;
    installation.inUse = [] { return true; };
    return installation;
}

StudioInstallation elsewhere() { return installedAt(QDir::tempPath() + QStringLiteral("/Tavvel.app")); }

} // namespace

SampleProgram::SampleProgram(QObject* parent)
    : QObject(parent),
      m_installation(m_session, elsewhere(), bundle),
      m_updates(m_preferences, m_surroundings, elsewhere(), bundle),
      m_installedUpdates(m_preferences, m_surroundings, installedAt(bundle), bundle)
{
}
