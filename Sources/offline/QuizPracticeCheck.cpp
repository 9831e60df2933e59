#include "offline/QuizPracticeCheck.h"

#include "questions/grid/QuizWordBoard.h"
#include "questions/logic/ExclusionRound.h"
#include "questions/numbers/PicturePairs.h"
#include "questions/trial/QuestionTrial.h"

namespace {

/// Whether the pictures can be told apart, where that counts. Once `stopped` asks for it the answer says nothing.
bool hasSoundPictures(const CreatorQuestion& question, const std::stop_token& stopped)
{
    const QList<QuizAsset>& pictures = question.visual.assets;
    if (question.module == QuizVisualKind::sequence)
        return !QuizVisualState::sequenceIssue(pictures, stopped);
    if (question.module == QuizActivityKind::pictures) {
        const auto issue = PicturePairs::issue(pictures, stopped);
        return issue && !*issue;
    }
    return !question.module.isExclusion() || !question.logic.images || !ExclusionImages::issue(pictures, stopped);
}

} // namespace

tl::expected<bool, Cancelled> isReadyForPractice(const QuestionTrial& trial, const std::stop_token& stopped)
{
    const CreatorQuestion& question = trial.question();
    const bool ready =
        !trial.problem()
        && (question.module != QuizLogicKind::search || QuizWordBoard::of(question.grid, QuizWordBoard::practiceSeed))
        && hasSoundPictures(question, stopped);
    // A comparison that was broken off finds nothing wrong.
    if (stopped.stop_requested())
        return tl::unexpected(Cancelled());
    return ready;
}
