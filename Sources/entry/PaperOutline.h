#pragma once

#include <QPainterPath>

#include <optional>

/// The paper on which newcomers read and choose: a sheet whose right edge is drawn in by a smooth notch.
struct PaperEdge {
    double center;                      ///< of the notch, from 0 at the top to 1
    double depth;                       ///< for the usual depth: 1
    std::optional<double> reserve = {}; ///< no corner is rounder and no notch deeper, in pixels

    QPainterPath path(QSizeF size) const;
};

/// What can be seen of a sheet that is being uncovered from the left, up to an S-shaped edge.
struct PaperReveal {
    double progress; ///< from 0 to 1

    QPainterPath path(QSizeF size) const;
    /// As far as this the whole height is uncovered.
    double clear(QSizeF size) const;
};
