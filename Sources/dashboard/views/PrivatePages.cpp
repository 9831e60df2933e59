#include "dashboard/views/PrivatePages.h"

#include "dashboard/WorkspacePreferences.h"
#include "platform/Places.h"
#include "VelariUI/SurroundingsType.h"

PrivatePages::~PrivatePages() = default;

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

void PrivatePages::openSketch(const QString& path)
{
    if (m_sketching)
        return;
    m_sketch = std::make_unique<SketchWorkspace>(*SurroundingsType::create(qmlEngine(this), nullptr), path,
                                                 VudiriDuzu{places::companion()}, tools());
    connect(m_sketch.get(), &SketchWorkspace::closed, this, [this] {
        m_sketching = false;
        emit sketchingChanged();
    });
    m_sketching = true;
    emit sketchingChanged();
}

void PrivatePages::sketchHasGone()
{
    if (!m_sketching && m_sketch)
        m_sketch.release()->deleteLater(); // its view, which is to go as well, still looks at it
}

void PrivatePages::openNotes(ProjectSession* project) { openNotebook({project->data().id, project->data().name}, {}); }

void PrivatePages::openDesk(const StudyDeskStart& start) { openNotebook({}, start); }

void PrivatePages::openNotebook(const NotebookProject& project, const std::optional<StudyDeskStart>& start)
{
    if (m_reading)
        return;
    const AccountWorkspace& account = m_accounts->activeWorkspace();
    m_notebook = std::make_unique<NotebookWorkspace>(account.studyBook, account.projects, project, start);
    connect(m_notebook.get(), &NotebookWorkspace::sketchWanted, this, &PrivatePages::openSketch);
    connect(m_notebook.get(), &NotebookWorkspace::closed, this, [this] {
        m_reading = false;
        emit readingChanged();
    });
    m_reading = true;
    emit readingChanged();
}

void PrivatePages::notebookHasGone()
{
    if (!m_reading && m_notebook)
        m_notebook.release()->deleteLater();
}
