/*
 * Keeps what is wanted apart from what was made last, and renders until the two agree. The setters
 * change the wish and call `update()`, which starts the one loop in `render()` unless it runs
 * already. The identity filter needs no rendering: the image itself is shown.
 */
#include "questions/visual/views/QuizRendering.h"

#include "platform/Tasks.h"
#include "questions/visual/QuizImageRenderer.h"

#include <QCoroFuture>

#include <QPointer>
#include <QScopeGuard>

void QuizRendering::setImage(const QImage& image)
{
    if (m_wanted.image.cacheKey() == image.cacheKey())
        return;
    // What is being made of the former image is of no use now. The fresh source keeps the next
    // renderings from being stopped as well.
    m_stop.request_stop();
    m_stop = {};
    m_wanted.image = image;
    update();
    emit imageChanged();
}

void QuizRendering::setFilter(const QuizFilter& filter)
{
    if (m_wanted.filter == filter)
        return;
    m_wanted.filter = filter;
    update();
}

void QuizRendering::setRoom(QSizeF room)
{
    const QSize pixels(int(std::ceil(room.width())), int(std::ceil(room.height())));
    if (m_wanted.room == pixels)
        return;
    m_wanted.room = pixels;
    update();
}

const QImage& QuizRendering::picture() const
{
    static const QImage none;
    if (m_wanted.filter.isIdentity())
        return m_wanted.image;
    // A picture made for an older filter or room may still be shown, but not one of another image.
    return m_made.image.cacheKey() == m_wanted.image.cacheKey() ? m_picture : none;
}

void QuizRendering::update()
{
    if (m_wanted.filter.isIdentity()) {
        m_made = {};
        m_picture = {};
    } else if (!m_rendering) {
        m_rendering = true;
        detach(render());
    }
    emit changed();
}

/// Makes one picture after another until there is the one that is wanted by then. So a slider that moves all the time
/// is followed as fast as pictures can be made.
QCoro::Task<> QuizRendering::render()
{
    // The object may be destroyed while the coroutine waits, so members are touched after that
    // only if this still points to it.
    const QPointer self = this;
    const auto done = qScopeGuard([&self] {
        if (self)
            self->m_rendering = false;
    });
    while (!m_wanted.filter.isIdentity() && !m_wanted.image.isNull() && !m_wanted.room.isEmpty()
           && m_wanted != m_made) {
        // A copy, as the setters may change the wish during the wait.
        const Request request = m_wanted;
        const auto rendering =
            QuizImageRenderer::shared().render(request.image, request.filter, request.room, m_stop.get_token());
        const QImage picture = co_await rendering;
        if (!self)
            co_return;
        if (request.image.cacheKey() != m_wanted.image.cacheKey() || m_wanted.filter.isIdentity())
            continue;
        m_made = request;
        m_picture = picture;
        emit changed();
    }
}
