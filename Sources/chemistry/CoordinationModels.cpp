/*
 * Builds models of six fixed families of metal complexes and names the way their ligands stand. In
 * build(), fits() first checks the assignment, then descriptor() derives the name from the site
 * directions, and only then are atoms and edges laid out around the metal. The later steps index
 * with the site numbers unchecked, so this order has to stay. formula() and bridge() also serve
 * drafts that belong to no family.
 */
#include "chemistry/CoordinationModels.h"

#include <algorithm>
#include <array>

using namespace Qt::StringLiterals;

namespace CoordinationModels {

namespace {

// Entry i of a preset holds the sites of entry i of ligands, so the two have to be kept in step.
struct Kind {
    Family family;
    QString id;
    QString title;
    CoordinationGeometry geometry;
    std::string metal;
    // Of the whole complex, written down here and not worked out from the ligands.
    int charge;
    std::vector<std::string> ligands;
    std::vector<Assignment> presets;
};

// build() uses a Family as an index into this list, so the entries have to stand in the order of
// the enum.
const std::vector<Kind>& kinds()
{
    using enum CoordinationGeometry;
    // In the presets the places of Cl decide the name. For platinum they are 0 and 2, at right
    // angles, which gives "cis", then 0 and 1, opposite each other, which gives "trans". For
    // cobaltThree 0, 2, 4 gives "fac" and 0, 1, 2 gives "mer".
    static const std::vector<Kind> kinds = {
        {Family::platinum,
         u"platinum"_s,
         u"Diammindichloridoplatin(II)"_s,
         square,
         "Pt",
         0,
         {"NH3", "NH3", "Cl", "Cl"},
         {{{1}, {3}, {0}, {2}}, {{2}, {3}, {0}, {1}}}},
        {Family::cobaltFour,
         u"cobaltFour"_s,
         u"Tetraammindichloridocobalt(III)"_s,
         octahedral,
         "Co",
         1,
         {"NH3", "NH3", "NH3", "NH3", "Cl", "Cl"},
         {{{1}, {3}, {4}, {5}, {0}, {2}}, {{2}, {3}, {4}, {5}, {0}, {1}}}},
        {Family::cobaltThree,
         u"cobaltThree"_s,
         u"Triammintrichloridocobalt(III)"_s,
         octahedral,
         "Co",
         0,
         {"NH3", "NH3", "NH3", "Cl", "Cl", "Cl"},
         {{{1}, {3}, {5}, {0}, {2}, {4}}, {{3}, {4}, {5}, {0}, {1}, {2}}}},
        {Family::chelate,
         u"chelate"_s,
         u"Tris(ethylendiamin)cobalt(III)"_s,
         octahedral,
         "Co",
         3,
         {"en", "en", "en"},
         {{{0, 3}, {2, 5}, {4, 1}}, {{0, 5}, {2, 1}, {4, 3}}}},
        {Family::zinc,
         u"zinc"_s,
         u"Tetrachloridozincat(II)"_s,
         tetrahedral,
         "Zn",
         -2,
         {"Cl", "Cl", "Cl", "Cl"},
         {{{0}, {1}, {2}, {3}}}},
        {Family::aqua,
         u"aqua"_s,
         u"Hexaaquacobalt(II)"_s,
         octahedral,
         "Co",
         2,
         {"H2O", "H2O", "H2O", "H2O", "H2O", "H2O"},
         {{{0}, {1}, {2}, {3}, {4}, {5}}}},
    };
    return kinds;
}

/// Whether each ligand has its number of sites, and each site one ligand.
bool fits(const Kind& kind, const Assignment& sites)
{
    if (sites.size() != kind.ligands.size())
        return false;
    std::vector<int> all;
    for (std::size_t i = 0; i < sites.size(); ++i) {
        if (sites[i].size() != (kind.ligands[i] == "en" ? 2u : 1u))
            return false;
        all.insert(all.end(), sites[i].begin(), sites[i].end());
    }
    // Once sorted, the sites have to read 0, 1, 2 and so on. One pass thus finds doubles, gaps and
    // negative numbers: 0, 0, 2, 3 fails at its second entry. The size at the end rules out sites
    // that are left over or too many.
    std::sort(all.begin(), all.end());
    for (std::size_t i = 0; i < all.size(); ++i)
        if (all[i] != int(i))
            return false;
    return all.size() == directions(kind.geometry).size();
}

/// The turn of three bridges around the metal. None where one of them spans it.
std::optional<QString> turn(const Assignment& sites, const std::vector<Vector3>& at)
{
    const auto place = [&](std::size_t bridge, std::size_t end) { return at[std::size_t(sites[bridge][end])]; };
    // The ends of a bridge between neighbours give 0, those of one across the metal -1.
    for (std::size_t i = 0; i < sites.size(); ++i)
        if (Vector3::dot(place(i, 0), place(i, 1)) != 0)
            return std::nullopt;
    // Two bridges are enough to tell the sense. For 0, 3 and 2, 5 first is (-1, -1, 0), second (0,
    // -1, -1) and across (0, 0, -2); the products 1 and 2 make sense 2, so "Δ". For 0, 5 and 2, 1
    // they are 1 and -2, so "Λ". Swapping the ends of a bridge turns the sign of both factors and
    // leaves the result as it is.
    const Vector3 first = place(0, 1) - place(0, 0);
    const Vector3 second = place(1, 1) - place(1, 0);
    const Vector3 across = Vector3::cross(first, place(1, 0) - place(0, 0));
    const double sense = Vector3::dot(first, second) * Vector3::dot(second, across);
    if (std::abs(sense) <= 1e-8)
        return std::nullopt;
    return sense > 0 ? u"Δ"_s : u"Λ"_s;
}

std::optional<QString> descriptor(const Kind& kind, const Assignment& sites)
{
    // All ligands of these families are alike, so there is nothing to tell apart and the geometry
    // serves as the name.
    if (kind.family == Family::zinc || kind.family == Family::aqua)
        return title(kind.geometry);
    const auto at = directions(kind.geometry);
    if (kind.family == Family::chelate)
        return turn(sites, at);
    std::vector<Vector3> chlorides;
    for (std::size_t i = 0; i < sites.size(); ++i)
        if (kind.ligands[i] == "Cl")
            chlorides.push_back(at[std::size_t(sites[i].front())]);
    // Opposite directions give -1 and neighbours 0, so -0.5 parts them clearly. Comparing a
    // chloride with itself gives 1 and does no harm.
    const bool opposite = std::any_of(chlorides.begin(), chlorides.end(), [&](const Vector3& one) {
        return std::any_of(chlorides.begin(), chlorides.end(),
                           [&](const Vector3& other) { return Vector3::dot(one, other) < -0.5; });
    });
    const bool three = chlorides.size() == 3;
    return opposite ? (three ? u"mer"_s : u"trans"_s) : three ? u"fac"_s : u"cis"_s;
}

} // namespace

// The first carbon belongs to from, the second to to. For (1, 0, 0) and (0, 1, 0) they lie at
// (1.24, 0.53, 0) and (0.53, 1.24, 0), further from the metal than the nitrogens, so the bridge
// bends outwards.
std::array<Vector3, 2> bridge(const Vector3& from, const Vector3& to)
{
    return {1.24 * from + 0.53 * to, 0.53 * from + 1.24 * to};
}

QString formula(std::string_view metal, const std::vector<std::string>& ligands, int charge)
{
    QString text = u'[' + records::toQString(metal);
    // This list sets the order in the formula, whatever the order of the input; a ligand that
    // isn't in it is left out.
    for (const char* ligand : {"NH3", "H2O", "en", "Cl", "Br", "F", "I", "OH"}) {
        const auto count = std::count(ligands.begin(), ligands.end(), ligand);
        const QString symbol = QString::fromLatin1(ligand);
        if (count > 0)
            text += symbol.size() > 2 || symbol == u"en" || symbol == u"OH" ? u'(' + symbol + u')' : symbol;
        if (count > 1)
            text += QString::number(count);
    }
    // The number goes before the sign and is left out for 1: a charge of 3 ends in "]3+", -2 in
    // "]2-", 1 in "]+" and 0 in "]".
    text += u']';
    if (std::abs(charge) > 1)
        text += QString::number(std::abs(charge));
    return charge == 0 ? text : text + (charge > 0 ? u'+' : u'-');
}

std::optional<SpatialExample> build(Family family, const Assignment& sites)
{
    const Kind& kind = kinds()[std::size_t(family)];
    const auto named = fits(kind, sites) ? descriptor(kind, sites) : std::nullopt;
    if (!named)
        return std::nullopt;
    // Spells out the Greek letters for the id, as in "coord-chelate-delta"; other names go in
    // unchanged, as in "coord-platinum-cis".
    const QString tag = *named == u"Δ" ? u"delta"_s : *named == u"Λ" ? u"lambda"_s : *named;
    SpatialExample model{u"coord-%1-%2"_s.arg(kind.id, tag),
                         kind.title,
                         formula(kind.metal, kind.ligands, kind.charge),
                         u"Koordination · "_s + title(kind.geometry),
                         *named,
                         {kind.metal},
                         {Vector3()},
                         {}};
    const auto at = directions(kind.geometry);
    const auto append = [&](const std::string& atom, const Vector3& point, int to) {
        // The edge comes first because the size of atoms is still the index of the atom about to
        // be added. Atoms and points grow together, so an index means the same in both.
        model.edges.push_back({to, int(model.atoms.size()), 1});
        model.atoms.push_back(atom);
        model.points.push_back(point);
        return int(model.atoms.size()) - 1;
    };
    for (std::size_t i = 0; i < sites.size(); ++i) {
        const Vector3 from = at[std::size_t(sites[i].front())];
        if (kind.ligands[i] != "en") {
            append(kind.ligands[i], from, 0);
            continue;
        }
        const Vector3 to = at[std::size_t(sites[i].back())];
        const auto carbons = bridge(from, to);
        // Runs from the inside out: nitrogen on the metal, first carbon, second carbon, other
        // nitrogen. As the first ligand these become atoms 1 to 4, and the edge below closes the
        // ring from 4 back to the metal at 0.
        const int last =
            append("NH2", to, append("CH2", carbons[1], append("CH2", carbons[0], append("NH2", from, 0))));
        model.edges.push_back({last, 0, 1});
    }
    return model;
}

const std::vector<SpatialExample>& examples()
{
    static const std::vector<SpatialExample> examples = [] {
        std::vector<SpatialExample> examples;
        for (const Kind& kind : kinds())
            for (const Assignment& preset : kind.presets)
                if (auto model = build(kind.family, preset))
                    examples.push_back(std::move(*model));
        return examples;
    }();
    return examples;
}

} // namespace CoordinationModels
