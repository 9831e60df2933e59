#pragma once

#include "questions/KindInfo.h"
#include "Records/Names.h"

/// The kinds of audio and video questions; also the kind of clip that any question carries.
enum class QuizMediaKind { audio, voice, video, sound, lyrics, beats };

template <>
struct records::Names<QuizMediaKind> {
    static constexpr std::pair<QuizMediaKind, std::string_view> table[] = {
        {QuizMediaKind::audio, "Audiofrage"},        {QuizMediaKind::voice, "Stimme erkennen"},
        {QuizMediaKind::video, "Videoclip"},         {QuizMediaKind::sound, "Geräusche erkennen"},
        {QuizMediaKind::lyrics, "Lückentext Lyrik"}, {QuizMediaKind::beats, "Takte zählen"},
    };
};

const KindInfo& info(QuizMediaKind kind);
