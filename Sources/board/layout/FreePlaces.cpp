/*
 * Finds room for new tiles: one place near the camera's centre, or several spread around a point.
 * Both searches try a grid first and turn to the edges of what is in the way when the grid yields
 * too little. Places are centres of tiles, and blockers are obstacles grown by half a tile and
 * their distance, so that a tile can be treated as a point. Ground has the last word on a place
 * found at an edge.
 */
#include "board/layout/CreatorLayout.h"
#include "board/layout/RectIndex.h"

// Where on the board there is room for new tiles. The order in which places are tried decides which of several equally
// good ones is taken.

namespace {

constexpr QSizeF tile = CreatorLayout::tileSize;

/// What new tiles keep clear of: floors by a gap, zones just so.
class Ground
{
public:
    Ground(const std::vector<QRectF>& floors, const std::vector<QRectF>& zones) : m_floors(floors), m_zones(zones) {}

    bool takes(QPointF center) const
    {
        const QRectF frame = CreatorLayout::tileFrame(center);
        const auto blocks = [&](std::size_t i) {
            return !CreatorLayout::canPlace(center, tile, std::span(&m_floors.rects()[i], 1));
        };
        // Floors are looked up a little beyond the gap, so that canPlace decides at the border and
        // not the lookup. A zone blocks as soon as the frame touches it.
        return !m_floors.any(grown(frame, CreatorLayout::floorGap + 1), blocks)
               && !m_zones.any(frame, [](std::size_t) { return true; });
    }

    /// The rectangles that the centre of a new tile keeps out of, as far as they reach into the area.
    std::vector<QRectF> blockers(const QRectF& area) const
    {
        constexpr double hair = 0.000001; // so far past its edge a tile no longer touches a zone
        std::vector<QRectF> found;
        const auto collect = [&](const RectIndex& rects, double distance) {
            // If tiles were 100 wide and the gap 10, a floor from 0 to 100 would keep centres out
            // from -60 to 160.
            for (const QRectF& rect : rects.rects())
                if (const QRectF blocker = grown(rect, tile.width() / 2 + distance, tile.height() / 2 + distance);
                    touches(blocker, area))
                    found.push_back(blocker);
        };
        collect(m_floors, CreatorLayout::floorGap);
        collect(m_zones, hair);
        return found;
    }

private:
    RectIndex m_floors, m_zones;
};

/// A tile that is pushed up or down a column, past one blocker after another.
class Slide
{
public:
    enum Direction { up, down };
    Slide(std::vector<QRectF> blockers, Direction direction) : m_direction(direction)
    {
        // In this order one pass is enough, because a tile pushed past a blocker can't get back
        // into an earlier one. It needs the index to report blockers in the order in which they
        // are stored.
        std::stable_sort(blockers.begin(), blockers.end(), [direction](const QRectF& a, const QRectF& b) {
            return direction == down ? a.top() < b.top() : a.bottom() > b.bottom();
        });
        m_blockers = RectIndex(std::move(blockers));
    }

    double past(QPointF start, const QRectF& area) const
    {
        // Going down from 50 past blockers from 0 to 100 and from 80 to 200, y becomes 100 and
        // then 200. The result may lie outside the area, which the caller has to check.
        double y = start.y();
        for (const std::size_t i : m_blockers.touching({start.x(), area.top(), 0, area.height()})) {
            const QRectF& blocker = m_blockers.rects()[i];
            // The edges themselves are outside, so a tile may rest exactly on one.
            const bool inside =
                blocker.left() < start.x() && start.x() < blocker.right() && blocker.top() < y && y < blocker.bottom();
            if (inside)
                y = m_direction == down ? blocker.bottom() : blocker.top();
        }
        return y;
    }

private:
    Direction m_direction;
    RectIndex m_blockers;
};

/// The columns in which a tile may fit closely beside a blocker.
std::vector<double> columns(const std::vector<QRectF>& blockers, const QRectF& area, double start)
{
    // Between two neighbouring columns the blocked heights stay the same, so moving towards the
    // start up to the next column only brings a place nearer. That is why no x in between needs a
    // try.
    std::vector<double> columns{area.left(), start, area.right()};
    for (const QRectF& blocker : blockers)
        columns.insert(columns.end(), {blocker.left(), blocker.right()});
    std::erase_if(columns, [&area](double x) { return x < area.left() || x > area.right(); });
    std::sort(columns.begin(), columns.end());
    columns.erase(std::unique(columns.begin(), columns.end()), columns.end());
    return columns;
}

/// The place nearest to the start that lies close to a blocker.
std::optional<QPointF> edgePosition(const QRectF& area, QPointF start, const Ground& ground)
{
    const auto blockers = ground.blockers(area);
    const Slide up(blockers, Slide::up), down(blockers, Slide::down);
    double least = std::numeric_limits<double>::infinity();
    std::optional<QPointF> nearest;
    for (const double x : columns(blockers, area, start.x())) {
        // The sideways distance alone is already no better. Columns run from left to right and not
        // by distance, so later ones may still be nearer.
        if (std::abs(x - start.x()) >= least)
            continue;
        for (const Slide* slide : {&up, &down}) {
            const QPointF place(x, slide->past({x, start.y()}, area));
            if (!holds(area, place) || distance(start, place) >= least || !ground.takes(place))
                continue;
            nearest = place;
            least = distance(start, place);
        }
    }
    return nearest;
}

// Neighbours on the grid stand 20 apart.
constexpr QSizeF gridStep = tile + QSizeF(20, 20);

/// The places of a ring of the grid around a point that the ground takes, nearest first.
std::vector<QPointF> ring(int radius, QPointF center, const Ground& ground)
{
    std::vector<QPointF> places;
    // The top and bottom rows take every column, the rows between only the two outer ones: radius
    // 2 gives 5 + 2 + 2 + 2 + 5 = 16 places. Radius 0 gives the centre alone.
    for (int row = -radius; row <= radius; ++row)
        for (int column = -radius; column <= radius; column += std::abs(row) == radius ? 1 : std::max(2 * radius, 1))
            if (const QPointF place = center + QPointF(column * gridStep.width(), row * gridStep.height());
                ground.takes(place))
                places.push_back(place);
    std::stable_sort(places.begin(), places.end(),
                     [center](QPointF a, QPointF b) { return distance(center, a) < distance(center, b); });
    return places;
}

/// Fills the gaps that the grid leaves in view, and drops the places outside that they spoil.
void fillGaps(std::size_t count, const QRectF& area, QPointF center, std::vector<QRectF> taken,
              std::vector<QPointF>& inside, std::vector<QPointF>& outside)
{
    for (const QPointF place : inside)
        taken.push_back(CreatorLayout::tileFrame(place));
    while (inside.size() < count) {
        // Each gap found joins `taken`, so the next one keeps clear of it. Places outside the view
        // aren't in there, because those in view go first.
        const auto gap = edgePosition(area, center, {taken, {}});
        if (!gap)
            break;
        inside.push_back(*gap);
        taken.push_back(CreatorLayout::tileFrame(*gap));
    }
    // This may leave fewer places than before, so the caller has to count again.
    std::erase_if(outside, [&taken](QPointF place) { return !CreatorLayout::canPlace(place, tile, taken); });
}

} // namespace

std::optional<QPointF> CreatorLayout::freePosition(const std::vector<QRectF>& obstacles,
                                                   const std::vector<QRectF>& zones) const
{
    constexpr double columnWidth = (tile.width() + 15) / 6, rowHeight = (tile.height() + 15) / 4;
    // Centres keep half a tile from the border so that the whole tile is in view. A view smaller
    // than a tile gives a negative size and no place.
    const QRectF area = grown(visibleWorld(), -tile.width() / 2, -tile.height() / 2);
    if (area.width() < 0 || area.height() < 0)
        return std::nullopt;

    const Ground ground(obstacles, zones);
    const int columns = int(std::ceil(area.width() / columnWidth)), rows = int(std::ceil(area.height() / rowHeight));
    double least = std::numeric_limits<double>::infinity();
    std::optional<QPointF> nearest;
    const auto search = [&](double dx, double dy) {
        // All four have the same distance from the centre, so the upper left one wins if several
        // are free.
        for (const QPointF offset : {QPointF(-dx, -dy), QPointF(dx, -dy), QPointF(-dx, dy), QPointF(dx, dy)})
            if (ground.takes(camera.center + offset)) {
                nearest = camera.center + offset;
                least = dx * dx + dy * dy;
                return;
            }
    };
    for (int column = 0; column <= columns; ++column)
        for (int row = 0; row <= rows; ++row) {
            // The cap makes the search end exactly at the border: with half a width of 100 and
            // steps of 30 it tries 0, 30, 60, 90 and 100.
            const double dx = std::min(area.width() / 2, column * columnWidth);
            const double dy = std::min(area.height() / 2, row * rowHeight);
            // Further rows in this column are only farther away, so the column is done. `least`
            // holds a squared distance.
            if (dx * dx + dy * dy >= least)
                break;
            search(dx, dy);
        }
    // The grid can step over a narrow gap, which the search along the edges may still find.
    return nearest ? nearest : edgePosition(area, camera.center, ground);
}

std::vector<QPointF> CreatorLayout::spread(std::size_t count, QPointF around,
                                           const std::vector<QRectF>& obstacles) const
{
    if (count == 0)
        return {};
    const QRectF visible = visibleWorld();
    // The margins of 12 and 66 are in view units: at zoom 0.5 they take 24 and 132 of the board.
    const QRectF area = grown(visible, -tile.width() / 2 - 12 / camera.zoom, -tile.height() / 2 - 66 / camera.zoom);
    const bool roomInView = area.width() >= 0 && area.height() >= 0;
    // Clamping needs an area that isn't inverted, so without room in view the point is used as it
    // is.
    const QPointF center = roomInView ? QPointF(std::clamp(around.x(), area.left(), area.right()),
                                                std::clamp(around.y(), area.top(), area.bottom()))
                                      : around;
    const int ringsInView =
        int(std::ceil(std::max(visible.width() / gridStep.width(), visible.height() / gridStep.height())));

    const Ground ground(obstacles, {});
    std::vector<QPointF> inside, outside;
    // There is no limit to the radius: rings far enough out get past the obstacles and supply what
    // is missing.
    for (int radius = 0;; ++radius) {
        for (const QPointF place : ring(radius, center, ground)) {
            (roomInView && holds(area, place) ? inside : outside).push_back(place);
            if (inside.size() == count)
                return inside;
        }
        // From `ringsInView` on, a ring is at least the view's whole width or height away from the
        // centre and can't add places in view. Until then the search goes on even if there are
        // enough places outside.
        if (radius < ringsInView || inside.size() + outside.size() < count)
            continue;
        if (roomInView)
            fillGaps(count, area, center, obstacles, inside, outside);
        // Filling gaps may have dropped places outside, hence the new count. If it falls short,
        // the next ring adds more.
        if (inside.size() + outside.size() >= count) {
            inside.insert(inside.end(), outside.begin(), outside.begin() + std::ptrdiff_t(count - inside.size()));
            return inside;
        }
    }
}
