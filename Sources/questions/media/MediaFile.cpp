#include "questions/media/MediaFile.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <string_view>
#include <vector>

namespace {

// Every one of these holds its sound and pictures itself. Playlists and the like stay out.
constexpr char formats[] = "mov,matroska,avi,mp3,aac,wav,aiff,flac,caf,ogg";

// A film in 4K has fewer, also with the rest of its last blocks. Some hundred bytes can claim to be a picture that
// takes a gigabyte and a second to decode, whatever size the file's own header tells.
constexpr int64_t mostPixels = 10'000'000;

/// Opens every track's decoder for a moment, with that limit.
bool findTracks(AVFormatContext* context)
{
    std::vector<AVDictionary*> options(context->nb_streams);
    for (AVDictionary*& each : options)
        av_dict_set_int(&each, "max_pixels", mostPixels, 0);
    const bool found = avformat_find_stream_info(context, options.data()) >= 0;
    for (AVDictionary*& each : options)
        av_dict_free(&each);
    return found;
}

int readDevice(void* device, uint8_t* into, int size)
{
    const qint64 got = static_cast<QIODevice*>(device)->read(reinterpret_cast<char*>(into), size);
    return got > 0 ? int(got) : got == 0 ? AVERROR_EOF : AVERROR(EIO);
}

int64_t seekDevice(void* opaque, int64_t offset, int whence)
{
    auto* device = static_cast<QIODevice*>(opaque);
    if (whence & AVSEEK_SIZE)
        return device->size();
    const int64_t from = whence == SEEK_CUR ? device->pos() : whence == SEEK_END ? device->size() : 0;
    return device->seek(from + offset) ? from + offset : AVERROR(EINVAL);
}

int refuseToOpen(AVFormatContext*, AVIOContext**, const char*, int, AVDictionary**) { return AVERROR(EPERM); }

AVStream* firstTrack(AVFormatContext* context, AVMediaType type)
{
    const auto tracks = context->streams;
    const auto found = std::find_if(tracks, tracks + context->nb_streams, [type](const AVStream* track) {
        return track->codecpar->codec_type == type && !(track->disposition & AV_DISPOSITION_ATTACHED_PIC);
    });
    return found == tracks + context->nb_streams ? nullptr : *found;
}

} // namespace

void AvRelease::operator()(AVFormatContext* context) const
{
    AVIOContext* device = context->pb;
    avformat_close_input(&context);
    if (device)
        av_freep(&device->buffer);
    avio_context_free(&device);
}

std::unique_ptr<MediaFile> MediaFile::open(std::unique_ptr<QIODevice> device)
{
    static const bool quiet = (av_log_set_level(AV_LOG_QUIET), true);
    Q_UNUSED(quiet)
    std::unique_ptr<MediaFile> file(new MediaFile);
    file->m_device = std::move(device);

    constexpr int bufferSize = 64 * 1024;
    auto* buffer = static_cast<unsigned char*>(av_malloc(bufferSize));
    AVFormatContext* context = avformat_alloc_context();
    context->pb = avio_alloc_context(buffer, bufferSize, 0, file->m_device.get(), readDevice, nullptr, seekDevice);
    context->io_open = refuseToOpen;
    context->format_whitelist = av_strdup(formats);
    AVIOContext* io = context->pb;
    if (avformat_open_input(&context, nullptr, nullptr, nullptr) < 0) {
        // It has freed the context, but not what we gave it.
        av_freep(&io->buffer);
        avio_context_free(&io);
        return nullptr;
    }
    file->m_context.reset(context);
    if (!findTracks(context))
        return nullptr;

    file->m_video = firstTrack(context, AVMEDIA_TYPE_VIDEO);
    file->m_sound = firstTrack(context, AVMEDIA_TYPE_AUDIO);
    double begin = std::numeric_limits<double>::infinity();
    for (unsigned i = 0; i < context->nb_streams; ++i) {
        AVStream* track = context->streams[i];
        if (track != file->m_video && track != file->m_sound)
            track->discard = AVDISCARD_ALL;
        else
            begin =
                std::min(begin, track->start_time == AV_NOPTS_VALUE ? 0 : track->start_time * av_q2d(track->time_base));
    }
    // Sound that a decoder only needs to get going lies before zero.
    file->m_origin = std::isfinite(begin) ? std::max(begin, 0.0) : 0;
    return file;
}

double MediaFile::seconds(int64_t timestamp, const AVStream* track) const
{
    return double(timestamp) * track->time_base.num / track->time_base.den - m_origin;
}

double MediaFile::indexedEnd(const AVStream* track) const
{
    const bool indexed =
        std::string_view(m_context->iformat->name).starts_with("mov") && track->duration != AV_NOPTS_VALUE;
    return indexed ? seconds(std::max<int64_t>(track->start_time, 0) + track->duration, track)
                   : std::numeric_limits<double>::infinity();
}

bool MediaFile::next(AVPacket* packet)
{
    const auto isOf = [packet](const AVStream* track) { return track && packet->stream_index == track->index; };
    while (av_read_frame(m_context.get(), packet) >= 0) {
        if (isOf(m_video) || isOf(m_sound))
            return true;
        av_packet_unref(packet); // the cover of a song comes along, whatever was discarded
    }
    return false;
}

bool MediaFile::seek(double seconds)
{
    const auto time = int64_t((seconds + m_origin) * AV_TIME_BASE);
    return avformat_seek_file(m_context.get(), -1, INT64_MIN, time, time, 0) >= 0;
}

QString MediaFile::tag(const char* name) const
{
    const AVDictionaryEntry* entry = av_dict_get(m_context->metadata, name, nullptr, 0);
    // Some formats tag the tracks in place of the whole.
    for (const AVStream* track : {m_sound, m_video})
        if (!entry && track)
            entry = av_dict_get(track->metadata, name, nullptr, 0);
    return entry ? QString::fromUtf8(entry->value).trimmed() : QString();
}

Av<AVCodecContext> MediaFile::decoder(const AVStream* track)
{
    const AVCodec* codec = avcodec_find_decoder(track->codecpar->codec_id);
    Av<AVCodecContext> decoder(codec ? avcodec_alloc_context3(codec) : nullptr);
    if (!decoder || avcodec_parameters_to_context(decoder.get(), track->codecpar) < 0)
        return nullptr;
    decoder->pkt_timebase = track->time_base;
    decoder->max_pixels = mostPixels;
    return avcodec_open2(decoder.get(), codec, nullptr) < 0 ? nullptr : std::move(decoder);
}
