#pragma once

#include "VelariUI/Pictures/DrawnItem.h"

/// The colour of the page over a cover, from the text to where the cover is seen alone. It is a picture: without a
/// graphics card a gradient would be worked out anew whenever something moves above it.
class DashboardFade : public DrawnItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool upwards MEMBER m_upwards NOTIFY changed) ///< from a text at the bottom, otherwise from the left

public:
    explicit DashboardFade(QQuickItem* parent = nullptr);

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    bool m_upwards = false;
};
