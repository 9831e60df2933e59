/*
 * Edits a metal complex under construction and carries it to and from a document. The setters may
 * leave a metal with an oxidation number it can't have, which valid() tells, while place() refuses
 * a ligand that can't stand where it is asked to. No site gets two holders, because place() first
 * calls remove() for each site it needs. Reading goes through Stored, plain fields without rules,
 * and then through the same place(), so a document has to meet the rules that hold for any other
 * caller.
 */
#include "chemistry/CoordinationDraft.h"

#include <algorithm>
#include <array>
#include <set>

namespace {

/// What a document holds of a draft.
struct Stored {
    int version = 1;
    std::string metal;
    int oxidation = 0;
    CoordinationGeometry geometry{};
    std::vector<CoordinationDraft::Placement> placements;

    static const records::Description<Stored>& description();
};

const records::Description<Stored>& Stored::description()
{
    static const records::Description<Stored> fields{
        records::field<&Stored::version>("version"),       records::field<&Stored::metal>("metal"),
        records::field<&Stored::oxidation>("oxidation"),   records::field<&Stored::geometry>("geometry"),
        records::field<&Stored::placements>("placements"),
    };
    return fields;
}

} // namespace

// The order of the numbers counts: setMetal() falls back on the first. The array is static, so the
// span stays good after the return.
std::span<const CoordinationDraft::Metal> CoordinationDraft::metals()
{
    static const std::array<Metal, 8> metals = {{{"Co", {2, 3}},
                                                 {"Pt", {2, 4}},
                                                 {"Zn", {2}},
                                                 {"Fe", {2, 3}},
                                                 {"Ni", {2}},
                                                 {"Cu", {1, 2}},
                                                 {"Cr", {2, 3}},
                                                 {"Pd", {2, 4}}}};
    return metals;
}

// A name added here also has to go into the list in CoordinationModels::formula(), which leaves
// out ligands it doesn't know. charge() takes it for an anion unless it is named there as neutral.
std::span<const std::string_view> CoordinationDraft::ligands()
{
    static constexpr std::string_view ligands[] = {"NH3", "H2O", "en", "Cl", "Br", "F", "I", "OH"};
    return ligands;
}

bool CoordinationDraft::Placement::holds(int site) const
{
    return std::find(sites.begin(), sites.end(), site) != sites.end();
}

// Empty for a metal that isn't in the table, which makes valid() false whatever the number.
std::vector<int> CoordinationDraft::oxidationOptions() const
{
    const auto all = metals();
    const auto found =
        std::find_if(all.begin(), all.end(), [&](const Metal& metal) { return metal.symbol == m_metal; });
    return found == all.end() ? std::vector<int>() : found->oxidations;
}

bool CoordinationDraft::valid() const
{
    const auto options = oxidationOptions();
    return std::find(options.begin(), options.end(), m_oxidation) != options.end();
}

// Coming from Co with 3, Fe keeps the 3, while Cu, which has 1 and 2, starts with 1. An unknown
// metal is stored as it is and leaves the number alone.
void CoordinationDraft::setMetal(std::string metal)
{
    m_metal = std::move(metal);
    if (const auto options = oxidationOptions(); !valid() && !options.empty())
        m_oxidation = options.front();
}

void CoordinationDraft::setGeometry(CoordinationGeometry geometry)
{
    // Placements are site numbers, which could mean another direction or none at all in a
    // different geometry. Setting the same geometry again keeps them.
    if (geometry != m_geometry)
        m_placements.clear();
    m_geometry = geometry;
}

std::vector<int> CoordinationDraft::partners(int site) const
{
    const auto sites = directions(m_geometry);
    std::vector<int> partners;
    if (site < 0 || site >= int(sites.size()))
        return partners;
    // Neighbours stand at right angles, and the exact comparison works because octahedral and
    // square directions hold only 0, 1 and -1. Site 0 of an octahedron gets 2, 3, 4 and 5; the
    // opposite site 1 gives -1. In a tetrahedron no product is 0, so "en" finds no partner there.
    for (int other = 0; other < int(sites.size()); ++other)
        if (Vector3::dot(sites[std::size_t(site)], sites[std::size_t(other)]) == 0)
            partners.push_back(other);
    return partners;
}

bool CoordinationDraft::place(const std::string& ligand, int site, std::optional<int> partner)
{
    // All checks come before the first change, so a refused call leaves the draft as it was.
    const auto known = ligands();
    if (std::find(known.begin(), known.end(), ligand) == known.end() || site < 0
        || site >= int(directions(m_geometry).size()) || partner.has_value() != (ligand == "en"))
        return false;
    std::vector<int> sites = {site};
    if (partner) {
        const auto reached = partners(site);
        if (std::find(reached.begin(), reached.end(), *partner) == reached.end())
            return false;
        sites.push_back(*partner);
        std::sort(sites.begin(), sites.end());
    }
    // An "en" in the way goes as a whole: Cl put on site 0 also frees site 2 if one "en" held
    // both.
    for (const int taken : sites)
        remove(taken);
    m_placements.push_back({ligand, std::move(sites)});
    // Makes the list independent of the order of placing, so that same() can compare two drafts
    // entry by entry.
    std::stable_sort(m_placements.begin(), m_placements.end(),
                     [](const Placement& a, const Placement& b) { return a.sites.front() < b.sites.front(); });
    return true;
}

void CoordinationDraft::remove(int site)
{
    std::erase_if(m_placements, [site](const Placement& placement) { return placement.holds(site); });
}

const records::Description<CoordinationDraft::Placement>& CoordinationDraft::Placement::description()
{
    static const records::Description<Placement> fields{
        records::field<&Placement::ligand>("ligand"),
        records::field<&Placement::sites>("sites"),
    };
    return fields;
}

void records::Codec<CoordinationDraft>::read(const Value& value, CoordinationDraft& into, Reader& reader)
{
    Stored stored;
    reader.read(value, stored);
    if (stored.version != 1)
        reader.refuse("Ungültige Koordinationsgeometrie oder Version");
    CoordinationDraft draft;
    // Set directly, because setMetal() would replace a wrong oxidation number where valid() is to
    // find it. The geometry has to be there before the loop, as place() checks sites against it.
    draft.m_metal = stored.metal;
    draft.m_oxidation = stored.oxidation;
    draft.m_geometry = stored.geometry;
    if (!draft.valid())
        reader.refuse("Unbekanntes Metall oder ungültige Oxidationszahl");
    // place() would push out an earlier ligand on the same site, so doubles have to be found here.
    std::set<int> taken;
    for (const auto& [ligand, sites] : stored.placements) {
        const bool free = std::none_of(sites.begin(), sites.end(), [&](int site) { return taken.contains(site); });
        const auto partner = ligand == "en" && sites.size() == 2 ? std::optional(sites.back()) : std::nullopt;
        // The number of sites is checked before sites.front() is read, as a stored list may be
        // empty. An "en" on 0 and 1 has the right number, but place() refuses it, since these
        // sites are opposite.
        if (!free || sites.size() != (ligand == "en" ? 2u : 1u) || !draft.place(ligand, sites.front(), partner))
            reader.refuse("Ungültige oder doppelte Ligandenposition");
        taken.insert(sites.begin(), sites.end());
    }
    into = std::move(draft);
}

void records::Codec<CoordinationDraft>::write(const CoordinationDraft& value, Writer& writer)
{
    if (!value.valid())
        writer.refuse("Ungültiger Metallkomplex");
    writer.write(Stored{1, value.m_metal, value.m_oxidation, value.m_geometry, value.m_placements});
}

bool records::Codec<CoordinationDraft>::same(const CoordinationDraft& a, const CoordinationDraft& b)
{
    return a.m_metal == b.m_metal && a.m_oxidation == b.m_oxidation && a.m_geometry == b.m_geometry
           && Codec<std::vector<CoordinationDraft::Placement>>::same(a.m_placements, b.m_placements);
}
