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
    readDamaged(files, [&file](auto bytes) {
        writeFile(file, bytes);
        readPicture(file, 32);
    });
}
