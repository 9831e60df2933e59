#include "board/operations/Menus.h"

#include "board/operations/Stacking.h"

BoardMenu floorOptions(Board& board, const ProjectFloor& stage)
{
    const auto panel = [&board, id = stage.id](BoardState::StagePanel panel) {
        return [&board, id, panel] {
            board.state.panel = panel;
            board.state.settingsFloor = id;
        };
    };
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
        const QString target = exit.number ? QStringLiteral("%1 %2").arg(board.stageName()).arg(*exit.number)
                                           : QStringLiteral("Entwurf %1").arg(exit.edge.target);
        if (exit.shop)
            menu.push_back({QStringLiteral("%1: Joker-Shop bearbeiten …").arg(target), {}, [&board, route = exit.edge] {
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
