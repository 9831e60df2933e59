#pragma once

#include "board/surface/CreatorBoardPicture.h"

#include <QSGMaterial>

/// How the board lies in the view that ink is drawn in, and what covers the ink there.
struct InkView {
    CreatorLayout layout;
    std::vector<CreatorSurfaceFootprint> covers; ///< the first eight count
    double widening = 0;                         ///< makes every stroke so much wider, in points of the board
    double opacity = 1;
};

/// Paints the strokes of an InkMesh. Their edges stay one screen pixel soft at any zoom, and a board that is moved or
/// zoomed needs no new mesh.
class InkMaterial : public QSGMaterial
{
public:
    /// The origin is the mesh's, on the board.
    InkMaterial(QPointF origin, const InkView& view) : m_origin(origin), m_view(view)
    {
        setFlag(Blending | NoBatching);
    }

    QSGMaterialType* type() const override;
    QSGMaterialShader* createShader(QSGRendererInterface::RenderMode) const override;
    int compare(const QSGMaterial* other) const override { return this == other ? 0 : this < other ? -1 : 1; }

private:
    friend class InkShader;
    QPointF m_origin;
    const InkView& m_view; ///< outlives the material
};
