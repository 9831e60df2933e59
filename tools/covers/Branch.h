#pragma once

#include <QColor>
#include <QPainter>

#include <functional>
#include <random>

/// A branch that reaches into the picture, with what grows on it. Lengths are shares of the picture's height.
struct Branch {
    /// Draws one blossom or leaf of size 1 around the origin, its tip pointing up.
    using Growth = std::function<void(QPainter&, std::mt19937&)>;

    QPointF root;
    double direction = 168; ///< in degrees, clockwise from the right
    double length = 0;
    double thickness = 0;
    QColor bark;
    Growth growth;
    double size = 0;    ///< of one blossom or leaf
    double crowd = 1;   ///< how many there are at each place
    double hanging = 0; ///< how much they follow their weight, up to 1
    unsigned seed = 0;

    void paint(QImage& picture) const;
};

void paintPetal(QPainter& painter, std::mt19937& random);
void paintBlossom(QPainter& painter, std::mt19937& random);
void paintMapleLeaf(QPainter& painter, std::mt19937& random);

/// Petals or leaves that the wind has taken.
void paintFalling(QImage& picture, const Branch::Growth& growth, double size, int count);
