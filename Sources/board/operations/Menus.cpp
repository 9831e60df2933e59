/*
 * Builds menus as plain lists of titles and closures; nothing happens until an entry is chosen. A
 * card's menu is put together from the options of its stage and of its routes, while a clicked
 * route has a menu of its own. Whether an entry is enabled is decided while the menu is built. The
 * closures refer to the board, so a menu must not outlive it.
 */
#include "board/operations/Menus.h"

#include "board/cards/CreatorBoardInput.h"
#include "board/operations/Opening.h"
#include "board/operations/Stacking.h"
#include "board/operations/Stages.h"

namespace {

void append(BoardMenu& menu, BoardMenu more)
{
    // Moves the entries with their closures and submenus; the list that was handed over is not
    // used afterwards.
    menu.insert(menu.end(), std::make_move_iterator(more.begin()), std::make_move_iterator(more.end()));
}

/// The four sides from or to which a route can be drawn.
BoardMenu sides(Board& board, qint64 stage)
{
    BoardMenu menu;
    for (const auto& [side, name] : records::Names<CreatorFloorSide>::table)
        menu.push_back(
            {label(side), {}, [&board, port = CreatorFloorPort{stage, side}] { selectConnection(board, port); }});
    return menu;
}

} // namespace

BoardMenu cardMenu(Board& board, const BoardCard& card)
{
    const ProjectFloor& floor = card.state.floor;
    const qint64 id = floor.id;
    // The id is captured instead of the floor, which an edit may replace while the menu is open.
    // toggleFloor checks canToggle again when the entry is chosen.
    BoardMenu menu{{card.toggleLabel(), {}, [&board, id] { toggleFloor(board, id); }, canToggle(board, id)}};
    // A question has no routes or stage options, so its menu ends after opening and picking.
    if (floor.isQuestion()) {
        menu.push_back({CreatorBoardInput::selectionLabel(card.state.selected), {}, [&board, id] {
                            toggleQuestionSelection(board, id);
                        }});
        return menu;
    }
    // The entry appears as soon as something is picked, but is disabled while the stage can't take
    // it.
    if (!board.state.picking.ids.empty())
        menu.push_back({QStringLiteral("Auswahl einfügen"), {}, [&board, id] { insertSelection(board, id); },
                        canInsertSelection(board, floor)});
    append(menu, floorOptions(board, floor));
    menu.push_back({});
    // This entry only opens the submenu with the sides, so it has no action of its own.
    menu.push_back({card.linkLabel(), {}, {}, canConnect(board), sides(board, id)});
    if (!card.state.first)
        menu.push_back({QStringLiteral("Als %1 1 festlegen").arg(board.stageName()), {}, [&board, id] {
                            setFirstFloor(board, id);
                        }});
    append(menu, routeOptions(board, card.state.exits));
    return menu;
}

BoardMenu floorOptions(Board& board, const ProjectFloor& stage)
{
    // Makes one closure for each panel. The panel and the floor it belongs to are set together, as
    // one is of no use without the other.
    const auto panel = [&board, id = stage.id](BoardState::StagePanel panel) {
        return [&board, id, panel] {
            board.state.panel = panel;
            board.state.settingsFloor = id;
        };
    };
    // The stage is captured as a copy, so the closure doesn't depend on the caller's reference.
    // The point around which the questions are spread is looked up only when the entry is chosen.
    const auto split = [&board, stage] { splitStage(board, stage, board.placement().shown(stage, 1).center); };
    const QString goalTitle = board.isWorld() ? QStringLiteral("Checkpoint-Ziel …") : QStringLiteral("Etagenziel …");
    using enum BoardState::StagePanel;
    return {
        {goalTitle, QStringLiteral("target"), panel(goal)},
        {QStringLiteral("Stage-Effekte …"), QStringLiteral("sparkles"), panel(effects)},
        {QStringLiteral("Farbe …"), QStringLiteral("paintpalette"), panel(color)},
        {QStringLiteral("%1 aufteilen").arg(board.stageName()), QStringLiteral("rectangle.split.2x1"), split,
         canSplit(board)},
    };
}

BoardMenu routeOptions(Board& board, const std::vector<CreatorCardExit>& exits)
{
    BoardMenu menu;
    for (const CreatorCardExit& exit : exits) {
        const CreatorLineActions line = lineActions(board, exit.edge, exit.link);
        // An exit with number 3 is named by the stage name and 3; one without a number is called a
        // draft, with the id of its target.
        const QString target = exit.number ? QStringLiteral("%1 %2").arg(board.stageName()).arg(*exit.number)
                                           : QStringLiteral("Entwurf %1").arg(exit.edge.target);
        if (exit.shop)
            menu.push_back({QStringLiteral("%1: Joker-Shop bearbeiten …").arg(target), {}, [&board, route = exit.edge] {
                                // The viewport is read on choosing, and its middle serves as
                                // anchor because no line was clicked: 800 by 600 gives 400, 300.
                                const QSizeF view = board.state.viewport;
                                board.state.shopAnchor = {route, {view.width() / 2, view.height() / 2}};
                            }});
        menu.push_back({QStringLiteral("%1: %2").arg(target, line.shopTitle), {}, line.toggleShop});
        menu.push_back({QStringLiteral("Verbindung zu %1 lösen").arg(target), {}, line.disconnect});
    }
    return menu;
}

BoardMenu lineMenu(const CreatorLineActions& line)
{
    BoardMenu menu;
    // The closures for the shop and for a fork may be unset, and then their entries are left out.
    if (line.openShop)
        menu.push_back(
            {QStringLiteral("Joker-Shop bearbeiten …"), QStringLiteral("slider.horizontal.3"), line.openShop});
    menu.push_back({line.shopTitle, QStringLiteral("storefront"), line.toggleShop});
    if (line.fork)
        menu.push_back({QStringLiteral("Weiteren Weg beginnen"), QStringLiteral("arrow.triangle.branch"), line.fork});
    menu.push_back({});
    menu.push_back({QStringLiteral("Verbindung lösen"), QStringLiteral("scissors"), line.disconnect});
    return menu;
}
