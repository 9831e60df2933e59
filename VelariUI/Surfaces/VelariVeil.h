#pragma once

#include <QColor>
#include <QQuickItem>

/// A translucent plate with an outline, for large surfaces that lie over others.
class VelariVeil : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QRectF frame MEMBER m_frame NOTIFY changed) ///< in the item; nothing is shown of an empty one
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(QColor line MEMBER m_line NOTIFY changed) ///< at its edge
    /// It moves over what lies there. Without a graphics card all of that is drawn anew where it changes, so only the
    /// parts change that it comes to or leaves, and a large colour comes a few pictures after the outline.
    Q_PROPERTY(bool moves MEMBER m_moves NOTIFY changed)

public:
    explicit VelariVeil(QQuickItem* parent = nullptr);

signals:
    void changed();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    QRectF m_frame;
    QColor m_color, m_line;
    bool m_moves = false;
};
