/*
 * Finds the words of a prompt and ties gaps to them by index. words() is the one definition of a
 * word, and both valid() and remap() count by it, so a change to its pattern shifts the meaning of
 * stored indexes. After an edit, remap() carries gaps over to the new prompt, and valid() tells
 * whether the result can be played.
 */
#include "questions/classic/QuizGap.h"

#include <QRegularExpression>

namespace {

QStringList wordTexts(const QString& prompt)
{
    QStringList texts;
    for (const QuizGap::Word& word : QuizGap::words(prompt))
        texts.append(word.of(prompt));
    return texts;
}

// An empty primary text isn't tested here, since valid() has already compared it with a word of
// the prompt, and a word has at least one character.
bool playable(const QuizTextSolution& solution)
{
    const auto faulty = [](const QuizTextSolution::Variant& variant) {
        return variant.text.trimmed().isEmpty() || QuizTextSolution::tooLong(variant.text);
    };
    return !QuizTextSolution::tooLong(solution.primary)
           && solution.alternatives.size() <= QuizTextSolution::variantLimit
           && std::none_of(solution.alternatives.begin(), solution.alternatives.end(), faulty);
}

} // namespace

QList<QuizGap::Word> QuizGap::words(const QString& prompt)
{
    // Letters and digits; an apostrophe, a hyphen or a zero-width joiner between them does not part a word.
    static const QRegularExpression word(
        QStringLiteral("[\\p{Alphabetic}\\p{N}][\\p{Alphabetic}\\p{M}\\p{N}]*"
                       "(?:['’\\-\\x{200C}\\x{200D}][\\p{Alphabetic}\\p{N}][\\p{Alphabetic}\\p{M}\\p{N}]*)*"));
    QList<Word> words;
    for (auto matches = word.globalMatch(prompt); matches.hasNext();) {
        const QRegularExpressionMatch match = matches.next();
        words.append({match.capturedStart(), match.capturedLength()});
    }
    return words;
}

bool QuizGap::valid(const QList<QuizGap>& gaps, const QString& prompt)
{
    if (gaps.isEmpty() || gaps.size() > limit)
        return false;
    const QStringList words = wordTexts(prompt);
    // Two gaps on the same word make the whole list invalid.
    QSet<qint64> taken;
    return std::all_of(gaps.begin(), gaps.end(), [&](const QuizGap& gap) {
        if (gap.index < 0 || gap.index >= words.size() || taken.contains(gap.index))
            return false;
        taken.insert(gap.index);
        // The primary solution must still be the word itself, which catches a gap whose index
        // points to another word after the prompt has changed.
        return sameText(words[gap.index], gap.solution.primary) && playable(gap.solution);
    });
}

QList<QuizGap> QuizGap::remap(const QList<QuizGap>& gaps, const QString& from, const QString& to)
{
    if (gaps.isEmpty())
        return {};
    const QStringList before = wordTexts(from);
    const QStringList after = wordTexts(to);
    // Counts the equal words at the start and then at the end; what lies between is the edit. From
    // "the red car" to "the big red car" head is 1 and tail is 2.
    const qsizetype shorter = std::min(before.size(), after.size());
    qsizetype head = 0;
    while (head < shorter && sameText(before[head], after[head]))
        ++head;
    qsizetype tail = 0;
    // The limit of shorter - head keeps a word from counting in both runs. From "a a" to "a" head
    // is 1, so tail stays 0 and a gap on the second word is dropped.
    while (tail < shorter - head && sameText(before[before.size() - 1 - tail], after[after.size() - 1 - tail]))
        ++tail;

    QList<QuizGap> kept;
    for (QuizGap gap : gaps) {
        if (gap.index < 0 || gap.index >= before.size())
            continue;
        // Gaps in the head keep their index, those in the edited middle go, and those in the tail
        // move by the difference in length. In the example above "red" has index 1, which is not
        // below 3 - 2, so it becomes 1 + 4 - 3 = 2.
        if (gap.index >= head) {
            if (gap.index < before.size() - tail)
                continue;
            gap.index += after.size() - before.size();
        }
        kept.append(std::move(gap));
    }
    return kept;
}

const records::Description<QuizGap>& QuizGap::description()
{
    static const records::Description<QuizGap> fields{
        records::field<&QuizGap::id>("id"),
        records::field<&QuizGap::index>("index"),
        records::field<&QuizGap::solution>("solution"),
    };
    return fields;
}
