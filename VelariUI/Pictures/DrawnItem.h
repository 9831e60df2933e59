#pragma once

#include <QQuickItem>

/// An item that is drawn anew when one of its properties or its size has changed.
class DrawnItem : public QQuickItem
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    explicit DrawnItem(QQuickItem* parent = nullptr) : QQuickItem(parent)
    {
        setFlag(ItemHasContents);
        connect(this, &DrawnItem::changed, this, &QQuickItem::update);
    }

signals:
    void changed();

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override
    {
        QQuickItem::geometryChange(now, before);
        update();
    }
};
