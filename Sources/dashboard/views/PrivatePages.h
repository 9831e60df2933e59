#pragma once

#include "dashboard/LocalAccounts.h"
#include "notebook/NotebookWorkspace.h"
#include "sketch/SketchWorkspace.h"

#include <QPointer>
#include <QQmlParserStatus>
#include <QtQml/qqml.h>

/// What the user of an account keeps for themselves, as it opens over a screen of the studio: the notebook, and pages
/// to sketch on. A workspace that was closed lives until its view has gone.
class PrivatePages : public QObject, public QQmlParserStatus
{
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus)
    QML_ELEMENT
    Q_PROPERTY(LocalAccounts* accounts MEMBER m_accounts REQUIRED)      ///< those of the active one are meant
    Q_PROPERTY(bool offersSketch READ offersSketch NOTIFY toolsChanged) ///< the user has that tool
    Q_PROPERTY(bool sketching READ sketching NOTIFY sketchingChanged)   ///< a page to sketch on is open
    Q_PROPERTY(SketchWorkspace* sketch READ sketch NOTIFY sketchingChanged)
    Q_PROPERTY(bool reading READ reading NOTIFY readingChanged) ///< the notebook is open
    Q_PROPERTY(NotebookWorkspace* notebook READ notebook NOTIFY readingChanged)

public:
    using QObject::QObject;
    ~PrivatePages() override;

    void classBegin() override {}
    void componentComplete() override;

    bool offersSketch() const { return m_start.shows(WorkspaceTool::sketch); }
    bool sketching() const { return m_sketching; }
    SketchWorkspace* sketch() const { return m_sketch.get(); }
    bool reading() const { return m_reading; }
    NotebookWorkspace* notebook() const { return m_notebook.get(); }

    /// Opens the page of a question.
    Q_INVOKABLE void sketchQuestion(ProjectSession* project, qint64 question);
    /// Opens the page of one of the user's own tasks; without one a page for anything.
    Q_INVOKABLE void sketchTask(const QUuid& task = {});
    /// Opens the page that is kept there.
    void openSketch(const QString& path);
    /// The view of a page that was closed shows it no longer.
    Q_INVOKABLE void sketchHasGone();
    /// Opens the notebook beside a project.
    Q_INVOKABLE void openNotes(ProjectSession* project);
    /// Opens the notebook as a study desk.
    Q_INVOKABLE void openDesk(const StudyDeskStart& start);
    /// The same, with what there is to practise.
    Q_INVOKABLE void openPractice() { openDesk({.practising = true}); }
    Q_INVOKABLE void notebookHasGone();

signals:
    void toolsChanged();
    void sketchingChanged();
    void readingChanged();

private:
    void followTools();
    SketchWorkspace::Tools tools() const;
    void showSketch(const QString& path);
    void openNotebook(const NotebookProject& project, const std::optional<StudyDeskStart>& start);

    LocalAccounts* m_accounts = nullptr;
    PersonalStart m_start;
    bool m_sketching = false;
    std::unique_ptr<SketchWorkspace> m_sketch;
    bool m_reading = false;
    std::unique_ptr<NotebookWorkspace> m_notebook;
};
