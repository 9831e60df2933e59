/*
 * Decides whether the content of a copy may be kept, and describes its types to the records code.
 * Only the header of the document is read, to see that it is the right project in classic mode;
 * then the media are counted, their names checked and their sizes taken from the room that the
 * document leaves. The first failure ends the check.
 */
#include "offline/OfflineQuizContent.h"

#include "model/CreatorProject.h"
#include "offline/OfflineQuizVault.h"

using records::field;

namespace {

constexpr qsizetype largestDocument = 8 << 20;
constexpr qsizetype longestExtension = 12;

/// What a document says of itself.
struct QuizDocumentHeader {
    static constexpr qint64 newest = CreatorProject::newest;
    qint64 version = newest;
    QUuid id;
    StudioMode mode = StudioMode::tower;
    static const records::Description<QuizDocumentHeader>& description()
    {
        using Header = QuizDocumentHeader;
        static const records::Description<Header> fields{
            records::version<&Header::version>("version"),
            field<&Header::id>("id"),
            field<&Header::mode>("mode"),
        };
        return fields;
    }
};

/// A UUID, perhaps with a short extension: nothing that leads out of a folder.
bool isFileName(const QString& name)
{
    // One or two parts: a UUID with .png passes, while a second dot, an empty extension or a slash
    // in it fails.
    const QStringList parts = name.split(u'.');
    // Qt counts letters of all scripts as letters, hence the limit to ASCII first.
    const auto plain = [](QChar c) { return c.unicode() < 128 && c.isLetterOrNumber(); };
    return parts.size() <= 2 && !uuidFromText(parts.first()).isNull()
           && (parts.size() == 1
               || (!parts[1].isEmpty() && parts[1].size() <= longestExtension
                   && std::all_of(parts[1].begin(), parts[1].end(), plain)));
}

OfflineResult<void> checkQuiz(const QByteArray& document, const QUuid& project)
{
    const auto header =
        records::read<QuizDocumentHeader>(std::string_view(document), {}, CreatorProject::limits(document.size()));
    // Told apart first, since a newer document isn't a broken one: it gets FileProblem::newer, not
    // invalidDocument.
    if (!header && header.error().newer)
        return refused(FileProblem::newer);
    const bool fits = header && header->id == project && header->mode == StudioMode::classic;
    return fits ? OfflineResult<void>() : refused(OfflineQuizError::invalidDocument);
}

} // namespace

QByteArray OfflineQuizID::context() const
{
    // Two revisions of one project differ in the last part, so their contexts differ.
    return "tavvel/offline-quiz/1/" + uuidText(account).toLatin1() + '/' + uuidText(project).toLatin1() + '/'
           + QByteArray::number(revision);
}

const records::Description<OfflineQuizID>& OfflineQuizID::description()
{
    static const records::Description<OfflineQuizID> fields{
        field<&OfflineQuizID::account>("account"),
        field<&OfflineQuizID::project>("project"),
        field<&OfflineQuizID::revision>("revision"),
    };
    return fields;
}

OfflineResult<void> OfflineQuizContent::validate(const OfflineQuizID& copy) const
{
    const auto invalid = refused(OfflineQuizError::invalidDocument);
    if (document.size() > largestDocument)
        return invalid;
    if (const auto quiz = checkQuiz(document, copy.project); !quiz)
        return quiz;
    if (media.size() > std::size_t(QuizTransferAssets::fileLimit))
        return invalid;
    // Counted down instead of summed up, so no total can overflow. With 10 bytes of room, files of
    // 6 and 5 fail: 6 leaves 4, and 5 is more.
    qsizetype room = OfflineQuizVault::maxContent - document.size();
    for (const auto& [name, bytes] : media) {
        if (!isFileName(name) || bytes.isEmpty() || bytes.size() > room)
            return invalid;
        room -= bytes.size();
    }
    return {};
}

const records::Description<OfflineQuizContent>& OfflineQuizContent::description()
{
    static const records::Description<OfflineQuizContent> fields{
        field<&OfflineQuizContent::document>("document"),
        field<&OfflineQuizContent::media>("media"),
    };
    return fields;
}
