/*
 * Derives from its own copy of a question in which way it is answered and what the solution is.
 * The kind decides first, and usesChoices() consults both sorts of estimates, so that stored
 * answers don't turn an estimate into a choice. Results are computed at each call, except for the
 * expected texts, which the constructor prepares.
 */
#include "questions/trial/QuestionTrial.h"

#include "questions/numbers/QuizMathSolution.h"

using namespace Qt::StringLiterals;
using Module = CreatorQuestionModule;

namespace {

// A unit marks the kinds that are answered with a single estimate in it. For all others there is
// none, and absoluteEstimate() stays empty too.
std::optional<AbsoluteEstimate::Unit> unitOf(const Module& kind)
{
    using Unit = AbsoluteEstimate::Unit;
    if (kind == QuizAnimeKind::score)
        return Unit::score;
    if (kind == QuizCatalogKind::runtime)
        return Unit::minutes;
    if (kind == QuizAnimeKind::year || kind == QuizCatalogKind::screenYear || kind == QuizCatalogKind::songYear)
        return Unit::year;
    return std::nullopt;
}

} // namespace

QuestionTrial::QuestionTrial(const CreatorQuestion& question) : m_question(question)
{
    // Definitions are played like any other pairs.
    if (question.module == Module::definitions)
        m_question.activity = QuizActivityState::pairing(question.pairs);
    // Has to come last, when the copy has its final form.
    m_expected = expectedTexts();
}

bool QuestionTrial::usesChoices() const
{
    const Module& kind = m_question.module;
    // For math the mode alone decides, whatever answers are stored.
    if (kind.isMath())
        return m_question.mathMode() == QuizMathMode::single;
    if (kind.requiresTextInput() || absoluteEstimate())
        return false;
    if (kind.basicChoice())
        return true;
    // Answers may be stored without being used: text mode or an estimate outweighs them.
    return !m_question.answers.isEmpty() && m_question.answerMode != QuizAnswerMode::text && estimates().isEmpty();
}

QList<QuestionTrial::Field> QuestionTrial::fields() const
{
    // Definitions are played as pairs, so nothing is typed.
    if (m_question.module == Module::definitions)
        return {};
    // Each remaining kind gets this one field, even if it is answered by choosing; usesChoices()
    // has to tell that.
    if (m_question.module != Module::cloze && m_question.module != QuizLogicKind::crossword)
        return {{u"Deine Antwort"_s, m_question.solution}};

    QList<Field> fields;
    // Reads the growing list by reference, so the number is always that of the next field. Entries
    // with a clue count as well: a third word without one is "Wort 3".
    const auto place = [&fields] { return fields.size() + 1; };
    if (m_question.module == Module::cloze)
        for (const QuizGap& gap : orderedGaps())
            fields.append({u"Lücke %1"_s.arg(place()), gap.solution});
    else
        for (const QuizGridState::Entry& entry : m_question.grid.entries)
            fields.append({entry.clue.trimmed().isEmpty() ? u"Wort %1"_s.arg(place()) : entry.clue, entry.solution});
    return fields;
}

QList<QuizGap> QuestionTrial::orderedGaps() const
{
    QList<QuizGap> gaps = m_question.gaps;
    // Typed texts are looked up by the place of their field, so the order must be reproducible. A
    // stable sort keeps gaps with the same index in their stored order.
    std::stable_sort(gaps.begin(), gaps.end(), [](const QuizGap& a, const QuizGap& b) { return a.index < b.index; });
    return gaps;
}

QList<QuizEstimate> QuestionTrial::estimates() const
{
    const Module& kind = m_question.module;
    if (kind == QuizLogicKind::number || kind == QuizLogicKind::range)
        return {m_question.numbers.estimate};
    if (kind == Module::distance || kind == Module::estimateChain)
        return m_question.estimates;
    return {};
}

std::optional<AbsoluteEstimate> QuestionTrial::absoluteEstimate() const
{
    const auto unit = unitOf(m_question.module);
    if (!unit)
        return std::nullopt;
    // Only anime and catalog kinds have a unit, so what is not anime here finds its value in the
    // catalog.
    if (m_question.module.as<QuizAnimeKind>())
        return AbsoluteEstimate{*unit, m_question.anime.value, m_question.anime.tolerance};
    return AbsoluteEstimate{*unit, m_question.catalog.value, m_question.catalog.tolerance};
}

std::optional<QuizEstimateScale> QuestionTrial::estimateScale() const
{
    const bool interval = m_question.module == QuizLogicKind::range;
    if (!interval && m_question.module != QuizLogicKind::number)
        return std::nullopt;
    return QuizEstimateScale::make(m_question.numbers, interval, m_question.prompt());
}

std::optional<double> QuestionTrial::mathValue() const
{
    // Both this and code() solve the numbers and the prompt again at each call and take one part
    // of the result.
    return QuizMathSolution::of(m_question.numbers, m_question.prompt()).value;
}

std::optional<QString> QuestionTrial::code() const
{
    return QuizMathSolution::of(m_question.numbers, m_question.prompt()).code;
}
