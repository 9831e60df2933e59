#include "platform/Web.h"

#include <QCoroNetworkReply>

#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QTimer>

namespace {

QString userAgent()
{
    const auto address = QStringLiteral(TAVVEL_WEB_ADDRESS);
    return QStringLiteral("Tavvel/1.0 (%1Linux)").arg(address.isEmpty() ? QString() : address + QStringLiteral("; "));
}

struct DeleteLater {
    void operator()(QObject* object) const { object->deleteLater(); }
};

tl::unexpected<DownloadProblem> failed(DownloadProblem problem) { return tl::unexpected(problem); }

} // namespace

QNetworkRequest webRequest(const QUrl& url)
{
    QNetworkRequest request(url);
    request.setHeader(QNetworkRequest::UserAgentHeader, userAgent());
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::NoLessSafeRedirectPolicy);
    return request;
}

QString sentence(WebProblem problem)
{
    switch (problem) {
    case WebProblem::refused: return QStringLiteral("Der Server hat unter dieser Adresse nichts.");
    case WebProblem::tooMany: return QStringLiteral("Der Server bekommt zu viele Anfragen.");
    case WebProblem::tooLarge: return QStringLiteral("Der Server schickt mehr, als er soll.");
    case WebProblem::unreachable: break;
    }
    return QStringLiteral("Der Server ist nicht erreichbar.");
}

QCoro::Task<tl::expected<QString, DownloadProblem>> download(QUrl url, WebLimits limits,
                                                             std::function<FileResult<void>(QByteArray)> take,
                                                             std::stop_token stopped, QNetworkAccessManager* network)
{
    if (url.scheme() != u"https" || url.host().isEmpty())
        co_return failed(WebProblem::refused);
    // We go on in the middle of a signal of the reply, so neither it nor its manager may be deleted at once.
    const std::unique_ptr<QNetworkAccessManager, DeleteLater> own(network ? nullptr : new QNetworkAccessManager);
    QNetworkRequest request = webRequest(url);
    request.setTransferTimeout(int(std::chrono::milliseconds(limits.silence).count()));
    QNetworkReply* reply = (network ? network : own.get())->get(request);
    const std::unique_ptr<QNetworkReply, DeleteLater> owned(reply);

    std::optional<DownloadProblem> problem;
    const auto abort = [reply] { QMetaObject::invokeMethod(reply, &QNetworkReply::abort, Qt::QueuedConnection); };
    const std::stop_callback cancelling(stopped, abort);
    const auto giveUp = [&problem, abort](DownloadProblem why) {
        problem = problem.value_or(why);
        abort();
    };
    QObject receiver; // ends the connections when this task ends
    QObject::connect(reply, &QNetworkReply::metaDataChanged, &receiver, [&] {
        if (reply->header(QNetworkRequest::ContentLengthHeader).toLongLong() > limits.bytes)
            giveUp(WebProblem::tooLarge);
    });
    qint64 taken = 0;
    QObject::connect(reply, &QNetworkReply::readyRead, &receiver, [&] {
        const QByteArray part = reply->readAll();
        taken += part.size();
        if (taken > limits.bytes)
            giveUp(WebProblem::tooLarge);
        else if (const auto done = take(part); !done)
            giveUp(done.error());
    });
    QTimer::singleShot(limits.patience, &receiver, [&] { giveUp(WebProblem::unreachable); });

    co_await reply;
    if (stopped.stop_requested())
        co_return failed(Cancelled());
    if (problem)
        co_return failed(*problem);
    const int status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    if (status == 429)
        co_return failed(WebProblem::tooMany);
    if (reply->error() == QNetworkReply::InsecureRedirectError || (status != 0 && status / 100 != 2))
        co_return failed(WebProblem::refused);
    if (reply->error() != QNetworkReply::NoError)
        co_return failed(WebProblem::unreachable);
    co_return reply->header(QNetworkRequest::ContentTypeHeader).toString();
}
