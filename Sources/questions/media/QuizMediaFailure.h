#pragma once

#include "platform/Files.h"
#include "platform/Problem.h"
#include "platform/RecordTypes.h"

/// Why a piece of media can't be used. The names are the sentences that people read.
enum class QuizMediaFailure {
    link,
    size,
    duration,
    video,
    audio,
    clip,
    playback,
    output,
    emptyExcerpt,
    largeExcerpt,
    connection
};

template <>
struct records::Names<QuizMediaFailure> {
    static constexpr std::pair<QuizMediaFailure, std::string_view> table[] = {
        {QuizMediaFailure::link, "Bitte eine lokale Datei oder einen direkten HTTPS-Audiolink wählen."},
        {QuizMediaFailure::size, "Die Datei ist größer als 512 MiB."},
        {QuizMediaFailure::duration, "Das Medium muss abspielbar und höchstens 30 Minuten lang sein."},
        {QuizMediaFailure::video, "Keine unterstützte Videospur bis 4K gefunden."},
        {QuizMediaFailure::audio, "Keine lesbare Tonspur gefunden."},
        {QuizMediaFailure::clip, "Der gewählte Ausschnitt ist leer."},
        {QuizMediaFailure::playback, "Die Vorschau konnte nicht abgespielt werden."},
        {QuizMediaFailure::output, "Dieser Computer gibt gerade keinen Ton aus."},
        {QuizMediaFailure::emptyExcerpt, "Der Ausschnitt konnte nicht erzeugt werden."},
        {QuizMediaFailure::largeExcerpt, "Der Ausschnitt ist größer als 63 MiB. Bitte einen kürzeren wählen."},
        {QuizMediaFailure::connection, "Das Medium konnte nicht aus dem Internet geladen werden."},
    };
};

inline QString sentence(QuizMediaFailure failure) { return records::textOf(failure); }

using MediaProblem = std::variant<QuizMediaFailure, FileProblem, Cancelled>;
template <class T>
using MediaResult = tl::expected<T, MediaProblem>;

/// The answer of a function that gives a MediaResult and can't. Coroutines need it in this very type.
inline tl::unexpected<MediaProblem> failed(MediaProblem why) { return tl::unexpected(why); }
