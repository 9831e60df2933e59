#pragma once

#include "questions/catalog/QuizAnimeHit.h"
#include "questions/catalog/web/QuizCatalogHTTP.h"

// The catalogue of anime, manga and their characters.

QCoro::Task<CatalogResult<QList<QuizAnimeHit>>> searchAnime(QString text, QuizAnimeScope scope,
                                                            std::stop_token stopped = {});

/// The page of an entry.
QUrl pageOf(const QuizAnimeHit& hit);
/// What authors call what is searched for.
QString label(QuizAnimeScope scope);
