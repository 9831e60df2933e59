/*
 * Sends and fetches blobs piece by piece, and makes fetched ones into media that can be played. A
 * blob is checked against its digest before its first piece leaves or after its last has come.
 * Blobs go one at a time, and the first failure ends the whole call. preparedMedia works on blobs
 * at hand and needs no link.
 */
#include "drafts/DraftTransfer.h"

#include "drafts/DraftModule.h"
#include "platform/Digest.h"

#include <QCoroFuture>

namespace {

using Fault = tl::unexpected<DraftFailure>;

/// What the text "module" says of a question's clip.
struct ClipModule {
    struct Media {
        std::optional<DraftMedia::Clip> source;
        static const records::Description<Media>& description()
        {
            static const records::Description<Media> fields{records::field<&Media::source>("source")};
            return fields;
        }
    };
    struct Question {
        std::optional<Media> media;
        CreatorQuestionModule module;
        static const records::Description<Question>& description()
        {
            static const records::Description<Question> fields{records::field<&Question::media>("media"),
                                                               records::field<&Question::module>("module")};
            return fields;
        }
    };
    Question question;
    QStringList mediaHashes;
    static const records::Description<ClipModule>& description()
    {
        static const records::Description<ClipModule> fields{records::field<&ClipModule::question>("question"),
                                                             records::field<&ClipModule::mediaHashes>("mediaHashes")};
        return fields;
    }
};

} // namespace

// The blobs come by value because the coroutine is suspended between them, when a reference to the
// caller's map might no longer hold. Those sent before a failure are not taken back.
QCoro::Task<DraftResult<void>> DraftTransfer::upload(Blobs blobs)
{
    for (const auto& [digest, bytes] : blobs) {
        const auto sending = upload(digest, bytes);
        const DraftResult<void> sent = co_await sending;
        if (!sent)
            co_return sent;
    }
    co_return {};
}

QCoro::Task<DraftResult<void>> DraftTransfer::upload(QString digest, QByteArray bytes)
{
    const auto checking = check(digest, bytes);
    if (!co_await checking)
        co_return Fault(DraftFailure::unreadableMedia);
    const qint64 total = bytes.size();
    for (qint64 offset = 0; offset < total;) {
        const QByteArray piece = bytes.mid(offset, IncomingBlob::largestPiece);
        const auto sending = m_send(DraftPutBlob{digest, offset, total, piece});
        const RealtimeLink::Reply reply = co_await sending;
        // The reply counts the bytes that the other side now holds. With 100 in all and a piece of
        // 40 sent from 0, it must lie between 40 and 100; 70 would make the next piece start at
        // 70. A lower count is refused, so that each round moves forward and the loop ends.
        const auto held = reply ? countIn(&reply->value) : std::nullopt;
        if (!held || *held < quint64(offset + piece.size()) || *held > quint64(total))
            co_return Fault(DraftFailure::unreachable);
        offset = qint64(*held); // it may have had more already
    }
    co_return {};
}

QCoro::Task<DraftResult<DraftTransfer::Blobs>> DraftTransfer::download(QStringList digests, QUuid draft)
{
    Blobs blobs;
    for (const QString& digest : digests) {
        const auto fetching = download(digest, draft);
        const DraftResult<QByteArray> bytes = co_await fetching;
        if (!bytes)
            co_return Fault(bytes.error());
        // A digest that is listed twice is fetched twice, but kept once.
        blobs.emplace(digest, *bytes);
    }
    co_return blobs;
}

QCoro::Task<DraftResult<QByteArray>> DraftTransfer::download(QString digest, QUuid draft)
{
    IncomingBlob blob;
    while (!blob.whole()) {
        // What has been gathered so far is also the offset to ask from, so there is no second
        // position to keep in step.
        const auto asking = m_send(GetBlob{draft, digest, blob.bytes().size()});
        const RealtimeLink::Reply reply = co_await asking;
        if (!reply)
            co_return Fault(DraftFailure::unreachable);
        const auto piece = reply->read<IncomingBlob::Piece>();
        if (!piece || !blob.take(*piece, DraftMedia::largestBlob))
            co_return Fault(DraftFailure::unreadableMedia);
    }

    // The digest covers the whole blob, so single pieces can't be checked against it and nothing
    // is handed out before this.
    const auto checking = check(digest, blob.bytes());
    if (!co_await checking)
        co_return Fault(DraftFailure::unreadableMedia);
    co_return blob.bytes();
}

// Hashing is left to the worker so that a large clip doesn't hold up the calling thread. Empty and
// oversized blobs fail before they are hashed. The digests are compared as text, so one written in
// another letter case than that of sha256Text doesn't match.
QFuture<bool> DraftTransfer::check(const QString& digest, const QByteArray& bytes)
{
    return m_worker.run([digest, bytes] {
        return !bytes.isEmpty() && bytes.size() <= DraftMedia::largestBlob && sha256Text(bytes) == digest;
    });
}

DraftResult<std::shared_ptr<DraftMedia>> preparedMedia(const DraftTransfer::Blobs& blobs, const QStringList& modules)
{
    auto media = std::make_shared<DraftMedia>(DraftMedia::Blobs(blobs.begin(), blobs.end()));
    for (const QString& text : modules) {
        const auto module = records::read<ClipModule>(std::string_view(text.toStdString()));
        if (!module)
            return Fault(DraftFailure::invalidSnapshot);
        // A question without media, or whose media have no source, has no clip to prepare; that is
        // no error.
        const auto clip = module->question.media ? module->question.media->source : std::nullopt;
        if (!clip)
            continue;
        const auto kind = module->question.module.clipKind();
        // A clip must have a kind, be listed among the hashes of its own text and be restored from
        // the blobs. If one clip fails, no media are returned at all.
        if (!kind || !module->mediaHashes.contains(clip->sha256)
            || !media->restoreClip(*clip, *kind == QuizMediaKind::video))
            return Fault(DraftFailure::unreadableMedia);
    }
    return media;
}
