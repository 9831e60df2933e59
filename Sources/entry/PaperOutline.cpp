/*
 * Builds both outlines from the given size alone, so they can be asked for again at each change of
 * size or progress.
 */
#include "entry/PaperOutline.h"

#include "SceneCore/smoothstep.h"

QPainterPath PaperEdge::path(QSizeF size) const
{
    const double w = size.width(), h = size.height(), most = reserve.value_or(std::numeric_limits<double>::infinity());
    const double usual = 0.09 * std::min(w, h);
    const double r = std::min(most, usual);
    // Written this way round, the test also catches a size that is not a number, besides empty
    // ones and a reserve of zero.
    if (!(r > 0))
        return {};
    const double notch = std::min(most, usual * depth), bottom = w - notch;
    const double cy = h * center;
    // The swing reaches at most half the height less a corner, and less where the notch is near an
    // end. At 200 × 300 with usual depth and center 0.1, r is 18 and above 12; being under r, it
    // puts the top edge at 182, level with the notch.
    const double above = std::min(cy - r, h / 2 - r), below = std::min(h - r - cy, h / 2 - r);
    // Where there is no room beside the notch, the whole edge gives way.
    const auto edge = [&](double room) { return w - (1 - smoothstep((room - r) / (2 * r))) * notch; };
    const double top = edge(above), end = edge(below);

    QPainterPath path({r, 0});
    path.lineTo(top - r, 0);
    path.quadTo(top, 0, top, r);
    path.lineTo(top, cy - above);
    path.cubicTo(top, cy - 0.55 * above, bottom, cy - 0.52 * above, bottom, cy);
    path.cubicTo(bottom, cy + 0.52 * below, end, cy + 0.55 * below, end, cy + below);
    path.lineTo(end, h - r);
    path.quadTo(end, h, end - r, h);
    path.lineTo(r, h);
    path.quadTo(0, h, 0, h - r);
    path.lineTo(0, r);
    path.quadTo(0, 0, r, 0);
    return path;
}

namespace {

/// How far the edge swings to either side.
double bulge(double x, double width) { return 0.25 * std::min(width - x, x); }

} // namespace

QPainterPath PaperReveal::path(QSizeF size) const
{
    const double h = size.height(), x = progress * size.width(), m = bulge(x, size.width());
    QPainterPath path;
    path.lineTo(x, 0);
    path.cubicTo(x + m, 0.27 * h, x - m, 0.66 * h, x, h);
    path.lineTo(0, h);
    path.closeSubpath();
    return path;
}

double PaperReveal::clear(QSizeF size) const
{
    // The curve strays by 3t(1-t)(1-2t) of the bulge, at most 0.2887, so 0.29 errs towards the
    // covered side.
    constexpr double farthest = 0.29; // of the bulge, on a cubic curve with one control to either side
    const double x = progress * size.width();
    return x - farthest * bulge(x, size.width());
}
