#pragma once

#include <QPointF>
#include <QSizeF>

#include <vector>

/// A floor that may be pushed aside.
struct PushedFloor {
    qint64 id = 0;
    QPointF home;
    QSizeF size; ///< as it is shown: opened floors are larger than tiles
};

/// Where the floors stand once they have made room for the opened ones. The one at the index `pivot` stays where it is,
/// and from there the others are pushed away, each along the axis on which it is apart from its neighbours.
std::vector<QPointF> pushedApart(const std::vector<PushedFloor>& floors, std::size_t pivot);
