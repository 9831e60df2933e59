#pragma once

#include <QQuickPaintedItem>

#include <memory>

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

    std::shared_ptr<const void> m_kept; ///< what it paints with again and again, while it is seen
};
