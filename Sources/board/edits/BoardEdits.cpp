/*
 * Checks what each edit was given against the project before touching it; connecting also leaves
 * the last word to the sequence. Floors are found by id in project.floors, links and shops by
 * route in project.sequence. A single question is a floor with the question's own id, while a
 * stage has an id of its own and lists its questions as members. Both kinds of id are drawn from
 * the one counter nextID.
 */
#include "board/edits/BoardEdits.h"

namespace {

using IDs = std::set<qint64>;

/// Where in the list of floors this one is, or -1.
qsizetype placeOf(const CreatorProject& project, qint64 floorID)
{
    const auto floor = std::find_if(project.floors.begin(), project.floors.end(),
                                    [floorID](const ProjectFloor& floor) { return floor.id == floorID; });
    return floor == project.floors.end() ? -1 : floor - project.floors.begin();
}

const ProjectFloor* stageWith(const CreatorProject& project, qint64 id)
{
    const qsizetype place = placeOf(project, id);
    // A single question gives null as well, so it can't be linked or started like a stage. The
    // pointer holds until the floors change.
    return place >= 0 && !project.floors[place].isQuestion() ? &project.floors[place] : nullptr;
}

/// The questions, if each is named once and stands on the board alone.
std::optional<IDs> singleQuestions(const CreatorProject& project, const QList<qint64>& questions)
{
    // The set drops duplicates and the count passes over questions inside stages, so either shows
    // as a difference in number: 4, 4 leaves one id for two, and 4, 7 with 7 in a stage finds one
    // floor for two.
    const IDs ids(questions.begin(), questions.end());
    const auto alone = std::count_if(project.floors.begin(), project.floors.end(), [&ids](const ProjectFloor& floor) {
        return floor.isQuestion() && ids.contains(floor.id);
    });
    const bool all = qsizetype(ids.size()) == questions.size() && alone == questions.size();
    return all && !ids.empty() ? std::optional(ids) : std::nullopt;
}

void removeFloors(CreatorProject& project, const IDs& ids)
{
    project.floors.removeIf([&ids](const ProjectFloor& floor) { return ids.contains(floor.id); });
}

/// Whether the next id can be given away. A stored project may hold any number.
bool hasFreeID(const CreatorProject& project)
{
    const qint64 id = project.nextID;
    // Below the maximum, nextID++ can't overflow. The id must be free among questions and floors
    // alike, since both draw on it.
    return id >= 1 && id < std::numeric_limits<qint64>::max() && !project.questions.contains(id)
           && placeOf(project, id) < 0;
}

bool holdsLink(const CreatorProject& project, CreatorRoute route, const CreatorFloorSequence::Link& link)
{
    const auto routes = project.sequence.routes();
    const auto found = routes.find(route);
    // The route may still be there with another link, so the link is compared too.
    return found != routes.end() && found->second == link;
}

} // namespace

std::optional<qint64> BoardEdits::addCard(CreatorProject& project, const CreatorQuestionModule& kind, QPointF position)
{
    if (!hasFreeID(project))
        return std::nullopt;
    const qint64 id = project.nextID++;
    project.questions.emplace(id, CreatorQuestion(kind));
    project.floors.append({.id = id, .position = position});
    return id;
}

std::optional<qint64> BoardEdits::bundleCards(CreatorProject& project, const QList<qint64>& questions, QPointF position)
{
    const auto ids = singleQuestions(project, questions);
    if (!ids || ids->size() < 2 || !hasFreeID(project))
        return std::nullopt;
    // The questions themselves stay in project.questions; their single floors give way to one
    // stage that lists them in the order given.
    removeFloors(project, *ids);
    project.floors.append({.id = project.nextID, .position = position, .members = questions});
    return project.nextID++;
}

bool BoardEdits::insertCards(CreatorProject& project, const QList<qint64>& questions, qint64 stageID)
{
    const ProjectFloor* stage = stageWith(project, stageID);
    const auto ids = singleQuestions(project, questions);
    if (!stage || !ids || !stage->rules.accepts(stage->members.size(), questions.size()))
        return false;
    // The stage is looked up again because stageWith gives a const pointer, which removing floors
    // would leave stale anyway.
    project.floors[placeOf(project, stageID)].members += questions;
    removeFloors(project, *ids);
    return true;
}

// The positions pair with seenMembers by index. That list has to be the caller's own, as it is
// still read after the stage and its members are gone.
bool BoardEdits::splitCard(CreatorProject& project, qint64 stageID, const QList<qint64>& seenMembers,
                           const std::vector<QPointF>& positions)
{
    const ProjectFloor* stage = stageWith(project, stageID);
    if (!stage || stage->members != seenMembers || qsizetype(positions.size()) != seenMembers.size())
        return false;
    // The sequence refers to the stage by id, so it is taken out there as well as from the floors.
    project.sequence.removeFloor(stageID);
    removeFloors(project, {stageID});
    for (qsizetype i = 0; i < seenMembers.size(); ++i)
        project.floors.append({.id = seenMembers[i], .position = positions[std::size_t(i)]});
    return true;
}

bool BoardEdits::moveCard(CreatorProject& project, qint64 floorID, QPointF position)
{
    const qsizetype place = placeOf(project, floorID);
    if (place < 0)
        return false;
    project.floors[place].position = position;
    return true;
}

std::optional<CreatorRoute> BoardEdits::connectCards(CreatorProject& project, const CreatorFloorPort& source,
                                                     const CreatorFloorPort& target)
{
    if (!stageWith(project, source.floorID) || !stageWith(project, target.floorID))
        return std::nullopt;
    const bool connected = project.mode == StudioMode::world ? project.sequence.connectWorld(source, target)
                                                             : project.sequence.connect(source, target);
    // A refusal by the sequence ends here as no route.
    return connected ? std::optional(CreatorRoute{source.floorID, target.floorID}) : std::nullopt;
}

bool BoardEdits::removeConnection(CreatorProject& project, CreatorRoute route,
                                  const CreatorFloorSequence::Link& seenLink)
{
    if (!holdsLink(project, route, seenLink))
        return false;
    project.sequence.disconnect(route);
    return true;
}

bool BoardEdits::startStage(CreatorProject& project, qint64 stage)
{
    // Gives true also for the stage that already is the start.
    if (!stageWith(project, stage))
        return false;
    project.sequence.setStart(stage);
    return true;
}

bool BoardEdits::changeShop(CreatorProject& project, CreatorRoute route, const CreatorFloorSequence::Link& seenLink,
                            bool seenShop)
{
    // toggleShop turns over whatever is there, so on an outdated view it would remove a shop that
    // the author meant to place. Hence the shop has to match what was seen, and not just the link.
    if (!holdsLink(project, route, seenLink) || project.sequence.shopRules.contains(route) != seenShop)
        return false;
    // A newly placed shop switches shops on in the quiz rules; removing one doesn't switch them
    // off here.
    if (!seenShop)
        project.quizRules.setShops(true);
    project.sequence.toggleShop(route);
    return true;
}

bool BoardEdits::configureShop(CreatorProject& project, CreatorRoute route, const CreatorShopRules& rules)
{
    const auto shop = project.sequence.shopRules.find(route);
    // Rules equal to the present ones are refused too, so true means that new rules were handed
    // on.
    if (shop == project.sequence.shopRules.end() || shop->second == rules || !rules.valid())
        return false;
    project.sequence.configureShop(route, rules);
    return true;
}
