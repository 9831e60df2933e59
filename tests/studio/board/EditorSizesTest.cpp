/*
 * Checks how large an opened card's editor gets and when the board's layout follows. An estimate
 * from the kind of question or the stage's list holds until the real content has been measured.
 * resizeEditors() carries a new size into the expansion and starts a movement only if it differs,
 * and refreshExpandedLayout() drops opened floors that are gone from the project.
 */
#include "board/layout/EditorSizes.h"
#include "questions/EditorHeight.h"
#include "studio/board/Floors.h"

#include <gmock/gmock.h>

namespace {

/// A stage 9 with the questions 1 to 3, and the single picture question 4.
CreatorProject project()
{
    CreatorProject project;
    project.floors = {stage(9, 0, 0, {1, 2, 3}), question(4, 0, 200)};
    for (const qint64 id : {1, 2, 3})
        project.questions[id] = CreatorQuestion(CreatorQuestionModule::trueFalse);
    project.questions[4] = CreatorQuestion(QuizVisualKind::puzzle);
    return project;
}

BoardState boardOf(double width, double height)
{
    BoardState board;
    board.viewport = {width, height};
    return board;
}

} // namespace

TEST(EditorSizes, EditorSize_OfAStage_FitsItsListOrWhatWasMeasured)
{
    // The leading colons are needed, since the plain name would already mean the variable being
    // declared.
    const CreatorProject project = ::project();
    BoardState board = boardOf(1000, 700);
    // Without a measurement the height is an estimate for the list, 176, and 55 more around it.
    EXPECT_EQ(editorSize(project.floors[0], project, board), QSizeF(560, 176 + 55));
    board.editors.measure(300.4, 9, {});
    // Measured heights are rounded up, so 300.4 becomes 301 and the content is not cut off.
    EXPECT_EQ(editorSize(project.floors[0], project, board), QSizeF(560, 301 + 55));
}

TEST(EditorSizes, EditorSize_OfAPictureQuestion_IsWideAndCompactInLowViews)
{
    const CreatorProject project = ::project();
    const QSizeF high = editorSize(project.floors[1], project, boardOf(1000, 550));
    // The limit is sharp: a view 550 high still gets the full editor, 549 the compact one.
    const QSizeF low = editorSize(project.floors[1], project, boardOf(1000, 549));
    EXPECT_EQ(high.width(), 760);
    EXPECT_EQ(high.height() - low.height(), 420 - 228);
}

TEST(EditorSizes, ResizeEditors_WhenNothingGrew_LeavesTheLayoutAlone)
{
    const CreatorProject project = ::project();
    BoardState board = boardOf(1000, 700);
    resizeEditors(board, project, 5);
    EXPECT_EQ(board.expansion, CreatorFloorExpansion()) << "nothing is opened";

    board.expansion.retarget({{9, editorSize(project.floors[0], project, board)}}, 9, project.floors);
    resizeEditors(board, project, 5);
    // Opened at the very size it needs, the floor gives no reason to move, so no start time is
    // set.
    EXPECT_EQ(board.expansion.startedAt(), std::nullopt);
    board.editors.measure(400, 9, {});
    resizeEditors(board, project, 5);
    // The measured 400 makes 400 + 55 = 455 instead of 231, so a movement starts at the time
    // passed in.
    EXPECT_EQ(board.expansion.startedAt(), 5);
    EXPECT_EQ(board.expansion.opened().at(9), QSizeF(560, 455));
}

TEST(EditorSizes, RefreshExpandedLayout_OpenedFloorGone_LetsTheOthersGoHome)
{
    CreatorProject project = ::project();
    BoardState board = boardOf(1000, 700);
    board.expansion.retarget({{9, {560, 400}}}, 9, project.floors);
    // The opened stage above pushes this question down from its home at 200.
    EXPECT_GT(board.expansion.presentation(4, {0, 200}, 1).center.y(), 200);
    project.floors.removeFirst();
    refreshExpandedLayout(board, project);
    EXPECT_EQ(board.expansion.presentation(4, {0, 200}, 1).center.y(), 200);
    EXPECT_TRUE(board.expansion.opened().empty());
}

TEST(EditorHeight, Estimate_ByKind_LeavesRoomForItsFields)
{
    const auto height = [](const CreatorQuestionModule& kind, int answers, bool compact) {
        CreatorQuestion question(kind);
        question.answers.resize(answers);
        // Every question here carries four gaps, so the 348 for the cloze is its height with four.
        question.gaps.resize(4);
        return estimatedEditorHeight(question, compact);
    };
    EXPECT_EQ(height(CreatorQuestionModule::trueFalse, 2, false), 197);
    EXPECT_EQ(height(CreatorQuestionModule::singleChoice, 3, true), 254);
    EXPECT_EQ(height(CreatorQuestionModule::singleChoice, 0, false), 168);
    EXPECT_EQ(height(CreatorQuestionModule::cloze, 0, false), 348);
    EXPECT_EQ(height(CreatorQuestionModule::quote, 1, false), 264);
    EXPECT_EQ(height(QuizVisualKind::collage, 0, true), 340 + 48 + (usesAnswers(QuizVisualKind::collage) ? 215 : 140));

    CreatorQuestion pictured(CreatorQuestionModule::trueFalse);
    // A single pixel is enough to add the 165 for a picture.
    pictured.image = QImage(1, 1, QImage::Format_RGB32);
    EXPECT_EQ(estimatedEditorHeight(pictured, false), 197 + 165);
}
