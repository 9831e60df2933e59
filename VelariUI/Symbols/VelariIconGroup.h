#pragma once

#include <QQuickItem>

/// Draws the icons and rectangles that are its children as one picture, below all else that is on it. For what is seen
/// by the hundred: without a graphics card each picture takes its time whenever they are moved. A part with an opacity
/// of 0 is left out.
class VelariIconGroup : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit VelariIconGroup(QQuickItem* parent = nullptr);

protected:
    void componentComplete() override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    QList<QQuickItem*> m_parts;
};
