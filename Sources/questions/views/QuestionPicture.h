#pragma once

#include <QImage>
#include <QQuickItem>

/// Shows a picture in the middle, as large as fits or, if it is to, as covers the item without a gap.
class QuestionPicture : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QImage picture READ picture WRITE setPicture RESET removePicture NOTIFY pictureChanged)
    Q_PROPERTY(bool covers READ covers WRITE setCovers NOTIFY coversChanged) ///< and is cut at the edges

public:
    explicit QuestionPicture(QQuickItem* parent = nullptr);

    const QImage& picture() const { return m_picture; }
    void setPicture(const QImage& picture);
    void removePicture() { setPicture({}); }
    bool covers() const { return m_covers; }
    void setCovers(bool covers);

signals:
    void pictureChanged();
    void coversChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    QImage m_picture;
    bool m_covers = false;
    bool m_changed = true;
};
