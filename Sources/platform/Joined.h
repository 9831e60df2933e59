#pragma once

#include <QList>
#include <QString>

#include <algorithm>
#include <map>

// What comes of a value that two have changed, neither seeing what the other did: from what both began with (`before`),
// what is here and what is there. Nothing gets lost that either has added or written anew, and what one of them has
// changed outlives that the other removed it.

/// Line by line. Where both have written in the same lines, theirs come first and ours follow.
QString joinedText(const QString& before, const QString& here, const QString& there);

/// Entries that are known by an id. One that both have changed is as it is here.
template <class Entry, class Id>
QList<Entry> joinedList(const QList<Entry>& before, const QList<Entry>& here, const QList<Entry>& there, Id Entry::*id)
{
    const auto find = [id](auto& entries, const Entry& wanted) {
        return std::find_if(entries.begin(), entries.end(),
                            [&](const Entry& entry) { return entry.*id == wanted.*id; });
    };
    QList<Entry> all = there;
    for (const Entry& was : before)
        if (find(here, was) == here.end())
            all.removeOne(was);
    for (const Entry& entry : here) {
        if (const auto was = find(before, entry); was != before.end() && *was == entry)
            continue;
        if (const auto now = find(all, entry); now != all.end())
            *now = entry;
        else
            all.append(entry);
    }
    return all;
}

/// Values under keys. `both(key, before, here, there)` tells what becomes of one that both have changed; `before` is
/// null where both have added it.
template <class Key, class Value, class Both>
std::map<Key, Value> joinedMap(const std::map<Key, Value>& before, const std::map<Key, Value>& here,
                               const std::map<Key, Value>& there, Both both)
{
    std::map<Key, Value> all = there;
    for (const auto& [key, was] : before)
        if (const auto now = all.find(key); !here.contains(key) && now != all.end() && now->second == was)
            all.erase(now);
    for (const auto& [key, value] : here) {
        const auto was = before.find(key);
        const Value* const began = was == before.end() ? nullptr : &was->second;
        if (began && *began == value)
            continue;
        const auto [now, alone] = all.try_emplace(key, value);
        if (!alone && now->second != value)
            now->second = began && *began == now->second ? value : both(key, began, value, now->second);
    }
    return all;
}

/// One that both have changed is as it is here.
template <class Key, class Value>
std::map<Key, Value> joinedMap(const std::map<Key, Value>& before, const std::map<Key, Value>& here,
                               const std::map<Key, Value>& there)
{
    return joinedMap(before, here, there,
                     [](const Key&, const Value*, const Value& here, const Value&) { return here; });
}
