#pragma once

#include "questions/media/MediaFile.h"

#include <deque>
#include <span>
#include <vector>

/// Writes an MPEG-4 file with a video track and, where the model has one, a track of sound.
class MovieWriter
{
public:
    static constexpr int ticksPerSecond = 60'000; ///< every usual frame rate comes out even

    /// Pictures keep the size, shape, colours and rotation that they have in the model.
    MovieWriter(const QString& path, const MediaFile& model);
    ~MovieWriter();
    MovieWriter(const MovieWriter&) = delete;
    MovieWriter& operator=(const MovieWriter&) = delete;

    bool failed() const { return m_failed; }
    int64_t size() const; ///< in bytes, so far

    /// Pictures come in their order, with their time and duration in ticks.
    void addPicture(const AVFrame* picture, int64_t time, int64_t duration);
    /// Samples follow one another, as QuizMediaSource has them.
    void addSound(std::span<const float> samples);
    void finish();

private:
    struct Track {
        Av<AVCodecContext> encoder;
        AVStream* stream = nullptr;
    };
    bool openVideo(const AVStream* model);
    bool openSound();
    Track makeTrack(AVCodecID codec);
    bool open(Track& track, const char* options);
    void encode(Track& track, const AVFrame* frame);
    void encodeSound(std::size_t frames);

    AVFormatContext* m_file = nullptr;
    Track m_video;
    Track m_sound;
    SwsContext* m_scaler = nullptr;
    std::deque<int64_t> m_durations; // of the pictures that are being encoded
    std::vector<float> m_samples;    // that don't fill a packet yet
    int64_t m_soundTime = 0;
    bool m_failed = false;
};
