#pragma once

#include "platform/Tasks.h"
#include "VelariUI/Appearance/Appearance.h"

#include <QImage>
#include <QQuickItem>

/// The soft light behind the studio, painted for the current appearance. It fills the window behind everything else:
///
///     StudioBackdrop { anchors.fill: parent }
///     StudioDesk { anchors.fill: parent }
class StudioBackdrop : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit StudioBackdrop(QQuickItem* parent = nullptr);

    /// How many pixels are painted for a backdrop of this size: no more than the screen has, and not too many.
    static QSize pixels(QSizeF size, double pixelsPerPoint);

signals:
    void painted();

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

    KeyedTask<Wanted> m_painting;
    VelariAppearance m_appearance; ///< that the picture was painted for
    QImage m_picture;
    qint64 m_shown = 0; ///< the cache key of what the window shows
};
