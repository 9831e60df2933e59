/*
 * Keeps the bytes of pictures and clips under their SHA-256 and hands out small references to
 * them. What is registered goes through `add` into `m_blobs`; what is read comes back through
 * `bytes`, which checks it against its digest again. Clips need one step more: `restoreClip`
 * writes the bytes to a file and opens it as media, and only then does `clip` find it. `m_lock`
 * guards both containers, while hashing and file work are done without it.
 */
#include "questions/media/DraftMedia.h"

#include "platform/Digest.h"
#include "platform/Png.h"

#include <QFileInfo>
#include <QMutexLocker>

// Built at the first call and kept; C++ lets only one thread do so, even if several come at once.
const records::Description<DraftMedia::Image>& DraftMedia::Image::description()
{
    static const records::Description<Image> fields{records::field<&Image::sha256>("sha256")};
    return fields;
}

const records::Description<DraftMedia::Clip>& DraftMedia::Clip::description()
{
    static const records::Description<Clip> fields{
        records::field<&Clip::sha256>("sha256"),
        records::field<&Clip::ext>("ext"),
        records::field<&Clip::name>("name"),
    };
    return fields;
}

bool DraftMedia::Clip::valid() const
{
    // The extension becomes part of a file name in `restoreClip`, so only ASCII letters and digits
    // pass. None at all passes too.
    const auto plain = [](QChar c) { return c.unicode() < 128 && c.isLetterOrNumber(); };
    const auto unsafe = [](QChar c) { return c == u'/' || c == u'\\' || c.category() == QChar::Other_Control; };
    // The name is measured in UTF-8 bytes, not characters: an "ä" counts as two.
    return ext.size() <= 16 && std::all_of(ext.begin(), ext.end(), plain) && name.toUtf8().size() <= 1024
           && std::none_of(name.begin(), name.end(), unsafe);
}

DraftMedia::Result<DraftMedia::Image> DraftMedia::registerImage(const QImage& picture, const QByteArray& original)
{
    if (!withinForeignLimit(picture.size()))
        return tl::unexpected(Failure::tooLarge);
    // Given bytes are stored untouched, since encoding the picture again could give other bytes
    // and thus another digest.
    return add(original.isEmpty() ? pngOf(picture) : original).map([](QString digest) { return Image{digest}; });
}

DraftMedia::Result<DraftMedia::Picture> DraftMedia::image(const Image& reference) const
{
    const auto png = bytes(reference.sha256);
    if (!png)
        return tl::unexpected(png.error());
    // A matching digest only shows that the bytes are the ones named, not that they are a picture,
    // so decoding can still fail.
    const auto picture = pictureOfForeignPng(*png);
    if (!picture)
        return tl::unexpected(Failure::invalidBytes);
    return Picture{*picture, *png};
}

tl::expected<DraftMedia::Clip, DraftMedia::ClipProblem> DraftMedia::registerClip(const QuizMediaSource& source)
{
    const auto bytes = readFile(source.file, largestBlob);
    if (!bytes && (bytes.error() == FileProblem::tooLarge || bytes.error() == FileProblem::wrongKind))
        return tl::unexpected<ClipProblem>(Failure::tooLarge);
    if (!bytes)
        return tl::unexpected<ClipProblem>(MediaProblem(bytes.error()));
    const auto digest = add(*bytes);
    if (!digest)
        return tl::unexpected<ClipProblem>(digest.error());
    const Clip clip{*digest, QFileInfo(source.file).suffix(), source.name};
    if (!clip.valid())
        return tl::unexpected<ClipProblem>(Failure::invalidReference);
    return clip;
}

tl::expected<void, DraftMedia::ClipProblem> DraftMedia::restoreClip(const Clip& reference, bool video,
                                                                    const std::stop_token& stopped)
{
    if (!reference.valid())
        return tl::unexpected<ClipProblem>(Failure::invalidReference);
    const auto found = bytes(reference.sha256);
    if (!found)
        return tl::unexpected<ClipProblem>(found.error());
    // The media is opened from a file, so the bytes have to be written to one first.
    const auto folder = MediaFolder::make();
    if (!folder)
        return tl::unexpected<ClipProblem>(MediaProblem(folder.error()));
    const QString file = folder->source(reference.ext);
    if (const auto written = writeFile(file, *found); !written)
        return tl::unexpected<ClipProblem>(MediaProblem(written.error()));
    const auto source = QuizMediaSource::open(file, video, reference.name, stopped);
    if (!source)
        return tl::unexpected<ClipProblem>(source.error());
    // Locked only now: `bytes` takes the same lock, which isn't recursive, and the file work above
    // would keep other threads waiting.
    const QMutexLocker locker(&m_lock);
    // Restoring the same clip twice adds a second entry; `clip` goes on giving the first.
    m_clips.append({reference, *source});
    return {};
}

DraftMedia::Result<QuizMediaSource::Pointer> DraftMedia::clip(const Clip& reference) const
{
    const QMutexLocker locker(&m_lock);
    for (const auto& [clip, source] : m_clips)
        if (clip == reference)
            return source;
    return tl::unexpected(Failure::incomplete);
}

DraftMedia::Blobs DraftMedia::blobs() const
{
    const QMutexLocker locker(&m_lock);
    // The copy shares its data until one side changes, so this is quick, and later additions don't
    // show in it.
    return m_blobs;
}

DraftMedia::Result<QString> DraftMedia::add(const QByteArray& bytes)
{
    if (bytes.isEmpty() || bytes.size() > largestBlob)
        return tl::unexpected(Failure::tooLarge);
    // Hashed before locking, as this may take a while with up to 128 MiB.
    const QString digest = sha256Text(bytes);
    const QMutexLocker locker(&m_lock);
    // Equal bytes have the same digest, so registering them again takes no second place.
    m_blobs.insert(digest, bytes);
    return digest;
}

DraftMedia::Result<QByteArray> DraftMedia::bytes(const QString& digest) const
{
    QMutexLocker locker(&m_lock);
    const auto found = m_blobs.constFind(digest);
    if (found == m_blobs.constEnd())
        return tl::unexpected(Failure::incomplete);
    // This copy shares the bytes and keeps them alive after unlocking, when `found` may no longer
    // be used because another thread can change the hash.
    const QByteArray bytes = *found;
    locker.unlock();
    // Blobs handed to the constructor never went through `add`, so size and digest are checked at
    // every reading.
    if (bytes.size() > largestBlob)
        return tl::unexpected(Failure::tooLarge);
    if (bytes.isEmpty() || sha256Text(bytes) != digest)
        return tl::unexpected(Failure::invalidBytes);
    return bytes;
}

QString sentence(DraftMedia::Failure failure)
{
    // Without a default, compilers can warn when a new failure has no sentence here.
    switch (failure) {
    case DraftMedia::Failure::invalidReference:
        return QStringLiteral("Der Entwurf verweist auf ein Medium, das es so nicht geben kann.");
    case DraftMedia::Failure::invalidBytes: return QStringLiteral("Ein Medium des Entwurfs ist beschädigt.");
    case DraftMedia::Failure::tooLarge: return QStringLiteral("Ein Medium ist zu groß für einen Entwurf.");
    case DraftMedia::Failure::incomplete: break;
    }
    return QStringLiteral("Dem Entwurf fehlt ein Medium.");
}
