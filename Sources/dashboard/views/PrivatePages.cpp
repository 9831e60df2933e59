/*
 * Opens sketch pages and the notebook over a screen and owns their workspaces. For each of the two
 * there is a flag and a pointer: closed() clears only the flag, and the pointer holds the
 * workspace until the view reports that it has gone. Opening another one also replaces a workspace
 * that is still held. The user's choice of tools is followed and handed on to an open sketch.
 */
#include "dashboard/views/PrivatePages.h"

#include "dashboard/WorkspacePreferences.h"
#include "platform/Places.h"
#include "VelariUI/SurroundingsType.h"

namespace {

/// A view that is to go still looks at its workspace, which therefore goes after it.
template <class Workspace>
void leaveToView(std::unique_ptr<Workspace>& workspace)
{
    // The pointer is empty at once, while the object lives on until the event loop deletes it.
    if (workspace)
        workspace.release()->deleteLater();
}

} // namespace

PrivatePages::~PrivatePages() = default;

// The accounts are a property set from QML, so they can't be read before the component is
// complete.
void PrivatePages::componentComplete()
{
    const auto preferences = m_accounts->activeWorkspace().preferences;
    preferences->watch(PersonalStart::key(), this, [this] { followTools(); });
    followTools();
}

void PrivatePages::followTools()
{
    m_start = WorkspacePreferences(m_accounts->activeWorkspace().preferences).selection();
    if (m_sketch)
        m_sketch->setTools(tools());
    emit toolsChanged();
}

SketchWorkspace::Tools PrivatePages::tools() const
{
    return {.geometry = m_start.shows(WorkspaceTool::geometry),
            .chemistry = m_start.shows(WorkspaceTool::chemistry),
            .formulas = m_start.shows(WorkspaceTool::formulas)};
}

void PrivatePages::sketchQuestion(ProjectSession* project, qint64 question)
{
    openSketch(SketchPage::path(project->projects(), project->data().id, question));
}

void PrivatePages::sketchTask(const QUuid& task)
{
    // One fixed id stands in where there is no task, so that each such call asks for the same page
    // instead of a new one.
    constexpr QUuid anything(0xE5976D82, 0x86C1, 0x47C4, 0xB8, 0x34, 0x23, 0x47, 0x3E, 0xBF, 0x0E, 0x3B);
    openSketch(SketchPage::path(m_accounts->activeWorkspace().projects, task.isNull() ? anything : task, 0));
}

void PrivatePages::openSketch(const QString& path)
{
    // An open page isn't replaced from outside. Its own pageWanted goes straight to showSketch()
    // and so gets past this check.
    if (!m_sketching)
        showSketch(path);
}

void PrivatePages::showSketch(const QString& path)
{
    // The old workspace is kept until sketchingChanged() has led the views to the new one. It may
    // also be the sender of the pageWanted that is being handled, and so mustn't be deleted on the
    // spot.
    auto before = std::exchange(
        m_sketch, std::make_unique<SketchWorkspace>(*SurroundingsType::create(qmlEngine(this), nullptr), path,
                                                    VudiriDuzu{places::companion()}, tools()));
    connect(m_sketch.get(), &SketchWorkspace::closed, this, [this] {
        m_sketching = false;
        emit sketchingChanged();
    });
    connect(m_sketch.get(), &SketchWorkspace::pageWanted, this, &PrivatePages::showSketch);
    m_sketching = true;
    emit sketchingChanged();
    leaveToView(before);
}

void PrivatePages::sketchHasGone()
{
    // A view may report late, when the next page is already open; that page's workspace has to
    // stay.
    if (!m_sketching)
        leaveToView(m_sketch);
}

void PrivatePages::openNotes(ProjectSession* project) { openNotebook({project->data().id, project->data().name}, {}); }

void PrivatePages::openDesk(const StudyDeskStart& start) { openNotebook({}, start); }

void PrivatePages::openNotebook(const NotebookProject& project, const std::optional<StudyDeskStart>& start)
{
    if (m_reading)
        return;
    const AccountWorkspace& account = m_accounts->activeWorkspace();
    auto before = std::exchange(
        m_notebook, std::make_unique<NotebookWorkspace>(account.studyBook, account.projects, project, start));
    // Goes through openSketch(), so a wish from the notebook does nothing while a page is open.
    connect(m_notebook.get(), &NotebookWorkspace::sketchWanted, this, &PrivatePages::openSketch);
    connect(m_notebook.get(), &NotebookWorkspace::closed, this, [this] {
        m_reading = false;
        emit readingChanged();
    });
    m_reading = true;
    emit readingChanged();
    leaveToView(before);
}

void PrivatePages::notebookHasGone()
{
    if (!m_reading)
        leaveToView(m_notebook);
}
