/*
 * Judges taps against the spots of a question and keeps the hits. What was found and the status
 * are worked out from these hits and the question's present spots whenever they are read.
 */
#include "questions/visual/views/QuizSpotTrial.h"

void QuizSpotTrial::setQuestion(QuestionController* question)
{
    m_question = question;
    m_matches = {};
    m_missed = false;
    emit changed();
}

const QList<QuizSpot>& QuizSpotTrial::spots() const
{
    // It is returned by reference, so it must outlive the call.
    static const QList<QuizSpot> none;
    return m_question ? m_question->data().visual.spots : none;
}

void QuizSpotTrial::tap(QPointF place, QSizeF picture)
{
    // This holds without any spots too, and then taps are ignored.
    if (allFound())
        return;
    m_missed = !m_matches.accept(place, picture, spots());
    emit changed();
    emit judged();
}

QList<QPointF> QuizSpotTrial::found() const
{
    QList<QPointF> centers;
    for (const QuizSpot& spot : spots())
        if (m_matches.hits().contains(spot.id))
            centers.append(spot.center);
    return centers;
}

QString QuizSpotTrial::status() const
{
    return allFound() ? QStringLiteral("Alle Stellen gefunden")
                      : QStringLiteral("%1 von %2 gefunden").arg(m_matches.hits().size()).arg(spots().size());
}
