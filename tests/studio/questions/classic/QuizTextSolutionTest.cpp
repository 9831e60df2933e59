/*
 * Pins down how a typed answer is matched with an expected one. A table runs single comparisons
 * under differing rules, each row on its own. A second test fills a solution with spellings to see
 * that a further one counts and blank ones do not.
 */
#include "questions/classic/QuizTextSolution.h"
#include "questions/classic/QuizTextRules.h"

#include <gmock/gmock.h>

TEST(QuizTextRules, Answer_IsAcceptedAsTheRulesAllow)
{
    constexpr QuizTextRules plain, exact{.caseSensitive = true}, loose{.ignoreAccents = true};
    // Swapping two neighbouring letters costs two typos, so Prais passes for Paris with an
    // allowance of two but not of one.
    const auto typos = [](qint64 typos) { return QuizTextRules{.typos = typos}; };
    const struct {
        QuizTextRules rules;
        QByteArray answer;
        const char* expected;
        bool accepted;
    } cases[] = {
        {plain, "  Paris ", "paris", true},
        {plain, "", "", false},
        {exact, "paris", "Paris", false},
        {exact, "Cafe\u0301", "Café", true},
        {plain, "Cafe", "Café", false},
        {loose, "Cafe", "Café", true},
        {loose, "Café", "Cafe", true},
        {loose, "o", "ø", false},
        {loose, "\u0301", "\u0301", false},
        {typos(1), "o", "ø", true},
        {typos(1), "Prais", "Paris", false},
        {typos(2), "Prais", "Paris", true},
        {plain, "STRASSE", "Straße", false},
        {plain, "ΟΔΟΣ", "Οδος", true},
        {typos(-3), "Pari", "Paris", false},
        {typos(1000), QByteArray(255, 'a'), "b", true},
        {typos(1000), QByteArray(257, 'a'), "b", false},
    };
    for (const auto& [rules, answer, expected, accepted] : cases)
        EXPECT_EQ(rules.accepts(answer, expected), accepted) << answer.constData() << " for " << expected;
}

TEST(QuizTextSolution, AnySpelling_IsAccepted_UpToSixAlternatives)
{
    QuizTextSolution solution;
    EXPECT_FALSE(solution.accepts("", {}));
    for (int i = 0; i < 8; ++i)
        solution.addVariant();
    // Eight calls leave six alternatives, so calls past the limit change nothing. The assertion
    // also guards the index used next.
    ASSERT_EQ(solution.alternatives.size(), 6);
    solution.alternatives[2].text = "München";
    EXPECT_TRUE(solution.accepts("münchen", {}));
    EXPECT_FALSE(solution.accepts(" ", {}));
}
