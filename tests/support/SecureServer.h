/*
 * Makes a short-lived certificate for localhost with the openssl program, adds it to the
 * authorities that the whole program trusts by default, and listens with it on a port that the
 * system picks. Each piece of a request that arrives is kept in `asked` and answered with what the
 * given function returns for its path. The default TLS configuration is shared by the process and
 * put back by the destructor, so servers that live at the same time must end in the reverse order
 * of their making.
 */
#pragma once

#include "support/MadeMedia.h"

#include <QSslCertificate>
#include <QSslConfiguration>
#include <QSslKey>
#include <QSslServer>
#include <QSslSocket>
#include <QUrl>

#include <functional>

/// A server of this computer that speaks HTTPS. The test program trusts its certificate as long as it lives.
class SecureServer
{
public:
    /// Gives the whole answer to a request for a path.
    explicit SecureServer(std::function<QByteArray(const QString& path)> answer)
    {
        const MadeMedia made;
        QProcess openssl;
        openssl.setWorkingDirectory(made.path({}));
        openssl.start(QStringLiteral("openssl"),
                      QStringLiteral("req -x509 -newkey rsa:2048 -nodes -days 2 -subj /CN=localhost -addext "
                                     "subjectAltName=DNS:localhost -keyout key.pem -out certificate.pem")
                          .split(u' '));
        EXPECT_TRUE(openssl.waitForFinished());
        const auto certificate = QSslCertificate::fromPath(made.path(QStringLiteral("certificate.pem"))).value(0);
        QFile key(made.path(QStringLiteral("key.pem")));
        EXPECT_TRUE(key.open(QIODevice::ReadOnly));

        QSslConfiguration configuration = m_before;
        configuration.addCaCertificate(certificate);
        // Set before the certificate and key of the server are added, so clients gain the trust
        // but not the key.
        QSslConfiguration::setDefaultConfiguration(configuration);
        configuration.setLocalCertificate(certificate);
        configuration.setPrivateKey(QSslKey(&key, QSsl::Rsa));
        m_server.setSslConfiguration(configuration);
        EXPECT_TRUE(m_server.listen(QHostAddress::LocalHost));
        QObject::connect(&m_server, &QTcpServer::pendingConnectionAvailable, &m_server, [this, answer] {
            QTcpSocket* client = m_server.nextPendingConnection();
            QObject::connect(client, &QTcpSocket::readyRead, client, [this, client, answer] {
                const QByteArray request = client->readAll();
                asked += request;
                // The second word of a request is its path: "GET /a%20b HTTP/1.1" asks the
                // function for "/a b".
                client->write(answer(QUrl::fromPercentEncoding(request.split(' ').value(1))));
                if (closes)
                    client->disconnectFromHost();
            });
        });
    }
    ~SecureServer() { QSslConfiguration::setDefaultConfiguration(m_before); }

    QUrl url(const QString& path) const
    {
        // By name and not by number, as the certificate is made out to localhost.
        return QStringLiteral("https://localhost:%1%2").arg(m_server.serverPort()).arg(path);
    }
    void close() { m_server.close(); }
    /// From now on nobody trusts its certificate, as on a computer whose clock is wrong.
    static void loseTrust()
    {
        // Changes only the default for later connections; the server keeps the configuration it
        // was given.
        QSslConfiguration configuration = QSslConfiguration::defaultConfiguration();
        configuration.setCaCertificates({});
        QSslConfiguration::setDefaultConfiguration(configuration);
    }

    bool closes = true; ///< the connection after an answer
    QByteArray asked;

private:
    // Read before the constructor's body changes the default, so it must stay a member with an
    // initializer.
    const QSslConfiguration m_before = QSslConfiguration::defaultConfiguration();
    QSslServer m_server;
};
