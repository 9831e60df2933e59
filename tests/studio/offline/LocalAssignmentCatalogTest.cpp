/*
 * Checks what the catalog sends over the link and what it makes of the replies. The fixture
 * listens on a socket, gathers the lines it hears and answers requests from a list prepared by the
 * test, in that order and without looking at what was asked. The directory of assignments is
 * different: it is sent without a request, and the catalog reads it from the link. Everything runs
 * in one event loop, so tests must wait for a change or a result before they look.
 */
#include "offline/LocalAssignmentCatalog.h"

#include "questions/media/OfflineQuizMedia.h"
#include "SampleAssignment.h"
#include "support/Comes.h"
#include "support/TestSurroundings.h"

#include <QLocalServer>
#include <QLocalSocket>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;
using Error = OfflineAssignmentError;
using Files = OfflineQuizContent::Files;

namespace {

const OfflineProblem invalidRelease = Error::invalidRelease, invalidPackage = OfflineQuizError::invalidPackage;

/// A service that gives one answer after another, whatever it is asked.
struct LocalAssignmentCatalogTest : Test {
    QTemporaryDir folder;
    QLocalServer server;
    QLocalSocket* client = nullptr;
    QByteArrayList heard, answers;
    TestSurroundings surroundings;
    std::shared_ptr<RealtimeLink> link;
    std::optional<LocalAssignmentCatalog> catalog;

    // Connecting only begins here, so the catalog first reports that it is disconnected. The link
    // is ready once its first line has been answered. That line is then forgotten, so that the
    // first request of a test has index 0.
    void SetUp() override
    {
        const QString socket = folder.filePath(u"service"_s);
        ASSERT_TRUE(server.listen(socket));
        QObject::connect(&server, &QLocalServer::newConnection, [this] {
            client = server.nextPendingConnection();
            QObject::connect(client, &QLocalSocket::readyRead, [this] { hear(); });
        });
        link = std::make_shared<RealtimeLink>(socket, QUuid(), std::make_shared<EditorTrace>(surroundings));
        link->connect();
        catalog.emplace(link, sampleID.account, sampleID.user);
        EXPECT_EQ(catalog->available().error(), OfflineProblem(RealtimeLink::Failure::disconnected));
        ASSERT_TRUE(comes([this] { return client && !heard.isEmpty(); }));
        client->write("{\"ready\":true}\n");
        ASSERT_TRUE(comes([this] { return link->ready(); }));
        heard.clear();
    }
    void hear()
    {
        while (client->canReadLine()) {
            heard.append(client->readLine());
            const QByteArray key = "\"request\":\"";
            // The reply must carry the ID of its request, whose text has 36 characters. With no
            // answers left the line is just kept and the request stays open.
            if (const auto request = heard.last().indexOf(key); request >= 0 && !answers.isEmpty())
                client->write("{\"request\":\"" + heard.last().mid(request + key.size(), 36)
                              + "\",\"result\":" + answers.takeFirst() + "}\n");
        }
    }
    /// What was asked for, without the envelope.
    QByteArray asked(int request = 0) const
    {
        const QByteArray& line = heard[request];
        // The line begins with {"body": which has 8 characters, and the request's ID comes after
        // the body. The last match is taken, as the body could contain the same words.
        return line.mid(8, line.lastIndexOf(",\"request\"") - 8);
    }

    OfflineResult<std::map<OfflineAssignmentID, QString>> list(const QByteArray& tasks)
    {
        int told = 0;
        const auto listening = QObject::connect(link.get(), &RealtimeLink::changed, [&] { ++told; });
        client->write("{\"directory\":{\"assignments\":" + tasks + "}}\n");
        EXPECT_TRUE(comes([&] { return told > 0; }));
        // The listener refers to a local counter, so it must be gone before this returns.
        QObject::disconnect(listening);
        return catalog->available();
    }
    OfflineResult<Files> media(const QSet<QString>& digests)
    {
        return QCoro::waitFor(catalog->media(digests, sampleID));
    }
    // The total is given apart from the bytes, so that a test can let them disagree.
    static QByteArray chunk(qint64 total, const QByteArray& bytes)
    {
        return "{\"total\":" + QByteArray::number(total) + ",\"data\":\"" + bytes.toBase64() + "\"}";
    }
};

const QString one = QString(64, u'a'), two = QString(64, u'b');

} // namespace

TEST_F(LocalAssignmentCatalogTest, Available_ListsWhatCanBeDownloaded)
{
    // The key is in lower case here and must still give the same ID as the sample's.
    const QByteArray id = uuidText(sampleID.id).toLatin1().toLower();
    const QByteArray rest = R"("title":"Flüsse","group":")" + uuidText(sampleID.group).toLatin1() + R"(","project":")"
                            + uuidText(sampleID.project).toLatin1() + R"(","revision":)";
    // It is enough that "mine" is there. Its value is false, and the task is listed all the same.
    const QByteArray open = R"({"mine":false,"download":true,"active":true,)";
    const auto task = [&](const QByteArray& beginning, const QByteArray& revision, const QByteArray& key) {
        return "{\"tasks\":{\"" + key + "\":" + beginning + rest + revision + "}}}";
    };
    EXPECT_EQ(list(task(open, "12", id)), (std::map{std::pair(sampleID, u"Flüsse"_s)}));
    // A task that is open for download but has a bad revision or key spoils the whole list instead
    // of being left out.
    EXPECT_EQ(list(task(open, "-1", id)).error(), invalidRelease);
    EXPECT_EQ(list(task(open, "1.5", id)).error(), invalidRelease);
    EXPECT_EQ(list(task(open, "12", "x")).error(), invalidRelease);
    // One lacks "mine", one has a text where true belongs, one isn't active. They are passed over
    // before revision and key are looked at, so the bad values given here do no harm.
    for (const char* closed : {R"({"download":true,"active":true,)", R"({"mine":1,"download":"true","active":true,)",
                               R"({"mine":1,"download":true,"active":false,)"})
        EXPECT_THAT(list(task(closed, "-1", "x")).value(), IsEmpty()) << closed;
    EXPECT_THAT(list(R"({"tasks":{}})").value(), IsEmpty());
    // An empty set of tasks is a valid, empty list, but a directory without any set is an error.
    EXPECT_EQ(list("{}").error(), invalidRelease);
    EXPECT_EQ(list(R"({"tasks":{"x":1}})").error(), invalidRelease);
}

TEST_F(LocalAssignmentCatalogTest, Requests_SayWhatTheServiceExpects)
{
    const QUuid question = QUuid::createUuid(), operation = QUuid::createUuid();
    const QByteArray id = uuidText(sampleID.id).toLatin1();
    const QByteArray begin = R"({"command":{"action":{)", end = R"(},"op":"assignment"},"type":"change"})";
    // One answer for each of the five requests below, in their order.
    answers = {"null", "null", "null", R"({"operation":")" + uuidText(operation).toLatin1() + R"(","run":3})", "7"};

    // For a download null means that there is no assignment, which is a result. For a submission
    // the same null is a rejection.
    EXPECT_EQ(QCoro::waitFor(catalog->fetch(sampleID)), std::nullopt);
    EXPECT_EQ(asked(0), R"({"id":")" + id + R"(","type":"download_assignment"})");
    // The attempt names no run and no duration. It is sent as run 1 and without a duration field,
    // and the choices keep their order.
    const OfflineAttempt attempt{
        .operation = operation, .question = question, .attempt = 2, .choices = {u"b"_s, u"a"_s}};
    EXPECT_EQ(QCoro::waitFor(catalog->submit(attempt, sampleID)).error(),
              OfflineProblem(RealtimeLink::Failure::rejected));
    EXPECT_EQ(asked(1), begin + R"("attempt":2,"choices":["b","a"],"id":")" + id + R"(","kind":"answer","operation":")"
                            + uuidText(operation).toLatin1() + R"(","question":")" + uuidText(question).toLatin1()
                            + R"(","run":1)" + end);
    OfflineAttempt timed = attempt;
    timed.durationMs = 900;
    QCoro::waitFor(catalog->submit(timed, sampleID));
    EXPECT_TRUE(asked(2).contains(R"("duration_ms":900)"));
    // The request names the run that ends, 2, and the receipt the one that begins, 3.
    EXPECT_EQ(QCoro::waitFor(catalog->restart({operation, 2}, sampleID))->run, 3);
    EXPECT_EQ(asked(3), begin + R"("id":")" + id + R"(","kind":"repeat","operation":")" + uuidText(operation).toLatin1()
                            + R"(","run":2)" + end);
    EXPECT_FALSE(QCoro::waitFor(catalog->fetch(sampleID))) << "a bare number is no assignment";

    // An ID of another user is refused before anything is sent, so the count stays at the five
    // requests above.
    OfflineAssignmentID other = sampleID;
    other.user = 8;
    EXPECT_EQ(QCoro::waitFor(catalog->fetch(other)).error(), invalidRelease);
    EXPECT_EQ(QCoro::waitFor(catalog->submit(attempt, other)).error(), invalidRelease);
    EXPECT_EQ(heard.size(), 5);
}

TEST_F(LocalAssignmentCatalogTest, Media_ComeInParts)
{
    // 32,768 and 32,768 and 4,464 make 70,000 bytes. The third request therefore has to start at
    // 65,536.
    const QByteArray file = QByteArray(32'768, 'x') + QByteArray(32'768, 'y') + QByteArray(4'464, 'z');
    answers = {chunk(70'000, file.first(32'768)), chunk(70'000, file.mid(32'768, 32'768)),
               chunk(70'000, file.mid(65'536))};
    EXPECT_EQ(media({one}), (Files{{one, file}}));
    EXPECT_TRUE(asked(2).contains("\"offset\":65536")) << asked(2).toStdString();
    EXPECT_EQ(media({}), Files());
    EXPECT_EQ(heard.size(), 3);

    // In turn: the total changes between parts, a part is one byte over 32,768, a part is empty
    // though bytes are due, the file is empty, there are more bytes than the total, the total is
    // over the limit, the data isn't Base64, and the reply is no object. An empty part has to
    // fail, as asking on from the same offset would never end.
    const QByteArrayList faults[] = {
        {chunk(3, "x"), chunk(4, "y")},
        {chunk(40'000, QByteArray(32'769, 'x'))},
        {chunk(3, "")},
        {chunk(0, "")},
        {chunk(1, "xy")},
        {chunk(OfflineQuizMedia::maxBytes + 1, "x")},
        {R"({"total":3,"data":"a*"})"},
        {"7"},
    };
    for (const QByteArrayList& fault : faults) {
        answers = fault;
        EXPECT_EQ(media({one}).error(), invalidPackage) << fault.last().left(50).toStdString();
    }
    const auto before = heard.size();
    // Digests must be in lower case. All are checked before the first request, so even the good
    // one isn't fetched.
    EXPECT_EQ(media({one, two.toUpper()}).error(), invalidRelease);
    EXPECT_EQ(heard.size(), before);
}
