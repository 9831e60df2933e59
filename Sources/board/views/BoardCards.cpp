#include "board/views/BoardCards.h"

void BoardCards::show(const std::vector<BoardCard>& cards)
{
    std::vector<int> free = leave(cards);
    for (const BoardCard& card : cards) {
        const qint64 floor = card.state.floor.id;
        if (const auto place = m_places.constFind(floor); place != m_places.constEnd()) {
            m_rows[std::size_t(*place)].card->show(card);
            continue;
        }
        if (free.empty()) {
            const int end = rowCount();
            beginInsertRows({}, end, end);
            m_rows.push_back({make(card), true});
            m_places.insert(floor, end);
            endInsertRows();
            continue;
        }
        const int row = free.back();
        free.pop_back();
        m_rows[std::size_t(row)].card->deleteLater();
        m_rows[std::size_t(row)] = {make(card), true};
        m_places.insert(floor, row);
        emit dataChanged(index(row), index(row));
    }
    for (const int row : free)
        if (std::exchange(m_rows[std::size_t(row)].inView, false))
            emit dataChanged(index(row), index(row), {inViewRole});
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
