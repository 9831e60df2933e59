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
    EXPECT_EQ(stored(0, "0", "7")->shift, 3);
    EXPECT_EQ(stored(0, "26", "7")->shift, 3);
    EXPECT_EQ(stored(0, "1", "0")->seed, 1u);
    EXPECT_EQ(stored(0, "1", "4294967295")->seed, 4294967295u);
    EXPECT_FALSE(stored(4, "1", "7"));
    EXPECT_FALSE(stored(0, "1", "4294967296"));
}
