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
    if (m_preparing)
        co_return false;
    m_preparing = true;
    const auto ending = qScopeGuard([this] { m_preparing = false; });
    const auto flushing = flush(session);
    co_return co_await flushing;
}

QCoro::Task<bool> DocumentExit::flush(ProjectSession* session)
{
    const QPointer open(session);
    const auto flushing = flushDocuments();
    if (!co_await flushing)
        co_return false;
    if (open) {
        const auto looking = open->look();
        co_await looking;
    }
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
    const QPointer open(session);
    const auto flushing = flushDocuments(Which::shared);
    co_await flushing;
    if (!open)
        co_return;
    const auto looking = open->look();
    co_await looking;
}

QCoro::Task<bool> DocumentExit::flushDocuments(Which which)
{
    std::vector<QUuid> documents;
    for (const auto& [document, entry] : m_entries)
        if (which == Which::all || entry.shared)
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
    const auto found = m_entries.find(document);
    if (found == m_entries.end())
        co_return true;
    const bool dirty = found->second.dirty();
    if (!dirty && !found->second.shared)
        co_return true;
    const auto write = found->second.flush; // its owner may remove the entry meanwhile
    const auto writing = write();
    const bool written = co_await writing;
    co_return written || !dirty;
}

bool DocumentExit::dirty() const
{
    return std::any_of(m_entries.begin(), m_entries.end(), [](const auto& entry) { return entry.second.dirty(); });
}
