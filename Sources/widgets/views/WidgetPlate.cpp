#include "widgets/views/WidgetPlate.h"

void WidgetPlate::paint(SurfaceMesh& mesh, const VelariOutline& outline) const
{
    const Shade base = shade(VelariTheme::base(), VelariAlpha::widgetBase);
    mesh.surface(
        outline, 0, [](const SurfacePlace&) { return Shade(); }, [=](const SurfacePlace&) { return base; });
    VelariGlow::paintGlow(mesh, outline, m_light, 260);
    VelariGlassPlate::paint(mesh, outline);
}
