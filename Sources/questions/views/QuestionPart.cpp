#include "questions/views/QuestionPart.h"

void QuestionPart::setQuestion(QuestionController* question)
{
    if (!m_question.change(question, this))
        return;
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
