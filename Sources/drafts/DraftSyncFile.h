#pragma once

#include "drafts/DraftSync.h"
#include "platform/Worker.h"

/// Keeps drafts as files: a folder for each account, and in it a file for each project. What it is asked for, it does
/// one after the other.
class DraftSyncFile
{
public:
    using Problem = std::variant<FileProblem, DraftFailure>;
    template <class T>
    using Result = tl::expected<T, Problem>;

    explicit DraftSyncFile(QString root) : m_root(std::move(root)) {}

    /// Nothing for a project that was never shared.
    QFuture<Result<std::optional<DraftSync>>> read(const DraftKey& key);
    /// Keeps a draft, but no media that the others have, too.
    QFuture<Result<void>> save(std::shared_ptr<const DraftSync> draft);

private:
    QString folder(const DraftKey& key) const;
    QString path(const DraftKey& key) const;

    const QString m_root;
    Worker m_worker;
};
