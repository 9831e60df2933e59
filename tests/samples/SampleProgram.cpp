/*
 * Sets up installing and updating for a built bundle, once with a target in the temporary folder
 * and once with the bundle itself as the target.
 */
#include "samples/SampleProgram.h"

#include "support/Places.h"

namespace {

const QString bundle = QString::fromUtf8(places::bundle);

StudioInstallation installedAt(const QString& target, const bool& alone)
{
    StudioInstallation installation;
    installation.target = target;
    // Holds a reference, so a later change of `alone` counts at the next call. The bool must
    // outlive the installation.
    installation.inUse = [&alone] { return !alone; };
    return installation;
}

StudioInstallation elsewhere(const bool& alone)
{
    return installedAt(QDir::tempPath() + QStringLiteral("/Tavvel.app"), alone);
}

} // namespace

SampleProgram::SampleProgram(QObject* parent)
    : QObject(parent),
      m_installation(m_session, elsewhere(m_alone), bundle),
      m_updates(m_preferences, m_surroundings, elsewhere(m_alone), bundle),
      m_installedUpdates(m_preferences, m_surroundings, installedAt(bundle, m_alone), bundle)
{
}
