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
    DocumentExit::shared().add(m_id, {[this] { return unsaved(); }, [this] { return save(); }});
}

StudyBookDocument::~StudyBookDocument()
{
    DocumentExit::shared().remove(m_id);
    if (m_changed)
        m_file.save(m_book).waitForFinished();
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
    m_book = *m_saved;
    m_changed = false;
    m_problem.reset();
    emit changed();
    emit stateChanged();
}

QCoro::Task<bool> StudyBookDocument::save()
{
    const QPointer self(this);
    auto writing = write();
    co_await writing;
    co_return self&& loaded() && !unsaved();
}

QCoro::Task<> StudyBookDocument::write()
{
    const QPointer self(this);
    while (self && m_write) {
        const QFuture<void> running = m_write->future();
        co_await running;
    }
    if (!self || !m_changed)
        co_return;
    m_pause.stop();
    m_longest.stop();
    m_changed = *m_saved != m_book;
    if (!m_changed) {
        m_problem.reset();
        emit stateChanged();
        co_return;
    }

    const auto done = std::make_shared<QPromise<void>>();
    done->start();
    m_write = done;
    emit stateChanged();

    StudyBook book = m_book;
    const auto writing = m_file.save(book);
    auto written = co_await writing;
    if (self && written == tl::unexpected(FileProblem::changed)) {
        auto merging = merge();
        co_await merging;
        if (self) {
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
    m_problem = written || !m_changed ? std::nullopt : std::optional(written.error());
    if (m_changed)
        (written ? m_pause : m_longest).start(); // there may be room by then
    m_write.reset();
    done->finish();
    emit stateChanged();
}

/// Others have written the file since it was read: what they did and what was done here come together.
QCoro::Task<> StudyBookDocument::merge()
{
    const QPointer self(this);
    const auto reading = m_file.open();
    const auto theirs = co_await reading;
    if (!self || !theirs)
        co_return;
    m_book = StudyBook::merged(*m_saved, m_book, *theirs);
    m_saved = *theirs;
    emit changed();
}
