/*
 * Checks how a prompt is split into words, how gaps follow their words when the prompt is edited,
 * and when a list of gaps can be played. A gap knows its word only by index, so each edit has to
 * move or drop it, and its solution has to match the word found there.
 */
#include "questions/classic/QuizGap.h"

#include <gmock/gmock.h>

using namespace testing;

namespace {

QStringList words(const QString& prompt)
{
    QStringList words;
    // A word is only a place in the prompt, so its text has to be cut from the same prompt.
    for (const QuizGap::Word& word : QuizGap::words(prompt))
        words.append(word.of(prompt));
    return words;
}

QuizGap gap(qint64 index, const QString& primary = {}) { return {.index = index, .solution = {.primary = primary}}; }

QList<qint64> remapped(const QList<qint64>& indices, const QString& from, const QString& to)
{
    QList<QuizGap> gaps;
    for (const qint64 index : indices)
        gaps.append(gap(index));
    QList<qint64> result;
    for (const QuizGap& kept : QuizGap::remap(gaps, from, to))
        result.append(kept.index);
    return result;
}

} // namespace

TEST(QuizGap, Words_JoinersAndPunctuation_PartWordsAsPeopleDo)
{
    // Apostrophes and hyphens join only between the parts of a word: "E-Mail-Adresse" is one,
    // while "ab-" loses its hyphen. Combining marks and characters beyond 16 bits must not split a
    // word.
    const std::pair<QString, QStringList> cases[] = {
        {"Er sagt: “Don’t stop!”", {"Er", "sagt", "Don’t", "stop"}},
        {"E-Mail-Adresse, 3-4 l'eau", {"E-Mail-Adresse", "3-4", "l'eau"}},
        {"ab- — ... -cd", {"ab", "cd"}},
        {"Cafe\u0301 𝒳 हिन्दी", {"Cafe\u0301", "𝒳", "हिन्दी"}},
        {"", {}},
    };
    for (const auto& [prompt, expected] : cases)
        EXPECT_EQ(words(prompt), expected) << prompt.toStdString();
}

TEST(QuizGap, Remap_PromptEdited_KeepsTheGapsOfUntouchedWords)
{
    const QString old = "Die Katze sitzt im Garten";
    // A word put in front moves 1 and 4 to 2 and 5. From "a b a" to "a a" the second "a" moves
    // from 2 to 1 and the gap of "b" is dropped. Indices outside the prompt vanish, and an "ä"
    // counts as the same letter whether composed or not.
    const struct {
        QList<qint64> gaps;
        QString from, to;
        QList<qint64> kept;
    } cases[] = {
        {{1, 4}, old, old, {1, 4}},
        {{1, 4}, old, "Heute: " + old, {2, 5}},
        {{4, 1}, old, "Die Maus sitzt im Garten", {4}},
        {{1, 4}, old, "", {}},
        {{0, 1, 2}, "a b a", "a a", {0, 1}},
        {{0, 1}, "a a", "a a a", {0, 1}},
        {{0, 1, 2}, "a a a", "a a", {0, 1}},
        {{-1, 5, 0}, old, "Die Katze", {0}},
        {{0}, "Ka\u0308se!", "Käse", {0}},
    };
    for (const auto& [gaps, from, to, kept] : cases)
        EXPECT_EQ(remapped(gaps, from, to), kept) << to.toStdString();
}

TEST(QuizGap, Valid_OneFaultyGap_MakesTheListUnplayable)
{
    const QString prompt = "Die Katze sitzt im Garten";
    const QList<QuizGap> sound = {gap(1, "Katze"), gap(4, "Garten")};
    EXPECT_TRUE(QuizGap::valid(sound, prompt));
    EXPECT_FALSE(QuizGap::valid({}, prompt));
    // The same word may not be a gap twice.
    EXPECT_FALSE(QuizGap::valid(sound + sound.first(1), prompt));

    const auto with = [&](QuizGap last) { return QuizGap::valid({gap(1, "Katze"), last}, prompt); };
    // The solution has to repeat the word exactly, including its capital.
    EXPECT_FALSE(with(gap(4, "garten")));
    EXPECT_FALSE(with(gap(5, "Garten")));
    EXPECT_FALSE(with(gap(-1, "Garten")));

    QuizGap spelled = gap(4, "Garten");
    // Six alternatives of 4096 bytes each are the most that is accepted here.
    for (int i = 0; i < 6; ++i)
        spelled.solution.alternatives.append({.text = QString(4096, u'a')});
    EXPECT_TRUE(with(spelled));
    QuizGap tooLong = spelled;
    // The limit counts bytes in UTF-8: 2049 times "ä" is 4098 bytes, though far fewer characters
    // than above.
    tooLong.solution.alternatives[0].text = QString(2049, u'ä');
    EXPECT_FALSE(with(tooLong));
    QuizGap blank = spelled;
    blank.solution.alternatives[5].text = " \n";
    EXPECT_FALSE(with(blank));
    // A seventh alternative is one too many, even a short one.
    spelled.solution.alternatives.append({.text = "Beet"});
    EXPECT_FALSE(with(spelled));
}
