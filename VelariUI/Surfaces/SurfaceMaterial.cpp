/*
 * Hands the renderer one shader pair and writes the matrix, the opacity and the size of a screen
 * pixel into its uniform block whenever the render state marks them as changed. The materials hold
 * no values of their own.
 */
#include "VelariUI/Surfaces/SurfaceMaterial.h"

#include <QSGMaterialShader>

#include <cmath>
#include <cstring>

namespace {

class SurfaceShader : public QSGMaterialShader
{
public:
    SurfaceShader()
    {
        setShaderFileName(VertexStage, QStringLiteral(":/VelariUI/shaders/surface.vert.qsb"));
        setShaderFileName(FragmentStage, QStringLiteral(":/VelariUI/shaders/surface.frag.qsb"));
    }

    bool updateUniformData(RenderState& state, QSGMaterial*, QSGMaterial*) override
    {
        struct Uniforms {
            float matrix[16];
            float opacity;
            float pixel; ///< the size of a screen pixel in the item
        };
        auto& uniforms = *reinterpret_cast<Uniforms*>(state.uniformData()->data());
        if (state.isMatrixDirty()) {
            std::memcpy(uniforms.matrix, state.combinedMatrix().constData(), sizeof uniforms.matrix);
            // The root of the determinant is the scale of a length: zoomed by 2 on a screen of
            // ratio 1.5 gives 3, so a pixel is a third of a unit.
            const float zoom = std::sqrt(std::abs(state.determinant())) * state.devicePixelRatio();
            uniforms.pixel = zoom > 0 ? 1 / zoom : 0;
        }
        if (state.isOpacityDirty())
            uniforms.opacity = state.opacity();
        return state.isMatrixDirty() || state.isOpacityDirty();
    }
};

} // namespace

// When batches are joined, only a move may be folded into the corners. A folded zoom would be
// missing from the matrix that the pixel size comes from.
SurfaceMaterial::SurfaceMaterial() { setFlag(Blending | RequiresFullMatrixExceptTranslate); }

QSGMaterialType* SurfaceMaterial::type() const
{
    static QSGMaterialType type;
    return &type;
}

QSGMaterialShader* SurfaceMaterial::createShader(QSGRendererInterface::RenderMode) const { return new SurfaceShader; }
