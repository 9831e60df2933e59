/*
 * Asks a companion program, over LocalPreviewPipe, to read handwriting or to plot an expression,
 * and translates between page coordinates and the whole numbers it works with. Each question is a
 * record wrapped in a Request under its kind; a missing or unreadable reply ends as nullopt.
 * Strokes are thinned and scaled before they are sent, and plotted points are scaled back on
 * return. The SketchGraph functions at the end then place the graph on the page's grid and cut its
 * lines to the visible square.
 */
#include "sketch/formula/VudiriDuzu.h"

#include "platform/LocalPreviewPipe.h"
#include "platform/Plane.h"

namespace {

// Kept below lastCell, so the longer side ends at 4000 and the clamp in ink() has room to spare.
constexpr double inkExtent = 4000; // of the larger side of the handwriting
constexpr int lastCell = 4095;
constexpr qsizetype longestStroke = 128; // points
// Origin and unit go out with the question and are undone in plot() with the same constants.
// Between 0 and the origin lie 2048 / 128 = 16 units.
constexpr int plotOrigin = 2048;
constexpr int plotUnit = 128;

/// What the companion is asked, with the record that its kind of question takes.
template <class Answer>
struct Request {
    std::string kind;
    Answer answer;

    static const records::Description<Request>& description()
    {
        // The quoted names are the field names in the written record, so the companion has to
        // agree with any change to them.
        static const records::Description<Request> fields{
            records::field<&Request::kind>("kind"),
            records::field<&Request::answer>("answer"),
        };
        return fields;
    }
};

struct Handwriting {
    VudiriDuzu::Ink strokes;

    static const records::Description<Handwriting>& description()
    {
        static const records::Description<Handwriting> fields{records::field<&Handwriting::strokes>("strokes")};
        return fields;
    }
};

struct Plot {
    QString expression;
    std::array<int, 2> origin{plotOrigin, plotOrigin};
    int scale = plotUnit;

    static const records::Description<Plot>& description()
    {
        static const records::Description<Plot> fields{
            records::field<&Plot::expression>("expression"),
            records::field<&Plot::origin>("origin"),
            records::field<&Plot::scale>("scale"),
        };
        return fields;
    }
};

struct Plotted {
    // The type doesn't fix the length of a point; plot() keeps those with exactly two values.
    QList<QList<double>> points;

    static const records::Description<Plotted>& description()
    {
        static const records::Description<Plotted> fields{records::field<&Plotted::points>("points")};
        return fields;
    }
};

template <class Answer>
QByteArray bytes(const char* kind, Answer answer)
{
    return QByteArray::fromStdString(records::write(Request<Answer>{kind, std::move(answer)}).value());
}

template <class Record>
std::optional<Record> parsed(const LocalPreviewPipe::Reply& reply)
{
    // No reply and a reply that doesn't fit the record look the same to the caller.
    if (!reply)
        return std::nullopt;
    auto record = records::read<Record>(std::string_view(*reply));
    return record ? std::optional(std::move(*record)) : std::nullopt;
}

/// At most 128 points, evenly spread along the stroke where it has more.
QList<QPointF> thinned(const QList<QPointF>& points)
{
    double length = 0;
    for (qsizetype i = 1; i < points.size(); ++i)
        length += plane::distance(points[i - 1], points[i]);
    // Needs at least one point, which ink() has checked. A dot becomes two equal points, and so do
    // more than 128 points in one spot, where there is no length to divide.
    if (points.size() == 1 || (points.size() > longestStroke && length == 0))
        return {points.first(), points.first()};
    if (points.size() <= longestStroke)
        return points;

    // 128 points have 127 gaps: a length of 1270 gives a step of 10.
    const double step = length / double(longestStroke - 1);
    QList<QPointF> kept{points.first()};
    double travelled = 0;
    for (qsizetype i = 1; i < points.size(); ++i) {
        const QPointF from = points[i - 1];
        const double part = plane::distance(from, points[i]);
        // The next point lies at step times the number already kept. With a step of 10, five kept
        // and 45 travelled, a part of 20 gets points at (50 - 45) / 20 = 0.25 and at 0.75 of its
        // way. Stopping at 127 leaves room for the last point, and part > 0 keeps repeated points
        // from dividing by zero.
        while (part > 0 && kept.size() < longestStroke - 1 && step * double(kept.size()) <= travelled + part)
            kept.append(from + (points[i] - from) * ((step * double(kept.size()) - travelled) / part));
        travelled += part;
    }
    kept.append(points.last());
    return kept;
}

} // namespace

std::optional<VudiriDuzu::Ink> VudiriDuzu::ink(const QList<SketchPage::Stroke>& strokes)
{
    if (strokes.isEmpty() || strokes.size() > strokeLimit)
        return std::nullopt;
    // One box for all strokes keeps their places relative to each other, such as a raised
    // exponent.
    plane::Bounds bounds;
    for (const SketchPage::Stroke& stroke : strokes) {
        if (stroke.points.isEmpty() || !std::all_of(stroke.points.begin(), stroke.points.end(), plane::finite))
            return std::nullopt;
        bounds.addAll(stroke.points);
    }
    const QRectF box = bounds.rect();
    const double side = std::max(box.width(), box.height());
    // Written as a negation so that NaN is refused as well. Finite points can still lie so far
    // apart that the side overflows.
    if (!(side > 0) || !std::isfinite(side))
        return std::nullopt;

    // Both directions share one scale, so the writing isn't distorted. A box of 200 by 50 gives a
    // scale of 20: a point 30 from the left lands on 600, and the height fills 0 to 1000.
    const auto cell = [scale = inkExtent / side](double way) {
        // Clamped before the conversion, since turning a double beyond the range of int into an
        // int is undefined.
        return int(std::clamp(std::round(scale * way), 0.0, double(lastCell)));
    };
    Ink ink;
    for (const SketchPage::Stroke& stroke : strokes) {
        auto& cells = ink.emplaceBack();
        for (const QPointF& point : thinned(stroke.points))
            cells.append({cell(point.x() - box.left()), cell(point.y() - box.top())});
    }
    return ink;
}

QCoro::Task<std::optional<VudiriDuzu::Recognition>> VudiriDuzu::read(QList<SketchPage::Stroke> strokes,
                                                                     std::stop_token stopped) const
{
    const auto ink = VudiriDuzu::ink(strokes);
    // Strokes that can't be put on the grid end here, before the companion is started.
    if (!ink)
        co_return std::nullopt;
    const QByteArray request = bytes("ink_formula", Handwriting{*ink});
    auto running = LocalPreviewPipe::run(executable, LocalPreviewPipe::Operation::sketch, request, stopped);
    const auto reply = co_await running;
    co_return parsed<Recognition>(reply);
}

QCoro::Task<std::optional<QList<QPointF>>> VudiriDuzu::plot(QString expression, std::stop_token stopped) const
{
    const QByteArray request = bytes("ink_plot", Plot{expression});
    auto running = LocalPreviewPipe::run(executable, LocalPreviewPipe::Operation::sketch, request, stopped);
    const auto reply = co_await running;
    const auto plotted = parsed<Plotted>(reply);
    if (!plotted)
        co_return std::nullopt;
    QList<QPointF> points;
    // The reply counts y downwards from the top, the result upwards: (2304, 1792) becomes (256,
    // 256) / 128 = (2, 2). An empty list is still a result, unlike nullopt.
    for (const QList<double>& point : plotted->points)
        if (point.size() == 2)
            points.append(QPointF(point[0] - plotOrigin, plotOrigin - point[1]) / plotUnit);
    co_return points;
}

const records::Description<VudiriDuzu::Recognition>& VudiriDuzu::Recognition::description()
{
    static const records::Description<Recognition> fields{
        records::field<&Recognition::suggestion>("suggestion"),
        records::field<&Recognition::uncertain>("uncertain"),
    };
    return fields;
}

// Snaps the origin to the grid. Without a selection, (100, 50) becomes 5 and 3 cells, so (95, 57).
// A selection with its bottom at 200 ends in cell 11; 11 + 7 + 2 = 20 cells put the origin at y =
// 380 and the formula at cell 13.
QPointF SketchGraph::center(const std::optional<QRectF>& selection, QPointF place)
{
    const auto cells = [](double way) { return std::round(way / pitch); };
    if (!selection)
        return pitch * QPointF(cells(place.x()), cells(place.y()));
    // Its formula stands two cells below the handwriting.
    const double below = std::ceil(selection->bottom() / pitch) + labelOffset + 2;
    return pitch * QPointF(cells(selection->center().x()), below);
}

std::optional<std::pair<QPointF, QPointF>> SketchGraph::clipped(QPointF from, QPointF to)
{
    const QPointF way = to - from;
    if (!plane::finite(way))
        return std::nullopt;
    double begin = 0;
    double end = 1;
    for (const auto& [start, along] : {std::pair(from.x(), way.x()), std::pair(from.y(), way.y())}) {
        // A line parallel to an axis never crosses that pair of borders: it is either wholly
        // outside them or not limited by them.
        if (along == 0 && std::abs(start) > radius)
            return std::nullopt;
        if (along == 0)
            continue;
        // The shares of the way at which the line enters and leaves this pair of borders. From
        // (-10, 0) to (10, 0) they are 4 / 20 = 0.2 and 16 / 20 = 0.8, which leaves (-6, 0) to (6,
        // 0). The list form of minmax returns values, so nothing refers to the temporaries.
        const auto [in, out] = std::minmax({(-radius - start) / along, (radius - start) / along});
        begin = std::max(begin, in);
        end = std::min(end, out);
        // A line that only touches a corner has equal shares and is kept as a single point.
        if (end < begin)
            return std::nullopt;
    }
    // Ends that weren't cut are returned exactly, without rounding, so that neighbouring lines
    // still meet.
    const auto at = [&](double part) { return part == 0 ? from : part == 1 ? to : from + part * way; };
    return std::pair(at(begin), at(end));
}
