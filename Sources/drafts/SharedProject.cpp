/*
 * Runs passes that capture the project's edits, exchange texts with the other side and put the
 * result back into the session. requestSync only notes a wish and queues drain if nothing is
 * running; drain repeats pass until no wish is left. After its waits, a pass asks whether it was
 * overtaken and then gives way to the next. The flags that steer this have no lock, so everything
 * here belongs on one thread.
 */
#include "drafts/SharedProject.h"

#include "platform/Tasks.h"

DraftResult<std::shared_ptr<SharedProject>> SharedProject::open(ProjectSession& session,
                                                                std::shared_ptr<RealtimeLink> link, const QUuid& draft,
                                                                DraftSync state, std::shared_ptr<DraftSyncFile> file)
{
    // bind comes last and has to succeed before the constructor runs, which reads draftID without
    // asking whether it is there.
    if (state.key.project != session.data().id || session.shared() || !state.bind(draft))
        return tl::unexpected(DraftFailure::invalidSnapshot);
    const std::shared_ptr<SharedProject> shared(new SharedProject(session, std::move(link), state, std::move(file)));
    session.setShared(shared);
    // Not possible in the constructor: weak_from_this is empty until a shared_ptr owns the object,
    // and the queued start would find nothing.
    shared->requestSync();
    return shared;
}

// The bridge's callbacks use m_link and m_draft. Both are declared before the bridge, so they are
// set up earlier and destroyed later than it.
SharedProject::SharedProject(ProjectSession& session, std::shared_ptr<RealtimeLink> link, const DraftSync& state,
                             std::shared_ptr<DraftSyncFile> file)
    : m_session(&session),
      m_link(std::move(link)),
      m_draft(state.draftID->toString(QUuid::WithoutBraces)),
      m_bridge(
          state, std::move(file), [this](const DraftMessage& message) { return m_link->send(message); },
          [this] { return published(); })
{
    connect(m_link.get(), &RealtimeLink::changed, this, &SharedProject::requestSync);
}

std::optional<RealtimeValue> SharedProject::published() const
{
    const RealtimeValue& directory = m_link->directory();
    const records::Value* drafts = directory.value.find("drafts");
    const records::Value* draft = drafts ? drafts->find(m_draft.toStdString()) : nullptr;
    return draft ? std::optional(RealtimeValue{directory.message, *draft}) : std::nullopt;
}

void SharedProject::requestSync()
{
    // A request made while commit sets the project is dropped. It would make isOvertaken true, cut
    // the current pass short and start another for a change that came from the draft.
    if (m_applying || m_stopped)
        return;
    m_requested = true;
    if (m_running)
        return;
    m_running = true;
    // The queued call holds only a weak pointer, so it doesn't keep a closed project alive. Once
    // started, drain owns a share until it ends.
    const auto begin = [self = weak_from_this()] {
        if (const auto shared = self.lock())
            detach(drain(shared));
    };
    QMetaObject::invokeMethod(this, begin, Qt::QueuedConnection);
}

QCoro::Task<> SharedProject::drain(std::shared_ptr<SharedProject> self)
{
    while (self->m_requested && self->m_session && !self->m_stopped) {
        // Cleared before the pass, not after it, so that a change during the pass leads to another
        // round. Three such changes still make only one.
        self->m_requested = false;
        self->show(Status::syncing, self->m_conflicts);
        const auto passing = self->pass();
        const DraftResult<void> passed = co_await passing;
        // A failure is not shown if another round follows at once.
        if (!passed && !self->m_requested)
            self->show(self->m_link->ready() ? Status::failed : Status::offline, self->m_conflicts);
    }
    self->m_running = false;
}

QCoro::Task<DraftResult<void>> SharedProject::pass()
{
    // Capturing comes before the link is looked at, so edits are taken in offline too, and before
    // apply, which counts on a project without uncaptured edits.
    const auto capturing = m_bridge.capture(m_session->data());
    const DraftResult<void> captured = co_await capturing;
    if (!captured || m_stopped)
        co_return captured;
    if (!m_link->ready()) {
        show(Status::offline, m_conflicts);
        co_return {};
    }
    if (!published()) {
        show(Status::unavailable, {});
        co_return {};
    }

    const auto synchronizing = m_bridge.synchronize();
    const DraftResult<void> synchronized = co_await synchronizing;
    // The author may have typed during the wait. Returning here lets drain start again with a
    // capture, before the others' texts are applied. It also covers a session that has gone, which
    // the lines below would use.
    if (!synchronized || isOvertaken())
        co_return synchronized;
    if (m_bridge.needsApplication()) {
        const auto applying =
            m_bridge.apply(m_session->data(), [this](const auto& project) { return commit(project); });
        const DraftResult<void> applied = co_await applying;
        if (!applied || isOvertaken())
            co_return applied;
    }
    const Conflicts& conflicts = m_bridge.state().conflicts;
    // What still needs application after apply could not be brought in, hence failed. An open
    // conflict takes precedence over that.
    const Status rest = m_bridge.needsApplication() ? Status::failed : Status::current;
    show(conflicts.empty() ? rest : Status::conflict, conflicts);
    co_return {};
}

bool SharedProject::commit(const CreatorProject& project)
{
    // Asked again because bridge.apply may have taken time; false means that the project was left
    // alone.
    if (isOvertaken())
        return false;
    m_applying = true;
    m_session->setData(project);
    m_applying = false;
    return true;
}

void SharedProject::show(Status status, Conflicts conflicts)
{
    const bool otherStatus = std::exchange(m_status, status) != status;
    const bool otherConflicts = conflicts != m_conflicts;
    // Both members are new before either signal goes out, so a slot never sees the new status
    // beside old conflicts.
    m_conflicts = std::move(conflicts);
    if (otherConflicts)
        emit conflictsChanged();
    if (otherStatus)
        emit statusChanged();
}

QCoro::Task<DraftResult<void>> SharedProject::resolve(DraftField field, bool choosingLocal)
{
    if (m_running || m_stopped || !m_conflicts.contains(field))
        co_return tl::unexpected(DraftFailure::unknownField);
    const auto self = shared_from_this();
    // Borrowed from drain: requests that come in meanwhile are noted but start no pass beside this
    // one. It has to be cleared before requestSync below, which would otherwise queue nothing.
    m_running = true;
    const auto resolving = m_bridge.resolve(field, choosingLocal);
    const DraftResult<void> resolved = co_await resolving;
    m_running = false;
    requestSync();
    co_return resolved;
}

void SharedProject::stop()
{
    const auto self = shared_from_this(); // the session may have been the last to hold it
    // Set before the link is closed, so that nothing which closing sets off can request another
    // pass. A running pass sees it after its next wait.
    m_stopped = true;
    disconnect(m_link.get(), nullptr, this, nullptr);
    m_link->close();
    // The session is detached only if it is still tied to this object, not to another that has
    // taken its place.
    if (m_session && m_session->shared() == self)
        m_session->setShared({});
}
