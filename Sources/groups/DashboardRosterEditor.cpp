/*
 * Keeps the roster shown in step with the store. `load` and `save` start detached coroutines that
 * wait for the store's thread and then report through `changed`. A save works on a copy, and
 * `m_writing` admits one at a time; the roster shown is replaced only by what was written or by
 * what a conflict brought back.
 */
#include "groups/DashboardRosterEditor.h"

#include "platform/Tasks.h"

#include <QPointer>

using namespace Qt::StringLiterals;

void DashboardRosterEditor::load()
{
    if (!m_writing && !m_roster)
        detach(read());
}

QCoro::Task<> DashboardRosterEditor::read()
{
    const QPointer self(this);
    const auto reading = m_store.load(m_kind);
    const FileResult<DashboardRoster> read = co_await reading;
    // The editor may be gone after the wait, so `self` is asked before any member. Two early calls
    // of `load` can both be reading; the first roster to arrive stays.
    if (!self || m_roster)
        co_return;
    if (read)
        m_roster = *read;
    m_failure = read ? QString() : u"Lesen fehlgeschlagen. "_s + sentence(read.error());
    emit changed();
}

bool DashboardRosterEditor::save(const std::optional<DashboardRoster::Group>& group,
                                 const std::optional<QUuid>& removing, std::function<void()> committed)
{
    if (!m_roster || m_writing)
        return false;
    DashboardRoster next = *m_roster;
    if (group)
        next.upsert(*group);
    if (removing)
        next.remove(*removing);
    m_writing = true;
    emit changed();
    detach(write(std::move(next), std::move(committed)));
    return true;
}

QCoro::Task<> DashboardRosterEditor::write(DashboardRoster next, std::function<void()> committed)
{
    const QPointer self(this);
    // `save` takes both rosters by value, so `next` is still whole when it is moved below.
    const auto writing = m_store.save(next, *m_roster, m_kind);
    const auto written = co_await writing;
    if (!self)
        co_return;
    if (written) {
        m_roster = std::move(next);
        m_failure.clear();
        // This runs while `m_writing` is still set: a `save` called from within gives false.
        if (committed)
            committed();
    } else if (const auto* conflict = std::get_if<DashboardRosterConflict>(&written.error())) {
        // Taking over the current roster makes it the one that the next attempt is compared with;
        // otherwise each retry would meet the same conflict.
        m_roster = conflict->current;
        m_failure = u"Die Liste wurde inzwischen geändert und neu geladen. Bitte wiederhole deine Änderung."_s;
    } else {
        m_failure = u"Speichern fehlgeschlagen. "_s + sentence(std::get<FileProblem>(written.error()));
    }
    m_writing = false;
    emit changed();
}
