#pragma once

#include <QByteArray>
#include <QImage>

#include <optional>

/// A picture as a PNG file: its pixels and colours, without the remarks that the file it came from may have carried.
QByteArray pngOf(const QImage& picture);

/// Whether a file has the beginning and the end of a PNG file, which takes no time beside decoding it.
bool isWholePng(const QByteArray& png);

/// What such a file says of itself.
QSize sizeOfPng(const QByteArray& png);

/// The picture of a PNG file of our own, or nothing where the bytes are no whole one.
std::optional<QImage> pictureOfPng(const QByteArray& png);

/// The same for a file from others: it holds one picture of at most foreignPixelLimit pixels.
std::optional<QImage> pictureOfForeignPng(const QByteArray& png);

/// The same picture with each colour in its pixels: Qt makes one with a palette smaller in the colours of another palette,
/// and one of two colours in black and white.
QImage withoutPalette(QImage picture);

/// Qt refuses pictures above 128 MiB, which those of good cameras exceed. Call this before one is read.
void allowLargePictures();

constexpr qint64 foreignPixelLimit = 32 * 1024 * 1024;
bool withinForeignLimit(QSize size);
