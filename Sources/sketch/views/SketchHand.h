#pragma once

#include <QQuickItem>

/// Where people write and draw: with a pen, a mouse or the keys. Arrow keys move a pointer of its own, Space and Return
/// put the pen down there and lift it. All places are those of the item.
class SketchHand : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double step MEMBER m_step NOTIFY stepChanged)      ///< of the arrow keys; with Shift it is one point
    Q_PROPERTY(bool taps MEMBER m_taps NOTIFY tapsChanged)        ///< a key that puts the pen down also lifts it
    Q_PROPERTY(bool pointing READ pointing NOTIFY pointerChanged) ///< the keys are in use
    Q_PROPERTY(QPointF pointer READ pointer NOTIFY pointerChanged)

public:
    explicit SketchHand(QQuickItem* parent = nullptr);
    ~SketchHand() override;

    bool pointing() const { return m_pointer.has_value(); }
    QPointF pointer() const { return m_pointer.value_or(QPointF()); }

    /// Shows where the keys would put the pen down.
    Q_INVOKABLE void aim() { point({}); }

signals:
    void pressed(QPointF place);
    void moved(QPointF place);
    void released(QPointF place);
    void takenBack();            ///< the press was none: a second finger has come, and both move the sheet
    void hovered(QPointF place); ///< without pressing
    void gone();                 ///< the pointer
    void stepChanged();
    void tapsChanged();
    void pointerChanged();

protected:
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override;
    void touchEvent(QTouchEvent* event) override;
    void hoverMoveEvent(QHoverEvent* event) override;
    void hoverLeaveEvent(QHoverEvent*) override { emit gone(); }
    void keyPressEvent(QKeyEvent* event) override;
    void focusOutEvent(QFocusEvent* event) override;

private:
    void press(QPointF place);
    void move(QPointF place);
    void release();
    std::optional<QPointF> lift();
    void point(QPointF way);

    double m_step = 19;
    bool m_taps = false;
    std::optional<QPointF> m_pen; ///< where it is down
    QPointF m_start;              ///< where it was put down
    bool m_compressing = false;   ///< what the program does with movements while nobody writes
    std::optional<QPointF> m_pointer;
};
