/*
 * Paints glass-like surfaces by handing a SurfaceMesh functions that give the shade at a place.
 * The helpers at the top build such functions and copy what they need into them, theme colours
 * included. A paint() lays the fill, with any shadow around it, before washes and borders, since
 * these belong on top. Where opaque() is true, the glass classes leave out shadows, glows and
 * translucent layers, and panes get a flat fill, but their borders and focus rings remain.
 */
#include "VelariUI/Surfaces/GlassSurfaces.h"

#include "VelariUI/Appearance/Theme.h"

#include <cmath>

namespace {

using Place = SurfacePlace;

// The y of both is a shift of the blurred form, so reachOf() has to add its size, whatever its
// sign.
constexpr VelariLighting::ContactShadow softGlow{.radius = 9, .y = -1};
constexpr VelariLighting::ContactShadow ambientShadow{.radius = 12, .y = 6};

/// From the top left corner to the bottom right one.
SurfaceMesh::Painter gradient(const Shade& from, const Shade& to)
{
    // The shades are captured by value, as the arguments are often temporaries that are gone when
    // the mesh asks for a place.
    return [=](const Place& place) { return mixed(from, to, place.along()); };
}

SurfaceMesh::Painter plain(const Shade& shade)
{
    return [=](const Place&) { return shade; };
}

Shade lightAt(const Place& place, const QColor& color, double opacity, VelariLighting::ContactShadow spread)
{
    return shade(color, opacity * place.blurred(spread.radius, {0, spread.y}));
}

/// What the edges of a surface throw onto it.
Shade innerShadowAt(const Place& place, const QColor& color, double opacity, VelariLighting::ContactShadow shadow)
{
    // The complement of the blurred form: with an opacity of 0.48, a place where blurred() gives
    // 0.75 gets 0.12, and one where it gives 1 gets nothing.
    return shade(color, opacity * (1 - place.blurred(shadow.radius, {0, shadow.y})));
}

/// How far out a shadow can be seen.
double reachOf(VelariLighting::ContactShadow shadow) { return Place::softness * shadow.radius + std::abs(shadow.y); }

/// Shadow and glow around a glass plate.
SurfaceMesh::Painter underlight(VelariLighting::ContactShadow shadow, double strength, bool highlighted)
{
    const QColor glow = highlighted ? VelariTheme::action() : VelariTheme::brass();
    // The strength scales the shadow alone; the glow keeps its opacity however high the plate
    // hovers.
    const double glowing = highlighted ? 0.26 : 0.11, shady = 0.48 * strength;
    return [=](const Place& place) {
        return over(lightAt(place, Qt::black, shady, shadow), lightAt(place, glow, glowing, softGlow));
    };
}

/// Two wide lights whose centres lie beyond the top left and the bottom right corner.
SurfaceMesh::Painter cornerGlow(const QRectF& frame, const QColor& tint)
{
    // The half axes of each elliptical light. The height is capped at 132, so a tall pane keeps
    // its glow near the corners instead of being filled with it.
    const double width = 0.79 * frame.width(), height = std::min(0.79 * frame.height(), 132.0);
    const double strength = VelariTheme::appearance().light() ? 0.38 : 1;
    const auto light = [=](QPointF at, QPointF center, double shoulder) {
        // Distance measured in half axes: 0 is the centre and 1 the edge of the ellipse, whatever
        // the proportions of the pane.
        const double distance = std::hypot((at.x() - center.x()) / width, (at.y() - center.y()) / height);
        // Pairs of distance and opacity, with straight lines between them. At distance 0.16 and a
        // shoulder of 0.39 the light is halfway from 0.65 to 0.39, which is 0.52.
        const std::pair<double, double> stops[] = {{0, 0.65}, {0.32, shoulder}, {0.66, 0.105}, {1, 0}};
        for (int i = 1; i < 4; ++i)
            if (distance <= stops[i].first) {
                const auto [nearer, strong] = stops[i - 1];
                const auto [further, weak] = stops[i];
                return std::lerp(strong, weak, (distance - nearer) / (further - nearer));
            }
        // Beyond the last stop there is no light.
        return 0.0;
    };
    // The centres lie 0.32 of the light's height outside the frame. The edge next to a centre is
    // thus at distance 0.32, so inside the frame the light gets no stronger than its shoulder.
    const QPointF upper(frame.left() + 0.18 * frame.width(), frame.top() - 0.32 * height);
    const QPointF lower(frame.right() - 0.18 * frame.width(), frame.bottom() + 0.32 * height);
    return [=](const Place& place) {
        return over(shade(tint, strength * light(place.at, lower, 0.34)),
                    shade(tint, strength * light(place.at, upper, 0.39)));
    };
}

} // namespace

// Focus takes precedence over the highlight, so a surface with both shows the focus ring. Being
// static, it also serves VelariGlassPlate, which draws the same rim over its own fill.
void VelariGlassRim::paintRim(SurfaceMesh& mesh, const VelariOutline& outline, bool highlighted, bool focused)
{
    const QColor action = VelariTheme::action(), text = VelariTheme::text();
    if (focused)
        mesh.border(outline, VelariStroke::focus, gradient(shade(action), shade(action, 0.88)));
    else if (highlighted)
        mesh.border(outline, VelariStroke::subtle, gradient(shade(action), shade(action, 0.5)));
    else
        mesh.border(outline, VelariStroke::subtle, gradient(shade(text, 0.31), shade(text, 0.1)));
}

void VelariGlassRim::paint(SurfaceMesh& mesh, const VelariOutline& outline) const
{
    paintRim(mesh, outline, m_highlighted, m_focused);
}

void VelariGlassBackdrop::paint(SurfaceMesh& mesh, const VelariOutline& outline) const
{
    if (opaque())
        return;
    const auto shadow = contactShadow(m_lift, m_support, m_pressure);
    // The same band carries shadow and glow, so it has to be as wide as the wider of them; with
    // the smaller reach the other would end in a hard edge.
    mesh.surface(outline, std::max(reachOf(shadow), reachOf(softGlow)),
                 underlight(shadow, shadowStrength(), m_highlighted), plain(shade(VelariTheme::petrol(), 0.12)));
}

void VelariGlassPlate::paint(SurfaceMesh& mesh, const VelariOutline& outline) const
{
    const Shade solid = shade(VelariTheme::opaqueGlass());
    if (opaque()) {
        // A reach of 0 and an empty shade: nothing is painted around the plate.
        mesh.surface(outline, 0, plain({}), plain(solid));
    } else {
        const Shade material = shade(VelariTheme::opaqueGlass(), 0.82);
        const QList<QColor> tint = VelariTheme::glassTint();
        // Just the first and the last colour of the tint count here; VelariGradient also shows a
        // middle one.
        const Shade from = shade(tint.front()), to = shade(tint.back());
        const QColor base = VelariTheme::base();
        // Built from the inside out: the tint over the material, then a thin white inner edge,
        // then a wider one in the base colour, shifted the other way.
        const auto glass = [=](const Place& place) {
            const Shade tinted = over(mixed(from, to, place.along()), material);
            const Shade lit = over(innerShadowAt(place, Qt::white, 0.16, {2, 1}), tinted);
            return over(innerShadowAt(place, base, 0.48, {4, -2}), lit);
        };
        // A plate has no support or pressure of its own, so the lift alone shapes its shadow.
        const auto shadow = contactShadow(m_lift, 0, 0);
        mesh.surface(outline, std::max(reachOf(shadow), reachOf(softGlow)),
                     underlight(shadow, shadowStrength(), m_highlighted), glass);
    }
    VelariGlassRim::paintRim(mesh, outline, m_highlighted, m_focused);
}

void VelariSatinGlass::paint(SurfaceMesh& mesh, const VelariOutline& outline) const
{
    if (opaque()) {
        mesh.surface(outline, 0, plain({}), plain(shade(VelariTheme::opaqueGlass())));
    } else {
        const auto shadow = contactShadow(m_lift, m_support, m_pressure);
        const double strength = shadowStrength();
        const auto around = [=](const Place& place) {
            // Two black shadows: a fixed wide one and the contact shadow, which follows lift,
            // support and pressure. The strength dims both.
            return over(lightAt(place, Qt::black, 0.12 * strength, ambientShadow),
                        lightAt(place, Qt::black, 0.16 * strength, shadow));
        };
        const Shade base = shade(VelariTheme::base(), 0.57), light = shade(Qt::white, 0.054),
                    tint = shade(m_tint, 0.054);
        const auto satin = [=](const Place& place) {
            // Runs from -1 at the top left to 1 at the bottom right. At a quarter of the way it is
            // -0.5, which gives half of the white light; past the middle the tint takes over and
            // grows.
            const double along = 2 * place.along() - 1; // clear in the middle
            const Shade sheen = along < 0 ? light * -along : tint * along;
            return over(sheen, over(innerShadowAt(place, Qt::black, 0.13 * strength, {3, -1}), base));
        };
        mesh.surface(outline, std::max(reachOf(shadow), reachOf(ambientShadow)), around, satin);
    }
    mesh.border(outline, 0.9, gradient(shade(Qt::white, 0.2), shade(VelariTheme::text(), 0.13)));
    // Drawn on top of the thin border, which stays in place under the ring.
    if (m_focused)
        mesh.border(outline, VelariStroke::focus, plain(shade(VelariTheme::action())));
}

void VelariSmokeGlass::paint(SurfaceMesh& mesh, const VelariOutline& outline) const
{
    mesh.surface(outline, 0, plain({}), plain(shade(VelariTheme::smoke())));
    // The glow is a layer of its own on the smoke, so the opaque form merely leaves it out.
    if (!opaque())
        mesh.wash(outline, cornerGlow(outline.frame(), m_tint));

    const QColor text = VelariTheme::text();
    const Shade rim[] = {shade(m_tint),     shade(m_tint, 0.75), shade(text, 0.34),
                         shade(text, 0.29), shade(m_tint, 0.71), shade(m_tint)};
    const auto border = [&](const Place& place) {
        // Six shades make five intervals. Halfway along, the stop is 2.5, an even mix of shades 2
        // and 3. At the very end it is 5, and the limit of 4 below gives shade 5 by a full mix
        // instead of reading past the array.
        const double stop = std::clamp(place.along(), 0.0, 1.0) * 5;
        const int from = std::min(int(stop), 4);
        return mixed(rim[from], rim[from + 1], stop - from);
    };
    // A rounded outline has points at its corners alone. The finer one adds some along the
    // straight sides, at most 24 apart, as this border changes its shade several times on the way.
    mesh.border(outline.finer(24), 0.9, border);
    if (m_focused)
        mesh.border(outline, 1.8, plain(shade(VelariTheme::action())));
}

void VelariGlow::paintGlow(SurfaceMesh& mesh, const VelariOutline& outline, const QColor& color, double reach)
{
    // Fades evenly with the distance from the corner: with a reach of 200, a place 50 away has
    // 0.75 of the opacity, and from 200 on there is nothing.
    mesh.wash(outline, [&, corner = outline.frame().topRight()](const Place& place) {
        return shade(color, std::max(1 - QLineF(corner, place.at).length() / reach, 0.0));
    });
}

void VelariGlow::paint(SurfaceMesh& mesh, const VelariOutline& outline) const
{
    paintGlow(mesh, outline, m_color, m_reach);
}

void VelariGradient::paint(SurfaceMesh& mesh, const VelariOutline& outline) const
{
    // A single colour makes no gradient, so it gives way to the glass tint just as an empty list
    // does.
    const auto colors = m_colors.size() > 1 ? m_colors : VelariTheme::glassTint();
    const Shade start = shade(colors.front()), end = shade(colors.back());
    // The middle colour counts when there are exactly three. Otherwise the mean of the two ends
    // stands in, which makes both halves one even run.
    const Shade middle = colors.size() == 3 ? shade(colors[1]) : mixed(start, end, 0.5);
    mesh.surface(outline, 0, plain({}), [=](const Place& place) {
        // Each half has its own run from 0 to 1: a quarter of the way is 0.5 between start and
        // middle, three quarters is 0.5 between middle and end.
        const double along = 2 * place.along();
        return along < 1 ? mixed(start, middle, along) : mixed(middle, end, along - 1);
    });
}
