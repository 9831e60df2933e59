#pragma once

#include "VelariUI/Surfaces/GlassSurfaces.h"

/// What a widget stands on: glass with a light of its colour in the corner. It is one picture, because all of it is
/// drawn anew wherever another widget is dragged over it.
class WidgetPlate : public VelariGlassPlate
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor light MEMBER m_light NOTIFY changed)

protected:
    void paint(SurfaceMesh& mesh, const VelariOutline& outline) const override;
    int strips() const override;

private:
    QColor m_light;
};
