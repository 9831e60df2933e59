/*
 * Decodes and filters pictures on a thread of its own and hands them over by time. read() fills a
 * queue and pauses when it is full; at() empties it and wakes the reader.
 */
#include "questions/media/ClipFilm.h"

#include "questions/media/FilmReader.h"

ClipFilm::ClipFilm(QuizMediaSource::Pointer source, double from, QSize room, const QuizFilter& filter)
    : m_reader([=, this](const std::stop_token& stopped) { read(stopped, *source, from, room, filter); })
{
}

void ClipFilm::read(const std::stop_token& stopped, const QuizMediaSource& source, double from, QSize room,
                    const QuizFilter& filter)
{
    constexpr std::size_t ahead = 6;
    const auto reader = FilmReader::open(source, from, room);
    while (reader && !stopped.stop_requested()) {
        const auto picture = reader->next();
        if (!picture)
            return;
        const QImage filtered = filter.apply(picture->image, picture->image.width() / reader->size().width());
        std::unique_lock lock(m_mutex);
        m_pictures.push_back({picture->time, picture->image, filtered});
        // Gives up the lock while waiting, and also wakes on a stop, so that destruction can't
        // hang here.
        m_room.wait(lock, stopped, [this] { return m_pictures.size() < ahead; });
    }
}

std::optional<ClipFilm::Picture> ClipFilm::at(double seconds)
{
    const std::lock_guard lock(m_mutex);
    std::optional<Picture> seen;
    // Skips pictures that are overdue: with 0.00, 0.04 and 0.08 waiting, second 0.05 returns 0.04
    // and keeps 0.08.
    while (!m_pictures.empty() && m_pictures.front().time <= seconds) {
        seen = std::move(m_pictures.front());
        m_pictures.pop_front();
    }
    m_room.notify_one();
    return seen;
}
