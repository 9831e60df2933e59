#pragma once

#include <QImage>

#include <algorithm>

/// Splits the pictures of a video between themselves on the left and what a filter makes of them on the right.
class QuizVideoComparison
{
public:
    struct Regions {
        QRect original;
        QRect effect;
    };

    /// `split` is the part of the width, from the left, that stays as it is; at first nothing does.
    void update(double split) { m_split = std::clamp(split, 0.0, 1.0); }

    Regions regions(const QRect& frame) const;
    /// The two of one size put together.
    QImage compose(const QImage& original, const QImage& filtered) const;

private:
    double m_split = 0;
};
