/*
 * Keeps a row with a card view for each floor that is shown, and rows out of view for later use.
 * show first lets go of the floors that are no longer wanted, then updates the cards that stay,
 * gives free rows to new floors and hides the rows left over. m_places holds the rows in use;
 * bring may take one that isn't in it. Rows are added but not removed, so their numbers stay
 * valid.
 */
#include "board/views/BoardCards.h"

#include <QDeadlineTimer>

namespace {

constexpr std::chrono::milliseconds timeForNewCards{1}; ///< of a frame, in which one always comes
constexpr qsizetype mostSpare = 32;                     ///< cards that are made ahead

} // namespace

bool BoardCards::show(const std::vector<BoardCard>& cards)
{
    std::vector<int> free = leave(cards);
    // leave has just cut m_places down to the cards that stay. With 10 cards wanted, 6 staying
    // give 12 > 10 and the time is limited; with 5, 10 > 10 fails and all come at once.
    const bool moves = 2 * std::size_t(m_places.size()) > cards.size(); // otherwise it is another view altogether
    const QDeadlineTimer until(moves ? QDeadlineTimer(timeForNewCards) : QDeadlineTimer(QDeadlineTimer::Forever));
    bool complete = true, brought = false;
    // A floor that stays only has its card updated. The first new one without focus comes even
    // when the time is up, so each call gets further; a focused one comes regardless and doesn't
    // use up that turn.
    for (const BoardCard& card : cards)
        if (const auto place = m_places.constFind(card.state.floor.id); place != m_places.constEnd())
            m_rows[std::size_t(*place)].card->show(card);
        else if (card.state.focused || !std::exchange(brought, true) || !until.hasExpired())
            bring(card, free);
        else
            complete = false;
    for (const int row : free)
        setInView(row, false);
    return complete;
}

bool BoardCards::prepare(qsizetype floors)
{
    // With 50 floors and 10 in view, 32 spares are enough; with 15 floors, 5 are.
    const qsizetype outside = floors - m_places.size(), spare = rowCount() - m_places.size();
    if (m_places.isEmpty() || spare >= std::min(mostSpare, outside))
        return false;
    const ProjectFloor& example = m_rows[std::size_t(*m_places.cbegin())].card->shown().state.floor;
    // The spare bears the floor of a card in view, so it must stay out of m_places, where that
    // floor already has its row.
    make({.state = {.floor = example, .cardSize = CreatorLayout::tileSize}}, false);
    return true;
}

/// Shows a new card in a free row, or in a new one.
void BoardCards::bring(const BoardCard& card, std::vector<int>& free)
{
    if (free.empty()) {
        make(card, true);
        return;
    }
    const auto find = [&](auto fits) {
        return std::find_if(free.rbegin(), free.rend(), [&](int row) { return fits(*m_rows[std::size_t(row)].card); });
    };
    // One that comes back finds itself as it left: then no text has to be laid out anew.
    auto best = find([&](const CreatorCard& left) { return left.floorID() == card.state.floor.id; });
    if (best == free.rend())
        best = find([&](const CreatorCard& left) { return left.isQuestion() == card.state.floor.isQuestion(); });
    // A reverse iterator's base lies one past its element, hence the step back. leave lists the
    // rows from last to first, so both the search and the fallback take the lowest row that will
    // do.
    const auto taken = best == free.rend() ? std::prev(free.end()) : std::prev(best.base());
    const int row = *taken;
    free.erase(taken);
    m_places.insert(card.state.floor.id, row);
    m_rows[std::size_t(row)].card->show(card);
    setInView(row, true);
}

void BoardCards::make(const BoardCard& card, bool inView)
{
    const int row = rowCount();
    if (inView)
        m_places.insert(card.state.floor.id, row);
    beginInsertRows({}, row, row);
    auto* view = new CreatorCard(card, this);
    for (CreatorCardPort* port : view->ports())
        port->compareBy([this, view, side = port->side()](QPointF way) { return isNearestPort(*view, side, way); });
    m_rows.push_back({view, inView});
    // Sent before endInsertRows, so that directly connected receivers are done with the card when
    // the views learn of the row.
    emit made(view);
    endInsertRows();
}

void BoardCards::setInView(int row, bool inView)
{
    if (std::exchange(m_rows[std::size_t(row)].inView, inView) != inView)
        emit dataChanged(index(row), index(row), {inViewRole});
}

/// Whether the point that lies so far from this port is on no other card, and nearer to no other port that is offered.
bool BoardCards::isNearestPort(const CreatorCard& card, CreatorFloorSide side, QPointF way) const
{
    const auto frame = [](const CreatorCard& of) { return centered(of.center(), of.size()); };
    const QPointF pointer = point(side, frame(card)) + way;
    const double own = distance(point(side, frame(card)), pointer);
    const bool outside = !frame(card).contains(pointer);
    // The card itself may be among the places, so its own other ports compete too. Equal distances
    // don't count as nearer, or a port would lose to itself.
    return std::none_of(m_places.cbegin(), m_places.cend(), [&](int row) {
        const CreatorCard& other = *m_rows[std::size_t(row)].card;
        const QRectF there = frame(other);
        const auto isNearer = [&](const CreatorCardPort* port) {
            return distance(point(port->side(), there), pointer) < own;
        };
        const auto ports = other.ports();
        return (outside && there.contains(pointer))
               || (other.isConnectable() && std::any_of(ports.begin(), ports.end(), isNearer));
    });
}

/// Takes the cards from their places that are not among these. Gives all free rows.
std::vector<int> BoardCards::leave(const std::vector<BoardCard>& cards)
{
    std::vector<int> free;
    QHash<qint64, int> staying;
    for (const BoardCard& card : cards)
        if (const auto place = m_places.constFind(card.state.floor.id); place != m_places.constEnd())
            staying.insert(place.key(), *place);
    // inView has to be asked as well: a spare from prepare bears the ID of a floor that may be
    // staying.
    for (int row = rowCount() - 1; row >= 0; --row)
        if (!m_rows[std::size_t(row)].inView || !staying.contains(m_rows[std::size_t(row)].card->floorID()))
            free.push_back(row);
    m_places = std::move(staying);
    return free;
}

CreatorCard* BoardCards::card(qint64 floor) const
{
    const auto place = m_places.constFind(floor);
    return place == m_places.constEnd() ? nullptr : m_rows[std::size_t(*place)].card;
}

QVariant BoardCards::data(const QModelIndex& index, int role) const
{
    const Row& row = m_rows[std::size_t(index.row())];
    return role == cardRole ? QVariant::fromValue(row.card) : QVariant(row.inView);
}
