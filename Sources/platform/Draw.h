#pragma once

#include <QtGlobal>

#include <cmath>

// Numbers drawn from a source of random bits, a function that gives 64 of them. The same bits give the same numbers on
// every machine, which the distributions of the standard library don't promise.

/// A whole number from 0 to `count` − 1, each as likely as the others.
template <class Source>
quint64 drawBelow(quint64 count, Source&& random)
{
    __extension__ using Wide = unsigned __int128;
    Wide product = Wide(random()) * count;
    if (quint64(product) < count)
        for (const quint64 uneven = -count % count; quint64(product) < uneven;)
            product = Wide(random()) * count;
    return quint64(product >> 64);
}

/// A number between two others; both ends can be drawn.
template <class Source>
double drawBetween(double from, double to, Source&& random)
{
    constexpr quint64 steps = quint64(1) << 53;
    const quint64 step = drawBelow(steps + 1, random);
    return step == steps ? to : from + (to - from) * std::ldexp(double(step), -53);
}
