#pragma once

#include "app/views/StudioMusicPlayback.h"
#include "platform/Preferences.h"
#include "questions/media/StudioMusicPreview.h"

#include <QtQml/qqml.h>

/// Whether the user wants music.
struct StudioMusicPreference {
    std::shared_ptr<Preferences> preferences;

    bool enabled() const;
    void setEnabled(bool enabled) const;
};

/// The music that plays while the author works.
class StudioMusic : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The studio has one.")
    Q_PROPERTY(bool isAvailable READ isAvailable NOTIFY changed)
    Q_PROPERTY(bool isPlaying READ isPlaying NOTIFY changed)
    Q_PROPERTY(bool automaticStartFailed READ automaticStartFailed NOTIFY changed) ///< it should play, but can't

public:
    using MakePlayer = std::function<std::unique_ptr<StudioMusicPlayback>()>;

    static constexpr double volume = 0.24;

    /// `makePlayer` gives nothing when there is no track.
    StudioMusic(StudioMusicPreference preference, MakePlayer makePlayer, QObject* parent = nullptr);

    bool isAvailable() const { return m_deferred || m_player; }
    bool isPlaying() const { return m_isPlaying; }
    bool automaticStartFailed() const { return m_automaticStartFailed; }

    /// Plays if the user wants it. For the moment when the studio is first seen.
    Q_INVOKABLE void start();
    Q_INVOKABLE void toggle();
    /// Fades the music out while a clip is playing. One clip at a time: another one stops.
    Q_INVOKABLE void preview(StudioMusicPreview* clip, bool active);

signals:
    void changed();

private:
    void begin(bool automatic);
    void leave(QObject* clip);

    const StudioMusicPreference m_preference;
    const MakePlayer m_makePlayer;
    std::unique_ptr<StudioMusicPlayback> m_player;
    StudioMusicPreview* m_preview = nullptr; ///< the clip that the music waits for
    bool m_deferred;                         ///< no player before the user wants one
    bool m_beginning = false;
    bool m_isPlaying = false;
    bool m_automaticStartFailed = false;
};
