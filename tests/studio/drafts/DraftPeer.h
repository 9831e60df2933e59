/*
 * Answers studios over a local socket in the test's own process, with one JSON object per line in
 * either direction. A new connection is told that the peer is ready and what the draft is; after
 * that each request stores or reads a blob, creates the draft or edits one field. Edits are judged
 * by revision numbers and go out to all connected studios before the answer does. Everything is
 * driven by signals, so a test has to keep the event loop running while it waits.
 */
#pragma once

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QLocalServer>
#include <QLocalSocket>
#include <QTemporaryDir>

#include <functional>

/// Stands for the side that keeps a shared draft and that studios reach by a socket. It takes an edit of a text that
/// nobody has changed since, and each edit once.
class DraftPeer
{
public:
    QString draft; ///< id
    QJsonObject fields;
    // Bytes received so far by digest; an entry is incomplete while its upload is still going on.
    QHash<QString, QByteArray> blobs;
    std::function<bool()> lineBreaks = [] { return false; }; ///< asked before and after each request
    // Counts repeated requests and those whose answer got lost, but not those cut off before they
    // were handled.
    int requests = 0;

    DraftPeer()
    {
        m_server.listen(path());
        QObject::connect(&m_server, &QLocalServer::newConnection, [this] { greet(m_server.nextPendingConnection()); });
    }
    QString path() const { return m_folder.filePath(QStringLiteral("live.sock")); }

    /// Tells all studios what the draft is now.
    void publish()
    {
        // Without a draft id the directory goes out empty, so a test can make the draft vanish by
        // clearing the id and publishing.
        QJsonObject drafts;
        if (!draft.isEmpty())
            drafts[draft] = QJsonObject{{QStringLiteral("revision"), m_revision}, {QStringLiteral("fields"), fields}};
        for (QLocalSocket* studio : m_studios)
            say(studio, {{QStringLiteral("directory"), QJsonObject{{QStringLiteral("drafts"), drafts}}}});
    }

private:
    static void say(QLocalSocket* studio, const QJsonObject& words)
    {
        // Compact JSON escapes line breaks inside strings, so the one added here is the only one
        // and ends the message.
        studio->write(QJsonDocument(words).toJson(QJsonDocument::Compact) + '\n');
    }

    void greet(QLocalSocket* studio)
    {
        // Has to come before publish(), which writes only to the studios in this list.
        m_studios.append(studio);
        QObject::connect(studio, &QLocalSocket::disconnected, [this, studio] { m_studios.removeAll(studio); });
        QObject::connect(studio, &QLocalSocket::readyRead, [this, studio] {
            // One signal may stand for several lines, and an unfinished line stays in the buffer
            // until its rest arrives.
            while (studio->canReadLine())
                hear(studio, studio->readLine());
        });
        say(studio, {{QStringLiteral("ready"), true}});
        publish();
    }

    void hear(QLocalSocket* studio, const QByteArray& line)
    {
        const QJsonObject request = QJsonDocument::fromJson(line).object();
        if (request.isEmpty())
            return; // the ticket
        if (lineBreaks())
            return studio->abort();
        ++requests;
        const QJsonValue result = answer(request[QStringLiteral("body")].toObject());
        // By now the request has taken effect, though the studio will not hear of it and has to
        // ask again.
        if (lineBreaks())
            return studio->abort();
        say(studio,
            {{QStringLiteral("request"), request[QStringLiteral("request")]}, {QStringLiteral("result"), result}});
    }

    QJsonValue answer(const QJsonObject& body)
    {
        const QString type = body[QStringLiteral("type")].toString();
        const QString digest = body[QStringLiteral("digest")].toString();
        const int offset = body[QStringLiteral("offset")].toInt();
        if (type == QStringLiteral("put_blob")) {
            // Cutting back to the offset lets a piece be sent twice: with 150 bytes stored, a
            // repeat from offset 100 first drops the last 50. The answer is the new size, where
            // the next piece starts.
            blobs[digest].resize(offset);
            blobs[digest] += QByteArray::fromBase64(body[QStringLiteral("data")].toString().toLatin1());
            return blobs[digest].size();
        }
        // Hands out at most 32,768 bytes at a time. A blob of 40,000 bytes takes two requests, the
        // second from offset 32,768 for the remaining 7,232; the total tells when to stop.
        if (type == QStringLiteral("get_blob"))
            return QJsonObject{
                {QStringLiteral("total"), blobs[digest].size()},
                {QStringLiteral("data"), QString::fromLatin1(blobs[digest].mid(offset, 32'768).toBase64())}};
        const QJsonObject action = body[QStringLiteral("command")][QStringLiteral("action")].toObject();
        return action[QStringLiteral("kind")] == QStringLiteral("create") ? create(action) : edit(action);
    }

    QJsonValue create(const QJsonObject& action)
    {
        draft = QUuid::createUuid().toString(QUuid::WithoutBraces);
        fields = action[QStringLiteral("fields")].toObject();
        publish();
        return draft;
    }

    // Takes the text unless the field has changed since the base revision. If it last changed at
    // revision 5, an edit based on 4 is a conflict and one based on 5 is taken.
    QJsonValue edit(const QJsonObject& action)
    {
        // A new entry is null, which marks an operation not seen before. A known one gets its
        // first answer again, so a repeated edit neither counts twice nor conflicts with itself.
        QJsonValue& answered = m_answers[action[QStringLiteral("operation")].toString()];
        if (!answered.isNull())
            return answered;
        const QString field = action[QStringLiteral("field")].toString();
        const QJsonValue text = action[QStringLiteral("text")];
        if (m_changed[field] > action[QStringLiteral("base")].toInt())
            return answered = QJsonObject{{QStringLiteral("conflict"), true},
                                          {QStringLiteral("proposed"), text},
                                          {QStringLiteral("current"), fields[field]},
                                          {QStringLiteral("revision"), m_changed[field]}};
        fields[field] = text;
        answered = m_changed[field] = ++m_revision;
        publish(); // before the answer: whoever gets that reads the draft at once
        return answered;
    }

    QTemporaryDir m_folder;
    QList<QLocalSocket*> m_studios;
    int m_revision = 0;
    // The revision at which each field last changed. A field not edited since the draft was
    // created counts as 0, so an edit based on 0 is taken.
    QHash<QString, int> m_changed;
    QHash<QString, QJsonValue> m_answers;
    QLocalServer m_server; // the first to go: its sockets still tell that they close
};
