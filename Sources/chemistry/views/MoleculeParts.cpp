/*
 * Replaces the list but keeps its rows: the difference in length is inserted or removed at the
 * end, and a remaining row reports a change only if its part differs.
 */
#include "chemistry/views/MoleculeParts.h"

void MoleculeParts::show(QList<MoleculePart> parts)
{
    const int before = int(m_parts.size());
    const int now = int(parts.size());
    if (now > before)
        beginInsertRows({}, before, now - 1);
    else if (now < before)
        beginRemoveRows({}, now, before - 1);
    // Swapped between begin and end, as Qt's models require; the old parts are kept for the
    // comparison below.
    const QList<MoleculePart> old = std::exchange(m_parts, std::move(parts));
    if (now > before)
        endInsertRows();
    else if (now < before)
        endRemoveRows();
    for (int i = 0; i < std::min(before, now); ++i)
        if (old[i] != m_parts[i])
            emit dataChanged(index(i), index(i));
}
