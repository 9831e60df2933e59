#pragma once

#include "platform/Tasks.h"
#include "VelariUI/Appearance/Appearance.h"

#include <QImage>
#include <QQuickItem>

#include <memory>

/// The soft light behind the studio, painted for the current appearance. It fills the window behind everything else:
///
///     StudioBackdrop { anchors.fill: parent }
///     StudioDesk { anchors.fill: parent }
///
/// Its picture is as large as the window, so it has one only while it is visible.
class StudioBackdrop : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    /// It is the page of the home screen: darker, with faint lines. They are painted into the same picture.
    Q_PROPERTY(bool home MEMBER m_home WRITE setHome NOTIFY homeChanged)

public:
    explicit StudioBackdrop(QQuickItem* parent = nullptr);

    /// How many pixels are painted for a backdrop of this size: no more than the screen has, and not too many.
    static QSize pixels(QSizeF size, double pixelsPerPoint);

    void setHome(bool home);

signals:
    void homeChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    /// All that a picture depends on.
    struct Look {
        VelariAppearance appearance;
        QSize pixels;
        QSizeF size;
        bool home = false;
        friend bool operator==(const Look&, const Look&) = default;
    };
    using Picture = std::shared_ptr<const QImage>;

    static Picture painted(const Look& look);
    Look look() const;
    void paint();
    void paintAtOnce();

    KeyedTask<Look> m_painting;
    VelariAppearance m_appearance; ///< that the picture was painted for
    Picture m_picture;
    bool m_home = false;
    qint64 m_shown = 0; ///< the cache key of what the window shows
};
