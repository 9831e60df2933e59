/*
 * Saves what opening a piece of media found out, such as its duration, titles and loudness levels,
 * in a cache file named by an id, so that a later opening can skip that work. reopen tries
 * remembered first and falls back to open, after which remember writes the file. The two sides
 * must stream the same fields in the same order, as nothing in the file names them.
 */
#include "platform/Places.h"
#include "platform/Text.h"
#include "questions/media/QuizMediaSource.h"
#include "questions/media/SoundCapture.h"
#include "questions/media/SoundDecoder.h"

#include <QDataStream>
#include <QFileInfo>

#include <algorithm>

// What is remembered of the media of projects, in a file for each. Everything in it can be found out anew.

namespace {

// Stands first in each file. A file with another number is passed over, so a change to the fields
// needs a new number.
constexpr quint32 form = 1;

QString memoryOf(const QUuid& id) { return places::cache() + QStringLiteral("/Media/") + uuidText(id); }

} // namespace

void QuizMediaSource::remember(const QUuid& id) const
{
    QByteArray bytes;
    QDataStream stream(&bytes, QIODevice::WriteOnly);
    const QByteArrayView loudness(reinterpret_cast<const char*>(levels.data()),
                                  qsizetype(levels.size() * sizeof(float)));
    stream << form << QFileInfo(file).size() << video << duration << title << artist << loudness.toByteArray();
    if (makeFolder(QFileInfo(memoryOf(id)).path()))
        writeFile(memoryOf(id), bytes, 0600); // without it the media is only slower to open
}

QuizMediaSource::Pointer QuizMediaSource::remembered(const QString& path, bool video, const QString& name,
                                                     const QUuid& id)
{
    const auto bytes = readFile(memoryOf(id));
    if (!bytes)
        return nullptr;
    QDataStream stream(*bytes);
    quint32 written = 0;
    qint64 size = 0;
    QByteArray loudness;
    auto source = std::make_shared<QuizMediaSource>();
    stream >> written >> size >> source->video >> source->duration >> source->title >> source->artist >> loudness;
    // A file cut short fails the status, and media that now has another size is opened anew. The
    // levels may be at most those of the longest media and one more.
    const bool sound = stream.status() == QDataStream::Ok && written == form && size == QFileInfo(path).size()
                       && source->video == video && source->duration > 0 && source->duration <= longest
                       && loudness.size() <= qsizetype((longest * levelRate + 1) * sizeof(float));
    auto folder = sound ? MediaFolder::make() : tl::unexpected(FileProblem::missing);
    const auto copy = folder ? folder->share(path) : failed(FileProblem::missing);
    if (!copy)
        return nullptr;
    // The division drops bytes that make no whole float: of 10 bytes, 8 are copied into 2 levels.
    source->levels.resize(std::size_t(loudness.size()) / sizeof(float));
    std::copy_n(loudness.constData(), source->levels.size() * sizeof(float), // there are none of a silent film
                reinterpret_cast<char*>(source->levels.data()));
    source->name = name;
    source->file = *copy;
    source->folder = std::move(*folder);
    // The memory holds levels but no samples, so sound starts out marked as not decoded.
    if (!video)
        source->m_undecoded = std::make_unique<std::once_flag>();
    return source;
}

MediaResult<QuizMediaSource::Pointer> QuizMediaSource::reopen(const QString& path, bool video, const QString& name,
                                                              const QUuid& id, const std::stop_token& stopped)
{
    if (const Pointer known = remembered(path, video, name, id))
        return known;
    const auto opened = open(path, video, name, stopped);
    if (opened)
        (*opened)->remember(id);
    return opened;
}
