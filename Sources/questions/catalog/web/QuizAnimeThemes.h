#pragma once

#include "questions/anime/QuizAnimeSong.h"
#include "questions/catalog/web/QuizCatalogHTTP.h"

/// The songs with which the episodes of a show open and close.
namespace QuizAnimeThemes {

/// From the first catalogue that knows any; `malID` is the show's number in the anime catalogue.
QCoro::Task<CatalogResult<QList<QuizAnimeSong>>> songs(qint64 malID, std::stop_token stopped = {});

/// Those that a page of the anime catalogue lists.
QList<QuizAnimeSong> songsOfPage(const QString& page, qint64 malID);
/// Those of lines like `1: "Title" by Artist (eps 1-12)`.
QList<QuizAnimeSong> songsOfLines(const QStringList& lines, qint64 malID, bool ending);

} // namespace QuizAnimeThemes
