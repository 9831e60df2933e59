/*
 * Reads configurations from where the pieces lie, and finds drawings for configurations that are
 * already known. `planarStereo` and `spatialStereo` reduce the geometry to a sign, which `cip`
 * turns into a configuration; both give none where the drawing is ambiguous. `project` stores such
 * a reading together with the way it is drawn. `illustrateStereo` starts from the marks instead
 * and looks for a projection that reads back as the same configuration.
 */
#include "chemistry/MoleculeSheet.h"
#include "chemistry/Vector3.h"
#include "platform/Plane.h"

#include <algorithm>
#include <cmath>
#include <numbers>

// How a drawing shows the way in which groups stand in space, and how that is read from it.

namespace {

constexpr double nothing = 1e-6; ///< pieces that lie closer than this lie on one another
constexpr double flat = 0.05;    ///< what stands out less could be either side

// The unit vector from one point to the other. None for points that nearly coincide, which also
// avoids dividing by almost zero.
std::optional<QPointF> direction(const QPointF& from, const QPointF& to)
{
    const QPointF way = to - from;
    const double length = plane::length(way);
    return length <= nothing ? std::nullopt : std::optional(way / length);
}

/// Whether the directions leave more than half of the plane empty.
bool onOneSide(const std::vector<Vector3>& groups)
{
    std::vector<double> angles;
    for (const Vector3& group : groups)
        angles.push_back(std::atan2(group.y, group.x));
    std::sort(angles.begin(), angles.end());
    // The first angle is added again a full turn later, so that the gap across the end of the
    // range counts too. Groups at 0°, 60° and 120° leave 240° and lie on one side; at 0°, 120° and
    // 240° no gap exceeds 120°. `front` needs at least one group.
    angles.push_back(angles.front() + 2 * std::numbers::pi);
    // The small surplus keeps a gap of exactly half a turn, as in a T, from counting because of
    // rounding.
    for (std::size_t i = 1; i < angles.size(); ++i)
        if (angles[i] - angles[i - 1] > std::numbers::pi + 1e-8)
            return true;
    return false;
}

} // namespace

/// On which side of a double bond the groups at one of its ends lie: the first of them, if there are two.
std::optional<double> MoleculeSheet::side(int atom, int other, const QPointF& axis) const
{
    std::vector<double> sides;
    for (const int group : neighbours(atom, other)) {
        const auto way = direction(points[std::size_t(atom)], points[std::size_t(group)]);
        // The cross product of two unit vectors, so the sine of the angle between group and axis;
        // its sign tells the side. Up to 0.05, about 3°, the group lies too close to the axis to
        // tell.
        const double aside = way ? axis.x() * way->y() - axis.y() * way->x() : 0;
        if (std::abs(aside) <= flat)
            return std::nullopt;
        sides.push_back(aside);
    }
    // Two groups at one end must lie on opposite sides of the axis, or the drawing contradicts a
    // flat double bond.
    if (sides.empty() || sides.size() > 2 || (sides.size() == 2 && sides[0] * sides[1] >= 0))
        return std::nullopt;
    return sides.front();
}

std::optional<MoleculeStereo> MoleculeSheet::planarStereo(int a, int b) const
{
    const auto bonds = adjacency();
    if (!bonds || a < 0 || a >= int(pieces.size()) || orderOf(a, b, *bonds) != 2)
        return std::nullopt;
    const auto axis = direction(points[std::size_t(a)], points[std::size_t(b)]);
    // Both ends are measured against the same axis from a to b, so their signs can be compared: a
    // positive product means that the two groups lie on the same side and gives 1, a negative one
    // gives 2.
    const auto near = axis ? side(a, b, *axis) : std::nullopt;
    const auto far = axis ? side(b, a, *axis) : std::nullopt;
    if (!near || !far)
        return std::nullopt;
    const Configuration configuration = cip(a, b, *near * *far > 0 ? 1 : 2);
    if (configuration == Configuration::none)
        return std::nullopt;
    return MoleculeStereo{MoleculeStereo::Type::alkene, std::nullopt, std::array{a, b}, configuration, std::nullopt};
}

std::optional<MoleculeStereo> MoleculeSheet::spatialStereo(int center, int tip, bool toward) const
{
    const auto bonds = adjacency();
    if (!bonds || center < 0 || center >= int(pieces.size()) || orderOf(center, tip, *bonds) != 1)
        return std::nullopt;
    std::vector<Vector3> groups;
    for (const int group : neighbours(center)) {
        const auto way = direction(points[std::size_t(center)], points[std::size_t(group)]);
        // A cosine above 0.999 means less than about 2.6° apart, so one bond would hide the other.
        // `way` is tested for none before this runs.
        const auto covers = [&](const Vector3& other) { return way->x() * other.x + way->y() * other.y > 0.999; };
        if (!way || std::any_of(groups.begin(), groups.end(), covers))
            return std::nullopt;
        // Only the tip leaves the plane, by one unit up or down; the other groups stay at height
        // 0.
        groups.push_back({way->x(), way->y(), group != tip ? 0.0 : toward ? 1.0 : -1.0});
    }
    if (groups.size() < 3 || groups.size() > 4 || onOneSide(groups))
        return std::nullopt;
    if (groups.size() == 3) // the hydrogen of the label stands opposite the others
        groups.push_back(-1 * (groups[0] + groups[1] + groups[2]));
    // The sign of this triple product is the handedness of the four groups. With groups at 0°,
    // 120° and 240° and the first one toward the viewer, the fourth becomes (0, 0, -1) and the
    // result is about 3.46, so 1. Pointing the same group away gives -3.46, so 2.
    const double volume =
        Vector3::dot(groups[0] - groups[3], Vector3::cross(groups[1] - groups[3], groups[2] - groups[3]));
    const Configuration configuration =
        std::abs(volume) <= flat ? Configuration::none : cip(center, std::nullopt, volume > 0 ? 1 : 2);
    if (configuration == Configuration::none)
        return std::nullopt;
    return MoleculeStereo{MoleculeStereo::Type::center, center, std::nullopt, configuration, std::nullopt};
}

// Finds the wedge whichever end is named first; the result always puts the centre before the tip.
std::optional<MoleculeSheet::DrawnWedge> MoleculeSheet::wedge(int a, int b) const
{
    for (const MoleculeStereo& mark : stereo) {
        const auto* wedge = mark.atom ? mark.wedge() : nullptr;
        if (wedge && ((mark.atom == a && wedge->tip == b) || (mark.atom == b && wedge->tip == a)))
            return DrawnWedge{*mark.atom, wedge->tip, wedge->toward};
    }
    return std::nullopt;
}

bool MoleculeSheet::project(int center, int tip, bool toward)
{
    auto mark = spatialStereo(center, tip, toward);
    if (!mark)
        return false;
    // The projection is stored with the configuration just read from it, since `setStereo` takes
    // only a mark that resolves to itself.
    mark->projection = MoleculeStereo::Wedge{tip, toward};
    return setStereo(std::move(*mark));
}

bool MoleculeSheet::project(int a, int b)
{
    auto mark = planarStereo(a, b);
    if (!mark)
        return false;
    mark->projection = MoleculeStereo::Planar();
    return setStereo(std::move(*mark));
}

void MoleculeSheet::illustrateStereo()
{
    const auto bonds = adjacency();
    if (stereo.empty() || !bonds || !valid())
        return;
    // Goes through a copy, because `setStereo` and `illustrate` replace the list of marks. `bonds`
    // stays usable, as pieces and edges don't change here.
    for (const MoleculeStereo& mark : std::vector(stereo)) {
        if (mark.atom) {
            // A centre can be given a wedge, but no piece is moved for a double bond: it gets its
            // projection only if the points already show the right configuration.
            illustrate(mark, *bonds);
        } else if (auto drawn = planarStereo((*mark.bond)[0], (*mark.bond)[1]);
                   drawn && drawn->configuration == mark.configuration) {
            drawn->projection = MoleculeStereo::Planar();
            setStereo(std::move(*drawn));
        }
    }
}

/// Draws one of the bonds of a centre out of the plane, the first that shows its configuration.
bool MoleculeSheet::illustrate(const MoleculeStereo& mark, const Bonds& bonds)
{
    const int center = *mark.atom;
    for (const auto& [tip, order] : bonds[std::size_t(center)]) {
        const auto toward = spatialStereo(center, tip, true);
        if (!toward)
            continue;
        MoleculeSheet candidate = *this;
        // Reads the bond as pointing toward the viewer first. If that gives the wanted
        // configuration it is drawn so, otherwise away, which mirrors the groups.
        if (!candidate.project(center, tip, toward->configuration == mark.configuration))
            continue;
        // Looks at the stored mark instead of relying on the mirroring. Until this holds only the
        // copy was changed, so a failed attempt leaves the sheet as it was.
        const bool shown =
            std::any_of(candidate.stereo.begin(), candidate.stereo.end(), [&](const MoleculeStereo& now) {
                return now.atom == center && now.configuration == mark.configuration;
            });
        if (shown) {
            *this = std::move(candidate);
            return true;
        }
    }
    return false;
}
