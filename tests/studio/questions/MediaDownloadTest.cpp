/*
 * Tests how media is fetched from a link, mostly against a server run by the test itself. The
 * fixture holds the raw HTTP answer, the server hands it out for any path, and the download writes
 * into a temporary media folder. QCoro::waitFor turns each coroutine into a plain call while
 * events keep being handled. Addresses that must be turned down beforehand are tried without that
 * server.
 */
#include "questions/media/QuizMediaSource.h"
#include "questions/MediaDownload.h"

#include "support/MadeMedia.h"
#include "support/SecureServer.h"

#include <QCoroTask>

#include <QTimer>

using namespace Qt::StringLiterals;
using Failure = QuizMediaFailure;

namespace {

/// A server that gives the same answer to everyone.
class MediaDownload : public testing::Test
{
protected:
    MediaResult<QString> download(const QString& path, const std::stop_token& stopped = {})
    {
        return QCoro::waitFor(downloadMedia(server.url(path), false, folder, stopped));
    }

    MadeMedia made;
    QByteArray answer;
    // Reads the answer anew at each request, so a test can change it between downloads. The lambda
    // uses the member above, which therefore has to be declared first and outlive the server.
    SecureServer server{[this](const QString&) { return answer; }};
    std::shared_ptr<const MediaFolder> folder = std::make_shared<MediaFolder>(MediaFolder::make().value());
};

MediaResult<QString> refused(const QString& url, bool video)
{
    const auto folder = std::make_shared<MediaFolder>(MediaFolder::make().value());
    return QCoro::waitFor(downloadMedia(QUrl(url), video, folder, {}));
}

} // namespace

TEST_F(MediaDownload, Fetch_SoundFromALink_BecomesMediaOfItsName)
{
    QFile file(made.make(u"Ton.mp3"_s, u"-f lavfi -i sine=duration=1"_s));
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    // No Content-Length is sent, so the body ends where the connection closes.
    answer = "HTTP/1.1 200 OK\r\nContent-Type: audio/mpeg\r\n\r\n" + file.readAll();
    // The name is the last part of the path, with a closing slash ignored; if the path is empty,
    // the host takes its place. None of these paths has a suffix, so "mp3" can only come from the
    // sound itself or its Content-Type.
    for (const auto& [path, name] : {std::pair("/lied", "lied"), {"/lieder/", "lieder"}, {"/", "localhost"}}) {
        const auto loaded = QCoro::waitFor(QuizMediaSource::load(server.url(QString::fromLatin1(path)), false));
        ASSERT_TRUE(loaded) << sentence(loaded.error()).toStdString();
        EXPECT_EQ((*loaded)->name, name);
        EXPECT_TRUE((*loaded)->file.endsWith(u"/source.mp3"));
    }
    EXPECT_TRUE(server.asked.toLower().contains("user-agent: tavvel/1.0")); // names of headers know no case
}

TEST_F(MediaDownload, Fetch_FileOfUnknownType_IsNamedAfterItsAddress)
{
    // Without a Content-Type the suffix comes from the path: "ogg", not the "e" that ends the
    // query. "/a" has none, so its file gets none either.
    answer = "HTTP/1.1 200 OK\r\n\r\nsound";
    EXPECT_EQ(download(u"/a/b.ogg?c=d.e"_s), folder->source(u"ogg"_s));
    EXPECT_EQ(download(u"/a"_s), folder->source({}));
}

TEST_F(MediaDownload, Fetch_ServerThatHasNothingGood_IsNoLink)
{
    answer = "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n";
    EXPECT_EQ(download(u"/a"_s).error(), MediaProblem(Failure::link));
    // A redirect to a plain http address counts as a bad link, just as the 404 does.
    answer = "HTTP/1.1 302 Found\r\nLocation: http://localhost/a\r\nContent-Length: 0\r\n\r\n";
    EXPECT_EQ(download(u"/a"_s).error(), MediaProblem(Failure::link));
    server.close();
    EXPECT_EQ(download(u"/a"_s).error(), MediaProblem(Failure::connection));
}

TEST_F(MediaDownload, Fetch_TooLargeOrCancelled_EndsAtOnce)
{
    // The connection stays open, so no download here can end because the server hangs up. The
    // announced 600 MiB must be refused from the header alone, as only 17 bytes arrive.
    server.closes = false;
    answer = "HTTP/1.1 200 OK\r\nContent-Length: 629145600\r\n\r\nthe first of many";
    EXPECT_EQ(download(u"/a"_s).error(), MediaProblem(Failure::size));
    answer = "HTTP/1.1 200 OK\r\nContent-Length: 600\r\n\r\nthe first of many";
    std::stop_source stopping;
    // Fires while waitFor handles events. By then the download is waiting for the rest of the 600
    // bytes, which never comes.
    QTimer::singleShot(50, [&] { stopping.request_stop(); });
    EXPECT_EQ(download(u"/a"_s, stopping.get_token()).error(), MediaProblem(Cancelled()));
}

TEST(MediaLink, AddressesThatMayNotBeAsked_AreRefused)
{
    const MediaProblem link = Failure::link;
    EXPECT_EQ(refused(u"http://example.org/a.mp3"_s, false).error(), link);
    EXPECT_EQ(refused(u"https:///a.mp3"_s, false).error(), link);
    EXPECT_EQ(refused(u"ftp://example.org/a.mp3"_s, false).error(), link);
    // A video link needs both the right host and the path of a transcoded file: this path fails on
    // another host, and an untranscoded file fails on the right one.
    const QString video = u"/wikipedia/commons/transcoded/a/ab/F.webm/F.webm.360p.mpeg4.mov"_s;
    EXPECT_EQ(refused(u"https://example.org"_s + video, true).error(), link);
    EXPECT_EQ(refused(u"https://upload.wikimedia.org/wikipedia/commons/a/ab/F.webm"_s, true).error(), link);
}
