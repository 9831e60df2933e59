#pragma once

#include "platform/GuardedFile.h"
#include "platform/Worker.h"
#include "Records/Records.h"

#include <functional>

/// A record that is kept in a file of its own. A new one stands for a file that isn't there yet.
template <class Document>
concept PrivateDocument = std::default_initializable<Document> && requires(const Document& document)
{
    {
        document.valid()
        } -> std::same_as<bool>;
};

/// Opens and saves one record on a thread of its own. Several may hold the same file; see GuardedFile for how they
/// get along.
template <PrivateDocument Document>
class PrivateFile
{
public:
    explicit PrivateFile(QString path) : m_file(std::move(path)) {}

    /// Refuses as `changed` what `takes` doesn't take: then a save still doesn't simply replace it.
    QFuture<FileResult<Document>> open(std::function<bool(const Document&)> takes = {})
    {
        return m_worker.run([this, takes = std::move(takes)] { return read(takes); });
    }

    /// Refuses with `failed`, and leaves no trace, what was never opened or isn't valid.
    QFuture<FileResult<void>> save(Document document)
    {
        return m_worker.run([this, document = std::move(document)] { return write(document); });
    }

    /// Refuses as a save would for the first time, and writes nothing.
    QFuture<FileResult<void>> look()
    {
        return m_worker.run([this] { return m_file.look(); });
    }

    /// From now on what lies there is another's, which a save doesn't simply replace.
    void disown()
    {
        m_worker.run([this] { m_file.see({}); });
    }

    /// GuardedFile::otherVersion.
    QFuture<QString> otherVersion()
    {
        return m_worker.run([this] { return m_file.otherVersion(); });
    }

private:
    FileResult<Document> read(const std::function<bool(const Document&)>& takes)
    {
        auto bytes = m_file.read();
        if (!bytes)
            return tl::unexpected(bytes.error());
        Document document;
        if (*bytes) {
            auto stored = records::read<Document>(std::string_view(**bytes));
            if (!stored)
                return tl::unexpected(problemOf(stored.error()));
            if (!stored->valid())
                return tl::unexpected(FileProblem::damaged);
            document = std::move(*stored);
        }
        if (takes && !takes(document))
            return tl::unexpected(FileProblem::changed);
        m_file.see(*bytes);
        m_opened = true;
        return document;
    }

    FileResult<void> write(const Document& document)
    {
        if (!m_opened || !document.valid())
            return tl::unexpected(FileProblem::failed);
        const auto bytes = records::write(document, {}, records::Order::declared);
        if (!bytes)
            return tl::unexpected(FileProblem::failed);
        return m_file.write(*bytes);
    }

    // Both belong to the worker's thread.
    GuardedFile m_file;
    bool m_opened = false;
    Worker m_worker; ///< the last member: it ends its work before the others go
};
