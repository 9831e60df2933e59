#pragma once

#include "platform/Files.h"
#include "platform/Worker.h"
#include "sketch/page/SketchPage.h"

/// What was drawn on a page and isn't saved: it lies beside the page's file, so that a crash costs seconds and no
/// drawing. Each studio that works on the page has a draft of its own there.
class SketchDraft
{
public:
    /// What a studio left that ended without saving or dropping it.
    struct Left {
        SketchPage page;
        bool current = false; ///< the page's file is still as it was when the drawing began
    };

    explicit SketchDraft(QString file) : m_file(std::move(file)) {}

    /// From now on it belongs to this studio. `saved` is what the page's file holds.
    QFuture<std::optional<Left>> take(const SketchPage& saved);
    QFuture<FileResult<void>> keep(const SketchPage& page, const SketchPage& saved);
    void drop();

private:
    const QString m_file;

    // These belong to the worker's thread.
    QString m_draft;                ///< its file; empty without one
    QString m_saved;                ///< a digest of what the page's file held when the draft was begun
    std::optional<FileLock> m_lock; ///< tells others that it isn't left over
    Worker m_worker;                ///< the last member: it ends its work before the others go
};
