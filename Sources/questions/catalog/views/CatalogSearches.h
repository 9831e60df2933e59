#pragma once

#include "questions/catalog/QuizCatalogItem.h"
#include "questions/catalog/QuizCatalogKind.h"
#include "questions/catalog/QuizOpenClip.h"
#include "questions/catalog/views/CatalogSearch.h"

/// Finds the film, the series or the song that a question is about.
class QuizTitleSearch : public CatalogSearch
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int scope READ scope WRITE setScope NOTIFY changed) ///< a QuizCatalogScope

public:
    using CatalogSearch::CatalogSearch;

    int scope() const { return int(m_scope); }
    void setScope(int scope);

protected:
    QCoro::Task<CatalogResult<QList<CatalogResultRow>>> find(QString text, std::stop_token stopped) override;
    QCoro::Task<QString> take(int result, std::stop_token stopped) override;

private:
    QuizCatalogScope m_scope = QuizCatalogScope::movie;
    QList<QuizCatalogItem> m_items;
};

/// Finds a video that anybody may use, as the clip of a question.
class QuizVideoSearch : public CatalogSearch
{
    Q_OBJECT
    QML_ELEMENT

public:
    using CatalogSearch::CatalogSearch;

protected:
    QCoro::Task<CatalogResult<QList<CatalogResultRow>>> find(QString text, std::stop_token stopped) override;
    QCoro::Task<QString> take(int result, std::stop_token stopped) override;

private:
    QList<QuizOpenClip> m_clips;
};
