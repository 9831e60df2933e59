/*
 * Judges rings of five or six labelled members, whatever member they start at and whichever way
 * they run. ring() takes a drawn graph, walks round it and compares the labels it meets.
 * ring_drag() takes tiles and bonds: usable() tests the exercise, place() fills in the labels, and
 * connect() follows because it takes the ring's size from them. Both compare by trying each Turn.
 * Input that doesn't fit the exercise gives nothing, while a proper but wrong answer gives a
 * negative verdict.
 */
#include "realtime/assignments/subjects/Ring.h"

#include "realtime/assignments/subjects/Codes.h"
#include "realtime/Directory.h"

#include <algorithm>
#include <set>

namespace assignments::subjects {

namespace {

bool has_ring_size(std::size_t count) { return count == 5 || count == 6; }

bool is_label(std::string_view text) { return text.size() <= 32 && directory::valid(text, 32); }

/// One way to hold two rings against each other: where the first one starts in the second, and which way it runs.
struct Turn {
    // The place in the second ring on which place 0 of the first one falls.
    std::size_t start;
    bool backwards;
    std::size_t size;

    // With size 6 and start 2, the places 0, 1, 2, 3 fall on 2, 1, 0, 5 when running backwards.
    // Counting down from size keeps the unsigned sum from dropping below zero, and the remainder
    // admits a place equal to size, which a shift can produce.
    std::size_t operator()(std::size_t place) const
    {
        return (start + (backwards ? size - place % size : place)) % size;
    }

    // The shift moves only the place looked up in the other ring. Both rings need at least size
    // members.
    bool matches(const auto& ring, const auto& other, std::size_t shift = 0) const
    {
        for (std::size_t i = 0; i < size; ++i)
            if (ring[i] != other[(*this)(i + shift)])
                return false;
        return true;
    }
};

std::vector<Turn> turns(std::size_t size)
{
    std::vector<Turn> turns;
    // Each start in both directions: 10 turns for five members, 12 for six.
    for (std::size_t start = 0; start < size; ++start)
        turns.insert(turns.end(), {{start, false, size}, {start, true, size}});
    return turns;
}

/// The nodes that each one is joined to, or nothing where an edge has no two ends or is there twice.
std::optional<std::vector<std::vector<std::size_t>>> neighbours(const Graph& graph)
{
    std::vector<std::vector<std::size_t>> neighbours(graph.labels.size());
    for (const auto& [a, b] : graph.edges) {
        // The range is tested before neighbours[a] is read. Edges are entered at both ends, so
        // looking at one end also finds a repeat in the opposite direction.
        if (a == b || std::max(a, b) >= neighbours.size() || std::ranges::count(neighbours[a], b) > 0)
            return std::nullopt;
        neighbours[a].push_back(b);
        neighbours[b].push_back(a);
    }
    return neighbours;
}

/// What the learner has laid so far: the label in each place, and the order of the bond after it.
struct Laid {
    std::vector<std::optional<std::string>> labels;
    std::vector<std::optional<std::uint8_t>> orders;
    bool crossed = false; ///< whether a connection runs across the ring
};

// Tests the exercise itself, including that its tiles suffice to lay the ring.
bool usable(const RingDrag& wanted)
{
    const std::size_t size = wanted.labels.size();
    const auto is_order = [](int order) { return order >= 1 && order <= 3; };
    const auto is_tile = [](const auto& tile) { return is_code(tile.first) && is_label(tile.second); };
    if (!has_ring_size(size) || wanted.orders.size() != size || !std::ranges::all_of(wanted.orders, is_order)
        || wanted.tiles.size() > 24 || !std::ranges::all_of(wanted.tiles, is_tile))
        return false;

    // Multisets count repeats: a label that the ring needs twice must be on two tiles. They are
    // also sorted, as includes() requires.
    std::multiset<std::string> offered;
    for (const auto& [tile, label] : wanted.tiles)
        offered.insert(label);
    const std::multiset<std::string> needed(wanted.labels.begin(), wanted.labels.end());
    return std::ranges::includes(offered, needed);
}

// An empty place is kept as one without a label, for ring_drag() to count. An unknown tile, a tile
// used twice or a wrong number of places makes the answer unusable.
bool place(const RingDrag& wanted, const Drag& answer, Laid& laid)
{
    std::set<std::string> used;
    for (const auto& tile : answer.placements) {
        const auto found = tile ? wanted.tiles.find(*tile) : wanted.tiles.end();
        if (tile && (found == wanted.tiles.end() || !used.insert(*tile).second))
            return false;
        laid.labels.push_back(tile ? std::optional(found->second) : std::nullopt);
    }
    return laid.labels.size() == wanted.labels.size();
}

bool connect(const Drag& answer, Laid& laid)
{
    const std::size_t size = laid.labels.size();
    // All bonds start out as missing, and those that no connection sets stay so.
    laid.orders.resize(size);
    std::set<std::pair<std::size_t, std::size_t>> joined;
    for (const auto& [a, b, order] : answer.connections) {
        // minmax() puts the two places in order, so 1-2 and 2-1 count as the same bond and can't
        // both be laid.
        if (a == b || std::max(a, b) >= size || order < 1 || order > 3 || !joined.insert(std::minmax(a, b)).second)
            return false;
        // A bond belongs to the place it starts from, going round. In a ring of six, 5-0 and 0-5
        // both set orders[5].
        if (b == (a + 1) % size)
            laid.orders[a] = order;
        else if (a == (b + 1) % size)
            laid.orders[b] = order;
        else
            laid.crossed = true;
    }
    return true;
}

} // namespace

std::optional<bool> ring(const Ring& wanted, const Graph& answer)
{
    // The limit on edges comes before neighbours(), whose search grows with their number.
    const std::size_t size = wanted.labels.size();
    if (!has_ring_size(size) || answer.labels.size() != size || answer.edges.size() > size * size
        || !std::ranges::all_of(wanted.labels, is_label) || !std::ranges::all_of(answer.labels, is_label))
        return std::nullopt;
    const auto joined = neighbours(answer);
    if (!joined)
        return std::nullopt;
    // With two neighbours for each node the graph consists of closed loops only, so the walk below
    // is sure to return to node 0.
    if (std::ranges::any_of(*joined, [](const auto& nodes) { return nodes.size() != 2; }))
        return false;

    // Walks from node 0 to its first neighbour and on, leaving each node by the end it wasn't
    // entered from, until node 0 comes up again.
    std::vector<std::string> around{answer.labels[0]};
    for (std::size_t last = 0, node = joined->front()[0]; node != 0;) {
        around.push_back(answer.labels[node]);
        const auto& ends = joined->at(node);
        last = std::exchange(node, ends[0] != last ? ends[0] : ends[1]);
    }
    const auto matches = [&](const Turn& turn) { return turn.matches(around, wanted.labels); };
    // Six nodes may form two triangles, and then the walk meets only three. The size is compared
    // first because matches() reads size labels from around.
    return around.size() == size && std::ranges::any_of(turns(size), matches);
}

std::optional<RingVerdict> ring_drag(const RingDrag& wanted, const Drag& answer)
{
    Laid laid;
    if (!usable(wanted) || !place(wanted, answer, laid) || !connect(answer, laid))
        return std::nullopt;
    // A bond across the ring is reported ahead of gaps, even if places are empty too.
    if (laid.crossed)
        return RingVerdict{false, "check_connections"};
    const std::size_t empty = std::count(laid.labels.begin(), laid.labels.end(), std::nullopt);
    const std::size_t missing = std::count(laid.orders.begin(), laid.orders.end(), std::nullopt);
    if (empty > 0 || missing > 0)
        return RingVerdict{false, "incomplete_ring", empty, missing};

    std::string feedback = "check_labels";
    // Equal labels can fit in several turns of which only one fits the bonds, so a mismatch in the
    // orders doesn't end the search. The feedback points to the orders once the labels have fitted
    // in any turn.
    for (const Turn& turn : turns(laid.labels.size())) {
        if (!turn.matches(laid.labels, wanted.labels))
            continue;
        // Backwards, the bond after a member is the one before it in the wanted ring.
        if (turn.matches(laid.orders, wanted.orders, turn.backwards ? 1 : 0))
            return RingVerdict{true, "matched_ring"};
        feedback = "check_connection_orders";
    }
    return RingVerdict{false, feedback};
}

const records::Description<Ring>& Ring::description()
{
    static const records::Closed<Ring> fields{records::field<&Ring::labels>("labels")};
    return fields;
}

const records::Description<Graph>& Graph::description()
{
    static const auto fields =
        records::Description<Graph>{records::field<&Graph::labels>("labels"), records::field<&Graph::edges>("edges")}
            .closed()
            .alsoListed();
    return fields;
}

const records::Description<RingDrag>& RingDrag::description()
{
    static const records::Closed<RingDrag> fields{records::field<&RingDrag::labels>("labels"),
                                                  records::field<&RingDrag::orders>("orders"),
                                                  records::field<&RingDrag::tiles>("tiles")};
    return fields;
}

const records::Description<Drag>& Drag::description()
{
    static const auto fields = records::Description<Drag>{records::field<&Drag::placements>("placements"),
                                                          records::field<&Drag::connections>("connections")}
                                   .closed()
                                   .alsoListed();
    return fields;
}

const records::Description<RingVerdict>& RingVerdict::description()
{
    static const records::Description<RingVerdict> fields{
        records::field<&RingVerdict::correct>("correct"),
        records::field<&RingVerdict::feedback>("feedback"),
        records::field<&RingVerdict::empty_slots>("empty_slots"),
        records::field<&RingVerdict::missing_connections>("missing_connections"),
    };
    return fields;
}

} // namespace assignments::subjects
