#pragma once

#include "platform/realtime/RealtimeLink.h"
#include "platform/realtime/ServiceProcess.h"

#include <QCoroFuture>
#include <QCoroTask>
#include <QSocketNotifier>

/// The companion at work in one folder. It starts when the first link is asked for, and once stopped it stays so.
class RealtimeHost : public QObject
{
    Q_OBJECT

public:
    /// The companion keeps what learners do in this folder, which must be open to the user alone.
    RealtimeHost(QString program, QString folder);
    ~RealtimeHost() override;

    using Link = tl::expected<std::shared_ptr<RealtimeLink>, RealtimeLink::Failure>;
    /// A new link that isn't connected yet. The companion admits to several slots; it gives 1 to the studio.
    QCoro::Task<Link> link(int slot, std::shared_ptr<EditorTrace> trace);

    /// Is finished when the companion has ended, after a second and a half at the latest.
    QFuture<void> stop();

private:
    using Tickets = tl::expected<std::map<int, QUuid>, RealtimeLink::Failure>;
    static Tickets readTickets(QByteArrayView line);

    bool launch();
    void readGreeting();
    void settle(Tickets tickets);

    const QString m_program, m_folder;
    std::optional<ServiceProcess> m_process;
    std::unique_ptr<QSocketNotifier> m_greeted;
    QTimer m_patience;
    QByteArray m_greeting;
    std::optional<QPromise<Tickets>> m_tickets;
    std::optional<QFuture<void>> m_stopped;
};
