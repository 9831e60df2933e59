/*
 * Builds the texts around the answer: prompt, hints, context lines and source. Each kind of
 * question either has its own wording or falls back to the title, and an empty optional means that
 * there is nothing to show. showsPrompt() builds on prompt(), and context() gathers the lines from
 * animeContext() and logicHint() before adding its own.
 */
#include "questions/trial/QuestionTrial.h"

using namespace Qt::StringLiterals;
using Module = CreatorQuestionModule;

// What a player reads beside the answer.

namespace {

std::optional<QString> unlessBlank(const QString& text)
{
    const QString trimmed = text.trimmed();
    // The text comes back trimmed, so callers never show the spaces around it.
    return trimmed.isEmpty() ? std::nullopt : std::optional(trimmed);
}

/// What stands for a blank prompt, where a player reads something else than the question's title.
std::optional<QString> standardPrompt(const Module& kind)
{
    if (kind == QuizLogicKind::analogy || kind == QuizLogicKind::emoji)
        return kind.placeholder();
    if (kind == QuizLogicKind::crossword)
        return u"Kreuzworträtsel"_s;
    if (kind == QuizVisualKind::hotspot)
        return u"Markiere die gesuchten Stellen im Bild."_s;
    return std::nullopt;
}

/// The text of a cloze with its gaps.
QString gapped(QString prompt, const QList<QuizGap>& gaps)
{
    // Gaps that no longer fit the text give an empty prompt, which showsPrompt() then hides.
    if (!QuizGap::valid(gaps, prompt))
        return {};
    const auto words = QuizGap::words(prompt);
    // Word positions are taken once, before any change. In "Der Hund bellt", replacing "Hund"
    // first would move "bellt" from 9 to 8 and spoil its position. The gaps must therefore come in
    // ascending order.
    for (auto gap = gaps.crbegin(); gap != gaps.crend(); ++gap) // from the end, so that the others stay in place
        prompt.replace(words[gap->index].start, words[gap->index].length, u"___"_s);
    return prompt;
}

} // namespace

QString QuestionTrial::prompt() const
{
    const Module& kind = m_question.module;
    if (const auto activity = kind.as<QuizActivityKind>())
        return trialPrompt(*activity, m_question.prompt());
    if (kind == QuizLogicKind::search)
        return m_question.searchPrompt();
    if (kind == Module::definitions)
        return m_question.definitionPrompt();
    if (kind == Module::cloze)
        return gapped(m_question.prompt(), orderedGaps());
    // The standard text is used only while the author's prompt is blank; kinds without one show
    // the title.
    const auto standard = unlessBlank(m_question.prompt()) ? std::nullopt : standardPrompt(kind);
    return standard ? *standard : m_question.title();
}

bool QuestionTrial::showsPrompt() const
{
    const QString shown = prompt();
    // "Neue Frage" is hidden unless the author has written a prompt.
    return !shown.isEmpty() && (shown != u"Neue Frage"_s || unlessBlank(m_question.prompt()));
}

std::optional<QuizMediaKind> QuestionTrial::clip() const { return m_question.module.clipKind(); }

std::optional<QString> QuestionTrial::generalHint() const
{
    // A chain gives its hints step by step through stepHint().
    return m_question.module == Module::estimateChain ? std::nullopt : m_question.playerHint();
}

std::optional<QString> QuestionTrial::stepHint(qsizetype step) const
{
    if (m_question.module != Module::estimateChain || step < 0 || step >= m_question.estimates.size())
        return std::nullopt;
    return unlessBlank(m_question.estimates[step].hint);
}

std::optional<QString> QuestionTrial::estimatePrompt(qsizetype step) const
{
    if (m_question.module != Module::estimateChain || step < 0 || step >= m_question.estimates.size())
        return std::nullopt;
    const QString& own = m_question.estimates[step].prompt;
    // A step that repeats the question's prompt gets no second copy of it.
    return own.isEmpty() || sameText(own, prompt()) ? std::nullopt : std::optional(own);
}

QList<QString> QuestionTrial::animeContext() const
{
    const auto kind = m_question.module.as<QuizAnimeKind>();
    if (kind == QuizAnimeKind::attack)
        return m_question.anime.attackNames();
    if (kind == QuizAnimeKind::group || kind == QuizAnimeKind::score || kind == QuizAnimeKind::year)
        return {m_question.anime.name};
    return {};
}

std::optional<QString> QuestionTrial::logicHint() const
{
    QStringList rows;
    for (const QuizLogicState::Row& row : m_question.logic.rows)
        rows.append(row.text);
    // Rows A, B, C read "A → B" and below it "C → ?". With fewer or more rows there is no such
    // line.
    if (m_question.module == QuizLogicKind::analogy && rows.size() == 3)
        return rows[0] + u" → "_s + rows[1] + u'\n' + rows[2] + u" → ?"_s;
    // The rows 2, 4, 8 become "2   →   4   →   8   →   ?".
    if (m_question.module == QuizLogicKind::sequence)
        return (rows << u"?"_s).join(u"   →   "_s);
    return std::nullopt;
}

QStringList QuestionTrial::context() const
{
    const Module& kind = m_question.module;
    QStringList lines = animeContext();
    if (const auto hint = logicHint())
        lines.append(*hint);
    if (kind == QuizLogicKind::puzzle)
        for (const QuizLogicState::Row& row : m_question.logic.rows)
            lines.append(row.text);
    if (kind == QuizLogicKind::rule) {
        // This line stays the bare input, because spoken() looks for exactly this text to move it.
        lines.append(m_question.logic.testInput);
        for (const QuizDefinition& example : m_question.pairs)
            lines.append(example.term + u" → "_s + example.definition);
    }
    if (kind == QuizMediaKind::lyrics)
        lines.append(m_question.source + u"  ___  "_s + m_question.suffix);
    return lines;
}

std::optional<QString> QuestionTrial::answerSource(std::optional<bool> verdict) const
{
    // Without a verdict the source is held back, since it could give the answer away. Once there
    // is one, it is shown whether the answer was right or wrong.
    if (!verdict || (m_question.module != QuizLogicKind::fact && m_question.module != Module::quote))
        return std::nullopt;
    const auto source = unlessBlank(m_question.source);
    return source ? std::optional(u"Quelle: "_s + *source) : std::nullopt;
}
