/*
 * Makes a scale from the numbers of a question and judges typed answers on it. follow() builds the
 * scale anew, and validity, bounds, slider positions and verdicts are then read from that stored
 * result. If none can be made, bounds fall back to 0 and 1 and no answer gets a verdict.
 */
#include "questions/numbers/views/QuizScaleController.h"

QuizScaleController::QuizScaleController(QObject* parent)
    : QuestionPartOf([](auto& question) { return &question.numbers; }, parent),
      m_estimate(place().member(&QuizNumbersState::estimate))
{
    // The nested controller has to be handed each new question, or it would stay with the previous
    // one.
    connect(this, &QuestionPart::questionChanged, this, [this] { m_estimate.setQuestion(question()); });
}

void QuizScaleController::follow()
{
    QuestionPartOf::follow();
    m_scale = question() ? QuizEstimateScale::make(data(), interval(), question()->prompt()) : std::nullopt;
    // Comes after the scale is replaced, so that whoever reads on this signal meets the new one.
    emit followed();
}

void QuizScaleController::setSlider(bool slider)
{
    edit([slider](QuizNumbersState& numbers) { numbers.slider = slider; });
}

void QuizScaleController::setSliderStep(const QString& step)
{
    edit([&](QuizNumbersState& numbers) { numbers.sliderStep = step.isEmpty() ? std::nullopt : std::optional(step); });
}

bool QuizScaleController::stepBlocks() const
{
    if (!slider() || valid() || !data().sliderStep)
        return false;
    // Tries again on a copy without the step: if that makes a scale, the step alone is in the way.
    QuizNumbersState without = data();
    without.sliderStep.reset();
    return QuizEstimateScale::make(without, interval(), question()->prompt()).has_value();
}

QString QuizScaleController::shape() const
{
    // A scale without a step has 0 in the last place. Edits that leave all three numbers alone
    // leave this text alone.
    return valid() ? QStringList{plainNumber(lower()), plainNumber(upper()), plainNumber(step())}.join(u' ')
                   : QString();
}

double QuizScaleController::position(const QStringList& answer, int end) const
{
    // Text that is missing or no number puts end 0 at the lower bound and end 1 at the upper.
    return QuizEstimate::number(answer.value(end)).value_or(end == 0 ? lower() : upper());
}

std::optional<bool> QuizScaleController::grade(const QStringList& answer) const
{
    QMap<int, QString> typed;
    for (int end = 0; end < ends(); ++end)
        typed.insert(end, answer.value(end));
    return valid() ? m_scale->grade(typed) : std::nullopt;
}

QString QuizScaleController::problem(const QStringList& answer) const
{
    // An interval with only "3" typed gets no complaint yet; both ends must hold text first.
    for (int end = 0; end < ends(); ++end)
        if (answer.value(end).isEmpty())
            return {};
    if (complete(answer))
        return {};
    return interval() ? QStringLiteral("Zwei aufsteigende Grenzen innerhalb der Skala eingeben.")
                      : QStringLiteral("Eine Zahl innerhalb der Skala eingeben.");
}
