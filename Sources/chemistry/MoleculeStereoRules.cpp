/*
 * Decides which stereo letters an atom or a double bond can carry. Questions run through cip(),
 * which checks that the fragment around the site is complete, has the private nativeInput()
 * flatten the sheet into numbers with a trial orientation at the site, and lets ChemistryBridge
 * name the letter. supports() takes that answer first and falls back on acyclic() and manualSite()
 * where there is none. resolved() works the other way and reads a mark anew from the drawing.
 */
#include "chemistry/ChemistryBridge.h"
#include "chemistry/MoleculeSheet.h"

#include "Molecules/MoleculePiece.h"

#include <algorithm>
#include <set>

// What configurations an atom or a double bond can have. The toolkit for chemistry knows wherever the pieces around are
// complete. While they aren't, a person may set a letter where four groups clearly differ.

namespace {

using Configuration = MoleculeStereo::Configuration;

const MoleculePiece& pieceOf(const std::string& label)
{
    return *MoleculePiece::find(label); // adjacency() has seen them all
}

bool oneOf(Configuration configuration, std::initializer_list<Configuration> some)
{
    return std::find(some.begin(), some.end(), configuration) != some.end();
}

bool dependent(Configuration configuration) { return oneOf(configuration, {Configuration::r, Configuration::s}); }

/// The first configuration that is set for this place.
template <class Place>
int codeOf(const std::vector<MoleculeStereo>& stereo, Place place)
{
    const auto found = std::find_if(stereo.begin(), stereo.end(), place);
    return found == stereo.end() ? 0 : int(found->configuration);
}

} // namespace

bool MoleculeSheet::supports(const MoleculeStereo& mark, const Bonds& bonds) const
{
    const auto known = [&](int piece) { return piece >= 0 && piece < int(pieces.size()); };
    if (polymer)
        return false;
    if (mark.type == MoleculeStereo::Type::center) {
        if (mark.bond || !mark.atom || !known(*mark.atom)
            || !oneOf(mark.configuration, {Configuration::R, Configuration::S, Configuration::r, Configuration::s}))
            return false;
        // One trial orientation is enough to learn the kind of letter. If it gives R, the mark may
        // be R or S, but not r or s.
        const Configuration possible = cip(*mark.atom, std::nullopt, 1);
        if (possible != Configuration::none)
            return dependent(possible) == dependent(mark.configuration);
        // Without an answer from cip(), a bare R or S may still be set by hand: no projection, no
        // ring in the fragment, and four groups that manualSite() can tell apart.
        return !dependent(mark.configuration) && !mark.projection && acyclic(*mark.atom, bonds)
               && manualSite(*mark.atom, std::nullopt, bonds);
    }
    if (mark.atom || !mark.bond || !oneOf(mark.configuration, {Configuration::E, Configuration::Z}))
        return false;
    const auto [a, b] = *mark.bond;
    if (!known(a) || !known(b) || orderOf(a, b, bonds) != 2)
        return false;
    return distinguishable(a, b)
           || (!mark.projection && acyclic(a, bonds) && manualSite(a, b, bonds) && manualSite(b, a, bonds));
}

// Marks without a projection pass unchanged. The others are read again from the wedge or from
// where the pieces lie, and an empty result means that the drawing gives no letter.
std::optional<MoleculeStereo> MoleculeSheet::resolved(const MoleculeStereo& mark) const
{
    if (!mark.projection)
        return mark;
    std::optional<MoleculeStereo> read;
    if (const auto* wedge = mark.wedge())
        read = mark.atom ? spatialStereo(*mark.atom, wedge->tip, wedge->toward) : std::nullopt;
    else if (mark.bond)
        read = planarStereo((*mark.bond)[0], (*mark.bond)[1]);
    if (read) {
        read->bond = mark.bond;
        read->projection = mark.projection;
    }
    return read;
}

int MoleculeSheet::orderOf(int a, int b, const Bonds& bonds)
{
    const auto& neighbours = bonds[std::size_t(a)];
    const auto found = neighbours.find(b);
    return found == neighbours.end() ? 0 : found->second;
}

bool MoleculeSheet::acyclic(int piece, const Bonds& bonds)
{
    const auto here = fragment(piece, bonds);
    std::size_t pieces = 0;
    std::size_t ends = 0;
    for (std::size_t i = 0; i < bonds.size(); ++i) {
        pieces += here[i];
        ends += here[i] ? bonds[i].size() : 0;
    }
    // A tree of n pieces has n - 1 bonds, and each is counted at both its ends. A chain of three
    // has 4 ends, so 6 == 6; a ring of three has 6 ends, so 6 != 8. Bond orders play no part.
    return 2 * pieces == ends + 2;
}

bool MoleculeSheet::manualSite(int piece, std::optional<int> excluded, const Bonds& bonds) const
{
    const std::string& label = pieces[std::size_t(piece)];
    if (label != "C" && label != "CH")
        return false;
    bool complete = true;
    for (std::size_t i = 0; i < pieces.size(); ++i)
        complete = complete && pieceOf(pieces[i]).filled(used(bonds[i]));
    // With every piece filled, the toolkit can judge the site itself, so a letter by hand is
    // refused.
    if (complete)
        return false;

    // Each group is told by its first atom and the hydrogens on it.
    std::set<std::pair<std::string, int>> groups;
    if (label == "CH")
        groups.emplace("H", 0);
    for (const auto& [neighbour, order] : bonds[std::size_t(piece)]) {
        if (neighbour == excluded)
            continue;
        const MoleculePiece& group = pieceOf(pieces[std::size_t(neighbour)]);
        int hydrogens = group.hydrogens;
        for (const auto& [next, ignored] : bonds[std::size_t(neighbour)])
            hydrogens += pieces[std::size_t(next)] == "H";
        // Hydrogens drawn as pieces count like those in a label: CH2 and a C with two H pieces
        // both give C with 2, so the two don't count as different groups.
        const std::string first = group.hydrogens > 0 ? std::string(group.element) : group.label;
        if (order != 1 || !groups.emplace(first, hydrogens).second)
            return false;
    }
    return groups.size() == (excluded ? 2 : 4);
}

std::optional<std::vector<std::int32_t>> MoleculeSheet::nativeInput() const
{
    const auto bonds = adjacency();
    return bonds ? nativeInput(-1, 0, *bonds, std::vector<bool>(pieces.size(), true)) : std::nullopt;
}

// Writes the counts of pieces and bonds, then five numbers for each piece and six for each bond;
// two pieces with one bond make 2 + 10 + 6 = 18. A target below the piece count is an atom, from
// there on a bond. At the target the trial orientation replaces a stored mark, and marks outside
// the component are left out.
std::optional<std::vector<std::int32_t>> MoleculeSheet::nativeInput(int target, int orientation, const Bonds& bonds,
                                                                    const std::vector<bool>& component) const
{
    const int count = int(pieces.size());
    const auto groups = [&](int piece) { // with the hydrogens of the label
        return pieceOf(pieces[std::size_t(piece)]).hydrogens + int(bonds[std::size_t(piece)].size());
    };
    std::vector<std::int32_t> numbers = {count, std::int32_t(edges.size())};
    for (int i = 0; i < count; ++i) {
        const MoleculePiece& piece = pieceOf(pieces[std::size_t(i)]);
        const int set = codeOf(stereo, [&](const MoleculeStereo& mark) { return mark.atom == i; });
        const int code = !component[std::size_t(i)] ? 0 : i == target ? orientation : set;
        const bool center = (piece.number == 6 || piece.label == "N+") && piece.hydrogens <= 1 && groups(i) == 4;
        // One mark in the component at an atom that can't be a centre empties the whole result,
        // not just its own entry.
        if (piece.number == 0 || (code != 0 && !center))
            return std::nullopt;
        numbers.insert(numbers.end(), {piece.number, piece.hydrogens, piece.charge, piece.mass, code});
    }
    for (int i = 0; i < int(edges.size()); ++i) {
        const auto [a, b, order] = edges[std::size_t(i)];
        const auto ends = std::minmax({a, b});
        const int set = codeOf(stereo, [&](const MoleculeStereo& mark) {
            return !mark.atom && mark.target() == std::array{ends.first, ends.second};
        });
        const int code = !component[std::size_t(a)] ? 0 : count + i == target ? orientation : set;
        if (code == 0) {
            numbers.insert(numbers.end(), {a, b, order, 0, 0, 0});
            continue;
        }
        const auto near = neighbours(a, b);
        const auto far = neighbours(b, a);
        const bool carbons = pieceOf(pieces[std::size_t(a)]).number == 6 && pieceOf(pieces[std::size_t(b)]).number == 6;
        // The first piece at each end is the reference for the code, so both ends need one: a CH2
        // end has none. A piece shared by both ends, as in a ring of three, can't serve either.
        if (near.empty() || far.empty() || near.front() == far.front() || !carbons || groups(a) != 3 || groups(b) != 3)
            return std::nullopt;
        numbers.insert(numbers.end(), {a, b, order, near.front(), far.front(), code});
    }
    return numbers;
}

Configuration MoleculeSheet::cip(int atom, std::optional<int> other, int orientation) const
{
    const int count = int(pieces.size());
    const auto bonds = polymer ? std::nullopt : adjacency();
    if (!bonds || atom < 0 || atom >= count || orientation < 1 || orientation > 2)
        return Configuration::none;
    int target = atom;
    if (other) {
        const auto bond = std::find_if(edges.begin(), edges.end(), [&](const Edge& edge) {
            return edge[2] == 2 && ((edge[0] == atom && edge[1] == *other) || (edge[1] == atom && edge[0] == *other));
        });
        if (bond == edges.end())
            return Configuration::none;
        // With 5 pieces, the third bond becomes 5 + 2 = 7.
        target = count + int(bond - edges.begin());
    }
    const auto component = fragment(atom, *bonds);
    // Only the fragment of this site must be complete; pieces with bonds left elsewhere don't
    // matter.
    for (std::size_t i = 0; i < pieces.size(); ++i)
        if (component[i] && !pieceOf(pieces[i]).filled(used((*bonds)[i])))
            return Configuration::none;
    const auto molecule = nativeInput(target, orientation, *bonds, component);
    const auto letter = molecule ? ChemistryBridge::descriptor(*molecule, target) : std::nullopt;
    return letter ? Configuration(*letter) : Configuration::none;
}

bool MoleculeSheet::distinguishable(int atom, std::optional<int> other) const
{
    return cip(atom, other, 1) != Configuration::none;
}
