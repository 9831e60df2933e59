#pragma once

#include "board/cards/BoardCard.h"
#include "board/operations/Connecting.h"

/// An entry of a menu. One without a title separates those around it.
struct BoardMenuItem {
    QString title;
    QString symbol;
    std::function<void()> choose;
    bool enabled = true;
    std::vector<BoardMenuItem> submenu = {};
};
using BoardMenu = std::vector<BoardMenuItem>;

/// All that can be done with a card.
BoardMenu cardMenu(Board& board, const BoardCard& card);

/// What can be done with the whole of a stage.
BoardMenu floorOptions(Board& board, const ProjectFloor& stage);
/// What can be done with the routes that leave a card.
BoardMenu routeOptions(Board& board, const std::vector<CreatorCardExit>& exits);
/// The menu of a route that was clicked.
BoardMenu lineMenu(const CreatorLineActions& line);
