#pragma once

#include "platform/Tasks.h"
#include "VelariUI/Appearance/Appearance.h"

#include <QImage>
#include <QPainterPath>
#include <QQuickItem>

class StudioFrost;

/// The soft light behind the studio, painted for the current appearance. It fills the window behind everything else:
///
///     StudioBackdrop { anchors.fill: parent }
///     StudioDesk { anchors.fill: parent }
///
/// Under each plate of glass that reports itself it is seen as through frost. A plate does so by a StudioFrost in it,
/// as every card of the board:
///
///     VelariSatinGlass { StudioFrost { anchors.fill: parent } }
///
/// The frost follows its plate wherever that moves, and goes when the plate can't be seen.
class StudioBackdrop : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit StudioBackdrop(QQuickItem* parent = nullptr);

    /// How many pixels are painted for a backdrop of this size: no more than the screen has, and not too many.
    static QSize pixels(QSizeF size, double pixelsPerPoint);

    void add(StudioFrost& frost) { m_frosts.append(&frost); }
    void remove(StudioFrost& frost) { m_frosts.removeOne(&frost); }

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    struct Wanted {
        VelariAppearance appearance;
        QSize pixels;
        friend bool operator==(const Wanted&, const Wanted&) = default;
    };
    void paint();
    /// Notices in every frame where the frosts are now.
    void followFrosts();

    KeyedTask<Wanted> m_painting;
    VelariAppearance m_appearance; ///< that the picture was painted for
    QImage m_picture;
    QList<StudioFrost*> m_frosts;
    QList<QPolygonF> m_plates; ///< the frosts as they lie on the backdrop
};

/// Reports the plate of glass that it fills to the StudioBackdrop behind it, which lies beside one of its ancestors.
class StudioFrost : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    /// In place of round corners, when set.
    Q_PROPERTY(QPainterPath outline READ outline WRITE setOutline NOTIFY outlineChanged)

public:
    using QQuickItem::QQuickItem;
    ~StudioFrost() override;

    const QPainterPath& outline() const { return m_outline; }
    void setOutline(const QPainterPath& outline);

    /// The frosted form in another item; empty when nothing of it can be seen there.
    QPolygonF plateIn(const QQuickItem& backdrop) const;

signals:
    void outlineChanged();

protected:
    void componentComplete() override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    void shape();

    QPainterPath m_outline;
    QPolygonF m_plate; ///< the outline as corners
    QPointer<StudioBackdrop> m_backdrop;
};
