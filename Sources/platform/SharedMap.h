#pragma once

#include "platform/Shared.h"

#include <map>

/// A map that its copies share until one of them is changed, however large it is. It is used like std::map; only asking
/// a map that isn't const counts as changing it.
template <class Key, class Value>
class SharedMap : public Shared<std::map<Key, Value>>
{
    using Map = std::map<Key, Value>;
    const Map& map() const { return **this; }

public:
    SharedMap() = default;
    SharedMap(const SharedMap&) = default;
    SharedMap(SharedMap&& other) { this->swap(other); }
    SharedMap& operator=(SharedMap other)
    {
        this->swap(other);
        return *this;
    }

    std::size_t size() const { return map().size(); }
    bool empty() const { return map().empty(); }
    bool contains(const Key& key) const { return map().contains(key); }

    auto begin() const { return map().begin(); }
    auto end() const { return map().end(); }
    auto find(const Key& key) const { return map().find(key); }
    const Value& at(const Key& key) const { return map().at(key); }

    auto begin() { return this->edit().begin(); }
    auto end() { return this->edit().end(); }
    auto find(const Key& key) { return this->edit().find(key); }
    Value& at(const Key& key) { return this->edit().at(key); }
    Value& operator[](const Key& key) { return this->edit()[key]; }
    auto emplace(const Key& key, Value value) { return this->edit().emplace(key, std::move(value)); }
    std::size_t erase(const Key& key) { return this->edit().erase(key); }
};

template <class Key, class Value>
struct records::Codec<SharedMap<Key, Value>> : Codec<Shared<std::map<Key, Value>>> {
};
