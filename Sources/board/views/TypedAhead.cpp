#include "board/views/TypedAhead.h"

#include <QGuiApplication>
#include <QQuickItem>

bool TypedAhead::keep(QWindow* window, const QKeyEvent& press)
{
    const bool plain = !(press.modifiers() & (Qt::ControlModifier | Qt::AltModifier | Qt::MetaModifier));
    CreatorCard* const card = opening();
    // Only a letter tells that somebody writes. Before it, the space bar and the arrows are for the card.
    const bool begins =
        card && !press.text().isEmpty() && press.text().front().isPrint() && press.key() != Qt::Key_Space;
    if (m_card != card && !(m_card && m_card->isEditing())) // it was closed again
        m_kept.clear();
    if (!plain || press.key() == Qt::Key_Escape || (m_kept.empty() && !begins)) {
        m_kept.clear();
        return false;
    }
    if (m_kept.empty())
        connect(card, &CreatorCard::editingChanged, this, &TypedAhead::type,
                Qt::ConnectionType(Qt::QueuedConnection | Qt::UniqueConnection));
    if (card)
        m_card = card;
    m_window = window;
    m_kept.emplace_back(press.clone());
    return true;
}

/// The card with the keyboard, if it is to show the editor of a question.
CreatorCard* TypedAhead::opening() const
{
    const BoardState& state = m_board.state;
    if (!state.focus || state.focus->side || state.picking.active || state.bundle || state.drag.preview())
        return nullptr;
    const qint64 id = state.focus->floorID;
    CreatorCard* const card = m_cards.card(id);
    if (!card || card->isEditing() || !state.expansion.isOpened(id))
        return nullptr;
    const ProjectFloor* stage = card->isQuestion() ? nullptr : m_board.floor(id);
    const auto member = state.editors.member(id); // somebody else may have removed it
    return card->isQuestion() || (stage && member && stage->members.contains(*member)) ? card : nullptr;
}

void TypedAhead::type()
{
    const auto kept = std::exchange(m_kept, {});
    const auto takesText = [] {
        const auto* field = qobject_cast<QQuickItem*>(qGuiApp->focusObject());
        return field && field->flags() & QQuickItem::ItemAcceptsInputMethod;
    };
    for (const auto& press : kept) {
        if (!m_window || !takesText()) // whoever opened it has turned to something else
            return;
        QKeyEvent release(QEvent::KeyRelease, press->key(), press->modifiers(), press->text());
        QCoreApplication::sendEvent(m_window, press.get());
        QCoreApplication::sendEvent(m_window, &release);
    }
}
