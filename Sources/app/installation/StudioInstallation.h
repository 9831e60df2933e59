#pragma once

#include "app/installation/StagedBundle.h"
#include "app/installation/StudioBundle.h"
#include "app/installation/StudioSignature.h"

#include <functional>

/// Whether this user runs a studio beside this one.
bool anotherStudioRuns();

/// Puts versions of the studio into their place: checked before they get there, and in one step, so that there is a
/// whole version at every moment. The copying takes a while and belongs on a worker.
struct StudioInstallation {
    QString target = home();
    QString menu = menuFolder(); ///< of the desktop's entries
    QByteArray key = releaseKey();
    std::function<bool()> inUse = anotherStudioRuns;

    static QString home(); ///< where the studio lies that the user's menu starts
    static QString menuFolder();

    /// Whether a folder is a studio that lies elsewhere, so that it can be installed.
    bool available(const QString& bundle) const;
    /// Whether it is the studio that is installed.
    bool isInstalled(const QString& bundle) const;

    /// Installs a copy of a studio.
    InstallResult<void> install(const QString& bundle) const;
    /// Installs a version that has been put together and verified.
    InstallResult<void> install(StagedBundle& staged, qint64 build) const;

private:
    InstallResult<void> replace(const QString& staged, qint64 build) const;
};
