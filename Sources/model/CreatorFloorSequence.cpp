/*
 * Keeps the routes between floors as a directed graph in two maps: successors holds one way out
 * per floor, branches the further ones, and routes() merges them for queries that need the whole
 * graph. connect rearranges chains in successors alone, through link and its helpers, while
 * connectWorld also fills branches and refuses circles. Shop rules are keyed by route, so an edit
 * that drops a route drops its rules too. isValid checks the maps as a whole, since they are
 * public and can be filled without these methods.
 */
#include "model/CreatorFloorSequence.h"

#include <limits>

using Sequence = CreatorFloorSequence;

namespace {

/// For each floor those that lead into it, in ascending order.
std::multimap<qint64, qint64> sourcesByTarget(const Sequence::Routes& routes)
{
    std::multimap<qint64, qint64> sources;
    // Routes are sorted by source, and a multimap keeps equal keys in the order of insertion, so
    // the sources of one target come out ascending. root relies on that.
    for (const auto& [route, link] : routes)
        sources.emplace(route.target, route.source);
    return sources;
}

/// The first of the routes that leave this floor, or of those after it.
template <class Routes>
auto firstFrom(Routes& routes, qint64 floor)
{
    // Keys sort by source and then by target, so the smallest possible target lands on the floor's
    // first route. The result may be the end or belong to a later floor, so callers compare the
    // source.
    return routes.lower_bound({floor, std::numeric_limits<qint64>::min()});
}

/// Whether every floor can be played after all those that lead into it.
bool hasOrder(const std::set<qint64>& floors, const Sequence::Routes& routes, std::map<qint64, int> incoming)
{
    // Starts with the floors that nothing leads into and takes another once its last way in is
    // used up. With 1→2, 1→3 and 2→3, floor 3 has a count of 2 and is taken after 2. The floors of
    // a circle never get to zero, so fewer are taken than exist.
    std::vector<qint64> taken;
    for (const qint64 floor : floors)
        if (!incoming.contains(floor))
            taken.push_back(floor);
    for (std::size_t i = 0; i < taken.size(); ++i)
        for (auto way = firstFrom(routes, taken[i]); way != routes.end() && way->first.source == taken[i]; ++way)
            if (--incoming[way->first.target] == 0)
                taken.push_back(way->first.target);
    return taken.size() == floors.size();
}

} // namespace

Sequence::Routes Sequence::routes() const
{
    Routes routes = branches;
    // A route that stands in both maps yields one entry here, with the successor's link. isValid
    // notices such doubles by the smaller size.
    for (const auto& [source, link] : successors)
        routes[{source, link.target.floorID}] = link;
    return routes;
}

std::set<CreatorRoute> Sequence::shops() const
{
    std::set<CreatorRoute> routes;
    for (const auto& [route, rules] : shopRules)
        routes.insert(route);
    return routes;
}

std::vector<qint64> Sequence::orderedIDs() const { return start ? reachable(*start) : std::vector<qint64>(); }

// Breadth first from the floor, which is itself the first entry. Of the ways out of one floor the
// successor comes first, then the branches by ascending target: with successor 1→3 and branch 1→2
// the order is 1, 3, 2.
std::vector<qint64> Sequence::reachable(qint64 floor) const
{
    std::vector<qint64> floors{floor};
    std::set<qint64> seen{floor};
    const auto visit = [&](qint64 next) {
        // A floor reached by several ways is listed once, which also ends the walk in a circle.
        if (seen.insert(next).second)
            floors.push_back(next);
    };
    // The list grows during the loop, so it is walked by index: push_back may invalidate iterators
    // and references.
    for (std::size_t i = 0; i < floors.size(); ++i) {
        const qint64 current = floors[i];
        if (const auto next = successors.find(current); next != successors.end())
            visit(next->second.target.floorID);
        for (auto way = firstFrom(branches, current); way != branches.end() && way->first.source == current; ++way)
            visit(way->first.target);
    }
    return floors;
}

// Looks at successors only, not at branches. Should several lead here, the one with the smallest
// source wins.
std::optional<qint64> Sequence::predecessor(qint64 floor) const
{
    for (const auto& [source, link] : successors)
        if (link.target.floorID == floor)
            return source;
    return std::nullopt;
}

// The walks below stop after as many steps as there are links: a damaged document may lead them in a circle.

qint64 Sequence::head(qint64 floor) const
{
    // Turned round once, so that each step is a lookup instead of a scan by predecessor. emplace
    // keeps the first source it meets, the same one that predecessor would return.
    std::map<qint64, qint64> predecessors;
    for (const auto& [source, link] : successors)
        predecessors.emplace(link.target.floorID, source);
    for (std::size_t steps = 0; steps < successors.size(); ++steps) {
        const auto before = predecessors.find(floor);
        if (before == predecessors.end())
            break;
        floor = before->second;
    }
    return floor;
}

qint64 Sequence::tail(qint64 floor) const
{
    for (std::size_t steps = 0; steps < successors.size(); ++steps) {
        const auto next = successors.find(floor);
        if (next == successors.end())
            break;
        floor = next->second.target.floorID;
    }
    return floor;
}

// Unlike head this follows branches too. Where several ways lead in, it goes back along the one
// with the smallest source: from a floor entered from 2 and 3 it goes on to 2.
qint64 Sequence::root(qint64 floor) const
{
    const auto sources = sourcesByTarget(routes());
    for (std::size_t steps = 0; steps < sources.size(); ++steps) {
        const auto smallest = sources.lower_bound(floor);
        if (smallest == sources.end() || smallest->first != floor)
            break;
        floor = smallest->second;
    }
    return floor;
}

void Sequence::setStart(qint64 floor)
{
    // routes() returns a copy, so disconnect may change both maps during the loop. It may also
    // move a branch into successors, but that leaves the route itself the same.
    for (const auto& [route, link] : routes())
        if (route.target == floor)
            disconnect(route);
    start = floor;
}

bool Sequence::connect(const CreatorFloorPort& source, const CreatorFloorPort& target)
{
    const bool changed = link(source, target);
    // Moving a floor can replace routes other than the new one, so the rules are compared with
    // what is left. The set of routes is built once, in the capture.
    std::erase_if(shopRules, [routes = routes()](const auto& shop) { return !routes.contains(shop.first); });
    return changed;
}

bool Sequence::link(const CreatorFloorPort& source, const CreatorFloorPort& target)
{
    const Link wanted{source.side, target};
    const auto old = successors.find(source.floorID);
    const bool linked = old != successors.end() && old->second.target.floorID == target.floorID;
    if (source.floorID == target.floorID || (linked && old->second == wanted))
        return false;
    // The two are neighbours already and only the sides differ, so the order stays as it is.
    if (linked) {
        old->second = wanted;
        return true;
    }

    const qint64 targetHead = head(target.floorID);
    const bool sameChain = head(source.floorID) == targetHead;
    const auto leaving = successors.find(target.floorID);
    // Read before anything is moved, because takeFromChain erases the target's own link and with
    // it the side it was left on.
    const auto fallback = leaving == successors.end() ? opposite(target.side) : leaving->second.sourceSide;
    // Here the played chain keeps its beginning: cutting it before the target, as below, would
    // leave the floors in front of the target without the rest.
    if (!sameChain && start == targetHead) {
        spliceBefore(source, target, fallback);
        return true;
    }

    // The floor behind which the source's old follower continues. Within one chain the target
    // moves alone: in 1→2→3→4, connecting 1 to 3 gives 1→3→2→4. From another chain it brings along
    // what follows it: 1→2 and 5→6→7, connecting 1 to 6, give 1→6→7→2 and leave 5 by itself.
    qint64 last = target.floorID;
    if (sameChain) {
        takeFromChain(target.floorID);
    } else {
        if (const auto before = predecessor(target.floorID))
            successors.erase(*before);
        last = tail(target.floorID);
    }
    // Has to come before the next line, which overwrites the link to the old follower.
    attachSuccessor(source.floorID, last, fallback);
    successors[source.floorID] = wanted;
    if (!start)
        start = head(source.floorID);
    return true;
}

/// Closes the chain over a floor that leaves its place.
void Sequence::takeFromChain(qint64 floor)
{
    const auto before = predecessor(floor);
    // The extracted node outlives its place in the map and is empty when the floor had no
    // follower.
    const auto own = successors.extract(floor);
    // The floor before keeps the side it is left on and takes over the port where the follower was
    // entered.
    if (before && own)
        successors[*before].target = own.mapped().target;
    else if (before)
        successors.erase(*before);
    // A start that moves away hands its role to its follower.
    if (start == floor)
        start = own ? std::optional(own.mapped().target.floorID) : std::nullopt;
}

/// Puts the whole chain of the source in front of the target, whose chain is the one that is played.
void Sequence::spliceBefore(const CreatorFloorPort& source, const CreatorFloorPort& target, CreatorFloorSide fallback)
{
    // With 1→2→3 played and 7→8→9 apart, connecting 8 to 2 gives 1→7→8→2→3→9. The floor before the
    // target and the head of the source's chain are looked up first, while the old links still
    // stand.
    const auto before = predecessor(target.floorID);
    const qint64 first = head(source.floorID);
    attachSuccessor(source.floorID, tail(target.floorID), fallback);
    successors[source.floorID] = {source.side, target};
    // The head has a link by now: it either leads towards the source or is the source, whose link
    // was set just above. So the lookup by index adds no entry.
    if (before)
        successors[*before].target = {first, opposite(successors[first].sourceSide)};
    else
        start = first;
}

/// Lets what followed the source follow another floor. A floor entered on one side is left on the opposite one.
void Sequence::attachSuccessor(qint64 source, qint64 after, CreatorFloorSide fallback)
{
    const auto following = successors.find(source);
    // Nothing followed the source, so the other floor becomes the end of the chain.
    if (following == successors.end()) {
        successors.erase(after);
        return;
    }
    const auto before = predecessor(after);
    // A floor entered on the left is left on the right. Without a way in there is no side to
    // mirror, and the fallback decides.
    const auto side = before ? opposite(successors[*before].target.side) : fallback;
    successors[after] = {side, following->second.target};
}

bool Sequence::connectWorld(const CreatorFloorPort& source, const CreatorFloorPort& target)
{
    const CreatorRoute route{source.floorID, target.floorID};
    // If the source can be reached from the target, the new way would close a circle. The list
    // contains the target itself, so a way from a floor to itself is refused as well.
    const auto behind = reachable(target.floorID);
    if (routes().contains(route) || std::find(behind.begin(), behind.end(), source.floorID) != behind.end())
        return false;
    const Link link{source.side, target};
    // The first way out of a floor becomes its successor, any further one a branch.
    if (!successors.try_emplace(source.floorID, link).second)
        branches[route] = link;
    // A start that now has a way in is no longer first, so the start moves back to the root: with
    // start 2, adding 1→2 makes it 1.
    if (!start || start == target.floorID)
        start = root(source.floorID);
    return true;
}

void Sequence::disconnect(CreatorRoute route)
{
    shopRules.erase(route);
    const auto successor = successors.find(route.source);
    if (successor == successors.end() || successor->second.target.floorID != route.target) {
        branches.erase(route);
        return;
    }
    const auto branch = firstFrom(branches, route.source);
    if (branch == branches.end() || branch->first.source != route.source) {
        successors.erase(successor);
        return;
    }
    // The branch with the smallest target moves up, so a floor that still has ways out keeps a
    // successor. With successor 1→4 and branches 1→6 and 1→9, removing 1→4 makes 6 the successor.
    // Shop rules stay, since the route of the branch is unchanged.
    successor->second = branch->second;
    branches.erase(branch);
}

void Sequence::removeFloor(qint64 floor)
{
    // Gathered before the first disconnect, because the sides are still needed to join the
    // neighbours below.
    std::vector<std::pair<CreatorRoute, Link>> incoming, outgoing;
    for (const auto& way : routes()) {
        if (way.first.target == floor)
            incoming.push_back(way);
        else if (way.first.source == floor)
            outgoing.push_back(way);
    }
    std::vector<qint64> next;
    for (const auto& [route, link] : incoming)
        disconnect(route);
    for (const auto& [route, link] : outgoing) {
        disconnect(route);
        next.push_back(route.target);
    }
    // Runs after the floor's ways are gone, so that the floor can't be found as its own
    // replacement.
    if (start == floor)
        start = remainingStart(std::move(next));
    // From 1→2→3 without 2 comes 1→3, with the outer sides kept. With several ways in or out there
    // is no clear pair, and nothing is joined. connectWorld refuses if the route exists already.
    if (incoming.size() == 1 && outgoing.size() == 1)
        connectWorld({incoming[0].first.source, incoming[0].second.sourceSide}, outgoing[0].second.target);
}

/// The one floor from which play can reach these, if it is only one.
std::optional<qint64> Sequence::remainingStart(std::vector<qint64> floors) const
{
    // Walks backwards to floors without a way in. A second such floor makes the choice ambiguous
    // and yields nothing, as does an empty list. With 2→3 left and both given, the answer is 2.
    const auto sources = sourcesByTarget(routes());
    std::set<qint64> seen;
    std::optional<qint64> found;
    while (!floors.empty()) {
        const qint64 floor = floors.back();
        floors.pop_back();
        // Keeps a floor that is met twice from counting as a second start, and ends the walk in a
        // circle.
        if (!seen.insert(floor).second)
            continue;
        const auto [first, last] = sources.equal_range(floor);
        if (first == last && found)
            return std::nullopt;
        if (first == last)
            found = floor;
        for (auto source = first; source != last; ++source)
            floors.push_back(source->second);
    }
    return found;
}

void Sequence::toggleShop(CreatorRoute route)
{
    // Erasing doubles as the test: if there was a shop it is gone now with its settings, otherwise
    // one with default rules is added. Unknown routes are ignored.
    if (routes().contains(route) && shopRules.erase(route) == 0)
        shopRules[route] = {};
}

void Sequence::configureShop(CreatorRoute route, const CreatorShopRules& rules)
{
    // Changes an existing shop only, and leaves its old rules in place when the new ones are
    // invalid.
    const auto shop = shopRules.find(route);
    if (shop != shopRules.end() && rules.valid())
        shop->second = rules;
}

bool Sequence::isValid(const std::set<qint64>& floors, bool branching) const
{
    const Routes ways = routes();
    if (start && !floors.contains(*start))
        return false;
    // One route in both maps counts twice on the left and once on the right, so the sums differ.
    if (successors.size() + branches.size() != ways.size() || (!branching && !branches.empty()))
        return false;
    for (const auto& [route, rules] : shopRules)
        if (!ways.contains(route) || !rules.valid())
            return false;
    std::map<qint64, int> incoming;
    for (const auto& [route, link] : ways) {
        const bool known = floors.contains(route.source) && floors.contains(route.target);
        // The link repeats the target of its key, and in branches the two could disagree. Without
        // branching, a second way into a floor is refused.
        if (!known || link.target.floorID != route.target || (++incoming[route.target] > 1 && !branching))
            return false;
    }
    // Comes last because hasOrder compares counts, which only works once both ends of each route
    // are known floors.
    return hasOrder(floors, ways, std::move(incoming));
}

const records::Description<Sequence::Link>& Sequence::Link::description()
{
    static const records::Description<Link> fields{
        records::field<&Link::sourceSide>("sourceSide"),
        records::field<&Link::target>("target"),
    };
    return fields;
}

const records::Description<Sequence>& Sequence::description()
{
    static const records::Description<Sequence> fields{
        records::field<&Sequence::start>("start"),
        records::field<&Sequence::successors>("successors"),
        records::field<&Sequence::branches>("branches"),
        records::field<&Sequence::shopRules>("shopRules"),
    };
    return fields;
}
