#pragma once

#include <QRectF>
#include <QSGMaterial>

#include <vector>

/// Something that covers ink in a view: a rectangle with round corners.
struct InkCover {
    QRectF frame;
    double radius = 0;

    bool operator==(const InkCover&) const = default;
};

/// How a drawing lies in the view that shows it, and what covers it there.
struct InkView {
    QSizeF size;    ///< of the view
    QPointF origin; ///< where the drawing's (0, 0) lies in it
    double zoom = 1;
    std::vector<InkCover> covers = {}; ///< the first eight count
    double widening = 0;               ///< makes every stroke reach so much further, in points of the drawing
    double opacity = 1;
};

/// Paints the strokes of an InkMesh. Their edges stay one screen pixel soft at any zoom, and a drawing that is moved or
/// zoomed needs no new mesh.
class InkMaterial : public QSGMaterial
{
public:
    /// The origin is the mesh's, in the drawing.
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
