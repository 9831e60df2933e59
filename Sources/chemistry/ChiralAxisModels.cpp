/*
 * Computes spatial models of three chiral molecules and reads their handedness from a few landmark
 * points. `axis` judges two groups at the ends of an axis, `helicity` a row of points along a
 * stair. `examples` builds each model once, adds its mirror image, and names both by what these
 * functions find. The landmarks are picked by atom index, so the order in which the builders add
 * atoms matters.
 */
#include "chemistry/ChiralAxisModels.h"

#include <algorithm>
#include <numbers>

using namespace Qt::StringLiterals;
using std::numbers::pi;

namespace ChiralAxisModels {

namespace {

// Lengths and products up to this count as zero, so that rounding can't decide a handedness.
constexpr double nothing = 1e-6;
constexpr double ringBond = 1.4;

struct Model {
    std::vector<std::string> atoms;
    std::vector<Vector3> points;
    std::vector<MoleculeSheet::Edge> edges;

    int add(const char* atom, const Vector3& point)
    {
        atoms.emplace_back(atom);
        points.push_back(point);
        return int(atoms.size()) - 1;
    }
    void add(const char* atom, const Vector3& point, int to)
    {
        // The size before adding is the index that the new atom gets, so the edge has to be
        // written first.
        edges.push_back({to, int(atoms.size()), 1});
        add(atom, point);
    }
};

Model allene()
{
    const double bond = 1.31;
    const double side = std::sqrt(0.75); // groups stand at 120° to the axis
    Model model;
    for (const double x : {-bond, 0.0, bond})
        model.add("C", {x, 0, 0});
    model.edges = {{0, 1, 2}, {1, 2, 2}};
    // At 120° half of a bond runs along the axis and 0.866 of it across: 1.73 gives 0.865 outwards
    // and 1.498 sideways. This end's groups lie in the plane of x and y, the other end's in that
    // of x and z, a quarter turn apart.
    model.add("Cl", {-bond - 1.73 / 2, 1.73 * side, 0}, 0);
    model.add("H", {-bond - 1.08 / 2, -1.08 * side, 0}, 0);
    model.add("Cl", {bond + 1.73 / 2, 0, 1.73 * side}, 2);
    model.add("H", {bond + 1.08 / 2, 0, -1.08 * side}, 2);
    return model;
}

/// Two benzene rings, turned against each other, with groups too large to pass.
Model biaryl()
{
    Model model;
    for (const int way : {1, -1}) {
        const int first = int(model.atoms.size());
        // Atom 0 of each ring points to the middle: it lies at -2.14 + 1.4 = -0.74 in one and at
        // 0.74 in the other, which leaves 1.48 for the bond between them.
        const Vector3 center{-2.14 * way, 0, 0};
        const double twist = way == 1 ? 0 : 80 * pi / 180;
        for (int k = 0; k < 6; ++k) {
            const double angle = k * pi / 3;
            // Corner 0 joins the rings and corners 1 and 5 take the large groups, so only 2 to 4
            // carry hydrogen.
            model.add(k >= 2 && k <= 4 ? "CH" : "C",
                      center
                          + ringBond
                                * Vector3{way * std::cos(angle), std::cos(twist) * std::sin(angle),
                                          std::sin(twist) * std::sin(angle)});
            model.edges.push_back({first + k, first + (k + 1) % 6, k % 2 == 0 ? 2 : 1});
        }
        const auto outwards = [&](int atom, double distance) {
            // Puts a group on the line from the ring's middle through its atom. The distance
            // counts from the middle: 3.3 leaves 1.9 for the bond to bromine.
            return center + distance * (model.points[std::size_t(atom)] - center).unit();
        };
        model.add("Br", outwards(first + 1, 3.3), first + 1);
        model.add("Cl", outwards(first + 5, 3.14), first + 5);
    }
    // A ring with its two groups takes 8 atoms, so the second ring begins at 8.
    model.edges.push_back({0, 8, 1});
    return model;
}

/// Six benzene rings, each sharing a bond with the next, as a winding stair. Also gives the middle of each ring.
std::pair<Model, std::vector<Vector3>> helicene()
{
    const double far = std::sqrt(3); // from the axis to the middle of a ring, in bonds
    Model model;
    std::vector<Vector3> centers;
    std::array<int, 6> before{};
    for (int p = 0; p < 6; ++p) {
        const double turn = p * pi / 3;
        std::array<int, 6> ring{};
        for (int l = 0; l < 6; ++l) {
            // Corners 3 and 4 are the corners 2 and 1 of the ring before. Taking their indices
            // instead of adding atoms gives 6 + 5 · 4 = 26 carbons.
            if (p > 0 && (l == 3 || l == 4)) {
                ring[std::size_t(l)] = before[std::size_t(5 - l)];
                continue;
            }
            const double angle = l * pi / 3 + pi / 6;
            // The corner's angle about the stair's axis, measured from the middle of its ring.
            // Corner 2 gives 30° and corner 3 of the next ring -30°; with 60° between the rings
            // both mean the same place and height.
            const double around = std::atan2(std::sin(angle), std::cos(angle) + far);
            // The last ring has no next one, so its corners 1 and 2 keep their hydrogens.
            const bool shared = (l == 1 || l == 2) && p < 5;
            // The height follows the whole angle about the axis, 3.5 for a full turn. Ring middles
            // run from 0° to 300°, and taking off 150° centres the stair on zero.
            ring[std::size_t(l)] =
                model.add(shared ? "C" : "CH", {ringBond * (far * std::cos(turn) + std::cos(turn + angle)),
                                                ringBond * (far * std::sin(turn) + std::sin(turn + angle)),
                                                (turn + around - 5 * pi / 6) * 3.5 / (2 * pi)});
        }
        Vector3 sum;
        for (int m = 0; m < 6; ++m) {
            // The bond from corner 3 to 4 exists already, as the bond from 1 to 2 of the ring
            // before. Both numbers are odd, so it is double in either ring.
            if (p == 0 || m != 3)
                model.edges.push_back({ring[std::size_t(m)], ring[std::size_t((m + 1) % 6)], m % 2 == 1 ? 2 : 1});
            sum = sum + model.points[std::size_t(ring[std::size_t(m)])];
        }
        centers.push_back(1.0 / 6 * sum);
        before = ring;
    }
    return {std::move(model), std::move(centers)};
}

std::vector<Vector3> mirrored(std::vector<Vector3> points)
{
    // Turning one coordinate round makes the mirror image, which swaps the handedness and keeps
    // all distances.
    for (Vector3& point : points)
        point.z = -point.z;
    return points;
}

} // namespace

// A unit vector at right angles to both. With an axis of length 1, the length of the product is
// the sine of the angle between them, so a bond along the axis gives none.
std::optional<Vector3> transverseDirection(const Vector3& axis, const Vector3& bond)
{
    const Vector3 across = Vector3::cross(axis, bond.unit());
    const double length = across.length();
    return std::isfinite(length) && length > nothing ? std::optional(1 / length * across) : std::nullopt;
}

std::optional<QString> axis(const Vector3& near, const Vector3& far, const Vector3& nearHigh, const Vector3& farHigh)
{
    const Vector3 along = (far - near).unit();
    const auto first = transverseDirection(along, nearHigh - near);
    const auto second = transverseDirection(along, farHigh - far);
    // The sine of the turn from the near group to the far one. In the allene the directions are
    // (0, 0, 1) and (0, -1, 0), which gives 1 and so Sₐ; its mirror image gives -1. Groups in one
    // plane give 0 and no descriptor.
    const double turn = first && second ? Vector3::dot(along, Vector3::cross(*first, *second)) : 0;
    if (!std::isfinite(turn) || std::abs(turn) <= nothing)
        return std::nullopt;
    return turn > 0 ? u"Sₐ"_s : u"Rₐ"_s;
}

std::optional<QString> helicity(const std::vector<Vector3>& points)
{
    // Three steps are needed to tell a twist, and they take four points.
    if (points.size() < 4)
        return std::nullopt;
    std::vector<Vector3> steps;
    for (std::size_t i = 1; i < points.size(); ++i)
        steps.push_back((points[i] - points[i - 1]).unit());
    int sense = 0;
    for (std::size_t i = 2; i < steps.size(); ++i) {
        const double twist = Vector3::dot(steps[i], Vector3::cross(steps[i - 2], steps[i - 1]));
        const int here = twist > 0 ? 1 : -1;
        // Every three steps in a row must twist the same way, or there is no single sense. At
        // first `sense` is 0, which contradicts neither way.
        if (!std::isfinite(twist) || std::abs(twist) <= nothing || here == -sense)
            return std::nullopt;
        sense = here;
    }
    return sense > 0 ? u"P"_s : u"M"_s;
}

const std::vector<SpatialExample>& examples()
{
    static const std::vector<SpatialExample> examples = [] {
        std::vector<SpatialExample> examples;
        using Descriptor = std::optional<QString> (*)(const std::vector<Vector3>& landmarks);
        const auto addBoth = [&](const SpatialExample& base, const Model& model, const std::vector<Vector3>& landmarks,
                                 Descriptor describe) {
            for (const bool mirror : {false, true}) {
                // The landmarks are mirrored just as the atoms are, so the descriptor belongs to
                // the model that is shown. It also ends the id, which tells the two images apart.
                const auto descriptor = describe(mirror ? mirrored(landmarks) : landmarks);
                if (descriptor)
                    examples.push_back({base.id + *descriptor, base.name, base.formula, base.family, *descriptor,
                                        model.atoms, mirror ? mirrored(model.points) : model.points, model.edges});
            }
        };
        const auto aroundAxis = [](const std::vector<Vector3>& p) { return axis(p[0], p[1], p[2], p[3]); };
        const auto at = [](const Model& model, std::initializer_list<std::size_t> atoms) {
            std::vector<Vector3> points;
            for (const std::size_t atom : atoms)
                points.push_back(model.points[atom]);
            return points;
        };
        const Model propadiene = allene();
        // `axis` wants both ends first and then their groups: carbons 0 and 2, chlorines 3 and 5.
        addBoth({u"allene-"_s, u"1,3-Dichlorpropadien"_s, u"C3H2Cl2"_s, u"Allene"_s}, propadiene,
                at(propadiene, {0, 2, 3, 5}), aroundAxis);
        const Model biphenyl = biaryl();
        // Atoms 0 and 8 join the rings; 1 and 9 are the corners that carry bromine.
        addBoth({u"biaryl-"_s, u"2,2′-Dibrom-6,6′-dichlorbiphenyl"_s, u"C12H6Br2Cl2"_s, u"Biaryle"_s}, biphenyl,
                at(biphenyl, {0, 8, 1, 9}), aroundAxis);
        const auto [stair, centers] = helicene();
        addBoth({u"helicene-"_s, u"[6]Helicen"_s, u"C26H16"_s, u"Helicene"_s}, stair, centers, helicity);
        return examples;
    }();
    return examples;
}

} // namespace ChiralAxisModels
