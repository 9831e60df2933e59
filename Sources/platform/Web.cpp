/*
 * Fetches from the web through Qt's network classes and hands the content on in pieces, within
 * limits of size, time and silence. `download` accepts HTTPS addresses only, leaves the transfer
 * to `fetch` and turns statuses other than success into problems, while `fetch` gives such
 * statuses back as answers. Inside `fetch`, the promise `end` is finished by whichever comes
 * first: the reply's end, a stop, a limit or a piece that can't be taken. Only then is the outcome
 * read, in a fixed order.
 */
#include "platform/Web.h"

#include <QCoroFuture>

#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPromise>
#include <QTimer>

namespace {

QString userAgent()
{
    const auto address = QStringLiteral(TAVVEL_WEB_ADDRESS);
    return QStringLiteral("Tavvel/1.0 (%1Linux)").arg(address.isEmpty() ? QString() : address + QStringLiteral("; "));
}

tl::unexpected<DownloadProblem> failed(DownloadProblem problem) { return tl::unexpected(problem); }

} // namespace

QNetworkRequest webRequest(const QUrl& url, Redirects redirects)
{
    QNetworkRequest request(url);
    request.setHeader(QNetworkRequest::UserAgentHeader, userAgent());
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, redirects == Redirects::followed
                                                                       ? QNetworkRequest::NoLessSafeRedirectPolicy
                                                                       : QNetworkRequest::ManualRedirectPolicy);
    return request;
}

QString sentence(WebProblem problem)
{
    switch (problem) {
    case WebProblem::refused: return QStringLiteral("Der Server hat unter dieser Adresse nichts.");
    case WebProblem::tooMany: return QStringLiteral("Der Server bekommt zu viele Anfragen.");
    case WebProblem::tooLarge: return QStringLiteral("Der Server schickt mehr, als er soll.");
    case WebProblem::untrusted:
        return QStringLiteral(
            "Eine sichere Verbindung zum Server gelingt nicht. Prüfe Datum und Uhrzeit des Computers.");
    case WebProblem::unreachable: break;
    }
    return QStringLiteral("Der Server ist nicht erreichbar.");
}

// The parameters come by value because the task goes on after the call has returned; a `network`
// that is given has to live until the task ends.
QCoro::Task<tl::expected<QString, DownloadProblem>> download(QUrl url, WebLimits limits,
                                                             std::function<FileResult<void>(QByteArray)> take,
                                                             std::stop_token stopped, QNetworkAccessManager* network,
                                                             Redirects redirects)
{
    if (url.scheme() != u"https" || url.host().isEmpty())
        co_return failed(WebProblem::refused);
    const std::unique_ptr<QNetworkAccessManager> own(network ? nullptr : new QNetworkAccessManager);
    auto fetching = fetch(network ? *network : *own, webRequest(url, redirects), limits, take, stopped);
    const auto answer = co_await fetching;
    if (!answer)
        co_return tl::unexpected(answer.error());
    // This comes before the general test, where 429 / 100 is 4 and would pass for `refused`.
    if (answer->status == 429)
        co_return failed(WebProblem::tooMany);
    if (answer->status / 100 != 2)
        co_return failed(WebProblem::refused);
    co_return answer->type;
}

QCoro::Task<tl::expected<WebAnswer, DownloadProblem>> fetch(QNetworkAccessManager& network, QNetworkRequest request,
                                                            WebLimits limits,
                                                            std::function<FileResult<void>(QByteArray)> take,
                                                            std::stop_token stopped)
{
    request.setTransferTimeout(int(std::chrono::milliseconds(limits.silence).count()));
    const std::unique_ptr<QNetworkReply> reply(network.get(request));
    const auto status = [&] { return reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt(); };

    // What is given up is deleted, not aborted: an aborted reply may still hear that it failed, and Qt warns of that.
    QPromise<void> end;
    end.start();
    // With a stop requested earlier this runs at once, otherwise in the thread that requests it,
    // so it touches nothing but the promise.
    const std::stop_callback cancelling(stopped, [&end] { end.finish(); });
    std::optional<DownloadProblem> problem;
    const auto giveUp = [&](DownloadProblem why) {
        // The first reason stays: a timeout after `tooLarge` changes nothing.
        problem = problem.value_or(why);
        end.finish();
    };
    QObject receiver; // ends the connections when this task ends
    QObject::connect(reply.get(), &QNetworkReply::finished, &receiver, [&] { end.finish(); });
    QObject::connect(reply.get(), &QNetworkReply::metaDataChanged, &receiver, [&] {
        // Without a length in the header this reads 0 and passes; the count below then keeps the
        // limit.
        if (status() / 100 == 2 && reply->header(QNetworkRequest::ContentLengthHeader).toLongLong() > limits.bytes)
            giveUp(WebProblem::tooLarge);
    });
    qint64 taken = 0;
    QObject::connect(reply.get(), &QNetworkReply::readyRead, &receiver, [&] {
        if (end.future().isFinished())
            return;
        const QByteArray part = reply->readAll();
        // Counted before it is handed on: with a limit of 100 bytes and pieces of 60 and 50, the
        // second makes 110 and isn't taken.
        taken += part.size();
        if (status() / 100 != 2)
            end.finish();
        else if (taken > limits.bytes)
            giveUp(WebProblem::tooLarge);
        else if (const auto done = take(part); !done)
            giveUp(done.error());
    });
    // Runs from the start however steadily data comes, unlike the limit of silence.
    QTimer::singleShot(limits.patience, &receiver, [&] { giveUp(WebProblem::unreachable); });

    const auto ending = end.future();
    co_await ending;
    // A stop leaves no problem behind, so without this test a download cut off after status 200
    // would count as a success.
    if (stopped.stop_requested())
        co_return failed(Cancelled());
    if (problem)
        co_return failed(*problem);
    if (reply->error() == QNetworkReply::InsecureRedirectError)
        co_return failed(WebProblem::refused);
    if (reply->error() == QNetworkReply::SslHandshakeFailedError)
        co_return failed(WebProblem::untrusted);
    // Qt reports statuses such as 404 as errors too, so an error means a broken transfer only
    // after a success status. Status 0 means that no HTTP answer came.
    const bool brokenOff = status() / 100 == 2 && reply->error() != QNetworkReply::NoError;
    if (status() == 0 || brokenOff)
        co_return failed(WebProblem::unreachable);
    co_return WebAnswer{status(), reply->header(QNetworkRequest::ContentTypeHeader).toString()};
}
