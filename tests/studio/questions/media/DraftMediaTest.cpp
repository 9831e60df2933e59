/*
 * Tests the store that keeps the pictures of a draft as bytes under their digest, and the PNG
 * helpers. Registering takes the bytes a picture came with or encodes it; reading accepts nothing
 * but a whole PNG whose digest is the one asked for.
 */
#include "questions/media/DraftMedia.h"
#include "platform/Digest.h"
#include "platform/Png.h"

#include "support/Pictures.h"

#include <gmock/gmock.h>

#include <QBuffer>

using namespace Qt::StringLiterals;
using Failure = DraftMedia::Failure;

namespace {

QByteArray encoded(const QImage& image, const char* format)
{
    QByteArray bytes;
    QBuffer file(&bytes);
    file.open(QIODevice::WriteOnly);
    image.save(&file, format);
    return bytes;
}

// The digest serves as key and as request, so a failure comes from checking the bytes and not from
// a blob that is absent.
std::optional<Failure> readingFails(const QByteArray& bytes, const QString& digest)
{
    const auto read = DraftMedia({{digest, bytes}}).image({digest});
    return read ? std::nullopt : std::optional(read.error());
}

} // namespace

TEST(DraftMedia, RegisterImage_KeepsTheBytesItCameWith)
{
    const QImage image = picture(Qt::red);
    DraftMedia media;
    // The added tail sets these bytes apart from a fresh encoding, so the digest shows which of
    // the two was stored.
    const QByteArray original = encoded(image, "PNG") + "more";
    EXPECT_EQ(media.registerImage(image, original)->sha256, sha256Text(original));
    EXPECT_EQ(media.registerImage(image)->sha256, media.registerImage(image)->sha256);
    // Three registrations leave two blobs, since equal bytes share a digest.
    EXPECT_EQ(media.blobs().size(), 2);
}

TEST(DraftMedia, RegisterImage_PicturesAboveTheLimit_AreTooLarge)
{
    // This size is just allowed, and one more column is too much. One bit per pixel keeps the
    // picture at 4 MiB.
    QImage largest(8192, 4096, QImage::Format_Mono);
    largest.fill(0);
    EXPECT_TRUE(DraftMedia().registerImage(largest));
    EXPECT_EQ(DraftMedia().registerImage(QImage(8193, 4096, QImage::Format_Mono)).error(), Failure::tooLarge);
    EXPECT_EQ(DraftMedia().registerImage({}).error(), Failure::tooLarge);
}

TEST(DraftMedia, Image_AnythingButThePngOfThatDigest_IsRefused)
{
    const QImage image = picture(Qt::red);
    const QByteArray png = pngOf(image), jpeg = encoded(image, "JPEG"), half = png.first(png.size() / 2);
    EXPECT_EQ(readingFails(png, sha256Text(png)), std::nullopt);
    EXPECT_EQ(readingFails(png, sha256Text(jpeg)), Failure::invalidBytes);
    EXPECT_EQ(readingFails(png, sha256Text(png).toUpper()), Failure::invalidBytes);
    EXPECT_EQ(readingFails(jpeg, sha256Text(jpeg)), Failure::invalidBytes);
    EXPECT_EQ(readingFails(half, sha256Text(half)), Failure::invalidBytes);
    // A digest without a blob is reported as incomplete, apart from bytes that are wrong.
    EXPECT_EQ(DraftMedia().image({sha256Text(png)}).error(), Failure::incomplete);
}

TEST(Png, PngOf_LeavesRemarksBehindAndKeepsThePixels)
{
    QImage photo(16, 16, QImage::Format_RGBA64);
    // At an alpha of 4, colours premultiplied in eight bits would be lost to rounding, which the
    // comparison would reveal.
    photo.fill(QColor(1, 2, 3, 4));
    photo.setText(u"Ort"_s, u"Zuhause"_s);
    const QByteArray png = pngOf(photo);
    EXPECT_FALSE(png.contains("Zuhause"));
    EXPECT_EQ(pictureOfPng(png), photo);
}
