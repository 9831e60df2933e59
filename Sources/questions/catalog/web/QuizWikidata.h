#pragma once

#include "questions/catalog/QuizCatalogItem.h"
#include "questions/catalog/web/QuizCatalogHTTP.h"

/// The catalogue of films and songs.
namespace QuizWikidata {

/// Films, or songs.
QCoro::Task<CatalogResult<QList<QuizCatalogItem>>> search(QString text, bool music, std::stop_token stopped = {});
/// The same entry with its people, its other names and all else that is asked about.
QCoro::Task<CatalogResult<QuizCatalogItem>> details(QuizCatalogItem item, bool music, std::stop_token stopped = {});

} // namespace QuizWikidata
