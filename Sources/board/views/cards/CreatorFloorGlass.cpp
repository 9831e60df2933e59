/*
 * Copies the look of a card into the fields of the glass and emits one changed() however many of
 * them differ. Without a card the last look stays.
 */
#include "board/views/cards/CreatorFloorGlass.h"

void CreatorFloorGlass::setCard(CreatorCard* card)
{
    if (!m_card.change(card, this))
        return;
    if (card) {
        for (const auto change : {&CreatorCard::poseChanged, &CreatorCard::faceChanged, &CreatorCard::stateChanged,
                                  &CreatorCard::writingChanged})
            connect(card, change, this, &CreatorFloorGlass::follow);
        follow();
    }
    emit cardChanged();
}

void CreatorFloorGlass::follow()
{
    // std::tie holds references, so this serves both to compare and to assign; its order must
    // match that of now.
    const auto look = [this] { return std::tie(m_tint, m_focused, m_lift, m_support, m_pressure, m_outline); };
    const std::tuple now(m_card->tint(), m_card->isHighlighted(), m_card->lift(), m_card->support(), m_card->pressure(),
                         m_card->outline());
    if (look() == now)
        return;
    look() = now;
    emit changed();
}
