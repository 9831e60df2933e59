#include "questions/views/QuestionPart.h"

void QuestionPart::setQuestion(QuestionController* question)
{
    if (m_question == question)
        return;
    if (m_question)
        disconnect(m_question, nullptr, this, nullptr);
    m_question = question;
    if (question)
        connect(question, &QuestionController::replaced, this, [this] { follow(); });
    emit questionChanged();
    follow();
}
