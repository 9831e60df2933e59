#pragma once

#include "VelariUI/Ink/VelariInk.h"

/// Faint lines behind the dashboard, like those of heights on a map.
class DashboardContours : public VelariInk
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit DashboardContours(QQuickItem* parent = nullptr);

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    void draw();
};
