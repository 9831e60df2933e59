/*
 * Finds axes of chirality in a drawn molecule and reads their sense from a spatial model of it.
 * detectedAxes() rejects unsuitable input, then match() proves that sheet and model number the
 * same atoms alike, and only then axes() looks for cumulated double bonds and for single bonds
 * between benzene rings. Both kinds of axis go through the same steps: the two groups at each end
 * are ranked, hint() drops axes with equal groups, and sense() measures the geometry. Ranking is
 * deliberately shallow and answers "unsupported" where it would have to look further along the
 * branches.
 */
#include "chemistry/StereoAxes.h"

#include "chemistry/ChiralAxisModels.h"
#include "Molecules/MoleculePiece.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

using Atom = std::optional<int>; ///< none for a hydrogen that belongs to a piece's label

/// Which of the two groups at one end of an axis ranks higher.
struct Priority {
    enum class Kind { ordered, equal, unsupported };
    // An empty Priority means unsupported, which is what the many returns of {} and Priority()
    // rely on. The field high counts only for ordered groups.
    Kind kind = Kind::unsupported;
    int high = 0;
    Atom low;
};

class AxisGraph
{
public:
    AxisGraph(const MoleculeSheet& sheet, MoleculeSheet::Bonds bonds, const SpatialExample& model)
        : m_bonds(std::move(bonds)), m_points(model.points)
    {
        for (const std::string& label : sheet.pieces)
            m_pieces.push_back(MoleculePiece::find(label));
    }

    // Has to succeed before axes() is called: it fills m_hydrogens and shows that an index means
    // the same atom in m_pieces, m_bonds and m_points.
    bool match(const SpatialExample& model);
    QStringList axes() const;

private:
    const std::map<int, int>& around(int atom) const { return m_bonds[std::size_t(atom)]; }
    const MoleculePiece& piece(int atom) const { return *m_pieces[std::size_t(atom)]; }
    const Vector3& point(int atom) const { return m_points[std::size_t(atom)]; }
    bool isCarbon(int atom) const { return piece(atom).element == "C"; }

    std::vector<int> chain(int from) const;
    std::optional<int> doubleBonded(int atom, int excluded) const;
    Priority end(int atom, int excluded) const;
    Priority compare(Atom a, Atom b) const;
    std::optional<Priority> phenyl(int atom, int excluded) const;
    void findRings(std::vector<int>& path, int order, int excluded, std::vector<std::vector<int>>& rings) const;
    bool isBridge(int a, int b) const;
    std::optional<QString> hint(const QString& name, const std::vector<int>& atoms, const Priority& first,
                                const Priority& second) const;
    QString sense(const std::vector<int>& atoms, const Priority& first, const Priority& second) const;

    std::vector<const MoleculePiece*> m_pieces;
    MoleculeSheet::Bonds m_bonds;
    std::vector<Vector3> m_points;
    std::map<int, int> m_hydrogens; ///< of pieces that have just one, its place in the model
};

/// Whether the model is this molecule, followed by its hydrogens.
bool AxisGraph::match(const SpatialExample& model)
{
    const int count = int(m_pieces.size());
    const int all = int(model.atoms.size());
    if (all < count)
        return false;
    std::vector<int> owed(m_pieces.size());
    for (int i = 0; i < count; ++i) {
        const std::string& atom = model.atoms[std::size_t(i)];
        if (atom == piece(i).label)
            continue;
        if (piece(i).hydrogens == 0 || atom != piece(i).element)
            return false;
        // The model names only the element here, so the label's hydrogens must turn up as atoms of
        // their own: a "CH" given as "C" owes one.
        owed[std::size_t(i)] = piece(i).hydrogens;
    }
    // Bonds of the sheet that the model hasn't shown yet. Each match is struck out at both ends,
    // so a bond given twice fails the second time and a missing one remains at the end.
    auto left = m_bonds;
    std::set<int> hydrogens;
    for (const auto& [a, b, order] : model.edges) {
        const auto [lower, upper] = std::minmax(a, b);
        // Both atoms lie behind the sheet's own, so this would be a bond between two added
        // hydrogens.
        if (lower >= count)
            return false;
        auto& bonds = left[std::size_t(lower)];
        if (upper < count) {
            const auto bond = bonds.find(upper);
            if (bond == bonds.end() || bond->second != order)
                return false;
            bonds.erase(bond);
            left[std::size_t(upper)].erase(lower);
            continue;
        }
        // An added atom must be a hydrogen with one single bond; the failed insert catches a
        // second bond to it.
        if (order != 1 || model.atoms[std::size_t(upper)] != "H" || !hydrogens.insert(upper).second)
            return false;
        // May fall below zero when a piece gets more hydrogens than it owes, which the final test
        // for exactly 0 refuses.
        --owed[std::size_t(lower)];
        // sense() needs this hydrogen's place as the lower group at the end of a cumulene. It is
        // kept for "CH" only, since a carbon with no other group there counts as having equal
        // groups.
        if (piece(lower).label == "CH")
            m_hydrogens[lower] = upper;
    }
    // The sizes agree only if each added atom was bonded to a piece; a loose hydrogen would make
    // the set too small.
    return int(hydrogens.size()) == all - count
           && std::all_of(owed.begin(), owed.end(), [](int more) { return more == 0; })
           && std::all_of(left.begin(), left.end(), [](const auto& bonds) { return bonds.empty(); });
}

/// The other end of a double bond. None where there is no other, or more than one.
std::optional<int> AxisGraph::doubleBonded(int atom, int excluded) const
{
    std::optional<int> found;
    for (const auto& [neighbour, order] : around(atom)) {
        if (order != 2 || neighbour == excluded)
            continue;
        if (found)
            return std::nullopt;
        found = neighbour;
    }
    return found;
}

/// The carbons that double bonds join from this end on. Only an even number of bonds leaves the groups at both ends at
/// right angles.
std::vector<int> AxisGraph::chain(int from) const
{
    std::vector<int> chain = {from};
    // No atom has index -1, so nothing is excluded at the start. A carbon inside the chain has two
    // double bonds and gets none here, so chains begin at their ends.
    auto next = doubleBonded(from, -1);
    while (next) {
        if (!isCarbon(*next) || std::find(chain.begin(), chain.end(), *next) != chain.end())
            return {};
        const int before = chain.back();
        chain.push_back(*next);
        next = doubleBonded(*next, before);
    }
    // C=C=C has three carbons and passes. C=C has two and C=C=C=C four, and their end groups lie
    // in one plane.
    return chain.size() >= 3 && chain.size() % 2 == 1 ? chain : std::vector<int>();
}

// Ranks the groups beside the axis at one end of a cumulene; excluded is the next atom of the
// chain. No group at all means two hydrogens, hence equal. A single one is compared with a
// hydrogen that the label implies.
Priority AxisGraph::end(int atom, int excluded) const
{
    std::vector<int> groups;
    for (const auto& [neighbour, order] : around(atom)) {
        if (neighbour == excluded)
            continue;
        if (order != 1)
            return {};
        groups.push_back(neighbour);
    }
    if (groups.empty())
        return {Priority::Kind::equal};
    return compare(groups[0], groups.size() > 1 ? Atom(groups[1]) : std::nullopt);
}

// Ranks two groups by their first atoms alone. The higher number wins, so chlorine (17) beats
// carbon (6). Equal numbers are decided only where nothing further out could matter; CH3 against
// CH2 stays unsupported.
Priority AxisGraph::compare(Atom a, Atom b) const
{
    const MoleculePiece* hydrogen = MoleculePiece::find("H");
    const MoleculePiece& first = a ? piece(*a) : *hydrogen;
    const MoleculePiece& second = b ? piece(*b) : *hydrogen;
    const auto ordered = [&](bool firstWins) {
        const Atom winner = firstWins ? a : b;
        // A winner without an index has no place in the model to measure from, so this case is
        // unsupported too.
        return winner ? Priority{Priority::Kind::ordered, *winner, firstWins ? b : a} : Priority();
    };
    if (first.number == 0 || second.number == 0)
        return {};
    if (first.number != second.number)
        return ordered(first.number > second.number);
    if (first.label == second.label) {
        const auto branches = [&](Atom atom) { return atom && around(*atom).size() > 1; };
        // Identical labels are equal only if both atoms are ends. If either has another neighbour,
        // the difference may lie behind it.
        return branches(a) || branches(b) ? Priority() : Priority{Priority::Kind::equal};
    }
    const auto halogen = [](std::string_view element) {
        return element == "F" || element == "Cl" || element == "Br" || element == "I";
    };
    // In the CIP rules mass counts only after the atomic numbers of the whole branches. Hydrogen
    // and halogens usually end a branch, so mass can decide at once; a halogen needs a known mass
    // on both sides.
    const bool weighed = first.element == "H" || (first.mass > 0 && second.mass > 0 && halogen(first.element));
    return weighed && first.mass != second.mass ? ordered(first.mass > second.mass) : Priority();
}

// Extends the path by carbons whose bonds alternate between single and double; 3 - order swaps 1
// and 2. With six atoms the next bond must lead back to the first. Each step is taken back after
// its recursion, so path returns unchanged.
void AxisGraph::findRings(std::vector<int>& path, int order, int excluded, std::vector<std::vector<int>>& rings) const
{
    for (const auto& [next, here] : around(path.back())) {
        // Two rings already rule out "exactly one", so the search can stop there.
        if (here != order || rings.size() == 2)
            continue;
        if (path.size() == 6) {
            if (next == path.front())
                rings.push_back(path);
            continue;
        }
        if (next == excluded || !isCarbon(next) || std::find(path.begin(), path.end(), next) != path.end())
            continue;
        path.push_back(next);
        findRings(path, 3 - order, excluded, rings);
        path.pop_back();
    }
}

/// The two sides of a benzene ring at one of its carbons. None where that isn't in exactly one such ring.
std::optional<Priority> AxisGraph::phenyl(int atom, int excluded) const
{
    std::vector<int> beside;
    for (const auto& [neighbour, order] : around(atom))
        if (neighbour != excluded)
            beside.push_back(neighbour);
    // 3 stands for a wrong number of neighbours. It also makes the next condition return before
    // beside[0] is read from a vector that may be empty.
    const int order = beside.size() == 2 ? around(atom).at(beside[0]) : 3;
    if (order > 2 || !isCarbon(beside[0]))
        return std::nullopt;
    std::vector<int> path = {atom, beside[0]};
    std::vector<std::vector<int>> rings;
    findRings(path, 3 - order, excluded, rings);
    if (rings.size() != 1 || rings[0][5] != beside[1])
        return std::nullopt;

    const std::vector<int>& ring = rings[0];
    const auto group = [&](int member) -> Atom {
        for (const auto& [neighbour, order] : around(member))
            if (std::find(ring.begin(), ring.end(), neighbour) == ring.end())
                return neighbour;
        return std::nullopt;
    };
    // Compares the ring atoms next to the axis first, then the following pair. The sixth atom,
    // ring[3], lies opposite and belongs to both sides.
    for (const auto& [left, right] : {std::pair(ring[1], ring[5]), std::pair(ring[2], ring[4])}) {
        // "C" and "CH" differ only by whether a group or a hydrogen sits there, which the
        // comparison of the groups covers. Other unlike labels in the ring aren't ranked.
        const auto plain = [&](int member) { return piece(member).label == "C" || piece(member).label == "CH"; };
        if (piece(left).label != piece(right).label && !(plain(left) && plain(right)))
            return Priority();
        const Atom first = group(left);
        const Priority sides = compare(first, group(right));
        if (sides.kind == Priority::Kind::unsupported)
            return Priority();
        // Whichever pair decides, the result names ring[1] and ring[5], because these neighbours
        // of the axis atom show how the ring is turned. With chlorine on ring[2] and hydrogen on
        // ring[4], ring[1] is the high side.
        if (sides.kind == Priority::Kind::ordered)
            return first == sides.high ? Priority{Priority::Kind::ordered, ring[1], ring[5]}
                                       : Priority{Priority::Kind::ordered, ring[5], ring[1]};
    }
    return Priority{Priority::Kind::equal};
}

/// Whether the bond is the only way between its two atoms.
bool AxisGraph::isBridge(int a, int b) const
{
    std::set<int> reached;
    std::vector<int> next = {a};
    while (!next.empty()) {
        const int here = next.back();
        next.pop_back();
        if (!reached.insert(here).second)
            continue;
        // Leaves out the direct step from a to b. If b is still reached, the bond is part of a
        // ring, as between the benzene rings of fluorene, and isn't reported as an axis.
        for (const auto& [neighbour, order] : around(here))
            if (here != a || neighbour != b)
                next.push_back(neighbour);
    }
    return !reached.contains(b);
}

/// What the model tells about an axis.
QString AxisGraph::sense(const std::vector<int>& atoms, const Priority& first, const Priority& second) const
{
    const QString unclear = u" · mögliche Achse, Modell räumlich uneindeutig"_s;
    const int near = atoms.front();
    const int far = atoms.back();
    const Vector3 axis = (point(far) - point(near)).unit();
    // Each bond may lean at most about 14 degrees from the line between the ends. The negated
    // comparison also refuses NaN, which unit() gives for atoms in the same place.
    for (std::size_t i = 1; i < atoms.size(); ++i)
        if (!(Vector3::dot((point(atoms[i]) - point(atoms[i - 1])).unit(), axis) > 0.97))
            return unclear;
    const auto aside = [&](int end, int group) {
        return ChiralAxisModels::transverseDirection(axis, point(group) - point(end));
    };
    // The lower group should point away from the higher one, by more than about 148 degrees as
    // seen along the axis. If its place is unknown, there is nothing to check and the end passes.
    const auto opposite = [&](int end, const Priority& groups, const std::optional<Vector3>& high) {
        const auto hydrogen = m_hydrogens.find(end);
        const Atom low = groups.low                      ? groups.low
                         : hydrogen != m_hydrogens.end() ? Atom(hydrogen->second)
                                                         : std::nullopt;
        const auto other = low ? aside(end, *low) : std::nullopt;
        return !low || (other && Vector3::dot(*high, *other) < -0.85);
    };
    const auto one = aside(near, first.high);
    const auto two = aside(far, second.high);
    // The tests for one and two must come first, as opposite() dereferences its direction.
    if (!one || !two || !opposite(near, first, one) || !opposite(far, second, two))
        return unclear;
    // The absolute value treats 0 and 180 degrees alike, both being flat. From 0.995 on, the high
    // groups are within about 6 degrees of a plane. A cumulene must also be below 0.35, so between
    // about 70 and 110 degrees, while a biaryl may be twisted less.
    const double along = std::abs(Vector3::dot(*one, *two));
    if (along >= 0.995)
        return u" · mögliche Achse, Modell fast eben und räumlich uneindeutig"_s;
    const auto descriptor = ChiralAxisModels::axis(point(near), point(far), point(first.high), point(second.high));
    return descriptor && (atoms.size() == 2 || along < 0.35) ? u" · mögliche Achse, Modell "_s + *descriptor : unclear;
}

std::optional<QString> AxisGraph::hint(const QString& name, const std::vector<int>& atoms, const Priority& first,
                                       const Priority& second) const
{
    using Kind = Priority::Kind;
    // Equal groups at one end make the axis achiral whatever the other end is, so this goes before
    // the test for unsupported ones.
    if (first.kind == Kind::equal || second.kind == Kind::equal)
        return std::nullopt;
    // Atoms are counted from 1 for the reader: an allene of atoms 0, 1 and 2 becomes "Allen 1–3".
    const QString base = u"%1 %2–%3"_s.arg(name).arg(atoms.front() + 1).arg(atoms.back() + 1);
    if (first.kind == Kind::unsupported || second.kind == Kind::unsupported)
        return base + u" · Priorität nicht unterstützt"_s;
    return base + sense(atoms, first, second);
}

QStringList AxisGraph::axes() const
{
    QStringList lines;
    for (int i = 0; i < int(m_pieces.size()); ++i) {
        if (!isCarbon(i))
            continue;
        const auto cumulene = chain(i);
        // chain() finds the same cumulene from both ends; only the end with the lower index
        // reports it. The biaryl search below does the same with j > i.
        if (!cumulene.empty() && i < cumulene.back()) {
            const auto line = hint(cumulene.size() == 3 ? u"Allen"_s : u"Kumulen"_s, cumulene, end(i, cumulene[1]),
                                   end(cumulene.back(), cumulene[cumulene.size() - 2]));
            if (line)
                lines.append(*line);
        }
        for (const auto& [j, order] : around(i)) {
            const bool candidate = j > i && order == 1 && isCarbon(j);
            const auto first = candidate ? phenyl(i, j) : std::nullopt;
            const auto second = first ? phenyl(j, i) : std::nullopt;
            // Needs a benzene ring at both ends. The walk through the whole molecule in isBridge()
            // comes last, for the few bonds that get this far.
            const auto line = second && isBridge(i, j) ? hint(u"Biaryl"_s, {i, j}, *first, *second) : std::nullopt;
            if (line)
                lines.append(*line + u" · Drehbarriere unbekannt"_s);
        }
    }
    return lines;
}

} // namespace

QStringList detectedAxes(const MoleculeSheet& sheet, const SpatialExample& model)
{
    auto bonds = sheet.polymer ? std::nullopt : sheet.adjacency();
    if (!bonds || !MoleculeSheet::connected(*bonds) || model.atoms.size() > 128 || model.edges.size() > 192
        || !model.valid())
        return {};
    // Each piece must have its bonds filled, so that the groups counted at an axis end are
    // complete.
    for (std::size_t i = 0; i < bonds->size(); ++i)
        if (!MoleculePiece::find(sheet.pieces[i])->filled(MoleculeSheet::used((*bonds)[i])))
            return {};
    // The bonds are moved into the graph and must not be used from here on.
    AxisGraph graph(sheet, std::move(*bonds), model);
    return graph.match(model) ? graph.axes() : QStringList();
}
