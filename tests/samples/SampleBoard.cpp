#include "samples/SampleBoard.h"

#include "board/routes/CreatorThreadCache.h"
#include "board/surface/CreatorPulledOutline.h"

using enum CreatorFloorSide;

namespace {

std::map<qint64, CreatorContactFloor> floorsOf(int count)
{
    const QPointF places[] = {{-470, -190}, {-150, -235}, {190, -150}, {500, -215},
                              {470, 60},    {110, 110},   {-230, 70},  {-480, 215}};
    std::map<qint64, CreatorContactFloor> floors;
    const int columns = int(std::ceil(std::sqrt(count / 2.0)));
    for (int i = 0; i < count; ++i) {
        const QPointF inRows((i % columns - columns / 2) * 330.0, (i / columns - columns) * 190.0);
        floors[i + 1] = {count > 8 ? inRows : places[i]};
    }
    return floors;
}

CreatorFloorSequence::Routes routesOf(int count)
{
    CreatorFloorSequence::Routes routes;
    for (qint64 floor = 1; floor < count; ++floor)
        routes[{floor, floor + 1}] = {right, {floor + 1, left}};
    if (count == 8) {
        routes[{2, 6}] = {bottom, {6, top}};
        routes[{6, 1}] = {left, {1, bottom}};
    }
    return routes;
}

} // namespace

std::shared_ptr<const CreatorBoardPicture> SampleBoard::picture() const
{
    auto picture = std::make_shared<CreatorBoardPicture>();
    picture->layout = {m_viewport, {m_center, m_zoom}};
    picture->shops = {{3, 4}, {6, 7}};

    std::map<qint64, CreatorContactFloor> floors = floorsOf(m_floors);
    if (m_carrying) {
        const CreatorContactFloor resting = floors[6];
        const CreatorGrip grip(resting.center, {80, 20}, resting.center + QPointF(48, 36), 0, m_zoom, 1);
        const CreatorContactPose held{.lift = 1, .support = 0, .pull = grip.pull};
        picture->contact.carried = held.carried(grip.heldCenter, resting.size);
        floors[6] = *picture->contact.carried;
        picture->target = grip.heldCenter;
        picture->grip = grip;
        picture->heldFor = 0.3;
    }

    std::map<qint64, int> numbers;
    for (int floor = 1; floor < m_floors; ++floor)
        numbers[floor] = floor;
    const CreatorFloorSequence::Routes routes = routesOf(m_floors);
    CreatorThreadPlan plan{.floors = floors, .routes = routes, .numbers = numbers};
    if (m_connecting) {
        plan.draft = {.source = {8, right}, .pointer = QPointF(-90, 260)};
        plan.growing = {2, 6};
        plan.growth = 0.55;
    }
    CreatorThreadCache threads;
    picture->contact.threads = threads.threads(plan);
    for (const auto& [id, floor] : floors)
        if (!m_carrying || id != 6)
            picture->contact.floors.push_back(floor);

    const CreatorSurfaceFootprint control{{m_viewport.width() / 2 - 130, m_viewport.height() - 66, 260, 44}, 22};
    picture->controls = {control};
    if (m_surfacing < 1) {
        picture->controls.clear();
        picture->colliders = {{control, CreatorSurfacePose(m_surfacing)}};
    }
    return picture;
}

QVariantList SampleBoard::cards() const
{
    const auto shown = picture();
    QVariantList cards;
    for (const CreatorContactFloor& floor : shown->contact.cards()) {
        const QRectF frame = floor.frame();
        cards.append(QVariantMap{
            {QStringLiteral("place"), shown->layout.position(frame.topLeft())},
            {QStringLiteral("size"), frame.size()},
            {QStringLiteral("outline"), QVariant::fromValue(floor.outline().translated(-frame.topLeft()))},
            {QStringLiteral("lift"), floor.pose.lift},
            {QStringLiteral("support"), floor.pose.support},
        });
    }
    return cards;
}
