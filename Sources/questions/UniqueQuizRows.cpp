#include "questions/UniqueQuizRows.h"

namespace {

/// The id whose last group is this number.
QUuid numbered(const QUuid& id, quint64 number)
{
    return uuidFromText(uuidText(id).first(24) + QStringLiteral("%1").arg(number, 12, 16, QLatin1Char('0')));
}

} // namespace

QList<QUuid> withoutRepeats(QList<QUuid> ids)
{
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
