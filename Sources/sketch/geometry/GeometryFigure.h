#pragma once

#include "sketch/geometry/GeometryWork.h"

/// What is drawn of a construction, in points of the sheet: its outlines, and the marks with their letters.
struct GeometryFigure {
    enum class Ink { text, sky, orchid, apricot };

    struct Outline {
        GeometryShape shape;
        Ink ink = Ink::sky;
        bool picked = false;
        bool dashed = false; ///< a diagonal of a hexagon
    };
    struct Mark {
        QPointF place;
        QString text;
        Ink ink = Ink::text;
        QPointF toward; ///< the side on which the text stands, away from the lines
    };

    QList<std::array<QPointF, 6>> hexagons;
    QList<Outline> outlines;
    QList<Mark> marks;

    static GeometryFigure of(const GeometryWork& work);
};

/// An angle as people read it: 22,5°.
QString degreesText(double radians);
