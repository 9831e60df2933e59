/*
 * Decides whether two drawn molecules are the same, whatever the order in which their pieces were
 * drawn. Each sheet becomes a Graph with labels, bond kinds, distances and a signature for each
 * piece. Search then assigns to each piece of the first an image in the second with the same
 * signature, step by step along the bonds, and goes back where an assignment fails. The answer has
 * three values: true, false, or none where the sheets don't allow a comparison or the search runs
 * out of budget.
 */
#include "chemistry/MoleculeComparison.h"

#include "chemistry/ChemistryBridge.h"

#include <algorithm>
#include <tuple>

namespace {

using Label = std::pair<std::string, char>; ///< a piece and its configuration

/// A bond's kind: its order, or that of all bonds in an aromatic ring, which can be drawn in two ways.
constexpr int aromatic = 4;

// Pieces are known by their index in the sheet, and each list here uses that index.
struct Graph {
    using Signature = std::tuple<Label, std::vector<std::pair<int, Label>>, std::vector<int>>;

    std::vector<Label> labels;
    std::vector<std::map<int, int>> bonds; ///< for each piece the kind of its bond to each neighbour
    // Numbers of bonds on the shortest way, -1 where there is none.
    std::vector<std::vector<int>> distances;
    std::vector<Signature> signatures; ///< what two pieces share that could be the same one

    explicit Graph(const MoleculeSheet& sheet);

private:
    std::vector<int> distancesFrom(std::size_t piece) const;
    Signature signatureOf(std::size_t piece) const;
};

Graph::Graph(const MoleculeSheet& sheet) : bonds(sheet.pieces.size())
{
    for (const std::string& piece : sheet.pieces)
        labels.emplace_back(piece, 0);
    // With four bonds or fewer nothing is asked about aromatic rings and the orders stand as
    // drawn. The resize() below fills up with false, so rings has an entry for each edge even
    // without an answer.
    const auto molecule = sheet.edges.size() > 4 ? sheet.nativeInput() : std::nullopt;
    auto rings = molecule ? ChemistryBridge::aromaticBonds(*molecule) : std::vector<bool>();
    rings.resize(sheet.edges.size());
    for (std::size_t i = 0; i < sheet.edges.size(); ++i) {
        const auto [a, b, order] = sheet.edges[i];
        bonds[std::size_t(a)][b] = bonds[std::size_t(b)][a] = rings[i] ? aromatic : order;
    }
    // Has to follow the loop over the edges: for a bond, the configuration takes the place of the
    // order written there, in both directions.
    for (const MoleculeStereo& mark : sheet.stereo) {
        if (mark.atom) {
            labels[std::size_t(*mark.atom)].second = char(mark.configuration);
        } else if (mark.bond) {
            const auto [a, b] = *mark.bond;
            bonds[std::size_t(a)][b] = bonds[std::size_t(b)][a] = int(mark.configuration);
        }
    }
    // The distances of all pieces come first, as signatureOf() reads them.
    for (std::size_t i = 0; i < labels.size(); ++i)
        distances.push_back(distancesFrom(i));
    for (std::size_t i = 0; i < labels.size(); ++i)
        signatures.push_back(signatureOf(i));
}

std::vector<int> Graph::distancesFrom(std::size_t piece) const
{
    std::vector<int> distances(bonds.size(), -1);
    std::vector<std::size_t> reached = {piece};
    distances[piece] = 0;
    // Goes outwards ring by ring, so the first distance found is the shortest. The list grows
    // while it is read, hence the index instead of an iterator.
    for (std::size_t next = 0; next < reached.size(); ++next) {
        for (const auto& [neighbour, kind] : bonds[reached[next]]) {
            if (distances[std::size_t(neighbour)] >= 0)
                continue;
            distances[std::size_t(neighbour)] = distances[reached[next]] + 1;
            reached.push_back(std::size_t(neighbour));
        }
    }
    return distances;
}

Graph::Signature Graph::signatureOf(std::size_t piece) const
{
    // Both lists are sorted because the numbering of the pieces must not matter. In a chain of
    // three the ends have the distances 0, 1, 2 and the middle 0, 1, 1, so an end is never tried
    // as the middle.
    std::vector<std::pair<int, Label>> around;
    for (const auto& [neighbour, kind] : bonds[piece])
        around.emplace_back(kind, labels[std::size_t(neighbour)]);
    std::sort(around.begin(), around.end());
    std::vector<int> far = distances[piece];
    std::sort(far.begin(), far.end());
    return {labels[piece], std::move(around), std::move(far)};
}

/// Looks for the piece of the other molecule that each piece is, always going on beside those that it has found.
class Search
{
public:
    Search(const Graph& a, const Graph& b) : m_a(a), m_b(b), m_images(a.labels.size(), -1), m_used(b.labels.size())
    {
        for (const auto& signature : a.signatures) {
            auto& candidates = m_candidates.emplace_back();
            for (std::size_t i = 0; i < b.signatures.size(); ++i)
                if (b.signatures[i] == signature)
                    candidates.push_back(int(i));
        }
    }

    std::optional<bool> run()
    {
        // Starting with the piece that has the fewest candidates keeps the first choice narrow. A
        // piece without any settles the matter at once.
        const auto fewest = std::min_element(m_candidates.begin(), m_candidates.end(),
                                             [](const auto& x, const auto& y) { return x.size() < y.size(); });
        if (fewest->empty())
            return false;
        return findAll({int(fewest - m_candidates.begin())}, 0);
    }

private:
    // Assigns one piece of the frontier and calls itself for the rest. The frontier holds pieces
    // not yet assigned that are bonded to assigned ones, or just the start; found counts the
    // assigned.
    std::optional<bool> findAll(const std::set<int>& frontier, std::size_t found)
    {
        if (found == m_images.size())
            return true;
        if (frontier.empty())
            return false;
        // Prefers the piece with the most assigned neighbours, then the one with the fewest
        // candidates, since wrong choices show up soonest there. The index settles ties.
        const int piece = *std::min_element(frontier.begin(), frontier.end(), [&](int x, int y) {
            return std::tuple(-foundAround(x), m_candidates[std::size_t(x)].size(), x)
                   < std::tuple(-foundAround(y), m_candidates[std::size_t(y)].size(), y);
        });
        // Works on a copy, so the caller's frontier is intact when it tries its next image.
        std::set<int> next = frontier;
        next.erase(piece);
        for (const auto& [neighbour, kind] : m_a.bonds[std::size_t(piece)])
            if (m_images[std::size_t(neighbour)] < 0)
                next.insert(neighbour);
        const auto isFound = [&](const auto& bond) { return m_images[std::size_t(bond.first)] >= 0; };
        const auto& around = m_a.bonds[std::size_t(piece)];
        // One assigned neighbour is enough for a quick test: the image has to be bonded to that
        // neighbour's image. Candidates that fail it cost no budget.
        const auto anchor = std::find_if(around.begin(), around.end(), isFound);
        for (const int image : m_candidates[std::size_t(piece)]) {
            const auto& there = m_b.bonds[std::size_t(image)];
            if (m_used[std::size_t(image)]
                || (anchor != around.end() && !there.contains(m_images[std::size_t(anchor->first)])))
                continue;
            // The budget is shared by the whole search and isn't given back on a return. After
            // 32,768 tested images the next one ends it without an answer.
            if (m_budget-- < 1)
                return std::nullopt;
            if (!fits(piece, image))
                continue;
            m_images[std::size_t(piece)] = image;
            m_used[std::size_t(image)] = true;
            // An empty answer also differs from false, so both true and a spent budget go straight
            // up. Only false undoes the assignment and tries the next image.
            if (const auto answer = findAll(next, found + 1); answer != false)
                return answer;
            m_images[std::size_t(piece)] = -1;
            m_used[std::size_t(image)] = false;
        }
        return false;
    }

    int foundAround(int piece) const
    {
        const auto& around = m_a.bonds[std::size_t(piece)];
        return int(std::count_if(around.begin(), around.end(),
                                 [&](const auto& bond) { return m_images[std::size_t(bond.first)] >= 0; }));
    }

    /// Whether a piece lies as far from all that were found as its image does from theirs, with the same bonds.
    bool fits(int piece, int image) const
    {
        for (std::size_t other = 0; other < m_images.size(); ++other) {
            const int there = m_images[other];
            if (there < 0)
                continue;
            // Has to come before the bonds: a neighbour has distance 1, so equal distances mean
            // that the images are bonded too and at() finds its entry. It also rejects a bond that
            // only the second molecule has.
            if (m_a.distances[std::size_t(piece)][other] != m_b.distances[std::size_t(image)][std::size_t(there)])
                return false;
            const auto bond = m_a.bonds[std::size_t(piece)].find(int(other));
            if (bond != m_a.bonds[std::size_t(piece)].end() && m_b.bonds[std::size_t(image)].at(there) != bond->second)
                return false;
        }
        return true;
    }

    // References, so both graphs have to outlive the search.
    const Graph& m_a;
    const Graph& m_b;
    std::vector<std::vector<int>> m_candidates;
    std::vector<int> m_images; ///< for each piece of the first molecule, -1 while it isn't found
    std::vector<bool> m_used;
    int m_budget = 32'768;
};

} // namespace

std::optional<bool> comparison(const MoleculeSheet& a, const MoleculeSheet& b)
{
    // A different number of stereo marks gives no answer instead of false.
    if (!a.readyForTrial() || !b.readyForTrial() || a.stereo.size() != b.stereo.size())
        return std::nullopt;
    // Equal counts let the search stop once each piece of the first has its own image, as none of
    // the second is then left over.
    if (a.polymer != b.polymer || a.pieces.size() != b.pieces.size() || a.edges.size() != b.edges.size())
        return false;
    const Graph first(a);
    const Graph second(b);
    return Search(first, second).run();
}
