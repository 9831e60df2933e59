#pragma once

#include "questions/catalog/QuizCatalogItem.h"
#include "questions/catalog/web/QuizCatalogHTTP.h"

/// The catalogue of series.
namespace QuizTVmaze {

QCoro::Task<CatalogResult<QList<QuizCatalogItem>>> search(QString text, std::stop_token stopped = {});
/// The same entry with its cast.
QCoro::Task<CatalogResult<QuizCatalogItem>> details(QuizCatalogItem item, std::stop_token stopped = {});

} // namespace QuizTVmaze
