#pragma once

#include "samples/SamplePictures.h"
#include "support/MadeMedia.h"
#include "support/ReadyQuestion.h"

/// A ready question with a real clip, pictures that differ, and two elements, so that there is a wrong way.
inline CreatorQuestion playableQuestion(const CreatorQuestionModule& kind)
{
    static const MadeMedia media;
    static const auto sound = QuizMediaSource::open(
        media.make(QStringLiteral("sound.wav"), QStringLiteral("-f lavfi -i sine=duration=20")), false);
    static const auto film = QuizMediaSource::open(
        media.make(QStringLiteral("film.mp4"), QStringLiteral("-f lavfi -i testsrc=size=320x240:rate=5:duration=20")),
        true);

    CreatorQuestion question = readyQuestion(kind);
    if (kind.clipKind())
        question.media.source = (kind.clipKind() == QuizMediaKind::video ? film : sound).value();
    else
        question.media.source = {};
    for (qsizetype i = 0; i < question.visual.assets.size(); ++i)
        question.visual.assets[i].image = SamplePictures().numbered(int(i) + 1);
    question.elements.toggle(QuizElement::rows().front().back());
    return question;
}
