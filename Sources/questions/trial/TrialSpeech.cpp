/*
 * Puts what a question shows into one text to be read aloud: prompt, context, then what the game
 * itself displays. Parts are joined with pauses and blank ones drop out, so callers can pass on
 * everything they have.
 */
#include "questions/logic/QuizEmoji.h"
#include "questions/trial/QuestionTrial.h"

using namespace Qt::StringLiterals;

// What a player hears who doesn't see the question.

namespace {

/// One text after the other, with a pause between them.
QString saidInTurn(const QStringList& texts)
{
    QString said;
    for (const QString& text : texts) {
        if (text.trimmed().isEmpty())
            continue;
        // "Hallo!" and "Welt" become "Hallo! Welt", while "A" and "B" become "A. B": a full stop
        // is added only where no punctuation ends the text so far.
        if (!said.isEmpty())
            said += said.back().isPunct() ? u" "_s : u". "_s;
        said += text;
    }
    return said;
}

} // namespace

QString QuestionTrial::spoken() const
{
    QStringList texts;
    if (showsPrompt())
        texts.append(prompt());
    texts += context();
    if (m_question.module == QuizLogicKind::rule) { // the prompt asks for what belongs to the last input
        // context() puts the new input before the examples. It is moved behind them here, which
        // works only while both use exactly the same text.
        texts.removeOne(m_question.logic.testInput);
        texts.append(m_question.logic.testInput + u" → ?"_s);
    }
    return saidInTurn(texts + gameTexts());
}

QStringList QuestionTrial::gameTexts() const
{
    const CreatorQuestionModule& kind = m_question.module;
    if (kind == QuizLogicKind::emoji)
        return {QuizEmoji::named(m_question.logic.emojis)};
    if (kind == QuizLogicKind::higher)
        return {m_question.numbers.comparedText(0, true), m_question.numbers.comparedText(1, false)};
    if (kind == QuizLogicKind::anagram || kind == QuizLogicKind::cipher) {
        const bool anagram = kind == QuizLogicKind::anagram;
        const QString puzzle = m_question.cipher.puzzle(m_question.solution.primary, anagram).value_or(QString());
        return {m_question.cipher.heading(anagram), QuizCipherState::spelled(puzzle)};
    }
    if (kind == QuizLogicKind::search) {
        QStringList words;
        for (const QuizGridState::Entry& entry : m_question.grid.entries)
            words.append(entry.letters());
        return {words.join(u", "_s)};
    }
    return {};
}

QString QuestionTrial::spokenVerdict(const QString& verdict, bool correct) const
{
    // A missing explanation or source is blank and therefore leaves no pause.
    return saidInTurn({verdict, m_question.logic.explanation, answerSource(correct).value_or(QString())});
}
