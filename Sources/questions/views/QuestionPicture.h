#pragma once

#include "platform/Tasks.h"

#include <QImage>
#include <QQuickItem>

#include <functional>

/// Shows a picture in the middle, as large as fits or, if it is to, as covers the item without a gap.
///
/// Once it rests, a copy takes its place with just the pixels it has on the screen: nothing makes it smaller as well,
/// and without a graphics card it is drawn anew whenever something changes above or below it, where smoothing it each
/// time would take longer than all else.
///
/// It can have round corners, without a graphics card as soon as there is a copy. That spares a clip around it the
/// work:
///
///     VelariClip { id: clip; cuts: !picture.rounded; QuestionPicture { id: picture; radius: clip.radius; … } }
class QuestionPicture : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QImage picture READ picture WRITE setPicture RESET removePicture NOTIFY pictureChanged)
    Q_PROPERTY(bool opaque READ isOpaque NOTIFY pictureChanged)              ///< there is one that hides all behind it
    Q_PROPERTY(bool covers READ covers WRITE setCovers NOTIFY coversChanged) ///< and is cut at the edges
    Q_PROPERTY(bool keepsTop READ keepsTop WRITE setKeepsTop NOTIFY coversChanged) ///< and not at the upper one
    Q_PROPERTY(double radius READ radius WRITE setRadius NOTIFY roundedChanged)    ///< of the corners
    Q_PROPERTY(bool rounded READ isRounded NOTIFY roundedChanged)                  ///< it has these corners now

public:
    explicit QuestionPicture(QQuickItem* parent = nullptr);

    const QImage& picture() const { return m_picture; }
    void setPicture(const QImage& picture);
    void removePicture() { setPicture({}); }
    bool isOpaque() const { return !m_picture.isNull() && !m_picture.hasAlphaChannel(); }
    bool covers() const { return m_covers; }
    void setCovers(bool covers);
    bool keepsTop() const { return m_keepsTop; }
    void setKeepsTop(bool keepsTop);
    double radius() const { return m_radius; }
    void setRadius(double radius);
    bool isRounded() const;

signals:
    void pictureChanged();
    void coversChanged();
    void roundedChanged();

protected:
    /// For whoever can read the picture anew: while the copy is shown, it is all that is kept in memory.
    void setReader(std::function<void()> read) { m_read = std::move(read); }

    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    class Node;
    /// How a copy was made.
    struct Fit {
        bool covers = false, keepsTop = false;
        QSize pixels;
        QSizeF size; ///< of the item
        friend bool operator==(const Fit&, const Fit&) = default;
    };

    bool hasCard() const; ///< that draws it
    QRectF place() const; ///< of the picture in the item
    QRectF part() const;  ///< of the picture, that is seen
    void fit(const Fit& wanted);

    QImage m_picture;
    bool m_covers = false;
    bool m_keepsTop = false;
    double m_radius = 0;
    KeyedTask<Fit> m_fitting;
    Fit m_fit; ///< of the copy
    QImage m_copy;
    std::function<void()> m_read;
    bool m_onlyCopy = false; ///< the copy has taken the picture's place
};
