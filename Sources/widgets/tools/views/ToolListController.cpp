#include "widgets/tools/views/ToolListController.h"

std::optional<QByteArray> ToolListController::data() const
{
    if (!preferences() || !preferences()->contains(key()))
        return {};
    return stored("", ToolListStorage::joined); // what is of another type can't be read either, and must stay as well
}

void ToolListController::read()
{
    const auto entries = ToolListStorage::read(data());
    m_readable = entries.has_value();
    m_done = 0;
    QList<ToolListEntries::Row> rows;
    for (const Entry& entry : entries.value_or(QList<Entry>())) {
        rows.append({entry.id, entry});
        m_done += entry.done;
    }
    m_entries.show(rows);
}

bool ToolListController::change(const std::function<void(QList<Entry>&)>& change)
{
    const auto updated = ToolListStorage::updated(data(), change);
    if (updated)
        store("", *updated, ToolListStorage::joined);
    return updated.has_value();
}

bool ToolListController::add(const Entry& entry)
{
    return !entry.title.isEmpty() && change([&](QList<Entry>& entries) { ToolListStorage::add(entries, entry); });
}

void ToolListController::toggle(const QUuid& task)
{
    change([&](QList<Entry>& entries) {
        for (Entry& entry : entries)
            if (entry.id == task)
                entry.done = !entry.done;
    });
}

void ToolListController::remove(const QUuid& entry)
{
    change([&](QList<Entry>& entries) { entries.removeIf([&](const Entry& other) { return other.id == entry; }); });
}
