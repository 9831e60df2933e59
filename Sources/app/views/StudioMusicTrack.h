#pragma once

#include "app/views/StudioMusicPlayback.h"

#include <QThread>

/// Plays the studio's own track without a seam. Sound has a thread of its own: it goes on while a view is busy, and a
/// sound system that takes long to answer holds up nobody.
class StudioMusicTrack : public StudioMusicPlayback
{
public:
    StudioMusicTrack();
    ~StudioMusicTrack() override;

    QFuture<bool> play() override;
    void pause() override;
    void setVolume(double volume, double fadeDuration = 0) override;

private:
    class Speaker;

    QThread m_thread;
    Speaker* const m_speaker; ///< lives in the thread
};
