/*
 * Turns a draft into a JSON file and back. Both public calls work out the paths at once and leave
 * reading, parsing and writing to the worker, so the answer comes through a future. Trouble with
 * the file, its form or the draft itself all ends in the one Problem type.
 */
#include "drafts/DraftSyncFile.h"

#include "platform/Files.h"

namespace {

DraftSyncFile::Result<std::optional<DraftSync>> readDraft(const QString& path, const DraftKey& key)
{
    const auto bytes = readFile(path);
    // Only a missing file means that there is no draft. Other failures stay errors, or a draft
    // that can't be read just now would pass for a project that was never shared.
    if (!bytes && bytes.error() == FileProblem::missing)
        return std::nullopt;
    if (!bytes)
        return tl::unexpected<DraftSyncFile::Problem>(bytes.error());
    auto draft = records::read<DraftSync>(std::string_view(bytes->constData(), std::size_t(bytes->size())));
    if (!draft)
        return tl::unexpected<DraftSyncFile::Problem>(problemOf(draft.error()));
    if (draft->key != key) // copied from elsewhere
        return tl::unexpected<DraftSyncFile::Problem>(DraftFailure::invalidSnapshot);
    return std::optional(std::move(*draft));
}

DraftSyncFile::Result<void> writeDraft(const QString& folder, const QString& path, const DraftSync& draft)
{
    const auto stored = draft.forOutbox();
    if (!stored)
        return tl::unexpected<DraftSyncFile::Problem>(stored.error());
    const auto text = records::write(*stored, {}, records::Order::declared);
    if (!text)
        return tl::unexpected<DraftSyncFile::Problem>(FileProblem::failed);
    // Measured before the folder or the file is touched, so a draft that is too large leaves what
    // was stored earlier as it was.
    if (qint64(text->size()) > largestFile) // nobody could read it again
        return tl::unexpected<DraftSyncFile::Problem>(FileProblem::tooLarge);
    const auto written = makeFolder(folder).and_then([&] { return writeFile(path, *text); });
    return written ? DraftSyncFile::Result<void>() : tl::unexpected<DraftSyncFile::Problem>(written.error());
}

} // namespace

QFuture<DraftSyncFile::Result<std::optional<DraftSync>>> DraftSyncFile::read(const DraftKey& key)
{
    return m_worker.run([path = path(key), key] { return readDraft(path, key); });
}

QFuture<DraftSyncFile::Result<void>> DraftSyncFile::save(std::shared_ptr<const DraftSync> draft)
{
    // The job holds its own paths and a share of the draft, which therefore lives until it is
    // written. The draft must not be null, as its key is read right here.
    return m_worker.run(
        [folder = folder(draft->key), path = path(draft->key), draft] { return writeDraft(folder, path, *draft); });
}

QString DraftSyncFile::folder(const DraftKey& key) const { return m_root + u'/' + uuidText(key.account); }

QString DraftSyncFile::path(const DraftKey& key) const
{
    return folder(key) + u'/' + uuidText(key.project) + QStringLiteral(".json");
}
