#pragma once

#include <QSGMaterial>

/// Paints the triangles of a SurfaceMesh in their own colours and keeps their edges one screen pixel soft.
class SurfaceMaterial : public QSGMaterial
{
public:
    SurfaceMaterial();

    QSGMaterialType* type() const override;
    QSGMaterialShader* createShader(QSGRendererInterface::RenderMode) const override;
    int compare(const QSGMaterial*) const override { return 0; }
};
