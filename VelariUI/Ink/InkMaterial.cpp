/*
 * Draws an InkMesh with a graphics card. Place, zoom and covers travel as uniforms that are read
 * from the view at each update, so the vertices can stay as they are when these change.
 */
#include "VelariUI/Ink/InkMaterial.h"

#include <QSGMaterialShader>

#include <cstring>

/// The uniforms as the shaders expect them.
struct InkUniforms {
    float matrix[16];
    float origin[2];
    float zoom, pixels, widening, opacity;
    // Fills up to byte 96: the fields before end at 88, and std140 begins an array of vec4 at a
    // multiple of 16.
    float unused[2];
    float covers[8][4];
    float corners[8][4];
};

class InkShader : public QSGMaterialShader
{
public:
    InkShader()
    {
        setShaderFileName(VertexStage, QStringLiteral(":/VelariUI/shaders/ink.vert.qsb"));
        setShaderFileName(FragmentStage, QStringLiteral(":/VelariUI/shaders/ink.frag.qsb"));
    }

    bool updateUniformData(RenderState& state, QSGMaterial* material, QSGMaterial*) override
    {
        const auto& ink = static_cast<const InkMaterial&>(*material);
        const InkView& view = ink.m_view;
        // A mesh at (100, 50), in a view with origin (20, 0) and zoom 2, lies at (220, 100).
        const QPointF origin = view.origin + view.zoom * ink.m_origin;
        InkUniforms uniforms{
            .origin = {float(origin.x()), float(origin.y())},
            .zoom = float(view.zoom),
            .pixels = float(state.devicePixelRatio()),
            .widening = float(view.widening),
            .opacity = float(state.opacity() * view.opacity),
        };
        std::memcpy(uniforms.matrix, state.combinedMatrix().constData(), sizeof uniforms.matrix);
        // All eight places are filled: those without a cover get half sizes of -1e6, a form that
        // no point lies in.
        for (std::size_t i = 0; i < 8; ++i)
            cover(uniforms, i, i < view.covers.size() ? view.covers[i] : InkCover{{0, 0, -2e6, -2e6}});
        std::memcpy(state.uniformData()->data(), &uniforms, sizeof uniforms);
        return true;
    }

private:
    static void cover(InkUniforms& uniforms, std::size_t i, const InkCover& form)
    {
        const QPointF center = form.frame.center();
        const QSizeF half = form.frame.size() / 2;
        const double parts[] = {center.x(), center.y(), half.width(), half.height()};
        std::copy(std::begin(parts), std::end(parts), uniforms.covers[i]);
        uniforms.corners[i][0] = float(form.radius);
    }
};

QSGMaterialType* InkMaterial::type() const
{
    // Qt tells kinds of material apart by this address, so one for all lets them share a shader.
    static QSGMaterialType type;
    return &type;
}

QSGMaterialShader* InkMaterial::createShader(QSGRendererInterface::RenderMode) const { return new InkShader; }
