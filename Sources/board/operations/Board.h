#pragma once

#include "board/BoardState.h"
#include "board/layout/CreatorPlacement.h"
#include "model/ProjectSession.h"

#include <QMarginsF>

/// The board that an author works on: the open project, what the author does with it, and the world around both. The
/// operations of this folder are what an author can do here. Each does nothing where the board is busy with something
/// else, and says so where the author would wonder.
class Board
{
public:
    using Operation = EditorTrace::Operation;

    Board(ProjectSession& session, Surroundings& surroundings) : session(session), surroundings(surroundings) {}

    ProjectSession& session;
    Surroundings& surroundings;
    BoardState state;
    std::optional<double> emergence; ///< since when the entry to the board is played; nothing can be done meanwhile
    double pixelsPerPoint = 1;       ///< of the screen
    QMarginsF covered;               ///< at the edges of the view, by controls
    QMarginsF corners;               ///< left and right at the lower edge, where they reach further in

    const CreatorProject& project() const { return session.data(); }
    const ProjectFloor* floor(qint64 id) { return placement().floor(id); } ///< none when it is gone
    const CreatorPlacement& placement();
    CreatorLayout layout() const;
    /// "Etage", or what it is called in this kind of project.
    QString stageName() const;
    bool isWorld() const { return project().mode == StudioMode::world; }

    double now() const { return surroundings.uptime(); }
    /// When a motion that the author has just caused starts; none with reduced motion.
    std::optional<double> motionStart() const;
    /// How far the floors have come that open, close and make room.
    double expansionProgress() const;
    /// How far the connection has grown that was made last.
    double connectionProgress() const;
    bool atRest() const { return !state.expansion.startedAt(); }

    void say(const QString& text) { surroundings.announce(text); }
    void focus(qint64 floor) { state.focus = CreatorBoardFocus::card(floor); }
    /// The keyboard has left the floor.
    void unfocus(qint64 floor);
    /// Shows how a floor comes down on the board.
    void land(const CreatorImpact& impact);
    void forgetLandings();

private:
    CreatorPlacement m_placement;
};
