#include "chemistry/bridge/CIP.h"

#include <CIPLabeler.h>
#include <GraphMol/DistGeomHelpers/Embedder.h>
#include <GraphMol/new_canon.h>
#include <GraphMol/RDKitBase.h>

#include <algorithm>
#include <array>
#include <ctime>
#include <memory>
#include <mutex>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

namespace {

constexpr int clockwise = 1;
constexpr int counterClockwise = 2;
constexpr int sameSide = 1;
constexpr int oppositeSides = 2;

/// An atom or a double bond whose groups stand in a certain way, or shall.
struct Element {
    bool isBond = false;
    unsigned index = 0; ///< among the atoms or the bonds
    int code = 0;

    bool demanded() const { return code > oppositeSides; }
};

struct Molecule {
    RDKit::RWMol graph;
    std::vector<Element> elements; ///< atoms first

    int atoms() const { return int(graph.getNumAtoms()); }
};

bool oneOf(int code, std::initializer_list<int> codes)
{
    return std::find(codes.begin(), codes.end(), code) != codes.end();
}

bool addAtom(Molecule& molecule, std::span<const int32_t> numbers)
{
    const auto [number, hydrogens, charge, mass, code] =
        std::array{numbers[0], numbers[1], numbers[2], numbers[3], numbers[4]};
    if (number < 1 || number > 53 || hydrogens < 0 || hydrogens > 3 || charge < -1 || charge > 1 || mass < 0
        || mass > 260 || !oneOf(code, {0, clockwise, counterClockwise, 'R', 'S', 'r', 's'}))
        return false;
    if (mass != 0 && RDKit::PeriodicTable::getTable()->getMassForIsotope(unsigned(number), unsigned(mass)) == 0)
        return false;
    auto atom = std::make_unique<RDKit::Atom>(unsigned(number));
    atom->setNoImplicit(true);
    atom->setNumExplicitHs(unsigned(hydrogens));
    atom->setFormalCharge(charge);
    atom->setIsotope(unsigned(mass));
    if (code != 0)
        atom->setChiralTag(code == counterClockwise ? RDKit::Atom::CHI_TETRAHEDRAL_CCW
                                                    : RDKit::Atom::CHI_TETRAHEDRAL_CW);
    const unsigned index = molecule.graph.addAtom(atom.release(), false, true);
    if (code != 0)
        molecule.elements.push_back({false, index, code});
    return true;
}

bool addBond(Molecule& molecule, std::span<const int32_t> numbers)
{
    const auto [a, b, order, code] = std::array{numbers[0], numbers[1], numbers[2], numbers[5]};
    const auto known = [&](int atom) { return atom >= 0 && atom < molecule.atoms(); };
    if (!known(a) || !known(b) || a == b || order < 1 || order > 3
        || !oneOf(code, {0, sameSide, oppositeSides, 'E', 'Z'})
        || molecule.graph.getBondBetweenAtoms(unsigned(a), unsigned(b)))
        return false;
    if (code != 0 && (order != 2 || !known(numbers[3]) || !known(numbers[4])))
        return false;
    const auto types = std::array{RDKit::Bond::SINGLE, RDKit::Bond::DOUBLE, RDKit::Bond::TRIPLE};
    const unsigned bonds = molecule.graph.addBond(unsigned(a), unsigned(b), types[std::size_t(order - 1)]);
    if (code != 0)
        molecule.elements.push_back({true, bonds - 1, code});
    return true;
}

/// Rings of up to seven atoms leave a double bond only one way to stand.
bool setSides(Molecule& molecule, const Element& element, std::span<const int32_t> numbers)
{
    const RDKit::RingInfo* rings = molecule.graph.getRingInfo();
    for (unsigned size = 3; size <= 7; ++size)
        if (rings->isBondInRingOfSize(element.index, size))
            return false;
    RDKit::Bond* bond = molecule.graph.getBondWithIdx(element.index);
    bond->setStereoAtoms(unsigned(numbers[3]), unsigned(numbers[4]));
    bond->setStereo(element.code == oppositeSides ? RDKit::Bond::STEREOTRANS : RDKit::Bond::STEREOCIS);
    return true;
}

/// None where the numbers are no molecule. Some faults are thrown by RDKit.
std::optional<Molecule> read(const int32_t* numbers, int32_t length)
{
    if (!numbers || length < 2 || numbers[0] < 2 || numbers[0] > 32 || numbers[1] < 1 || numbers[1] > 64
        || length != 2 + 5 * numbers[0] + 6 * numbers[1])
        return std::nullopt;
    const std::span<const int32_t> atoms(numbers + 2, std::size_t(5 * numbers[0]));
    const std::span<const int32_t> bonds(atoms.data() + atoms.size(), std::size_t(6 * numbers[1]));
    Molecule molecule;
    for (std::size_t at = 0; at < atoms.size(); at += 5)
        if (!addAtom(molecule, atoms.subspan(at, 5)))
            return std::nullopt;
    for (std::size_t at = 0; at < bonds.size(); at += 6)
        if (!addBond(molecule, bonds.subspan(at, 6)))
            return std::nullopt;
    RDKit::MolOps::sanitizeMol(molecule.graph);
    for (const Element& element : molecule.elements)
        if (element.isBond && !setSides(molecule, element, bonds.subspan(6 * element.index, 6)))
            return std::nullopt;
    return molecule;
}

/// Tells which elements can be labelled at all, because labelling looks at every path through the molecule and may
/// take minutes in a cage.
class Labels
{
public:
    explicit Labels(const Molecule& molecule)
        : m_atoms(unsigned(molecule.atoms())), m_bonds(molecule.graph.getNumBonds())
    {
        std::vector<unsigned> ranks;
        RDKit::Canon::rankMolAtoms(molecule.graph, ranks, false, false);
        for (const Element& element : molecule.elements)
            if (possible(molecule, element, ranks))
                (element.isBond ? m_bonds : m_atoms).set(element.index);
    }

    void assign(RDKit::ROMol& graph) const
    {
        static std::mutex one; // RDKit's labeller doesn't say that several can use it at once
        const std::lock_guard lock(one);
        if (m_atoms.any() || m_bonds.any())
            RDKit::CIPLabeler::assignCIPLabels(graph, m_atoms, m_bonds);
    }

private:
    static constexpr int patience = 20'000; ///< paths; labelling them takes some 10 ms
    static constexpr int patienceWithLikes = 300;

    static bool possible(const Molecule& molecule, const Element& element, const std::vector<unsigned>& ranks)
    {
        bool alike = false;
        int paths = 0;
        const auto look = [&](const RDKit::Atom* atom, const RDKit::Atom* excluded) {
            std::vector<unsigned> groups;
            for (const RDKit::Atom* neighbour : molecule.graph.atomNeighbors(atom))
                if (neighbour != excluded)
                    groups.push_back(ranks[neighbour->getIdx()]);
            std::sort(groups.begin(), groups.end());
            alike = alike || std::adjacent_find(groups.begin(), groups.end()) != groups.end();
            std::vector<bool> passed(unsigned(molecule.atoms()));
            paths += countPaths(molecule.graph, atom, passed, patience - paths);
        };
        if (element.isBond) {
            const RDKit::Bond* bond = molecule.graph.getBondWithIdx(element.index);
            look(bond->getBeginAtom(), bond->getEndAtom());
            look(bond->getEndAtom(), bond->getBeginAtom());
        } else {
            look(molecule.graph.getAtomWithIdx(element.index), nullptr);
        }
        // Groups with the same atoms and bonds differ only by how other groups stand.
        return alike ? molecule.elements.size() > 1 && paths < patienceWithLikes : paths < patience;
    }

    static int countPaths(const RDKit::ROMol& graph, const RDKit::Atom* from, std::vector<bool>& passed, int most)
    {
        int paths = 1;
        passed[from->getIdx()] = true;
        for (const RDKit::Atom* next : graph.atomNeighbors(from)) {
            if (paths >= most)
                break;
            if (next->getAtomicNum() == 1) // nothing lies behind it
                continue;
            paths += passed[next->getIdx()] ? 1 : countPaths(graph, next, passed, most - paths);
        }
        passed[from->getIdx()] = false;
        return paths;
    }

    boost::dynamic_bitset<> m_atoms;
    boost::dynamic_bitset<> m_bonds;
};

/// The letter that an atom or a bond got, or 0.
int label(const RDKit::RDProps& labelled)
{
    std::string text;
    return labelled.getPropIfPresent(RDKit::common_properties::_CIPCode, text) && text.size() == 1 ? text.front() : 0;
}

int label(const RDKit::ROMol& graph, const Element& element)
{
    return element.isBond ? label(*graph.getBondWithIdx(element.index)) : label(*graph.getAtomWithIdx(element.index));
}

void flip(Molecule& molecule, const Element& element)
{
    if (!element.isBond) {
        molecule.graph.getAtomWithIdx(element.index)->invertChirality();
        return;
    }
    RDKit::Bond* bond = molecule.graph.getBondWithIdx(element.index);
    bond->setStereo(bond->getStereo() == RDKit::Bond::STEREOCIS ? RDKit::Bond::STEREOTRANS : RDKit::Bond::STEREOCIS);
}

/// Turns groups until every element has the letter that is demanded of it, and gives the letters then. A letter can
/// hang on those of other elements, so this may take some passes. None where it can't be done; an element without any
/// letter does no harm where that is allowed.
std::optional<std::vector<int>> settle(Molecule& molecule, bool allowUnlabelled)
{
    const Labels labels(molecule);
    for (int pass = 0; pass < 8; ++pass) {
        RDKit::RWMol labelled(molecule.graph);
        labels.assign(labelled);
        std::vector<int> letters;
        std::vector<const Element*> others;
        for (const Element& element : molecule.elements) {
            const int letter = letters.emplace_back(label(labelled, element));
            if (!element.demanded() || letter == element.code)
                continue;
            if (letter != 0)
                others.push_back(&element);
            else if (!allowUnlabelled)
                return std::nullopt;
        }
        if (others.empty())
            return letters;
        // Small letters tell how two groups stand to each other: to turn both would change nothing.
        const auto small = std::stable_partition(others.begin(), others.end(), [](const Element* element) {
            return element->code != 'r' && element->code != 's';
        });
        others.erase(small == others.begin() ? small + 1 : small, others.end());
        for (const Element* element : others)
            flip(molecule, *element);
    }
    return std::nullopt;
}

/// Stops an embedding that takes longer than anybody waits for a model: it calls this before each of its attempts. What
/// other programs take of the time doesn't count, or a busy computer would never show some molecules.
class Patience
{
public:
    Patience() { until = worked() + 2; }
    static void check(unsigned)
    {
        if (worked() > until)
            throw std::runtime_error("took too long");
    }

private:
    static double worked() ///< seconds, in this thread
    {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return double(time.tv_sec) + 1e-9 * double(time.tv_nsec);
    }
    static thread_local double until;
};
thread_local double Patience::until = 0;

bool embed(RDKit::ROMol& graph)
{
    const Patience patience;
    RDKit::DGeomHelpers::EmbedParameters parameters = RDKit::DGeomHelpers::ETKDGv3;
    parameters.randomSeed = 907; // the same molecule looks the same every time
    parameters.maxIterations = 32;
    parameters.numThreads = 1;
    parameters.callback = Patience::check;
    if (RDKit::DGeomHelpers::EmbedMolecule(graph, parameters) >= 0)
        return true;
    parameters.useRandomCoords = true; // helps where long chains leave one atom
    if (RDKit::DGeomHelpers::EmbedMolecule(graph, parameters) >= 0)
        return true;
    parameters.useBasicKnowledge = false; // for newer versions, which know rules that allene can't keep
    return RDKit::DGeomHelpers::EmbedMolecule(graph, parameters) >= 0;
}

/// Whether the groups stand as demanded in the finished model.
bool standsAsDemanded(Molecule& molecule)
{
    RDKit::MolOps::removeStereochemistry(molecule.graph);
    RDKit::MolOps::assignStereochemistryFrom3D(molecule.graph);
    for (RDKit::Atom* atom : molecule.graph.atoms())
        atom->clearProp(RDKit::common_properties::_CIPCode);
    for (RDKit::Bond* bond : molecule.graph.bonds())
        bond->clearProp(RDKit::common_properties::_CIPCode);
    Labels(molecule).assign(molecule.graph);
    return std::all_of(molecule.elements.begin(), molecule.elements.end(),
                       [&](const Element& element) { return label(molecule.graph, element) == element.code; });
}

template <class Answer>
int32_t answered(Answer answer)
{
    try {
        return answer();
    } catch (...) {
        return 0;
    }
}

} // namespace

int32_t kv_cip(const int32_t* numbers, int32_t length, int32_t target)
{
    return answered([&] {
        auto molecule = read(numbers, length);
        if (!molecule)
            return 0;
        const bool isBond = target >= molecule->atoms();
        const auto index = unsigned(isBond ? target - molecule->atoms() : target);
        const auto asked =
            std::find_if(molecule->elements.begin(), molecule->elements.end(),
                         [&](const Element& element) { return element.isBond == isBond && element.index == index; });
        if (asked == molecule->elements.end())
            return 0;
        const auto letters = settle(*molecule, true);
        return letters ? (*letters)[std::size_t(asked - molecule->elements.begin())] : 0;
    });
}

int32_t kv_embed(const int32_t* numbers, int32_t length, double* positions, int32_t* neighbours, int32_t capacity)
{
    return answered([&] {
        auto molecule = positions && neighbours ? read(numbers, length) : std::nullopt;
        if (!molecule || !settle(*molecule, false))
            return 0;
        const int atoms = molecule->atoms();
        RDKit::MolOps::setDoubleBondNeighborDirections(molecule->graph);
        RDKit::MolOps::addHs(molecule->graph);
        const int all = molecule->atoms();
        if (all > capacity || !embed(molecule->graph) || !standsAsDemanded(*molecule))
            return 0;
        for (const RDKit::Atom* atom : molecule->graph.atoms()) {
            const auto i = atom->getIdx();
            const auto& place = molecule->graph.getConformer().getAtomPos(i);
            std::copy_n(std::array{place.x, place.y, place.z}.begin(), 3, positions + 3 * i);
            neighbours[i] = -1;
            if (int(i) >= atoms)
                for (const RDKit::Atom* neighbour : molecule->graph.atomNeighbors(atom))
                    neighbours[i] = int32_t(neighbour->getIdx());
        }
        return all;
    });
}

int32_t kv_aromatic(const int32_t* numbers, int32_t length, int32_t* bonds, int32_t capacity)
{
    return answered([&] {
        const auto molecule = bonds ? read(numbers, length) : std::nullopt;
        const auto count = molecule ? int32_t(molecule->graph.getNumBonds()) : 0;
        if (count > capacity)
            return 0;
        for (int32_t i = 0; i < count; ++i)
            bonds[i] = molecule->graph.getBondWithIdx(unsigned(i))->getIsAromatic();
        return count;
    });
}
