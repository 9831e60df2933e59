/*
 * Times work on pictures and sounds: rendering effects, reading a large photo, restoring the clips
 * of a project and stretching sound. All input is computed here, and files go to temporary folders
 * that vanish with the benchmark, so nothing has to be installed or supplied. Inputs are made
 * before the loops and aren't timed.
 */
#include "platform/PictureFile.h"
#include "questions/AssetFolder.h"
#include "questions/media/QuizMediaSource.h"
#include "questions/media/SoundStretcher.h"
#include "questions/ProjectClip.h"
#include "questions/visual/QuizImageRenderer.h"

#include <QTemporaryDir>
#include <QtEndian>

#include <benchmark/benchmark.h>

#include <cmath>

namespace {

/// A picture as cameras take them: with detail everywhere.
QImage photo(QSize size)
{
    QImage image(size, QImage::Format_RGB32);
    // The mask keeps each channel within 0 to 255 and lets it wrap: the pixel at (100, 64) gets
    // red 100, green 97 and blue 36.
    for (int y = 0; y < size.height(); ++y)
        for (int x = 0; x < size.width(); ++x)
            image.setPixel(x, y, qRgb((x * y / 64) & 255, (x / 3 + y) & 255, (x ^ y) & 255));
    return image;
}

/// A slider of an effect asks for this, ideally 24 times a second.
void effect(benchmark::State& state)
{
    const QImage picture = photo({1600, 1200});
    QuizFilter filter;
    filter.effect = QuizImageEffect(state.range(0));
    QuizImageRenderer renderer;
    for (auto _ : state) {
        // Never the same intensity twice in a row, and always from 1 to below 100: 10 becomes 18,
        // and 95 becomes 1 + 102 mod 99 = 4.
        filter.intensity = 1 + std::fmod(filter.intensity + 7, 99);
        benchmark::DoNotOptimize(renderer.render(picture, filter, {1600, 1200}).result());
    }
    state.SetLabel(std::string(records::nameOf(filter.effect)));
}
BENCHMARK(effect)->DenseRange(1, 6)->Unit(benchmark::kMillisecond);

void largePhotoDroppedIn(benchmark::State& state)
{
    const QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("photo.jpg"));
    photo({6000, 4000}).save(file, nullptr, 92);
    for (auto _ : state)
        benchmark::DoNotOptimize(readPicture(file, 1600));
}
BENCHMARK(largePhotoDroppedIn)->Unit(benchmark::kMillisecond);

/// A sound of so many seconds, without any program that would have to be there to make it.
QByteArray song(int seconds)
{
    constexpr quint32 rate = 44'100;
    // Four bytes are two channels of 16 bits, so 240 seconds take 42,336,000 bytes. The 32 bits
    // suffice for 24,347 seconds.
    const quint32 size = rate * 4 * quint32(seconds);
    // The dots hold places for numbers that are filled in below. The length must be given, as the
    // text contains zero bytes.
    QByteArray wav("RIFF....WAVEfmt \x10\0\0\0\x01\0\x02\0........\x04\0\x10\0data....", 44);
    // The size in a RIFF header leaves out its own first 8 bytes: 44 - 8 = 36 come on top of the
    // sound.
    qToLittleEndian(size + 36, wav.data() + 4);
    qToLittleEndian(rate, wav.data() + 24);
    qToLittleEndian(rate * 4, wav.data() + 28);
    qToLittleEndian(size, wav.data() + 40);
    wav.resize(44 + qsizetype(size));
    // Counts samples of both channels, which take turns along one curve. The peak of 9000 fits
    // into 16 bits.
    for (quint32 i = 0; i < size / 2; ++i)
        qToLittleEndian(qint16(9000 * std::sin(i / 31.0)), wav.data() + 44 + i * 2);
    return wav;
}

/// What opening a project spends on its songs.
void openTwentySongs(benchmark::State& state)
{
    const QTemporaryDir made, project;
    const QString file = made.filePath(QStringLiteral("song.wav"));
    if (!writeFile(file, song(240)))
        return state.SkipWithError("no room");
    AssetFolder folder{project.path()};
    const records::Context context(folder);
    const ProjectClip::Media media = QuizMediaSource::open(file, false).value();
    std::vector<std::string> references;
    // Written once, ahead of the timing; the loop only reads these references and restores the
    // clips, all twenty in each iteration.
    for (int i = 0; i < 20; ++i)
        references.push_back(records::write(ProjectClip(media), context).value());
    for (auto _ : state)
        for (const std::string& reference : references)
            if (!records::read<ProjectClip>(reference, context).value().restore(folder.path, false))
                state.SkipWithError("not restored");
}
BENCHMARK(openTwentySongs)->Unit(benchmark::kMillisecond);

/// A second of sound at half its tempo.
void stretch(benchmark::State& state)
{
    // 48,000 samples for each of two channels. The stretcher is kept between iterations and gets
    // this second again and again.
    const std::vector<float> second(48'000 * 2, 0.3f);
    SoundStretcher stretcher(0.5, 0);
    for (auto _ : state)
        benchmark::DoNotOptimize(stretcher.stretch(second, false));
}
BENCHMARK(stretch)->Unit(benchmark::kMillisecond);

} // namespace
