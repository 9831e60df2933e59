#pragma once

#include "model/CreatorProject.h"

/// The ways in which the board changes a project. An edit that is refused gives nothing and has changed nothing. Where
/// the author acts on something that may have changed meanwhile, the edit is told what was seen, and refuses when that
/// is no longer so.
///
/// Positions are taken as they are: whoever calls has looked for room.
namespace BoardEdits {

/// Adds a question of this kind and gives its id.
std::optional<qint64> addCard(CreatorProject& project, const CreatorQuestionModule& kind, QPointF position);
/// Makes single questions a stage, in this order, and gives its id.
std::optional<qint64> bundleCards(CreatorProject& project, const QList<qint64>& questions, QPointF position);
/// Puts single questions at the end of a stage.
bool insertCards(CreatorProject& project, const QList<qint64>& questions, qint64 stage);
/// Makes the questions of a stage single ones again, each at its position.
bool splitCard(CreatorProject& project, qint64 stage, const QList<qint64>& seenMembers,
               const std::vector<QPointF>& positions);
bool moveCard(CreatorProject& project, qint64 floor, QPointF position);

std::optional<CreatorRoute> connectCards(CreatorProject& project, const CreatorFloorPort& source,
                                         const CreatorFloorPort& target);
bool removeConnection(CreatorProject& project, CreatorRoute route, const CreatorFloorSequence::Link& seenLink);
bool startStage(CreatorProject& project, qint64 stage);

/// Places a joker shop on a route, or removes the one that is there.
bool changeShop(CreatorProject& project, CreatorRoute route, const CreatorFloorSequence::Link& seenLink, bool seenShop);
bool configureShop(CreatorProject& project, CreatorRoute route, const CreatorShopRules& rules);

} // namespace BoardEdits
