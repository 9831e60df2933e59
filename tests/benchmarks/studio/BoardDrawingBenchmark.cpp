/*
 * Times the drawing of threads and dots on a board of many floors, without a window. The
 * constructor lays out the floors and joins them, then keeps a copy of the resting threads. drag
 * moves one floor and lays the threads again, while look draws the kept ones from another centre.
 * Both end in pictureAt, which gathers what is visible, and draw, which fills the two layers.
 */
#include "board/cards/CreatorGrip.h"
#include "board/routes/CreatorThreadCache.h"
#include "board/views/CreatorConnectionCanvas.h"
#include "board/views/CreatorDotCanvas.h"

#include <benchmark/benchmark.h>

namespace {

/// A tower of many floors in a large window, drawn frame by frame into nodes that no window shows.
class Tower
{
public:
    Tower(int count, double zoom) : m_zoom(zoom)
    {
        for (int i = 0; i < count; ++i) {
            // Every other row runs backwards, so that consecutive floors stay neighbours: floor
            // index 19 ends row 0 in column 19, and index 20 begins row 1 in the same column.
            const int row = i / columns, column = row % 2 ? columns - 1 - i % columns : i % columns;
            // The keys start at 1, so index i has the key i + 1, and the route made below leads
            // from i to i + 1.
            m_floors[i + 1] = {{column * 330.0, row * 190.0}};
            m_numbers[i + 1] = i + 1;
            if (i > 0)
                m_routes[{i, i + 1}] = {CreatorFloorSide::right, {i + 1, CreatorFloorSide::left}};
        }
        // Joins the last floor to the first, a thread across the whole height of the tower.
        m_routes[{count, 1}] = {CreatorFloorSide::right, {1, CreatorFloorSide::left}};
        m_still = layThreads();
    }

    void drag(QPointF target)
    {
        CreatorContactFloor& floor = m_floors[carried];
        const CreatorGrip grip(home(), {40, 10}, target, 0, m_zoom, 1);
        // The floor is moved before the threads are laid, so they follow it to its new place.
        floor = CreatorContactPose{.lift = 1, .support = 0, .pull = grip.pull}.carried(grip.heldCenter, floor.size);
        const auto& threads = layThreads();

        // The carried floor is taken out while the picture is gathered, so it doesn't also count
        // among the resting ones; the picture gets it as contact.carried. It must be put back
        // afterwards, or the next drag would find an empty floor under this key. The reference
        // floor is no longer valid from here on.
        const CreatorContactFloor held = m_floors.extract(carried).mapped();
        CreatorBoardPicture picture = pictureAt(home(), threads);
        m_floors[carried] = held;
        picture.contact.carried = held;
        picture.target = grip.heldCenter;
        picture.grip = grip;
        picture.heldFor = 0.2;
        draw(picture);
    }

    // Nothing has moved but the view, so the threads aren't laid again.
    void look(QPointF center) { draw(pictureAt(center, m_still)); }

    /// Where the carried card is taken.
    QPointF home() const { return {9 * 330.0, 5 * 190.0}; }

private:
    static constexpr int columns = 20;
    static constexpr qint64 carried = 110;

    const std::vector<CreatorFloorThread>& layThreads()
    {
        return m_threads.threads({.floors = m_floors, .routes = m_routes, .numbers = m_numbers});
    }
    CreatorBoardPicture pictureAt(QPointF center, const std::vector<CreatorFloorThread>& threads) const
    {
        CreatorBoardPicture picture{.layout = {{1440, 900}, {center, m_zoom}}};
        // Takes the part of the world that the window shows at this zoom, so zooming out brings
        // more floors into the picture.
        picture.contact = CreatorBoardContact::around(picture.layout.visibleWorld(), m_floors, threads);
        return picture;
    }
    void draw(const CreatorBoardPicture& picture)
    {
        m_dots.draw(picture, Qt::white, 1);
        m_connections.draw(picture);
    }

    double m_zoom;
    std::map<qint64, CreatorContactFloor> m_floors;
    std::map<qint64, int> m_numbers;
    CreatorFloorSequence::Routes m_routes;
    CreatorThreadCache m_threads;
    // A copy, so that laying threads again doesn't change it.
    std::vector<CreatorFloorThread> m_still;
    DotLayer m_dots;
    ConnectionLayer m_connections;
};

void towers(benchmark::internal::Benchmark* benchmark)
{
    // Gives four runs, each number of floors with each zoom. Arguments are whole numbers, so the
    // zoom is in percent: 50 becomes 0.5 in the benchmarks.
    benchmark->ArgNames({"floors", "zoom"})->ArgsProduct({{500, 10'000}, {50, 100}})->Unit(benchmark::kMillisecond);
}

void dragCard(benchmark::State& state)
{
    Tower tower(int(state.range(0)), double(state.range(1)) / 100);
    for (double way = 0; auto _ : state) {
        // The target circles the start at a distance of 60, so it moves about 6 units a frame and
        // comes round after some 63 frames.
        way += 0.1;
        tower.drag(tower.home() + QPointF(60 * std::cos(way), 60 * std::sin(way)));
    }
}
BENCHMARK(dragCard)->Apply(towers);

void pan(benchmark::State& state)
{
    Tower tower(int(state.range(0)), double(state.range(1)) / 100);
    for (double way = 0; auto _ : state) {
        // A circle of radius 500 in steps of 0.01 radians, about 5 units a frame.
        way += 0.01;
        tower.look(tower.home() + QPointF(500 * std::cos(way), 500 * std::sin(way)));
    }
}
BENCHMARK(pan)->Apply(towers);

} // namespace
