/*
 * Joins a looping sound to an output. The loop is declared before the output because the output is
 * constructed from it.
 */
#pragma once

#include "app/views/StudioMusicPlayback.h"
#include "questions/media/SoundOutput.h"

/// Plays the studio's own track without a seam.
class StudioMusicTrack : public StudioMusicPlayback
{
public:
    StudioMusicTrack();

    QFuture<bool> play() override { return m_output.play(); }
    void pause() override { m_output.stop(); }
    void setVolume(double volume, double fadeDuration = 0) override;

private:
    class Loop;

    const std::shared_ptr<Loop> m_loop;
    SoundOutput m_output;
};
