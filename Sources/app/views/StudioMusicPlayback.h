#pragma once

#include <QFuture>

/// What plays the studio's track, round and round. Tests hand in another.
class StudioMusicPlayback
{
public:
    virtual ~StudioMusicPlayback() = default;

    /// Begins, or goes on where it paused. False when nothing can be heard.
    virtual QFuture<bool> play() = 0;
    virtual void pause() = 0;
    /// From 0 to 1, reached after so many seconds.
    virtual void setVolume(double volume, double fadeDuration = 0) = 0;
};
