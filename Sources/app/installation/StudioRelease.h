#pragma once

#include "app/installation/StudioBundle.h"
#include "platform/Web.h"

/// A version of the studio that lies on a server. Its signed list of files is the feed: whatever is fetched is measured
/// by it. Each file has its digest for a name, so that those of the next version can't come in between.
struct StudioRelease {
    QUrl address; ///< of the folder
    QByteArray list;
    QList<SignedFile> files;
    StudioBundle bundle;
};

using UpdateProblem = std::variant<InstallProblem, DownloadProblem>;
template <class T>
using UpdateResult = tl::expected<T, UpdateProblem>;

/// Reads what version lies on the server, if this key has signed it.
QCoro::Task<UpdateResult<StudioRelease>> latestRelease(QUrl address, QByteArray key, std::stop_token stopped);

/// Fetches all files of a release into a folder, where they are to be verified, and tells what part of them is there.
QCoro::Task<UpdateResult<void>> downloadRelease(StudioRelease release, QString folder,
                                                std::function<void(double)> progress, std::stop_token stopped);
