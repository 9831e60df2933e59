/*
 * Boils a card's state down to five flags for one side and emits changed() only when one of them
 * differs, so show() may be called with every state.
 */
#include "board/views/cards/CreatorCardPort.h"

void CreatorCardPort::show(const CreatorCardState& card)
{
    const CreatorFloorPort here{card.floor.id, m_side};
    const Shown shown{
        .connected = std::find(card.ports.begin(), card.ports.end(), m_side) != card.ports.end(),
        .source = card.source == here,
        .target = card.target == here,
        .hovered = card.hover == here,
        .keyboard = card.portFocus == here,
    };
    if (shown == m_shown)
        return;
    m_shown = shown;
    emit changed();
}

QString CreatorCardPort::spokenName() const { return QStringLiteral("Anschluss %1").arg(label(m_side).toLower()); }

QString CreatorCardPort::spokenState() const
{
    // Being the source comes first: a connected port from which a route is drawn is spoken as
    // selected.
    if (m_shown.source)
        return QStringLiteral("Quelle ausgewählt");
    return m_shown.connected ? QStringLiteral("Verbunden") : QStringLiteral("Frei");
}
