#pragma once

#include "chemistry/CoordinationGeometry.h"
#include "chemistry/SpatialExample.h"

#include <optional>
#include <span>
#include <string>

/// A metal complex that a user puts together: a metal, the sites around it, and ligands on them. It may have free
/// sites.
class CoordinationDraft
{
public:
    /// A ligand on its site. "en" holds two neighbouring ones, the lower first.
    struct Placement {
        std::string ligand;
        std::vector<int> sites;

        bool holds(int site) const;
        static const records::Description<Placement>& description();
    };

    struct Metal {
        std::string_view symbol;
        std::vector<int> oxidations; ///< that it can have here; another metal starts with the first
    };
    static std::span<const Metal> metals();
    static std::span<const std::string_view> ligands(); ///< in the order of formulas and menus

    const std::string& metal() const { return m_metal; }
    int oxidation() const { return m_oxidation; }
    CoordinationGeometry geometry() const { return m_geometry; }
    const std::vector<Placement>& placements() const { return m_placements; } ///< in the order of their first sites

    /// Keeps the oxidation number where the new metal can have it.
    void setMetal(std::string metal);
    void setOxidation(int oxidation) { m_oxidation = oxidation; }
    /// Another geometry has other sites, so it begins without ligands.
    void setGeometry(CoordinationGeometry geometry);

    std::vector<int> oxidationOptions() const;
    /// The neighbours of a site, to which "en" can reach.
    std::vector<int> partners(int site) const;

    void clear() { m_placements.clear(); }
    /// Takes the place of all ligands that are in the way. "en" needs a partner, any other ligand has none.
    bool place(const std::string& ligand, int site, std::optional<int> partner = std::nullopt);
    void remove(int site);

    /// Whether the metal can have this oxidation number. Sites may be free.
    bool valid() const;

    // What it says about itself.

    std::vector<std::string> ligandsBySite() const; ///< the ligand on each site; empty for a free one
    std::optional<int> partner(int site) const;     ///< the other site of its "en"
    QString occupancy() const;
    QString siteDescription() const; ///< for those who can't see the model
    int charge() const;
    QString formula() const;
    QString descriptor() const; ///< how the ligands stand: "cis", "Δ"
    std::optional<QString> validationIssue() const;
    /// In space, with the numbers of the free sites.
    SpatialExample preview() const;

    friend bool operator==(const CoordinationDraft& a, const CoordinationDraft& b) { return records::same(a, b); }

private:
    friend struct records::Codec<CoordinationDraft>;

    std::string m_metal = "Co";
    int m_oxidation = 3;
    CoordinationGeometry m_geometry = CoordinationGeometry::octahedral;
    std::vector<Placement> m_placements;
};

/// A draft is read by putting it together again, so that no file holds one that can't be made.
template <>
struct records::Codec<CoordinationDraft> {
    static void read(const Value& value, CoordinationDraft& into, Reader& reader);
    static void write(const CoordinationDraft& value, Writer& writer);
    static bool same(const CoordinationDraft& a, const CoordinationDraft& b);
};
