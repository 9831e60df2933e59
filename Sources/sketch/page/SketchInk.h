#pragma once

#include "sketch/page/SketchPage.h"

/// Strokes on their way from who keeps them to the surface that shows them.
struct SketchInk {
    QList<SketchPage::Stroke> strokes;
};
Q_DECLARE_METATYPE(SketchInk)
