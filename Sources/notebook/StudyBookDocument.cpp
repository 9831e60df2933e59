/*
 * Reads the study book, gathers changes in memory and writes them after a rest. Timers and saves
 * lead to write(), which lets one write run at a time and marks it by m_write. m_saved is the book
 * as last known in the file: comparing it with m_book tells whether there is something to write,
 * and merge() takes it as the common base. A coroutine may outlive the document, so each one
 * checks a QPointer after waiting.
 */
#include "notebook/StudyBookDocument.h"

#include "model/DocumentExit.h"
#include "platform/Tasks.h"

#include <QCoroFuture>

#include <QPointer>

using namespace std::chrono_literals;

StudyBookDocument::StudyBookDocument(const QString& projects, QObject* parent)
    : QObject(parent), m_file(StudyBook::path(projects))
{
    m_pause.setInterval(600ms);
    m_longest.setInterval(8s);
    for (QTimer* due : {&m_pause, &m_longest}) {
        due->setSingleShot(true);
        connect(due, &QTimer::timeout, this, [this] { ::detach(write()); });
    }
    DocumentExit::shared().add(m_id, {[this] { return unsaved(); }, [this] { return save(); }, true});
}

StudyBookDocument::~StudyBookDocument()
{
    DocumentExit::shared().remove(m_id);
    if (m_changed && !m_file.save(m_book).result())
        m_file.save(m_book).waitForFinished(); // it may have been refused because others have written too
    // Wakes whoever waits for this write; they find self null and end.
    if (m_write)
        m_write->finish();
}

void StudyBookDocument::open()
{
    if (!loaded() && !m_opening)
        ::detach(read());
}

QCoro::Task<> StudyBookDocument::read()
{
    const QPointer self(this);
    m_opening = true;
    const auto reading = m_file.open();
    const auto book = co_await reading;
    if (!self)
        co_return;
    m_opening = false;
    m_unreadable = book ? std::nullopt : std::optional(book.error());
    if (book) {
        m_book = *book;
        m_saved = *book;
        emit opened();
    }
    emit stateChanged();
}

void StudyBookDocument::hasChanged()
{
    m_changed = loaded(); // whether it really differs is looked at before it is written, not with every key
    // Each change restarts this timer but not the other: with a key every 300 ms the pause of 600
    // ms isn't reached, and m_longest writes after 8 s.
    m_pause.start();
    if (!m_longest.isActive())
        m_longest.start();
    emit changed();
    emit stateChanged();
}

void StudyBookDocument::discard()
{
    if (!loaded())
        return;
    // A write under way isn't stopped; when it ends, write() compares again and has the old book
    // written back.
    m_book = *m_saved;
    m_changed = false;
    m_problem.reset();
    emit changed();
    emit stateChanged();
}

QCoro::Task<bool> StudyBookDocument::save()
{
    const QPointer self(this);
    auto writing = write(Unchanged::looks);
    co_await writing;
    // Also false when something was typed during the write.
    co_return self&& loaded() && !unsaved();
}

QCoro::Task<> StudyBookDocument::write(Unchanged unchanged)
{
    const QPointer self(this);
    // Another waiter may have begun a write before this one resumes, so it looks again.
    while (self && m_write) {
        const QFuture<void> running = m_write->future();
        co_await running;
    }
    if (!self || !loaded() || (!m_changed && unchanged == Unchanged::rests))
        co_return;
    m_pause.stop();
    m_longest.stop();
    m_changed = *m_saved != m_book;
    if (!m_changed && unchanged == Unchanged::rests) {
        m_problem.reset();
        emit stateChanged();
        co_return;
    }

    const auto done = std::make_shared<QPromise<void>>();
    done->start();
    m_write = done;
    if (m_changed)
        emit stateChanged();

    // A copy, since m_book may change while the write runs and m_saved has to become what went to
    // the disk.
    StudyBook book = m_book;
    const auto writing = m_changed ? m_file.save(book) : m_file.look();
    auto written = co_await writing;
    const bool changed = written == tl::unexpected(FileProblem::changed);
    const bool gone = self && written == tl::unexpected(FileProblem::missing) && *m_saved != StudyBook();
    if (self && (changed || gone || written == tl::unexpected(FileProblem::replaced))) {
        auto merging = merge(changed ? StudyBook::Writer::studio : StudyBook::Writer::unknown);
        co_await merging;
        if (self && *m_saved != m_book) {
            book = m_book;
            const auto again = m_file.save(book);
            written = co_await again;
        }
    }
    if (!self)
        co_return;
    if (written)
        m_saved = book;
    m_changed = *m_saved != m_book; // by what was typed or discarded meanwhile
    // If a merge left nothing to write, written still holds the first error, though no problem
    // remains.
    m_problem = written || !m_changed ? std::nullopt : std::optional(written.error());
    if (m_changed)
        (written ? m_pause : m_longest).start(); // there may be room by then
    // Cleared before it finishes, so that whoever waits finds no write running.
    m_write.reset();
    done->finish();
    emit stateChanged();
}

/// Others have written the file since it was read: what they did and what was done here come together.
QCoro::Task<> StudyBookDocument::merge(StudyBook::Writer writer)
{
    const QPointer self(this);
    const auto reading = m_file.open();
    const auto theirs = co_await reading;
    if (!self || !theirs)
        co_return;
    StudyBook::Moves moves;
    // m_book is taken only after the reading, so what was typed meanwhile is in it.
    m_book = StudyBook::merged(*m_saved, m_book, *theirs, writer, &moves);
    m_saved = *theirs;
    for (const auto& [from, to] : moves)
        emit pageMoved(from, to);
    emit changed();
}
