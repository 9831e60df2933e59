/*
 * Fetches a media file from an https address into a media folder. downloadMedia checks the
 * address, streams the reply into a file named download, and renames that once the transfer has
 * ended well. Stop requests, the size limit, write errors and the time limit all end the transfer
 * through the same queued abort; what is returned afterwards is decided in a fixed order, with
 * cancelling first.
 */
#include "model/MediaDownload.h"

#include "platform/Web.h"

#include <QCoroNetworkReply>

#include <QFileInfo>
#include <QMimeDatabase>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QTimer>

using namespace Qt::StringLiterals;

namespace {

bool allowed(const QUrl& url, bool video)
{
    if (url.scheme() != u"https" || url.host().isEmpty())
        return false;
    // A video must be a transcoded one: a path such as
    // /wikipedia/commons/transcoded/a/ab/X.webm/X.webm.360p.mpeg4.mov passes, the original X.webm
    // doesn't.
    return !video
           || (url.host() == u"upload.wikimedia.org" && url.path().startsWith(u"/wikipedia/commons/transcoded/")
               && url.path().endsWith(u".360p.mpeg4.mov"));
}

struct DeleteLater {
    void operator()(QObject* object) const { object->deleteLater(); }
};

/// By what the server says of the file, else by the end of its address.
QString extension(const QNetworkReply& reply, const QUrl& url)
{
    // Cuts off parameters: "image/png; charset=x" becomes "image/png".
    const QString type = reply.header(QNetworkRequest::ContentTypeHeader).toString().section(u';', 0, 0).trimmed();
    const QString preferred = QMimeDatabase().mimeTypeForName(type).preferredSuffix();
    return preferred.isEmpty() ? QFileInfo(url.path()).suffix() : preferred;
}

} // namespace

QCoro::Task<MediaResult<QString>> downloadMedia(QUrl url, bool video, std::shared_ptr<const MediaFolder> folder,
                                                std::stop_token stopped)
{
    using namespace std::chrono_literals;
    if (!allowed(url, video))
        co_return failed(QuizMediaFailure::link);
    QFile file(folder->path() + u"/download"_s);
    if (!file.open(QIODevice::WriteOnly | QIODevice::Unbuffered))
        co_return failed(problemOf(file));

    // We go on in the middle of a signal of the reply, so neither it nor its manager may be deleted at once.
    const std::unique_ptr<QNetworkAccessManager, DeleteLater> network(new QNetworkAccessManager);
    QNetworkRequest request = webRequest(url);
    request.setTransferTimeout(60'000);
    QNetworkReply* reply = network->get(request);

    std::optional<MediaProblem> problem;
    // Queued, because abort emits signals at once and giveUp is called from within the reply's
    // own. A stop may also be requested on another thread.
    const auto abort = [reply] { QMetaObject::invokeMethod(reply, &QNetworkReply::abort, Qt::QueuedConnection); };
    const std::stop_callback cancelling(stopped, abort);
    const auto giveUp = [&problem, abort](MediaProblem why) {
        // The first reason stays, whatever else goes wrong until the abort arrives.
        problem = problem.value_or(why);
        abort();
    };
    QObject receiver; // ends the connections when this task ends
    QObject::connect(reply, &QNetworkReply::metaDataChanged, &receiver, [&] {
        if (reply->header(QNetworkRequest::ContentLengthHeader).toLongLong() > MediaFolder::largestFile)
            giveUp(QuizMediaFailure::size);
    });
    // The announced length can be absent, which reads as 0, so what really arrives is counted too.
    QObject::connect(reply, &QNetworkReply::readyRead, &receiver, [&] {
        if (file.pos() + reply->bytesAvailable() > MediaFolder::largestFile)
            giveUp(QuizMediaFailure::size);
        else if (!writeAll(file, reply->readAll()))
            giveUp(problemOf(file));
    });
    // The transfer timeout above starts anew with progress; this one limits the whole download,
    // however steadily it trickles in.
    QTimer::singleShot(120s, &receiver, [&] { giveUp(QuizMediaFailure::connection); });

    co_await reply;
    if (stopped.stop_requested())
        co_return failed(Cancelled());
    // Asked before the reply's own error, which after an abort says only that it was cancelled.
    if (problem)
        co_return failed(*problem);
    // Without an HTTP answer the status is 0 and the case falls to the connection error below. A
    // 404 gives 404 / 100 = 4 and blames the link.
    const int status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    if (reply->error() == QNetworkReply::InsecureRedirectError || (status != 0 && status / 100 != 2))
        co_return failed(QuizMediaFailure::link);
    if (reply->error() != QNetworkReply::NoError)
        co_return failed(QuizMediaFailure::connection);

    const QString source = folder->source(video ? u"mov"_s : extension(*reply, url));
    if (!file.rename(source))
        co_return failed(problemOf(file));
    co_return source;
}
