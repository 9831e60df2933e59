/*
 * Turns the state of a board into the cards and the picture that a view draws. Each call of next
 * fixes one BoardMoment and makes both from it, so cards, dots and threads agree on where a floor
 * is. The ground has to follow that moment first, because the cards need its routes and target and
 * the picture its contact and shops. At the end, what was drawn is handed back to the drag.
 */
#include "board/BoardFrame.h"

namespace {

constexpr double margin = 48;       ///< around the view, in which cards are ready to come in
constexpr qsizetype fewFloors = 16; ///< up to so many cards all react to the pointer
constexpr double cornerRadius = 16; ///< of a card

// The sequence counts, as a higher number lies on top. A card that is both opened and carried is
// ordered as carried.
enum Order { lying, focused, opened, carried };

/// The card of a new floor, as the dots around it feel it.
CreatorSurfaceCollider collider(const CreatorContactFloor& floor, const CreatorSurfacePose& pose,
                                const CreatorLayout& layout)
{
    // Sizes on the board are multiplied by the zoom: at 0.5 the corner radius of 16 becomes 8.
    const double zoom = layout.camera.zoom;
    return {{centered(layout.position(floor.center), floor.size * zoom), cornerRadius * zoom}, pose};
}

} // namespace

BoardFrame BoardFrames::next(const std::vector<CreatorSurfaceCollider>& controls)
{
    const BoardMoment moment(m_board);
    m_ground.follow(moment);
    std::vector<BoardCard> cards = this->cards(moment);
    // The picture is replaced only when the new one looks different. Otherwise the same pointer
    // goes out again with the new cards.
    if (CreatorBoardPicture next = picture(moment, controls); !m_picture || !m_picture->looksLike(next))
        m_picture = std::make_shared<CreatorBoardPicture>(std::move(next));
    // Tells the drag which drop and poses this frame showed. It comes after the cards and the
    // picture, which still read the state as it was.
    m_board.state.drag.drawn(moment.drop(), moment.poses());
    return {std::move(cards), m_picture};
}

std::vector<BoardCard> BoardFrames::cards(const BoardMoment& moment)
{
    // Made once for all cards of the frame, because a picking rectangle makes it search the
    // placement for questions.
    const CreatorCardBuilder builder = this->builder(moment);
    std::vector<BoardCard> cards;
    for (const ProjectFloor* floor : shownFloors(moment))
        cards.push_back(card(*floor, moment, builder));
    return cards;
}

std::vector<const ProjectFloor*> BoardFrames::shownFloors(const BoardMoment& moment) const
{
    // Being near the view is one reason to be shown, being in use is another. An opened or carried
    // floor keeps its card even if its place on the board is far outside the view.
    const BoardState& state = m_board.state;
    auto floors = moment.placement().shownIn(grown(moment.layout().visibleWorld(), margin), moment.opening());
    // The state may name floors that are gone, and these are skipped. A floor with several
    // reasons, such as one that is opened and focused, is still added once.
    const auto add = [&](qint64 id) {
        const ProjectFloor* floor = moment.placement().floor(id);
        if (floor && std::find(floors.begin(), floors.end(), floor) == floors.end())
            floors.push_back(floor);
    };
    for (const auto& [id, size] : state.expansion.opened())
        add(id);
    if (state.drag.preview())
        add(state.drag.preview()->floorID);
    if (state.focus)
        add(state.focus->floorID);
    if (state.settingsFloor)
        add(*state.settingsFloor);
    if (state.bundle)
        for (const qint64 member : state.bundle->members)
            add(member);
    return floors;
}

CreatorCardBuilder BoardFrames::builder(const BoardMoment& moment)
{
    const BoardState& state = m_board.state;
    const auto& pending = state.pendingConnection();
    const auto& frame = state.picking.rect;
    // While a rectangle is drawn, the selection is what lies in it at this moment, and the ids
    // picked before don't count. With 16 floors allInteractive is set, with 17 only for a screen
    // reader.
    return {
        .index = m_ground.routes(),
        .sequence = m_board.project().sequence,
        .layout = moment.layout(),
        .selection =
            frame ? moment.placement().questions(*frame, moment.layout(), moment.opening()) : state.picking.ids,
        .selecting = state.picking.active,
        .primed = state.dwelling ? std::optional(state.dwelling->over.target) : std::nullopt,
        .focus = state.focus,
        .hover = state.hoveredPort,
        .source = pending ? std::optional(pending->source) : std::nullopt,
        .target = m_ground.target(),
        .allInteractive = m_board.project().floors.size() <= fewFloors || m_board.surroundings.screenReader(),
        .pointer = state.pointerAnchor,
    };
}

BoardCard BoardFrames::card(const ProjectFloor& floor, const BoardMoment& moment,
                            const CreatorCardBuilder& builder) const
{
    const BoardState& state = m_board.state;
    const CreatorFloorExpansion& expansion = state.expansion;
    const qint64 id = floor.id;
    const auto question = m_board.project().questions.find(id);
    const bool isOpened = expansion.isOpened(id), isCarried = moment.isCarried(id);
    const bool isShownSettings = state.settingsFloor == id;

    BoardCard card;
    // The builder is given the place on the board, even for a carried card. The place in the hand
    // replaces it only after that.
    card.place = moment.floor(floor);
    card.state =
        builder.make(floor, question == m_board.project().questions.end() ? nullptr : &*question->second, card.place,
                     isOpened || isCarried || state.bundle || isShownSettings || moment.impact(id));
    // Has to follow the builder, which reads card.place, because this overwrites the pose in it.
    if (const auto pose = moment.surfacing(id))
        card.surface(*pose);
    // There is a carried floor whenever isCarried holds, since both depend on the same drag
    // preview.
    if (isCarried)
        card.place = *moment.carried();
    // Collected questions vanish, and those of a bundle fade as they come together: a quarter of
    // the way leaves an opacity of 0.75. Either value replaces the one from surfacing.
    if (moment.collected().contains(id))
        card.opacity = 0;
    else if (moment.isGathering(id))
        card.opacity = 1 - moment.gathering();
    card.order = isCarried ? carried : isOpened ? opened : card.state.focused ? focused : lying;

    // Among questions that are picked by hand it would look like one of them.
    card.marked = card.state.focused && !(state.picking.active && state.pointing);

    card.opened = isOpened;
    card.opening = expansion.amount(id, moment.opening());
    card.contentSize = expansion.contentSize(id);
    card.member = state.editors.member(id);
    // While anything is dragged no opened card is ready, not even one that the hand leaves alone.
    card.ready = isOpened && !state.drag.preview();
    // Depends on contentSize and not on isOpened, so that the height is still given until a
    // closing has ended.
    card.viewHeight = card.contentSize ? state.viewport.height() : 0;
    // A notice is stored under its question: the member that an opened stage shows, or else the
    // floor itself.
    card.imageNotice = isOpened ? valueAt(state.imageNotices, card.member.value_or(id)) : std::nullopt;
    if (isCarried)
        card.carry = carry(moment);
    card.bundling = state.bundle.has_value();
    card.settings = isShownSettings;
    card.world = m_board.isWorld();
    return card;
}

// Called only for the card that is carried, so the drag preview is there and is read without a
// check.
std::optional<BoardCarry> BoardFrames::carry(const BoardMoment& moment) const
{
    const BoardState& state = m_board.state;
    BoardCarry carry{
        .overBoard = moment.drop().target.has_value(),
        .placementValid = moment.drop().placementValid,
        .shaken = state.drag.preview()->shaken(),
        .collected = moment.collected().size(),
        .inserting = state.insertion.has_value(),
    };
    if (state.dwelling)
        carry.dwell = state.dwelling->over;
    return carry;
}

CreatorBoardPicture BoardFrames::picture(const BoardMoment& moment, const std::vector<CreatorSurfaceCollider>& controls)
{
    const BoardState& state = m_board.state;
    // While the board emerges, the controls are colliders with poses of their own, and nothing
    // else is filled in. Afterwards only their footprints are passed on.
    CreatorBoardPicture picture{.layout = moment.layout()};
    if (m_board.emergence) { // the controls come out of an empty board
        picture.colliders = controls;
        picture.atRest = false;
        return picture;
    }
    for (const CreatorSurfaceCollider& control : controls)
        picture.controls.push_back(control.footprint);

    picture.contact = m_ground.contact(moment.layout().visibleWorld());
    picture.contact.reducedMotion = m_board.surroundings.reducedMotion();
    const auto& landing = state.landing;
    // Empty if the last landing doesn't surface or no motion is wanted. The floor itself is looked
    // up as well, since it may be gone by now.
    const auto surfacing = landing ? moment.surfacing(landing->floorID) : std::nullopt;
    if (const ProjectFloor* floor = surfacing ? moment.placement().floor(landing->floorID) : nullptr)
        picture.colliders = {collider(moment.floor(*floor), *surfacing, moment.layout())};

    if (const auto& drag = state.drag.preview()) {
        const CreatorDropPreview& drop = moment.drop();
        picture.contact.carried = moment.carried();
        // A floor that was picked up before its last contact had ended still touches the board
        // where it was gripped, for as long as its pose has support left.
        if (drag->interruptedContact && drop.grip && moment.carried()->pose.support > 0)
            picture.contact.releasing =
                CreatorContactFloor{drop.grip->origin, moment.carried()->size, moment.carried()->pose};
        // Without a valid placement the picture has no target, though the drop may name one.
        if (drop.placementValid)
            picture.target = drop.target;
        picture.grip = drop.grip;
        picture.heldFor = m_board.now() - drag->beganAt;
    }
    picture.shops = m_ground.shops();
    if (state.connectionPulse)
        picture.lastConnection = state.connectionPulse->time;
    // One reason is enough to deny rest: a drag, a connection being drawn, a surfacing floor,
    // other motion on the board or low power.
    picture.atRest = !state.drag.preview() && !state.pendingConnection() && m_board.atRest() && !surfacing
                     && !m_board.surroundings.lowPower();
    return picture;
}
