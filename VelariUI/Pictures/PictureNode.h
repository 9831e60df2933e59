#pragma once

#include <QImage>
#include <QQuickWindow>
#include <QSGImageNode>

#include <functional>
#include <memory>

/// What a PictureNode shows. Everything that looks the same has the same key.
struct PictureSource {
    struct Painted {
        QImage image;
        QPoint corner; ///< where the image begins, in pixels from the item's (0, 0)
    };
    using Key = std::pair<std::size_t, std::size_t>;

    Key key;
    std::function<Painted(double pixels)> paint; ///< so many in a point of the item
};

/// Shows a picture that is painted for exactly the pixels it takes on the screen, also in a view that is zoomed. All
/// that look the same share it. This is how surfaces and symbols are drawn, with and without a graphics card.
class PictureNode : public QSGNode
{
public:
    /// Drawn in so many strips, one below the other.
    explicit PictureNode(QQuickWindow& window, int strips = 1);

    int strips() const { return int(m_strips.size()); }

    void show(PictureSource source);

    void preprocess() override;

private:
    struct Shared;

    QQuickWindow& m_window;
    PictureSource m_source;
    double m_pixels = 0; ///< that the picture was painted for
    std::shared_ptr<const Shared> m_shared;
    std::vector<QSGImageNode*> m_strips; ///< children
};
