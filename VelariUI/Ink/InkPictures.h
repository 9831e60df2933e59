#pragma once

#include "VelariUI/Ink/InkScene.h"
#include "VelariUI/Ink/InkZoom.h"

#include <QElapsedTimer>
#include <QImage>
#include <QPointer>
#include <QQuickItem>
#include <QSGImageNode>
#include <QSGRectangleNode>

#include <array>
#include <limits>
#include <map>
#include <optional>

/// Ink as pictures in tiles, for windows that are drawn without a graphics card. A drawing that moves needs new
/// pictures only where it comes into view. While it is zoomed the old ones are drawn larger or smaller, and they are
/// painted anew as soon as it rests. Those of a long zoom are followed by others on the way, a few with each picture.
class InkPictures : public InkScene
{
public:
    InkPictures(QSGNode& parent, QQuickItem& item);

    void add(const InkMesh& ink) override;
    void remove(const InkMesh& ink) override;
    void replace(const InkMesh& ink, const InkMesh& other) override;
    void show(const InkView& view) override;

private:
    using Place = std::pair<int, int>; ///< column and row
    struct Tile {
        static constexpr int cells = 8; ///< in a row and in a column

        /// What came less what went in each cell since the tile was painted, so that like for like is none.
        std::array<std::size_t, cells* cells> changes = {};
        bool painted = false;
        InkTile ink;
        qint64 shown = 0;                   ///< which picture of it the node shows
        std::vector<InkCover> covers;       ///< cut out of the picture that is shown
        std::unique_ptr<QSGImageNode> node; ///< none where there is no ink, and while the drawing is being zoomed

        /// Something changes in a place, which is measured in its pixels.
        void note(const QRectF& place, std::size_t change);
        /// What has to be painted anew, in its pixels.
        QRect stale() const;
    };
    struct Tiles {
        double pixels = 0; ///< in a point of the drawing, as they are painted
        double widening = 0, opacity = 1;
        std::map<Place, Tile> all = {};

        /// Whether a drawing that is to have so many pixels in a point is at most so much smaller or larger.
        bool suit(double wanted, double smaller, double larger) const
        {
            return pixels < smaller * wanted && wanted < larger * pixels;
        }
        /// Those that a view shows, and so many pixels around it.
        QRect visible(const InkView& view, double beyond) const;
        /// Tells them what comes or goes on them.
        void note(const InkMesh& ink, bool comes);
    };
    struct Ink {
        const InkMesh* mesh;
        QRectF bounds;
    };

    std::vector<Ink>::iterator find(const InkMesh& ink);
    /// Gives whether the drawing rests, and not the hand is still zooming it.
    bool chooseScale(const InkView& view);
    void note(const InkMesh& ink, bool comes);
    void paint(const Tiles& tiles, Place place, Tile& tile) const;
    /// Paints what is missing or has changed among these, but no more than so many tiles. Gives whether that was all.
    bool paint(Tiles& tiles, const QRect& places, std::size_t most = std::numeric_limits<std::size_t>::max()) const;
    /// Shows a tile without what the covers hide of it.
    void expose(Tile& tile, std::vector<InkCover> covers);
    void showTiles(const InkView& view, const QRect& visible);
    void showZoomed(const InkView& view, const QRect& visible);
    std::unique_ptr<QSGImageNode> makeNode();

    /// Qt only knows of nodes of this kind where they lie, when a tile comes later than the drawing.
    QSGTransformNode& m_parent;
    QPointer<QQuickItem> m_item;
    QSGRectangleNode* m_all; ///< invisible, over the whole view
    QPointF m_origin;
    std::vector<Ink> m_inks; ///< the last one lies on top
    Tiles m_tiles;
    std::optional<Tiles> m_next;              ///< for a drawing that has been zoomed far
    std::unique_ptr<InkZoom> m_zoom;          ///< only while the drawing is being zoomed
    std::unique_ptr<QSGImageNode> m_zoomNode; ///< goes before what it shows

    double m_shown = 0; ///< the zoom of the latest view, in pixels too
    QElapsedTimer m_zoomed;
};
