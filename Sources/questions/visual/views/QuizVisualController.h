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

    QUIZ_CHOICE(effect)
    QUIZ_FIELD(double, intensity)

    QList<QImage> pictures() const;
    int freeSlot() const;
    int places() const { return int(data().assets.size()); }

    /// Empties the only place.
    Q_INVOKABLE void removePicture()
    {
        edit([](QuizVisualState& visual) { visual.replace(0, {}, {}); });
    }
};

/// The effects of pictures, by name.
class QuizImageEffects : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(QuizImageEffect)
    QML_SINGLETON

public:
    QUIZ_CASE(QuizImageEffect, none)
    QUIZ_CASE(QuizImageEffect, blur)
    QUIZ_CASE(QuizImageEffect, pixel)
    QUIZ_CASE(QuizImageEffect, twirl)
    QUIZ_CASE(QuizImageEffect, grayscale)
    QUIZ_CASE(QuizImageEffect, invert)
    QUIZ_CASE(QuizImageEffect, sepia)

    Q_INVOKABLE static QString title(int effect) { return records::textOf(QuizImageEffect(effect)); }
};
