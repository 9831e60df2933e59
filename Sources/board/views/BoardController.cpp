/*
 * Turns input, session changes and timers into changes of the board's state, and draws that state.
 * An action works on m_board and then calls refresh, which asks the frame clock for a draw. draw
 * measures the controls, settles the board, takes the next frame from m_frames, hands its cards to
 * m_cards and renews m_picture and m_status, which the properties read. It then decides whether
 * the clock runs on or m_due wakes the board later. All of this needs componentComplete, which
 * builds the board from the session and the view given before.
 */
#include "board/views/BoardController.h"

#include "board/operations/Carrying.h"
#include "board/operations/Input.h"
#include "board/operations/Opening.h"
#include "board/operations/Placing.h"
#include "board/operations/Stacking.h"
#include "board/operations/Timetable.h"
#include "board/operations/Viewing.h"
#include "VelariUI/SurroundingsType.h"

#include <QQmlEngine>
#include <QQuickWindow>

namespace {

constexpr double everyOtherFrame = 0.025; ///< seconds after one, on a usual screen
constexpr std::chrono::milliseconds afterWriting{150};

} // namespace

BoardController::BoardController(QObject* parent) : QObject(parent)
{
    m_due.setSingleShot(true);
    m_due.setTimerType(Qt::PreciseTimer);
    connect(&m_due, &QTimer::timeout, this, &BoardController::refresh);
    m_pause.setSingleShot(true);
    connect(&m_pause, &QTimer::timeout, this, &BoardController::refresh);
    connect(&m_cards, &BoardCards::made, this, &BoardController::wire);
}

BoardController::~BoardController()
{
    if (m_session)
        m_session->detach();
}

void BoardController::componentComplete()
{
    Surroundings& surroundings = *SurroundingsType::create(qmlEngine(this), nullptr);
    // The board comes first, since the frames and the keyboard are built from it; the clock has to
    // exist before the first refresh, which would otherwise be dropped.
    m_board = std::make_unique<Board>(*m_session, surroundings);
    m_frames = std::make_unique<BoardFrames>(*m_board);
    m_images = std::make_unique<CreatorImageImport>(*m_session);
    m_clock = new FrameClock(m_view);
    // A value set before the board existed was only stored, and reaches it now.
    setEmergence(m_emergence);
    m_session->attach(m_session->data().mode);

    m_keyboard = std::make_unique<BoardKeyboard>(*m_board, m_cards, *m_view, [this] { draw(); });
    connect(m_clock, &FrameClock::ticked, this, &BoardController::draw);
    connect(m_session, &ProjectSession::dataChanged, this, &BoardController::follow);
    connect(m_images.get(), &CreatorImageImport::changed, this, [this] {
        m_board->state.imageNotices = m_images->notices();
        refresh();
    });
    connect(m_view, &QQuickItem::widthChanged, this, &BoardController::refresh);
    connect(m_view, &QQuickItem::heightChanged, this, &BoardController::refresh);
    // Looked up once, so a surfacing control that is added later is neither measured nor watched.
    m_surfaces = m_controls ? m_controls->findChildren<CreatorSurfacingControl*>() : m_surfaces;
    for (const CreatorSurfacingControl* surface : std::as_const(m_surfaces)) {
        connect(surface, &CreatorSurfacingControl::surfacingChanged, this, &BoardController::refresh);
        connect(surface, &CreatorSurfacingControl::formChanged, this, &BoardController::refresh);
        connect(surface, &QQuickItem::visibleChanged, this, &BoardController::refresh);
    }
    for (const auto changed : {&Surroundings::windowActiveChanged, &Surroundings::reducedMotionChanged,
                               &Surroundings::screenReaderChanged, &Surroundings::lowPowerChanged})
        connect(&surroundings, changed, this, &BoardController::refresh);
    refresh();
}

void BoardController::setSession(ProjectSession* session)
{
    if (!m_board) // a board never changes to another project
        m_session = session;
}

// Does nothing until componentComplete has made the clock. Asking for a frame instead of drawing
// lets several changes share one draw.
void BoardController::refresh()
{
    if (m_clock)
        m_clock->request();
}

/// What is written in a question only changes the face of its card, which follows when the author pauses: a large board
/// would take longer at each key than all else.
void BoardController::follow()
{
    // m_revision is the board's as last drawn: while it is the same, only text has changed. Each
    // further key starts the 150 ms anew, so typing alone leads to a draw only after a pause.
    if (m_session->boardRevision() == m_revision)
        m_pause.start(afterWriting);
    else
        refresh();
}

void BoardController::draw()
{
    Board& board = *m_board;
    m_pause.stop();
    m_revision = m_session->boardRevision();
    board.pixelsPerPoint = m_view->window()->effectiveDevicePixelRatio();
    measureControls();
    if (board.state.viewport != m_view->size())
        resizeView(board, m_view->size(), m_fromDashboard);
    settle(board);

    std::vector<CreatorSurfaceCollider> controls;
    for (const CreatorSurfacingControl* control : std::as_const(m_surfaces))
        if (control->isVisible())
            controls.push_back(control->collider(*m_view));
    const BoardFrame frame = m_frames->next(controls);
    // still asks for three things: a picture was drawn before, the same part of the world is
    // visible, and nothing moves. Work ahead is only done then.
    const auto before = std::exchange(m_picture, frame.picture);
    const bool still = before && before->layout.visibleWorld() == m_picture->layout.visibleWorld() && !isMoving(board);
    const double began = board.now();
    const bool complete = m_cards.show(frame.cards);
    // True when the expansion began after the last draw. If show took 0.03 s, the expansion is
    // postponed by as much, so that it doesn't begin partly played.
    if (board.state.expansion.startedAt() > m_drawn) // what an opened card shows has been made only now
        board.state.expansion.postpone(board.now() - began);
    m_drawn = board.now();
    if (!complete)
        refresh();
    else if (still)
        prepare();
    if (!before || before->layout.camera.zoom != zoom())
        emit zoomChanged();
    emit drawn();
    // m_status is replaced before changed goes out, so receivers already read the new values. One
    // signal serves all these properties, and none is sent here while the status as a whole is
    // equal.
    if (const Status status = this->status(); std::exchange(m_status, status) != status)
        emit changed();

    if (!board.state.focus && !frame.cards.empty() && m_view->window()->activeFocusItem() == m_view) {
        board.focus(frame.cards.front().state.floor.id); // the keyboard begins with a card
        refresh();
    }
    const bool sparing = board.surroundings.lowPower() && !board.atRest(); // opening needs the most work
    // Under low power the clock stands still while a card opens or closes, and the timer below
    // drives the motion instead.
    m_clock->setRunning(isMoving(board) && !sparing);
    if (const auto end = nextEnd(board)) {
        // An end that has passed gives 0 and a draw right away. Rounding up keeps the timer from
        // being set too short: 0.0101 s becomes 11 ms. While sparing, a wait of 2 s is cut to 25
        // ms, so the motion goes on in steps.
        const double wait = std::max(*end - board.now(), 0.0);
        m_due.start(std::chrono::milliseconds(
            std::lround(std::ceil((sparing ? std::min(wait, everyOtherFrame) : wait) * 1000))));
    } else {
        m_due.stop();
    }
}

/// Does ahead, while nothing moves, what would hold up a moving board.
void BoardController::prepare()
{
    // Makes at most one card per draw and then asks for another draw, so the work is spread over
    // frames. When nothing more is made, the garbage is collected once: m_preparing is true only
    // if the last call made a card.
    const bool preparing = m_cards.prepare(m_board->project().floors.size());
    if (preparing)
        refresh();
    else if (m_preparing)
        qmlEngine(this)->collectGarbage();
    m_preparing = preparing;
}

/// Tells the board how far the controls reach into the view. The catalogue is only there for a moment. The button that
/// begins picking makes room for an opened card: if it counted here, it would go to and fro near a card's edge.
void BoardController::measureControls()
{
    QMarginsF covered, corners;
    for (const CreatorSurfacingControl* control : std::as_const(m_surfaces)) {
        const QRectF frame = control->collider(*m_view).footprint.frame;
        // How far the control reaches up from the lower edge: in a view 800 high, a control with
        // its top at 740 covers 60. Entrance, Camera and Selection share that edge, so the highest
        // counts.
        const double below = m_view->height() - frame.top();
        using enum CreatorSurfacingControl::Place;
        switch (control->place()) {
        case Information: covered.setTop(frame.bottom()); break;
        case AddQuestion: covered.setLeft(std::max(frame.right(), 0.0)); break;
        case Entrance:
            covered.setBottom(std::max(covered.bottom(), below));
            corners.setLeft(frame.right());
            break;
        case Camera:
            covered.setBottom(std::max(covered.bottom(), below));
            corners.setRight(m_view->width() - frame.left());
            break;
        case Selection:
            if (m_board->state.picking.active)
                covered.setBottom(std::max(covered.bottom(), below));
            break;
        case Catalog: break;
        }
    }
    m_board->covered = covered;
    m_board->corners = corners;
}

BoardController::Status BoardController::status() const
{
    const BoardState& state = m_board->state;
    const auto& category = state.catalogCategory;
    const auto& shop = state.shopAnchor;
    // The anchor can outlast its shop, for instance when the route's rule is taken away; then no
    // shop is reported as open.
    const bool shopStands = shop && m_board->project().sequence.shopRules.contains(shop->route);
    return {
        .empty = m_board->project().floors.isEmpty(),
        .world = m_board->isWorld(),
        .opening = !m_board->atRest(),
        .crowded = fillsLowerMiddle(*m_board),
        .selecting = state.picking.active,
        .selectedCount = int(state.picking.ids.size()),
        .selectionFrame = state.picking.rect.value_or(QRectF()),
        .canGroup = state.picking.canGroup() && m_board->atRest(),
        .bundling = state.bundle.has_value(),
        .branching = ::isBranching(*m_board),
        .importing = m_images->isImporting(),
        .returning = state.returning,
        .panel = state.panel,
        .shop = shopStands ? shop : std::nullopt,
        .category = category ? QString::fromUtf8(records::nameOf(*category)) : QString(),
    };
}

QString BoardController::stagePanel() const
{
    using enum BoardState::StagePanel;
    switch (m_status.panel) {
    case goal: return QStringLiteral("goal");
    case color: return QStringLiteral("color");
    case effects: return QStringLiteral("effects");
    }
    return {};
}

bool BoardController::canLeave() const
{
    // Asks the live state, since m_status may be a frame old when the author leaves.
    return CreatorBoardInput::canLeave(m_images->isImporting(), m_board->state.bundle.has_value());
}

void BoardController::setCategory(const QString& category)
{
    m_board->state.catalogCategory = records::named<QuizCategory>(category.toStdString());
    refresh();
}

void BoardController::setEmergence(double since)
{
    m_emergence = since;
    if (!m_board)
        return;
    m_board->emergence = std::isnan(since) ? std::nullopt : std::optional(since);
    refresh();
}

// Connects a signal to an action on the board followed by a refresh, so no caller can forget to
// redraw. The action gets the board and whatever the signal carries; it is copied into the
// connection, so what it captures by pointer has to live as long as the sender.
template <class Sender, class Signal, class Action>
void BoardController::when(Sender* sender, Signal signal, Action action)
{
    connect(sender, signal, this, [this, action](const auto&... what) {
        action(*m_board, what...);
        refresh();
    });
}

// Runs once for each card made. A card is later reused for other floors, so the handlers ask for
// floorID when the signal comes; an ID captured here could soon name the wrong floor.
void BoardController::wire(CreatorCard* card)
{
    when(card, &CreatorCard::triggered,
         [card](Board& board, auto trigger) { pressCard(board, card->floorID(), trigger); });
    when(card, &CreatorCard::moved, [card](Board& board, auto side) { moveFloor(board, card->floorID(), side); });
    when(card, &CreatorCard::toggled, [card](Board& board) { toggleFloor(board, card->floorID()); });
    when(card, &CreatorCard::focused, [card](Board& board) { board.focus(card->floorID()); });
    when(card, &CreatorCard::left, [card](Board& board) { board.unfocus(card->floorID()); });
    when(card, &CreatorCard::memberSelected,
         [card](Board& board, auto member) { switchMember(board, card->floorID(), member); });
    when(card, &CreatorCard::measured,
         [card](Board& board, double height) { measureContent(board, card->floorID(), height); });
    when(card, &CreatorCard::settingsClosed, [card](Board& board) {
        if (board.state.settingsFloor == card->floorID())
            board.state.settingsFloor.reset();
    });
    connect(card, &CreatorCard::imagesWanted, this, &BoardController::chooseImages);
    connect(card, &CreatorCard::imagesDropped, this, &BoardController::dropImages);
    connect(card, &CreatorCard::menuRequested, this,
            [this, card](QPointF pointer) { openMenu(cardMenu(*m_board, card->shown()), pointer); });
    when(card, &CreatorCard::dragged,
         [card](Board& board, QPointF start, QPointF pointer) { dragFloor(board, card->floorID(), start, pointer); });
    when(card, &CreatorCard::dropped, [](Board& board, QPointF pointer) { dropFloor(board, pointer); });
    when(card, &CreatorCard::dragCancelled, [](Board& board) { cancelDrag(board); });
    for (CreatorCardPort* view : card->ports()) {
        // Built anew at each call, for the same reason: the port keeps its side, but its card
        // changes floors.
        const auto port = [card, view] { return CreatorFloorPort{card->floorID(), view->side()}; };
        when(view, &CreatorCardPort::clicked, [port](Board& board) { selectConnection(board, port()); });
        when(view, &CreatorCardPort::hovered, [port](Board& board, bool inside) { hoverPort(board, port(), inside); });
        when(view, &CreatorCardPort::focused,
             [port](Board& board) { board.state.focus = CreatorBoardFocus::port(port()); });
        when(view, &CreatorCardPort::dragged,
             [port](Board& board, QPointF pointer) { dragConnection(board, port(), pointer); });
        when(view, &CreatorCardPort::dropped, [](Board& board, QPointF pointer) { dropConnection(board, pointer); });
        when(view, &CreatorCardPort::dragCancelled, [](Board& board) { board.state.connectionDrag.reset(); });
    }
}

void BoardController::pan(QPointF way)
{
    panView(*m_board, way);
    refresh();
}

void BoardController::zoomAround(double factor, QPointF anchor)
{
    zoomView(*m_board, factor, anchor);
    refresh();
}

void BoardController::frameQuestions(const QRectF& frame, bool finished)
{
    ::frameQuestions(*m_board, frame, finished);
    refresh();
}

void BoardController::cancelFrame()
{
    m_board->state.picking.rect.reset();
    refresh();
}

void BoardController::hover(QPointF pointer)
{
    if (hoverView(*m_board, pointer))
        refresh();
}

void BoardController::hoverEnded()
{
    if (hoverView(*m_board, {}))
        refresh();
}

bool BoardController::isShop(QPointF pointer) const { return m_picture && offersShop(*m_board, *m_picture, pointer); }

void BoardController::doubleClick(QPointF pointer)
{
    if (!m_picture) // who opened the project by a double click clicks here once more before anything is seen
        return;
    // On a route, opening its shop goes before disconnecting it. Beside all routes, the cards
    // close, unless a connection is being drafted.
    if (const auto line = lineActions(*m_board, *m_picture, pointer))
        (line->openShop ? line->openShop : line->disconnect)();
    else if (!m_board->state.connectionDraft)
        closeAllCards(*m_board);
    refresh();
}

void BoardController::openLineMenu(QPointF pointer)
{
    if (!m_picture || m_board->state.picking.active)
        return;
    if (const auto line = lineActions(*m_board, *m_picture, pointer))
        openMenu(lineMenu(*line), pointer);
}

void BoardController::openMenu(const BoardMenu& menu, QPointF pointer)
{
    emit menuOpened(BoardMenuEntry::list(menu, [this] { refresh(); }), pointer);
}

bool BoardController::add(const QuestionKind& kind)
{
    const bool added = addQuestion(*m_board, kind.module);
    refresh();
    return added;
}

void BoardController::chooseImages(qint64 question, int slot)
{
    // choose has to come first: takeImages later brings only files and no place, and
    // allowsMultiple names no question, so both rely on what was chosen here.
    m_images->choose(question, slot);
    emit imagesWanted(m_images->allowsMultiple());
}

void BoardController::takeImages(const QList<QUrl>& files) { m_images->take(files); }

bool BoardController::dropImages(qint64 question, int slot, const QList<QUrl>& files)
{
    return m_images->load(question, slot, files);
}

void BoardController::zoomBy(double factor)
{
    zoomIntoMiddle(*m_board, factor);
    refresh();
}

void BoardController::showAll()
{
    showAllFloors(*m_board);
    refresh();
}

void BoardController::toggleSelection()
{
    if (m_board->state.picking.active)
        m_board->state.picking = {};
    else
        beginSelection(*m_board);
    refresh();
}

void BoardController::group()
{
    groupQuestions(*m_board);
    refresh();
}

void BoardController::closeShop()
{
    auto& wanted = m_board->state.shopAnchor;
    // If shop A is drawn and the author has already turned to B, wanted is B and differs from
    // m_status.shop, so closing A leaves B to open with the next draw.
    if (!m_status.shop || wanted == m_status.shop) // the author may have turned to another one already
        wanted.reset();
    refresh();
}

void BoardController::escape()
{
    QQuickItem* hand = m_view->window()->mouseGrabberItem();
    if (hand && m_board->state.connectionDrag)
        hand->ungrabMouse(); // and the connection with it
    else
        ::escape(*m_board);
    draw(); // a closing card must not take the next key
}

void BoardController::followKeyboard()
{
    // However often this is called before the next frame, one connection stands, and it ends
    // itself once it has fired.
    connect(m_view->window(), &QQuickWindow::afterAnimating, this, &BoardController::revealFocus,
            Qt::ConnectionType(Qt::UniqueConnection | Qt::SingleShotConnection));
    refresh();
}

void BoardController::revealFocus()
{
    const QQuickItem* focused = focusedPart();
    if (!focused)
        return;
    show(*focused, focused->boundingRect());
    if (const QVariant cursor = focused->property("cursorRectangle"); cursor.isValid())
        show(*focused, cursor.toRectF()); // in a text that is higher than the view
}

void BoardController::followText()
{
    connect(m_view->window(), &QQuickWindow::afterAnimating, this, &BoardController::revealCursor,
            Qt::ConnectionType(Qt::UniqueConnection | Qt::SingleShotConnection));
}

void BoardController::revealCursor()
{
    if (const QQuickItem* text = focusedPart())
        show(*text, text->property("cursorRectangle").toRectF());
}

/// What of a card has the keyboard.
const QQuickItem* BoardController::focusedPart() const
{
    const QQuickItem* focused = m_view->window() ? m_view->window()->activeFocusItem() : nullptr;
    // The window's focus may lie in a control over the board, or in the view while the board
    // itself has no focus; neither is to move the view.
    return focused && m_board->state.focus && m_view->isAncestorOf(focused) ? focused : nullptr;
}

void BoardController::show(const QQuickItem& item, const QRectF& part)
{
    const CreatorLayout layout = m_board->layout();
    // From the item to the view, then to the world: at zoom 2, a part 100 wide in the view is 50
    // wide on the board.
    const QRectF place = item.mapRectToItem(m_view, part);
    if (reveal(*m_board, {layout.worldPosition(place.topLeft()), place.size() / layout.camera.zoom},
               m_board->motionStart()))
        refresh();
}

void BoardController::leave()
{
    // returning stays set until the saving ends, so a second call meanwhile starts nothing.
    if (canLeave() && !m_board->state.returning)
        detach(prepareExit());
}

QCoro::Task<> BoardController::prepareExit()
{
    // The controller may be deleted while the session saves. self notices that, and after the wait
    // no member may be touched before it is asked.
    const QPointer self(this);
    m_board->state.returning = true;
    refresh();
    const auto preparing = m_session->prepareExit();
    const bool prepared = co_await preparing;
    if (!self)
        co_return;
    m_board->state.returning = false;
    refresh();
    // Asked again, because an import or a bundle may have begun during the wait.
    if (prepared && canLeave())
        emit returned();
}
