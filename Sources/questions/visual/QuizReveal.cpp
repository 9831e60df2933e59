/*
 * Turns the stored settings of a reveal into numbers that can be used, and works out how far it
 * has come. Progress runs from 0 to 1: presses move it in equal steps, time moves it evenly over
 * the duration. The stored fields are never changed here; limits are applied to what is returned.
 */
#include "questions/visual/QuizReveal.h"

const records::Description<QuizReveal>& QuizReveal::description()
{
    static const records::Description<QuizReveal> fields{
        records::field<&QuizReveal::manual>("manual"),   records::field<&QuizReveal::seconds>("seconds"),
        records::field<&QuizReveal::presses>("presses"), records::field<&QuizReveal::tiles>("tiles"),
        records::field<&QuizReveal::oneTile>("oneTile"), records::field<&QuizReveal::start>("start"),
        records::field<&QuizReveal::end>("end"),
    };
    return fields;
}

qint64 QuizReveal::side() const
{
    // A stored 4 is not among the choices and counts as 3, which makes 9 tiles.
    const bool offered = std::find(tileChoices.begin(), tileChoices.end(), tiles) != tileChoices.end();
    return offered ? tiles : 3;
}

double QuizReveal::duration() const { return double(std::clamp<qint64>(seconds, 10, 30)); }

qint64 QuizReveal::steps(bool puzzle) const
{
    if (puzzle && oneTile)
        return tileCount();
    // The smallest puzzle has 4 tiles, so the upper limit never falls below the lower one of 3, as
    // clamp requires.
    const qint64 most = puzzle ? std::min<qint64>(tileCount(), 6) : 6;
    return std::clamp<qint64>(presses, 3, most);
}

double QuizReveal::nextProgress(double progress, bool puzzle) const
{
    const double all = double(steps(puzzle));
    // Rounds to the nearest whole press first: with 4 steps, 0.3 counts as 1 press done and leads
    // to 0.5.
    const double done = std::round(std::clamp(progress, 0.0, 1.0) * all);
    return std::min(done + 1, all) / all;
}

double QuizReveal::timedProgress(double from, double elapsed) const
{
    return manual ? from : std::min(from + std::max(elapsed, 0.0) / duration(), 1.0);
}

QuizReveal QuizReveal::limited(QuizVisualKind kind) const
{
    QuizReveal reveal = *this;
    if (kind == QuizVisualKind::blur || kind == QuizVisualKind::pixel) {
        const ClosedRange<double> range = strengthRange(kind);
        reveal.start = range.clamp(start);
        // Measured against the start already limited, which is at least the lower bound, so the
        // end can't be stronger than the start.
        reveal.end = std::clamp(end, range.lower, reveal.start);
    }
    return reveal;
}
