#pragma once

#include "questions/CreatorQuestion.h"

/// Takes a title for a question of the anime kinds: an entry of the catalogue, or what the author typed, without one.
void selectAnime(CreatorQuestion& question, const QString& title, QuizAnimeScope scope,
                 const std::optional<QuizAnimeHit>& hit, const QDateTime& now);
