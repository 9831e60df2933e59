#pragma once

#include "questions/trial/QuizSpotMatches.h"
#include "questions/views/QuestionController.h"

#include <QPointer>

/// A player who looks for the marked places in the pictures of a question.
class QuizSpotTrial : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuestionController* question READ question WRITE setQuestion NOTIFY changed)
    Q_PROPERTY(QList<QPointF> found READ found NOTIFY changed) ///< as fractions of a picture's width and height
    Q_PROPERTY(bool missed READ missed NOTIFY changed)         ///< the last tap found nothing new
    Q_PROPERTY(QString status READ status NOTIFY changed)

public:
    using QObject::QObject;

    QuestionController* question() const { return m_question; }
    void setQuestion(QuestionController* question);

    /// Looks at a place of a picture that is shown in this size.
    Q_INVOKABLE void tap(QPointF place, QSizeF picture);
    QList<QPointF> found() const;
    bool missed() const { return m_missed; }
    QString status() const;

signals:
    void changed();
    void judged(); ///< a tap

private:
    const QList<QuizSpot>& spots() const;
    bool allFound() const { return m_matches.hits().size() >= spots().size(); }

    QPointer<QuestionController> m_question;
    QuizSpotMatches m_matches;
    bool m_missed = false;
};
