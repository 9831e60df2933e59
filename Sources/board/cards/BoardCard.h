#pragma once

#include "board/cards/BoardCarry.h"
#include "board/cards/CreatorCardState.h"
#include "board/cards/CreatorContactFloor.h"
#include "board/cards/CreatorSurfacePose.h"
#include "questions/StudioImageNotice.h"

/// All that the view of one card shows at a moment. What moves is a value here: the view plays nothing by itself.
struct BoardCard {
    CreatorCardState state;
    /// Where it is drawn, on the board, and how it touches it: the same value that dots and threads react to. A carried
    /// card hangs on the hand.
    CreatorContactFloor place;
    double scale = 1; ///< while it surfaces, as its opacity
    double opacity = 1;
    int order = 0;       ///< higher cards lie on lower ones
    bool marked = false; ///< as the one that has the keyboard

    // Opened to its editor
    bool opened = false;                          ///< or on the way there
    double opening = 0;                           ///< how far, from 0 to 1
    std::optional<QSizeF> contentSize;            ///< to the end of a closing; none when closed
    std::optional<qint64> member;                 ///< the question of a stage that is shown in place of the list
    bool ready = false;                           ///< it takes the height of its content
    double viewHeight = 0;                        ///< of the board, which decides how much its editor shows at once
    std::optional<StudioImageNotice> imageNotice; ///< of the question that it shows

    std::optional<BoardCarry> carry; ///< while a hand carries it
    bool bundling = false;           ///< questions gather somewhere: no card can be used
    bool settings = false;           ///< it shows the settings of its stage
    bool world = false;              ///< stages are checkpoints

    /// Shows it while it breaks through the board.
    void surface(const CreatorSurfacePose& pose)
    {
        place.pose = {.lift = 0.4 * pose.lift(), .support = pose.contact.settling};
        scale = pose.scale();
        opacity = pose.contact.opacity;
    }

    // What it and its actions are called
    QString stageName() const;
    QString name() const;
    QString toggleLabel() const;
    QString linkLabel() const;

    bool operator==(const BoardCard&) const = default;
};
