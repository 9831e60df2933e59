/*
 * Picks questions singly or by a dragged frame, and does neither unless active.
 */
#include "board/cards/CreatorQuestionSelection.h"

void CreatorQuestionSelection::toggle(qint64 question)
{
    // Erasing gives 0 when the question wasn't picked, and then it is added.
    if (active && ids.erase(question) == 0)
        ids.insert(question);
}

void CreatorQuestionSelection::update(const QRectF& frame, bool finished,
                                      const std::function<std::set<qint64>(const QRectF&)>& questionsIn)
{
    if (!active)
        return;
    rect = finished ? std::nullopt : std::optional(frame);
    if (finished)
        ids = questionsIn(frame);
}
