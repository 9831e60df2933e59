#pragma once

#include "questions/media/MediaFile.h"
#include "questions/media/QuizMediaSource.h"
#include "questions/media/SoundDecoder.h"

#include <QImage>

/// The pictures of a film one after another, as they are seen: upright, and no larger than there is room for.
class FilmReader
{
public:
    struct Picture {
        double time = 0; ///< since when it is seen, in seconds of the film
        QImage image;
    };

    /// Begins with the picture that is seen at `from`. Null where there are none.
    static std::unique_ptr<FilmReader> open(const QuizMediaSource& source, double from, QSize room);
    ~FilmReader();

    QSizeF size() const { return m_size; } ///< of the film itself, upright
    bool hasSound() const { return m_file->sound(); }

    /// None at the end.
    std::optional<Picture> next();

private:
    FilmReader(std::unique_ptr<MediaFile> file, double from, QSize room);
    bool decode();
    Picture shown();

    const std::unique_ptr<MediaFile> m_file;
    const Av<AVCodecContext> m_decoder;
    const double m_from;
    QSizeF m_size;
    QSize m_scaled; ///< as the film has it, before it is turned upright
    int m_turn = 0; ///< in degrees
    const Av<AVPacket> m_packet{av_packet_alloc()};
    Av<AVFrame> m_next{av_frame_alloc()};
    Av<AVFrame> m_held{av_frame_alloc()}; ///< waits for the next one, which may be seen at `from` in its place
    SwsContext* m_scaler = nullptr;
};

/// The sound of a film from a place on.
class FilmSound
{
public:
    FilmSound(QuizMediaSource::Pointer source, qint64 first) : m_source(std::move(source)), m_next(first) {}

    /// The next frames, silent where the film is.
    std::vector<float> next(qint64 count);

private:
    void open();
    void hear(qint64 first, std::span<const float> samples);

    const QuizMediaSource::Pointer m_source;
    qint64 m_next;                ///< frame that is given next
    std::vector<float> m_samples; ///< from there on
    std::unique_ptr<MediaFile> m_file;
    std::optional<SoundDecoder> m_decoder; ///< none at the end of the film
};
