/*
 * Builds the models in space that are shown for drawn molecules, and the texts that go with them.
 * displayModel() sends a molecule through conformer() and then teachingGeometry(). For a polymer
 * it has polymerChain() make a short chain, runs that through conformer() and relabels the result.
 * conformer() needs a sheet that is ready for trial, and hands out a model only if valid() accepts
 * it.
 */
#include "chemistry/SpatialExample.h"

#include "chemistry/ChemistryBridge.h"
#include "chemistry/MoleculeComposition.h"
#include "Molecules/MoleculeIsotopes.h"
#include "Molecules/MoleculePiece.h"

#include <QStringList>

#include <algorithm>

using namespace Qt::StringLiterals;

// Rules out what would break indexing atoms and points through the edges: ends out of range or a
// missing point. A bond from an atom to itself and an empty model are refused too.
bool SpatialExample::valid() const
{
    const int count = int(atoms.size());
    const auto sound = [count](const MoleculeSheet::Edge& edge) {
        const auto [a, b, order] = edge;
        return a >= 0 && a < count && b >= 0 && b < count && a != b && order >= 1 && order <= 3;
    };
    return count > 0 && points.size() == atoms.size()
           && std::all_of(points.begin(), points.end(), [](const Vector3& point) { return point.finite(); })
           && std::all_of(edges.begin(), edges.end(), sound);
}

QString SpatialExample::bondDescription() const
{
    if (!valid())
        return u"Struktur nicht verfügbar"_s;
    const auto named = [&](int atom) {
        return QString::fromStdString(atoms[std::size_t(atom)]) + u' ' + QString::number(atom + 1);
    };
    QStringList bonds;
    for (const auto& [a, b, order] : edges) {
        const auto kind = order == 1 ? u"Einfachbindung"_s : order == 2 ? u"Doppelbindung"_s : u"Dreifachbindung"_s;
        bonds.append(kind + u" zwischen "_s + named(a) + u" und "_s + named(b));
    }
    return bonds.join(u", "_s);
}

QString formattedFormula(const QString& formula)
{
    static constexpr char16_t raised[] = u"⁰¹²³⁴⁵⁶⁷⁸⁹";
    // A bracket before a letter encloses a complex: it is kept, and digits after its end are
    // raised, so [Fe(CN)6]4- becomes [Fe(CN)₆]⁴⁻. Other brackets are dropped and the digits inside
    // are raised, so [13C]H4 becomes ¹³CH₄.
    const bool complex =
        formula.size() > 1 && formula.front() == u'[' && formula[1].isLetter(); // not an isotope's mass
    const bool polymer = formula.endsWith(u")n");
    bool high = false;
    QString text;
    for (const QChar character : formula) {
        if (character == u'[' || character == u']') {
            high = complex ? character == u']' : character == u'[';
            if (complex)
                text += character;
        } else if (character == u'^') {
            // Digits stay raised until a bracket changes that, so SO4^2- becomes SO₄²⁻.
            high = true;
        } else if (character >= u'0' && character <= u'9') {
            const int digit = character.unicode() - u'0';
            text += high ? QChar(raised[digit]) : QChar(char16_t(u'₀' + digit));
        } else {
            text += character == u'+'              ? u'⁺'
                    : character == u'-'            ? u'⁻'
                    : character == u'n' && polymer ? u'ₙ'
                                                   : character;
        }
    }
    return text;
}

namespace {

/// An allene in a model of seven atoms.
struct Allene {
    int center = 0;
    std::array<int, 2> ends{};
    std::array<std::array<int, 2>, 2> groups{}; ///< at each end, in the order of the atoms
};

std::optional<Allene> alleneOf(const SpatialExample& model)
{
    std::vector<MoleculeSheet::Edge> doubles;
    std::copy_if(model.edges.begin(), model.edges.end(), std::back_inserter(doubles),
                 [](const auto& edge) { return edge[2] == 2; });
    if (doubles.size() != 2)
        return std::nullopt;
    const auto [a, b, first] = doubles[0];
    const auto [c, d, second] = doubles[1];
    if (a != c && a != d && b != c && b != d)
        return std::nullopt;
    Allene allene;
    // For the double bonds {0, 1} and {1, 2} the shared atom 1 is the centre, and the ends are 0
    // and 2.
    allene.center = a == c || a == d ? a : b;
    allene.ends = {allene.center == a ? b : a, allene.center == c ? d : c};
    for (const int carbon : {allene.center, allene.ends[0], allene.ends[1]})
        if (MoleculeIsotopes::symbol(model.atoms[std::size_t(carbon)]) != "C")
            return std::nullopt;

    std::set<int> placed = {allene.center, allene.ends[0], allene.ends[1]};
    for (std::size_t i = 0; i < 2; ++i) {
        std::vector<int> groups;
        for (const auto& [from, to, order] : model.edges)
            if (order == 1 && (from == allene.ends[i] || to == allene.ends[i]))
                groups.push_back(from == allene.ends[i] ? to : from);
        std::sort(groups.begin(), groups.end());
        // The set refuses an atom that already has a role, so three carbons and four groups are
        // seven different atoms, and teachingGeometry() gives each atom of its model a place.
        if (groups.size() != 2 || !placed.insert(groups[0]).second || !placed.insert(groups[1]).second)
            return std::nullopt;
        allene.groups[i] = {groups[0], groups[1]};
    }
    return allene;
}

} // namespace

SpatialExample SpatialExample::teachingGeometry() const
{
    // A model with a descriptor keeps its computed points, because the ideal places below follow
    // the order of the atoms and take no account of a configuration.
    const auto allene =
        atoms.size() == 7 && edges.size() == 6 && descriptor.isEmpty() && valid() ? alleneOf(*this) : std::nullopt;
    if (!allene)
        return *this;
    SpatialExample ideal = *this;
    ideal.family = u"Idealisiertes Allen · Beispiel"_s;
    // Measures in the computed model, not in the copy being rearranged, so bond lengths are kept
    // and the order of placing doesn't matter.
    const auto distance = [&](int a, int b) { return (points[std::size_t(a)] - points[std::size_t(b)]).length(); };
    const auto put = [&](int atom, const Vector3& point) { ideal.points[std::size_t(atom)] = point; };
    put(allene->center, {});
    for (std::size_t i = 0; i < 2; ++i) {
        const int end = allene->ends[i];
        const double outwards = i == 0 ? -1 : 1;
        const Vector3 place{outwards * distance(end, allene->center), 0, 0};
        put(end, place);
        for (std::size_t j = 0; j < 2; ++j) {
            const int group = allene->groups[i][j];
            const double aside = (j == 0 ? 1 : -1) * std::sqrt(0.75);
            // The direction has length 1, since 0.25 + 0.75 = 1, and leans 60 degrees from the
            // axis, which puts the bonds at an end 120 degrees apart. Groups of the first end
            // spread along the second coordinate, those of the other end along the third, so the
            // two planes are at right angles.
            put(group, place + distance(end, group) * Vector3{outwards / 2, i == 0 ? aside : 0, i == 0 ? 0 : aside});
        }
    }
    return ideal;
}

std::optional<SpatialExample> conformer(const MoleculeSheet& sheet)
{
    const auto molecule = sheet.polymer || !sheet.readyForTrial() ? std::nullopt : sheet.nativeInput();
    const auto model = molecule ? ChemistryBridge::embed(*molecule) : std::nullopt;
    if (!model || model->neighbours.size() < sheet.pieces.size())
        return std::nullopt;
    SpatialExample example{u"sheet"_s, u"Eigene Struktur"_s, QString::fromStdString(formula(sheet)),
                           u"Berechnete Konformation"_s};
    QStringList configurations;
    for (const MoleculeStereo& mark : sheet.stereo)
        configurations.append(records::textOf(mark.configuration));
    example.descriptor = configurations.join(u", "_s);
    for (const std::string& label : sheet.pieces) {
        const MoleculePiece* piece = MoleculePiece::find(label);
        // Hydrogens in a label follow as atoms of their own, so such a piece gives only its
        // element. Others keep the whole label, as N+ does with its charge.
        example.atoms.emplace_back(piece->hydrogens > 0 ? piece->element : std::string_view(label));
    }
    example.edges = sheet.edges;
    // Atoms beyond the pieces are added as hydrogens, each with a single bond to the atom that
    // neighbours names. This relies on the model listing the pieces first and in the order of the
    // sheet.
    for (std::size_t i = sheet.pieces.size(); i < model->neighbours.size(); ++i) {
        example.atoms.emplace_back("H");
        example.edges.push_back({model->neighbours[i], int(i), 1});
    }
    for (std::size_t i = 0; i < model->positions.size(); i += 3)
        example.points.push_back({model->positions[i], model->positions[i + 1], model->positions[i + 2]});
    return example.valid() ? std::optional(std::move(example)) : std::nullopt;
}

namespace {

constexpr int units = 4;

/// Some units of a polymer, with a hydrogen at each end.
MoleculeSheet polymerChain(bool chloride)
{
    MoleculeSheet chain;
    const auto append = [&](const char* piece, int to) {
        const int added = int(chain.pieces.size());
        if (added > 0)
            chain.edges.push_back({to, added, 1});
        chain.pieces.emplace_back(piece);
        chain.points.emplace_back();
        return added;
    };
    int last = append("H", 0);
    for (int unit = 0; unit < units; ++unit) {
        // The inner call runs first and adds the CH2 to which the second carbon is then bound.
        // Adding chlorine leaves last alone, so the chain goes on from the carbon. Four units with
        // chlorine make 1 + 4 * 3 + 1 = 14 pieces.
        last = append(chloride ? "CH" : "CH2", append("CH2", last));
        if (chloride)
            append("Cl", last);
    }
    append("H", last);
    return chain;
}

} // namespace

std::optional<SpatialExample> displayModel(const MoleculeSheet& sheet)
{
    if (!sheet.polymer) {
        const auto model = conformer(sheet);
        return model ? std::optional(model->teachingGeometry()) : std::nullopt;
    }
    if (!sheet.readyForTrial())
        return std::nullopt;
    const bool chloride = std::find(sheet.pieces.begin(), sheet.pieces.end(), "CHCl") != sheet.pieces.end();
    auto model = conformer(polymerChain(chloride));
    if (!model)
        return std::nullopt;
    model->id = chloride ? u"pvc-chain"_s : u"pe-chain"_s;
    model->name = chloride ? u"Polyvinylchlorid (PVC)"_s : u"Polyethylen (PE)"_s;
    // Takes the formula from the drawn unit, since conformer() has filled in that of the chain.
    model->formula = QString::fromStdString(formula(sheet));
    model->family = u"Ausschnitt mit %1 Einheiten und H-Enden"_s.arg(units);
    model->descriptor.clear();
    return model;
}
