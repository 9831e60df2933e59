#pragma once

#include <QCoroTask>
#include <QUuid>

#include <functional>
#include <map>

class ProjectSession;

/// The documents that must be written before the studio ends. Whoever edits something that isn't a project registers
/// it here while it is open.
class DocumentExit
{
public:
    struct Entry {
        std::function<bool()> dirty;
        std::function<QCoro::Task<bool>()> flush; ///< false when it could not be written
        /// Others may write it too, and a flush brings both together, also when nothing is unsaved.
        bool shared = false;
    };

    static DocumentExit& shared();

    void add(const QUuid& document, Entry entry);
    void remove(const QUuid& document) { m_entries.erase(document); }

    /// Writes all that is unsaved, then the project, then what that has changed. False when something still is: the
    /// studio has to stay.
    QCoro::Task<bool> prepare(ProjectSession* session);

    /// Looks what others have done to the documents, for whoever comes back to the studio.
    QCoro::Task<> refresh(ProjectSession* session);

private:
    QCoro::Task<bool> flush(ProjectSession* session);
    QCoro::Task<> look(ProjectSession* session);
    QCoro::Task<bool> flushDocuments();
    QCoro::Task<bool> flush(QUuid document);
    bool dirty() const;

    std::map<QUuid, Entry> m_entries;
    bool m_preparing = false;
    bool m_refreshing = false;
};
