/*
 * Defines what a page may hold, how it is stored and how two changed versions become one. The
 * version follows from the kinds of content, and valid() checks it together with the limits of
 * each part. joined() starts from the others' page, brings in the parts changed here, works out
 * the version anew and accepts the result only if it is valid and has room.
 */
#include "sketch/page/SketchPage.h"

#include "platform/Joined.h"
#include "platform/Plane.h"

#include <QFileInfo>

using namespace Qt::StringLiterals;

namespace {

constexpr qsizetype longestGraph = 514; // points

bool allFinite(const QList<QPointF>& points) { return std::all_of(points.begin(), points.end(), plane::finite); }

/// The points that a stroke takes in the file. Those of a graph have more decimals.
qsizetype weight(const SketchPage::Stroke& stroke)
{
    // A graph's points count double: 100 points with a graph of 200 weigh 500.
    return stroke.points.size() + (stroke.graph ? 2 * stroke.graph->size() : 0);
}

/// Unlike other documents a page keeps the version that it came with: its parts have to fit it.
records::Field<SketchPage> versionAsItIs()
{
    auto field = records::field<&SketchPage::version>("version");
    field.read = [](std::string_view name, const records::Value& page, SketchPage& into, records::Reader& reader) {
        reader.member(page, name, into.version);
        reader.expectVersion(into.version, SketchPage::newest);
    };
    return field;
}

/// A title has one line, in which both may have written.
QString joinedTitle(const SketchPage& before, const SketchPage& mine, const SketchPage& theirs)
{
    // joinedText gets each word as a line of its own, so "Meine Skizze" goes in as two lines;
    // afterwards the breaks become spaces again.
    const auto lines = [](QString title) { return title.replace(u' ', u'\n'); };
    return joinedText(lines(before.title), lines(mine.title), lines(theirs.title)).replace(u'\n', u' ');
}

} // namespace

bool SketchPage::Stroke::valid() const
{
    return ink >= 0 && ink < inks && width >= 1 && width <= 12 && !points.isEmpty() && allFinite(points)
           && (!formula || characterCount(*formula) <= longestFormula)
           && (!graph || (graph->size() <= longestGraph && allFinite(*graph)));
}

qint64 SketchPage::versionOfContent() const
{
    // The most demanding part decides: a construction beside a metal complex gives 4, and without
    // the complex 2.
    return coordination ? 4 : structure ? 3 : geometry || rings || task ? 2 : 1;
}

bool SketchPage::valid() const
{
    // A page that has lost its parts may still have the version that they needed.
    const qint64 needed = versionOfContent();
    // From 3 on the version must match exactly. Below that a higher one passes up to 2: bare
    // strokes may have 1 or 2, but not 3.
    const bool known = needed >= 3 ? version == needed : version >= needed && version <= 2;
    return known && !(rings && structure) && (!coordination || coordination->valid())
           && (!structure || structure->valid()) && (!task || characterCount(*task) <= longestTask)
           && (!geometry || geometry->valid()) && (!rings || rings->valid()) && characterCount(title) <= longestTitle
           && lines.size() <= strokeLimit
           && std::all_of(lines.begin(), lines.end(), [](const Stroke& stroke) { return stroke.valid(); });
}

bool SketchPage::hasRoomFor(const Stroke& stroke) const
{
    // Counts the new stroke with those on the page. The strict comparison below leaves a place for
    // it: with 9,999 lines it fits, with 10,000 it doesn't.
    qsizetype points = weight(stroke);
    for (const Stroke& line : lines)
        points += weight(line);
    return lines.size() < strokeLimit && points <= pointLimit;
}

std::optional<SketchPage> SketchPage::joined(const SketchPage& before, const SketchPage& mine, const SketchPage& theirs)
{
    SketchPage page = theirs;
    const auto join = [&](auto... parts) {
        const auto same = [&](const SketchPage& a, const SketchPage& b) {
            return (records::same(a.*parts, b.*parts) && ...);
        };
        // Where mine is unchanged or equals theirs, their parts stay. Otherwise mine go in, which
        // is allowed only if theirs are unchanged.
        if (same(mine, before) || same(mine, theirs))
            return true;
        ((page.*parts = mine.*parts), ...);
        return same(theirs, before);
    };
    if (!join(&SketchPage::geometry) || !join(&SketchPage::rings, &SketchPage::structure, &SketchPage::task)
        || !join(&SketchPage::coordination))
        return {};
    page.updateVersion();
    page.title = joinedTitle(before, mine, theirs);

    // Finds where my strokes part from the base; what follows in the base was removed by me, what
    // follows in mine was added. With base A B C, mine A B D and theirs A B C E, C is taken out
    // and D appended: A B E D.
    const auto [was, now] =
        std::mismatch(before.lines.begin(), before.lines.end(), mine.lines.begin(), mine.lines.end());
    const auto leave = [&](const Stroke& stroke) { page.lines.removeOne(stroke); };
    std::for_each(was, before.lines.end(), leave);
    std::for_each(now, mine.lines.end(), leave); // they may have some of these already
    std::copy(now, mine.lines.end(), std::back_inserter(page.lines));
    // valid() doesn't look at the total of points, so hasRoomFor does, with an empty stroke that
    // weighs nothing. It also asks for a free place, so a joined page has at most 9,999 strokes.
    return page.valid() && page.hasRoomFor({}) ? std::optional(page) : std::nullopt;
}

QString SketchPage::path(const QString& projects, const QUuid& project, qint64 question)
{
    // absolutePath() gives the parent folder: "/a/Projects" leads to "/a/PrivateSketches/". With a
    // slash at the end it would be the projects folder itself.
    return QFileInfo(projects).absolutePath() + u"/PrivateSketches/"_s + uuidText(project) + u'/'
           + QString::number(question) + u".json"_s;
}

QPointF SketchPage::rounded(QPointF place)
{
    // 1.23456 becomes 1234.56, is rounded to 1235 and ends as 1.235.
    return {std::round(place.x() * 1000) / 1000, std::round(place.y() * 1000) / 1000};
}

QString symbol(SketchPage::Tool tool)
{
    switch (tool) {
    case SketchPage::Tool::pen: return u"pencil.tip"_s;
    case SketchPage::Tool::line: return u"line.diagonal"_s;
    case SketchPage::Tool::circle: return u"circle"_s;
    case SketchPage::Tool::rectangle: return u"rectangle"_s;
    case SketchPage::Tool::hand: break;
    }
    return u"hand.raised"_s;
}

const records::Description<SketchPage>& SketchPage::description()
{
    static const records::Description<SketchPage> fields{
        versionAsItIs(),
        records::field<&SketchPage::title>("title"),
        records::field<&SketchPage::lines>("lines"),
        records::field<&SketchPage::geometry>("geometry"),
        records::field<&SketchPage::rings>("rings"),
        records::field<&SketchPage::structure>("structure"),
        records::field<&SketchPage::coordination>("coordination"),
        records::field<&SketchPage::task>("task"),
    };
    return fields;
}

const records::Description<SketchPage::Stroke>& SketchPage::Stroke::description()
{
    static const records::Description<Stroke> fields{
        records::field<&Stroke::tool>("tool"),       records::field<&Stroke::ink>("ink"),
        records::field<&Stroke::width>("width"),     records::field<&Stroke::points>("points"),
        records::field<&Stroke::formula>("formula"), records::field<&Stroke::graph>("graph"),
    };
    return fields;
}
