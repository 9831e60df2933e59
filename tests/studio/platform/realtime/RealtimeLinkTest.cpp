/*
 * Tests a RealtimeLink against Peer, a local socket server in the same process, so both sides
 * advance while the test runs the event loop. Messages are lines of JSON: the link opens with its
 * ticket, Peer answers that it is ready, and then requests carry an id that their replies repeat.
 * News of the directory and of rooms comes unasked. Peer collects the lines it receives in heard,
 * where the ticket is at index 0 after greet() and the first request at 1.
 */
#include "platform/realtime/NearbyAction.h"
#include "platform/Tasks.h"
#include "support/Comes.h"
#include "support/TestSurroundings.h"

#include <QLocalServer>
#include <QLocalSocket>
#include <QtCore/qtestsupport_core.h>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;
using Failure = RealtimeLink::Failure;

namespace {

struct Note {
    static const records::Description<Note>& description()
    {
        static const records::Description<Note> fields{records::field<&Note::text>("text")};
        return fields;
    }
    QString text;
};

/// Stands for the companion: says what the test has it say.
struct Peer {
    // Declared first, so the folder exists before the server listens in it and is removed after
    // the server is gone.
    QTemporaryDir folder;
    QString path = folder.path() + u"/live.sock"_s;
    QLocalServer server;
    QLocalSocket* client = nullptr;
    QByteArrayList heard;
    int connections = 0;

    Peer()
    {
        server.listen(path);
        QObject::connect(&server, &QLocalServer::newConnection, [this] {
            client = server.nextPendingConnection();
            ++connections;
            // The socket is captured by value because client moves on to the newest connection,
            // and lines of an earlier one would otherwise be looked for in the wrong socket.
            QObject::connect(client, &QLocalSocket::readyRead, [this, from = client] {
                // An incomplete line stays in the socket's buffer until its end arrives.
                while (from->canReadLine())
                    heard.append(from->readLine());
            });
        });
    }
    void say(const QByteArray& words) { client->write(words + '\n'); }
    /// The id of a request that was heard, as the companion writes it.
    QByteArray idOf(int line) const
    {
        // The searched text is 11 characters long, so the sum points at the id itself, which has
        // 36 characters without braces.
        const auto request = heard[line].indexOf("\"request\":\"") + 11;
        return heard[line].mid(request, 36).toLower();
    }
};

struct RealtimeLinkTest : Test {
    Peer peer;
    TestSurroundings surroundings;
    std::shared_ptr<EditorTrace> trace = std::make_shared<EditorTrace>(surroundings);
    const QUuid ticket = QUuid::createUuid();
    // Declared last because it is built from the peer's path, the ticket and the trace. It is also
    // destroyed first, while they still exist.
    RealtimeLink link{peer.path, ticket, trace};

    bool heard(int lines)
    {
        return comes([&] { return peer.heard.size() >= lines; });
    }
    // Connects and waits until the link is ready. Before a second call heard must be cleared, or
    // the old lines pass for the new ticket.
    void greet()
    {
        link.connect();
        ASSERT_TRUE(heard(1));
        // On a busy machine this may have been a connection that the link itself had begun and given up since.
        const QLocalSocket* greeted = nullptr;
        // The exchange yields the client greeted before, so the ready message goes out once for
        // each new connection, and again if the link has replaced its connection meanwhile.
        ASSERT_TRUE(comes([&] {
            if (std::exchange(greeted, peer.client) != peer.client)
                peer.say(R"({"ready":true})");
            return link.ready();
        }));
    }
    // Waits for the reply and gives its failure, or nothing if it succeeded.
    static std::optional<Failure> failure(const QFuture<RealtimeLink::Reply>& reply)
    {
        if (!comes([&] { return reply.isFinished(); }))
            ADD_FAILURE() << "no answer";
        return reply.result() ? std::nullopt : std::optional(reply.result().error());
    }
};

} // namespace

TEST_F(RealtimeLinkTest, Send_SeveralRequests_EachGetsItsOwnReply)
{
    EXPECT_EQ(failure(link.send(Note{})), Failure::disconnected) << "nobody is there yet";
    greet();
    EXPECT_EQ(peer.heard[0], '"' + uuidText(ticket).toLatin1() + "\"\n");

    const auto first = link.send(Note{u"eins"_s}), second = link.send(Note{u"zwei"_s}), third = link.send(Note{}),
               fourth = link.send(Note{}), fifth = link.send(Note{}), sixth = link.send(Note{});
    // Seven lines are the ticket and six requests.
    ASSERT_TRUE(heard(7));
    EXPECT_THAT(peer.heard[1].toStdString(), HasSubstr(R"("body":{"text":"eins"})"));
    // The second request is answered first, so replies must be matched by id and not by order. A
    // result counts as success even with a failure beside it.
    peer.say(R"({"request":")" + peer.idOf(2) + R"(","result":{"text":"zwei"},"failure":"odd","elapsed_us":7})");
    peer.say(R"({"request":")" + peer.idOf(1) + R"(","result":{"text":"eins"},"elapsed_us":7})");
    // Without a result the named failure decides, as "storage" does in the next reply. With none
    // named, a null result and a missing one both count as rejected.
    peer.say(R"({"request":")" + peer.idOf(3) + R"(","result":null,"elapsed_us":7})");
    peer.say(R"({"request":")" + peer.idOf(4) + R"(","result":null,"failure":"storage"})");
    peer.say(R"({"request":")" + peer.idOf(5) + R"("})");

    EXPECT_EQ(failure(first), std::nullopt);
    EXPECT_EQ(first.result()->read<Note>()->text, u"eins"_s);
    EXPECT_EQ(failure(second), std::nullopt);
    EXPECT_EQ(second.result()->read<Note>()->text, u"zwei"_s);
    EXPECT_EQ(failure(third), Failure::rejected);
    EXPECT_EQ(failure(fourth), Failure::storage);
    EXPECT_EQ(failure(fifth), Failure::rejected);
    EXPECT_EQ(trace->records().back().spans.front().status, EditorTrace::Status::rejected) << "no result is no success";
    // The newer mark takes precedence over the failure named beside it.
    peer.say(R"({"request":")" + peer.idOf(6) + R"(","result":null,"failure":"storage","newer":true})");
    EXPECT_EQ(failure(sixth), Failure::newer);
}

TEST_F(RealtimeLinkTest, Send_LongestRequest_IsSentAndOneByteMoreIsNot)
{
    greet();
    const auto sent = link.send(Note{});
    ASSERT_TRUE(heard(2));
    // An empty request shows what the line needs besides the text, its line end included. Filling
    // the rest brings it to exactly 4 MiB, or 4194304 bytes.
    const auto room = (4 << 20) - peer.heard[1].size();
    EXPECT_EQ(failure(link.send(Note{QString(room + 1, u'x')})), Failure::invalid);
    const auto longest = link.send(Note{QString(room, u'x')});
    // The third line heard is the longest request, which shows that the one refused before it was
    // not sent.
    ASSERT_TRUE(heard(3));
    EXPECT_EQ(peer.heard[2].size(), 4 << 20);
}

TEST_F(RealtimeLinkTest, StrangeMessages_EndTheConnectionAndFailWhatWaits)
{
    // An empty line, values that aren't objects, broken JSON, a ready that is false, a line one
    // byte over 8 MiB, and a reply to a request that was not made. After each the link has to be
    // able to connect again.
    for (const QByteArray& words :
         {QByteArray(""), QByteArray("true"), QByteArray("[]"), QByteArray("{"), QByteArray(R"({"ready":false})"),
          QByteArray((8 << 20) + 1, ' '),
          R"({"request":")" + QUuid::createUuid().toByteArray(QUuid::WithoutBraces) + R"("})"}) {
        peer.heard.clear();
        greet();
        const auto waiting = link.send(Note{});
        peer.say(words);
        EXPECT_EQ(failure(waiting), Failure::disconnected) << words.left(50).toStdString();
        EXPECT_FALSE(link.ready());
    }
}

TEST_F(RealtimeLinkTest, LongMessage_IsTakenInItsTurn)
{
    greet();
    const auto waiting = link.send(Note{});
    ASSERT_TRUE(heard(2));
    // Spaces between JSON tokens are allowed, so they make a message of over 1 MiB that is still
    // valid. The short reply sent after it must not overtake it.
    const QByteArray room(1 << 20, ' ');
    peer.say("{\"directory\":{\"profiles\":" + room + "{}}}");
    peer.say(R"({"request":")" + peer.idOf(1) + R"(","result":{"text":"eins"}})");
    EXPECT_EQ(failure(waiting), std::nullopt);
    EXPECT_TRUE(link.directory().value.find("profiles")) << "it was told before the reply";

    const auto lost = link.send(Note{});
    // A long message that is broken must end the connection just as a short one does.
    peer.say('{' + room);
    EXPECT_EQ(failure(lost), Failure::disconnected);
    peer.heard.clear();
    greet();
    // The link may still be busy with this message when it is closed. Its content must not turn up
    // in the connection that follows.
    peer.say("{\"directory\":" + room + "{}}");
    QTest::qWait(1);
    link.close();
    peer.heard.clear();
    greet();
    EXPECT_EQ(link.directory().message, nullptr) << "that was another connection";
}

TEST_F(RealtimeLinkTest, ConnectionIsLost_IsTakenUpAgainUntilClosed)
{
    greet();
    int changes = 0;
    QObject::connect(&link, &RealtimeLink::changed, [&] { ++changes; });
    const auto waiting = link.send(Note{});
    peer.client->abort();
    EXPECT_EQ(failure(waiting), Failure::disconnected);
    EXPECT_EQ(changes, 1) << "its owner hears of the loss";

    // Nobody calls connect() again; the second connection is the link's own doing.
    ASSERT_TRUE(comes([&] { return peer.connections == 2; }));
    // This connection is dropped before it was told ready, and the owner must hear of that as
    // well.
    peer.client->abort();
    ASSERT_TRUE(comes([&] { return changes == 2; }));
    link.close();
    // Time enough for another attempt, which must not come after close().
    QTest::qWait(300);
    EXPECT_EQ(peer.connections, 2);
}

// Whoever is told of a loss may do anything with the link, as a learner's session does.
TEST_F(RealtimeLinkTest, Close_ByThoseWhoAreTold_LosesNobody)
{
    greet();
    int settled = 0;
    // The lambda is a named variable that outlives the coroutines, since they use its captures
    // after each wait.
    const auto ask = [&]() -> QCoro::Task<> {
        const auto reply = link.send(Note{});
        co_await reply;
        ++settled;
        // The first to be told closes the link while others still wait for their news. What is
        // sent on the closed link must be answered with a failure too, or the count stays below
        // ten: five coroutines with two replies each.
        link.close();
        const auto again = link.send(Note{});
        co_await again;
        ++settled;
    };
    for (int i = 0; i < 5; ++i)
        detach(ask());
    peer.client->abort();
    EXPECT_TRUE(comes([&] { return settled == 10; }));
}

TEST_F(RealtimeLinkTest, Connect_PathTooLongForSomeSystems_NeverConnects)
{
    // The folder, a slash and the filling add up to 103 characters. Some systems have 104 bytes
    // for a socket's path with its terminating zero, so one more letter is too long there.
    const QString longest = peer.folder.path() + u'/' + QString(102 - peer.folder.path().size(), u's');
    for (const bool fits : {true, false}) {
        QLocalServer server;
        const QString path = fits ? longest : longest + u's';
        // The server must listen on both paths, so that a missing connection is due to the link.
        ASSERT_TRUE(server.listen(path));
        RealtimeLink other(path, ticket, trace);
        bool lost = false;
        QObject::connect(&other, &RealtimeLink::changed, [&] { lost = true; });
        other.connect();
        EXPECT_TRUE(comes([&] { return lost || server.hasPendingConnections(); }));
        EXPECT_EQ(server.hasPendingConnections(), fits);
    }
}

TEST_F(RealtimeLinkTest, PeerTellsOfRoomsAndUsers_KeepsTheLastOfEach)
{
    greet();
    const QUuid room = QUuid::createUuid();
    const QByteArray id = room.toByteArray(QUuid::WithoutBraces);
    peer.say(R"({"directory":{"profiles":{}}})");
    peer.say(R"({"room":")" + id + R"(","state":{"pending":true}})");
    peer.say(R"({"room":")" + id + R"(","state":{"pending":false}})");
    // The wait is for the second state, which replaces the first. The room is looked up with
    // contains() first because at() throws for one that isn't there.
    EXPECT_TRUE(comes([&] {
        const auto& rooms = link.rooms();
        return rooms.contains(room) && !rooms.at(room).value.find("pending")->boolean();
    }));
    EXPECT_TRUE(link.directory().value.find("profiles"));
    // A room without a state is a room that is gone, so the link drops it.
    peer.say(R"({"room":")" + id + R"("})");
    EXPECT_TRUE(comes([&] { return link.rooms().empty(); }));
}

TEST_F(RealtimeLinkTest, Submit_NearbyActions_OnlyWhereTheRoomLetsThem)
{
    greet();
    const QUuid room = QUuid::createUuid();
    // Sends a state of the room and returns once the link has reported a change, so that what
    // follows is judged by the new state. The connection is undone because it refers to a local
    // counter.
    const auto tell = [&](const QByteArray& state) {
        int told = 0;
        const auto listening = QObject::connect(&link, &RealtimeLink::changed, [&] { ++told; });
        peer.say(R"({"room":")" + room.toByteArray(QUuid::WithoutBraces) + R"(","state":)" + state + "}");
        EXPECT_TRUE(comes([&] { return told > 0; }));
        QObject::disconnect(listening);
    };
    peer.say(R"({"directory":{"profiles":{"7":{"friend":true},"8":{"friend":false}}}})");
    ASSERT_TRUE(comes([&] { return link.directory().value.find("profiles"); })); // or it is taken for news of the room
    // User 7 is a friend and 8 is not, and the acceptance is for invitation 3. The states below
    // change one condition after another around these.
    const NearbyAction invite = NearbyInvite{room, 7}, stranger = NearbyInvite{room, 8}, accept = NearbyAccept{room, 3};
    EXPECT_FALSE(allows(link, invite)) << "nothing is known of the room";

    tell(R"({"members":[1],"coordinated":true,"question":null,"invite":3,"pending":false})");
    EXPECT_TRUE(allows(link, invite));
    EXPECT_FALSE(allows(link, stranger));
    EXPECT_TRUE(allows(link, accept));
    submit(link, invite);
    submit(link, accept);
    // The ticket and the two commands; accepting goes out as a join.
    ASSERT_TRUE(heard(3));
    EXPECT_THAT(peer.heard[1].toStdString(), HasSubstr(R"("command":{"op":"invite","user":7})"));
    EXPECT_THAT(peer.heard[2].toStdString(), HasSubstr(R"("command":{"op":"join"})"));

    tell(R"({"members":[1,7],"invite":4,"pending":false})");
    EXPECT_FALSE(allows(link, invite)) << "already inside";
    EXPECT_FALSE(allows(link, accept)) << "another has invited";
    // User 7 is outside again and the invitation is 3 once more, but a change is pending and a
    // question is open. The peer doesn't reply here, so the rejection must come from this side.
    tell(R"({"members":[],"coordinated":true,"question":{},"invite":3,"pending":true})");
    EXPECT_EQ(failure(submit(link, invite)), Failure::rejected);
    EXPECT_EQ(failure(submit(link, accept)), Failure::rejected);
}
