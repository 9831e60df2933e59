#pragma once

#include <QString>

/// What a pocket calculator shows, and what its keys do to it.
struct QuizCalculator {
    static constexpr qsizetype longest = 512; ///< characters that fit

    QString expression;   ///< typed so far, or the result
    QString history;      ///< what has led to the result, "12×7 ="; empty while somebody types
    bool invalid = false; ///< the expression can't be calculated

    /// The last result, which may have more digits than fit on the display. Who goes on from it calculates with that.
    struct Result {
        QString shown;
        QString exact; ///< "1/3"
    } last;

    void edit(const QString& text); ///< somebody typed into the display
    void press(const QString& key); ///< one of its keys, or a text that stands for several
    /// What was calculated; nothing while somebody types.
    QString result() const { return history.isEmpty() ? QString() : expression; }

private:
    void calculateResult();
};
