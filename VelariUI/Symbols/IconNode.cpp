/*
 * Draws one texture, which may be part of a larger one, as a rectangle of four vertices with
 * shaders of its own. The node keeps the texture and the rectangle, and when either is set it
 * works out the vertices again and marks what changed for the renderer. The material has only a
 * plain pointer to the texture, which the shader hands over when it is drawn. Texture and
 * rectangle can be set in either order, since nothing is worked out before there is a texture.
 */
#include "VelariUI/Symbols/IconNode.h"

#include <QSGMaterial>

#include <cstring>

namespace {

class IconMaterial : public QSGMaterial
{
public:
    // Without this flag the renderer takes the material for opaque and draws it without blending.
    IconMaterial() { setFlag(Blending); }

    QSGMaterialType* type() const override
    {
        // The address of this object is what tells the material from others, so each instance has
        // to return the same one.
        static QSGMaterialType type;
        return &type;
    }
    QSGMaterialShader* createShader(QSGRendererInterface::RenderMode) const override;
    int compare(const QSGMaterial* other) const override
    {
        // Equal keys give 0, which lets the renderer draw such icons together. The difference may
        // not fit into an int, so only its sign is returned.
        const qint64 difference =
            texture->comparisonKey() - static_cast<const IconMaterial*>(other)->texture->comparisonKey();
        return difference < 0 ? -1 : difference > 0;
    }

    QSGTexture* texture = nullptr;
};

class IconShader : public QSGMaterialShader
{
public:
    IconShader()
    {
        setShaderFileName(VertexStage, QStringLiteral(":/VelariUI/shaders/icon.vert.qsb"));
        setShaderFileName(FragmentStage, QStringLiteral(":/VelariUI/shaders/icon.frag.qsb"));
    }

    bool updateUniformData(RenderState& state, QSGMaterial*, QSGMaterial*) override
    {
        // It has to lie in memory as the shader's block does: 16 floats take 64 bytes, so the
        // opacity starts at byte 64.
        struct Uniforms {
            float matrix[16];
            float opacity;
        };
        auto& uniforms = *reinterpret_cast<Uniforms*>(state.uniformData()->data());
        // Only what changed is written, as the buffer keeps its earlier values. The result tells
        // whether it has to be uploaded again.
        if (state.isMatrixDirty())
            std::memcpy(uniforms.matrix, state.combinedMatrix().constData(), sizeof uniforms.matrix);
        if (state.isOpacityDirty())
            uniforms.opacity = state.opacity();
        return state.isMatrixDirty() || state.isOpacityDirty();
    }
    // The commit uploads what the texture still has pending, which has to happen before it is
    // sampled.
    void updateSampledImage(RenderState& state, int, QSGTexture** texture, QSGMaterial* material, QSGMaterial*) override
    {
        *texture = static_cast<IconMaterial*>(material)->texture;
        (*texture)->setFiltering(QSGTexture::Linear);
        (*texture)->commitTextureOperations(state.rhi(), state.resourceUpdateBatch());
    }
};

QSGMaterialShader* IconMaterial::createShader(QSGRendererInterface::RenderMode) const { return new IconShader; }

struct Vertex {
    float x, y;
    float u, v;
    float left, top, right, bottom; ///< of the icon in its texture
    float width, height;            ///< of the texture, in pixels
};

// Static, because QSGGeometry keeps a reference to the set. Offsets follow from the order of the
// entries, so they have to match the members of Vertex: 2, 2, 4 and 2 floats, 40 bytes together.
const QSGGeometry::AttributeSet& attributes()
{
    static const QSGGeometry::Attribute all[] = {
        QSGGeometry::Attribute::createWithAttributeType(0, 2, QSGGeometry::FloatType, QSGGeometry::PositionAttribute),
        QSGGeometry::Attribute::createWithAttributeType(1, 2, QSGGeometry::FloatType, QSGGeometry::TexCoordAttribute),
        QSGGeometry::Attribute::createWithAttributeType(2, 4, QSGGeometry::FloatType, QSGGeometry::UnknownAttribute),
        QSGGeometry::Attribute::createWithAttributeType(3, 2, QSGGeometry::FloatType, QSGGeometry::UnknownAttribute),
    };
    static const QSGGeometry::AttributeSet set{4, sizeof(Vertex), all};
    return set;
}

} // namespace

IconNode::IconNode()
{
    auto* geometry = new QSGGeometry(attributes(), 4);
    geometry->setDrawingMode(QSGGeometry::DrawTriangleStrip);
    setGeometry(geometry);
    setMaterial(new IconMaterial);
    setFlags(OwnsGeometry | OwnsMaterial);
}

void IconNode::setTexture(std::unique_ptr<QSGTexture> texture)
{
    // The material gets the new pointer first, as the next line destroys the old texture.
    static_cast<IconMaterial*>(material())->texture = texture.get();
    m_texture = std::move(texture);
    update();
    markDirty(DirtyMaterial);
}

void IconNode::setRect(const QRectF& rect)
{
    m_rect = rect;
    update();
}

void IconNode::update()
{
    if (!m_texture)
        return;
    // In an atlas the icon fills only a part. If it is 64 pixels wide and takes 0.125 of the
    // width, the whole is 512 wide.
    const QRectF part = m_texture->normalizedTextureSubRect();
    const QSizeF whole(m_texture->textureSize().width() / part.width(),
                       m_texture->textureSize().height() / part.height());
    // Screen pixels at its edges belong to it in part, and the smaller it is drawn the more of it they cover.
    constexpr double edge = 2;
    // The margin in texture coordinates: with a part of 0.125 and an icon drawn 16 wide, 2 * 0.125
    // / 16 = 0.015625, or 8 of 512 pixels. The picture thus keeps its place and scale while the
    // rectangle grows. Coordinates now reach beyond the icon, so each vertex carries its true
    // bounds too.
    const double across = edge * part.width() / m_rect.width(), down = edge * part.height() / m_rect.height();
    const QRectF drawn = m_rect.adjusted(-edge, -edge, edge, edge), seen = part.adjusted(-across, -down, across, down);
    auto* vertex = static_cast<Vertex*>(geometry()->vertexData());
    // Top left, top right, bottom left, bottom right: the order in which a strip of two triangles
    // fills the rectangle.
    for (const int corner : {0, 1, 2, 3}) {
        const bool right = corner % 2, bottom = corner / 2;
        *vertex++ = {
            float(right ? drawn.right() : drawn.left()),
            float(bottom ? drawn.bottom() : drawn.top()),
            float(right ? seen.right() : seen.left()),
            float(bottom ? seen.bottom() : seen.top()),
            float(part.left()),
            float(part.top()),
            float(part.right()),
            float(part.bottom()),
            float(whole.width()),
            float(whole.height()),
        };
    }
    markDirty(DirtyGeometry);
}
