/*
 * Hands damaged variants of a small PNG to the reader for foreign ones, ignoring the result.
 */
#include "platform/Png.h"
#include "support/DamagedDocuments.h"
#include "support/Pictures.h"

TEST(Reader, Png)
{
    const QByteArray png = pngOf(picture(Qt::red).scaled(64, 64));
    readDamaged({png.toStdString()},
                [](auto bytes) { pictureOfForeignPng(QByteArray(bytes.data(), qsizetype(bytes.size()))); });
}
