#pragma once

#include "board/cards/CreatorBoardFocus.h"
#include "board/cards/CreatorBundle.h"
#include "board/cards/CreatorCardEditors.h"
#include "board/cards/CreatorDragSnapshot.h"
#include "board/cards/CreatorQuestionSelection.h"
#include "board/routes/CreatorConnectionDraft.h"
#include "board/routes/CreatorConnectionPulse.h"
#include "questions/QuizCategory.h"
#include "questions/StudioImageNotice.h"

/// What the author does on the board, and what of the project the board shows and how. None of it is stored with the
/// project, and a change of the project resets nothing: floors and questions named here may be gone.
///
/// Times are seconds of Surroundings::uptime.
struct BoardState {
    // The view of the board
    CreatorCamera camera;
    QSizeF viewport{0, 0}; ///< nothing until it has been measured
    CreatorFloorExpansion expansion;
    CreatorCardEditors editors;
    double openingUntil = 0; ///< by then the card that was opened last shows its whole content
    std::map<qint64, StudioImageNotice> imageNotices; ///< what became of the pictures that questions were given

    // What has the hand, the pointer or the keyboard
    CreatorDragSnapshot drag;
    struct DragCollection {
        double dragStartedAt = 0;
        QList<qint64> members;
    };
    std::optional<DragCollection> dragCollection; ///< the questions that a carried one has picked up
    struct Dwelling {
        CreatorQuestionDwell over;
        double since = 0;
    };
    std::optional<Dwelling> dwelling;                      ///< a carried question is held still over a floor
    std::optional<CreatorQuestionDwell> insertion;         ///< a carried question has been announced to go into a stage
    std::optional<double> insertionTurned;                 ///< when that was announced or withdrawn last
    std::optional<CreatorConnectionDraft> connectionDrag;  ///< drawn by a hand that holds on
    std::optional<CreatorConnectionDraft> connectionDraft; ///< begun by a click
    std::optional<CreatorFloorPort> hoveredPort;
    std::optional<QPointF> pointerAnchor; ///< roughly where in the view the pointer is
    std::optional<CreatorBoardFocus> focus;
    bool pointing = false; ///< the author used the pointer last, and not the keyboard
    CreatorQuestionSelection picking;

    // What moves by itself for a moment
    std::optional<CreatorBundle> bundle;
    std::optional<CreatorImpact> landing;
    std::optional<CreatorImpact> previousContact; ///< of the floor that landed before
    std::optional<CreatorConnectionPulse> connectionPulse;
    /// The view is on its way to another part of the board.
    struct Journey {
        CreatorCamera from, to;
        std::optional<double> startedAt;
        bool withFloor = false; ///< at the pace of a floor that opens
    };
    std::optional<Journey> journey;

    // Panels
    enum class StagePanel { goal, color, effects };
    struct ShopAnchor {
        CreatorRoute route;
        QPointF center; ///< in the view

        bool operator==(const ShopAnchor&) const = default;
    };
    std::optional<QuizCategory> catalogCategory;
    std::optional<qint64> settingsFloor;
    StagePanel panel = StagePanel::goal;
    std::optional<ShopAnchor> shopAnchor;
    bool returning = false; ///< to the dashboard

    /// The connection that is being drawn, either way.
    const std::optional<CreatorConnectionDraft>& pendingConnection() const
    {
        return connectionDrag ? connectionDrag : connectionDraft;
    }
    /// The questions that are carried along with the floor that the hand holds.
    QList<qint64> collectedQuestions() const
    {
        const bool current =
            dragCollection && drag.preview() && dragCollection->dragStartedAt == drag.preview()->beganAt;
        return current ? dragCollection->members : QList<qint64>();
    }
};
