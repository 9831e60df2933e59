#pragma once

#include "questions/media/Libav.h"

#include <QIODevice>

#include <memory>

/// Frees what libav gave us.
struct AvRelease {
    void operator()(AVFormatContext* context) const;
    void operator()(AVCodecContext* context) const { avcodec_free_context(&context); }
    void operator()(AVPacket* packet) const { av_packet_free(&packet); }
    void operator()(AVFrame* frame) const { av_frame_free(&frame); }
};
template <class T>
using Av = std::unique_ptr<T, AvRelease>;

/// A piece of media that is being read: its first video track and its first sound track. The formats are a short list,
/// and nothing but the given device is ever read, whatever files or addresses the media names.
class MediaFile
{
public:
    /// Null where the device holds no media of a format that we take.
    static std::unique_ptr<MediaFile> open(std::unique_ptr<QIODevice> device);

    const AVStream* video() const { return m_video; } ///< null without one, as the next
    const AVStream* sound() const { return m_sound; }

    /// When something happens in the media, in seconds from its beginning.
    double seconds(int64_t timestamp, const AVStream* track) const;
    /// Where a track ends according to the file's index; infinite where a file has none to be relied on.
    double indexedEnd(const AVStream* track) const;

    /// The next packet of the two tracks; false at the end.
    bool next(AVPacket* packet);
    /// Goes on at a place from which everything since `seconds` can be decoded.
    bool seek(double seconds);

    /// A tag such as "title", without white space around it.
    QString tag(const char* name) const;

    /// Null where there is no way to decode the track.
    static Av<AVCodecContext> decoder(const AVStream* track);

private:
    MediaFile() = default;

    std::unique_ptr<QIODevice> m_device;
    Av<AVFormatContext> m_context;
    AVStream* m_video = nullptr;
    AVStream* m_sound = nullptr;
    double m_origin = 0;
};
