/*
 * Presents the scratch sheets of one task as a Qt list model and writes them back to the notebook.
 * The list is read once, when QML has set the properties that name the task. After that each
 * change finds its row by the sheet's id, alters the list between the model's notices, and hands
 * the whole list over through store(). A sheet whose id isn't in the list is passed over without a
 * signal.
 */
#include "notebook/views/PracticeSketches.h"

void PracticeSketches::componentComplete()
{
    beginResetModel();
    m_sheets = m_notebook->sheets(task());
    endResetModel();
}

QVariant PracticeSketches::data(const QModelIndex& index, int role) const
{
    if (role != Qt::UserRole || !checkIndex(index, CheckIndexOption::IndexIsValid))
        return {};
    return QVariant::fromValue(m_sheets[index.row()]);
}

int PracticeSketches::rowOf(const TaskSheet& sheet) const
{
    const auto found =
        std::find_if(m_sheets.begin(), m_sheets.end(), [&](const auto& known) { return known.id == sheet.id; });
    return found == m_sheets.end() ? -1 : int(found - m_sheets.begin());
}

void PracticeSketches::store()
{
    if (m_notebook)
        m_notebook->setSheets(task(), m_sheets);
}

void PracticeSketches::add()
{
    TaskSheet sheet;
    // One above the highest number in use, so gaps aren't filled: beside sheets 1 and 3 the new
    // one is 4.
    for (const TaskSheet& known : std::as_const(m_sheets))
        sheet.number = std::max(sheet.number, known.number + 1);
    beginInsertRows({}, int(m_sheets.size()), int(m_sheets.size()));
    m_sheets.append(sheet);
    endInsertRows();
    store();
}

void PracticeSketches::update(const TaskSheet& sheet)
{
    const int row = rowOf(sheet);
    if (row < 0)
        return;
    m_sheets[row] = sheet;
    emit dataChanged(index(row), index(row));
    store();
}

void PracticeSketches::raise(const TaskSheet& sheet)
{
    const int row = rowOf(sheet), last = int(m_sheets.size()) - 1;
    if (row < 0 || row == last)
        return;
    // Qt wants the row before which the sheet goes, counted before the move, while QList::move
    // wants its final index. Raising row 0 of three takes 3 here and 2 there. A sheet already on
    // top has left above, since Qt refuses a move onto itself.
    beginMoveRows({}, row, row, {}, last + 1);
    m_sheets.move(row, last);
    endMoveRows();
    store();
}

void PracticeSketches::remove(const TaskSheet& sheet)
{
    const int row = rowOf(sheet);
    if (row < 0)
        return;
    beginRemoveRows({}, row, row);
    m_sheets.removeAt(row);
    endRemoveRows();
    store();
}

void PracticeSketches::copy(const TaskSheet& sheet)
{
    if (m_notebook)
        m_notebook->copySheet(task(), sheet);
}
