/*
 * Reads one page from its file, takes edits in memory and writes it back when asked, with a draft
 * covering the time between. Opening, saving and joining are coroutines, and the object may be
 * destroyed while they wait, so they check a QPointer before they touch members again. Edits end
 * in pageChanged, which starts the timers that lead to keepDraft. Saving and joining steer by
 * three copies: the page being edited, the page as last known in the file, and the base shared
 * with others.
 */
#include "sketch/page/SketchDocument.h"

#include "model/DocumentExit.h"
#include "platform/Tasks.h"

#include <QCoroFuture>

#include <QPointer>
#include <QPromise>

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;

namespace {

QString reason(FileProblem problem)
{
    const bool others = problem == FileProblem::changed || problem == FileProblem::replaced;
    return sentence(problem) + (others ? u" Speichere noch einmal, um beide Fassungen zu behalten."_s : QString());
}

} // namespace

SketchDocument::SketchDocument(const QString& path, QObject* parent) : QObject(parent), m_file(path), m_draft(path)
{
    m_pause.setInterval(600ms);
    m_longest.setInterval(8s);
    // Each change restarts m_pause but not a running m_longest. With a change every 300 ms the 600
    // ms never pass, yet a draft is kept 8 s after the first change.
    for (QTimer* due : {&m_pause, &m_longest}) {
        due->setSingleShot(true);
        connect(due, &QTimer::timeout, this, [this] { ::detach(keepDraft()); });
    }
    connect(this, &SketchDocument::pageChanged, this, [this] {
        m_pause.start();
        if (!m_longest.isActive())
            m_longest.start();
    });
    DocumentExit::shared().add(m_id, {[this] { return dirty(); }, [this] { return save(); }});
}

SketchDocument::~SketchDocument()
{
    // The callbacks registered under this id capture `this`, so they have to go before the object
    // does.
    DocumentExit::shared().remove(m_id);
    if (changed())
        m_draft.keep(m_page, *m_original);
    else if (loaded()) // else nobody has seen yet what a crash may have left
        m_draft.drop();
}

QCoro::Task<> SketchDocument::open()
{
    const QPointer self(this);
    const auto reading = m_file.open();
    const auto page = co_await reading;
    if (!self)
        co_return;
    // Fetched before the result of reading is looked at, so that m_otherVersion is set even when
    // opening fails.
    const auto finding = m_file.otherVersion();
    const QString other = co_await finding;
    if (!self)
        co_return;
    m_otherVersion = other;
    if (!page) {
        emit failed(u"Skizze konnte nicht geöffnet werden. "_s + sentence(page.error()));
        co_return;
    }
    const auto looking = m_draft.take(*page);
    const auto left = co_await looking;
    if (!self)
        co_return;
    if (left && !left->current)
        m_file.disown();
    m_page = left ? left->page : *page;
    // This is the file's content even where a draft was taken, so changed() stays true until the
    // draft's page is saved or discarded.
    m_original = *page;
    // A draft begun on other file content has no known base. m_began then stays blank, and a join
    // treats all strokes on both pages as added.
    if (!left || left->current)
        m_began = *page;
    emit stateChanged();
    emit pageChanged();
    emit opened();
}

QCoro::Task<bool> SketchDocument::save()
{
    const QPointer self(this);
    if (m_saving) { // who ends the studio right after saving waits for that
        const QFuture<void> running = m_write;
        co_await running;
        co_return !self || !changed();
    }
    if (!editable())
        co_return false;
    QPromise<void> end;
    end.start();
    // Set before setSaving emits: a slot that calls save() again finds m_saving true and waits for
    // this future.
    m_write = end.future();
    setSaving(true);
    // The copy is what gets written and what becomes m_original, so whatever reaches m_page during
    // the wait still counts as changed.
    SketchPage page = m_page;
    const auto writing = m_file.save(page);
    auto written = co_await writing;
    const bool studio = written == tl::unexpected(FileProblem::changed);
    // Joins once and writes once more. If that write fails as well, its problem is the one
    // reported.
    if (self && (studio || written == tl::unexpected(FileProblem::replaced))) {
        auto joining = joinOthers(studio);
        if (co_await joining && self) {
            page = m_page;
            const auto again = m_file.save(page);
            written = co_await again;
        }
    }
    // Ends the wait of a second save(), also when the object has gone.
    end.finish();
    if (!self)
        co_return bool(written);
    if (written) {
        m_original = page;
        m_began = page;
        m_draft.drop();
    }
    setSaving(false);
    emit failed(written ? QString() : u"Speichern fehlgeschlagen. "_s + reason(written.error()));
    co_return written && !changed();
}

/// Others have written the page since it was read. What something that isn't a studio has put there may be an older
/// one, which has removed nothing.
QCoro::Task<bool> SketchDocument::joinOthers(bool studio)
{
    const QPointer self(this);
    const auto join = [before = studio ? m_began : SketchPage(), mine = m_page](const SketchPage& theirs) {
        return SketchPage::joined(before, mine, theirs);
    };
    // The lambda holds its pages by value, since this object may go during the wait. The
    // dereference below relies on open() yielding only a page that passed this check.
    const auto reading = m_file.open([join](const SketchPage& theirs) { return join(theirs).has_value(); });
    const auto theirs = co_await reading;
    if (!self || !theirs)
        co_return false;
    m_page = *join(*theirs);
    // The joined page is not written yet, so it has to count as changed against theirs. Should the
    // write fail, the next join starts from theirs too.
    m_original = *theirs;
    m_began = *theirs;
    emit pageChanged();
    co_return true;
}

void SketchDocument::discard()
{
    if (loaded())
        m_page = *m_original;
    m_draft.drop();
}

QCoro::Task<> SketchDocument::keepDraft()
{
    // Either timer may have led here. With both stopped, the next change starts them afresh.
    m_pause.stop();
    m_longest.stop();
    if (!changed()) {
        m_draft.drop();
        co_return;
    }
    const QPointer self(this);
    const auto keeping = m_draft.keep(m_page, *m_original);
    const auto kept = co_await keeping;
    if (self && !kept)
        m_longest.start(); // there may be room by then
}

void SketchDocument::setSaving(bool saving)
{
    m_saving = saving;
    emit stateChanged();
}

bool SketchDocument::commit(const SketchHistory::Edit& edit)
{
    if (!editable())
        return false;
    // A trial has its own page and history, so undoing there can't reach the stored page. Both
    // paths still need the document to be editable.
    const bool done = m_trial ? m_trial->history.commit(edit, m_trial->page) : m_history.commit(edit, m_page);
    if (done)
        emit pageChanged();
    return done;
}

void SketchDocument::step(bool back)
{
    if (!editable())
        return;
    SketchPage& page = m_trial ? m_trial->page : m_page;
    SketchHistory& history = m_trial ? m_trial->history : m_history;
    if (back)
        history.undo(page);
    else
        history.redo(page);
    emit pageChanged();
}

void SketchDocument::setTitle(const QString& title)
{
    if (!editable())
        return;
    // A longer one could never be written, and would keep the studio from ending.
    m_page.title = firstCharacters(title, SketchPage::longestTitle);
    emit pageChanged();
}

void SketchDocument::setTask(const QString& task)
{
    m_page.task = task;
    // A task needs version 2; a page left at 1 would fail valid().
    m_page.updateVersion();
    emit pageChanged();
}

void SketchDocument::startTrial()
{
    m_trial.emplace();
    if (m_page.structure) {
        // Only the kind of molecule is taken over, not its content. With a structure the version
        // becomes 3.
        m_trial->page.structure.emplace().polymer = m_page.structure->polymer;
        m_trial->page.updateVersion();
    }
    m_paused.reset();
    emit pageChanged();
}

void SketchDocument::endTrial()
{
    m_trial.reset();
    m_paused.reset();
    emit pageChanged();
}

void SketchDocument::pauseTrial(bool paused)
{
    // Pausing needs a running trial and resuming a paused one; otherwise the swap would do the
    // opposite of what was asked.
    if (paused ? !m_trial : !m_paused)
        return;
    std::swap(m_trial, m_paused);
    emit pageChanged();
}
