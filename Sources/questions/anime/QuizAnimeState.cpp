/*
 * Describes the fields of an anime question's state for the records library, and keeps the fields
 * that belong together in step.
 */
#include "questions/anime/QuizAnimeState.h"

const records::Description<QuizAnimeState>& QuizAnimeState::description()
{
    using State = QuizAnimeState;
    // Built on the first call and shared afterwards, so the returned reference stays valid.
    static const records::Description<State> fields{
        records::field<&State::hit>("hit"),
        records::field<&State::scope>("scope"),
        records::field<&State::name>("name"),
        records::field<&State::japanese>("japanese"),
        records::field<&State::romaji>("romaji"),
        records::field<&State::english>("english"),
        records::field<&State::value>("value"),
        records::field<&State::tolerance>("tolerance"),
        records::field<&State::retrieved>("retrieved"),
        records::field<&State::ending>("ending"),
        records::field<&State::songID>("songID"),
        records::field<&State::songName>("songName"),
        records::field<&State::artist>("artist"),
        records::field<&State::songNumber>("songNumber"),
        records::field<&State::previewSource>("previewSource"),
    };
    return fields;
}

QList<QString> QuizAnimeState::attackNames() const
{
    QList<QString> names;
    // Names that are blank after trimming are left out: " ", "Ken " and "" give just "Ken". The
    // order is Japanese, romaji, English.
    for (const QString& name : {japanese.trimmed(), romaji.trimmed(), english.trimmed()})
        if (!name.isEmpty())
            names.append(name);
    return names;
}

void QuizAnimeState::setSong(const std::optional<QuizAnimeSong>& song)
{
    songID = song ? std::optional(song->id) : std::nullopt;
    songName = song ? song->title : QString();
    artist = song ? song->artist : QString();
    songNumber = song ? song->number : 1;
    // The address belonged to the previous song's preview. The clip itself lies outside this
    // state, so a caller that wants to remove it must test previewSource before calling setSong.
    previewSource.reset();
}
