/*
 * Tests selectAnime, which puts a chosen catalogue entry into a question. Depending on the kind of
 * question it fills in the value, the answers or just the name, and another choice clears what
 * belonged to the former one. What the author has entered stays in the cases shown here.
 */
#include "questions/anime/AnimeQuestion.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

namespace {

const QDateTime now(QDate(2026, 1, 2), QTime(3, 4), Qt::UTC);

QuizAnimeHit hit(qint64 id, const QString& title) { return {.id = id, .title = title, .year = 2004, .score = 8.532}; }

} // namespace

TEST(AnimeQuestion, Select_Estimate_FillsWhatTheCatalogueKnows)
{
    for (const auto& [kind, value] :
         {std::pair(QuizAnimeKind::year, u"2004"_s), std::pair(QuizAnimeKind::score, u"8,53"_s)}) {
        CreatorQuestion question(kind);
        question.anime.tolerance = 3;
        selectAnime(question, u"Beispiel"_s, QuizAnimeScope::anime, hit(1, u"Beispiel"_s), now);
        // The score of 8.532 is rounded to two places and written with a decimal comma.
        EXPECT_EQ(question.anime.value, value);
        EXPECT_EQ(question.anime.retrieved, now);
        // Without a hit the value and its time are cleared, since they came from the catalogue.
        // The tolerance is the author's and stays.
        selectAnime(question, u"Beispiel"_s, QuizAnimeScope::anime, {}, now);
        EXPECT_EQ(question.anime.value, QString());
        EXPECT_EQ(question.anime.retrieved, std::nullopt);
        EXPECT_EQ(question.anime.tolerance, 3);
    }
}

TEST(AnimeQuestion, Select_Character_AcceptsBothOrdersOfTheName)
{
    CreatorQuestion question(QuizAnimeKind::attack);
    question.answers[0].text = u"Jemand"_s;
    const auto character = hit(1, u"Kirisame, Aoi"_s);
    // The catalogue writes the family name first, with a comma. The turned form becomes the
    // solution, the catalogue's own an alternative. The first answer is already filled, so the
    // name goes into the second, marked as correct.
    selectAnime(question, u"Aoi Kirisame"_s, QuizAnimeScope::character, character, now);
    EXPECT_EQ(question.solution.primary, u"Aoi Kirisame"_s);
    EXPECT_EQ(question.solution.alternatives.value(0).text, u"Kirisame, Aoi"_s);
    EXPECT_EQ(question.answers[1].text, u"Aoi Kirisame"_s);
    EXPECT_TRUE(question.answers[1].correct);

    question.solution.primary = u"Meins"_s;
    selectAnime(question, u"Aoi Kirisame"_s, QuizAnimeScope::character, character, now);
    EXPECT_EQ(question.solution.primary, u"Meins"_s) << "the same choice again changes nothing";
}

TEST(AnimeQuestion, Select_OtherShow_TakesOnlyACopiedPreviewAlong)
{
    CreatorQuestion question(QuizAnimeKind::theme);
    const auto choose = [&](qint64 id) {
        selectAnime(question, u"Serie %1"_s.arg(id), QuizAnimeScope::anime, hit(id, u"Serie %1"_s.arg(id)), now);
    };
    choose(1);
    question.media.beats = 7;
    question.anime.ending = true;
    question.anime.setSong(QuizAnimeSong{.id = u"ed2"_s, .number = 2});
    // No preview source is set, so the clip and its 7 beats are kept. The song belonged to the
    // former show and goes.
    choose(2);
    EXPECT_EQ(question.media.beats, 7) << "a clip of the author's own";
    EXPECT_EQ(question.anime.songID, std::nullopt);
    // The source marks the clip as copied from a preview. The next choice therefore drops it, and
    // the beats go back to 4.
    question.anime.previewSource = QUrl(u"https://example.org/a.ogg"_s);
    choose(3);
    EXPECT_EQ(question.media.beats, 4);
    EXPECT_TRUE(question.anime.ending);
}

TEST(AnimeQuestion, Select_Group_LeavesTheAnswersToTheAuthor)
{
    CreatorQuestion question(QuizAnimeKind::group);
    question.answers[0].text = u"Gruppe"_s;
    selectAnime(question, u"Aoi"_s, QuizAnimeScope::character, hit(1, u"Aoi"_s), now);
    EXPECT_EQ(question.anime.name, u"Aoi"_s);
    // For this kind the answer is what the characters share, so the chosen name must not replace
    // it.
    EXPECT_EQ(question.answers[0].text, u"Gruppe"_s);
    EXPECT_EQ(question.solution.primary, QString());
}
