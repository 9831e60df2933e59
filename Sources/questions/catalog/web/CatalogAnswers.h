#pragma once

#include "platform/RecordTypes.h"

// What the answers of several catalogues have in common.

/// Each once, where it came first.
template <class T>
QList<T> distinct(const QList<T>& all)
{
    QList<T> kept;
    for (const T& one : all)
        if (std::none_of(kept.begin(), kept.end(), [&one](const T& known) { return records::same(one, known); }))
            kept.append(one);
    return kept;
}

/// The year with which a date begins.
inline std::optional<qint64> yearOf(const std::optional<QString>& date)
{
    bool isNumber = false;
    const qint64 year = date.value_or(QString()).left(4).toLongLong(&isNumber);
    return isNumber ? std::optional(year) : std::nullopt;
}

/// The parts that say something, in one line.
inline QString noteOf(QStringList parts)
{
    parts.removeAll(QString());
    return parts.join(QStringLiteral(" · "));
}
