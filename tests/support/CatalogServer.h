#pragma once

#include "questions/catalog/web/CatalogPlaces.h"
#include "support/SecureServer.h"

#include <QMap>

/// Stands in for all public catalogues. It answers a request whose path and query contain one of the texts; others find
/// nothing there.
class CatalogServer
{
public:
    CatalogServer()
    {
        const QUrl here = server.url({});
        CatalogPlaces::current() = {here, here, here, here, here, here, here, here, here, here};
    }
    ~CatalogServer() { CatalogPlaces::current() = {}; }

    void answer(const QString& request, const QByteArray& body, const QByteArray& status = "200 OK")
    {
        answers[request] =
            "HTTP/1.1 " + status + "\r\nContent-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" + body;
    }
    qsizetype requests() const { return server.asked.count("GET "); }

    QMap<QString, QByteArray> answers;
    SecureServer server{[this](const QString& path) {
        for (auto answer = answers.begin(); answer != answers.end(); ++answer)
            if (path.contains(answer.key()))
                return answer.value();
        return QByteArray("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n");
    }};
};
