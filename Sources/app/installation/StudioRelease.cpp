/*
 * Reads and fetches a release from a folder on a server, taking the signed list as the measure of
 * everything else. latestRelease() gets the list, checks its signature, and then gets just the
 * Info.plist that it names, so that the version is known before anything large is loaded.
 * downloadRelease() takes the result and writes each listed file into a folder, with the list
 * itself at the end. Both are coroutines that hand the stop token on to every download.
 */
#include "app/installation/StudioRelease.h"

#include "platform/Digest.h"

#include <QFileInfo>

#include <numeric>

using namespace std::chrono_literals;

namespace {

constexpr qint64 largestAnswer = 1 << 20;

tl::unexpected<UpdateProblem> failed(const UpdateProblem& problem) { return tl::unexpected(problem); }

QUrl addressOf(const QString& name, QUrl folder)
{
    const QString above = folder.path();
    // Both "/studio" and "/studio/" give "/studio/Signature"; without the slash the name would run
    // into the folder's.
    folder.setPath((above.endsWith(u'/') ? above : above + u'/') + name);
    return folder;
}

QCoro::Task<UpdateResult<QByteArray>> fetch(QUrl url, qint64 limit, std::stop_token stopped)
{
    QByteArray document;
    const auto take = [&document](const QByteArray& part) {
        document += part;
        return FileResult<void>();
    };
    auto downloading = download(url, {limit, 60s}, take, stopped);
    const auto type = co_await downloading;
    if (!type)
        co_return failed(type.error());
    co_return document;
}

} // namespace

QCoro::Task<UpdateResult<StudioRelease>> latestRelease(QUrl address, QByteArray key, std::stop_token stopped)
{
    auto asking = fetch(addressOf(QStringLiteral("Signature"), address), largestAnswer, stopped);
    const auto list = co_await asking;
    if (!list)
        co_return failed(list.error());
    const auto files = signedFiles(*list, key);
    if (!files)
        co_return failed(files.error());

    const QString path = QStringLiteral("Contents/Info.plist");
    const auto signedInfo =
        std::find_if(files->begin(), files->end(), [&](const auto& file) { return file.path == path; });
    if (signedInfo == files->end())
        co_return failed(InstallRefusal::wrongApp);
    auto reading = fetch(addressOf(signedInfo->digest, address), largestAnswer, stopped);
    const auto info = co_await reading;
    if (!info)
        co_return failed(info.error());
    // The list is signed, this answer isn't. Its digest ties it to the list before anything in it
    // is parsed.
    if (sha256Text(*info) != signedInfo->digest)
        co_return failed(InstallRefusal::invalidSignature);
    const auto bundle = StudioBundle::parse(*info);
    if (!bundle)
        co_return failed(bundle.error());
    co_return StudioRelease{address, *list, *files, *bundle};
}

// The release and the folder are taken by value, because the caller's own may be gone when the
// coroutine resumes.
QCoro::Task<UpdateResult<void>> downloadRelease(StudioRelease release, QString folder,
                                                std::function<void(double)> progress, std::stop_token stopped)
{
    const auto& files = release.files;
    const auto add = [](qint64 sum, const SignedFile& file) { return sum + file.size; };
    // The sum starts at 1, so that a release of empty files doesn't divide by zero. Files of 30
    // and 69 bytes give 100, and the progress ends at 0.99.
    const qint64 all = std::accumulate(files.begin(), files.end(), qint64(1), add);
    qint64 fetched = 0;
    for (const SignedFile& signedFile : files) {
        QFile file(folder + u'/' + signedFile.path);
        const auto made = makeFolder(QFileInfo(file).path());
        if (!made)
            co_return failed(DownloadProblem(made.error()));
        // Without a buffer a full disk shows up in writeAll(), not at closing, where no result is
        // looked at.
        if (!file.open(QIODevice::WriteOnly | QIODevice::Unbuffered))
            co_return failed(DownloadProblem(problemOf(file)));
        const auto take = [&](const QByteArray& part) -> FileResult<void> {
            if (!writeAll(file, part))
                return tl::unexpected(problemOf(file));
            fetched += part.size();
            progress(double(fetched) / double(all));
            return {};
        };
        // The signed size is the limit for the answer. Digests aren't compared here:
        // StudioUpdates::fetch() has the whole folder checked afterwards.
        auto downloading =
            download(addressOf(signedFile.digest, release.address), {signedFile.size, 3600s}, take, stopped);
        const auto type = co_await downloading;
        if (!type)
            co_return failed(type.error());
    }
    // Written last, so a download that was broken off leaves no signature file in the folder.
    const auto written = writeFile(folder + u'/' + signaturePath, release.list);
    if (!written)
        co_return failed(DownloadProblem(written.error()));
    co_return UpdateResult<void>();
}
