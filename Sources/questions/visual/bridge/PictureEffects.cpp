#include "questions/visual/bridge/PictureEffects.h"

#include "questions/visual/bridge/PictureMat.h"

#include <opencv2/imgproc.hpp>

#include <numbers>

namespace {

/// Three box blurs look like a Gaussian one of this radius, and take no longer the wider they are.
cv::Mat blurred(const cv::Mat& picture, double radius)
{
    cv::Mat result;
    if (radius < 2) {
        cv::GaussianBlur(picture, result, {}, std::max(radius, 0.05), 0, cv::BORDER_REPLICATE);
        return result;
    }
    // The odd widths around the ideal one, mixed so that the blur comes out as wide as it should.
    constexpr int passes = 3;
    const double variance = 12 * radius * radius;
    const int narrow = (int(std::sqrt(variance / passes + 1)) - 1) / 2 * 2 + 1;
    const int narrowPasses =
        int(std::lround((variance - passes * (narrow * narrow + 4.0 * narrow + 3)) / (-4.0 * narrow - 4)));
    result = picture;
    for (int pass = 0; pass < passes; ++pass) {
        const int width = pass < narrowPasses ? narrow : narrow + 2;
        cv::Mat next;
        cv::blur(result, next, {width, width}, {-1, -1}, cv::BORDER_REPLICATE);
        result = next;
    }
    return result;
}

/// Squares of one colour, four of which meet in the middle of the picture.
cv::Mat pixellated(const cv::Mat& picture, double side)
{
    if (side <= 1)
        return picture;
    const auto cells = [side](int length) { return 2 * std::max(int(std::ceil(length / 2.0 / side)), 1); };
    const cv::Size grid(cells(picture.cols), cells(picture.rows));
    const int left = std::max(int(std::lround((grid.width * side - picture.cols) / 2)), 0);
    const int top = std::max(int(std::lround((grid.height * side - picture.rows) / 2)), 0);

    cv::Mat whole, squares;
    cv::copyMakeBorder(picture, whole, top, top, left, left, cv::BORDER_REPLICATE);
    cv::resize(whole, squares, grid, 0, 0, cv::INTER_AREA);
    cv::resize(squares, whole, whole.size(), 0, 0, cv::INTER_NEAREST);
    return whole(cv::Rect(left, top, picture.cols, picture.rows));
}

/// Turns the middle by this angle, and what lies further out by less.
cv::Mat twirled(const cv::Mat& picture, double angle)
{
    const double radius = 0.6 * std::max(picture.cols, picture.rows);
    const cv::Point2f middle((picture.cols - 1) / 2.0f, (picture.rows - 1) / 2.0f);
    // By the square of the distance from the middle: no roots and angles for every pixel.
    constexpr int steps = 4096;
    std::vector<cv::Point2f> turns(steps + 1);
    for (int i = 0; i <= steps; ++i) {
        const double rest = 1 - std::sqrt(double(i) / steps);
        turns[std::size_t(i)] = cv::Point2f(float(std::cos(angle * rest * rest)), float(std::sin(angle * rest * rest)));
    }
    const float stepOf = float(steps / (radius * radius));

    cv::Mat from(picture.size(), CV_32FC2);
    for (int y = 0; y < picture.rows; ++y) {
        auto* place = from.ptr<cv::Point2f>(y);
        const float dy = float(y) - middle.y;
        for (int x = 0; x < picture.cols; ++x) {
            const float dx = float(x) - middle.x;
            const cv::Point2f turn = turns[std::size_t(std::min(int((dx * dx + dy * dy) * stepOf), steps))];
            place[x] = middle + cv::Point2f(dx * turn.x - dy * turn.y, dx * turn.y + dy * turn.x);
        }
    }
    cv::Mat result;
    cv::remap(picture, result, from, {}, cv::INTER_LINEAR, cv::BORDER_REPLICATE);
    return result;
}

using Colors = cv::Matx44f; ///< what blue, green, red and opacity become

/// All colours mixed with those that the matrix makes of them.
cv::Mat recolored(const cv::Mat& picture, const Colors& colors, double part)
{
    cv::Mat result;
    cv::transform(picture, result, Colors::eye() * (1 - part) + colors * part);
    return result;
}

constexpr float blueLight = 0.0722f, greenLight = 0.7152f, redLight = 0.2126f;
const Colors grays(blueLight, greenLight, redLight, 0, //
                   blueLight, greenLight, redLight, 0, //
                   blueLight, greenLight, redLight, 0, //
                   0, 0, 0, 1);
const Colors negative(-1, 0, 0, 1, //
                      0, -1, 0, 1, //
                      0, 0, -1, 1, //
                      0, 0, 0, 1);
/// The grays in the brown of old photographs.
const Colors browns(0.70f * blueLight, 0.70f * greenLight, 0.70f * redLight, 0, //
                    0.88f * blueLight, 0.88f * greenLight, 0.88f * redLight, 0, //
                    blueLight, greenLight, redLight, 0,                         //
                    0, 0, 0, 1);

cv::Mat withEffect(const cv::Mat& picture, QuizImageEffect effect, double intensity, double scale)
{
    const double part = intensity / 100;
    switch (effect) {
    case QuizImageEffect::none: return picture;
    case QuizImageEffect::blur: return blurred(picture, intensity * scale);
    case QuizImageEffect::pixel: return pixellated(picture, intensity * scale);
    case QuizImageEffect::twirl: return twirled(picture, 2 * std::numbers::pi * part);
    case QuizImageEffect::grayscale: return recolored(picture, grays, part);
    case QuizImageEffect::invert: return recolored(picture, negative, part);
    case QuizImageEffect::sepia: return recolored(picture, browns, part);
    }
    return picture;
}

} // namespace

QImage withEffects(const QImage& picture, const QuizFilter& filter, double scale)
{
    const QImage source = filterable(picture);
    cv::Mat pixels = withEffect(matOf(source), filter.effect, filter.intensity, scale);
    if (filter.pixel > 1)
        pixels = pixellated(pixels, filter.pixel * scale);
    if (filter.blur > 0)
        pixels = blurred(pixels, filter.blur * scale);
    // Squares smaller than a pixel leave it as it is.
    return pixels.data == source.constBits() ? source : pictureOf(pixels, source.format());
}
