#pragma once

#include "platform/Numbers.h"
#include "questions/classic/views/QuizEstimateController.h"
#include "questions/numbers/QuizEstimateScale.h"

/// The scale of a question on which one number or an interval is estimated. What an author has written can make none:
/// then nobody can answer.
///
/// An answer is a list of what was typed: the number, or the lower and the upper end.
class QuizScaleController : public QuestionPartOf<QuizNumbersState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuizEstimateController* estimate READ estimate CONSTANT)
    Q_PROPERTY(bool interval READ interval NOTIFY followed)
    Q_PROPERTY(bool slider READ slider WRITE setSlider NOTIFY followed) ///< answered with sliders, not by typing
    Q_PROPERTY(QString sliderStep READ sliderStep WRITE setSliderStep NOTIFY followed) ///< empty: one that fits
    Q_PROPERTY(bool stepBlocks READ stepBlocks NOTIFY followed) ///< all would be well without the author's step

    Q_PROPERTY(bool valid READ valid NOTIFY followed)
    Q_PROPERTY(double lower READ lower NOTIFY followed)
    Q_PROPERTY(double upper READ upper NOTIFY followed)
    Q_PROPERTY(double step READ step NOTIFY followed)
    Q_PROPERTY(QString unit READ unit NOTIFY followed)
    Q_PROPERTY(QString shape READ shape NOTIFY followed) ///< another one when answers have to be given anew

public:
    explicit QuizScaleController(QObject* parent = nullptr);

    QUIZ_FIELD(QString, minimum)
    QUIZ_FIELD(QString, maximum)

    QuizEstimateController* estimate() { return &m_estimate; }
    bool interval() const { return question() && question()->data().module == QuizLogicKind::range; }
    bool slider() const { return data().slider.value_or(interval()); }
    void setSlider(bool slider);
    QString sliderStep() const { return data().sliderStep.value_or(QString()); }
    void setSliderStep(const QString& step);
    bool stepBlocks() const;

    bool valid() const { return m_scale.has_value(); }
    double lower() const { return valid() ? m_scale->bounds.lower : 0; }
    double upper() const { return valid() ? m_scale->bounds.upper : 1; }
    double step() const { return valid() ? m_scale->step.value_or(0) : 0; }
    QString unit() const { return records::textOf(data().estimate.unit); }
    QString shape() const;

    /// Where the slider of an end stands, and what is typed when it is moved there.
    Q_INVOKABLE double position(const QStringList& answer, int end) const;
    Q_INVOKABLE QString typed(double position) const
    {
        return plainNumber(valid() ? m_scale->tick(position) : position);
    }

    /// Whether it can be judged, and the verdict.
    Q_INVOKABLE bool complete(const QStringList& answer) const { return grade(answer).has_value(); }
    Q_INVOKABLE bool accepts(const QStringList& answer) const { return grade(answer).value_or(false); }
    /// What is wrong with an answer; empty while it is still being given.
    Q_INVOKABLE QString problem(const QStringList& answer) const;

signals:
    void followed();

private:
    void follow() override;
    std::optional<bool> grade(const QStringList& answer) const;
    int ends() const { return interval() ? 2 : 1; }

    QuizEstimateController m_estimate;
    std::optional<QuizEstimateScale> m_scale;
};
