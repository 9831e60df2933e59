#include "questions/visual/QuizImageRenderer.h"

#include "questions/visual/bridge/PictureBridge.h"

#include <QCoreApplication>

namespace {

/// The size of the copy that effects work on. It grows in steps, so that a view whose size changes bit by bit doesn't
/// have it made anew each time.
QSize workingSize(QSize picture, QSize shown)
{
    constexpr int step = 64;
    const QSize covering = picture.scaled(shown.expandedTo({1, 1}), Qt::KeepAspectRatioByExpanding);
    const int side = (std::max(covering.width(), covering.height()) + step - 1) / step * step;
    return side < std::max(picture.width(), picture.height())
               ? picture.scaled(side, side, Qt::KeepAspectRatio).expandedTo({1, 1})
               : picture;
}

} // namespace

QuizImageRenderer& QuizImageRenderer::shared()
{
    static QuizImageRenderer* renderer = nullptr;
    if (!renderer) {
        renderer = new QuizImageRenderer;
        // It finishes with the application. The end of the program takes the library apart that it works with.
        qAddPostRoutine([] { delete std::exchange(renderer, nullptr); });
    }
    return *renderer;
}

QFuture<QImage> QuizImageRenderer::render(const QImage& picture, const QuizFilter& filter, QSize shown,
                                          const std::stop_token& stopped)
{
    return m_worker.run([=, this] { return rendered(picture, filter, shown, stopped); });
}

QImage QuizImageRenderer::rendered(const QImage& picture, const QuizFilter& filter, QSize shown,
                                   const std::stop_token& stopped)
{
    if (stopped.stop_requested() || picture.isNull())
        return {};
    const QSize size = workingSize(picture.size(), shown);
    if (m_smaller.source != picture.cacheKey() || m_smaller.picture.size() != size)
        m_smaller = {picture.cacheKey(), pictureBridge().reduced(picture, size)};
    const QImage source = filter.silhouette ? outlined(picture, m_smaller.picture, filter) : m_smaller.picture;
    if (stopped.stop_requested())
        return {};
    return filter.apply(source, double(size.width()) / picture.width());
}

const QImage& QuizImageRenderer::mask(const QImage& picture)
{
    if (m_mask.source != picture.cacheKey())
        m_mask = {picture.cacheKey(), pictureBridge().subjectMask(picture)};
    return m_mask.picture;
}

QImage QuizImageRenderer::outlined(const QImage& picture, const QImage& smaller, const QuizFilter& filter)
{
    return pictureBridge().outlined(smaller, filter.automatic ? mask(picture) : QImage(), filter);
}
