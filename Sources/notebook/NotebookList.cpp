/*
 * Brings the rows of a list model to a wanted state step by step, so that rows which stay are not
 * reset. It removes what is no longer wanted, then updates or inserts in order, and cuts off the
 * rest.
 */
#include "notebook/NotebookList.h"

#include <QSet>

QVariant NotebookList::data(const QModelIndex& index, int role) const
{
    if (role != Qt::UserRole || !checkIndex(index, CheckIndexOption::IndexIsValid))
        return {};
    return QVariant::fromValue(m_rows[index.row()]);
}

void NotebookList::removeFrom(int row, int count)
{
    if (count == 0)
        return;
    beginRemoveRows({}, row, row + count - 1);
    m_rows.remove(row, count);
    endRemoveRows();
}

void NotebookList::show(const QList<NotebookRow>& rows)
{
    QSet<QUuid> wanted;
    for (const NotebookRow& row : rows)
        wanted.insert(row.id);
    // From the end, as a removal shifts the rows behind it.
    for (int i = int(m_rows.size()) - 1; i >= 0; --i)
        if (!wanted.contains(m_rows[i].id))
            removeFrom(i, 1);

    // Folders and pages keep their order: what differs now is new.
    for (int i = 0; i < rows.size(); ++i) {
        if (i < m_rows.size() && m_rows[i].id == rows[i].id) {
            if (m_rows[i] == rows[i])
                continue;
            m_rows[i] = rows[i];
            emit dataChanged(index(i), index(i));
        } else {
            beginInsertRows({}, i, i);
            m_rows.insert(i, rows[i]);
            endInsertRows();
        }
    }
    // If A, B becomes B, A, the loop leaves B, A, B, and the last row goes here.
    removeFrom(int(rows.size()), int(m_rows.size() - rows.size()));
}
