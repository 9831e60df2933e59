#pragma once

#include "app/installation/StudioInstallCommands.h"
#include "app/installation/StudioInstallSession.h"
#include "app/installation/StudioUpdates.h"
#include "platform/Preferences.h"
#include "platform/Surroundings.h"

#include <QDir>
#include <QtQml/qqml.h>

/// The studio that the build has made, where it lies and as the one that is installed. It can be installed only while
/// it is `alone`: else another one is running.
class SampleProgram : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool alone MEMBER m_alone)
    Q_PROPERTY(StudioInstallCommands* installation READ installation CONSTANT)
    Q_PROPERTY(StudioUpdates* updates READ updates CONSTANT)
    Q_PROPERTY(StudioUpdates* installedUpdates READ installedUpdates CONSTANT)

public:
    explicit SampleProgram(QObject* parent = nullptr);

    StudioInstallCommands* installation() { return &m_installation; }
    StudioUpdates* updates() { return &m_updates; }
    StudioUpdates* installedUpdates() { return &m_installedUpdates; }

private:
    bool m_alone = false;
    Surroundings m_surroundings;
    Preferences m_preferences{QDir::tempPath() + QStringLiteral("/program.json")};
    StudioInstallSession m_session;
    StudioInstallCommands m_installation;
    StudioUpdates m_updates;
    StudioUpdates m_installedUpdates;
};
