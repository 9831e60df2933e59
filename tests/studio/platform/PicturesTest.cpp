/*
 * Checks that pictures from outside are read at a bounded size or refused as a null image. Samples
 * are made in memory, saved in several formats, then damaged, cut off, disguised or made very
 * large before they are read. The damaged ones are tried without a look at the result.
 */
#include "support/Pictures.h"
#include "platform/Files.h"
#include "platform/PictureFile.h"
#include "platform/Png.h"
#include "support/DamagedDocuments.h"

#include <QBuffer>
#include <QTemporaryDir>

namespace {

const QImage sample = picture(Qt::red).scaled(64, 64);

} // namespace

TEST(Reader, Png)
{
    readDamaged({pngOf(sample).toStdString()},
                [](auto bytes) { pictureOfForeignPng(QByteArray(bytes.data(), qsizetype(bytes.size()))); });
}

TEST(Reader, Pictures)
{
    std::vector<std::string> files;
    for (const char* format : {"JPG", "WEBP", "TIFF", "BMP"}) {
        QBuffer file;
        ASSERT_TRUE(file.open(QIODevice::WriteOnly) && sample.save(&file, format)) << format;
        files.push_back(file.data().toStdString());
    }
    const QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("picture"));
    // Goes through a file, as readPicture is given a path here. One path serves for all the
    // damaged variants.
    readDamaged(files, [&file](auto bytes) {
        writeFile(file, bytes);
        readPicture(file, 32);
    });
}

TEST(Pictures, Read_WhatTheDialogsDontOffer_IsNone)
{
    const QTemporaryDir folder;
    const QString own = folder.filePath(QStringLiteral("own.png")), photo = folder.filePath(QStringLiteral("foto.jpg"));
    ASSERT_TRUE(sample.save(own));
    // A drawing that shows another file by its path, under a photo's name. If it were read, that
    // other picture would come in with it.
    const QByteArray drawing = "<svg xmlns='http://www.w3.org/2000/svg' xmlns:x='http://www.w3.org/1999/xlink' "
                               "width='64' height='64'><image width='64' height='64' x:href='"
                               + own.toUtf8() + "'/></svg>";
    ASSERT_TRUE(writeFile(photo, drawing)); // which some versions of Qt take for a photo
    EXPECT_TRUE(readPicture(photo, 64).isNull());
    EXPECT_EQ(readPicture(own, 64), sample);
    EXPECT_EQ(readPicture(own, 16).size(), QSize(16, 16));
}

TEST(Pictures, Read_FewColours_StayThoseWhenItIsMadeSmaller)
{
    constexpr QRgb red = 0xffed2939;
    for (const auto palette : {QImage::Format_Mono, QImage::Format_Indexed8}) {
        QImage flag(640, 480, palette);
        // Index 1 is the red that fills the flag, so any other colour in the result comes from
        // reading or shrinking.
        flag.setColorTable({0xffffffff, red});
        flag.fill(1);
        const QByteArray png = pngOf(flag);
        // Shrinking to 8 by 6 blends many pixels into the one compared, so that even scattered
        // dots of another colour would show.
        for (const QImage& picture : {readPicture(png, 64), readPicture(png, 640), *pictureOfPng(png)})
            EXPECT_EQ(picture.scaled(8, 6, Qt::KeepAspectRatio, Qt::SmoothTransformation).pixel(4, 3), red) << palette;
    }
}

TEST(Pictures, Read_FewBytesOfManyPixels_IsNone)
{
    // 81 million pixels of one bit compress to a small file, so its size tells little of the
    // memory needed. The 32 million below are still read, and shrunk from 8000 by 4000 to 80 by
    // 40.
    QImage wide(9000, 9000, QImage::Format_Mono);
    wide.fill(0);
    EXPECT_TRUE(readPicture(pngOf(wide), 64).isNull());
    EXPECT_EQ(readPicture(pngOf(wide.copy(0, 0, 8000, 4000)), 80).size(), QSize(80, 40));
}

TEST(Pictures, Read_CutOffWhileItCame_IsNone)
{
    const QImage large = sample.scaled(640, 640);
    for (const char* format : {"JPG", "PNG", "WEBP", "TIFF"}) {
        QBuffer file;
        ASSERT_TRUE(file.open(QIODevice::WriteOnly) && large.save(&file, format)) << format;
        // Shows that the format can be read at all, so that the null below comes from the missing
        // third.
        EXPECT_FALSE(readPicture(file.data(), 64).isNull()) << format;
        EXPECT_FALSE(readPicture(file.data() + "what a camera adds", 64).isNull()) << format;
        EXPECT_TRUE(readPicture(file.data().chopped(file.size() / 3), 64).isNull()) << format;
    }
}
