/*
 * Gives each kind of media question its row of German texts and its symbol name, fixed at compile
 * time by specialising `records::Names` for the enum.
 */
#pragma once

#include "questions/KindInfo.h"
#include "Records/Names.h"

/// The kinds of audio and video questions; also the kind of clip that any question carries.
enum class QuizMediaKind { audio, voice, video, sound, lyrics, beats };

template <>
struct records::Names<QuizMediaKind> {
    // Each row begins with the enumerator it describes, and the rows stand in the order in which
    // the enum declares them. A new kind needs its row here too.
    static constexpr KindRow<QuizMediaKind> table[] = {
        {QuizMediaKind::audio, "Audiofrage", u"waveform", u"Datei oder Audio-Link", u"Was ist zu hören?"},
        {QuizMediaKind::voice, "Stimme erkennen", u"mic", u"Spracherkennung per Hörprobe", u"Wessen Stimme ist das?"},
        {QuizMediaKind::video, "Videoclip", u"film", u"Ausschnitt mit Bildeffekten", u"Was passiert im Video?"},
        {QuizMediaKind::sound, "Geräusche erkennen", u"ear", u"Geräusch per Audio erraten",
         u"Was macht dieses Geräusch?"},
        {QuizMediaKind::lyrics, "Lückentext Lyrik", u"music.note", u"Liedtext ergänzen", u"Wie geht die Zeile weiter?"},
        {QuizMediaKind::beats, "Takte zählen", u"metronome", u"Beats im Clip schätzen", u"Wie viele Beats hörst du?"},
    };
};
