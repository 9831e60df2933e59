/*
 * Tests the ciphers that hide a word: reading stored settings, turning a word into a puzzle,
 * judging replies and mixing anagrams. Umlauts and sharp s are spelled out as two letters before a
 * word is enciphered, and the length limits apply to that longer form.
 */
#include "questions/logic/QuizCipherState.h"

#include <gmock/gmock.h>

namespace {

auto stored(int method, const char* shift, const char* seed)
{
    return records::read<QuizCipherState>(QStringLiteral(R"({"method":%1,"shift":%2,"showShift":false,"seed":%3})")
                                              .arg(method)
                                              .arg(shift, seed)
                                              .toStdString());
}

} // namespace

TEST(QuizCipherState, Read_NumbersOutOfRange_AreMendedWhereTheyCanBe)
{
    EXPECT_EQ(stored(3, "25", "7")->method, QuizCipherMethod::atbash);
    EXPECT_EQ(stored(0, "25", "7")->shift, 25);
    // Shifts of 0 and 26 would leave a word as it is, so the reader puts 3 in their place, and a
    // zero seed becomes 1. An unknown method or a seed beyond 32 bits fails the read instead.
    EXPECT_EQ(stored(0, "0", "7")->shift, 3);
    EXPECT_EQ(stored(0, "26", "7")->shift, 3);
    EXPECT_EQ(stored(0, "1", "0")->seed, 1u);
    EXPECT_EQ(stored(0, "1", "4294967295")->seed, 4294967295u);
    EXPECT_FALSE(stored(4, "1", "7"));
    EXPECT_FALSE(stored(0, "1", "4294967296"));
}

TEST(QuizCipherState, Puzzle_EachMethod_HidesTheWord)
{
    using Method = QuizCipherMethod;
    const auto puzzle = [](const char* word, Method method, qint64 shift = 3) {
        return QuizCipherState{.method = method, .shift = shift}.puzzle(word, false).value();
    };
    EXPECT_EQ(puzzle("Turm", Method::caesar), "WXUP");
    // The word becomes STRASSE first, and each letter moved on by one gives TUSBTTF.
    EXPECT_EQ(puzzle("Straße", Method::caesar, 1), "TUSBTTF");
    EXPECT_EQ(puzzle("Ba\u0308r", Method::atbash), "YZVI");
    EXPECT_EQ(puzzle("Turm", Method::morse), "- ..- .-. --");
    EXPECT_EQ(puzzle("Ab", Method::binary), "01000001 01000010");
    EXPECT_EQ(QuizCipherState::rewind("WXUP", 3), "TURM");
    EXPECT_EQ(QuizCipherState::rewind("Wx up", 0), "Wx up");
    // A shift of 0 returns the text untouched, but 26 is out of range and gives an empty text.
    EXPECT_EQ(QuizCipherState::rewind("WXUP", 26), "");
}

TEST(QuizCipherState, Puzzle_UnfitWord_SaysWhy)
{
    using Issue = QuizCipherState::Issue;
    const QString letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZABCDEFGHIJKLMNOPQRSTUV"; // 48
    // A word may have 48 letters, or 25 for an anagram. Ä counts as AE, so 47 letters and an Ä
    // make 49. The blanks in the last row are called too long and not invalid, so a length check
    // comes before the one for letters.
    const struct {
        QString word;
        bool anagram;
        std::optional<Issue> issue;
    } cases[] = {
        {"Eis bär", true, Issue::invalid},
        {"Eis bär", false, Issue::invalid},
        {"", false, Issue::invalid},
        {"aaa", true, Issue::identical},
        {letters.first(25), true, {}},
        {letters.first(26), true, Issue::tooLong},
        {letters, false, {}},
        {letters.first(47) + "Ä", false, Issue::tooLong},
        {QString(193, u' '), true, Issue::tooLong},
    };
    for (const auto& [word, anagram, issue] : cases) {
        const auto puzzle = QuizCipherState().puzzle(word, anagram);
        EXPECT_EQ(puzzle ? std::nullopt : std::optional(puzzle.error()), issue) << word.toStdString();
    }
}

TEST(QuizCipherState, Accepts_TheWordItself_HoweverItIsWritten)
{
    EXPECT_TRUE(QuizCipherState::accepts(" turm", "Turm", false));
    EXPECT_TRUE(QuizCipherState::accepts("strasse", "STRASSE", true));
    EXPECT_TRUE(QuizCipherState::accepts("straße", "STRAẞE", true));
    for (const char* reply : {"TRUM", "Tu rm", ""})
        EXPECT_FALSE(QuizCipherState::accepts(reply, "Turm", true)) << reply;
    // No anagram of aaa differs from it, so not even the word itself is accepted.
    EXPECT_FALSE(QuizCipherState::accepts("aaa", "aaa", true));
}

TEST(QuizCipherState, Mix_GivesAnotherAnagram)
{
    QRandomGenerator random(1);
    QuizCipherState state{.seed = 1};
    // Abc has just six orders, so drawing any new seed would soon show the same one again within
    // fifty rounds.
    for (int i = 0; i < 50; ++i) {
        const QString shown = state.puzzle("Abc", true).value();
        state.mix("Abc", shown, random);
        EXPECT_NE(state.puzzle("Abc", true), shown);
    }
}
