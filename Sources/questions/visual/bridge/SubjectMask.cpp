#include "questions/visual/bridge/SubjectMask.h"

#include "questions/visual/bridge/PictureMat.h"

#include <opencv2/imgproc.hpp>

namespace {

constexpr int workingSide = 240; ///< longer side of the picture in which we look

/// Whether so large a part can be the subject, not a speck or the whole picture.
bool plausible(const cv::Mat& mask)
{
    const double part = double(cv::countNonZero(mask)) / double(mask.total());
    return part > 0.015 && part < 0.9;
}

/// Brings the values between 0 and 1.
cv::Mat spread(const cv::Mat& values)
{
    cv::Mat result;
    cv::normalize(values, result, 0, 1, cv::NORM_MINMAX, CV_32F);
    return result;
}

/// How much brightness changes at least on any way from the border to a place. It stays small across a ground that is
/// bright here and dark there, and jumps at the edge of a thing.
cv::Mat barrier(const cv::Mat& channel)
{
    constexpr float unreached = 1e6f;
    cv::Mat distance(channel.size(), CV_32F, unreached), high = channel.clone(), low = channel.clone();
    distance.row(0) = distance.row(distance.rows - 1) = 0.0f;
    distance.col(0) = distance.col(distance.cols - 1) = 0.0f;

    const auto reach = [&](int y, int x, int fromY, int fromX) {
        const float value = channel.at<float>(y, x);
        const float highest = std::max(value, high.at<float>(fromY, fromX));
        const float lowest = std::min(value, low.at<float>(fromY, fromX));
        if (highest - lowest < distance.at<float>(y, x)) {
            distance.at<float>(y, x) = highest - lowest;
            high.at<float>(y, x) = highest;
            low.at<float>(y, x) = lowest;
        }
    };
    for (int pass = 0; pass < 4; ++pass) {
        const int step = pass % 2 ? -1 : 1;
        const int firstY = step > 0 ? 1 : channel.rows - 2, firstX = step > 0 ? 1 : channel.cols - 2;
        for (int y = firstY; y > 0 && y < channel.rows - 1; y += step)
            for (int x = firstX; x > 0 && x < channel.cols - 1; x += step) {
                reach(y, x, y - step, x);
                reach(y, x, y, x - step);
            }
    }
    return distance;
}

/// How far each colour lies from those along one side of the picture, measured by how much these differ themselves.
cv::Mat strangeness(const cv::Mat& colors, const cv::Mat& side)
{
    cv::Mat covariance, mean;
    cv::calcCovarMatrix(side.clone().reshape(1, int(side.total())), covariance, mean,
                        cv::COVAR_NORMAL | cv::COVAR_ROWS | cv::COVAR_SCALE, CV_32F);
    covariance += cv::Mat::eye(3, 3, CV_32F) * 10;
    const cv::Mat inverse = covariance.inv(cv::DECOMP_SVD);
    cv::Mat pixels = colors.reshape(1, int(colors.total())).clone();
    for (int row = 0; row < pixels.rows; ++row)
        pixels.row(row) -= mean;
    cv::Mat distance;
    cv::reduce((pixels * inverse).mul(pixels), distance, 1, cv::REDUCE_SUM);
    cv::sqrt(cv::abs(distance), distance);
    return spread(distance.reshape(1, colors.rows));
}

/// 1 in the middle, where people hold what they photograph, and less towards the corners.
cv::Mat nearness(cv::Size size)
{
    cv::Mat result(size, CV_32F);
    for (int y = 0; y < size.height; ++y)
        for (int x = 0; x < size.width; ++x) {
            const float across = 2.0f * float(x) / float(size.width) - 1,
                        down = 2.0f * float(y) / float(size.height) - 1;
            result.at<float>(y, x) = 1 - 0.35f * (across * across + down * down);
        }
    return result;
}

/// How much each place differs from the border of the picture, from 0 to 1.
cv::Mat contrast(const cv::Mat& picture)
{
    cv::Mat colors, channels[3];
    cv::cvtColor(picture, colors, cv::COLOR_BGR2Lab);
    colors.convertTo(colors, CV_32FC3);
    cv::split(colors, channels);
    const cv::Mat barriers = barrier(channels[0]) + barrier(channels[1]) + barrier(channels[2]);

    const int width = std::max(picture.cols / 10, 1), height = std::max(picture.rows / 10, 1);
    const cv::Mat sides[] = {strangeness(colors, colors.rowRange(0, height)),
                             strangeness(colors, colors.rowRange(colors.rows - height, colors.rows)),
                             strangeness(colors, colors.colRange(0, width)),
                             strangeness(colors, colors.colRange(colors.cols - width, colors.cols))};
    // The subject may cover one side itself: the side that finds a place strangest doesn't count.
    cv::Mat sum = cv::Mat::zeros(picture.size(), CV_32F), strangest = sum.clone();
    for (const cv::Mat& side : sides) {
        sum += side;
        cv::max(strangest, side, strangest);
    }
    sum -= strangest;
    return spread((spread(barriers) + spread(sum)).mul(nearness(picture.size())));
}

/// The brightness that parts a picture in two best.
double parting(const cv::Mat& values)
{
    cv::Mat bytes, parted;
    values.convertTo(bytes, CV_8U, 255);
    return cv::threshold(bytes, parted, 0, 255, cv::THRESH_BINARY | cv::THRESH_OTSU) / 255;
}

/// Leaves the pieces that count beside the largest one, and closes their holes.
cv::Mat tidied(const cv::Mat& mask)
{
    std::vector<std::vector<cv::Point>> outlines;
    cv::findContours(mask, outlines, cv::RETR_EXTERNAL, cv::CHAIN_APPROX_NONE);
    double largest = 0;
    for (const auto& outline : outlines)
        largest = std::max(largest, cv::contourArea(outline));
    std::erase_if(outlines, [largest](const auto& outline) { return cv::contourArea(outline) < largest * 0.15; });
    cv::Mat result = cv::Mat::zeros(mask.size(), CV_8U);
    cv::drawContours(result, outlines, -1, 255, cv::FILLED);
    return result;
}

/// Empty where nothing stands out.
cv::Mat found(const cv::Mat& picture)
{
    const cv::Mat different = contrast(picture);
    const double limit = parting(different);
    cv::Mat guess(picture.size(), CV_8U, cv::GC_PR_BGD);
    guess.setTo(cv::GC_PR_FGD, different > limit);
    guess.setTo(cv::GC_FGD, different > limit + (1 - limit) * 0.6);
    guess.setTo(cv::GC_BGD, different < limit * 0.35);
    cv::Mat ground, subject;
    if (!plausible((guess & 1) * 255))
        return {};
    cv::setRNGSeed(1); // the same picture has the same outline every time
    cv::grabCut(picture, guess, {}, ground, subject, 4, cv::GC_INIT_WITH_MASK);
    return tidied((guess & 1) * 255);
}

} // namespace

QImage subjectMask(const QImage& picture)
{
    if (picture.isNull())
        return {};
    if (picture.hasAlphaChannel()) {
        const QImage opacity = picture.convertToFormat(QImage::Format_Alpha8);
        if (plausible(matOf(opacity) > 127))
            return opacity;
    }
    const QImage source = filterable(picture);
    const double scale = std::min(double(workingSide) / std::max(picture.width(), picture.height()), 1.0);
    const cv::Size size(int(std::lround(picture.width() * scale)), int(std::lround(picture.height() * scale)));
    if (std::min(size.width, size.height) < 16)
        return {};
    cv::Mat small;
    cv::resize(matOf(source), small, size, 0, 0, cv::INTER_AREA);
    cv::cvtColor(small, small, cv::COLOR_BGRA2BGR);
    const cv::Mat mask = found(small);
    return mask.empty() || !plausible(mask) ? QImage() : pictureOf(mask, QImage::Format_Grayscale8);
}
