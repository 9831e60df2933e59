/*
 * Picks questions, gathers them into stages and takes stages apart again. Picked ids live in the
 * picking state until they are grouped or inserted, and either step clears them. Grouping may wait
 * in state.bundle for its motion, and settle then calls finishBundle; the project changes only
 * there. Inserting and splitting edit the project at once.
 */
#include "board/operations/Stacking.h"

#include "board/edits/BoardEdits.h"
#include "board/layout/EditorSizes.h"
#include "board/operations/Opening.h"

void beginSelection(Board& board)
{
    if (board.state.bundle || board.state.drag.preview())
        return;
    // Drawing a connection and picking exclude each other here, so the draft ends first.
    board.state.connectionDraft.reset();
    board.state.picking.begin();
}

void toggleQuestionSelection(Board& board, qint64 question)
{
    BoardState& state = board.state;
    // Only closed questions are picked, so an opened one is closed first.
    if (state.expansion.isOpened(question))
        toggleFloor(board, question);
    // toggleFloor may have refused, for instance during a drag, and then the question is still
    // open.
    if (state.expansion.isOpened(question))
        return;
    if (!state.picking.active)
        beginSelection(board);
    // beginSelection also returns without effect during a drag or while a bundle gathers.
    if (!state.picking.active)
        return;
    board.focus(question);
    state.picking.toggle(question);
}

void groupQuestions(Board& board)
{
    BoardState& state = board.state;
    if (!state.picking.canGroup() || !board.atRest() || state.drag.preview() || state.bundle)
        return;
    const auto bundle = board.placement().bundle(state.picking.ids, board.layout(), board.now());
    if (!bundle)
        return board.say(QStringLiteral("Kein freier Platz zum Bündeln."));
    // The bundle has its own members by now, so the picked ids are no longer needed.
    state.picking = {};
    board.forgetLandings();
    // With reduced motion the stage is made at once; otherwise the bundle waits until settle finds
    // its duration over.
    if (board.surroundings.reducedMotion())
        finishBundle(board, *bundle);
    else
        state.bundle = bundle;
}

void finishBundle(Board& board, CreatorBundle bundle)
{
    // The bundle is taken by value because settle passes the one in the state, which this line
    // destroys. Resetting it first also means that a failed edit doesn't leave it waiting to be
    // finished again.
    board.state.bundle.reset();
    const auto stage = board.session.editBoard(Board::Operation::bundleCards, [&](CreatorProject& project) {
        return BoardEdits::bundleCards(project, bundle.members, bundle.position);
    });
    if (!stage)
        return;
    refreshExpandedLayout(board.state, board.project());
    board.focus(*stage);
    board.land({.floorID = *stage, .time = board.now(), .lift = 0.35});
    board.say(QStringLiteral("%1 mit %2 Fragen erstellt.").arg(board.stageName()).arg(bundle.members.size()));
}

void insertQuestions(Board& board, const QList<qint64>& questions, qint64 stage)
{
    const bool inserted = board.session.editBoard(Board::Operation::insertCards, [&](CreatorProject& project) {
        return BoardEdits::insertCards(project, questions, stage);
    });
    if (!inserted)
        return;
    // The questions now belong to the stage and no longer have cards of their own to edit.
    for (const qint64 question : questions)
        board.state.editors.close(question);
    refreshExpandedLayout(board.state, board.project());
    board.focus(stage);
    // An opened stage gets no landing, only the focus and the tap.
    if (!board.state.expansion.isOpened(stage))
        board.land({.floorID = stage, .time = board.now(), .lift = 0.25});
    board.surroundings.tap();
    board.say(questions.size() == 1 ? QStringLiteral("Frage eingefügt.")
                                    : QStringLiteral("%1 Fragen eingefügt.").arg(questions.size()));
}

bool canInsertSelection(const Board& board, const ProjectFloor& stage)
{
    const CreatorQuestionSelection& picking = board.state.picking;
    // A frame still being drawn could change the selection, so it must be gone. The rules get the
    // present and the added count: 4 members and 3 picked questions ask for accepts(4, 3).
    return !picking.ids.empty() && !picking.rect && !board.state.drag.preview() && !board.state.bundle && board.atRest()
           && stage.rules.accepts(stage.members.size(), qsizetype(picking.ids.size()));
}

void insertSelection(Board& board, qint64 stage)
{
    const ProjectFloor* target = board.floor(stage);
    if (!target || !canInsertSelection(board, *target))
        return;
    QList<qint64> questions;
    // The members are handed over in reading order on the board, not in the order of picking. This
    // has to happen before the selection is cleared.
    for (const ProjectFloor* question : board.placement().inReadingOrder(board.state.picking.ids))
        questions.append(question->id);
    board.state.picking = {};
    insertQuestions(board, questions, stage);
}

bool canSplit(const Board& board) { return !board.state.picking.active && !board.state.bundle && board.atRest(); }

void splitStage(Board& board, const ProjectFloor& stage, QPointF around)
{
    BoardState& state = board.state;
    // The stage may be a copy held by a menu, so it is looked up again to be sure that the project
    // still has it.
    if (stage.isQuestion() || !canSplit(board) || !board.floor(stage.id))
        return;
    const QList<qint64> members = stage.members; // the stage may be the document's own, which goes now
    const qint64 id = stage.id;
    // One position for each member, found while the stage still exists.
    const auto positions =
        board.layout().spread(std::size_t(members.size()), around, board.placement().obstacles({id}));
    const bool split = board.session.editBoard(Board::Operation::splitCard, [&](CreatorProject& project) {
        return BoardEdits::splitCard(project, id, members, positions);
    });
    if (!split)
        return;

    // What still refers to the stage by its id is cleared, since that id is gone from the project.
    state.editors.close(id);
    state.settingsFloor.reset();
    state.connectionDraft.reset();
    state.connectionPulse.reset();
    auto opened = state.expansion.opened();
    opened.erase(id);
    QHash<qint64, QPointF> origins;
    // All members start from the same point, so the questions appear to come out of the stage.
    for (const qint64 member : members)
        origins.insert(member, around);
    state.expansion.retarget(std::move(opened), state.expansion.anchor(), board.project().floors, board.motionStart(),
                             origins);
    board.focus(members.first());
    board.surroundings.tap();
    board.say(QStringLiteral("%1 in %2 einzelne Fragen aufgeteilt.").arg(board.stageName()).arg(members.size()));
}
