#pragma once

#include "platform/RecordTypes.h"

/// A chemical element and its place in the periodic table.
struct QuizElement {
    qint64 id = 0; ///< the atomic number
    QString symbol;
    QString name;
    qint64 column = 0; ///< 1 to 18

    /// The table: seven periods, then the lanthanoids and the actinoids, each row by column.
    static const QList<QList<QuizElement>>& rows();

    static const records::Description<QuizElement>& description();
    friend bool operator==(const QuizElement& a, const QuizElement& b) { return records::same(a, b); }
};
