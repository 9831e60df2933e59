/*
 * Turns the solution of a question into a cipher or a shuffled anagram and keeps a player's
 * attempt at it. The controller works out puzzle and problem in follow() and reports when they
 * differ from before. The attempt passes that signal on and derives its candidate, tiles and codes
 * from the controller whenever they are read.
 */
#include "questions/logic/views/QuizCipherController.h"

#include "platform/Text.h"

using namespace Qt::StringLiterals;
using Issue = QuizCipherState::Issue;

namespace {

QString describe(Issue issue, bool anagram)
{
    switch (issue) {
    case Issue::invalid: return u"Nur Buchstaben von A bis Z, Umlaute und ß eingeben."_s;
    case Issue::tooLong:
        return anagram ? u"Auf 25 Buchstaben kürzen."_s : u"Auf 48 Buchstaben nach Umschreibung kürzen."_s;
    // Leaves the switch for the text at the end, so the function returns something on every path.
    case Issue::identical: break;
    }
    return u"Zum Mischen braucht es zwei verschiedene Buchstaben."_s;
}

// Splitting at an empty separator gives single UTF-16 units with an empty piece at both ends,
// which are skipped.
QStringList letters(const QString& text) { return text.split(QString(), Qt::SkipEmptyParts); }

} // namespace

void QuizCipherController::follow()
{
    QuestionPartOf::follow();
    if (!question())
        return;
    const QString& word = question()->data().solution.primary;
    const bool anagram = question()->data().module == QuizLogicKind::anagram;
    const auto made = data().puzzle(word, anagram);
    const QString puzzle = made.value_or(QString());
    // An empty solution is no mistake yet, so it gets no message.
    const QString problem = made || word.isEmpty() ? QString() : describe(made.error(), anagram);
    if (anagram == m_anagram && puzzle == m_puzzle && problem == m_problem)
        return;
    m_anagram = anagram;
    m_puzzle = puzzle;
    m_problem = problem;
    emit puzzleChanged();
}

void QuizCipherController::mix()
{
    const QString word = question()->data().solution.primary;
    edit([&](QuizCipherState& cipher) { cipher.mix(word, m_puzzle); });
}

void CipherAttempt::setCipher(QuizCipherController* cipher)
{
    if (!m_cipher.change(cipher, this))
        return;
    if (cipher)
        connect(cipher, &QuizCipherController::puzzleChanged, this, &CipherAttempt::changed);
    emit changed();
}

void CipherAttempt::setReply(const QString& reply)
{
    if (reply == m_reply)
        return;
    m_reply = reply;
    // A verdict holds for the reply it was given for, so a changed reply is unchecked again.
    m_correct.reset();
    emit changed();
}

QString CipherAttempt::candidate() const
{
    return m_cipher ? QuizCipherState::rewind(m_cipher->puzzle(), m_steps) : QString();
}

QStringList CipherAttempt::tiles() const
{
    return m_cipher && m_cipher->anagram() ? letters(m_cipher->puzzle()) : QStringList();
}

QList<bool> CipherAttempt::used() const
{
    QStringList typed = letters(lowerCased(composed(m_reply)));
    QList<bool> used;
    for (const QString& tile : tiles())
        used.append(typed.removeOne(lowerCased(tile))); // of equal letters the first tile goes first
    return used;
}

QStringList CipherAttempt::alphabet() { return letters(u"ABCDEFGHIJKLMNOPQRSTUVWXYZÄÖÜß"_s); }

QStringList CipherAttempt::codes() const
{
    QStringList codes;
    if (m_cipher)
        for (const QString& letter : alphabet())
            codes.append(m_cipher->data().puzzle(letter, false).value_or(QString()));
    // A letter that can't be encoded gives an empty text, so the codes keep the same positions as
    // alphabet().
    return codes;
}

void CipherAttempt::removeLast() { setReply(firstCharacters(m_reply, characterCount(m_reply) - 1)); }

void CipherAttempt::restart()
{
    // Sets the members directly instead of through setReply(), so that changed() comes once, after
    // all of them are reset.
    m_steps = 0;
    m_reply.clear();
    m_correct.reset();
    emit changed();
}

void CipherAttempt::check()
{
    if (!m_cipher || m_reply.isEmpty())
        return;
    m_correct = QuizCipherState::accepts(m_reply, m_cipher->question()->data().solution.primary, m_cipher->anagram());
    emit changed();
}
