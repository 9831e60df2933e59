#pragma once

#include "drafts/DraftSyncFile.h"
#include "drafts/DraftTransfer.h"

/// Keeps a draft in step with the side that has it for all authors: brings what was edited here, one text at a time,
/// and takes in what the others wrote. It stores the draft after every step, so nothing is lost with the line or the
/// program. All work on the texts is done in another thread. It has to outlive what it was asked for.
class DraftBridge
{
public:
    /// The texts as the other side has published them last, with their revision.
    using Snapshot = std::function<std::optional<RealtimeValue>()>;
    using State = std::shared_ptr<const DraftSync>;

    /// The draft must be bound to the id that the other side knows it by.
    DraftBridge(const DraftSync& draft, std::shared_ptr<DraftSyncFile> file, DraftSend send, Snapshot snapshot);

    /// Has the other side keep a draft that was never sent. Gives the id by which it is known there.
    static QCoro::Task<DraftResult<QUuid>> create(DraftSync draft, std::optional<QUuid> group, DraftSend send);

    const DraftSync& state() const { return *m_state; }
    bool needsApplication() const { return m_needsApplication; } ///< the project lacks texts of the others

    /// Takes in what the author has changed in the project.
    QCoro::Task<DraftResult<void>> capture(CreatorProject project);
    QCoro::Task<DraftResult<void>> resolve(DraftField field, bool choosingLocal);

    /// Exchanges texts until both sides have the same, but for conflicts. Asked for once more while it runs, it goes
    /// through everything again.
    QCoro::Task<DraftResult<void>> synchronize();

    /// Offers the project with the others' texts in it. The draft counts them as applied if `commit` takes them.
    QCoro::Task<DraftResult<void>> apply(CreatorProject project, std::function<bool(const CreatorProject&)> commit);

private:
    using Work = std::function<DraftResult<void>(DraftSync&)>;
    QCoro::Task<DraftResult<void>> change(Work work);
    void forget(State state);
    QCoro::Task<DraftResult<void>> changeAndStore(Work work);
    QCoro::Task<DraftResult<void>> store();
    QCoro::Task<DraftResult<void>> pass();
    QCoro::Task<DraftResult<void>> send(DraftChange change);
    QCoro::Task<DraftResult<void>> receive(std::optional<DraftChange> change, std::optional<RealtimeValue> reply);
    QCoro::Task<DraftResult<void>> prepareMedia();

    State m_state; ///< replaced by every change, so another thread can read it meanwhile
    bool m_stored = false;
    bool m_needsApplication;
    const std::shared_ptr<DraftSyncFile> m_file;
    const DraftSend m_send;
    const Snapshot m_snapshot;
    DraftTransfer m_transfer;
    Worker m_worker;
    std::shared_ptr<DraftMedia> m_prepared; ///< what the texts to be applied show and play
    bool m_running = false;
    bool m_refresh = false;
};
