#include "questions/ProjectImageFile.h"

#include "platform/Files.h"
#include "platform/PictureFile.h"

#include <QList>

/// The pictures that are decoded though they have a file, the one that was looked at last at the end. Those that nobody
/// shows any more go, the oldest first, once all take much memory.
class DecodedPictures
{
public:
    static DecodedPictures& shared()
    {
        static auto* pictures = new DecodedPictures; // outlives every picture
        return *pictures;
    }

    QImage lookAt(ProjectImageFile& file)
    {
        const std::lock_guard lock(m_mutex);
        if (m_files.removeOne(&file))
            m_files.append(&file);
        return file.m_picture;
    }

    void add(ProjectImageFile& file, const QImage& picture)
    {
        if (picture.isNull())
            return; // from a damaged file, which is read at each look and would be listed as often
        const std::lock_guard lock(m_mutex);
        file.m_picture = picture;
        m_bytes += picture.sizeInBytes();
        m_files.append(&file);
        for (qsizetype i = 0; i < m_files.size() && m_bytes > mostBytes;) {
            if (m_files[i] != &file && m_files[i]->m_picture.isDetached())
                forget(i);
            else
                ++i;
        }
    }

    void remove(ProjectImageFile& file)
    {
        const std::lock_guard lock(m_mutex);
        if (const qsizetype place = m_files.indexOf(&file); place >= 0)
            forget(place);
    }

private:
    void forget(qsizetype place)
    {
        QImage& picture = m_files.takeAt(place)->m_picture;
        m_bytes -= picture.sizeInBytes();
        picture = {};
    }

    static constexpr qint64 mostBytes = 48 << 20;

    std::mutex m_mutex;
    QList<ProjectImageFile*> m_files;
    qint64 m_bytes = 0;
};

ProjectImageFile::~ProjectImageFile() { DecodedPictures::shared().remove(*this); }

QImage ProjectImageFile::picture()
{
    const std::lock_guard reading(m_reading);
    if (const QImage known = DecodedPictures::shared().lookAt(*this); !known.isNull() || m_file.isEmpty())
        return known;
    const auto png = m_held ? readFile(m_held->path()) : readFile(m_file, largestFile, Links::refused);
    const QImage picture = readPicture(png.value_or(QByteArray()), longestSide);
    DecodedPictures::shared().add(*this, picture);
    return picture;
}

void ProjectImageFile::isKeptIn(const QString& file)
{
    const std::lock_guard reading(m_reading);
    if (!m_file.isEmpty())
        return;
    holdOn(file);
    DecodedPictures::shared().add(*this, m_picture);
}

void ProjectImageFile::holdOn(const QString& file)
{
    m_file = file;
    if (auto held = HeldFile::hold(file, Links::refused))
        m_held = std::move(*held);
}
