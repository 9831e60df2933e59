/*
 * Paints an ellipse inside the bounds of its item, and paints it again whenever one of its
 * properties changes.
 */
#pragma once

#include <QPainter>
#include <QQuickPaintedItem>

/// An ellipse that fills its item.
class QuizEllipse : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor fill MEMBER m_fill NOTIFY changed)
    Q_PROPERTY(QColor edge MEMBER m_edge NOTIFY changed)
    Q_PROPERTY(double edgeWidth MEMBER m_edgeWidth NOTIFY changed)

public:
    explicit QuizEllipse(QQuickItem* parent = nullptr) : QQuickPaintedItem(parent)
    {
        setAntialiasing(true);
        connect(this, &QuizEllipse::changed, this, [this] { update(); });
    }

    void paint(QPainter* painter) override
    {
        // The pen is centred on the line it draws, so half its width would fall outside the item.
        // With an edge of 4 the ellipse moves in by 2.
        const double inset = m_edgeWidth / 2;
        painter->setPen(QPen(m_edge, m_edgeWidth));
        painter->setBrush(m_fill);
        painter->drawEllipse(boundingRect().adjusted(inset, inset, -inset, -inset));
    }

signals:
    void changed();

private:
    QColor m_fill = Qt::transparent;
    QColor m_edge;
    double m_edgeWidth = 1;
};
