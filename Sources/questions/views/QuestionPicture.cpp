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

void QuestionPicture::setCovers(bool covers)
{
    if (m_covers == covers)
        return;
    m_covers = covers;
    update();
    emit coversChanged();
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
    const QSizeF whole = m_picture.size();
    QRectF place({}, m_covers ? size() : whole.scaled(size(), Qt::KeepAspectRatio));
    place.moveCenter({width() / 2, height() / 2});
    QRectF seen({}, m_covers ? size().scaled(whole, Qt::KeepAspectRatio) : whole);
    seen.moveCenter({whole.width() / 2, whole.height() / 2});
    node->setRect(place);
    node->setSourceRect(seen);
    return node;
}
