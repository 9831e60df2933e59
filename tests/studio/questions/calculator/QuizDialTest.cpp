/*
 * Turns a dial to the digits of a code and confirms them one at a time until it is open. Separate
 * tests cover stepping from rest and finding the digit under a point of the face.
 */
#include "questions/calculator/QuizDial.h"

#include <gmock/gmock.h>

TEST(QuizDial, Code_TurnedAndConfirmed_OpensDigitByDigit)
{
    QuizDial dial("84");
    EXPECT_TRUE(dial.turn(8));
    EXPECT_TRUE(dial.matches());
    EXPECT_FALSE(dial.turn(8)) << "it is there already";
    dial.confirm();
    EXPECT_EQ(dial.progress(), 1);
    EXPECT_EQ(dial.position(), std::nullopt);

    EXPECT_TRUE(dial.turn(3));
    dial.confirm();
    EXPECT_EQ(dial.progress(), 1) << "the wrong digit";
    // The wrong 3 is still set after confirming, so one step reaches the 4.
    EXPECT_TRUE(dial.step(1));
    dial.confirm();
    EXPECT_TRUE(dial.isOpen());
    EXPECT_FALSE(dial.turn(1));
    EXPECT_TRUE(QuizDial("").isOpen());
}

TEST(QuizDial, Step_FromRest_BeginsAtTheTop)
{
    QuizDial right("5"), left("5");
    right.step(1);
    left.step(-1);
    EXPECT_EQ(right.position(), 0);
    EXPECT_EQ(left.position(), 9);
    left.step(1);
    EXPECT_EQ(left.position(), 0);
}

TEST(QuizDial, DigitAt_PointsOfItsFace_GoClockwiseFromTheTop)
{
    // The centre is (100, 100) and each digit spans 36°, with 0 centred at the top. (60, 5) lies
    // about 23° left of the top, past the 18° border, hence 9. A point 24 from the centre has no
    // digit, one 26 away has.
    const std::pair<QPointF, std::optional<int>> cases[] = {
        {{100, 0}, 0}, {{101, 200}, 5}, {{99, 200}, 5},   {{190, 70}, 2},  {{10, 70}, 8},
        {{60, 5}, 9},  {{98, 10}, 0},   {{100, 100}, {}}, {{100, 76}, {}}, {{100, 74}, 0},
    };
    for (const auto& [point, digit] : cases)
        EXPECT_EQ(QuizDial::digitAt(point, 100), digit) << point.x() << ' ' << point.y();
}
