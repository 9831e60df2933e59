#pragma once

#include "board/operations/Carrying.h"
#include "board/operations/Placing.h"
#include "board/operations/Stacking.h"
#include "board/operations/Timetable.h"
#include "support/TestSession.h"

#include <gmock/gmock.h>

/// A board without a window, on which a test acts as its author does.
class BoardTest : public testing::Test
{
protected:
    BoardTest()
    {
        board.state.viewport = {1400, 900};
        QObject::connect(&surroundings, &Surroundings::announced, [this](const QString& text) { said = text; });
    }

    /// Time passes, and what is over ends.
    void wait(double seconds)
    {
        surroundings.advance(seconds);
        settle(board);
    }
    /// So many questions next to each other, from -600 on. Gives the id of the first.
    qint64 layOut(int questions, double y = 0)
    {
        const qint64 first = board.project().nextID;
        for (int i = 0; i < questions; ++i) {
            EXPECT_TRUE(addQuestion(board, CreatorQuestionModule::singleChoice));
            session.change([&](CreatorProject& project) { project.floors.last().position = {i * 240.0 - 600, y}; });
        }
        wait(1);
        return first;
    }
    qint64 stageOf(const QList<qint64>& questions, QPointF position)
    {
        finishBundle(board, {questions, position});
        wait(1);
        return board.project().floors.last().id;
    }

    QPointF inView(QPointF onBoard) const { return board.layout().position(onBoard); }
    QPointF home(qint64 floor) { return board.floor(floor)->position; }
    /// The hand takes the middle of a floor and has come to a place of the board.
    void carry(qint64 floor, QPointF to)
    {
        dragFloor(board, floor, inView(home(floor)), inView(to));
        hand = inView(to);
    }
    void letGo() { dropFloor(board, hand); }

    TestSurroundings surroundings;
    TestSession session{surroundings};
    Board board{session, surroundings};
    QString said; ///< last
    QPointF hand; ///< in the view
};
