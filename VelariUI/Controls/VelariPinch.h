#pragma once

#include <QQuickItem>

/// Two fingers on a touch screen that move and zoom the view in which this stands, whatever lies below them there. What
/// the first had begun is cancelled, unless it holds on to that by `keepMouseGrab`. Touchpads tell of their own
/// fingers.
///     VelariPinch { onPinched: (way, factor, anchor) => … }
class VelariPinch : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit VelariPinch(QQuickItem* parent = nullptr);

signals:
    /// The middle between the fingers has moved, and they are so many times as far apart. All in points of the view.
    void pinched(QPointF way, double factor, QPointF anchor);

protected:
    bool eventFilter(QObject* receiver, QEvent* event) override;

private:
    struct Hand {
        QPointF middle;
        double spread = 0;
    };
    std::optional<Hand> handOf(const QTouchEvent& touch) const;
    bool mayTake(const QTouchEvent& touch) const;
    void begin(const QTouchEvent& touch);
    void follow(const QTouchEvent& touch);

    bool m_pinching = false; ///< until the last finger is lifted
    std::optional<Hand> m_hand;
};
