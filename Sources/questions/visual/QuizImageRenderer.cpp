#include "questions/visual/QuizImageRenderer.h"

#include "questions/visual/PictureMat.h"
#include "questions/visual/SubjectMask.h"

#include <opencv2/imgproc.hpp>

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

cv::Size sizeOf(const QImage& picture) { return {picture.width(), picture.height()}; }

QImage reduced(const QImage& picture, QSize size)
{
    const QImage source = filterable(picture);
    if (size == source.size())
        return source;
    cv::Mat result;
    cv::resize(matOf(source), result, {size.width(), size.height()}, 0, 0, cv::INTER_AREA);
    return pictureOf(result, source.format());
}

/// White where the mask is black and the other way round, with edges as sharp as the picture has room for.
cv::Mat shadowOf(const QImage& mask, cv::Size size)
{
    cv::Mat shadow;
    const double enlarged = double(size.width) / mask.width();
    cv::resize(matOf(mask), shadow, size, 0, 0, enlarged > 1 ? cv::INTER_CUBIC : cv::INTER_AREA);
    if (enlarged > 1) {
        cv::GaussianBlur(shadow, shadow, {}, enlarged);
        shadow.convertTo(shadow, CV_8U, enlarged, 127.5 * (1 - enlarged));
    }
    return 255 - shadow;
}

/// White where the picture is bright enough. Where it is transparent a white ground is seen.
cv::Mat brightParts(const cv::Mat& picture, double threshold)
{
    cv::Mat gray, opacity;
    cv::cvtColor(picture, gray, cv::COLOR_BGRA2GRAY);
    cv::extractChannel(picture, opacity, 3);
    gray += 255 - opacity;
    return gray >= threshold / 100 * 255;
}

} // namespace

QuizImageRenderer& QuizImageRenderer::shared()
{
    static QuizImageRenderer renderer;
    return renderer;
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
        m_smaller = {picture.cacheKey(), reduced(picture, size)};
    const QImage source = filter.silhouette ? outlined(picture, m_smaller.picture, filter) : m_smaller.picture;
    if (stopped.stop_requested())
        return {};
    return filter.apply(source, double(size.width()) / picture.width());
}

const QImage& QuizImageRenderer::mask(const QImage& picture)
{
    if (m_mask.source != picture.cacheKey())
        m_mask = {picture.cacheKey(), subjectMask(picture)};
    return m_mask.picture;
}

QImage QuizImageRenderer::outlined(const QImage& picture, const QImage& smaller, const QuizFilter& filter)
{
    const QImage subject = filter.automatic ? mask(picture) : QImage();
    const cv::Mat pixels = matOf(smaller);
    const cv::Mat outline =
        subject.isNull() ? brightParts(pixels, filter.threshold) : shadowOf(subject, sizeOf(smaller));
    cv::Mat result;
    cv::cvtColor(outline, result, cv::COLOR_GRAY2BGRA);
    cv::addWeighted(result, 1 - filter.reveal, pixels, filter.reveal, 0, result);
    return pictureOf(result, smaller.format());
}
