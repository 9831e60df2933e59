#pragma once

#include <optional>

/// What a map holds under a key, if anything.
template <class Map>
std::optional<typename Map::mapped_type> valueAt(const Map& map, const typename Map::key_type& key)
{
    const auto found = map.find(key);
    return found == map.end() ? std::nullopt : std::optional(found->second);
}
