#pragma once

#include <QColor>
#include <QQuickItem>

/// A translucent plate with an outline, for large surfaces that lie over others.
///
/// Without a graphics card all that lies below a surface is drawn anew with it. So the colour is laid in tiles, of
/// which only those change that the outline comes to or leaves.
class VelariVeil : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QRectF frame MEMBER m_frame NOTIFY changed) ///< in the item; nothing is shown of an empty one
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(QColor line MEMBER m_line NOTIFY changed) ///< at its edge
    /// A large colour may come a few pictures after the outline there, so that none of them takes long.
    Q_PROPERTY(bool unhurried MEMBER m_unhurried NOTIFY changed)

public:
    explicit VelariVeil(QQuickItem* parent = nullptr);

signals:
    void changed();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    QRectF m_frame;
    QColor m_color, m_line;
    bool m_unhurried = false;
};
