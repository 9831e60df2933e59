#include "platform/PictureFile.h"

#include "platform/Png.h"

#include <QImageReader>

QImage readPicture(const QString& file, int longestSide)
{
    allowLargePictures();
    QImageReader reader(file);
    reader.setDecideFormatFromContent(true);
    reader.setAutoTransform(true);
    const QSize size = reader.size();
    if (std::max(size.width(), size.height()) > longestSide)
        reader.setScaledSize(size.scaled(longestSide, longestSide, Qt::KeepAspectRatio).expandedTo({1, 1}));
    const QImage picture = reader.read();
    const bool large = std::max(picture.width(), picture.height()) > longestSide; // its size was not known before
    return large ? picture.scaled(longestSide, longestSide, Qt::KeepAspectRatio, Qt::SmoothTransformation) : picture;
}
