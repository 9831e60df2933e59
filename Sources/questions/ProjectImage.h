#pragma once

#include "platform/RecordTypes.h"

#include <QImage>

#include <memory>

class ProjectImageFile;

/// A picture of a question. The question's document holds only a reference; the picture itself becomes a file beside
/// the document (AssetFolder), in a package (QuizTransferAssets) or in a draft (DraftMedia), whichever of them the
/// records::Context carries.
///
/// A picture is never changed but replaced, which gives it another id and so another file:
///
///     question.image = picture;
class ProjectImage
{
public:
    ProjectImage() = default;
    ProjectImage(const QImage& picture);

    bool isNull() const { return !m_file; }
    QImage picture() const;
    const QUuid& id() const { return m_id; } ///< names the picture's file

    /// The digest under which a draft would file the picture: the same for equal pictures, nothing without one.
    std::optional<QString> draftDigest() const;

private:
    friend struct records::Codec<ProjectImage>;
    std::shared_ptr<ProjectImageFile> m_file; // also of copies, which show the same
    QUuid m_id;
    QByteArray m_draftPng; // the bytes that the picture had in the draft it was read from
};

template <>
struct records::Codec<ProjectImage> {
    static void read(const Value& value, ProjectImage& into, Reader& reader);
    static void write(const ProjectImage& value, Writer& writer);
    static bool same(const ProjectImage& a, const ProjectImage& b);
};
