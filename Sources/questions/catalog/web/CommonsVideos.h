#pragma once

#include "questions/catalog/QuizOpenClip.h"
#include "questions/catalog/web/QuizCatalogHTTP.h"

/// Videos of the public media archive that anybody may use without naming anyone.
QCoro::Task<CatalogResult<QList<QuizOpenClip>>> searchVideos(QString text, std::stop_token stopped = {});
