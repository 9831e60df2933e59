/*
 * Names the fields of the catalogue part of a question and finds who plays the role it asks about.
 * Roles and people are compared by key(), so case and outer spaces make no difference.
 */
#include "questions/catalog/QuizCatalogState.h"

const records::Description<QuizCatalogState>& QuizCatalogState::description()
{
    static const records::Description<QuizCatalogState> fields{
        records::field<&QuizCatalogState::item>("item"),
        records::field<&QuizCatalogState::scope>("scope"),
        records::field<&QuizCatalogState::title>("title"),
        records::field<&QuizCatalogState::role>("role"),
        records::field<&QuizCatalogState::value>("value"),
        records::field<&QuizCatalogState::tolerance>("tolerance"),
        records::field<&QuizCatalogState::candidates>("candidates"),
    };
    return fields;
}

QString QuizCatalogState::key(const QString& text) { return composed(lowerCased(text.trimmed())); }

QList<QString> QuizCatalogState::rolePeople() const
{
    const QString wanted = key(role);
    // An empty role would otherwise match each credit that names no role.
    if (wanted.isEmpty() || !item)
        return {};
    QList<QString> people;
    QSet<QString> seen;
    for (const QuizCredit& credit : item->cast) {
        const QString person = key(credit.person);
        if (key(credit.role) != wanted || person.isEmpty() || seen.contains(person))
            continue;
        seen.insert(person);
        // Keeps the spelling of the catalogue, while the key only tells duplicates apart: of "Anna
        // B" and "anna b " the first stays.
        people.append(credit.person);
    }
    return people;
}
