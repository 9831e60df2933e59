#pragma once

#include <QList>
#include <QString>

/// A country or region with a flag.
struct QuizFlag {
    QString code; ///< two upper-case letters, ISO 3166
    QString name; ///< in German
    QString emoji;

    /// All of them, sorted by name.
    static const QList<QuizFlag>& all();
};
