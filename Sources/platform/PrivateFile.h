#pragma once

#include "platform/GuardedFile.h"
#include "platform/Worker.h"
#include "Records/Records.h"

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

    QFuture<FileResult<Document>> open()
    {
        return m_worker.run([this] { return read(); });
    }

    /// Refuses with `failed`, and leaves no trace, what was never opened or isn't valid.
    QFuture<FileResult<void>> save(Document document)
    {
        return m_worker.run([this, document = std::move(document)] { return write(document); });
    }

    /// From now on what lies there is another's, which a save doesn't simply replace.
    void disown()
    {
        m_worker.run([this] { m_file.see({}); });
    }

private:
    FileResult<Document> read()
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
