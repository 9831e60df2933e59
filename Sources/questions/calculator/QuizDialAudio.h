#pragma once

#include "questions/media/SoundOutput.h"

#include <vector>

/// The clicks of a safe's dial. They follow the hand however fast it turns: the sound system runs before the first of
/// them, and each is heard, also those that come while others still sound.
class QuizDialAudio
{
public:
    QuizDialAudio();

    void begin();          ///< has the sound system ready
    void play(bool match); ///< a click, or the double clack on the right digit
    void stop();           ///< silences what still sounds

    /// The samples of either, from -1 to 1.
    static const std::vector<float>& wave(bool match);

private:
    class Clicks;

    const std::shared_ptr<Clicks> m_clicks;
    SoundOutput m_output;
    bool m_begun = false;
};
