#include "questions/views/QuestionPicture.h"

#include <QQuickWindow>
#include <QSGImageNode>

QuestionPicture::QuestionPicture(QQuickItem* parent) : QQuickItem(parent) { setFlag(ItemHasContents); }

void QuestionPicture::setPicture(const QImage& picture)
{
    if (m_picture.cacheKey() == picture.cacheKey())
        return;
    m_picture = picture;
    m_changed = true;
    setImplicitSize(picture.width(), picture.height());
    update();
    emit pictureChanged();
}

void QuestionPicture::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    update();
}

QSGNode* QuestionPicture::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = static_cast<QSGImageNode*>(old);
    if (m_picture.isNull() || width() <= 0 || height() <= 0) {
        delete node;
        m_changed = true;
        return nullptr;
    }
    if (!node) {
        node = window()->createImageNode();
        node->setOwnsTexture(true);
        node->setFiltering(QSGTexture::Linear);
        node->setMipmapFiltering(QSGTexture::Linear);
        m_changed = true;
    }
    if (m_changed) {
        node->setTexture(window()->createTextureFromImage(m_picture, QQuickWindow::TextureHasMipmaps));
        m_changed = false;
    }
    const QRectF item({}, size()), whole({}, QSizeF(m_picture.size()));
    const auto within = [](const QRectF& place, const QSizeF& form) {
        QRectF shown({}, form.scaled(place.size(), Qt::KeepAspectRatio));
        shown.moveCenter(place.center());
        return shown;
    };
    node->setRect(m_cropped ? item : within(item, whole.size()));
    node->setSourceRect(m_cropped ? within(whole, item.size()) : whole);
    return node;
}
