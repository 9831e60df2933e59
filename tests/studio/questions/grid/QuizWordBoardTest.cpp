/*
 * Makes word search boards and reads lines from them. The helper looks for a word on a finished
 * board through line(), so the tests of make() rest on the geometry that the last test spells out
 * cell by cell.
 */
#include "questions/grid/QuizWordBoard.h"

#include <gmock/gmock.h>

namespace {

/// Whether the word can be read along a line of the board.
bool holds(const QuizWordBoard& board, const QString& word)
{
    // Trying each ordered pair of cells also finds words that run backwards.
    for (int from = 0; from < board.cells.size(); ++from)
        for (int to = 0; to < board.cells.size(); ++to) {
            QString read;
            for (const int cell : board.line(from, to))
                read += board.cells[cell];
            if (read == word)
                return true;
        }
    return false;
}

} // namespace

TEST(QuizWordBoard, Make_HidesEveryWord_AlikeForOneSeed)
{
    const QStringList words{"HAUS", "STRAẞE", "KÄSE"};
    const auto board = QuizWordBoard::make(words, 8, 17).value();
    EXPECT_EQ(board.cells.size(), 64);
    for (const QString& word : words)
        EXPECT_TRUE(holds(board, word)) << word.toStdString();
    const auto again = QuizWordBoard::make(words, 8, 17).value();
    EXPECT_EQ(again.cells, board.cells);
    EXPECT_NE(again.id, board.id);
    EXPECT_TRUE(QuizWordBoard::make(words, 8));
}

TEST(QuizWordBoard, Make_WordsThatDoNotFit_GiveNone)
{
    EXPECT_FALSE(QuizWordBoard::make({"HAUS"}, 7));
    EXPECT_FALSE(QuizWordBoard::make({"HAUS"}, 16));
    EXPECT_FALSE(QuizWordBoard::make({}, 8));
    EXPECT_FALSE(QuizWordBoard::make(QStringList(11, "A"), 15));
    EXPECT_FALSE(QuizWordBoard::make({"NEUNLANGE"}, 8));
}

TEST(QuizWordBoard, Make_WordsThatHardlyFit_FindRoomEachTime)
{
    // These words have 65 letters for 64 cells, so at least two of them must share a cell. Thirty
    // boards without a given seed show that success does not hang on one lucky start.
    const QStringList words{"ABENDROT", "SONNTAGS", "DIENSTAG", "KALENDER", "HERBSTEN",
                            "REGEN",    "WINTER",   "SOMMER",   "NEBEL",    "TAU"};
    for (int time = 0; time < 30; ++time)
        EXPECT_TRUE(QuizWordBoard::make(words, 8));
}

TEST(QuizWordBoard, Line_StraightOnly_FromEndToEnd)
{
    // Cells are numbered row by row, so 27 to 9 climbs from row 2, column 7 to row 0, column 9 in
    // steps of -9. Cell 12 lies one down and two across from 0, hence no line.
    const QuizWordBoard board{.side = 10};
    EXPECT_EQ(board.line(9, 5), (QList<int>{9, 8, 7, 6, 5}));
    EXPECT_EQ(board.line(0, 33), (QList<int>{0, 11, 22, 33}));
    EXPECT_EQ(board.line(27, 9), (QList<int>{27, 18, 9}));
    EXPECT_EQ(board.line(5, 5), (QList<int>{5}));
    EXPECT_EQ(board.line(0, 12), QList<int>());
}
