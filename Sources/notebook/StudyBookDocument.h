#pragma once

#include "notebook/StudyBook.h"
#include "platform/PrivateFile.h"

#include <QCoroTask>

#include <QObject>
#include <QPromise>
#include <QTimer>

/// The study book of an account, open once for all who show it. It is read when somebody asks for it first, and written
/// a moment after the last change, or while the user goes on without a pause. What others have written meanwhile comes
/// into it then, or when somebody saves it though nothing was changed.
class StudyBookDocument : public QObject
{
    Q_OBJECT

public:
    explicit StudyBookDocument(const QString& projects, QObject* parent = nullptr);
    /// Writes what isn't yet.
    ~StudyBookDocument() override;

    /// Tells by `opened` once the book is there, or by `stateChanged` that it can't be read.
    void open();
    bool loaded() const { return m_saved.has_value(); }
    /// Why it can't be read.
    const std::optional<FileProblem>& unreadable() const { return m_unreadable; }

    const StudyBook& book() const { return m_book; }
    /// Changes the book in place.
    template <class Edit>
    void change(Edit&& edit)
    {
        edit(m_book);
        hasChanged();
    }

    bool unsaved() const { return m_write || m_changed; }
    /// Why the last write failed. It stays so until one has succeeded.
    const std::optional<FileProblem>& problem() const { return m_problem; }
    /// One write at a time. Gives whether the book is on the disk as it is here.
    QCoro::Task<bool> save();
    /// Goes back to what is on the disk.
    void discard();

signals:
    void opened();
    void changed();                                     ///< the book
    void pageMoved(const QUuid& from, const QUuid& to); ///< comes before `changed`
    void stateChanged();

private:
    void hasChanged();
    QCoro::Task<> read();
    enum class Unchanged { rests, looks }; ///< a book in which nothing is to be written
    QCoro::Task<> write(Unchanged unchanged = Unchanged::rests);
    QCoro::Task<> merge(StudyBook::Writer writer);

    const QUuid m_id = newID();
    PrivateFile<StudyBook> m_file;
    StudyBook m_book;
    std::optional<StudyBook> m_saved; ///< as it stands in the file; nothing until that was read
    bool m_opening = false;
    std::optional<FileProblem> m_unreadable;
    bool m_changed = false;
    std::optional<FileProblem> m_problem;
    std::shared_ptr<QPromise<void>> m_write; ///< ends with the write that runs now
    QTimer m_pause;                          ///< since the last change
    QTimer m_longest;                        ///< since the first one that isn't written
};
