#pragma once

#include "app/installation/StagedBundle.h"
#include "app/installation/StudioBundle.h"
#include "app/installation/StudioSignature.h"

#include <functional>
#include <stop_token>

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
    /// Whether it is the studio that is installed, or the one that waits for its place.
    bool isInstalled(const QString& bundle) const;
    /// Whether it is the studio that is installed, while another one waits for its place.
    bool hasSuccessor(const QString& bundle) const;

    /// Installs a copy of a studio. It runs already, so it takes its place at once.
    InstallResult<void> install(const QString& bundle) const;

    /// Whether a version that has been put together is what its makers have signed as that build, and starts here.
    InstallResult<void> check(const QString& staged, qint64 build, std::stop_token stopped = {}) const;
    /// Lets such a version wait for its first start, instead of any that has waited before.
    InstallResult<void> letWait(StagedBundle& staged) const;
    /// Puts the one that waits into its place if it has been started. Gives whether it is there now.
    InstallResult<bool> settle() const;

private:
    InstallResult<void> install(StagedBundle& staged, qint64 build) const;
    InstallResult<void> replace(const QString& staged, qint64 build) const;
};
