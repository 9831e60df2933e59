#pragma once

#include "drafts/DraftBridge.h"
#include "model/ProjectSession.h"

#include <QPointer>

/// Keeps an open project in step with the draft that several authors share: whenever something was changed here or
/// there, it exchanges texts until both sides have the same.
class SharedProject : public QObject, public SharedProjectLink, public std::enable_shared_from_this<SharedProject>
{
    Q_OBJECT

public:
    enum class Status {
        offline,
        syncing,
        current,
        conflict,    ///< texts that both sides have changed are left to be settled
        unavailable, ///< the other side doesn't have this draft, or not for this author
        failed
    };
    using Conflicts = std::map<DraftField, DraftSync::Conflict>;

    /// Ties a project to its draft, as long as the session is attached. The link is its own.
    static DraftResult<std::shared_ptr<SharedProject>> open(ProjectSession& session, std::shared_ptr<RealtimeLink> link,
                                                            const QUuid& draft, DraftSync state,
                                                            std::shared_ptr<DraftSyncFile> file);

    void requestSync() override;
    void stop() override;

    /// Settles a conflict. It fails while texts are being exchanged.
    QCoro::Task<DraftResult<void>> resolve(DraftField field, bool choosingLocal);

    Status status() const { return m_status; }
    const Conflicts& conflicts() const { return m_conflicts; }

signals:
    void statusChanged();
    void conflictsChanged();

private:
    SharedProject(ProjectSession& session, std::shared_ptr<RealtimeLink> link, const DraftSync& state,
                  std::shared_ptr<DraftSyncFile> file);
    static QCoro::Task<> drain(std::shared_ptr<SharedProject> self);
    QCoro::Task<DraftResult<void>> pass();
    std::optional<RealtimeValue> published() const;
    bool isOvertaken() const { return m_stopped || m_requested || !m_session || !m_link->ready(); }
    bool commit(const CreatorProject& project);
    void show(Status status, Conflicts conflicts);

    const QPointer<ProjectSession> m_session;
    const std::shared_ptr<RealtimeLink> m_link;
    const QString m_draft; ///< its id as the directory names it
    DraftBridge m_bridge;
    Status m_status = Status::offline;
    Conflicts m_conflicts;
    bool m_running = false;
    bool m_requested = false;
    bool m_applying = false; ///< the change of the project comes from here
    bool m_stopped = false;
};
