#pragma once

#include <gmock/gmock.h>

#include <QProcess>
#include <QTemporaryDir>

/// Real media files, made by the program ffmpeg.
class MadeMedia
{
public:
    /// A file of this name from ffmpeg's arguments, the inputs first: `-f lavfi -i sine=duration=1`.
    QString make(const QString& name, const QString& arguments) const
    {
        QProcess ffmpeg;
        ffmpeg.setWorkingDirectory(m_folder.path());
        ffmpeg.start(QStringLiteral("ffmpeg"),
                     QStringLiteral("-nostdin -v error -y %1 %2").arg(arguments, name).split(u' ', Qt::SkipEmptyParts));
        EXPECT_TRUE(ffmpeg.waitForFinished(60'000) && ffmpeg.exitCode() == 0)
            << ffmpeg.readAllStandardError().toStdString();
        return path(name);
    }
    QString write(const QString& name, const QByteArray& bytes) const
    {
        QFile file(path(name));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size());
        return path(name);
    }
    QString path(const QString& name) const { return m_folder.filePath(name); }

private:
    QTemporaryDir m_folder;
};
