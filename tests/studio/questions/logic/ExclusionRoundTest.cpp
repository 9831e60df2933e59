/*
 * Plays rounds in which the places named by the solution have to be taken out, and checks a set of
 * pictures for duplicates. As many places can be out as the solution names, and evaluating
 * compares the two sets without regard to order.
 */
#include "questions/logic/ExclusionRound.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

namespace {

TEST(ExclusionRound, OneHasToGo_Another_TakesItsPlace)
{
    ExclusionRound round({2});
    round.evaluate();
    // This asks for no verdict at all; a wrong answer is a verdict too and is compared with false
    // below.
    EXPECT_FALSE(round.result()) << "nothing is out yet";
    round.toggle(0);
    // With a single place to take out, a new choice replaces the old one; with two, a third is
    // ignored.
    round.toggle(1);
    EXPECT_EQ(round.removed(), QSet<int>({1}));
    round.evaluate();
    EXPECT_EQ(round.result(), false);
    round.toggle(1);
    EXPECT_FALSE(round.result()) << "the verdict goes with the next move";
    round.toggle(2);
    round.evaluate();
    EXPECT_EQ(round.result(), true);
}

TEST(ExclusionRound, SeveralHaveToGo_OneTooMany_ChangesNothing)
{
    ExclusionRound round({1, 3});
    round.toggle(3);
    EXPECT_FALSE(round.complete());
    round.toggle(1);
    round.toggle(0);
    EXPECT_EQ(round.removed(), QSet<int>({1, 3}));
    round.evaluate();
    EXPECT_EQ(round.result(), true) << "in any order";
}

TEST(ExclusionImages, Issue_EqualOrMissingPictures_IsTold)
{
    const auto picture = [](QColor color) {
        QImage image(4, 4, QImage::Format_RGB32);
        image.fill(color);
        QuizAsset asset;
        asset.image = image;
        return asset;
    };
    EXPECT_FALSE(ExclusionImages::issue({}));
    EXPECT_FALSE(ExclusionImages::issue({picture(Qt::red), picture(Qt::blue)}));
    EXPECT_EQ(ExclusionImages::issue({picture(Qt::red), picture(Qt::blue), picture(Qt::red)}),
              u"Verwende für jedes Element ein anderes Bild."_s);
    EXPECT_EQ(ExclusionImages::issue({picture(Qt::red), QuizAsset()}), u"Ein Bild konnte nicht geprüft werden."_s);
}

} // namespace
