#pragma once

#include <QImage>
#include <QQuickItem>

/// Shows a picture as large as fits, in the middle, or cropped so that it fills the item.
class QuestionPicture : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QImage picture READ picture WRITE setPicture NOTIFY pictureChanged)

public:
    explicit QuestionPicture(QQuickItem* parent = nullptr);

    const QImage& picture() const { return m_picture; }
    void setPicture(const QImage& picture);
    void setCropped(bool cropped) { m_cropped = cropped; }

signals:
    void pictureChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    QImage m_picture;
    bool m_cropped = false;
    bool m_changed = true;
};
