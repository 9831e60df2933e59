#pragma once

#include "questions/views/QuestionPart.h"

#include <QImage>

/// The pictures of a question that asks about pictures.
class QuizVisualController : public QuestionPartOf<QuizVisualState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QImage> pictures READ pictures NOTIFY changed)
    /// The place that the next chosen picture is for: a free one if there is any.
    Q_PROPERTY(int freeSlot READ freeSlot NOTIFY changed)
    Q_PROPERTY(int places READ places NOTIFY changed)

public:
    explicit QuizVisualController(QObject* parent = nullptr)
        : QuestionPartOf([](auto& question) { return &question.visual; }, parent)
    {
    }

    QList<QImage> pictures() const;
    int freeSlot() const;
    int places() const { return int(data().assets.size()); }

    /// Empties the only place.
    Q_INVOKABLE void removePicture()
    {
        edit([](QuizVisualState& visual) { visual.replace(0, {}, {}); });
    }
};
