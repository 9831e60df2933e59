#pragma once

#include "questions/views/QuestionRows.h"

#include <QImage>

/// A place for one of the pictures of a question.
class QuizAssetController : public QuestionPartOf<QuizAsset>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Its rows are in a question.")
    Q_PROPERTY(QString key READ key NOTIFY changed) ///< under which it is dragged
    Q_PROPERTY(bool hasPicture READ hasPicture NOTIFY changed)
    Q_PROPERTY(QImage picture READ picture NOTIFY changed)
    Q_PROPERTY(QSize size READ size NOTIFY changed) ///< of the picture

public:
    using QuestionPartOf::QuestionPartOf;

    QUIZ_FIELD(QString, name)

    QString key() const { return uuidText(data().id); }
    /// A picture that turns out to be damaged leaves its place empty, to be filled anew.
    bool hasPicture() const { return !picture().isNull(); }
    QImage picture() const { return data().image.picture(); }
    QSize size() const { return picture().size(); }
};

class QuizAssetRows : public QuestionRowsOf<QuizAssetController, QuizAsset>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("A question has them.")

public:
    using QuestionRowsOf::QuestionRowsOf;
};

/// A place in a picture that players have to find.
class QuizSpotController : public QuestionPartOf<QuizSpot>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Its rows are in a question.")
    Q_PROPERTY(QString key READ key NOTIFY changed)
    Q_PROPERTY(QPointF center READ center WRITE setCenter NOTIFY changed) ///< stays within the picture

public:
    using QuestionPartOf::QuestionPartOf;

    QUIZ_FIELD(double, radius)

    QString key() const { return uuidText(data().id); }
    /// How large it is on a picture that is shown in this size.
    Q_INVOKABLE QSizeF markerSize(QSizeF picture) const { return data().markerSize(picture); }
    QPointF center() const { return data().center; }
    void setCenter(QPointF center)
    {
        constexpr ClosedRange<double> picture{0, 1};
        edit([=](QuizSpot& spot) { spot.center = {picture.clamp(center.x()), picture.clamp(center.y())}; });
    }
};

class QuizSpotRows : public QuestionRowsOf<QuizSpotController, QuizSpot>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("A question has them.")

public:
    using QuestionRowsOf::QuestionRowsOf;
};
