/*
 * Keeps a local draft, a set of texts by field, in step with the one that is shared. synchronize()
 * runs passes: each takes in the latest snapshot, sends changes one by one until none is left, and
 * gets the media that the others' texts need; apply() then writes those texts into a project. A
 * state is never changed in place: the work is done on a copy in the worker, which replaces
 * m_state only if that is still the one the work began with. A change is stored in the file before
 * it is sent.
 */
#include "drafts/DraftBridge.h"

#include <QCoroFuture>
#include <QScopeGuard>

namespace {

using Fault = tl::unexpected<DraftFailure>;
const Fault invalidSnapshot(DraftFailure::invalidSnapshot);

/// Whether the other side takes so many texts of such lengths.
bool withinLimits(const DraftTexts& texts)
{
    constexpr qsizetype most = 4096, longest = 1200, longestDocument = 262'144, all = 2 * 1024 * 1024;
    qsizetype total = 0;
    for (const auto& [field, text] : texts) {
        const bool document = field.part.kind == DraftField::module || field.part.kind == DraftField::cloze;
        // Bytes of UTF-8 count, not characters: an "é" takes two of the 1200.
        const qsizetype length = text.toUtf8().size();
        if (length > (document ? longestDocument : longest))
            return false;
        // Names count as well. Eight documents of 262144 bytes make up the whole 2097152, so a
        // single byte of a name is then too much.
        total += length + wireName(field).size();
    }
    return !texts.empty() && qsizetype(texts.size()) <= most && total <= all;
}

struct Published {
    quint64 revision = 0;
    DraftTexts texts;
};

/// The published texts, which are those of the fields that are confirmed.
std::optional<Published> read(const std::optional<RealtimeValue>& snapshot, const DraftTexts& confirmed)
{
    const records::Value* fields = snapshot ? snapshot->value.find("fields") : nullptr;
    const auto revision = snapshot ? countIn(snapshot->value.find("revision")) : std::nullopt;
    // The same number of fields here, and each confirmed one found below, together mean that the
    // snapshot has no field beyond those confirmed.
    if (!revision || !fields || fields->kind() != records::Kind::object || fields->members().size() != confirmed.size())
        return std::nullopt;
    Published published{*revision, {}};
    for (const auto& [field, text] : confirmed) {
        const records::Value* found = fields->find(wireName(field).toStdString());
        if (!found || found->kind() != records::Kind::text)
            return std::nullopt;
        // Both maps have the same order, so each text belongs at the end and needs no search.
        published.texts.emplace_hint(published.texts.end(), field, records::toQString(found->text()));
    }
    return withinLimits(published.texts) ? std::optional(std::move(published)) : std::nullopt;
}

/// Whether a reply tells that the text has been changed by others since.
bool tellsConflict(const records::Value& reply, const DraftChange& change, const Published& published)
{
    const auto revision = countIn(reply.find("revision"));
    const auto current = memberOf<QString>(reply, "current");
    // The reply has to repeat the text that was sent, and its revision must lie after the change's
    // base but not after the snapshot. With base 5 and a snapshot of 8, revisions 6 to 8 pass.
    if (memberOf<bool>(reply, "conflict") != true || memberOf<QString>(reply, "proposed") != change.text || !current
        || !revision || *revision <= change.base || *revision > published.revision)
        return false;
    // Only at the snapshot's own revision can the two texts be compared; after an older one, the
    // field may have changed once more.
    return *revision < published.revision || published.texts.at(change.field) == current;
}

DraftResult<void> take(DraftSync& draft, const std::optional<RealtimeValue>& snapshot,
                       const std::optional<DraftChange>& change, const std::optional<RealtimeValue>& reply)
{
    const auto published = read(snapshot, draft.confirmed);
    if (!published)
        return invalidSnapshot;
    if (!change)
        return draft.receive(published->texts, published->revision);
    // A reply that is a plain count accepts the change and names its revision. Any other has to be
    // a conflict that fits both change and snapshot; a missing reply is no receipt either.
    const auto accepted = reply ? countIn(&reply->value) : std::nullopt;
    if (!accepted && !(reply && tellsConflict(reply->value, *change, *published)))
        return Fault(DraftFailure::invalidReceipt);
    return draft.receive(published->texts, published->revision,
                         DraftSync::Receipt{change->id, accepted.has_value(), accepted});
}

/// The media that a change brings and the others don't have yet.
DraftResult<DraftTransfer::Blobs> newMedia(const DraftSync& draft, const DraftChange& change)
{
    DraftTransfer::Blobs blobs;
    if (change.field.part.kind != DraftField::module)
        return blobs;
    const auto named = DraftModule::hashes(change.text);
    // Media named in the confirmed text are with the others already. If that text names A and B
    // and the new one B and C, only C is sent.
    const auto before = draft.confirmed.find(change.field);
    const auto known = before != draft.confirmed.end() ? DraftModule::hashes(before->second) : QStringList();
    if (!named || !known)
        return invalidSnapshot;
    const DraftTransfer::Blobs here = draft.assets.value_or(DraftTransfer::Blobs());
    for (const QString& digest : *named) {
        if (known->contains(digest))
            continue;
        const auto found = here.find(digest);
        // Fails rather than send a text whose media nobody could get.
        if (found == here.end())
            return invalidSnapshot;
        blobs.insert(*found);
    }
    return blobs;
}

/// What has to be at hand before the others' texts can be applied.
struct Needed {
    QStringList modules;
    DraftTransfer::Blobs here;
    QStringList missing;
};

DraftResult<Needed> neededMedia(const DraftSync& draft)
{
    Needed needed;
    const auto changed = draft.changedQuestions();
    for (const auto& [field, text] : draft.local) {
        // Modules of questions outside changedQuestions() are passed over, so their media are
        // neither looked up nor fetched.
        if (field.part.kind != DraftField::module || !changed.contains(field.question))
            continue;
        const auto named = DraftModule::hashes(text);
        if (!named)
            return invalidSnapshot;
        if (named->isEmpty())
            continue;
        needed.modules.append(text);
        // A digest that several modules name is taken once: emplace() leaves an entry that exists,
        // and the missing ones are checked by hand.
        for (const QString& digest : *named) {
            if (draft.assets && draft.assets->contains(digest))
                needed.here.emplace(digest, draft.assets->at(digest));
            else if (!needed.missing.contains(digest))
                needed.missing.append(digest);
        }
    }
    return needed;
}

} // namespace

// The transfer is given m_send because the parameter has been moved from by then; m_send therefore
// has to be declared before m_transfer.
DraftBridge::DraftBridge(const DraftSync& draft, std::shared_ptr<DraftSyncFile> file, DraftSend send, Snapshot snapshot)
    : m_state(std::make_shared<DraftSync>(draft)),
      m_needsApplication(draft.needsApplication()),
      m_file(std::move(file)),
      m_send(std::move(send)),
      m_snapshot(std::move(snapshot)),
      m_transfer(m_send)
{
}

QCoro::Task<DraftResult<QUuid>> DraftBridge::create(DraftSync draft, std::optional<QUuid> group, DraftSend send)
{
    // Only a draft that was never shared can be created: it has no id, no change under way, no
    // conflicts and no edits since it was confirmed.
    const bool fresh = !draft.draftID && !draft.sending && draft.conflicts.empty() && draft.revision == 0
                       && draft.local == draft.confirmed;
    if (!fresh || !withinLimits(draft.local))
        co_return invalidSnapshot;
    DraftTransfer transfer(send);
    const auto uploading = transfer.upload(draft.assets.value_or(DraftSync::Assets()));
    // Media go first, so that the shared draft doesn't name any that are yet to come.
    const DraftResult<void> uploaded = co_await uploading;
    if (!uploaded)
        co_return Fault(uploaded.error());

    DraftCreation creation{{}, group};
    for (const auto& [field, text] : draft.local)
        creation.fields.emplace(wireName(field), text);
    const auto creating = send(DraftCommand{{.action = creation}});
    const RealtimeLink::Reply reply = co_await creating;
    if (!reply)
        co_return Fault(DraftFailure::unreachable);
    const auto id = reply->read<QUuid>();
    co_return id ? DraftResult<QUuid>(*id) : Fault(DraftFailure::invalidReceipt);
}

// Runs the work on a copy in the worker and takes the copy over only if the work succeeds; after a
// failure m_state is as before.
QCoro::Task<DraftResult<void>> DraftBridge::change(Work work)
{
    struct Changed {
        State state;
        bool isNew; // there is something to store
        bool needsApplication;
    };
    State before = m_state;
    const auto working = m_worker.run([before, work] {
        auto draft = std::make_shared<DraftSync>(*before);
        const DraftResult<void> result = work(*draft);
        const bool isNew = !(*draft == *before), needsApplication = draft->needsApplication();
        return result ? DraftResult<Changed>(Changed{std::move(draft), isNew, needsApplication})
                      : Fault(result.error());
    });
    const DraftResult<Changed> changed = co_await working;
    if (!changed)
        co_return Fault(changed.error());
    // Of two changes that began with the same state, the first to finish wins and the other fails
    // here, or it would undo the first. Comparing pointers is enough, since `before` keeps the old
    // state alive and its address can't be used again.
    if (m_state != before)
        co_return invalidSnapshot;
    m_state = changed->state;
    // Work that changed nothing leaves a stored state stored, and store() then writes no file.
    m_stored = m_stored && !changed->isNew;
    m_needsApplication = changed->needsApplication;
    forget(std::move(before));
    co_return {};
}

/// A state holds thousands of texts: even freeing them takes too long for the thread of the window.
void DraftBridge::forget(State state)
{
    m_worker.run([state = std::move(state)] {});
}

QCoro::Task<DraftResult<void>> DraftBridge::store()
{
    if (m_stored)
        co_return {};
    const State state = m_state;
    const auto saving = m_file->save(state);
    const DraftSyncFile::Result<void> saved = co_await saving;
    if (!saved)
        co_return Fault(DraftFailure::notStored);
    // The state may have been replaced during the saving; the newer one then still has to be
    // stored.
    m_stored = m_state == state;
    co_return {};
}

// When only the storing fails, the change stays in memory and m_stored stays false, so the next
// call writes it even if its own work changes nothing.
QCoro::Task<DraftResult<void>> DraftBridge::changeAndStore(Work work)
{
    const auto changing = change(std::move(work));
    const DraftResult<void> changed = co_await changing;
    if (!changed)
        co_return changed;
    const auto storing = store();
    const DraftResult<void> stored = co_await storing;
    co_return stored;
}

QCoro::Task<DraftResult<void>> DraftBridge::capture(CreatorProject project)
{
    return changeAndStore([project](DraftSync& draft) { return draft.capture(project); });
}

QCoro::Task<DraftResult<void>> DraftBridge::resolve(DraftField field, bool choosingLocal)
{
    return changeAndStore([=](DraftSync& draft) { return draft.resolve(field, choosingLocal); });
}

// A call during a run only asks for one more pass and returns success at once, which says nothing
// about how that pass ends. Three calls during one pass lead to a single further one.
QCoro::Task<DraftResult<void>> DraftBridge::synchronize()
{
    m_refresh = true;
    if (m_running)
        co_return {};
    m_running = true;
    // Also resets the flags after a failure; m_running would otherwise turn away all later calls.
    const auto end = qScopeGuard([this] { m_running = m_refresh = false; });
    while (m_refresh) {
        // Cleared before the pass, so that a call which comes in during it isn't lost.
        m_refresh = false;
        const auto passing = pass();
        const DraftResult<void> passed = co_await passing;
        if (!passed)
            co_return passed;
    }
    co_return {};
}

QCoro::Task<DraftResult<void>> DraftBridge::pass()
{
    // A change that is still on its way is sent again first: only its receipt tells what became of it.
    if (!m_state->sending) {
        const auto receiving = receive({}, {});
        const DraftResult<void> received = co_await receiving;
        if (!received)
            co_return received;
    }
    for (;;) {
        // Each round checks the limits, lets next() choose a change and stores it. If no reply
        // comes, the change is still in `sending`, and the next pass sends it again with the same
        // id.
        const auto choosing = changeAndStore([](DraftSync& draft) -> DraftResult<void> {
            if (!withinLimits(draft.local))
                return invalidSnapshot;
            draft.next();
            return {};
        });
        const DraftResult<void> chosen = co_await choosing;
        if (!chosen)
            co_return chosen;
        if (!m_state->sending)
            break;
        // The change is passed as a copy, because m_state is replaced when the receipt is taken
        // in.
        const auto sending = send(*m_state->sending);
        const DraftResult<void> sent = co_await sending;
        if (!sent)
            co_return sent;
    }
    // Another pass follows anyway and would throw away what is prepared now.
    if (m_refresh)
        co_return {};
    const auto preparing = prepareMedia();
    const DraftResult<void> prepared = co_await preparing;
    co_return prepared;
}

QCoro::Task<DraftResult<void>> DraftBridge::send(DraftChange change)
{
    const auto media = newMedia(*m_state, change);
    if (!media)
        co_return Fault(media.error());
    const auto uploading = m_transfer.upload(*media);
    const DraftResult<void> uploaded = co_await uploading;
    if (!uploaded)
        co_return uploaded;

    // Made from m_state only after the upload; the draft must have its id by now.
    const DraftEdit edit{*m_state->draftID, change.id, change.base, wireName(change.field), change.text};
    const auto sending = m_send(DraftCommand{{.action = edit}});
    const RealtimeLink::Reply reply = co_await sending;
    if (!reply)
        co_return Fault(DraftFailure::unreachable);
    const auto receiving = receive(change, *reply);
    const DraftResult<void> received = co_await receiving;
    co_return received;
}

QCoro::Task<DraftResult<void>> DraftBridge::receive(std::optional<DraftChange> change,
                                                    std::optional<RealtimeValue> reply)
{
    // The snapshot is taken here, before the worker starts and after the reply has come. An older
    // one could lie behind the revision in the reply, and a conflict would then be refused.
    return changeAndStore(
        [=, snapshot = m_snapshot()](DraftSync& draft) { return take(draft, snapshot, change, reply); });
}

QCoro::Task<DraftResult<void>> DraftBridge::prepareMedia()
{
    // Whatever was prepared for an earlier state is dropped first, so after a failure apply() has
    // no media instead of outdated ones.
    m_prepared.reset();
    if (!m_needsApplication)
        co_return {};
    const auto needed = neededMedia(*m_state);
    if (!needed)
        co_return Fault(needed.error());
    if (needed->modules.isEmpty())
        co_return {};
    const auto fetching = m_transfer.download(needed->missing, *m_state->draftID);
    DraftResult<DraftTransfer::Blobs> blobs = co_await fetching;
    if (!blobs)
        co_return Fault(blobs.error());
    // Fetched and local media never overlap, as a digest is missing only if the draft doesn't have
    // it.
    blobs->insert(needed->here.begin(), needed->here.end());

    const auto preparing =
        m_worker.run([=, blobs = *blobs, modules = needed->modules] { return preparedMedia(blobs, modules); });
    const DraftResult<std::shared_ptr<DraftMedia>> prepared = co_await preparing;
    if (!prepared)
        co_return Fault(prepared.error());
    m_prepared = *prepared;
    co_return {};
}

// Writes the others' texts into a copy of the project and hands that to commit(). Success alone
// doesn't tell that anything was written: it is also returned when there was nothing to apply or
// commit() declined.
QCoro::Task<DraftResult<void>> DraftBridge::apply(CreatorProject project,
                                                  std::function<bool(const CreatorProject&)> commit)
{
    struct Applied {
        State state; // none when nothing came of it
        CreatorProject project;
        bool needsApplication = false;
    };
    State before = m_state;
    const auto applying = m_worker.run([before, project, media = m_prepared]() -> DraftResult<Applied> {
        auto draft = std::make_shared<DraftSync>(*before);
        CreatorProject written = project;
        const auto result = draft->apply(written, media.get());
        if (!result)
            return Fault(result.error());
        // Nothing has come into the project, so no state is returned and commit() isn't called.
        if (draft->captured == before->captured)
            return Applied();
        const bool needsApplication = draft->needsApplication();
        return Applied{std::move(draft), std::move(written), needsApplication};
    });
    const DraftResult<Applied> applied = co_await applying;
    if (!applied)
        co_return Fault(applied.error());
    // Has to come before commit(), which would otherwise get a project written from an outdated
    // draft.
    if (m_state != before)
        co_return invalidSnapshot;
    // If commit() returns false, the state and the prepared media stay, and the same texts can be
    // applied later.
    if (applied->state && commit(applied->project)) {
        m_state = applied->state;
        // Nothing is saved here; the next store() writes the new state.
        m_stored = false;
        m_needsApplication = applied->needsApplication;
        m_prepared.reset();
        forget(std::move(before));
    }
    co_return {};
}
