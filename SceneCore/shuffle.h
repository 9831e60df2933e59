#pragma once

#include <cstddef>
#include <utility>

/// Shuffles a list from its end. `below(n)` draws a number from 0 to n − 1, once for every place but the first: stored
/// seeds rely on it.
template <typename List, typename Below>
void shuffle(List& list, Below&& below)
{
    for (std::size_t left = list.size(); left > 1; --left)
        std::swap(list[left - 1], list[below(left)]);
}
