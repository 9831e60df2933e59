#pragma once

#include "platform/Files.h"
#include "platform/Problem.h"

/// Why the studio does not install a version.
enum class InstallRefusal {
    wrongApp,         ///< it, or what lies in its place, is another program
    inUse,            ///< another studio is running
    downgrade,        ///< a newer one is installed
    invalidSignature, ///< it isn't what its makers have signed
    notStarting,      ///< it doesn't start on this computer
    fixedPlace        ///< the file system can't exchange two folders in one step
};
QString sentence(InstallRefusal refusal);

/// The folder in which the new version was put together is still there.
struct InstallRemains {
    QString folder;
    QString failure; ///< why nothing was installed; empty if the new version is in its place

    friend bool operator==(const InstallRemains&, const InstallRemains&) = default;
};
QString sentence(const InstallRemains& remains);

/// The new version is in its place, but the desktop's menu doesn't show it.
struct MissingMenuEntry {
    FileProblem problem;

    friend bool operator==(MissingMenuEntry, MissingMenuEntry) = default;
};
QString sentence(MissingMenuEntry missing);

using InstallProblem = std::variant<InstallRefusal, FileProblem, InstallRemains, MissingMenuEntry>;
template <class T>
using InstallResult = tl::expected<T, InstallProblem>;

/// Whether the new version is in its place all the same.
bool isInstalled(const InstallProblem& problem);
