#include "questions/visual/bridge/PictureOutline.h"

#include "questions/visual/bridge/PictureMat.h"

#include <opencv2/imgproc.hpp>

namespace {

cv::Size sizeOf(const QImage& picture) { return {picture.width(), picture.height()}; }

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

QImage reduced(const QImage& picture, QSize size)
{
    const QImage source = filterable(picture);
    if (size == source.size())
        return source;
    cv::Mat result;
    cv::resize(matOf(source), result, {size.width(), size.height()}, 0, 0, cv::INTER_AREA);
    return pictureOf(result, source.format());
}

QImage outlined(const QImage& picture, const QImage& subject, const QuizFilter& filter)
{
    const cv::Mat pixels = matOf(picture);
    const cv::Mat outline =
        subject.isNull() ? brightParts(pixels, filter.threshold) : shadowOf(subject, sizeOf(picture));
    cv::Mat result;
    cv::cvtColor(outline, result, cv::COLOR_GRAY2BGRA);
    cv::addWeighted(result, 1 - filter.reveal, pixels, filter.reveal, 0, result);
    return pictureOf(result, picture.format());
}
