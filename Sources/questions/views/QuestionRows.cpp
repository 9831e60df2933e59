#include "questions/views/QuestionRows.h"

void QuestionRows::setQuestion(QuestionController* question)
{
    if (m_question == question)
        return;
    if (m_question)
        disconnect(m_question, nullptr, this, nullptr);
    m_question = question;
    if (question)
        connect(question, &QuestionController::replaced, this, &QuestionRows::follow);
    emit questionChanged();
    for (const Row& row : std::as_const(m_rows))
        row.part->setQuestion(question);
    follow();
}

QuestionPart* QuestionRows::at(int index) const
{
    return index >= 0 && index < count() ? m_rows[index].part : nullptr;
}

QVariant QuestionRows::data(const QModelIndex& index, int role) const
{
    return role == Qt::UserRole ? QVariant::fromValue<QObject*>(at(index.row())) : QVariant();
}

void QuestionRows::follow()
{
    const int before = count();
    QList<Key> wanted;
    if (m_question)
        for (const QUuid& id : ids(m_question->data()))
            wanted.append({id, int(std::count_if(wanted.begin(), wanted.end(), [&](const Key& key) { return key.id == id; }))});

    for (int i = count() - 1; i >= 0; --i)
        if (!wanted.contains(m_rows[i].key)) {
            beginRemoveRows({}, i, i);
            const Row gone = m_rows.takeAt(i);
            endRemoveRows();
            gone.part->deleteLater(); // after its view, which goes later too
        }
    for (int i = 0; i < wanted.size(); ++i) {
        if (i < count() && m_rows[i].key == wanted[i])
            continue;
        const auto found = std::find_if(m_rows.begin() + i, m_rows.end(), [&](const Row& row) { return row.key == wanted[i]; });
        if (found == m_rows.end()) {
            QuestionPart* part = make(wanted[i]);
            part->setParent(this);
            part->setQuestion(m_question);
            beginInsertRows({}, i, i);
            m_rows.insert(i, {wanted[i], part});
            endInsertRows();
        } else {
            const int from = int(found - m_rows.begin());
            beginMoveRows({}, from, from, {}, i);
            m_rows.move(from, i);
            endMoveRows();
        }
    }
    if (count() != before)
        emit countChanged();
    emit followed();
}
