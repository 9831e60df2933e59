/*
 * Judges whether an answer describes the same molecule as a target. Structure::validate() turns
 * pieces and edges into a Graph or names the first fault, entering the stereo descriptors last
 * because they need the finished bonds. check() validates both sides, compares their counts and
 * then lets Search assign the target's pieces to the answer's by backtracking. A verdict without
 * true or false means that the comparison was left undecided.
 */
#include "realtime/catalog/Molecule.h"

#include "realtime/catalog/Ligands.h"

#include "Molecules/MoleculeIsotopes.h"

#include <algorithm>

namespace catalog::molecule {

namespace {

using Fault = tl::unexpected<std::string>;

constexpr std::size_t most_edges = 64;
constexpr int most_tries = 50'000; ///< of a piece in a place, before a person must judge

// Spreads out from piece 0, so there has to be at least one piece. The list grows while it is
// walked, which is why the loop uses an index and not iterators.
bool connected(const Graph& graph)
{
    std::vector<std::size_t> reached{0};
    for (std::size_t i = 0; i < reached.size(); ++i)
        for (const std::size_t neighbour : graph.neighbours(reached[i]))
            if (std::ranges::find(reached, neighbour) == reached.end())
                reached.push_back(neighbour);
    return reached.size() == graph.pieces.size();
}

/// Enters what a descriptor says, if there is room for it.
bool enter(const stereo::CenterMark& mark, Graph& graph)
{
    // A piece takes one configuration only, so a second descriptor for it is refused even if it
    // says the same.
    if (mark.atom >= graph.pieces.size() || graph.centers[mark.atom])
        return false;
    graph.centers[mark.atom] = mark.configuration;
    return true;
}

bool enter(const stereo::AlkeneMark& mark, Graph& graph)
{
    const auto [a, b] = mark.bond;
    // Only a double bond still without a configuration will do. This also turns away a second
    // descriptor for the same bond, and a pair of equal indices, since no piece is bonded to
    // itself.
    if (std::max(a, b) >= graph.pieces.size() || graph.bonds[a][b] != Bond{2, {}})
        return false;
    // Bonds are kept in both directions, and the search may look one up from either end.
    graph.bonds[a][b].configuration = graph.bonds[b][a].configuration = mark.configuration;
    return true;
}

bool enter(const std::vector<stereo::Descriptor>& descriptors, Graph& graph)
{
    graph.descriptors = descriptors.size();
    const auto entered = [&](const auto& mark) { return enter(mark, graph); };
    const auto has_room = [&](const stereo::Descriptor& descriptor) { return std::visit(entered, descriptor); };
    if (descriptors.size() > graph.pieces.size() || !std::ranges::all_of(descriptors, has_room))
        return false;
    if (descriptors.empty())
        return true;

    // Built only after all marks are entered, because it copies them from the graph and whether
    // one centre is allowed can depend on the configuration of others.
    const stereo::Ligands ligands(graph);
    const auto allowed = [&](const auto& mark) { return ligands.allow(mark); };
    return std::ranges::all_of(descriptors, [&](const auto& descriptor) { return std::visit(allowed, descriptor); });
}

/// Looks for places of the target's pieces in the answer, so that all bonds fall on bonds of the same kind.
class Search
{
public:
    // Keeps references to both graphs, which have to outlive the search.
    Search(const Graph& target, const Graph& answer)
        : m_target(target), m_answer(answer), m_order(target.search_order())
    {
    }

    enum class Result { none, found, given_up };
    // Places one piece per level of recursion, in the search order, and takes it back when the
    // rest can't be placed. Meant for a single run, as the places found and the tries used up
    // remain.
    Result run()
    {
        if (m_places.size() == m_order.size())
            return Result::found;
        for (std::size_t place = 0; place < m_answer.pieces.size(); ++place) {
            // The tries are shared by all levels, and places that don't fit count too. This bounds
            // the time for molecules with many like pieces.
            if (m_tries_left-- == 0)
                return Result::given_up;
            if (!fits(place))
                continue;
            m_places.push_back(place);
            const Result result = run();
            if (result != Result::none)
                return result;
            m_places.pop_back();
        }
        return Result::none;
    }

private:
    bool fits(std::size_t place) const
    {
        const std::size_t piece = m_order[m_places.size()];
        if (m_answer.pieces[place] != m_target.pieces[piece] || m_answer.centers[place] != m_target.centers[piece])
            return false;
        // Missing bonds are compared as well, with order 0, so the answer can't have an extra bond
        // between placed pieces.
        for (std::size_t i = 0; i < m_places.size(); ++i)
            if (m_places[i] == place || m_answer.bonds[place][m_places[i]] != m_target.bonds[piece][m_order[i]])
                return false;
        return true;
    }

    const Graph& m_target;
    const Graph& m_answer;
    const std::vector<std::size_t> m_order;
    std::vector<std::size_t> m_places; ///< in the answer, for the first pieces of the order
    int m_tries_left = most_tries;
};

} // namespace

std::vector<std::size_t> Graph::neighbours(std::size_t piece) const
{
    std::vector<std::size_t> neighbours;
    for (std::size_t other = 0; other < pieces.size(); ++other)
        if (bonds[piece][other].order != 0)
            neighbours.push_back(other);
    return neighbours;
}

// Takes next the piece with the most neighbours already in the order, then the one with the most
// neighbours at all, so that the search meets contradictions early. In a chain 0-1-2 the middle
// piece has two neighbours and comes first, then 0 and 2 follow, giving 1, 0, 2.
std::vector<std::size_t> Graph::search_order() const
{
    struct Rank {
        std::size_t placed; ///< neighbours that have their place in the order
        std::size_t neighbours;
        // Compares the members in the order of their declaration, so placed has to stay first.
        auto operator<=>(const Rank&) const = default;
    };
    std::vector<Rank> ranks;
    std::vector<std::size_t> waiting;
    for (std::size_t piece = 0; piece < pieces.size(); ++piece) {
        ranks.push_back({0, neighbours(piece).size()});
        waiting.push_back(piece);
    }
    std::vector<std::size_t> order;
    while (!waiting.empty()) {
        const auto next = std::ranges::max_element(waiting, {}, [&](std::size_t piece) { return ranks[piece]; });
        order.push_back(*next);
        waiting.erase(next);
        for (const std::size_t neighbour : neighbours(order.back()))
            ++ranks[neighbour].placed;
    }
    return order;
}

std::optional<Structure> Structure::read(const records::Value& value)
{
    using records::Value;
    if (value.kind() == records::Kind::list && value.items().size() == 2) {
        // The short form has only pieces and edges. An empty third item stands for no descriptors,
        // and with three items the second call goes on to the reader below.
        const std::array whole{value.items()[0], value.items()[1], Value(std::span<const Value>())};
        return read(Value(std::span<const Value>(whole)));
    }
    auto structure = records::read<Structure>(value);
    return structure ? std::optional(std::move(*structure)) : std::nullopt;
}

tl::expected<Graph, std::string> Structure::validate() const
{
    if (pieces.size() < 2 || pieces.size() > most_pieces || edges.size() > most_edges)
        return Fault("unsupported_size");

    Graph graph;
    for (const auto& [a, b, order] : edges) {
        // As an edge is entered in both directions, its repetition is found even with the ends
        // swapped.
        if (a == b || std::max(a, b) >= pieces.size() || order < 1 || order > 3 || graph.bonds[a][b].order != 0)
            return Fault("invalid_edge");
        graph.bonds[a][b].order = graph.bonds[b][a].order = std::uint8_t(order);
    }

    // Only remembered here, so that a bad label, too many bonds or a disconnected piece is
    // reported before open bonds are.
    bool complete = true;
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        const MoleculePiece* piece = MoleculePiece::find(MoleculeIsotopes::canonical(pieces[i]));
        if (!piece)
            return Fault("unsupported_label");
        int used = 0;
        for (const Bond& bond : graph.bonds[i])
            used += bond.order;
        if (used > piece->capacity())
            return Fault("too_many_bonds");
        complete = complete && piece->filled(used);
        graph.pieces.push_back(piece);
    }
    // Needs all pieces in the graph, as neighbours() looks no further than their number.
    if (!connected(graph))
        return Fault("disconnected");
    if (!complete)
        return Fault("incomplete");

    graph.centers.resize(pieces.size());
    if (!enter(stereo, graph))
        return Fault("review_stereo");
    return graph;
}

const records::Description<Structure>& Structure::description()
{
    static const auto fields = records::Description<Structure>{records::field<&Structure::pieces>("pieces"),
                                                               records::field<&Structure::edges>("edges"),
                                                               records::defaulted<&Structure::stereo>("stereo")}
                                   .closed()
                                   .alsoListed();
    return fields;
}

std::optional<Verdict> check(const Structure& target, const Structure& answer)
{
    const auto wanted = target.validate();
    if (!wanted)
        return std::nullopt;
    const auto given = answer.validate();
    if (!given)
        return Verdict{std::nullopt, given.error()};
    if (wanted->descriptors != given->descriptors)
        return Verdict{std::nullopt, "review_stereo"};
    // The search only places the target's pieces, so it would also find a target that is just a
    // part of a larger answer.
    if (wanted->pieces.size() != given->pieces.size())
        return Verdict{false, "different_structure"};

    switch (Search(*wanted, *given).run()) {
    case Search::Result::found: return Verdict{true, "match"};
    case Search::Result::none: return Verdict{false, "different_structure"};
    case Search::Result::given_up: break;
    }
    // Running out of tries proves neither a match nor a difference.
    return Verdict{std::nullopt, "review"};
}

} // namespace catalog::molecule
