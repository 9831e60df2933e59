/*
 * Streams a web file to disk under a provisional name and renames it once the server has told its
 * type. Failures of the web, of the disk and a stop are all turned into a MediaProblem. A partial
 * file is left lying after a failure, as it goes with its MediaFolder.
 */
#include "questions/MediaDownload.h"

#include "platform/Web.h"
#include "questions/catalog/web/CatalogPlaces.h"

#include <QFileInfo>
#include <QMimeDatabase>

using namespace Qt::StringLiterals;

namespace {

/// By what the server says of the file, else by the end of its address.
QString extension(const QString& type, const QUrl& url)
{
    // Cuts off parameters: "audio/mpeg; charset=x" becomes "audio/mpeg", which the database can
    // look up.
    const QString name = type.section(u';', 0, 0).trimmed();
    const QString preferred = QMimeDatabase().mimeTypeForName(name).preferredSuffix();
    // An unknown type has no preferred suffix. The path leaves out the query; if it has no suffix
    // either, the result is empty, which MediaFolder::source accepts.
    return preferred.isEmpty() ? QFileInfo(url.path()).suffix() : preferred;
}

MediaProblem mediaProblem(const DownloadProblem& problem)
{
    if (const auto* web = std::get_if<WebProblem>(&problem)) {
        switch (*web) {
        case WebProblem::refused:
        case WebProblem::tooMany: return QuizMediaFailure::link;
        case WebProblem::tooLarge: return QuizMediaFailure::size;
        case WebProblem::untrusted:
        case WebProblem::unreachable: return QuizMediaFailure::connection;
        }
    }
    // What is neither a web nor a file problem counts as cancelled.
    const auto* file = std::get_if<FileProblem>(&problem);
    return file ? MediaProblem(*file) : MediaProblem(Cancelled());
}

} // namespace

QCoro::Task<MediaResult<QString>> downloadMedia(QUrl url, bool video, std::shared_ptr<const MediaFolder> folder,
                                                std::stop_token stopped)
{
    using namespace std::chrono_literals;
    if (video && !isFreeVideo(url))
        co_return failed(QuizMediaFailure::link);
    // The extension isn't known before the answer comes, hence the provisional name. The shared
    // folder is held by the coroutine, so its destructor can't remove the directory while the
    // download is suspended.
    QFile file(folder->path() + u"/download"_s);
    if (!file.open(QIODevice::WriteOnly | QIODevice::Unbuffered))
        co_return failed(problemOf(file));

    // Refers to the file in the coroutine's frame, which outlives the awaited download.
    const auto take = [&file](const QByteArray& part) {
        return writeAll(file, part) ? FileResult<void>() : tl::unexpected(problemOf(file));
    };
    auto downloading = download(url, {MediaFolder::largestFile, 120s}, take, stopped);
    const auto type = co_await downloading;
    if (!type)
        co_return failed(mediaProblem(type.error()));

    const QString source = folder->source(video ? u"mov"_s : extension(*type, url));
    // QFile closes the file before renaming and doesn't replace an existing one, so a folder takes
    // one source of a given name.
    if (!file.rename(source))
        co_return failed(problemOf(file));
    co_return source;
}
