#pragma once

#include "platform/Worker.h"
#include "questions/visual/QuizFilter.h"

#include <stop_token>

/// Draws pictures through their filters, one at a time and away from the window.
class QuizImageRenderer
{
public:
    /// The one of the program.
    static QuizImageRenderer& shared();

    /// The picture through the filter, as large as it is needed to fill `shown` pixels, or null when it was stopped.
    QFuture<QImage> render(const QImage& picture, const QuizFilter& filter, QSize shown,
                           const std::stop_token& stopped = {});

private:
    QImage rendered(const QImage& picture, const QuizFilter& filter, QSize shown, const std::stop_token& stopped);
    const QImage& mask(const QImage& picture);
    QImage outlined(const QImage& picture, const QImage& smaller, const QuizFilter& filter);

    // Of the last picture, so that a reveal finds them made: its smaller copy, and the mask of what it shows, which may
    // be null.
    struct Made {
        qint64 source = 0;
        QImage picture;
    };
    Made m_smaller;
    Made m_mask;
    Worker m_worker; ///< goes first: it uses the others
};
