#pragma once

#include <QImage>

#include <mutex>

/// Where a picture of a project is kept: in memory until it has a file in the project's folder, and from then on in that
/// file, which nobody changes. It is decoded when somebody looks at it and forgotten some time after nobody does: a
/// project may hold hundreds, and each takes many times the memory of all else that is known of it.
class ProjectImageFile
{
public:
    explicit ProjectImageFile(const QImage& picture) : m_picture(picture) {}
    explicit ProjectImageFile(const QString& file) : m_file(file) {}
    ~ProjectImageFile();
    Q_DISABLE_COPY_MOVE(ProjectImageFile)

    QImage picture(); ///< none where the file has gone
    void isKeptIn(const QString& file);

    /// In pixels. Larger pictures than ours come from others only, and few bytes can hold many pixels.
    static constexpr int longestSide = 2048;

private:
    friend class DecodedPictures;

    std::mutex m_reading; // once, by whichever thread is first
    QString m_file;
    QImage m_picture;
};
