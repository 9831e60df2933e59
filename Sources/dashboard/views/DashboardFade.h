#pragma once

#include <QQuickItem>

/// The colour of the page over a cover, from the text to where the cover is seen alone. It is a picture: without a
/// graphics card a gradient would be worked out anew whenever something moves above it.
class DashboardFade : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool upwards MEMBER m_upwards NOTIFY changed) ///< from a text at the bottom, otherwise from the left

public:
    explicit DashboardFade(QQuickItem* parent = nullptr);

signals:
    void changed();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    bool m_upwards = false;
};
