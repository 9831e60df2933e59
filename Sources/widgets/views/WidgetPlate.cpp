#include "widgets/views/WidgetPlate.h"

#include <QQuickWindow>
#include <QSGRendererInterface>

void WidgetPlate::paint(SurfaceMesh& mesh, const VelariOutline& outline) const
{
    const Shade base = shade(VelariTheme::base(), VelariAlpha::widgetBase);
    mesh.surface(
        outline, 0, [](const SurfacePlace&) { return Shade(); }, [=](const SurfacePlace&) { return base; });
    VelariGlow::paintGlow(mesh, outline, m_light, 260);
    VelariGlassPlate::paint(mesh, outline);
}

int WidgetPlate::strips() const
{
    // Without a graphics card Qt spreads what is higher over several threads wherever something moves above it, and
    // waking those takes longer than the work.
    constexpr int pixels = 45;
    if (window()->rendererInterface()->graphicsApi() != QSGRendererInterface::Software)
        return 1;
    return std::max(int(height() * window()->effectiveDevicePixelRatio()) / pixels, 1);
}
