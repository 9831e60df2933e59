#include "platform/Web.h"

namespace {

QString userAgent()
{
    const auto address = QStringLiteral(TAVVEL_WEB_ADDRESS);
    return QStringLiteral("Tavvel/1.0 (%1Linux)").arg(address.isEmpty() ? QString() : address + QStringLiteral("; "));
}

} // namespace

QNetworkRequest webRequest(const QUrl& url)
{
    QNetworkRequest request(url);
    request.setHeader(QNetworkRequest::UserAgentHeader, userAgent());
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::NoLessSafeRedirectPolicy);
    return request;
}
