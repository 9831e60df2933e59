/*
 * Holds the open documents by id, each with callbacks that tell whether it is unsaved and write
 * it, and brings them and the project to disk before the program ends. prepare lets one run
 * through at a time: look at what others wrote, write the documents, save the project, write the
 * documents again. refresh does the looking alone. Owners may change the entries while a task
 * waits, so loops that wait go over copies.
 */
#include "model/DocumentExit.h"

#include "model/ProjectSession.h"

#include <QPointer>
#include <QScopeGuard>

DocumentExit& DocumentExit::shared()
{
    static DocumentExit documents;
    return documents;
}

void DocumentExit::add(const QUuid& document, Entry entry) { m_entries.insert_or_assign(document, std::move(entry)); }

QCoro::Task<bool> DocumentExit::prepare(ProjectSession* session)
{
    // A second request gets false at once instead of waiting for the first, whose caller still
    // gets the real answer.
    if (m_preparing)
        co_return false;
    m_preparing = true;
    const auto ending = qScopeGuard([this] { m_preparing = false; });
    const auto flushing = flush(session);
    co_return co_await flushing;
}

QCoro::Task<bool> DocumentExit::flush(ProjectSession* session)
{
    // Becomes null if the session is destroyed during a wait; then the documents alone decide.
    const QPointer open(session);
    const auto looking = look(session);
    co_await looking;
    const auto flushing = flushDocuments();
    if (!co_await flushing)
        co_return false;
    if (open) {
        const auto saving = open->prepareExit();
        if (!co_await saving)
            co_return false;
    }
    const auto flushingAgain = flushDocuments();
    if (!co_await flushingAgain)
        co_return false;
    co_return !dirty() && (!open || !open->needsFlush());
}

QCoro::Task<> DocumentExit::refresh(ProjectSession* session)
{
    if (std::exchange(m_refreshing, true))
        co_return;
    const auto ending = qScopeGuard([this] { m_refreshing = false; });
    const auto looking = look(session);
    co_await looking;
}

/// At all of them at once: where a drive doesn't answer, each takes seconds.
QCoro::Task<> DocumentExit::look(ProjectSession* session)
{
    const auto entries = m_entries; // an owner may remove its own meanwhile
    // A QCoro task runs as soon as it is created, so these flushes are under way before the first
    // is awaited. Their answers are dropped here; flush goes by dirty() later.
    std::vector<QCoro::Task<bool>> looks;
    for (const auto& [document, entry] : entries)
        if (entry.shared)
            looks.push_back(entry.flush());
    if (session) {
        const auto looking = session->look();
        co_await looking;
    }
    for (const auto& each : looks)
        co_await each;
}

QCoro::Task<bool> DocumentExit::flushDocuments()
{
    std::vector<QUuid> documents;
    for (const auto& [document, entry] : m_entries)
        documents.push_back(document);
    for (const QUuid& document : documents) {
        const auto flushing = flush(document);
        if (!co_await flushing)
            co_return false;
    }
    co_return true;
}

QCoro::Task<bool> DocumentExit::flush(QUuid document)
{
    // An entry removed since the ids were copied counts as written.
    const auto found = m_entries.find(document);
    if (found == m_entries.end() || !found->second.dirty())
        co_return true;
    const auto write = found->second.flush; // its owner may remove the entry meanwhile
    const auto writing = write();
    co_return co_await writing;
}

bool DocumentExit::dirty() const
{
    return std::any_of(m_entries.begin(), m_entries.end(), [](const auto& entry) { return entry.second.dirty(); });
}
