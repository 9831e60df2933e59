#pragma once

#include "platform/Files.h"
#include "platform/Problem.h"

#include <QCoroTask>

#include <QNetworkRequest>

#include <chrono>
#include <functional>
#include <stop_token>

/// A request that says who asks, as public catalogues and archives want it. A server may send it on to another HTTPS
/// address, never to one without.
QNetworkRequest webRequest(const QUrl& url);

/// Why nothing came from the web.
enum class WebProblem {
    refused,    ///< not an address that we ask, or the server has nothing there
    tooLarge,   ///< more than was wanted
    unreachable ///< no way to the server, or it broke off
};
QString sentence(WebProblem problem);
using DownloadProblem = std::variant<WebProblem, FileProblem, Cancelled>;

/// Hands on what lies at an HTTPS address, piece after piece, and gives its type. It ends when a piece can't be taken,
/// when more comes than `limit` allows, and when it takes longer than `patience`.
QCoro::Task<tl::expected<QString, DownloadProblem>> download(QUrl url, qint64 limit, std::chrono::seconds patience,
                                                             std::function<FileResult<void>(QByteArray)> take,
                                                             std::stop_token stopped);
