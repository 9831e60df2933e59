/*
 * Turns a ball-and-stick model into flat shapes sorted for painting. The constructor moves and
 * shrinks the model once so that its balls fit into a sphere of radius 1; seen() then rotates the
 * points, projects them in perspective and sorts discs and rods by depth. Both rest on m_bond,
 * which sets ball sizes, rod widths and rod gaps, so it must stay in the same unit as the points.
 */
#include "chemistry/SpatialPicture.h"

#include "Molecules/MoleculeIsotopes.h"

#include <algorithm>
#include <limits>
#include <numbers>

namespace {

constexpr double distance = 4.2; ///< from the viewer to the middle of the molecule
const double opening = std::tan(16 * std::numbers::pi / 180);

/// In parts of a bond's length.
double relativeRadius(std::string_view atom)
{
    const std::string_view element = MoleculeIsotopes::symbol(atom);
    const auto oneOf = [&](std::initializer_list<std::string_view> some) {
        return std::find(some.begin(), some.end(), element) != some.end();
    };
    return element == "H" ? 0.16 : oneOf({"Cl", "Br", "I"}) ? 0.3 : oneOf({"Co", "Zn", "Pt"}) ? 0.34 : 0.25;
}

double medianBond(const SpatialExample& model)
{
    std::vector<double> lengths;
    for (const auto& [a, b, order] : model.edges)
        if (const double length = (model.points[std::size_t(a)] - model.points[std::size_t(b)]).length(); length > 1e-8)
            lengths.push_back(length);
    std::sort(lengths.begin(), lengths.end());
    // An even count gives the upper of the two middle lengths: 1.1, 1.1, 1.4, 1.5 gives 1.4.
    // Without a usable bond, as for a lone atom, 1 keeps the radii above zero.
    return lengths.empty() ? 1 : lengths[lengths.size() / 2];
}

// Middle of the bounding box, not the average, so a crowd of atoms on one side doesn't pull it
// over. Needs at least one point.
Vector3 middle(const std::vector<Vector3>& points)
{
    Vector3 lower = points.front();
    Vector3 upper = points.front();
    for (const Vector3& point : points) {
        lower = {std::min(lower.x, point.x), std::min(lower.y, point.y), std::min(lower.z, point.z)};
        upper = {std::max(upper.x, point.x), std::max(upper.y, point.y), std::max(upper.z, point.z)};
    }
    return 0.5 * (lower + upper);
}

} // namespace

SpatialPicture::SpatialPicture(SpatialExample model) : m_model(std::move(model))
{
    if (!m_model.valid()) {
        m_model = {};
        return;
    }
    m_bond = medianBond(m_model);
    const Vector3 center = middle(m_model.points);
    double extent = 0;
    // radius() still works in the model's own unit here, so m_bond may be divided only after this
    // loop. A lone carbon gets extent 0.25, then m_bond 4 and radius 1.
    for (std::size_t i = 0; i < m_model.points.size(); ++i)
        extent = std::max(extent, (m_model.points[i] - center).length() + radius(i));
    for (Vector3& point : m_model.points)
        point = 1 / extent * (point - center);
    m_bond /= extent;
}

double SpatialPicture::radius(std::size_t atom) const { return m_bond * relativeRadius(m_model.atoms[atom]); }

std::vector<SpatialPicture::Shape> SpatialPicture::seen(const MoleculePose& pose, const QSizeF& size) const
{
    const double scale = std::min(size.width(), size.height()) / 2 * pose.zoom / opening;
    std::vector<Vector3> places;
    for (const Vector3& point : m_model.points) {
        const QVector3D turned = pose.rotation.rotatedVector(QVector3D(float(point.x), float(point.y), float(point.z)));
        places.push_back({turned.x(), turned.y(), turned.z()});
    }
    const auto project = [&](const Vector3& point) {
        const double near = scale / (distance - point.z);
        return QPointF(size.width() / 2 + near * point.x, size.height() / 2 - near * point.y);
    };
    std::vector<Shape> shapes;
    for (std::size_t i = 0; i < places.size(); ++i)
        shapes.push_back({places[i].z, int(i), project(places[i]), {}, scale / (distance - places[i].z) * radius(i)});
    for (const auto& [first, second, order] : m_model.edges) {
        const bool behind = places[std::size_t(first)].z <= places[std::size_t(second)].z;
        const auto a = std::size_t(behind ? first : second);
        const auto b = std::size_t(behind ? second : first);
        const Vector3 way = places[b] - places[a];
        if (way.length() <= 1e-6)
            continue;
        // The rod leaves the farther ball where its surface is, and goes behind the nearer one.
        const Vector3 start = places[a] + 0.9 * radius(a) * way.unit();
        // Crossing with the line of sight lays the rods side by side in the picture. For a bond
        // almost along that line the product would nearly vanish, so another axis steps in.
        const Vector3 upright = std::abs(way.unit().z) < 0.9 ? Vector3{0, 0, 1} : Vector3{0, 1, 0};
        const Vector3 aside = Vector3::cross(way, upright).unit();
        for (int rod = 0; rod < order; ++rod) {
            // Centres the rods on the bond: two lie at -0.0625 and 0.0625 bond lengths, three at
            // -0.125, 0 and 0.125.
            const Vector3 shift = (rod - (order - 1) / 2.0) * 0.125 * m_bond * aside;
            const double depth = (start.z + places[b].z) / 2;
            // Sorts the rod after its farther ball and before its nearer one. If both are equally
            // deep, the inner max raises the upper limit to the lower one, as std::clamp requires,
            // and the rod follows both.
            shapes.push_back({std::clamp(depth, places[a].z + 1e-9, std::max(places[b].z - 1e-9, places[a].z + 1e-9)),
                              -1, project(start + shift), project(places[b] + shift),
                              2 * scale / (distance - depth) * m_bond * (order == 1 ? 0.066 : 0.043)});
        }
    }
    std::stable_sort(shapes.begin(), shapes.end(), [](const Shape& a, const Shape& b) { return a.depth < b.depth; });
    return shapes;
}
