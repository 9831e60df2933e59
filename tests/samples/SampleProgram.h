#pragma once

#include "app/installation/StudioInstallCommands.h"
#include "app/installation/StudioInstallSession.h"
#include "app/installation/StudioUpdates.h"
#include "platform/Preferences.h"
#include "platform/Surroundings.h"

#include <QDir>
#include <QtQml/qqml.h>

/// The studio that the build has made, as one that is installed or that lies elsewhere. Another one is running, so it
/// can't be installed.
class SampleProgram : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool installed MEMBER m_installed CONSTANT) // set at first
    Q_PROPERTY(StudioInstallCommands* installation READ installation CONSTANT)
    Q_PROPERTY(StudioUpdates* updates READ updates CONSTANT)

public:
    using QObject::QObject;

    StudioInstallCommands* installation();
    StudioUpdates* updates();

private:
    StudioInstallation place() const;

    bool m_installed = false;
    Surroundings m_surroundings;
    Preferences m_preferences{QDir::tempPath() + QStringLiteral("/program.json")};
    StudioInstallSession m_session;
    std::optional<StudioInstallCommands> m_installation;
    std::optional<StudioUpdates> m_updates;
};
