#pragma once

#include "platform/Files.h"

#include <QImage>

#include <mutex>
#include <optional>

/// Where a picture of a project is kept: in memory until it has a file in the project's folder, and from then on in
/// that file, which nobody changes. It is decoded when somebody looks at it and forgotten some time after nobody does:
/// a project may hold hundreds, and each takes many times the memory of all else that is known of it. Should somebody
/// delete the file, the picture stays, and the next save writes it anew.
class ProjectImageFile
{
public:
    explicit ProjectImageFile(const QImage& picture) : m_picture(picture) {}
    explicit ProjectImageFile(const QString& file) { holdOn(file); }
    ~ProjectImageFile();
    Q_DISABLE_COPY_MOVE(ProjectImageFile)

    QImage picture(); ///< none where the file is damaged
    void isKeptIn(const QString& file);

    /// In pixels. Larger pictures than ours come from others only, and few bytes can hold many pixels.
    static constexpr int longestSide = 2048;

private:
    friend class DecodedPictures;
    void holdOn(const QString& file);

    std::mutex m_reading; // once, by whichever thread is first
    QString m_file;
    std::optional<HeldFile> m_held;
    QImage m_picture;
};
