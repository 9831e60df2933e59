#pragma once

#include "questions/anime/QuizAnimeSong.h"
#include "questions/catalog/QuizAnimeHit.h"

/// What a question holds about an anime, a manga or a character.
struct QuizAnimeState {
    std::optional<QuizAnimeHit> hit; ///< nothing when the author typed the title
    QuizAnimeScope scope = QuizAnimeScope::anime;
    QString name;     ///< of the title or character
    QString japanese; ///< the name of an attack, as the next two
    QString romaji;
    QString english;
    QString value; ///< the rating or the year that is asked for
    qint64 tolerance = 0;
    std::optional<QDateTime> retrieved; ///< when the hit was chosen
    bool ending = false;
    std::optional<QString> songID;
    QString songName;
    QString artist;
    qint64 songNumber = 1;
    std::optional<QUrl> previewSource; ///< where the question's clip was copied from, if it is the song's preview

    /// The names of the attack that are filled in.
    QList<QString> attackNames() const;
    /// Takes another song, or none. `ending` stays, and so does the question's clip.
    void setSong(const std::optional<QuizAnimeSong>& song);

    static const records::Description<QuizAnimeState>& description();
};
