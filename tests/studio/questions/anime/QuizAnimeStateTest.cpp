/*
 * Tests the anime part of a question: how it is written and read back, how a song is set and taken
 * away again, and which names of an attack count as filled in.
 */
#include "questions/anime/QuizAnimeState.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

TEST(QuizAnimeState, Write_NewState_LeavesOutWhatIsAbsent)
{
    // Declared order makes the text predictable enough to compare as a whole. Hit, time, song id
    // and preview source are absent here and leave no null behind, while empty texts are written.
    EXPECT_EQ(records::write(QuizAnimeState(), {}, records::Order::declared).value(),
              R"({"scope":"anime","name":"","japanese":"","romaji":"","english":"","value":"","tolerance":0,)"
              R"("ending":false,"songName":"","artist":"","songNumber":1})");
}

TEST(QuizAnimeState, Read_FilledState_ComesBackWhole)
{
    QuizAnimeState state;
    state.hit = {.id = 20, .scope = QuizAnimeScope::manga, .title = u"Beispiel"_s, .year = 2004, .score = 8.5};
    state.retrieved = QDateTime(QDate(2026, 1, 2), QTime(3, 4, 5), Qt::UTC);
    state.setSong(QuizAnimeSong{.id = u"op1"_s, .number = 2, .title = u"Lied"_s, .artist = u"Band"_s});
    state.previewSource = QUrl(u"https://example.org/a.ogg"_s);
    const auto read = records::read<QuizAnimeState>(records::write(state).value());
    ASSERT_TRUE(read) << read.error().message();
    EXPECT_TRUE(records::same(*read, state));
}

TEST(QuizAnimeState, SetSong_None_ForgetsTheSongButNotItsPlace)
{
    QuizAnimeState state;
    state.ending = true;
    state.setSong(QuizAnimeSong{.id = u"ed3"_s, .number = 3, .title = u"Lied"_s});
    EXPECT_EQ(state.songID, u"ed3"_s);
    state.previewSource = QUrl(u"https://example.org/a.ogg"_s);
    // Taking the song away also resets its number to 1 and drops the preview, which belonged to
    // it. Whether an opening or an ending is asked for is a choice of its own and stays.
    state.setSong({});
    EXPECT_EQ(state.songID, std::nullopt);
    EXPECT_EQ(state.songNumber, 1);
    EXPECT_EQ(state.previewSource, std::nullopt);
    EXPECT_TRUE(state.ending);
}

TEST(QuizAnimeState, AttackNames_AreTheFilledOnesTrimmed)
{
    QuizAnimeState state;
    // A name of blanks is empty once trimmed and is left out, as is the English one, which was
    // never set.
    state.japanese = u"  "_s;
    state.romaji = u" Kaze no Ya\n"_s;
    EXPECT_THAT(state.attackNames(), testing::ElementsAre(u"Kaze no Ya"_s));
}
