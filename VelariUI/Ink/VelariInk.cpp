#include "VelariUI/Ink/VelariInk.h"

#include "VelariUI/Ink/InkLayer.h"

namespace {

using Lines = QList<InkLine>;

/// A few lines at a time are quicker to draw than each by itself.
constexpr int together = 32;

} // namespace

InkMesh inkOf(const QList<InkLine>& lines)
{
    constexpr double fineness = 4; // Qt cuts curves for the size they are given in
    InkMesh ink(lines.front().path.elementAt(0));
    for (const InkLine& line : lines) {
        const InkPen pen{line.width, shade(line.color), line.roundEnds, {line.dashes.begin(), line.dashes.end()}};
        for (const QPolygonF& part : line.path.toSubpathPolygons(QTransform::fromScale(fineness, fineness))) {
            std::vector<QPointF> points;
            for (const QPointF& point : part)
                points.push_back(point / fineness);
            ink.line(points, pen);
        }
    }
    return ink;
}

QSGNode* VelariInk::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    using Layer = InkLayer<qsizetype, Lines>;
    auto* layer = old ? static_cast<Layer*>(old) : new Layer(this);
    std::map<qsizetype, Lines> pieces;
    for (qsizetype i = 0; i < m_lines.size(); ++i)
        if (!m_lines[i].path.isEmpty())
            pieces[i / together].append(m_lines[i]);
    layer->show({.size = size(), .origin = m_origin, .zoom = m_zoom}, std::move(pieces), inkOf);
    return layer;
}
