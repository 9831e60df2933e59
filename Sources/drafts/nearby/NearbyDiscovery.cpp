/*
 * Runs one announcement or one search at a time and turns what the radio sees into matches that
 * can be confirmed. Both starts clear the old state, then begin() sets a fresh window id and a
 * deadline, and only after that the radio gets its callback, which carries the id. A failing
 * radio, the deadline, a link that is no longer ready or the loss of the last allowed target all
 * lead to end(), which stops and tells the listeners.
 */
#include "drafts/nearby/NearbyDiscovery.h"

#include <QCoroFuture>
#include <QPointer>

namespace {

constexpr qsizetype mostTargets = 64;
const tl::unexpected<NearbyDiscovery::Failure> unavailable(NearbyDiscovery::Failure::unavailable);

} // namespace

NearbyDiscovery::NearbyDiscovery(RealtimeLink& link, NearbyRadio& radio, NearbyClock now)
    : m_link(link), m_radio(radio), m_now(std::move(now))
{
    connect(&m_link, &RealtimeLink::stateChanged, this, &NearbyDiscovery::followRooms);
    // It asks the clock again and again, for a timer stands still while the computer sleeps.
    m_timer.setInterval(500);
    connect(&m_timer, &QTimer::timeout, this, [this] {
        // At two checks a second the end may come up to about half a second late, so hear() and
        // matches() compare with the deadline themselves.
        if (m_now() >= m_deadline)
            end();
    });
}

tl::expected<NearbyHint, NearbyDiscovery::Failure> NearbyDiscovery::advertiseAfterConsent()
{
    stop();
    const NearbyHint hint = NearbyHint::fresh(m_now());
    if (!begin(hint.expires))
        return unavailable;
    // receiver() copies the window id, so it must come after begin(); otherwise each report would
    // be taken for one of an earlier run.
    m_radio.advertise(hint.label, receiver());
    return hint;
}

tl::expected<void, NearbyDiscovery::Failure> NearbyDiscovery::scanAfterConsent(const QList<Target>& targets)
{
    stop();
    QSet<QString> labels;
    for (const auto& [hint, action] : targets)
        labels.insert(hint.label);
    // Two targets with one label make the set smaller than the list: three targets with two labels
    // are refused. An empty list gets past this and fails below.
    if (targets.size() > mostTargets || labels.size() != targets.size())
        return unavailable;

    QList<Target> possible;
    NearbyInstant deadline = NearbyInstant::max();
    for (const Target& target : targets) {
        const auto& [hint, action] = target;
        if (hint.expires <= m_now() || !allows(m_link, action)) {
            labels.remove(hint.label);
            continue;
        }
        possible.append(target);
        // The earliest expiry ends the whole search. Hints with 50, 20 and 35 seconds left give it
        // 20.
        deadline = std::min(deadline, hint.expires);
    }
    if (possible.isEmpty() || !begin(deadline))
        return unavailable;
    m_targets = possible;
    m_radio.browse(labels, receiver());
    return {};
}

bool NearbyDiscovery::begin(NearbyInstant deadline)
{
    if (!m_link.ready())
        return false;
    m_window = QUuid::createUuid();
    m_deadline = deadline;
    m_timer.start();
    return true;
}

/// What a radio still reports of a search that has ended is heard by nobody.
NearbyRadio::Receive NearbyDiscovery::receiver()
{
    // The guarded pointer covers a report after destruction, the window one from an earlier run.
    return [self = QPointer(this), window = m_window](const std::optional<QSet<QString>>& seen) {
        if (self && self->m_window == window)
            self->hear(seen);
    };
}

void NearbyDiscovery::hear(const std::optional<QSet<QString>>& seen)
{
    if (!seen || m_now() >= m_deadline)
        return end();
    m_seen = *seen;
    emit changed();
}

void NearbyDiscovery::followRooms()
{
    if (!active())
        return;
    if (!m_link.ready())
        return end();
    // An announcement has no targets, so without this it would be ended below as if it had lost
    // them all.
    if (m_targets.isEmpty())
        return;
    m_targets.removeIf([this](const Target& target) { return !allows(m_link, target.second); });
    if (m_targets.isEmpty())
        return end();
    emit changed();
}

void NearbyDiscovery::end()
{
    stop();
    emit changed();
}

void NearbyDiscovery::stop()
{
    // Cleared before the radio stops, so anything still reported from there no longer fits. No
    // signal is sent here; end() adds that.
    m_window = {};
    m_timer.stop();
    m_targets.clear();
    m_seen.clear();
    m_radio.stop();
}

QList<NearbyMatch> NearbyDiscovery::matches() const
{
    QList<NearbyMatch> matches;
    if (!active() || m_now() >= m_deadline)
        return matches;
    for (const auto& [hint, action] : m_targets) {
        const NearbyMatch match{m_window, action};
        // Several people may allow the same action, which then is offered once. The permission is
        // asked again, as it can have changed since the scan began.
        if (m_seen.contains(hint.label) && allows(m_link, action) && !matches.contains(match))
            matches.append(match);
    }
    return matches;
}

QCoro::Task<tl::expected<void, NearbyDiscovery::Failure>> NearbyDiscovery::confirm(NearbyMatch match)
{
    // A match kept from an earlier search carries another window and is refused.
    if (!matches().contains(match))
        co_return unavailable;
    // Stops before waiting, so the same match can't be confirmed twice. Nothing of this object is
    // used after the wait.
    stop();
    const auto submitting = submit(m_link, match.action);
    const RealtimeLink::Reply reply = co_await submitting;
    if (!reply)
        co_return unavailable;
    co_return {};
}
