/*
 * Checks the words behind a word search or crossword: how they are normalised, which message a
 * fault brings and which language the reader gets. One state serves both puzzles, and a flag tells
 * problem() which of them to judge by. The word search is stricter about letters, word length and
 * grid size.
 */
#include "questions/grid/QuizGridState.h"

#include <gmock/gmock.h>

namespace {

QuizGridState grid(const QStringList& words, qint64 side = 10)
{
    QuizGridState state{.entries = {}, .side = side};
    for (const QString& word : words)
        state.entries.append({.solution = {.primary = word}});
    return state;
}

std::string problem(const QStringList& words, bool search, qint64 side = 10)
{
    // An empty text stands for no problem, so the tables can compare plain strings.
    return grid(words, side).problem(search).value_or(QString()).toStdString();
}

constexpr bool search = true;
constexpr bool crossword = false;

} // namespace

TEST(QuizGridState, Words_AreUpperCaseWithSharpSAsOneLetter)
{
    const auto entry = [](const char* word) {
        return QuizGridState::Entry{.solution = {.primary = QString::fromUtf8(word)}};
    };
    EXPECT_EQ(entry("Straße").letters(), "STRAẞE");
    EXPECT_EQ(entry("e\u0301").letters(), "É");
    EXPECT_EQ(entry("New York").letters(), "NEW YORK");
    // target() drops the inner space that letters() keeps, which is why "ab" and "a b" clash in
    // the crossword below.
    EXPECT_EQ(entry(" New\tYork ").target(), "NEWYORK");
}

TEST(QuizGridState, Problem_WordSearchAndCrossword_TellWhatToMend)
{
    const std::string count = "Gib ein bis zehn Wörter ein.";
    const std::string repeated = "Dieses Wort kommt schon vor.";
    const std::string lettersOnly = "Nur Buchstaben ohne Leerzeichen eingeben.";
    const QString sixteen(16, u'a');
    // The number of entries is judged first: eleven equal words bring the message about the count.
    // Then the first faulty entry wins, so Haus, HAUS and a blank report the repetition, while a
    // blank ahead of two equal words reports the blank. Length counts composed letters: eight
    // accented e, written with sixteen code points, fit a side of 8.
    const struct {
        QStringList words;
        qint64 side;
        std::string search, crossword;
    } cases[] = {
        {{"Haus", "Maus"}, 10, "", ""},
        {{""}, 10, "Wort eingeben.", "Wort eingeben."},
        {{}, 7, count, count},
        {QStringList(11, "a"), 10, count, count},
        {{"Haus"}, 7, "Wähle eine Rastergröße von 8 bis 15.", ""},
        {{"New York"}, 10, lettersOnly, ""},
        {{"Haus\n"}, 10, lettersOnly, ""},
        {{"R2D2"}, 10, lettersOnly, ""},
        {{"Käse!"}, 10, lettersOnly, "Nur Buchstaben, Ziffern (0–9) und Leerzeichen eingeben."},
        {{sixteen}, 15, "Für dieses Raster höchstens 15 Buchstaben eingeben.", ""},
        {{"e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301e\u0301"}, 8, "", ""},
        {{"Haus", "HAUS", ""}, 10, repeated, repeated},
        {{"", "Haus", "haus"}, 10, "Wort eingeben.", "Wort eingeben."},
        {{"Straße", "STRAẞE"}, 10, repeated, repeated},
        {{"ab", "a b"}, 10, lettersOnly, repeated},
    };
    for (const auto& [words, side, whenSearched, whenCrossed] : cases) {
        EXPECT_EQ(problem(words, search, side), whenSearched) << words.join(u'|').toStdString();
        EXPECT_EQ(problem(words, crossword, side), whenCrossed) << words.join(u'|').toStdString();
    }
}

TEST(QuizGridState, Problem_LongTexts_MatterToTheCrosswordOnly)
{
    QuizGridState state = grid({"Haus"});
    // A clue may have 4096 characters; one more is refused.
    state.entries[0].clue = QString(4096, u'a');
    EXPECT_EQ(state.problem(crossword), std::nullopt);
    state.entries[0].clue += u'a';
    EXPECT_EQ(state.problem(crossword), "Lösung oder Hinweis ist zu lang.");
    EXPECT_EQ(state.problem(search), std::nullopt);
}

TEST(QuizGridState, Language_NoneChosen_FollowsTheReader)
{
    using Language = QuizGridState::Language;
    QuizGridState state;
    EXPECT_EQ(state.language(QLocale("en_GB")), Language::en);
    EXPECT_EQ(state.language(QLocale("fr_FR")), Language::de);
    state.helperLanguage = Language::de;
    EXPECT_EQ(state.language(QLocale("en_GB")), Language::de);
    // An unknown language fails the read instead of falling back to the reader's.
    EXPECT_FALSE(records::read<QuizGridState>(R"({"entries":[],"side":10,"helperLanguage":"fr"})"));
}
