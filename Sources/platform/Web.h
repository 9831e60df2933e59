#pragma once

#include "platform/Files.h"
#include "platform/Problem.h"

#include <QCoroTask>

#include <QNetworkRequest>

#include <chrono>
#include <functional>
#include <stop_token>

class QNetworkAccessManager;

/// Whether a server may send a request on to another address, which then has HTTPS as well.
enum class Redirects { followed, refused };

/// A request that says who asks, as public catalogues and archives want it.
QNetworkRequest webRequest(const QUrl& url, Redirects redirects = Redirects::followed);

/// Why nothing came from the web.
enum class WebProblem {
    refused,    ///< not an address that we ask, or the server has nothing there
    tooMany,    ///< the server wants to be asked less often
    tooLarge,   ///< more than was wanted
    untrusted,  ///< the server can't show who it is: mostly a wrong clock takes its certificate for invalid
    unreachable ///< no way to the server, or it broke off
};
QString sentence(WebProblem problem);
using DownloadProblem = std::variant<WebProblem, FileProblem, Cancelled>;

/// When a download is given up.
struct WebLimits {
    qint64 bytes;                     ///< it is larger
    std::chrono::seconds patience;    ///< it takes longer
    std::chrono::seconds silence{60}; ///< nothing has come for so long
};

/// Hands on what lies at an HTTPS address, piece after piece, and gives its type. It ends when a piece can't be taken,
/// and at its limits. Through a `network` that is kept, a server is asked again without a new connection.
QCoro::Task<tl::expected<QString, DownloadProblem>>
download(QUrl url, WebLimits limits, std::function<FileResult<void>(QByteArray)> take, std::stop_token stopped,
         QNetworkAccessManager* network = nullptr, Redirects redirects = Redirects::followed);

struct WebAnswer {
    int status; ///< as HTTP numbers them
    QString type;
};

/// The same for whoever needs to know what the server said, or signs in: `network` outlives the request. Only a success
/// has content to take.
QCoro::Task<tl::expected<WebAnswer, DownloadProblem>> fetch(QNetworkAccessManager& network, QNetworkRequest request,
                                                            WebLimits limits,
                                                            std::function<FileResult<void>(QByteArray)> take,
                                                            std::stop_token stopped);
