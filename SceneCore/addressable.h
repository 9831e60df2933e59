#pragma once

#include <cstddef>
#include <cstdint>

/// Whether a caller's array can exist: it is given, and memory can hold it.
template <typename Element>
bool addressable(const void* first, std::size_t count)
{
    return first && count <= PTRDIFF_MAX / sizeof(Element);
}
