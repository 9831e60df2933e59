#pragma once

#include "platform/Surroundings.h"

#include <numeric>

/// The numbers from 0 on, so many of them, in an order that chance gives.
inline QList<int> shuffledPlaces(qsizetype count, Surroundings& surroundings)
{
    QList<int> places(count);
    std::iota(places.begin(), places.end(), 0);
    for (qsizetype left = count; left > 1; --left)
        std::swap(places[left - 1], places[qsizetype(surroundings.random() % quint64(left))]);
    return places;
}
