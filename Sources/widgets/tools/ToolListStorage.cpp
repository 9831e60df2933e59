#include "widgets/tools/ToolListStorage.h"

#include "platform/Days.h"
#include "platform/Joined.h"

namespace {

void sortByDate(QList<ToolListStorage::Entry>& entries)
{
    std::stable_sort(entries.begin(), entries.end(), [](const auto& a, const auto& b) { return a.date < b.date; });
}

} // namespace

QString ToolListStorage::Entry::dateText() const { return date ? momentText(*date) : QString(); }

const records::Description<ToolListStorage::Entry>& ToolListStorage::Entry::description()
{
    static const records::Description<Entry> fields{
        records::field<&Entry::id>("id"),
        records::field<&Entry::title>("title"),
        records::field<&Entry::date>("date"),
        records::field<&Entry::done>("done"),
    };
    return fields;
}

std::optional<QList<ToolListStorage::Entry>> ToolListStorage::read(const std::optional<QByteArray>& data)
{
    if (!data)
        return QList<Entry>();
    const auto entries = records::read<QList<Entry>>(std::string_view(*data));
    if (!entries)
        return {};
    QSet<QUuid> ids;
    for (const Entry& entry : *entries)
        ids.insert(entry.id);
    return ids.size() == entries->size() ? std::optional(*entries) : std::nullopt;
}

std::optional<QByteArray> ToolListStorage::updated(const std::optional<QByteArray>& data,
                                                   const std::function<void(QList<Entry>&)>& change)
{
    auto entries = read(data);
    if (!entries)
        return {};
    change(*entries);
    const auto document = records::write(*entries);
    return document ? std::optional(QByteArray::fromStdString(*document)) : std::nullopt;
}

QByteArray ToolListStorage::joined(const QByteArray& before, const QByteArray& here, const QByteArray& there)
{
    const auto joining = [&](QList<Entry>& entries) {
        entries =
            joinedList(read(before).value_or(QList<Entry>()), read(here).value_or(QList<Entry>()), entries, &Entry::id);
        sortByDate(entries); // which leaves tasks as they are
    };
    return updated(there, joining).value_or(there);
}

void ToolListStorage::add(QList<Entry>& entries, const Entry& entry)
{
    entries.append(entry);
    if (entry.date)
        sortByDate(entries);
}
