#pragma once

#include "chemistry/MoleculePose.h"
#include "chemistry/SpatialExample.h"

#include <QSizeF>

/// A molecule as it is seen: discs for its atoms and rods between them, the farthest first. Drawn in this order they
/// need no graphics card to look like bodies.
class SpatialPicture
{
public:
    struct Shape {
        double depth = 0; ///< towards the viewer
        int atom = -1;    ///< none for a rod
        QPointF from;     ///< a disc's middle
        QPointF to;
        double thickness = 0; ///< or a disc's radius
    };

    explicit SpatialPicture(SpatialExample model);

    std::vector<Shape> seen(const MoleculePose& pose, const QSizeF& size) const;
    const std::vector<std::string>& atoms() const { return m_model.atoms; }

private:
    double radius(std::size_t atom) const;

    SpatialExample m_model; ///< in a ball of radius 1 around the origin; without atoms where there is nothing to show
    double m_bond = 1;      ///< how long most bonds are
};
