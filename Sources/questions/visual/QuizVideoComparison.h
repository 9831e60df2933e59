#pragma once

#include "questions/visual/QuizFilter.h"

#include <atomic>

/// Splits the pictures of a video between themselves on the left and what a filter makes of them on the right. A hand
/// may move the split while another thread draws.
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
    /// A picture of the video as it is shown. `scale` is as for QuizFilter::apply.
    QImage composition(const QImage& frame, const QuizFilter& filter, double scale) const;

private:
    std::atomic<double> m_split = 0;
};
