/*
 * Leads a learner through the cards of one lesson and keeps all progress in a single Cards value
 * that can be stored and loaded again. An answer is graded first. A wrong one keeps the card and
 * marks the turn as a retry, while a right one leads either to the card's check version or through
 * advance() to another card. Help and putting aside change the same current turn, and view()
 * derives what is shown from it. Stored data enters through the second constructor, and valid()
 * then tells whether it fits the lesson.
 */
#include "realtime/catalog/CardJourney.h"

#include "realtime/catalog/Exact.h"
#include "realtime/catalog/FractionCore.h"
#include "realtime/catalog/Personal.h"
#include "realtime/catalog/Review.h"

#include <algorithm>

namespace catalog::card_journey {

namespace {

using assistance::Kind;
using journey::Step;

// valid() accepts no longer list than this, and advance() takes the oldest card back as soon as a
// seventh is put aside.
constexpr std::size_t most_deferred = 6;

} // namespace

// A retry outranks the check card, so only the first answer to a check card counts as transfer.
Step Turn::step() const { return retry ? Step::retry : probe ? Step::transfer : Step::practice; }

// The lesson is held by reference and must outlive the journey. It needs at least one card,
// because go_to() takes a remainder by the number of cards.
Journey::Journey(const Lesson& lesson) : m_lesson(lesson)
{
    m_cards.topic = lesson.id;
    go_to(0);
}

Journey::Journey(const Lesson& lesson, Cards stored) : m_lesson(lesson), m_cards(std::move(stored))
{
    // A favourite that was blank on the current card is dropped on loading instead of being kept
    // as a choice.
    if (m_cards.preferred && posed().was_blank(*m_cards.preferred))
        m_cards.preferred.reset();
    // Stored data may lack the next position. It is then the one after the current card, so that
    // in a lesson of five cards index 4 leads to 0. The other methods read next_index without
    // asking whether it is set.
    if (!m_cards.next_index)
        m_cards.next_index = (m_cards.index + 1) % m_lesson.cards.size();
}

bool Journey::valid() const
{
    const std::size_t count = m_lesson.cards.size();
    std::set<std::size_t> taken{m_cards.index};
    bool fit = fits(m_cards.index, m_cards.turn);
    // A failed insert means that a card is put aside twice or is also the current one. Either
    // would pose the same card from two places.
    for (const auto& [position, turn] : m_cards.deferred)
        fit = fit && taken.insert(position).second && fits(position, turn);

    // The favourite outlives the card it was chosen on, so it is enough that some card of the
    // lesson offers it.
    const auto offered_somewhere = [&](Kind kind) {
        for (std::size_t position = 0; position < count; ++position)
            if (PosedCard{m_lesson, position}.offers(kind))
                return true;
        return false;
    };
    // The set of seen cards is sorted, so checking its last and largest position against the count
    // covers the others too.
    return fit && m_cards.version == Cards::newest && m_cards.topic == m_lesson.id
           && journey::is_review_interval(m_cards.days) && m_cards.deferred.size() <= most_deferred
           && m_cards.history.size() <= adaptation::longest_history && *m_cards.next_index < count
           && (m_cards.seen.empty() || *m_cards.seen.rbegin() < count)
           && (!m_cards.preferred || offered_somewhere(*m_cards.preferred));
}

/// Whether a card can be in this state.
bool Journey::fits(std::size_t position, const Turn& turn) const
{
    if (position >= m_lesson.cards.size())
        return false;
    PosedCard posed{m_lesson, position, turn.probe};
    // answer() enters a card in the seen set before it poses the check card, so a check turn
    // without that entry, or without a check in the plan, can't have come about here.
    if (turn.probe && !(m_cards.seen.contains(position) && posed.plan() && posed.plan()->probe))
        return false;
    // In a personal lesson, basics on a check card are judged by what the card itself offers.
    if (m_lesson.personal && turn.active == Kind::basics)
        posed.probe = false;
    return !turn.active || posed.offers(*turn.active) || posed.was_blank(*turn.active);
}

journey::View Journey::view(std::uint64_t now) const
{
    const Turn& turn = m_cards.turn;
    // Help that the posed card doesn't offer is left out of the view, yet the turn still counts as
    // assisted below.
    const bool shown = turn.active && posed().offers(*turn.active);
    const std::optional<Kind> active = shown ? turn.active : std::nullopt;

    journey::View view;
    view.attempt = m_cards.attempt;
    view.prompt = posed().card().prompt;
    view.step = turn.step();
    view.assisted = turn.active.has_value();
    if (active)
        view.help = posed().aid(*active);
    const assistance::Guidance guidance{m_cards.preferred, turn.misses};
    view.guidance = guidance.options(posed().offered(), active, m_cards.history);
    view.progress = m_cards.progress;
    view.schedule(m_cards.days, m_cards.last_answer, now);
    view.deferred_count = m_cards.deferred.size();
    view.index = m_cards.index;
    view.count = m_lesson.cards.size();
    view.can_defer = m_lesson.cards.size() > 1;
    return view;
}

bool Journey::prefer(std::optional<Kind> kind)
{
    // An empty kind passes and clears the favourite.
    if (kind && !posed().offers(*kind))
        return false;
    m_cards.preferred = kind;
    return true;
}

bool Journey::schedule(std::uint8_t days)
{
    if (!journey::is_review_interval(days))
        return false;
    m_cards.days = days;
    return true;
}

bool Journey::help(Kind kind)
{
    if (!posed().offers(kind))
        return false;
    // The exposure collects the kinds of help given on this card, while active holds just the
    // latest. Both stay until the turn is replaced.
    m_cards.turn.exposure.add(kind);
    m_cards.turn.active = kind;
    journey::count(m_cards.progress.hints_shown);
    m_cards.attempt = Uuid::random();
    return true;
}

bool Journey::defer()
{
    // With a single card, advance() would put it aside and take the same one back at once.
    if (m_lesson.cards.size() < 2)
        return false;
    advance(true);
    m_cards.attempt = Uuid::random();
    return true;
}

std::string Journey::input_error() const
{
    return m_lesson.personal ? "Bitte eine kurze Antwort ohne Steuerzeichen mit höchstens 64 UTF-8-Bytes eingeben."
                             : std::string(journey::no_number);
}

std::optional<journey::Result> Journey::answer(const std::string& typed, std::uint64_t now)
{
    // Only personal answers are normalised, and their length is measured afterwards, so what
    // normalising removes doesn't count.
    const std::string answer = m_lesson.personal ? personal::normalized_answer(typed) : typed;
    if (m_lesson.personal && answer.size() > personal::longest_answer)
        return {};
    const auto review = review_card(m_lesson, posed().card(), answer);
    // Nothing has been changed up to here, so an answer that can't be graded leaves the card, the
    // attempt and the progress as they were.
    if (!review)
        return {};
    Turn& turn = m_cards.turn;
    // Both values are taken now because the turn they come from is replaced further down.
    const Step step = turn.step();
    const bool assisted = turn.active.has_value();
    m_cards.progress.add({step, review->correct, assisted, journey::pause_since(m_cards.last_answer, now)});
    // This is the first answer to a check card. It settles whether the help given before worked,
    // and a later retry no longer changes that.
    if (step == Step::transfer)
        adaptation::conclude(turn.exposure, assisted, review->correct, m_cards.history);

    journey::Result result{.correct = review->correct, .assisted = assisted};
    if (review->correct) {
        result.completed_step = step;
        const Plan* const help = posed().plan();
        // A check follows only if the card was solved with help or after a mistake, and never
        // after a check card.
        const bool check = (assisted || turn.retry) && !turn.probe && help && help->probe;
        // The insert succeeds once per card, so a card that comes round again gets no second
        // check. A card that needs no check isn't entered, because the insert is then skipped.
        if (check && m_cards.seen.insert(m_cards.index).second)
            turn = {.probe = true, .exposure = turn.exposure};
        else
            advance(false);
    } else {
        // The card stays. Solving it now counts as a retry and so can lead to the check card.
        turn.retry = true;
        journey::count(turn.misses);
        result.feedback = review->feedback;
        // This comes after the general feedback because a known mistake overwrites it.
        recognise(answer, result);
    }
    m_cards.attempt = Uuid::random();
    m_cards.last_answer = now;
    return result;
}

/// Tells a known mistake by its own name and feedback.
void Journey::recognise(const std::string& answer, journey::Result& result)
{
    const Plan* const help = posed().plan();
    for (const Mistake& mistake : help ? help->mistakes : std::vector<Mistake>()) {
        // Answers are compared by value, so a typed 2/4 matches a mistake listed as 1/2. Mistakes
        // of the other side, card or check, are passed over, as are listed answers that are no
        // number. The first match wins.
        const auto number = fraction_core::number(mistake.answer);
        if (mistake.probe != m_cards.turn.probe || !number
            || !exact::equivalent_fraction(answer, number->first, number->second).value_or(false))
            continue;
        result.pattern = mistake.id;
        result.feedback = mistake.feedback;
        return journey::count(m_cards.progress.patterns[mistake.id]);
    }
}

/// Goes on to another card. One put aside comes back as soon as a card is done, or when too many are.
void Journey::advance(bool defer)
{
    // The ring is searched before the current card joins those put aside. It finds nothing when
    // every other card is already there.
    const std::optional<std::size_t> next = candidate();
    auto& deferred = m_cards.deferred;
    if (defer)
        deferred.emplace_back(m_cards.index, m_cards.turn);
    // With two cards, putting 0 aside leads to 1. Putting 1 aside then finds no free card, so 0
    // comes back and 1 waits.
    const bool take_back = defer ? !next || deferred.size() > most_deferred : !deferred.empty();
    // Without a candidate and with nothing put aside the lesson has one card, which begins again
    // with a fresh turn.
    if (!take_back)
        return go_to(next.value_or(m_cards.index));
    // The card returns with its own turn, including help and misses. The next index stays, so the
    // ring later goes on where it was left.
    std::tie(m_cards.index, m_cards.turn) = deferred.front();
    deferred.erase(deferred.begin());
}

/// The next card in the ring that is neither the current one nor put aside.
std::optional<std::size_t> Journey::candidate() const
{
    const std::size_t count = m_lesson.cards.size(), next = *m_cards.next_index;
    // With five cards, next 3, current 2 and card 3 put aside, the search skips 3 and returns 4.
    // Each position is tried once.
    for (std::size_t tries = 0; tries < count; ++tries) {
        const std::size_t position = (next + tries) % count;
        const auto here = [&](const auto& put_aside) { return put_aside.first == position; };
        if (position != m_cards.index && std::none_of(m_cards.deferred.begin(), m_cards.deferred.end(), here))
            return position;
    }
    return {};
}

void Journey::go_to(std::size_t position)
{
    // Only a card taken from the ring moves the next index and starts with an empty turn.
    m_cards.index = position;
    m_cards.next_index = (position + 1) % m_lesson.cards.size();
    m_cards.turn = {};
}

const records::Description<Turn>& Turn::description()
{
    static const records::Closed<Turn> fields{
        records::field<&Turn::retry>("retry"),       records::field<&Turn::probe>("probe"),
        records::field<&Turn::exposure>("exposure"), records::nullable<&Turn::active>("active"),
        records::field<&Turn::misses>("misses"),
    };
    return fields;
}

/// In older files, whether the card was answered wrong stands beside the turn.
static records::Field<Cards> older_retry()
{
    records::Field<Cards> field;
    field.name = "retry";
    field.read = [](std::string_view name, const records::Value& object, Cards& into, records::Reader& reader) {
        bool retry = false;
        if (const records::Value* value = object.find(name))
            reader.readAt(name, *value, retry);
        // Or-ing keeps a retry that the turn itself brought, and a missing field changes nothing.
        into.turn.retry |= retry;
    };
    // Nothing is written, since the value lives on inside the turn. For the same reason it never
    // makes two states differ.
    field.write = [](std::string_view, const Cards&, records::Writer&) {};
    field.same = [](const Cards&, const Cards&) { return true; };
    return field;
}

const records::Description<Cards>& Cards::description()
{
    static const records::Closed<Cards> fields{
        records::version<&Cards::version>("version"),
        records::field<&Cards::topic>("topic"),
        records::field<&Cards::attempt>("attempt"),
        records::field<&Cards::index>("index"),
        records::nullable<&Cards::next_index>("next_index"),
        records::defaulted<&Cards::turn>("turn"),
        records::nullable<&Cards::preferred>("preferred"),
        records::field<&Cards::deferred>("deferred"),
        records::field<&Cards::seen>("seen"),
        records::field<&Cards::history>("history"),
        records::field<&Cards::progress>("progress"),
        records::nullable<&Cards::last_answer>("last_answer"),
        records::field<&Cards::days>("days"),
        older_retry(),
    };
    return fields;
}

} // namespace catalog::card_journey
