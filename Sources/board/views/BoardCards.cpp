#include "board/views/BoardCards.h"

#include <QDeadlineTimer>

namespace {

constexpr std::chrono::milliseconds timeForNewCards{1}; ///< of a frame, in which one always comes

} // namespace

bool BoardCards::show(const std::vector<BoardCard>& cards)
{
    std::vector<int> free = leave(cards);
    const bool moves = 2 * std::size_t(m_places.size()) > cards.size(); // otherwise it is another view altogether
    const QDeadlineTimer until(moves ? QDeadlineTimer(timeForNewCards) : QDeadlineTimer(QDeadlineTimer::Forever));
    bool complete = true, brought = false;
    for (const BoardCard& card : cards)
        if (const auto place = m_places.constFind(card.state.floor.id); place != m_places.constEnd())
            m_rows[std::size_t(*place)].card->show(card);
        else if (!std::exchange(brought, true) || !until.hasExpired())
            bring(card, free);
        else
            complete = false;
    for (const int row : free)
        if (std::exchange(m_rows[std::size_t(row)].inView, false))
            emit dataChanged(index(row), index(row), {inViewRole});
    return complete;
}

/// Shows a new card in a free row, or in a new one.
void BoardCards::bring(const BoardCard& card, std::vector<int>& free)
{
    const int row = free.empty() ? rowCount() : free.back();
    m_places.insert(card.state.floor.id, row);
    if (free.empty()) {
        beginInsertRows({}, row, row);
        m_rows.push_back({make(card), true});
        endInsertRows();
        return;
    }
    free.pop_back();
    m_rows[std::size_t(row)].card->deleteLater();
    m_rows[std::size_t(row)] = {make(card), true};
    emit dataChanged(index(row), index(row));
}

/// Takes the cards from their places that are not among these. Gives all free rows.
std::vector<int> BoardCards::leave(const std::vector<BoardCard>& cards)
{
    std::vector<int> free;
    QHash<qint64, int> staying;
    for (const BoardCard& card : cards)
        if (const auto place = m_places.constFind(card.state.floor.id); place != m_places.constEnd())
            staying.insert(place.key(), *place);
    for (int row = rowCount() - 1; row >= 0; --row)
        if (!m_rows[std::size_t(row)].inView || !staying.contains(m_rows[std::size_t(row)].card->floorID()))
            free.push_back(row);
    m_places = std::move(staying);
    return free;
}

CreatorCard* BoardCards::make(const BoardCard& card)
{
    auto* made = new CreatorCard(card, this);
    emit this->made(made);
    return made;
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
