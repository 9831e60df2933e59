/*
 * Builds the scale of an estimate from the author's texts and judges answers on it. make() returns
 * none unless prompt, bounds, target and, with sliders, the step all hold up, so the other methods
 * can rely on these values. The scene library computes the steps and ticks.
 */
#include "questions/numbers/QuizEstimateScale.h"

#include "SceneCore/brindor_scene.h"

#include <limits>

namespace {

/// The author's step, or one that meets the target.
std::optional<double> sliderStep(const QuizNumbersState& numbers, const QuizEstimateScale& scale)
{
    // NaN stands for no typed step. A typed one that can't be read ends in none instead, which
    // makes the whole question unplayable.
    double wanted = std::numeric_limits<double>::quiet_NaN();
    if (numbers.sliderStep) {
        const auto typed = QuizEstimate::number(*numbers.sliderStep);
        if (!typed)
            return std::nullopt;
        wanted = *typed;
    }
    const double step = bre_estimate_step(quint8(scale.estimate.tolerance), scale.interval, scale.bounds.lower,
                                          scale.bounds.upper, wanted, scale.target);
    return std::isfinite(step) ? std::optional(step) : std::nullopt;
}

} // namespace

std::optional<QuizEstimateScale> QuizEstimateScale::make(const QuizNumbersState& numbers, bool interval,
                                                         const QString& prompt)
{
    const auto bounds = numbers.scaleBounds();
    const auto target = QuizEstimate::number(numbers.estimate.value);
    // The order matters: the target is dereferenced only once valid() has passed.
    if (prompt.trimmed().isEmpty() || !bounds || !numbers.estimate.valid() || !bounds->contains(*target))
        return std::nullopt;
    QuizEstimateScale scale{numbers.estimate, *bounds, *target, interval};
    // Without a choice by the author, an interval gets sliders and a single number a field.
    if (numbers.slider.value_or(interval)) {
        scale.step = sliderStep(numbers, scale);
        if (!scale.step)
            return std::nullopt;
    }
    return scale;
}

double QuizEstimateScale::tick(double value) const
{
    return step ? bre_estimate_tick(bounds.lower, bounds.upper, *step, value) : value;
}

std::optional<bool> QuizEstimateScale::grade(const QMap<int, QString>& answer) const
{
    if (answer.size() != (interval ? 2 : 1))
        return std::nullopt;
    const auto low = QuizEstimate::number(answer.value(0));
    // A single number serves as both ends, so the checks below fit both forms.
    const auto high = interval ? QuizEstimate::number(answer.value(1)) : low;
    if (!low || !high || *high < *low || !bounds.contains(*low) || !bounds.contains(*high))
        return std::nullopt;
    // An interval that misses the target can still pass by one of its ends: with target 50, 52 to
    // 60 counts if the estimate accepts 52.
    return ClosedRange<double>{*low, *high}.contains(target) || estimate.accepts(answer.value(0))
           || (interval && estimate.accepts(answer.value(1)));
}
