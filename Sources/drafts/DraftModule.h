#pragma once

#include "drafts/DraftField.h"
#include "questions/CreatorQuestion.h"
#include "questions/media/DraftMedia.h"

/// How a question is taken apart into the texts of a draft, and put together again.
namespace DraftModule {

struct Encoded {
    DraftTexts texts;
    DraftMedia::Blobs blobs; ///< its pictures and clips, which the text "module" names by their digests
};

/// The same question always gives the same texts.
DraftResult<Encoded> encode(const CreatorQuestion& question, const QUuid& id);

/// The question that gives exactly these texts. The media hold all that it shows and plays.
DraftResult<CreatorQuestion> decode(const DraftTexts& texts, const QUuid& id, DraftMedia& media);

/// The digests that a text "module" names.
DraftResult<QStringList> hashes(const QString& module);

/// The prompt that stands in a text "cloze".
std::optional<QString> promptIn(const QString& cloze);

} // namespace DraftModule
