/*
 * Checks picture filters from their settings to the finished pixels. Filters are built from a
 * kind, a state and a progress, then applied directly to an image or handed to a renderer whose
 * future is waited for. Drawn pictures with known colours let single pixels or an average
 * difference tell the outcome. The last test joins a frame and its filtered twin at a movable
 * split.
 */
#include "questions/visual/QuizImageRenderer.h"
#include "questions/visual/QuizVideoComparison.h"
#include "questions/visual/QuizVisualState.h"

#include <QGuiApplication>
#include <QPainter>

#include <gmock/gmock.h>

using namespace testing;

namespace {

/// A bright disc before a dark ground that grows lighter to the right.
QImage disc(QSize size = {800, 600})
{
    QImage image(size, QImage::Format_RGB32);
    QPainter painter(&image);
    QLinearGradient ground(0, 0, size.width(), 0);
    ground.setColorAt(0, QColor(20, 40, 30));
    ground.setColorAt(1, QColor(60, 90, 80));
    painter.fillRect(image.rect(), ground);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(250, 120, 40));
    painter.drawEllipse(QRectF(size.width() * 0.3, size.height() * 0.2, size.width() * 0.4, size.height() * 0.6));
    return image;
}

QuizFilter effect(QuizImageEffect effect, double intensity)
{
    QuizVisualState state;
    state.effect = effect;
    state.intensity = intensity;
    return {QuizVisualKind::picture, state, 0};
}

QImage render(const QImage& picture, const QuizFilter& filter, QSize shown = {800, 600})
{
    QuizImageRenderer renderer;
    // Waiting for the result here keeps the local renderer alive until its work is done.
    return renderer.render(picture, filter, shown).result();
}

/// How far two pictures of one size lie apart, a colour of a pixel on average, from 0 to 255.
double difference(const QImage& a, const QImage& b)
{
    EXPECT_EQ(a.size(), b.size());
    double sum = 0;
    for (int y = 0; y < a.height(); ++y)
        for (int x = 0; x < a.width(); ++x) {
            const QColor first = a.pixelColor(x, y), second = b.pixelColor(x, y);
            sum += std::abs(first.red() - second.red()) + std::abs(first.green() - second.green())
                   + std::abs(first.blue() - second.blue());
        }
    return sum / (3.0 * a.width() * a.height());
}

TEST(QuizFilter, OfAQuestion_ByKindAndProgress)
{
    const auto filter = [](QuizVisualKind kind, double progress) {
        return QuizFilter(kind, QuizVisualState(kind), progress);
    };
    using enum QuizVisualKind;
    EXPECT_TRUE(filter(picture, 0).isIdentity());
    EXPECT_EQ(filter(pixel, 0).pixel, 48);
    EXPECT_TRUE(filter(pixel, 1).isIdentity());
    EXPECT_GT(filter(blur, 0).blur, 0);
    // A silhouette does not fade with progress: it still holds halfway and is gone at 1.
    EXPECT_TRUE(filter(silhouette, 0.5).silhouette);
    EXPECT_TRUE(filter(silhouette, 1).isIdentity());

    QuizVisualState strong(blur);
    strong.reveal.start = 120;
    // A start of 120 and an intensity of 300 are both held at 100.
    EXPECT_EQ(QuizFilter(blur, strong, 0).blur, 100);
    EXPECT_EQ(effect(QuizImageEffect::sepia, 300).intensity, 100);
}

TEST(QuizFilter, Colors_ByIntensity)
{
    QImage red(4, 4, QImage::Format_RGB32);
    red.fill(QColor(200, 40, 0));
    const auto after = [&](QuizImageEffect kind, double intensity) {
        return effect(kind, intensity).apply(red).pixelColor(1, 1);
    };
    const QColor gray = after(QuizImageEffect::grayscale, 100);
    EXPECT_TRUE(gray.red() == gray.green() && gray.green() == gray.blue()) << gray.name().toStdString();
    EXPECT_EQ(after(QuizImageEffect::invert, 100), QColor(55, 215, 255));
    // Half of 200 plus half of its negative 55 makes 127.5, as do the other pairs, so rounding may
    // end on 127 or 128.
    const QColor half = after(QuizImageEffect::invert, 50);
    for (const int part : {half.red(), half.green(), half.blue()})
        EXPECT_NEAR(part, 127, 1) << "picture and negative make an even gray";
}

TEST(QuizFilter, Transparency_StaysAndKeepsItsColors)
{
    QImage cut(300, 300, QImage::Format_ARGB32);
    cut.fill(Qt::transparent);
    // The painter is a temporary that ends with this statement, so the image is no longer being
    // painted on when the filters read it. The square's edges lie at least 70 pixels from both
    // tested points, which keeps a weak blur from mixing them.
    QPainter(&cut).fillRect(80, 80, 140, 140, QColor(255, 0, 0));
    for (const QuizImageEffect kind : records::allCases<QuizImageEffect>) {
        // At 10 even the negative keeps nine tenths of the red, about 230, well above the 150
        // asked for.
        const QImage after = effect(kind, 10).apply(cut);
        EXPECT_EQ(after.pixelColor(0, 0).alpha(), 0) << records::nameOf(kind);
        EXPECT_EQ(after.pixelColor(150, 150).alpha(), 255) << records::nameOf(kind);
        EXPECT_GT(after.pixelColor(150, 150).red(), 150) << records::nameOf(kind);
    }
}

/// A slider in a small preview must promise what the large picture keeps.
TEST(QuizImageRenderer, EveryEffect_LooksTheSameAtEverySize)
{
    const QImage picture = disc({1600, 1200});
    for (const QuizImageEffect kind : records::allCases<QuizImageEffect>) {
        const QImage large = render(picture, effect(kind, 60), {1600, 1200});
        const QImage small = render(picture, effect(kind, 60), {320, 240});
        EXPECT_EQ(large.size(), QSize(1600, 1200));
        EXPECT_EQ(small.size(), QSize(320, 240));
        // The large result is shrunk to the small size before comparing. An average below 2 of 255
        // leaves room for smoothing and rounding.
        EXPECT_LT(difference(large.scaled(small.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation), small), 2)
            << records::nameOf(kind);
    }
}

TEST(QuizImageRenderer, Outline_OfWhatStandsOut)
{
    QuizFilter filter(QuizVisualKind::silhouette, QuizVisualState(QuizVisualKind::silhouette), 0);
    const QImage found = render(disc(), filter);
    EXPECT_EQ(found.pixelColor(400, 300), QColor(Qt::black)) << "the subject, though it is bright";
    EXPECT_EQ(found.pixelColor(20, 20), QColor(Qt::white));

    // With a fixed threshold brightness alone decides, so the picture turns round: the bright disc
    // becomes white and the dark ground black.
    filter.automatic = false;
    filter.threshold = 40;
    const QImage bright = render(disc(), filter);
    EXPECT_EQ(bright.pixelColor(400, 300), QColor(Qt::white));
    EXPECT_EQ(bright.pixelColor(20, 20), QColor(Qt::black));

    // Here transparency sets the subject apart: the white square becomes a black shadow, although
    // brightness alone would leave it white.
    QImage cut(300, 300, QImage::Format_ARGB32);
    cut.fill(Qt::transparent);
    QPainter(&cut).fillRect(100, 100, 100, 100, Qt::white);
    filter.automatic = true;
    const QImage shadow = render(cut, filter, {300, 300});
    EXPECT_EQ(shadow.pixelColor(150, 150), QColor(Qt::black));
    EXPECT_EQ(shadow.pixelColor(50, 50), QColor(Qt::white));

    QImage plain(300, 200, QImage::Format_RGB32);
    plain.fill(Qt::white);
    EXPECT_EQ(render(plain, filter).pixelColor(150, 100), QColor(Qt::white))
        << "nothing stands out: brightness decides";
}

TEST(QuizImageRenderer, Shared_ApplicationGoes_FinishesBefore)
{
    // This style runs the test program afresh for the child. A bare fork would carry over only the
    // calling thread and could leave a renderer without its workers.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto end = [] {
        const QuizFilter filter(QuizVisualKind::silhouette, QuizVisualState(QuizVisualKind::silhouette), 0);
        const auto rendering = QuizImageRenderer::shared().render(disc(), filter, {800, 600});
        qApp->~QCoreApplication(); // as when main() returns
        // The exit code tells whether the job had ended by the time the application's destructor
        // returned, since nothing here waits for it. _Exit leaves without unwinding or running
        // static destructors, so the application is not destroyed a second time.
        std::_Exit(rendering.isFinished() ? 0 : 1);
    };
    EXPECT_EXIT(end(), ExitedWithCode(0), "");
}

TEST(QuizImageRenderer, OddPictures_AreDrawnOrStayAway)
{
    for (const QSize size : {QSize(1, 1), QSize(3000, 1), QSize(1, 500), QSize(17, 16)})
        for (const QuizImageEffect kind : records::allCases<QuizImageEffect>) {
            QImage image(size, QImage::Format_Indexed8);
            image.setColorTable({qRgb(9, 200, 30)});
            image.fill(0);
            QuizFilter filter = effect(kind, 100);
            filter.silhouette = true;
            // Blocks of 48 are larger than at least one side of each size here.
            filter.pixel = 48;
            filter.blur = 100;
            EXPECT_FALSE(render(image, filter, {100, 100}).isNull()) << size.width() << 'x' << size.height();
        }
    EXPECT_TRUE(render({}, effect(QuizImageEffect::blur, 50)).isNull());
    std::stop_source stop;
    stop.request_stop();
    QuizImageRenderer renderer;
    EXPECT_TRUE(
        renderer.render(disc(), effect(QuizImageEffect::blur, 50), {800, 600}, stop.get_token()).result().isNull());
}

TEST(QuizVideoComparison, OriginalLeftOfTheSplit)
{
    QImage frame(100, 10, QImage::Format_RGB32);
    frame.fill(Qt::white);
    // White turns black, so the first column that is not white marks the split.
    const QImage negative = effect(QuizImageEffect::invert, 100).apply(frame);
    QuizVideoComparison comparison;
    const auto whiteUntil = [&] {
        const QImage seen = comparison.compose(frame, negative);
        int x = 0;
        while (x < seen.width() && seen.pixelColor(x, 5) == QColor(Qt::white))
            ++x;
        return x;
    };
    EXPECT_EQ(whiteUntil(), 0);
    comparison.update(0.304);
    // 0.304 of 100 columns is 30.4, cut to 30. In a target that begins at 5 the effect then starts
    // at 35 and keeps the other 70 columns.
    EXPECT_EQ(whiteUntil(), 30);
    EXPECT_EQ(comparison.regions({5, 0, 100, 10}).effect, QRect(35, 0, 70, 10));
    // Positions beyond the frame are held at its edges: 7 acts as 1, and -1 as 0.
    comparison.update(7);
    EXPECT_EQ(whiteUntil(), 100);
    comparison.update(-1);
    EXPECT_EQ(whiteUntil(), 0);
}

} // namespace
