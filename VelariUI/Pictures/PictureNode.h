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
    /// In so many pieces a picture can be stretched.
    static constexpr int stretchable = 9;

    /// Drawn in so many pieces, strips of it, one below the other.
    explicit PictureNode(QQuickWindow& window, int pieces = 1);

    int pieces() const { return int(m_pieces.size()); }

    void show(PictureSource source);
    /// Stretches what lies in its middle, row and column, until it has this size. Its corners stay as they are.
    void show(PictureSource source, QSizeF stretched);

    void preprocess() override;

private:
    struct Shared;
    struct Piece {
        QRectF part;  ///< of the picture
        QRectF place; ///< in pixels from the picture's corner
    };

    Piece piece(int index) const;

    QQuickWindow& m_window;
    PictureSource m_source;
    double m_pixels = 0; ///< that the picture was painted for
    QSizeF m_stretched;  ///< empty for a picture as it is
    std::shared_ptr<const Shared> m_shared;
    std::vector<QSGImageNode*> m_pieces; ///< children
};
