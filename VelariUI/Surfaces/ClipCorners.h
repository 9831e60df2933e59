#pragma once

#include "VelariUI/Pictures/DrawnItem.h"

/// Takes out of a picture with premultiplied colours what lies in a frame with round corners, or else what lies beyond
/// it. All is measured in its pixels.
void cutRound(QImage& picture, const QRectF& frame, double radius, bool within);

/// Rounds corners where there is no graphics card to do it. VelariClip has one behind its content, which keeps what is
/// there, and one above, which gives it back:
///
///     ClipCorners { id: behind; … }
///     Image { … }
///     ClipCorners { below: behind; … }
class ClipCorners : public DrawnItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double radius MEMBER m_radius NOTIFY changed)
    Q_PROPERTY(ClipCorners* below MEMBER m_below NOTIFY changed)

public:
    /// What is seen in each corner, with its place on the screen.
    using Kept = std::array<std::pair<QPoint, QImage>, 4>;

    using DrawnItem::DrawnItem;

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    double m_radius = 0;
    ClipCorners* m_below = nullptr;
    const std::shared_ptr<Kept> m_kept = std::make_shared<Kept>();
};
