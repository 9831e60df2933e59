#pragma once

#include "VelariUI/Ink/InkScene.h"
#include "VelariUI/Ink/InkZoom.h"

#include <QElapsedTimer>
#include <QImage>
#include <QPointer>
#include <QQuickItem>
#include <QSGImageNode>
#include <QSGRectangleNode>

#include <map>

/// Ink as pictures in tiles, for windows that are drawn without a graphics card. A drawing that moves needs new
/// pictures only where it comes into view. While it is zoomed the old ones are drawn larger or smaller, and they are
/// painted anew as soon as it rests.
class InkPictures : public InkScene
{
public:
    InkPictures(QSGNode& parent, QQuickItem& item);

    void add(const InkMesh& ink) override;
    void remove(const InkMesh& ink) override;
    void show(const InkView& view) override;

private:
    using Place = std::pair<int, int>; ///< column and row
    struct Tile {
        bool painted = false;
        std::size_t change = 0; ///< since it was painted: what came less what went, so that like for like is none
        InkTile ink;
        qint64 shown = 0;                   ///< which picture of it the node shows
        std::vector<InkCover> covers;       ///< cut out of the picture that is shown
        std::unique_ptr<QSGImageNode> node; ///< none where there is no ink, and while the drawing is being zoomed
    };
    struct Ink {
        const InkMesh* mesh;
        QRectF bounds;
    };

    void chooseScale(const InkView& view);
    /// Tells the tiles what comes or goes on them.
    void note(const InkMesh& ink, bool comes);
    void paint(Place place, Tile& tile) const;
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
    std::map<Place, Tile> m_tiles;
    std::unique_ptr<InkZoom> m_zoom;          ///< only while the drawing is being zoomed
    std::unique_ptr<QSGImageNode> m_zoomNode; ///< goes before what it shows

    double m_pixels = 0; ///< in a point of the drawing, as the tiles are painted
    double m_widening = 0, m_opacity = 1;
    double m_shown = 0; ///< the zoom of the latest view, in pixels too
    QElapsedTimer m_zoomed;
};
