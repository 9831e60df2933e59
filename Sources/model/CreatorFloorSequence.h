#pragma once

#include "model/CreatorRoute.h"
#include "model/CreatorShopRules.h"

/// How the floors of a tower follow one another: where play starts, which floor comes after which, and which routes
/// carry a joker shop.
///
/// In a tower a floor has one way in and one way out, so the floors form chains (`connect`). In a world it may have
/// several ways out and in, but no way leads back (`connectWorld`).
class CreatorFloorSequence
{
public:
    struct Link {
        CreatorFloorSide sourceSide = CreatorFloorSide::right;
        CreatorFloorPort target;

        static const records::Description<Link>& description();
        bool operator==(const Link&) const = default;
    };
    using Routes = std::map<CreatorRoute, Link>;

    std::optional<qint64> start;
    std::map<qint64, Link> successors; ///< by the floor they leave
    Routes branches;                   ///< further ways out of a floor
    std::map<CreatorRoute, CreatorShopRules> shopRules;

    Routes routes() const; ///< successors and branches
    std::set<CreatorRoute> shops() const;
    std::vector<qint64> orderedIDs() const; ///< the floors that play reaches, in the order of play

    /// Makes the floor the first: nothing leads into it any more.
    void setStart(qint64 floor);
    /// Puts the target right behind the source in its chain. False when nothing changed.
    bool connect(const CreatorFloorPort& source, const CreatorFloorPort& target);
    /// Adds a way. False where there is one already, and where it would lead in a circle.
    bool connectWorld(const CreatorFloorPort& source, const CreatorFloorPort& target);
    void disconnect(CreatorRoute route);
    /// Takes all ways from the floor and joins its neighbours where it had one on either side.
    void removeFloor(qint64 floor);

    void toggleShop(CreatorRoute route);
    void configureShop(CreatorRoute route, const CreatorShopRules& rules);

    bool isValid(const std::set<qint64>& floors, bool branching) const;

    static const records::Description<CreatorFloorSequence>& description();
    friend bool operator==(const CreatorFloorSequence& a, const CreatorFloorSequence& b) { return records::same(a, b); }

private:
    std::vector<qint64> reachable(qint64 floor) const;
    std::optional<qint64> predecessor(qint64 floor) const;
    qint64 head(qint64 floor) const;
    qint64 tail(qint64 floor) const;
    qint64 root(qint64 floor) const;
    std::optional<qint64> remainingStart(std::vector<qint64> floors) const;

    bool link(const CreatorFloorPort& source, const CreatorFloorPort& target);
    void takeFromChain(qint64 floor);
    void spliceBefore(const CreatorFloorPort& source, const CreatorFloorPort& target, CreatorFloorSide fallback);
    void attachSuccessor(qint64 source, qint64 after, CreatorFloorSide fallback);
};

template <>
struct records::Codec<CreatorFloorSequence::Routes> : AlternatingCodec<CreatorFloorSequence::Routes> {
};
template <>
struct records::Codec<std::map<CreatorRoute, CreatorShopRules>>
    : AlternatingCodec<std::map<CreatorRoute, CreatorShopRules>> {
};
