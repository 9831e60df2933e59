/*
 * Derives names, texts and a model from the current state of a draft, without changing it. Most of
 * it rests on ligandsBySite(), where an empty string marks a free site, while charge() and
 * formula() count placements, so that an "en" on two sites is one ligand. descriptor() waits until
 * validationIssue() finds nothing and then borrows the name from CoordinationModels::build().
 * preview() also works for an unfinished draft.
 */
#include "chemistry/CoordinationDraft.h"
#include "chemistry/CoordinationModels.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using CoordinationModels::Assignment;
using CoordinationModels::Family;

// What a metal complex is called, and what it looks like.

std::vector<std::string> CoordinationDraft::ligandsBySite() const
{
    std::vector<std::string> ligands(directions(m_geometry).size());
    // An "en" appears on both of its sites. The index is within range because place() checks each
    // site and setGeometry() clears the list when the number of sites may change.
    for (const Placement& placement : m_placements)
        for (const int site : placement.sites)
            ligands[std::size_t(site)] = placement.ligand;
    return ligands;
}

std::optional<int> CoordinationDraft::partner(int site) const
{
    const auto holder = std::find_if(m_placements.begin(), m_placements.end(),
                                     [site](const Placement& placement) { return placement.holds(site); });
    if (holder == m_placements.end() || holder->sites.size() < 2)
        return std::nullopt;
    return holder->sites.front() == site ? holder->sites.back() : holder->sites.front();
}

QString CoordinationDraft::occupancy() const
{
    const auto ligands = ligandsBySite();
    const auto free = std::count(ligands.begin(), ligands.end(), std::string());
    // The size is made signed before the subtraction, as count() gives a signed number. One "en"
    // on an empty octahedron reads "2 / 6 Plätze".
    return u"%1 / %2 Plätze"_s.arg(std::ptrdiff_t(ligands.size()) - free).arg(ligands.size());
}

QString CoordinationDraft::siteDescription() const
{
    const auto ligands = ligandsBySite();
    QStringList sites;
    for (int i = 0; i < int(ligands.size()); ++i) {
        // Sites count from 0 inside and from 1 in the text. The partner is asked for first, since
        // an "en" is described by its other end and not by its short name.
        const auto other = partner(i);
        const QString ligand = QString::fromStdString(ligands[std::size_t(i)]);
        sites.append(u"Platz %1 "_s.arg(i + 1)
                     + (other              ? u"Ethylendiamin, verbunden mit Platz %1"_s.arg(*other + 1)
                        : ligand.isEmpty() ? u"frei"_s
                                           : ligand));
    }
    return sites.join(u", "_s);
}

int CoordinationDraft::charge() const
{
    // Each ligand but these three counts as -1, once for each placement. Co with 3, two "en" and
    // two Cl gives 3 - 2 = 1. Free sites add nothing, and an invalid draft gives 0.
    const auto anion = [](const Placement& placement) {
        return placement.ligand != "NH3" && placement.ligand != "H2O" && placement.ligand != "en";
    };
    return valid() ? m_oxidation - int(std::count_if(m_placements.begin(), m_placements.end(), anion)) : 0;
}

QString CoordinationDraft::formula() const
{
    std::vector<std::string> ligands;
    for (const Placement& placement : m_placements)
        ligands.push_back(placement.ligand);
    return valid() ? CoordinationModels::formula(m_metal, ligands, charge()) : QString();
}

std::optional<QString> CoordinationDraft::validationIssue() const
{
    // Has to come before valid(), which is false for an unknown metal too and would lead to the
    // hint about the oxidation number.
    if (oxidationOptions().empty())
        return u"Wähle ein unterstütztes Metall."_s;
    if (!valid())
        return u"Prüfe die Oxidationszahl des Metalls."_s;
    const auto ligands = ligandsBySite();
    const auto free = std::count(ligands.begin(), ligands.end(), std::string());
    if (free == 0)
        return std::nullopt;
    return free == 1 ? u"Ein Platz ist noch frei."_s : u"Noch %1 freie Plätze."_s.arg(free);
}

/// The complex stands as one of a known family does: its bridges, or else the ligands of the rarer of two kinds, in
/// place of that family's.
QString CoordinationDraft::descriptor() const
{
    if (validationIssue())
        return u"Unvollständig"_s;
    const QString plain = title(m_geometry);
    std::map<std::string, Assignment> kinds;
    for (const Placement& placement : m_placements)
        kinds[placement.ligand].push_back(placement.sites);
    // Only the name is taken from the family's model, so its metal and ligands needn't match those
    // of the draft.
    const auto named = [&](Family family, const Assignment& sites) {
        const auto model = CoordinationModels::build(family, sites);
        return model ? model->descriptor : plain;
    };
    const bool octahedral = m_geometry == CoordinationGeometry::octahedral;
    // contains() keeps the [] from adding an empty "en", which would count as a second kind in
    // kinds.size() below.
    const std::size_t bridges = kinds.contains("en") ? kinds["en"].size() : 0;
    if (octahedral && bridges == 3)
        return named(Family::chelate, kinds["en"]);
    if (m_geometry == CoordinationGeometry::tetrahedral || kinds.size() != 2
        || (bridges != 0 && !(octahedral && bridges == 2)))
        return plain;

    // All sites are taken here, so the ligands fall into exactly two lists. With two bridges the
    // sites of "en" form the first and the two remaining sites the other.
    const std::string first = bridges != 0 ? "en" : m_placements.front().ligand;
    std::vector<int> those;
    std::vector<int> others;
    for (int site = 0; const std::string& ligand : ligandsBySite())
        (ligand == first ? those : others).push_back(site++);
    // With three of each kind either list would do, because the sites opposite a "fac" set are
    // "fac" again, and those left by a "mer" set are "mer". A single odd ligand can stand in only
    // one way and gets the plain name.
    const std::vector<int>& rarer = bridges != 0 || others.size() < those.size() ? others : those;
    const std::vector<int>& rest = &rarer == &those ? others : those;
    if (rarer.size() < 2 || rarer.size() > 3)
        return plain;
    Assignment sites;
    // The rarer kind goes last, where the families list their Cl. With Cl on 0 and 1 and NH3
    // elsewhere, the order is 2, 3, 4, 5, 0, 1, and cobaltFour answers "trans".
    for (const auto* list : {&rest, &rarer})
        for (const int site : *list)
            sites.push_back({site});
    return named(rarer.size() == 3 ? Family::cobaltThree : octahedral ? Family::cobaltFour : Family::platinum, sites);
}

SpatialExample CoordinationDraft::preview() const
{
    const auto at = directions(m_geometry);
    SpatialExample model{u"coord-draft"_s, u"Eigener Metallkomplex"_s,
                         formula(),        u"Koordination · "_s + title(m_geometry),
                         descriptor(),     {oxidationOptions().empty() ? "?" : m_metal},
                         {Vector3()},      {}};
    // The metal is atom 0 and site i is atom i + 1, taken or free. All sites are added before any
    // carbon so that this holds; free ones show their number and get no edge.
    model.points.insert(model.points.end(), at.begin(), at.end());
    for (std::size_t i = 0; i < at.size(); ++i)
        model.atoms.push_back(std::to_string(i + 1));
    for (const auto& [ligand, sites] : m_placements) {
        for (const int site : sites) {
            model.atoms[std::size_t(site) + 1] = ligand == "en" ? "NH2" : ligand;
            model.edges.push_back({0, site + 1, 1});
        }
        if (ligand != "en")
            continue;
        // Carbons go behind the sites. The first "en" of an octahedron, on 0 and 2, has its
        // nitrogens at 1 and 3 and its carbons at 7 and 8, joined as 1-7, 7-8 and 8-3.
        const int carbon = int(model.atoms.size());
        for (const Vector3& point : CoordinationModels::bridge(at[std::size_t(sites[0])], at[std::size_t(sites[1])])) {
            model.atoms.emplace_back("CH2");
            model.points.push_back(point);
        }
        model.edges.push_back({sites[0] + 1, carbon, 1});
        model.edges.push_back({carbon, carbon + 1, 1});
        model.edges.push_back({carbon + 1, sites[1] + 1, 1});
    }
    return model;
}
