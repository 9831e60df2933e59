#pragma once

#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Layout/Tokens.h"

#include <QQuickItem>

/// A fill of one colour with round corners, and a border of another colour on it. It takes the place of a Rectangle
/// that has such corners: without a graphics card those get gaps in a view that is zoomed, and on screens with a scale
/// such as 1.25.
class VelariPlate : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double radius MEMBER m_radius NOTIFY radiusChanged) ///< of the corners; Infinity for a capsule
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY colorChanged)
    Q_PROPERTY(QColor topColor MEMBER m_topColor NOTIFY
                   topColorChanged)                          ///< the colour at its upper edge, when it runs from there
    Q_PROPERTY(QColor line MEMBER m_line NOTIFY lineChanged) ///< none without a colour
    Q_PROPERTY(double lineWidth MEMBER m_lineWidth NOTIFY lineWidthChanged)
    Q_PROPERTY(double core MEMBER m_core NOTIFY coreChanged) ///< width of a disc in its middle: an item of its own would
                                                             ///< lie beside that, on the nearest whole pixel
    Q_PROPERTY(QColor coreColor MEMBER m_coreColor NOTIFY coreColorChanged)

public:
    explicit VelariPlate(QQuickItem* parent = nullptr);

signals:
    void radiusChanged();
    void colorChanged();
    void topColorChanged();
    void lineChanged();
    void lineWidthChanged();
    void coreChanged();
    void coreColorChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    double m_radius = VelariTheme::radius;
    QColor m_color = Qt::transparent;
    QColor m_topColor;
    QColor m_line = Qt::transparent;
    double m_lineWidth = VelariStroke::outline;
    double m_core = 0;
    QColor m_coreColor;
};
