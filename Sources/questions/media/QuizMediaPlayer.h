#pragma once

#include "questions/media/ClipFilm.h"
#include "questions/media/ClipSound.h"
#include "questions/media/QuizClipRange.h"
#include "questions/media/StudioMusicPreview.h"
#include "questions/visual/QuizVideoComparison.h"

#include <QCoroTask>

#include <QElapsedTimer>
#include <QTimer>

struct QuizClipState;

/// How a clip is played.
struct QuizClipSettings {
    QuizClipRange range;
    double tempo = 100; ///< in percent
    double pitch = 0;   ///< shift in semitones; of sound alone, like the next
    bool reversed = false;
    QuizFilter filter; ///< of a video's pictures

    QuizClipSettings() = default;
    /// Those of a question.
    QuizClipSettings(const QuizClipState& clip, const QuizVisualState& visual, bool video);

    friend bool operator==(const QuizClipSettings&, const QuizClipSettings&) = default;
};

/// Plays a clip as players of the question will hear and see it. Whoever shows it tells the studio's music of each
/// change of `playing` (StudioMusic::preview).
class QuizMediaPlayer : public StudioMusicPreview
{
    Q_OBJECT
    Q_PROPERTY(bool isPrepared READ isPrepared NOTIFY preparedChanged)
    Q_PROPERTY(bool playing READ playing NOTIFY playingChanged)
    Q_PROPERTY(QString error READ error NOTIFY errorChanged)               ///< why the last thing didn't work, or empty
    Q_PROPERTY(double position READ position NOTIFY positionChanged)       ///< in seconds of the whole media
    Q_PROPERTY(double videoAspect READ videoAspect NOTIFY preparedChanged) ///< its width by its height; 0 for sound
    Q_PROPERTY(bool hasEffect READ hasEffect NOTIFY preparedChanged)       ///< its pictures aren't those of the film
    Q_PROPERTY(QImage picture READ picture NOTIFY pictureChanged)          ///< of the video, as it is seen now
    Q_PROPERTY(QSizeF room READ room WRITE setRoom NOTIFY roomChanged)     ///< pixels of the screen for the video

public:
    explicit QuizMediaPlayer(QObject* parent = nullptr);
    ~QuizMediaPlayer() override;

    /// Makes a clip ready to be played. Whether it is then, `isPrepared` and `error` tell, unless something else was
    /// asked for meanwhile.
    QCoro::Task<> prepare(QuizMediaSource::Pointer source, bool video, QuizClipSettings settings,
                          std::stop_token stopped = {});
    /// Plays it from its beginning.
    Q_INVOKABLE void play();
    Q_INVOKABLE void stop() override;
    /// Leaves the left part of the video without its effect.
    Q_INVOKABLE void compareVideo(double split);

    bool isPrepared() const { return m_clip.has_value(); }
    bool playing() const { return m_playing; }
    const QString& error() const { return m_error; }
    double position() const { return m_position; }
    double videoAspect() const { return m_videoAspect; }
    bool hasEffect() const { return m_clip && !m_clip->filter.isIdentity(); }
    const QImage& picture() const { return m_picture; }
    QSizeF room() const { return m_room; }
    void setRoom(QSizeF room);

signals:
    void preparedChanged();
    void playingChanged();
    void errorChanged();
    void positionChanged();
    void pictureChanged();
    void roomChanged();

private:
    struct Clip {
        QuizMediaSource::Pointer source;
        double start = 0;
        double end = 0;
        double rate = 1;
        double cents = 0;
        bool reversed = false;
        bool video = false;
        bool silent = false; ///< a video without a sound
        QuizFilter filter;

        /// Nothing where the settings leave no sound or picture to play.
        static std::optional<Clip> of(QuizMediaSource::Pointer source, bool video, const QuizClipSettings& settings);

        double first() const { return reversed ? end : start; }
        double last() const { return reversed ? start : end; }
        /// Where it is after so many seconds of playing.
        double at(double heard) const;
        ClipSound::Frames frames() const;
        qint64 frameCount() const;
    };

    QCoro::Task<> begin();
    void follow();
    void finish();
    void silence();
    void fail(const QString& why);
    double heard() const;

    void setClip(std::optional<Clip> clip, double videoAspect);
    void setError(const QString& error);
    void setPlaying(bool playing);
    void setPosition(double position);
    void show(const ClipFilm::Picture& picture);

    std::optional<Clip> m_clip;
    bool m_playing = false;
    QString m_error;
    double m_position = 0;
    double m_videoAspect = 0;
    QImage m_picture;
    QSize m_room{960, 540};

    int m_generation = 0; ///< what began under another one is out of date
    std::shared_ptr<ClipSound> m_sound;
    std::unique_ptr<SoundOutput> m_output;
    std::unique_ptr<ClipFilm> m_film;
    ClipFilm::Picture m_seen;
    QuizVideoComparison m_comparison;
    QTimer m_clock;
    double m_heard = 0;       ///< seconds of playing
    QElapsedTimer m_since;    ///< it plays
    QElapsedTimer m_progress; ///< since it last moved on
};
