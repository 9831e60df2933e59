/*
 * Reads and writes the picture of a project in one of three forms, chosen by the context that the
 * reader or writer carries. In a draft it is a reference into DraftMedia, in a transfer package an
 * id with the picture held by the package, and otherwise an id with a PNG file of that name in the
 * asset folder. A null picture is written as null and read back as an empty one.
 */
#include "model/ProjectImage.h"

#include "drafts/DraftMedia.h"
#include "learning/QuizTransferAssets.h"
#include "model/AssetFolder.h"
#include "platform/Files.h"
#include "platform/Png.h"

#include <QFileInfo>

namespace {

QString fileName(const QUuid& id) { return uuidText(id) + QStringLiteral(".png"); }

} // namespace

std::optional<QString> ProjectImage::draftDigest() const
{
    const auto registered = DraftMedia().registerImage(m_picture, m_draftPng);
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
        into = found.image;
        // Kept beside the picture so that draftDigest and write can hand it to registerImage
        // again.
        into.m_draftPng = found.png;
        return;
    }
    reader.read(value, into.m_id);
    if (auto* package = reader.context<QuizTransferAssets>()) {
        into.m_picture = orRefuse(package->image(into.m_id), reader);
        return;
    }
    const QString file = assetFolder(reader).file(fileName(into.m_id));
    const auto picture = pictureOfPng(orRefuse(readFile(file), reader));
    if (!picture)
        refuse(reader, QStringLiteral("Eine Bilddatei ist beschädigt."));
    into.m_picture = *picture;
}

void records::Codec<ProjectImage>::write(const ProjectImage& value, Writer& writer)
{
    if (value.isNull())
        return writer.null();
    if (auto* package = writer.context<QuizTransferAssets>()) {
        orRefuse(package->add(value.picture(), value.id()), writer);
    } else if (auto* draft = writer.context<DraftMedia>()) {
        // Returns here because a draft stores this reference; the id below is for the other two
        // forms.
        return writer.write(orRefuse(draft->registerImage(value.picture(), value.m_draftPng), writer));
    } else {
        const QString file = assetFolder(writer).file(fileName(value.id()));
        // A file that exists is left alone: an id stands for one picture, as same assumes too.
        if (!QFileInfo::exists(file))
            orRefuse(writeFile(file, pngOf(value.picture())), writer);
    }
    writer.write(value.id());
}

bool records::Codec<ProjectImage>::same(const ProjectImage& a, const ProjectImage& b) { return a.id() == b.id(); }
