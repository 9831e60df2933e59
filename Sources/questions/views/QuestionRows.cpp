/*
 * Keeps one part per row in step with the question that is set. Whenever that question is
 * exchanged or replaced, a new list of keys is drawn from it and the rows are matched against
 * these.
 */
#include "questions/views/QuestionRows.h"

void QuestionRows::setQuestion(QuestionController* question)
{
    if (!m_question.change(question, this))
        return;
    if (question)
        connect(question, &QuestionController::replaced, this, &QuestionRows::followQuestion);
    emit questionChanged();
    // Rows that stay are not made anew, so they must be handed the new question here.
    for (const Row& row : std::as_const(m_rows))
        row.part->setQuestion(question);
    followQuestion();
}

QuestionPart* QuestionRows::at(int index) const
{
    return index >= 0 && index < count() ? m_rows[index].part : nullptr;
}

QVariant QuestionRows::data(const QModelIndex& index, int role) const
{
    return role == Qt::UserRole ? QVariant::fromValue<QObject*>(at(index.row())) : QVariant();
}

void QuestionRows::followQuestion()
{
    QList<Key> wanted;
    // Counting the equal ids before it numbers each repetition: a, b, a gives (a, 0), (b, 0), (a,
    // 1), so no two keys are equal.
    if (m_question)
        for (const QUuid& id : ids(m_question->data()))
            wanted.append({id, int(std::count_if(wanted.begin(), wanted.end(), [&](const Key& key) { return key.id == id; }))});
    const auto makeRow = [this](const Key& key) {
        QuestionPart* part = make(key);
        part->setParent(this);
        part->setQuestion(m_question);
        return Row{key, part};
    };
    follow(m_rows, wanted, makeRow, [](const Row& gone) { gone.part->deleteLater(); }); // after its view, which goes later too
    emit followed();
}
