#pragma once

#include <QQuickPaintedItem>

class Surroundings;

/// The art behind the entry: three translucent sheets, one over the other, with light along their curved edges. It
/// fills the window and is dimmed where it would stand behind text.
class JadeReliefBackdrop : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit JadeReliefBackdrop(QQuickItem* parent = nullptr);

    /// How wide the art is drawn in a window, and whether it is dimmed there.
    struct Layout {
        double width;
        bool dimmed;
        friend bool operator==(const Layout&, const Layout&) = default;
    };
    static Layout layout(double windowWidth, bool accessibilityText);

    void paint(QPainter* painter) override;

protected:
    void componentComplete() override;

private:
    Surroundings* m_surroundings = nullptr;
};
