#pragma once

#include "drafts/nearby/NearbyRadio.h"
#include "platform/realtime/NearbyAction.h"

#include <QCoroTask>

/// Somebody nearby, and what can be done together. It counts only in the search in which they were seen.
struct NearbyMatch {
    QUuid window;
    NearbyAction action;
    friend bool operator==(const NearbyMatch&, const NearbyMatch&) = default;
};

/// Finds the people that somebody wants to play with by their being nearby. One announces a hint, the others look for
/// it. Whoever asks for either has the user's consent to be seen, or to look around.
class NearbyDiscovery : public QObject
{
    Q_OBJECT

public:
    enum class Failure { unavailable };
    using Target = std::pair<NearbyHint, NearbyAction>; ///< whom to look for, and what that allows

    /// The link and the radio have to outlive it.
    NearbyDiscovery(RealtimeLink& link, NearbyRadio& radio, NearbyClock now = nearbyNow);
    ~NearbyDiscovery() override { stop(); }

    /// Gives the hint that is announced now, to be passed to the others.
    tl::expected<NearbyHint, Failure> advertiseAfterConsent();
    tl::expected<void, Failure> scanAfterConsent(const QList<Target>& targets);
    void stop();

    bool active() const { return !m_window.isNull(); }
    QList<NearbyMatch> matches() const;
    /// Does what the match allows. That ends the search.
    QCoro::Task<tl::expected<void, Failure>> confirm(NearbyMatch match);

signals:
    void changed();

private:
    bool begin(NearbyInstant deadline);
    NearbyRadio::Receive receiver();
    void hear(const std::optional<QSet<QString>>& seen);
    void followRooms();
    void end();

    RealtimeLink& m_link;
    NearbyRadio& m_radio;
    const NearbyClock m_now;
    QUuid m_window; ///< null while there is no search and no announcement
    NearbyInstant m_deadline{};
    QTimer m_timer;
    QList<Target> m_targets; ///< none while announcing
    QSet<QString> m_seen;
};
