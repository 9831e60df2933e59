#pragma once

#include "VelariUI/Pictures/DrawnItem.h"

#include <QColor>

/// Small crosses between the places of the widget board, which it fills. They also stand at its edges, beside the
/// widgets.
class WidgetMarks : public DrawnItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int columns MEMBER m_columns NOTIFY changed)
    Q_PROPERTY(int rows MEMBER m_rows NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)

public:
    using DrawnItem::DrawnItem;

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    int m_columns = 1;
    int m_rows = 0;
    QColor m_color;
};
