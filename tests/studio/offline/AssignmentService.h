/*
 * Plays the service's end of the local socket for tests, within the test's own process and event
 * loop. A connection's lines go through greet to answer, which decodes the envelope, picks a reply
 * by the type of the request and sends it back under the same request ID. Changes are carried out
 * on the public record, whose pending list is also the memory of operations already taken. Tests
 * steer it through the public fields, which are read anew for each request.
 */
#pragma once

#include "offline/AssignmentRequest.h"
#include "offline/OfflineAssignmentRecord.h"
#include "questions/media/OfflineQuizMedia.h"

#include <QLocalServer>
#include <QLocalSocket>
#include <QTemporaryDir>

#include <functional>

/// The service that hands out assignments, with the one that it has. It keeps the learner's progress, and takes each
/// submission once, however often that comes.
class AssignmentService
{
public:
    explicit AssignmentService(OfflineAssignment assignment) : record{std::move(assignment)}
    {
        m_server.listen(socket());
        QObject::connect(&m_server, &QLocalServer::newConnection, [this] { greet(m_server.nextPendingConnection()); });
    }
    ~AssignmentService()
    {
        // This drops the signal connections and doesn't close the sockets. Without it a late
        // readyRead could still call into a service that is being taken apart.
        for (QLocalSocket* client : m_server.findChildren<QLocalSocket*>())
            client->disconnect();
    }

    QString socket() const { return m_folder.filePath(QStringLiteral("service")); }
    const OfflineAssignment& assignment() const { return record.lesson; }

    OfflineAssignmentRecord record; ///< what was done stands in `pending`
    std::map<QString, QByteArray> media;
    // While this is false, a download is answered with null.
    bool offered = true;
    bool contrary = false; ///< confirms the opposite of what the learner was told
    QUuid refused;         ///< a question that it takes no answers to
    // Counts requests as they are decoded, also those whose connection then breaks.
    int requests = 0;
    /// Called before and after a request is carried out. Where it says so, the connection breaks.
    std::function<bool()> breaks = [] { return false; };
    /// Called when a request has come, before it is answered.
    std::function<void(const AssignmentRequest::Any&)> hears = [](const auto&) {};

private:
    struct Envelope {
        AssignmentRequest::Any body;
        QUuid request;
        static const records::Description<Envelope>& description()
        {
            static const records::Description<Envelope> fields{records::field<&Envelope::body>("body"),
                                                               records::field<&Envelope::request>("request")};
            return fields;
        }
    };

    /// The first line is the ticket, which this service doesn't ask for.
    void greet(QLocalSocket* client)
    {
        QObject::connect(client, &QLocalSocket::disconnected, client, &QObject::deleteLater);
        // The flag lives in the lambda, so each connection is greeted once. One signal can bring
        // several lines, hence the loop; a part of a line stays in the socket until its rest has
        // come.
        QObject::connect(client, &QLocalSocket::readyRead, [this, client, greeted = false]() mutable {
            while (client->canReadLine()) {
                const QByteArray line = client->readLine();
                if (std::exchange(greeted, true))
                    answer(client, line);
                else
                    client->write("{\"ready\":true}\n");
            }
        });
    }

    void answer(QLocalSocket* client, const QByteArray& line)
    {
        const auto envelope = records::read<Envelope>(std::string_view(line));
        // A failed assertion leaves just this method, so the client gets no reply to such a line.
        ASSERT_TRUE(envelope) << envelope.error().message() << " in " << line.toStdString();
        ++requests;
        // This comes before the reply, so what a test sets here, such as offered, already holds
        // for this request.
        hears(envelope->body);
        // A break here leaves the request undone. The one below comes when it is done but the
        // client hasn't been told, so the client has to send it again under the same operation.
        if (breaks())
            return client->abort();
        const std::string result = std::visit([this](const auto& request) { return reply(request); }, envelope->body);
        if (breaks())
            return client->abort();
        client->write("{\"request\":\"" + uuidText(envelope->request).toLatin1()
                      + "\",\"result\":" + QByteArray::fromStdString(result) + "}\n");
    }

    std::string reply(const AssignmentRequest::Download&) const
    {
        return offered ? *records::write(assignment()) : "null";
    }
    std::string reply(const GetBlob& request) const
    {
        const QByteArray& file = media.at(request.digest);
        // A part has at most 32,768 bytes. A file of 40,000 comes as 32,768 and then 7,232, and
        // the total tells the client when it has all.
        return "{\"total\":" + std::to_string(file.size())
               + ",\"data\":" + *records::write(file.mid(request.offset, 32 << 10)) + "}";
    }
    std::string reply(const AssignmentRequest::Change& change)
    {
        const auto& command = std::get<AssignmentRequest::Assignment>(change.command);
        return std::visit([this](const auto& action) { return carryOut(action); }, command.action);
    }

    std::string carryOut(const AssignmentRequest::Answer& answer)
    {
        // Looked up before anything else. An operation that comes again gets its receipt from what
        // was kept, without being judged or counted a second time.
        const OfflineAttempt* known = taken<OfflineAttempt>(answer.operation);
        if (!known && answer.question == refused)
            return "null";
        if (!known) {
            EXPECT_TRUE(record.record(answer.question, answer.choices, answer.durationMs));
            OfflineAttempt& attempt = std::get<OfflineAttempt>(record.pending.last());
            EXPECT_EQ(attempt.attempt, answer.attempt) << "an answer is missing, or came twice";
            EXPECT_EQ(attempt.run, answer.run);
            // The record gave the attempt an operation of its own. It has to take the learner's,
            // or taken() wouldn't find it when the answer is sent again.
            attempt.operation = answer.operation;
            known = &attempt;
        }
        return *records::write(OfflineReceipt{.operation = known->operation,
                                              .attempt = known->attempt,
                                              .correct = *known->provisional != contrary,
                                              .completed = assignment().progress.completed,
                                              .run = *known->run});
    }
    std::string carryOut(const AssignmentRequest::Repeat& repeat)
    {
        const OfflineRestart* known = taken<OfflineRestart>(repeat.operation);
        // With an answer refused, the assignment can be finished at the learner's but not here,
        // and then a restart would fail. So it is turned down like the answer.
        if (!known && !refused.isNull() && !assignment().progress.completed)
            return "null";
        if (!known) {
            EXPECT_TRUE(record.restart());
            OfflineRestart& restart = std::get<OfflineRestart>(record.pending.last());
            EXPECT_EQ(restart.run, repeat.run);
            restart.operation = repeat.operation;
            known = &restart;
        }
        // The record keeps the run that has ended, the receipt names the one that begins: ending
        // run 1 is confirmed with 2.
        return *records::write(OfflineRestart{known->operation, known->run + 1});
    }

    template <class Submission>
    const Submission* taken(const QUuid& operation) const
    {
        // Both the kind and the operation have to match. The pointer leads into the pending list
        // and holds only until that list changes.
        for (const OfflineSubmission& submission : record.pending)
            if (const auto* held = std::get_if<Submission>(&submission); held && held->operation == operation)
                return held;
        return nullptr;
    }

    // The folder is declared before the server and so outlives it, as the socket lies in it.
    QTemporaryDir m_folder;
    QLocalServer m_server;
};
