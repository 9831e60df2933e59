/*
 * Turns pictures into references and back, with the pixels kept in a project's folder, a package
 * or a draft, depending on the codec's context. ProjectImage shares a ProjectImageFile among its
 * copies; that object either holds the picture or decodes it from its file when asked. Reading
 * limits the size, and writing to a folder tells the ProjectImageFile where its picture now lies,
 * so that the decoded one may be dropped.
 */
#include "questions/ProjectImage.h"

#include "platform/Files.h"
#include "platform/PictureFile.h"
#include "platform/Png.h"
#include "questions/AssetFolder.h"
#include "questions/media/DraftMedia.h"
#include "questions/media/QuizTransferAssets.h"
#include "questions/ProjectImageFile.h"

#include <QFileInfo>

namespace {

const QString damaged = QStringLiteral("Eine Bilddatei ist beschädigt.");

QString fileName(const QUuid& id) { return uuidText(id) + QStringLiteral(".png"); }

constexpr int longestSide = ProjectImageFile::longestSide;

bool isLarger(QSize size) { return std::max(size.width(), size.height()) > longestSide; }

/// Larger pictures are made smaller as they are read, where no window waits, so that a set of them fits into the
/// memory.
QImage fitted(const QImage& picture)
{
    // The longer side is brought to the limit and the other follows: at twice the limit, both
    // sides are halved.
    return isLarger(picture.size())
               ? picture.scaled(longestSide, longestSide, Qt::KeepAspectRatio, Qt::SmoothTransformation)
               : picture;
}

/// A picture of the project's folder.
std::shared_ptr<ProjectImageFile> kept(const QString& file, const QByteArray& png)
{
    // The size is looked at first, so that a picture beyond the limit is not decoded. It gets a
    // holder without a picture: the ProjectImage isn't null, yet picture() gives nothing.
    const QSize size = sizeOfPng(png);
    if (!withinForeignLimit(size))
        return std::make_shared<ProjectImageFile>(QImage());
    // A larger picture is decoded now and kept in its reduced form. Others just remember their
    // file and are decoded at the first look.
    return isLarger(size) ? std::make_shared<ProjectImageFile>(readPicture(png, longestSide))
                          : std::make_shared<ProjectImageFile>(file);
}

template <class Coder>
QImage pictureOrRefuse(const ProjectImage& image, const Coder& coder)
{
    const QImage picture = image.picture();
    if (picture.isNull())
        refuse(coder, damaged);
    return picture;
}

} // namespace

ProjectImage::ProjectImage(const QImage& picture)
{
    // Leaves both members empty, so a null picture is the same as a default object and is written
    // as null.
    if (picture.isNull())
        return;
    m_file = std::make_shared<ProjectImageFile>(withoutPalette(picture)); // as it is read again
    m_id = QUuid::createUuid();
}

QImage ProjectImage::picture() const { return m_file ? m_file->picture() : QImage(); }

std::optional<QString> ProjectImage::draftDigest() const
{
    // Registers the picture with a temporary draft just to learn its digest. If that fails, there
    // is none.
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
        // The assignment replaces the whole object, with a new id and no draft bytes, so those
        // must be set after it. They stay as the draft had them, even if the picture was made
        // smaller.
        into = fitted(found.image);
        into.m_draftPng = found.png;
        return;
    }
    reader.read(value, into.m_id);
    if (auto* package = reader.context<QuizTransferAssets>()) {
        // Keeps the id just read, unlike a draft's picture, which gets a new one.
        into.m_file = std::make_shared<ProjectImageFile>(fitted(orRefuse(package->image(into.m_id), reader)));
        return;
    }
    AssetFolder& folder = assetFolder(reader);
    // Questions that name the same id share one holder, so its file is checked and its picture
    // decoded once for them.
    into.m_file = folder.pictures[into.m_id];
    if (into.m_file)
        return;
    const QString name = fileName(into.m_id);
    const auto png = folder.read(name);
    // Damage is reported while reading rather than at the first look, when the picture would
    // merely be missing.
    if (!png || !isWholePng(*png))
        refuse(reader, QStringLiteral("Das Bild „%1“ fehlt oder ist beschädigt. ").arg(name)
                           + sentence(png ? FileProblem::damaged : png.error()));
    into.m_file = folder.pictures[into.m_id] = kept(folder.file(name), *png);
}

void records::Codec<ProjectImage>::write(const ProjectImage& value, Writer& writer)
{
    if (value.isNull())
        return writer.null();
    // Adding comes before the id is written below, so no document refers to a picture that the
    // package refused.
    if (auto* package = writer.context<QuizTransferAssets>()) {
        orRefuse(package->add(pictureOrRefuse(value, writer), value.id()), writer);
    } else if (auto* draft = writer.context<DraftMedia>()) {
        return writer.write(orRefuse(draft->registerImage(value.picture(), value.m_draftPng), writer));
    } else {
        const QString file = assetFolder(writer).file(fileName(value.id()));
        // An id stands for one unchanging picture, so an existing file needs neither decoding nor
        // writing.
        if (!QFileInfo::exists(file))
            orRefuse(writeFile(file, pngOf(pictureOrRefuse(value, writer))), writer);
        // Has to follow the writing, because from here on the picture may leave memory and be read
        // from this file again. A holder that already has a file ignores the call.
        value.m_file->isKeptIn(file);
    }
    writer.write(value.id());
}

// Ids, not pixels: two objects made from equal pictures differ, copies of one don't. Null pictures
// share the null id.
bool records::Codec<ProjectImage>::same(const ProjectImage& a, const ProjectImage& b) { return a.id() == b.id(); }
