#include "questions/ProjectImage.h"

#include "platform/Files.h"
#include "platform/PictureFile.h"
#include "platform/Png.h"
#include "questions/AssetFolder.h"
#include "questions/media/DraftMedia.h"
#include "questions/media/QuizTransferAssets.h"

#include <QFileInfo>

#include <mutex>

namespace {

const QString damaged = QStringLiteral("Eine Bilddatei ist beschädigt.");

QString fileName(const QUuid& id) { return uuidText(id) + QStringLiteral(".png"); }

/// In pixels. Larger pictures than ours come from others only, and few bytes can hold many pixels: they are made
/// smaller as they are read, where no window waits, so that a set of them fits into the memory.
constexpr int longestSide = 2048;

bool isLarger(QSize size) { return std::max(size.width(), size.height()) > longestSide; }

QImage fitted(const QImage& picture)
{
    return isLarger(picture.size())
               ? picture.scaled(longestSide, longestSide, Qt::KeepAspectRatio, Qt::SmoothTransformation)
               : picture;
}

template <class Coder>
const QImage& pictureOrRefuse(const ProjectImage& image, const Coder& coder)
{
    if (image.picture().isNull())
        refuse(coder, damaged);
    return image.picture();
}

} // namespace

/// A file of the project's folder. It is decoded when somebody first looks at the picture: a project may hold hundreds,
/// and each takes many times the memory of its file.
class ProjectImageFile
{
public:
    explicit ProjectImageFile(const QByteArray& png)
    {
        const QSize size = sizeOfPng(png);
        if (withinForeignLimit(size))
            m_png = png;
        if (isLarger(size))
            picture();
    }

    const QImage& picture()
    {
        std::call_once(m_decoded, [this] { m_picture = readPicture(std::exchange(m_png, {}), longestSide); });
        return m_picture;
    }

private:
    std::once_flag m_decoded; // by whichever thread is first
    QByteArray m_png;
    QImage m_picture;
};

const QImage& ProjectImage::picture() const { return m_file ? m_file->picture() : m_picture; }

std::optional<QString> ProjectImage::draftDigest() const
{
    const auto registered = DraftMedia().registerImage(picture(), m_draftPng);
    return registered ? std::optional(registered->sha256) : std::nullopt;
}

void records::Codec<ProjectImage>::read(const Value& value, ProjectImage& into, Reader& reader)
{
    into = {};
    if (value.isNull())
        return;
    if (const auto* draft = reader.context<DraftMedia>()) {
        DraftMedia::Image reference;
        reader.read(value, reference);
        const DraftMedia::Picture found = orRefuse(draft->image(reference), reader);
        into = fitted(found.image);
        into.m_draftPng = found.png;
        return;
    }
    reader.read(value, into.m_id);
    if (auto* package = reader.context<QuizTransferAssets>()) {
        into.m_picture = fitted(orRefuse(package->image(into.m_id), reader));
        return;
    }
    AssetFolder& folder = assetFolder(reader);
    into.m_file = folder.pictures[into.m_id];
    if (into.m_file)
        return;
    const QByteArray png = orRefuse(folder.read(fileName(into.m_id)), reader);
    if (!isWholePng(png))
        refuse(reader, damaged);
    into.m_file = folder.pictures[into.m_id] = std::make_shared<ProjectImageFile>(png);
}

void records::Codec<ProjectImage>::write(const ProjectImage& value, Writer& writer)
{
    if (value.isNull())
        return writer.null();
    if (auto* package = writer.context<QuizTransferAssets>()) {
        orRefuse(package->add(pictureOrRefuse(value, writer), value.id()), writer);
    } else if (auto* draft = writer.context<DraftMedia>()) {
        return writer.write(orRefuse(draft->registerImage(value.picture(), value.m_draftPng), writer));
    } else {
        const QString file = assetFolder(writer).file(fileName(value.id()));
        if (!QFileInfo::exists(file))
            orRefuse(writeFile(file, pngOf(pictureOrRefuse(value, writer))), writer);
    }
    writer.write(value.id());
}

bool records::Codec<ProjectImage>::same(const ProjectImage& a, const ProjectImage& b) { return a.id() == b.id(); }
