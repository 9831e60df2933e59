#include "questions/views/QuestionPart.h"

void QuestionPart::setQuestion(QuestionController* question)
{
    if (m_question == question)
        return;
    if (m_question)
        disconnect(m_question, nullptr, this, nullptr);
    m_question = question;
    emit questionChanged();
    const auto look = [this] {
        follow();
        emit questionEdited();
    };
    // After the rows that are part of this one: who hears of a change looks at them, too.
    if (question)
        connect(question, &QuestionController::replaced, this, look);
    look();
}
