#pragma once

#include <QQuickItem>

/// A panel that people move about within the item that it lies in, and resize at its corners. It keeps its place in
/// proportion when that item changes its size. What a hand does is told by whoever has its handle:
///
///     DragHandler { target: null
///         onActiveTranslationChanged: panel.move(activeTranslation)
///         onActiveChanged: if (!active) panel.settle() }
class VelariFloatingPanel : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QPointF anchor READ anchor WRITE setAnchor NOTIFY placed) ///< in parts of the free space
    Q_PROPERTY(QSizeF extent READ extent WRITE setExtent NOTIFY placed)  ///< its size where there is room for it
    Q_PROPERTY(QSizeF least MEMBER m_least)                              ///< no corner makes it smaller
    Q_PROPERTY(bool held READ held NOTIFY heldChanged)                   ///< in a hand

public:
    using QQuickItem::QQuickItem;

    QPointF anchor() const { return m_anchor; }
    void setAnchor(QPointF anchor);
    QSizeF extent() const { return m_extent; }
    void setExtent(QSizeF extent);
    bool held() const { return m_held.has_value(); }

    /// How far the hand has come since it took the panel.
    Q_INVOKABLE void move(QPointF way);
    Q_INVOKABLE void resize(Qt::Corner corner, QPointF way);
    /// The hand has let go.
    Q_INVOKABLE void settle();

    /// A frame after one of its corners was dragged. The opposite one stays where it is.
    static QRectF resized(QRectF frame, Qt::Corner corner, QPointF way, QSizeF area, QSizeF least);

signals:
    void placed();
    void heldChanged();
    void settled(); ///< by a hand, at another place or in another size

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    QSizeF area() const { return parentItem() ? parentItem()->size() : QSizeF(); }
    QRectF resting() const;
    void place();
    void hold(const QRectF& frame);

    QPointF m_anchor{1, 0};
    QSizeF m_extent{286, 220};
    QSizeF m_least{220, 132};
    std::optional<QRectF> m_held; ///< its frame meanwhile
};
