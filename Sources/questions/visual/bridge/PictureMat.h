#pragma once

#include <QImage>

#include <opencv2/core.hpp>

/// The pixels of a picture as OpenCV takes them: blue, green, red and opacity, by which the colours are multiplied.
/// Nothing is copied, so the picture must stay.
inline cv::Mat matOf(const QImage& picture)
{
    return cv::Mat(picture.height(), picture.width(), picture.depth() == 8 ? CV_8UC1 : CV_8UC4,
                   const_cast<uchar*>(picture.constBits()), std::size_t(picture.bytesPerLine()));
}

/// The picture in the one form that `matOf` can be asked for.
inline QImage filterable(const QImage& picture)
{
    return picture.convertToFormat(picture.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied
                                                             : QImage::Format_RGB32);
}

/// Takes pixels over, again without copying them.
inline QImage pictureOf(const cv::Mat& pixels, QImage::Format format)
{
    auto* kept = new cv::Mat(pixels);
    const auto release = [](void* mat) { delete static_cast<cv::Mat*>(mat); };
    return QImage(kept->data, kept->cols, kept->rows, qsizetype(kept->step), format, release, kept);
}
