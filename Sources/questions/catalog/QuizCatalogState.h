#pragma once

#include "questions/catalog/QuizCatalogItem.h"
#include "questions/catalog/QuizCatalogKind.h"

/// What a question holds about a film, a series or a song.
struct QuizCatalogState {
    std::optional<QuizCatalogItem> item; ///< nothing when the author typed the title
    QuizCatalogScope scope = QuizCatalogScope::movie;
    QString title;
    QString role;
    QString value; ///< the year or the minutes that are asked for
    qint64 tolerance = 0;
    QList<QString> candidates; ///< wrong answers that the catalogue has to offer

    /// The form in which titles and names are compared.
    static QString key(const QString& text);
    /// Who plays the role.
    QList<QString> rolePeople() const;

    static const records::Description<QuizCatalogState>& description();
};
