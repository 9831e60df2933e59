/*
 * Checks the store that holds transfer files by name: what put accepts or refuses and what take
 * leaves behind as unused. Errors are compared by value.
 */
#include "questions/media/QuizTransferAssets.h"
#include "questions/media/OfflineQuizMedia.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

TEST(QuizTransferAssets, Put_OtherBytesUnderOneName_Conflict)
{
    QuizTransferAssets assets;
    ASSERT_TRUE(assets.put("eins", u"a"_s));
    // The same bytes under the same name are accepted again; other bytes conflict and leave the
    // first ones in place.
    EXPECT_TRUE(assets.put("eins", u"a"_s));
    EXPECT_EQ(assets.put("zwei", u"a"_s).error(), QuizTransferAssets::Problem(QuizTransferError::conflict));
    EXPECT_EQ(assets.files().value(u"a"_s), "eins");
}

TEST(QuizTransferAssets, Put_BeyondTheBudget_IsRefused)
{
    const QuizTransferAssets::Problem refused = OfflineQuizError::invalidDocument;
    QuizTransferAssets large;
    ASSERT_TRUE(large.put(QByteArray(OfflineQuizMedia::maxBytes, 'x'), u"a"_s));
    EXPECT_EQ(large.put("y", u"b"_s).error(), refused);
    QuizTransferAssets many;
    for (int i = 0; i < QuizTransferAssets::fileLimit; ++i)
        ASSERT_TRUE(many.put("x", QString::number(i)));
    EXPECT_EQ(many.put("x", u"a"_s).error(), refused);
    // The store is full, but a repeated file adds nothing and still passes.
    EXPECT_TRUE(many.put("x", u"0"_s));
}

TEST(QuizTransferAssets, Take_RemembersWhatNobodyAskedFor)
{
    QuizTransferAssets assets({{u"a"_s, "eins"}, {u"b"_s, "zwei"}});
    EXPECT_EQ(assets.take(u"a"_s), "eins");
    EXPECT_EQ(assets.take(u"a"_s), "eins");
    // An unknown name is an error and doesn't show up among the unused files.
    EXPECT_EQ(assets.take(u"c"_s).error(), QuizTransferError::damaged);
    EXPECT_THAT(assets.unused(), testing::ElementsAre(u"b"_s));
}
