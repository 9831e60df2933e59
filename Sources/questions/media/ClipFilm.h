#pragma once

#include "questions/media/QuizMediaSource.h"
#include "questions/visual/QuizFilter.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

/// The pictures of a clip while it plays. A thread of its own decodes them and lays the effect over them, a few ahead
/// of what is seen.
class ClipFilm
{
public:
    /// A picture of the film and what the effect makes of it.
    struct Picture {
        double time = 0;
        QImage original;
        QImage filtered;
    };

    ClipFilm(QuizMediaSource::Pointer source, double from, QSize room, const QuizFilter& filter);

    /// The picture that is seen at that second of the film, if it is another one than before.
    std::optional<Picture> at(double seconds);

private:
    void read(const std::stop_token& stopped, const QuizMediaSource& source, double from, QSize room,
              const QuizFilter& filter);

    std::mutex m_mutex; ///< for the next two
    std::condition_variable_any m_room;
    std::deque<Picture> m_pictures;

    std::jthread m_reader;
};
