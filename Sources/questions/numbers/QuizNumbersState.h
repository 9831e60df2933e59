#pragma once

#include "platform/ClosedRange.h"
#include "questions/calculator/QuizMathMode.h"
#include "questions/classic/QuizEstimate.h"
#include "questions/UniqueQuizRows.h"

/// The numbers of a question: an estimate on a scale, values to compare, or the solution of a calculation.
struct QuizNumbersState {
    /// What makes a row of a comparison another one to its player.
    struct ComparisonItemID {
        QUuid id;
        QString prompt;
        QString value;
        QuizUnit unit = QuizUnit::count;
        friend bool operator==(const ComparisonItemID& a, const ComparisonItemID& b)
        {
            return a.id == b.id && sameText(a.prompt, b.prompt) && sameText(a.value, b.value) && a.unit == b.unit;
        }
    };
    static constexpr ClosedRange<qint64> comparisonCounts{2, 10};

    QuizEstimate estimate; ///< its unit is also that of all items
    QString minimum = QStringLiteral("0");
    QString maximum = QStringLiteral("100");
    std::optional<bool> slider;        ///< absent: sliders for a range, a field for one number
    std::optional<QString> sliderStep; ///< absent: a step that meets the target
    UniqueQuizRows<QuizEstimate> items = {QuizEstimate(), QuizEstimate()};
    QString manual; ///< the author's own solution of a calculation
    bool automatic = true;
    qint64 tolerance = 0;
    bool knowledge = false; ///< a lock opens with `code` instead of the solution
    QString code;
    std::optional<QuizMathMode> mathMode;

    /// The ends of the scale, if they make one.
    std::optional<ClosedRange<double>> scaleBounds() const;
    /// What keeps the items from being compared, in the words shown to the author.
    std::optional<QString> comparisonProblem() const;
    /// Whether an item's number is above that of the item before it.
    bool higher(qsizetype item) const;
    QList<ComparisonItemID> comparisonID() const;
    QString comparedText(qsizetype item, bool withNumber) const; ///< as players see it; "?" hides its number
    void completeComparisonFields();

    static const records::Description<QuizNumbersState>& description();
};
