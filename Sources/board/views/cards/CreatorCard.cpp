/*
 * Keeps the latest BoardCard and tells the view which groups of properties it has to read again.
 * show() swaps the card in first and then compares old and new, so whoever hears a signal already
 * reads new values. Most getters work out their answer from that card at each call; only writing
 * and editing are kept here, as the view sets them. Keys go the other way: press() turns them into
 * signals.
 */
#include "board/views/cards/CreatorCard.h"

#include "board/cards/CreatorMotion.h"
#include "board/layout/EditorSizes.h"
#include "board/surface/CreatorPulledOutline.h"
#include "model/views/Inks.h"
#include "platform/Numbers.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Layout/Tokens.h"

using namespace Qt::StringLiterals;

namespace {

constexpr double halfOpen = 0.45; ///< from here on a card is used as an opened one

/// What the face of a card says.
auto face(const BoardCard& card)
{
    const CreatorCardState& state = card.state;
    // Whatever a getter with faceChanged reads has to be in here, or the view keeps showing the
    // old value. Of the ports only their absence counts, so a second connection draws nothing
    // anew.
    return std::tuple(state.module, state.title, state.number, state.floor.members.size(), state.floor.color,
                      state.floor.rules.capacity, state.floor.effects.empty(), state.ports.empty(), state.selected,
                      card.world);
}

/// What decides how it can be used.
auto use(const BoardCard& card)
{
    const CreatorCardState& state = card.state;
    // The opening counts only as a side of the threshold: from 0.40 to 0.44 nothing changes, from
    // 0.44 to 0.46 it does. So an animation doesn't signal at each step.
    return std::tuple(state.primed, state.focused, card.marked, state.portFocus, state.selecting, state.interactive,
                      state.source, card.opened, card.opening > halfOpen, card.carry.has_value(), card.bundling,
                      card.settings);
}

/// How far it is opened, and to what.
auto unfolding(const BoardCard& card)
{
    return std::tuple(card.opened, card.opening, card.contentSize, card.member, card.ready, card.viewHeight,
                      card.imageNotice);
}

} // namespace

CreatorCard::CreatorCard(const BoardCard& card, QObject* parent)
    : QObject(parent),
      m_card(card),
      m_ports{new CreatorCardPort(CreatorFloorSide::left, this), new CreatorCardPort(CreatorFloorSide::right, this),
              new CreatorCardPort(CreatorFloorSide::top, this), new CreatorCardPort(CreatorFloorSide::bottom, this)}
{
    // show() returns early for an equal card, so the ports need their first state from here.
    for (CreatorCardPort* port : m_ports)
        port->show(card.state);
    // Colours depend on the appearance too, which changes without a new card. The ink of the image
    // notice belongs to openingChanged, the others to faceChanged.
    for (const auto colored : {&CreatorCard::faceChanged, &CreatorCard::openingChanged})
        connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, colored);
}

void CreatorCard::show(const BoardCard& card)
{
    if (m_card == card)
        return;
    // Has to be asked before the exchange, since it reads m_card.
    const bool wasActive = isActive();
    const BoardCard before = std::exchange(m_card, card);

    if (before.state.floor.id != card.state.floor.id)
        emit floorChanged();
    if (before.place.center != card.place.center)
        emit centerChanged();
    if (before.state.cardSize != card.state.cardSize)
        emit sizeChanged();
    if (before.order != card.order)
        emit orderChanged();
    if (before.place.pose != card.place.pose || before.scale != card.scale || before.opacity != card.opacity)
        emit poseChanged();
    if (unfolding(before) != unfolding(card))
        emit openingChanged();
    if (before.carry != card.carry)
        emit carryChanged();

    // Compares the outcome, not its parts: a card that is carried while already open stays active
    // and signals nothing.
    if (wasActive != isActive())
        emit activeChanged();

    const bool newFace = face(before) != face(card);
    if (newFace)
        emit faceChanged();
    // Spoken names and help also use the title, the number and the count of questions, so a new
    // face renews them too.
    if (newFace || use(before) != use(card))
        emit stateChanged();
    for (CreatorCardPort* port : m_ports)
        port->show(card.state);
}

bool CreatorCard::press(int key, int modifiers, bool repeated)
{
    const auto press = CreatorBoardInput::keyPress(key, Qt::KeyboardModifiers(modifiers), repeated, m_card.state.floor,
                                                   m_card.state.selecting);
    // The card has no use for this key, and the caller may pass it on.
    if (!press)
        return false;
    if (const auto* side = std::get_if<CreatorFloorSide>(&*press))
        emit moved(*side);
    else
        emit triggered(std::get<Trigger>(*press));
    return true;
}

// How it touches the board

QPainterPath CreatorCard::outline() const
{
    // Without a pull the path is empty, which means that the card has its usual shape.
    const auto& pull = m_card.place.pose.pull;
    return pull ? CreatorPulledOutline{pull}.path({{0, 0}, size()}) : QPainterPath();
}

// Its face

QString CreatorCard::title() const
{
    if (const auto& module = m_card.state.module)
        return module->title();
    const auto& number = m_card.state.number;
    // Pads to two places, so 3 becomes 03; longer numbers stay whole.
    return number ? m_card.stageName() + u' ' + countText(*number).rightJustified(2, u'0') : m_card.stageName();
}

QString CreatorCard::category() const
{
    const auto& module = m_card.state.module;
    return module ? records::textOf(module->category()) : QString();
}

QString CreatorCard::symbol() const
{
    // The module comes first, so a selected question keeps its own symbol and only other cards get
    // the tick.
    if (const auto& module = m_card.state.module)
        return module->symbol();
    if (isSelected())
        return u"checkmark.circle.fill"_s;
    return m_card.world ? u"mappin.and.ellipse"_s : u"square.stack.3d.up"_s;
}

QString CreatorCard::draftState() const
{
    if (isQuestion() || m_card.state.number)
        return {};
    return m_card.state.ports.empty() ? u"Unverbunden"_s : u"Entwurf"_s;
}

QString CreatorCard::count() const
{
    const qsizetype questions = m_card.state.floor.members.size();
    if (questions == 0)
        return {};
    // With a capacity the plural stays even for one question: 1 of 5 gives "1/5 Fragen".
    if (const auto capacity = m_card.state.floor.rules.capacity)
        return u"%1/%2 Fragen"_s.arg(questions).arg(*capacity);
    return questions == 1 ? u"1 Frage"_s : u"%1 Fragen"_s.arg(questions);
}

QColor CreatorCard::tint() const
{
    const auto& module = m_card.state.module;
    return module ? VelariTheme::ink(color(module->category())) : inkOf(m_card.state.floor.color);
}

QColor CreatorCard::textInk() const
{
    // Differs from tint() only for cards without a module, whose own colour is made readable as
    // text.
    const auto& module = m_card.state.module;
    return module ? VelariTheme::ink(color(module->category())) : readableInkOf(m_card.state.floor.color);
}

// What can be done with it

bool CreatorCard::isHighlighted() const
{
    // A field that is being written in shows the keyboard itself, so the mark is left out then.
    // The result therefore changes with writingChanged as well as stateChanged.
    return m_card.state.selected || m_card.state.primed || (m_card.marked && !m_writing) || m_card.carry;
}

void CreatorCard::setWriting(bool writing)
{
    if (std::exchange(m_writing, writing) != writing)
        emit writingChanged();
}

void CreatorCard::setEditing(bool editing)
{
    // TypedAhead sends the keys it kept after this signal, so setting the same value again must
    // stay silent.
    if (std::exchange(m_editing, editing) != editing)
        emit editingChanged();
}

bool CreatorCard::isMovable() const { return !m_card.state.selecting && !m_card.state.source && !m_card.bundling; }

bool CreatorCard::isConnectable() const
{
    return m_card.state.interactive && !isQuestion() && !m_card.state.selecting && !m_card.bundling && !m_card.carry;
}

bool CreatorCard::isUsable() const
{
    // Both are needed: an opening card has to pass the threshold first, while a closing one is out
    // of use at once.
    return m_card.opened && m_card.opening > halfOpen && !m_card.state.selecting && !m_card.bundling;
}

bool CreatorCard::isCollapsible() const
{
    // Unlike isUsable(), picking cards doesn't prevent this, but being the source of a connection
    // does.
    return m_card.opened && m_card.opening > halfOpen && !m_card.state.source && !m_card.bundling;
}

QString CreatorCard::collapseLabel() const { return m_card.toggleLabel(); }

QString CreatorCard::help() const
{
    if (m_card.state.selecting)
        return isQuestion() ? spokenHelp() : QString(); // only questions can be picked
    if (m_card.state.source)
        return isQuestion() ? QString() : m_card.linkLabel(); // questions can't be connected
    return (m_card.opened ? u"Am Kopf ziehen zum Verschieben. Doppelklick: "_s : u"Doppelklick: "_s)
           + m_card.toggleLabel();
}

QString CreatorCard::spokenName() const
{
    const CreatorCardState& state = m_card.state;
    // Both texts go into one arg() call, so a "%2" that an author writes in a title isn't taken
    // for a placeholder.
    if (state.module)
        return u"%1, %2"_s.arg(state.title.value_or(QString()), state.module->title());
    const QString place = state.number          ? u" %1"_s.arg(*state.number)
                          : state.ports.empty() ? u", unverbunden"_s
                                                : u", Entwurf"_s;
    return u"%1%2, %3 Fragen"_s.arg(m_card.name(), place).arg(state.floor.members.size());
}

QString CreatorCard::spokenState() const { return m_card.opened ? u"Geöffnet"_s : u"Geschlossen"_s; }

QString CreatorCard::spokenHelp() const
{
    // While cards are picked, a closed question offers to be picked; an opened one still tells how
    // to close it.
    if (isQuestion())
        return m_card.state.selecting && !m_card.opened ? CreatorBoardInput::selectionLabel(isSelected())
                                                        : m_card.toggleLabel();
    return m_card.state.source ? m_card.linkLabel() : u"V beginnt eine Verbindung. Return wechselt den Zustand."_s;
}

// Opened to its editor

QSizeF CreatorCard::contentSize() const
{
    // An opening card has its size from the start. A closing one loses it at 0.45, and with it
    // isActive() may end.
    const bool shown = m_card.opened || m_card.opening > halfOpen; // a closing card hides it early
    return shown ? m_card.contentSize.value_or(QSizeF()) : QSizeF();
}

// Before easing, 0.45 gives 0, 0.69 gives one half and 0.93 gives 1, so the content is complete
// shortly before the card. A closed card passes a negative number.
double CreatorCard::contentOpacity() const { return CreatorMotion::ease((m_card.opening - halfOpen) / 0.48); }

// The leading colons reach the free function, which the method's own name would hide.
bool CreatorCard::isCompact() const { return ::isCompact(m_card.viewHeight); }

QString CreatorCard::imageNotice() const
{
    return m_card.imageNotice ? records::textOf(*m_card.imageNotice) : QString();
}

QColor CreatorCard::imageNoticeInk() const
{
    // No notice counts as loading and is muted. The kinds that break out share the colour of
    // danger.
    switch (m_card.imageNotice.value_or(StudioImageNotice::loading)) {
    case StudioImageNotice::loading: return VelariTheme::muted();
    case StudioImageNotice::limited: return VelariTheme::warning();
    case StudioImageNotice::failed:
    case StudioImageNotice::unreadable:
    case StudioImageNotice::tooLarge:
    case StudioImageNotice::foreign: break;
    }
    return VelariTheme::danger();
}

// In the hand

double CreatorCard::presence() const
{
    if (!m_card.carry || m_card.opened)
        return 1;
    // Inserting is asked first, so the preview looks the same whether or not the place is valid.
    if (m_card.carry->inserting)
        return VelariAlpha::insertPreview;
    return m_card.carry->placementValid ? 1 : VelariAlpha::invalidDrop;
}

BoardCarry::Hint CreatorCard::currentHint() const
{
    // Falls back to a default hint, so its text, symbol and refusal can be read without checking
    // for a carry.
    return m_card.carry ? m_card.carry->hint().value_or(BoardCarry::Hint()) : BoardCarry::Hint();
}
