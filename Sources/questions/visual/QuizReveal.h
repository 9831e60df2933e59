#pragma once

#include "platform/RecordTypes.h"
#include "questions/visual/QuizVisualKind.h"
#include "SceneCore/brindor_scene.h"

/// How a picture is uncovered bit by bit. Numbers stay as they were stored; where they are used they are brought
/// within their limits.
struct QuizReveal {
    static constexpr std::array<qint64, 3> tileChoices{2, 3, 5};

    bool manual = false; ///< the player uncovers with presses, not time
    qint64 seconds = 20;
    qint64 presses = 4;
    qint64 tiles = 3;    ///< along a side of the puzzle
    bool oneTile = true; ///< a press uncovers one tile of the puzzle
    double start = 48;   ///< strength of the effect: size of the pixels, radius of the blur
    double end = 1;

    qint64 side() const;
    qint64 tileCount() const { return side() * side(); }
    double duration() const;

    /// How many presses uncover the picture.
    qint64 steps(bool puzzle) const;
    double nextProgress(double progress, bool puzzle) const;
    double timedProgress(double from, double elapsed) const;
    /// What is seen at this progress: the strength of the effect, and how much is uncovered.
    BREReveal sample(double progress) const { return bre_reveal(uint8_t(tileCount()), progress, start, end); }
    /// The settings with an effect that never grows stronger, for the kinds that have one.
    QuizReveal limited(QuizVisualKind kind) const;

    static const records::Description<QuizReveal>& description();
};
