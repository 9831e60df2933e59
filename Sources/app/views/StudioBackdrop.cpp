#include "app/views/StudioBackdrop.h"

#include "board/layout/Rectangles.h"
#include "platform/Worker.h"
#include "SceneCore/brindor_scene.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Surfaces/Outline.h"

#include <QCoroTimer>
#include <QQuickWindow>
#include <QSGGeometryNode>
#include <QSGImageNode>
#include <QSGTextureMaterial>

using namespace std::chrono_literals;

namespace {

QImage ambience(const VelariPalette& palette, QSize pixels)
{
    QImage picture(pixels, QImage::Format_RGBX8888);
    const BREPalette colors{palette.base, palette.ambient, palette.reflected, palette.warm};
    const bool painted = bre_render_ambience(quint32(pixels.width()), quint32(pixels.height()), colors, picture.bits(),
                                             size_t(picture.sizeInBytes()));
    return painted ? picture : QImage();
}

/// Pictures are painted one after another, apart from what people see move.
Worker& painter()
{
    static Worker worker;
    return worker;
}

QPolygonF roundedPlate(const QRectF& frame)
{
    const auto outline = VelariOutline::rounded(frame, VelariTheme::radius);
    QPolygonF polygon;
    for (size_t i = 0; i < outline.size(); ++i)
        polygon.append(outline.at(i, 0));
    return polygon;
}

/// Draws the plates as parts of a picture that fills the size.
QSGGeometry* plateGeometry(const QList<QPolygonF>& plates, QSizeF size)
{
    QList<QPointF> corners; // of triangles
    for (const QPolygonF& plate : plates) {
        const QPointF center = plate.boundingRect().center();
        for (qsizetype i = 0; i < plate.size(); ++i)
            corners << center << plate[i] << plate[(i + 1) % plate.size()];
    }
    auto* geometry = new QSGGeometry(QSGGeometry::defaultAttributes_TexturedPoint2D(), int(corners.size()));
    geometry->setDrawingMode(QSGGeometry::DrawTriangles);
    auto* vertex = geometry->vertexDataAsTexturedPoint2D();
    for (const QPointF corner : corners)
        vertex++->set(float(corner.x()), float(corner.y()), float(corner.x() / size.width()),
                      float(corner.y() / size.height()));
    return geometry;
}

class BackdropNode : public QSGNode
{
public:
    explicit BackdropNode(QQuickWindow& window) : m_window(window), m_picture(window.createImageNode())
    {
        m_picture->setOwnsTexture(true);
        m_picture->setFiltering(QSGTexture::Nearest);
        appendChildNode(m_picture);
        m_frost.setFlag(OwnedByParent, false);
        m_frost.setFlag(OwnsGeometry);
        m_frost.setMaterial(&m_glass);
        m_glass.setFiltering(QSGTexture::Linear);
    }
    ~BackdropNode() override { removeAllChildNodes(); }

    void show(const QImage& picture, const QRectF& place)
    {
        if (m_shown != picture.cacheKey()) {
            m_shown = picture.cacheKey();
            m_picture->setTexture(m_window.createTextureFromImage(picture));
            // A small picture that is drawn large is as soft as a blurred one.
            const QSize small = (picture.size() / 8).expandedTo({1, 1});
            m_blurred.reset(m_window.createTextureFromImage(
                picture.scaled(small, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)));
            m_glass.setTexture(m_blurred.get());
            m_frost.markDirty(DirtyMaterial);
        }
        m_picture->setRect(place);
    }

    void frost(const QList<QPolygonF>& plates, QSizeF size)
    {
        m_frost.setGeometry(plateGeometry(plates, size));
        m_frost.markDirty(DirtyGeometry);
        if (plates.isEmpty() && m_frost.parent())
            removeChildNode(&m_frost);
        else if (!plates.isEmpty() && !m_frost.parent())
            appendChildNode(&m_frost);
    }

private:
    QQuickWindow& m_window;
    qint64 m_shown = 0;
    QSGImageNode* m_picture;
    std::unique_ptr<QSGTexture> m_blurred;
    QSGOpaqueTextureMaterial m_glass;
    QSGGeometryNode m_frost;
};

} // namespace

StudioBackdrop::StudioBackdrop(QQuickItem* parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, &StudioBackdrop::paint);
}

QSize StudioBackdrop::pixels(QSizeF size, double pixelsPerPoint)
{
    constexpr double most = 4'000'000;
    const double factor = std::min(std::sqrt(most / std::max(size.width() * size.height(), 1.0)), pixelsPerPoint);
    return QSize(int(size.width() * factor), int(size.height() * factor)).expandedTo({1, 1});
}

void StudioBackdrop::paint()
{
    update();
    if (!window())
        return;
    const Wanted wanted{VelariTheme::appearance(), pixels(size(), window()->effectiveDevicePixelRatio())};
    const bool resized = !m_picture.isNull() && m_appearance == wanted.appearance;
    m_painting.start(wanted, [this, wanted, resized](std::stop_token stopped) -> QCoro::Task<> {
        const QCoro::Task<> settled = QCoro::sleepFor(resized ? 120ms : 0ms);
        co_await settled;
        if (stopped.stop_requested())
            co_return;
        const auto painting = painter().run([wanted, stopped] {
            return stopped.stop_requested() ? QImage() : ambience(wanted.appearance.palette(), wanted.pixels);
        });
        const QImage picture = co_await painting;
        if (stopped.stop_requested() || picture.isNull())
            co_return;
        m_picture = picture;
        m_appearance = wanted.appearance;
        update();
    });
}

void StudioBackdrop::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    paint();
}

void StudioBackdrop::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemSceneChange && data.window)
        connect(data.window, &QQuickWindow::afterAnimating, this, &StudioBackdrop::followFrosts);
    if (change == ItemSceneChange || change == ItemDevicePixelRatioHasChanged)
        paint();
}

void StudioBackdrop::followFrosts()
{
    QList<QPolygonF> plates;
    for (const StudioFrost* frost : m_frosts)
        if (const QPolygonF plate = frost->plateIn(*this); !plate.isEmpty())
            plates.append(plate);
    if (plates == m_plates)
        return;
    m_plates = plates;
    update();
}

QSGNode* StudioBackdrop::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = old ? static_cast<BackdropNode*>(old) : new BackdropNode(*window());
    // Dark light behind a light page would be worse than none.
    const VelariAppearance appearance = VelariTheme::appearance();
    if (!m_picture.isNull() && m_appearance.scheme() == appearance.scheme()) {
        node->show(m_picture, boundingRect());
    } else {
        QImage plain(1, 1, QImage::Format_RGB32);
        plain.fill(appearance.base());
        node->show(plain, boundingRect());
    }
    node->frost(m_plates, size());
    return node;
}

StudioFrost::~StudioFrost()
{
    if (m_backdrop)
        m_backdrop->remove(*this);
}

void StudioFrost::componentComplete()
{
    QQuickItem::componentComplete();
    for (const QQuickItem* item = this; item->parentItem() && !m_backdrop; item = item->parentItem())
        for (QQuickItem* sibling : item->parentItem()->childItems())
            if (auto* backdrop = qobject_cast<StudioBackdrop*>(sibling))
                m_backdrop = backdrop;
    if (m_backdrop)
        m_backdrop->add(*this);
}

void StudioFrost::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    shape();
}

void StudioFrost::setOutline(const QPainterPath& outline)
{
    if (m_outline == outline)
        return;
    m_outline = outline;
    shape();
    emit outlineChanged();
}

void StudioFrost::shape() { m_plate = m_outline.isEmpty() ? roundedPlate(boundingRect()) : m_outline.toFillPolygon(); }

QPolygonF StudioFrost::plateIn(const QQuickItem& backdrop) const
{
    if (!isVisible() || size().isEmpty())
        return {};
    for (const QQuickItem* item = this; item; item = item->parentItem())
        if (item->opacity() == 0)
            return {};
    const QPolygonF plate = itemTransform(const_cast<QQuickItem*>(&backdrop), nullptr).map(m_plate);
    return touches(plate.boundingRect(), backdrop.boundingRect()) ? plate : QPolygonF();
}
