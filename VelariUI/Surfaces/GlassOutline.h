#pragma once

#include <QPainterPath>
#include <QRectF>

#include <algorithm>

/// The form of glass plates, also for rules that reckon with it outside the views.
struct VelariGlass {
    static constexpr double radius = 16;

    /// The outline of a plate that fills the frame, or one so far inside it.
    static QPainterPath outline(const QRectF& frame, double inset = 0)
    {
        const double corner = std::max(radius - inset, 0.0);
        QPainterPath path;
        path.addRoundedRect(frame.adjusted(inset, inset, -inset, -inset), corner, corner);
        return path;
    }
};
