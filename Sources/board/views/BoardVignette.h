#pragma once

#include <QQuickItem>

/// Darkens a view towards its corners.
class BoardVignette : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit BoardVignette(QQuickItem* parent = nullptr);

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
};
