/*
 * Finds texts that stand twice in a list and replaces ids that do. Texts are compared trimmed and
 * composed, while repeated ids get new ones derived from the old.
 */
#include "questions/UniqueQuizRows.h"

namespace {

/// The id whose last group is this number.
QUuid numbered(const QUuid& id, quint64 number)
{
    // Keeps the first four groups with their dashes and writes the number as twelve hexadecimal
    // digits: 10 ends in 00000000000a.
    return uuidFromText(uuidText(id).first(24) + QStringLiteral("%1").arg(number, 12, 16, QLatin1Char('0')));
}

} // namespace

std::optional<QString> repeatProblem(const QStringList& texts)
{
    QHash<QString, int> counts;
    for (const QString& text : texts)
        ++counts[composed(text.trimmed())];
    counts.remove(QString());
    for (const QString& text : texts) {
        const int count = counts.value(composed(text.trimmed()));
        if (count >= 2)
            return QStringLiteral("„%1“ steht %2 da.")
                .arg(beginningOf(text), count == 2 ? QStringLiteral("zweimal") : QStringLiteral("mehrmals"));
    }
    return std::nullopt;
}

QList<QUuid> withoutRepeats(QList<QUuid> ids)
{
    // Holds the later ids from the start, so that a replacement can't collide with one still to
    // come.
    QSet<QUuid> taken(ids.begin(), ids.end());
    if (taken.size() == ids.size())
        return ids;
    QSet<QUuid> seen;
    quint64 count = 0;
    for (QUuid& id : ids) {
        if (!seen.contains(id)) {
            seen.insert(id);
            continue;
        }
        QUuid replacement;
        do
            replacement = numbered(id, ++count);
        while (taken.contains(replacement));
        taken.insert(replacement);
        id = replacement;
    }
    return ids;
}
