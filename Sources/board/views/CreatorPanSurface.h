#pragma once

#include <QQuickItem>

/// The empty board under the cards, as the hand feels it: it can be pushed, made larger, and have a frame drawn on it.
/// All points and ways are those of the item.
class CreatorPanSurface : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool framing MEMBER m_framing NOTIFY framingChanged) ///< a drag draws a frame instead of pushing

public:
    explicit CreatorPanSurface(QQuickItem* parent = nullptr);

signals:
    void framingChanged();
    void panned(QPointF way);
    void zoomed(double factor, QPointF anchor);
    void framed(QRectF frame, bool finished);
    void frameCancelled();
    void doubleClicked(QPointF pointer);
    void menuRequested(QPointF pointer);

protected:
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override;
    void wheelEvent(QWheelEvent* event) override;
    bool event(QEvent* event) override;

private:
    /// What the hand that is pressed down does.
    struct Press {
        QPointF start, last;
        bool frames = false;
        bool second = false; ///< of a double click
        bool moved = false;  ///< too far for a click
    };
    bool isDrawingFrame() const { return m_press && m_press->frames; } ///< the board stays still under it

    std::optional<Press> m_press;
    bool m_framing = false;
};
