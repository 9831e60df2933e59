#pragma once

#include "platform/Surroundings.h"
#include "questions/catalog/views/CatalogSearch.h"

/// Finds the show or the character that a question is about.
class QuizAnimeSearch : public CatalogSearch
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Surroundings* surroundings MEMBER m_surroundings NOTIFY changed REQUIRED)
    Q_PROPERTY(bool manga READ manga WRITE setManga NOTIFY changed) ///< is searched, not anime
    Q_PROPERTY(QString scopeName READ scopeName NOTIFY changed)
    Q_PROPERTY(bool failed READ failed NOTIFY changed)

public:
    using CatalogSearch::CatalogSearch;

    bool manga() const { return m_manga; }
    void setManga(bool manga);
    QString scopeName() const;
    bool failed() const { return m_failed; }
    Q_INVOKABLE void takeTyped(); ///< what is in the field, without an entry of the catalogue

protected:
    QCoro::Task<CatalogResult<QList<CatalogResultRow>>> find(QString text, std::stop_token stopped) override;
    QCoro::Task<QString> take(int result, std::stop_token stopped) override;
    QString explain(std::optional<CatalogProblem> problem) const override;

private:
    QuizAnimeScope scope() const;
    void select(const QString& title, const std::optional<QuizAnimeHit>& hit);

    Surroundings* m_surroundings = nullptr;
    bool m_manga = false;
    bool m_failed = false;
    QList<QuizAnimeHit> m_hits;
};
