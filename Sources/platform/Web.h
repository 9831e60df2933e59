#pragma once

#include <QNetworkRequest>

/// A request that says who asks, as public catalogues and archives want it. A server may send it on to another HTTPS
/// address, never to one without.
QNetworkRequest webRequest(const QUrl& url);
