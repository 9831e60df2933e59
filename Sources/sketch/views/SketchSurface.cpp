/*
 * Paints the paper's squares, the strokes and the draft through three ink layers below one node.
 * The setters only store their data and ask for an update; updatePaintNode then cuts it into keyed
 * pieces and gives each layer the function that turns a piece into a mesh. Strokes before
 * m_settled share pieces of up to 64, later ones stand alone, so that a new stroke leaves the
 * earlier pieces equal. The text of formulas is no ink and goes out as labels.
 */
#include "sketch/views/SketchSurface.h"

#include "platform/Plane.h"
#include "sketch/formula/VudiriDuzu.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Ink/InkLayer.h"

#include <numbers>

using Stroke = SketchPage::Stroke;
using Line = std::vector<QPointF>;

namespace {

constexpr qsizetype together = 64;   // strokes in a large piece
constexpr qsizetype mostAlone = 256; // strokes that are drawn each by itself

/// Whether two strokes are one and the same. Comparing all their points in every frame would take too long.
bool sameStroke(const Stroke& a, const Stroke& b)
{
    // Copies of a list share their storage until one is altered, so equal pointers mean equal
    // points. Equal points in separate storage count as different. The formula is not compared, as
    // its text is not part of the mesh.
    return a.points.constData() == b.points.constData() && a.tool == b.tool && a.ink == b.ink && a.width == b.width
           && a.graph.has_value() == b.graph.has_value() && (!a.graph || a.graph->constData() == b.graph->constData());
}

struct Strokes {
    QList<Stroke> strokes;
    QList<QColor> inks;

    // The inks count as well: after a change of theme the strokes are the same, but their colours
    // are not.
    bool operator==(const Strokes& other) const
    {
        return inks == other.inks
               && std::equal(strokes.begin(), strokes.end(), other.strokes.begin(), other.strokes.end(), sameStroke);
    }
};

/// The squares of the paper: those between these columns and rows.
struct Squares {
    QRect cells;
    // Kept here because the width of the lines depends on it, so another zoom makes the squares
    // unequal.
    double zoom = 1;
    QColor color;

    bool operator==(const Squares&) const = default;
};

Line ellipse(QPointF from, QPointF to)
{
    constexpr int parts = 96;
    const QPointF center = (from + to) / 2;
    const QPointF radii = (to - from) / 2;
    Line line;
    for (int i = 0; i <= parts; ++i) {
        // The remainder gives the last of the 97 points the very angle of the first, so that the
        // outline closes without a rounding gap. The two corners may come in any order, since
        // negative radii only mirror it.
        const QPointF way = plane::direction(2 * std::numbers::pi * (i % parts) / parts);
        line.emplace_back(center.x() + way.x() * radii.x(), center.y() + way.y() * radii.y());
    }
    return line;
}

Line lineOf(const Stroke& stroke)
{
    // The stroke needs at least one point here, whatever its tool.
    const QPointF from = stroke.points.first();
    const QPointF to = stroke.points.last();
    switch (stroke.tool) {
    case SketchPage::Tool::hand: return {};
    case SketchPage::Tool::circle: return ellipse(from, to);
    case SketchPage::Tool::rectangle: return {from, {to.x(), from.y()}, to, {from.x(), to.y()}, from};
    case SketchPage::Tool::pen:
    case SketchPage::Tool::line: break;
    }
    return {stroke.points.begin(), stroke.points.end()};
}

void drawGraph(InkMesh& mesh, const Stroke& stroke, const Shade& ink)
{
    constexpr double reach = SketchGraph::radius * SketchGraph::pitch;
    const QPointF center = stroke.points.first();
    // A graph's y grows upwards and the page's downwards: the point (2, 3) lies two pitches right
    // of the centre and three above it.
    const auto place = [center](QPointF point) { return center + SketchGraph::pitch * QPointF(point.x(), -point.y()); };
    const InkPen axis{1, shade(VelariTheme::muted())};
    mesh.line({center - QPointF(reach, 0), center + QPointF(reach, 0)}, axis);
    mesh.line({center - QPointF(0, reach), center + QPointF(0, reach)}, axis);

    Line curve;
    for (qsizetype i = 1; i < stroke.graph->size(); ++i) {
        const auto part = SketchGraph::clipped(stroke.graph->at(i - 1), stroke.graph->at(i));
        // A part that does not begin where the last one ended, as after the graph has left the
        // frame and come back, starts a new curve. The old one is drawn first, or a false line
        // would bridge the gap.
        if (part && (curve.empty() || !plane::same(curve.back(), place(part->first)))) {
            mesh.line(curve, {stroke.width, ink});
            curve = {place(part->first)};
        }
        if (part)
            curve.push_back(place(part->second));
    }
    // No further part follows to push out the last curve, so it is drawn here.
    mesh.line(curve, {stroke.width, ink});
}

InkMesh inkOfStrokes(const Strokes& piece)
{
    // Needs a first stroke with a point, so no piece may be empty.
    InkMesh mesh(piece.strokes.first().points.first());
    for (const Stroke& stroke : piece.strokes) {
        const Shade ink = shade(piece.inks.value(stroke.ink));
        // The graph is asked for first, because a stroke may have both a graph and a formula. One
        // with a formula alone adds nothing to the mesh.
        if (stroke.graph)
            drawGraph(mesh, stroke, ink);
        else if (!stroke.formula)
            mesh.line(lineOf(stroke), {stroke.width, ink});
    }
    return mesh;
}

InkMesh inkOfSquares(const Squares& squares)
{
    const QRectF area = QRectF(SketchGraph::pitch * QPointF(squares.cells.topLeft()),
                               SketchGraph::pitch * QSizeF(squares.cells.size()));
    // Divided by the zoom to look equally wide at each: at zoom 2 it is 0.4 points of the page.
    const InkPen pen{0.8 / squares.zoom, shade(squares.color, 0.1), false};
    InkMesh mesh(area.topLeft());
    // One line more than there are columns, for the far edge.
    for (int column = 0; column <= squares.cells.width(); ++column) {
        const double x = area.left() + SketchGraph::pitch * column;
        mesh.line({{x, area.top()}, {x, area.bottom()}}, pen);
    }
    for (int row = 0; row <= squares.cells.height(); ++row) {
        const double y = area.top() + SketchGraph::pitch * row;
        mesh.line({{area.left(), y}, {area.right(), y}}, pen);
    }
    return mesh;
}

/// More squares than are seen, so that a sheet that is moved needs new ones only now and then.
QRect squaresIn(const QRectF& page)
{
    constexpr double block = 32;
    // Rounds outwards to whole blocks, also below zero: edges at columns 5 and 40 give 0 and 64,
    // one at -1 gives -32. The result stays the same until an edge passes into another block.
    const auto before = [](double edge) { return int(block * std::floor(edge / SketchGraph::pitch / block)); };
    const auto after = [](double edge) { return int(block * std::ceil(edge / SketchGraph::pitch / block)); };
    const QPoint first(before(page.left()), before(page.top()));
    return {first, QSize(after(page.right()) - first.x(), after(page.bottom()) - first.y())};
}

/// The paper, what stands on it, and what is being drawn.
struct Sheet : QSGNode {
    using Pieces = InkLayer<qsizetype, Strokes>;

    explicit Sheet(QQuickItem* item)
        : paper(new InkLayer<int, Squares>(item)), ink(new Pieces(item)), draft(new Pieces(item))
    {
        // Later children are painted over earlier ones: the paper lies lowest and the draft on
        // top.
        for (QSGNode* layer : std::initializer_list<QSGNode*>{paper, ink, draft})
            appendChildNode(layer);
    }

    InkLayer<int, Squares>* paper;
    Pieces* ink;
    Pieces* draft;
};

} // namespace

SketchSurface::SketchSurface(QQuickItem* parent) : DrawnItem(parent)
{
    // Labels carry colours of the theme, so they must be made anew along with the ink.
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, [this] {
        updateLabels();
        update();
    });
}

QList<QColor> SketchSurface::inks()
{
    // Stroke::ink is an index into this list, so a new order would recolour existing strokes.
    return {VelariTheme::text(), VelariTheme::sky(), VelariTheme::orchid(), VelariTheme::apricot(),
            VelariTheme::success()};
}

void SketchSurface::setInk(const SketchInk& ink)
{
    const qsizetype count = ink.strokes.size();
    // Must run before m_ink is replaced, as it asks whether the old ink was empty. Loading 300
    // strokes settles all of them; further ones stand alone until there are 257, and then all are
    // settled again. Going back from 300 to 290 settles 256, so the four full pieces stay whole
    // and 34 strokes stand alone.
    if (m_ink.strokes.isEmpty() || count - m_settled > mostAlone)
        m_settled = count;
    else if (count < m_settled)
        m_settled = count / together * together;
    m_ink = ink;
    updateLabels();
    update();
    emit inkChanged();
}

void SketchSurface::setDraft(const SketchInk& draft)
{
    m_draft = draft;
    update();
    emit draftChanged();
}

void SketchSurface::updateLabels()
{
    QVariantList labels;
    for (const Stroke& stroke : m_ink.strokes) {
        if (!stroke.formula)
            continue;
        const QPointF above(0, stroke.graph ? SketchGraph::labelOffset * SketchGraph::pitch : 0);
        labels.append(QVariantMap{
            {QStringLiteral("place"), stroke.points.first() - above},
            {QStringLiteral("text"), stroke.graph ? QStringLiteral("y = ") + *stroke.formula : *stroke.formula},
            {QStringLiteral("color"), inks().value(stroke.ink)},
        });
    }
    // Most new strokes have no formula; without this test each would make views rebuild the same
    // labels.
    if (labels == m_labels)
        return;
    m_labels = labels;
    emit labelsChanged();
}

QSGNode* SketchSurface::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    // A node that is handed back was made here earlier, which is why the cast holds.
    auto* sheet = old ? static_cast<Sheet*>(old) : new Sheet(this);
    const QList<QColor> inks = SketchSurface::inks();
    const InkView view{.size = size(), .origin = m_origin, .zoom = m_zoom};

    std::map<int, Squares> squares;
    // The view's corner lies at -m_origin / m_zoom on the page: with an origin of -100 and zoom 2,
    // at 50.
    if (m_squared)
        squares[0] = {squaresIn({-m_origin / m_zoom, size() / m_zoom}), m_zoom, VelariTheme::text()};
    sheet->paper->show(view, std::move(squares), inkOfSquares);

    std::map<qsizetype, Strokes> pieces;
    for (qsizetype i = 0; i < m_ink.strokes.size();) {
        // The last settled piece may be shorter: 300 settled strokes give four pieces of 64 and
        // one of 44. The key is the index of the first stroke, so adding strokes at the end does
        // not shift the keys before them.
        const qsizetype count = i < m_settled ? std::min(together, m_settled - i) : 1;
        pieces[i] = {m_ink.strokes.mid(i, count), inks};
        i += count;
    }
    sheet->ink->show(view, std::move(pieces), inkOfStrokes);

    std::map<qsizetype, Strokes> draft;
    // Without strokes there must be no piece at all, since inkOfStrokes reads the first one.
    if (!m_draft.strokes.isEmpty())
        draft[0] = {m_draft.strokes, inks};
    sheet->draft->show(view, std::move(draft), inkOfStrokes);
    return sheet;
}
