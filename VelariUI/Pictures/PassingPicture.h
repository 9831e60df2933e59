#pragma once

#include <QQuickPaintedItem>

/// A painted item that is there for a moment, as what moves between two screens: it takes time and memory only while it
/// is seen. Qt would paint it from the start, as large as the window.
class PassingPicture : public QQuickPaintedItem
{
    Q_OBJECT

public:
    using QQuickPaintedItem::QQuickPaintedItem;

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData* data) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
};
