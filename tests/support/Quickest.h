#pragma once

#include <algorithm>
#include <functional>
#include <limits>

/// The least time that something takes. A busy machine holds up one attempt or the other, so there is another one as
/// long as none was below the limit: what really takes longer never is.
inline long long quickest(long long limit, const std::function<long long(int attempt)>& time)
{
    constexpr int attempts = 20;
    long long least = std::numeric_limits<long long>::max();
    for (int attempt = 0; attempt < attempts && least >= limit; ++attempt)
        least = std::min(least, time(attempt));
    return least;
}
