#pragma once

#include <QSGGeometryNode>
#include <QSGTexture>

#include <memory>

/// A picture of one colour that keeps its form however small it is drawn.
class IconNode : public QSGGeometryNode
{
public:
    IconNode();

    void setTexture(std::unique_ptr<QSGTexture> texture);
    void setRect(const QRectF& rect);

private:
    void update();

    std::unique_ptr<QSGTexture> m_texture;
    QRectF m_rect;
};
