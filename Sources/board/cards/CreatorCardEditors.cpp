/*
 * Tracks for each floor the shown member, the last accepted height and whether a switch still
 * awaits its measurement. select sets that mark, the next accepted measure clears it, and close
 * forgets all three.
 */
#include "board/cards/CreatorCardEditors.h"

#include "platform/ValueAt.h"

#include <cmath>

std::optional<qint64> CreatorCardEditors::member(qint64 floor) const { return valueAt(m_members, floor); }

std::optional<double> CreatorCardEditors::height(qint64 floor) const { return valueAt(m_heights, floor); }

void CreatorCardEditors::select(std::optional<qint64> member, qint64 floor)
{
    // The mark is set even if the member stays the same, so the next valid height is reported
    // although it may not have changed.
    m_switching.insert(floor);
    if (member)
        m_members[floor] = *member;
    else
        m_members.erase(floor);
}

std::optional<CreatorCardEditors::Growth> CreatorCardEditors::measure(double height, qint64 floor,
                                                                      std::optional<qint64> member)
{
    const bool shown = this->member(floor) == member; // content that goes is measured once more
    // NaN fails the comparison and is rejected along with negative heights; infinity needs its own
    // test. A rejected height leaves the mark in place.
    if (!shown || !(height >= 0) || std::isinf(height))
        return std::nullopt;
    const bool switched = m_switching.erase(floor) > 0;
    // A second 240 after 240 gives none, unless a switch is pending.
    if (!switched && this->height(floor) == height)
        return std::nullopt;
    m_heights[floor] = height;
    return switched ? Growth::switched : Growth::byItself;
}

void CreatorCardEditors::close(qint64 floor)
{
    m_members.erase(floor);
    m_heights.erase(floor);
    m_switching.erase(floor);
}
