#pragma once

#include "platform/RecordTypes.h"

#include <concepts>

/// A row of a list that is told apart from the others by its id alone.
template <class Row>
concept QuizRow = requires(Row& row)
{
    {
        row.id
        } -> std::same_as<QUuid&>;
};

/// A list of rows whose ids differ once it was read: views and answers find a row by its id.
template <QuizRow Row>
class UniqueQuizRows : public QList<Row>
{
public:
    using QList<Row>::QList;
    UniqueQuizRows(const QList<Row>& rows) : QList<Row>(rows) {}
    UniqueQuizRows(QList<Row>&& rows) : QList<Row>(std::move(rows)) {}
};

/// Whether every row says something, and each something else.
template <class Row>
bool distinctTexts(const QList<Row>& rows)
{
    QSet<QString> texts;
    for (const Row& row : rows)
        texts.insert(composed(row.text.trimmed()));
    return texts.size() == rows.size() && !texts.contains(QString());
}

/// Names a text that stands there more than once, in the words shown to the author. Empty ones don't count.
std::optional<QString> repeatProblem(const QStringList& texts);

template <class Row>
std::optional<QString> repeatProblem(const QList<Row>& rows)
{
    QStringList texts;
    for (const Row& row : rows)
        texts.append(row.text);
    return repeatProblem(texts);
}

/// The ids that take the place of repeated ones in a list of ids, which is given back otherwise unchanged.
/// The same list always gets the same ones.
QList<QUuid> withoutRepeats(QList<QUuid> ids);

template <class Row>
struct records::Codec<UniqueQuizRows<Row>> : ListCodec<UniqueQuizRows<Row>, Row> {
    static void read(const Value& value, UniqueQuizRows<Row>& into, Reader& reader)
    {
        ListCodec<UniqueQuizRows<Row>, Row>::read(value, into, reader);
        QList<QUuid> ids;
        for (const Row& row : std::as_const(into))
            ids.append(row.id);
        ids = withoutRepeats(std::move(ids));
        for (qsizetype i = 0; i < into.size(); ++i)
            into[i].id = ids[i];
    }
};
