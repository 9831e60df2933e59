/*
 * Holds the addresses of the catalogues in one shared, changeable object, builds request addresses
 * from them and checks whether addresses found in answers belong to them.
 */
#include "questions/catalog/web/CatalogPlaces.h"

CatalogPlaces& CatalogPlaces::current()
{
    static CatalogPlaces places;
    return places;
}

QUrl catalogAddress(const QUrl& server, const QString& path, const std::vector<std::pair<QString, QString>>& query)
{
    // The path goes in as it is, so callers must have encoded it; names and values are encoded
    // below.
    QByteArray encoded = server.toEncoded(QUrl::RemovePath) + path.toLatin1();
    char before = '?';
    for (const auto& [name, value] : query) {
        encoded += before + QUrl::toPercentEncoding(name) + '=' + QUrl::toPercentEncoding(value);
        before = '&';
    }
    return QUrl::fromEncoded(encoded, QUrl::StrictMode);
}

bool liesOn(const QUrl& server, const QUrl& address)
{
    return address.scheme() == u"https" && address.host() == server.host();
}

bool isFreeVideo(const QUrl& address)
{
    return liesOn(CatalogPlaces::current().commonsFiles, address)
           && address.path().startsWith(u"/wikipedia/commons/transcoded/")
           && address.path().endsWith(u".360p.mpeg4.mov");
}
