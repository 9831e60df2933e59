/*
 * Stores unsaved drawing in a hidden file next to the page's file, with a lock file that marks it
 * as in use. One draft is taken over or begun, rewritten by each keep and deleted by drop; all of
 * this runs on the worker, which alone touches the draft's name, digest and lock. The digest tells
 * a later studio whether the page's file has changed since the draft was begun.
 */
#include "sketch/page/SketchDraft.h"

#include "platform/Digest.h"

#include <QDir>

using namespace Qt::StringLiterals;

namespace {

struct StoredDraft {
    QString saved; ///< a digest of what the page's file held
    SketchPage page;

    static const records::Description<StoredDraft>& description()
    {
        static const records::Description<StoredDraft> fields{
            records::field<&StoredDraft::saved>("saved"),
            records::field<&StoredDraft::page>("page"),
        };
        return fields;
    }
};

QString digestOf(const SketchPage& page)
{
    // Empty when the page can't be written as a record; take() passes over drafts with an empty
    // digest.
    const auto bytes = records::write(page);
    return bytes ? sha256Text(*bytes) : QString();
}

QString lockOf(const QString& draft) { return draft + u".lock"_s; }

/// Hidden: to whoever looks into the folder it is no page.
QString draftName(const QString& file, const QString& id)
{
    return u'.' + QFileInfo(file).fileName() + u'.' + id + u".unsaved"_s;
}

} // namespace

QFuture<std::optional<SketchDraft::Left>> SketchDraft::take(const SketchPage& saved)
{
    return m_worker.run([this, saved]() -> std::optional<Left> {
        const QDir folder = QFileInfo(m_file).dir();
        for (const QString& name : folder.entryList({draftName(m_file, u"*"_s)}, QDir::Files | QDir::Hidden)) {
            const QString draft = folder.filePath(name);
            auto lock = FileLock::take(lockOf(draft));
            // A busy lock means that a running studio owns this draft. Other lock problems don't
            // stop the search, as some drives have no locks.
            if (!lock && lock.error() == FileProblem::busy)
                continue;
            const auto bytes = readFile(draft);
            const auto stored =
                bytes ? records::read<StoredDraft>(std::string_view(*bytes)).value_or(StoredDraft()) : StoredDraft();
            // An unreadable draft became a default StoredDraft above, whose digest is empty, so it
            // is passed over here and its file stays.
            if (stored.saved.isEmpty() || !stored.page.valid())
                continue;
            m_draft = draft;
            // The old digest is kept, not replaced by that of `saved`: after another crash the
            // draft still counts as begun on the older content.
            m_saved = stored.saved;
            if (lock)
                m_lock = std::move(*lock);
            return Left{stored.page, stored.saved == digestOf(saved)};
        }
        return {};
    });
}

QFuture<FileResult<void>> SketchDraft::keep(const SketchPage& page, const SketchPage& saved)
{
    return m_worker.run([this, page, saved]() -> FileResult<void> {
        if (m_draft.isEmpty()) {
            const QFileInfo file(m_file);
            if (const auto made = makeFolder(file.path()); !made)
                return made;
            // Taken only when a draft begins. Later calls ignore `saved` until drop() has cleared
            // the name.
            m_saved = digestOf(saved);
            m_draft = file.dir().filePath(draftName(m_file, uuidText(newID())));
        }
        if (!m_lock)
            if (auto lock = FileLock::take(lockOf(m_draft))) // some drives know none
                m_lock = std::move(*lock);
        const auto bytes = records::write(StoredDraft{m_saved, page});
        return bytes ? writeFile(m_draft, *bytes, 0600) : tl::unexpected(FileProblem::failed);
    });
}

void SketchDraft::drop()
{
    m_worker.run([this] {
        if (m_draft.isEmpty())
            return;
        QFile::remove(m_draft);
        QFile::remove(lockOf(m_draft)); // nobody else ever uses this name
        m_draft.clear();
        m_lock.reset();
    });
}
