#pragma once

#include "notebook/NotebookList.h"
#include "notebook/StudyBookDocument.h"
#include "notebook/StudyDeskStart.h"
#include "platform/Tasks.h"

/// A quiz that is open beside the notebook, to which pages can be linked.
struct NotebookProject {
    QUuid id;
    QString name;
};

/// Leads through the private notes of an account: which page is open, what is looked for, and the ways in and out. It
/// is a study desk when it was opened for a start.
class NotebookWorkspace : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool desk READ isDesk CONSTANT)
    Q_PROPERTY(bool loaded READ loaded NOTIFY stateChanged)
    Q_PROPERTY(bool unsaved READ unsaved NOTIFY stateChanged)
    Q_PROPERTY(QString failure READ failure NOTIFY stateChanged) ///< why notes can't be read or written
    Q_PROPERTY(bool closing READ closing NOTIFY closingChanged)  ///< it waits for a write and takes no input
    Q_PROPERTY(bool practising READ practising WRITE setPractising NOTIFY practisingChanged)

    Q_PROPERTY(QAbstractItemModel* list READ list CONSTANT) ///< a NotebookRow for each folder and page
    Q_PROPERTY(int row READ row NOTIFY rowChanged)          ///< of the open page, or else folder; -1 without one
    Q_PROPERTY(QString query READ query WRITE setQuery NOTIFY queryChanged)
    Q_PROPERTY(QVariantList kinds READ kinds CONSTANT) ///< of pages: each with its name and its symbol

    Q_PROPERTY(QUuid folder READ folder NOTIFY pageChanged) ///< the selected one; null without one
    Q_PROPERTY(bool hasFolder READ hasFolder NOTIFY pageChanged)
    Q_PROPERTY(QString subject READ subject NOTIFY pageChanged)
    Q_PROPERTY(QString color READ color NOTIFY pageChanged) ///< of the folder, as in a NotebookRow

    Q_PROPERTY(QString page READ pageName NOTIFY pageChanged) ///< the id of the open one; empty without one
    Q_PROPERTY(QString title READ title WRITE setTitle NOTIFY pageChanged)
    Q_PROPERTY(int longestTitle MEMBER longestTitle CONSTANT)
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY textReplaced)
    Q_PROPERTY(bool drawing READ drawing NOTIFY pageChanged)       ///< the page is nothing but its sketch
    Q_PROPERTY(bool sketchable READ sketchable NOTIFY pageChanged) ///< it has a sketch beside its text
    Q_PROPERTY(bool hasSheet READ hasSheet NOTIFY pageChanged)     ///< a scratch sheet lies over its text
    Q_PROPERTY(TaskSheet sheet READ sheet WRITE setSheet NOTIFY pageChanged)
    Q_PROPERTY(QString suggestion READ suggestion NOTIFY pageChanged) ///< what to write on it

    Q_PROPERTY(QString project READ project CONSTANT) ///< the name of the quiz beside the notebook
    Q_PROPERTY(bool linked READ linked NOTIFY pageChanged)
    Q_PROPERTY(QString link READ link NOTIFY pageChanged) ///< the name of the quiz that the page belongs to

    Q_PROPERTY(bool naming READ naming NOTIFY namingChanged) ///< a new folder is to get its name
    Q_PROPERTY(QString name READ name WRITE setName NOTIFY namingChanged)
    Q_PROPERTY(bool nameFits READ nameFits NOTIFY namingChanged)
    Q_PROPERTY(QString copied READ copiedName NOTIFY copiedChanged) ///< the page that a scratch sheet was copied to

public:
    static constexpr int longestTitle = StudyBook::longestName;

    NotebookWorkspace(std::shared_ptr<StudyBookDocument> document, QString projects, NotebookProject project,
                      std::optional<StudyDeskStart> start = {}, QObject* parent = nullptr);

    const StudyBook& book() const { return m_document->book(); }
    bool isDesk() const { return m_start.has_value(); }
    bool loaded() const { return m_document->loaded(); }
    bool unsaved() const { return m_document->unsaved(); }
    QString failure() const;
    bool closing() const { return m_closing; }
    bool practising() const { return m_practising; }
    void setPractising(bool practising);

    QAbstractItemModel* list() { return &m_list; }
    int row() const { return m_row; }
    QString query() const { return m_query; }
    void setQuery(const QString& query);
    static QVariantList kinds();

    QUuid folder() const { return m_folder; }
    bool hasFolder() const { return openFolder(); }
    QString subject() const { return openFolder() ? openFolder()->name : QString(); }
    QString color() const { return openFolder() ? openFolder()->color.value_or(QString()) : QString(); }
    QString pageName() const { return openPage() ? uuidText(m_page) : QString(); }
    QString title() const { return openPage() ? openPage()->title : QString(); }
    void setTitle(const QString& title);
    QString text() const { return openPage() ? openPage()->text : QString(); }
    void setText(const QString& text);
    bool drawing() const { return openPage() && openPage()->format() == StudyBook::Kind::drawing; }
    bool sketchable() const { return openPage() && openPage()->format() == StudyBook::Kind::combined; }
    bool hasSheet() const { return openPage() && openPage()->sketch; }
    TaskSheet sheet() const { return hasSheet() ? *openPage()->sketch : TaskSheet(); }
    void setSheet(const TaskSheet& sheet);
    QString suggestion() const;

    QString project() const { return m_project.name; }
    bool linked() const { return openPage() && openPage()->project; }
    QString link() const;

    bool naming() const { return m_naming; }
    QString name() const { return m_name; }
    void setName(const QString& name);
    bool nameFits() const;
    QString copiedName() const { return m_copied.isNull() ? QString() : uuidText(m_copied); }

    // The list
    Q_INVOKABLE void selectFolder(const QUuid& folder);
    Q_INVOKABLE void selectPage(const QUuid& page);
    Q_INVOKABLE void setColor(const QUuid& folder, const QString& color);

    // New pages and folders
    /// Adds a page of a kind, by its name. Without a folder it asks for one first.
    Q_INVOKABLE void addPage(const QUuid& folder, const QString& kind);
    Q_INVOKABLE void askForName();
    Q_INVOKABLE void createFolder();
    Q_INVOKABLE void cancelNaming();

    // The page
    Q_INVOKABLE void openSketch();
    Q_INVOKABLE void linkProject(bool linked);
    Q_INVOKABLE void removeSheet();

    // Scratch sheets of tasks
    QList<TaskSheet> sheets(const SketchTask& task) const { return book().sheets(task); }
    void setSheets(const SketchTask& task, const QList<TaskSheet>& sheets);
    /// Puts a copy of a sheet on a page of the open folder, or asks for one first.
    void copySheet(const SketchTask& task, const TaskSheet& sheet);
    Q_INVOKABLE void openCopy();
    Q_INVOKABLE void forgetCopy();

    // The ways out
    /// Saves and closes. When that fails the notebook stays.
    Q_INVOKABLE void leave();
    Q_INVOKABLE void save();
    /// Closes without what couldn't be written.
    Q_INVOKABLE void discard();

signals:
    void stateChanged();
    void closingChanged();    ///< by itself: a field that is closed with it may still write, which changes the state
    void practisingChanged(); ///< by itself for the same reason: the page that gives way may still be written
    void rowChanged();
    void queryChanged();
    void pageChanged();
    void textReplaced(); ///< by another one; whoever writes knows it, and long texts are costly to hand around
    void pageAdded();    ///< by the user, who goes on with it
    void namingChanged();
    void copiedChanged();
    void sketchWanted(const QString& path); ///< the page's sketch, which is kept there
    void closed();

private:
    struct Copy {
        SketchTask task;
        TaskSheet sheet;
    };

    void begin();
    void search();
    void showRows();
    void select(const QUuid& folder, const QUuid& page);
    const StudyBook::Folder* openFolder() const;
    const StudyBook::Note* openPage() const;
    /// Changes the open page in place.
    template <class Edit>
    void changePage(Edit edit);
    void addPageTo(const QUuid& folder);
    void followPage(const QUuid& from, const QUuid& to);
    void setCopied(const QUuid& page);
    void setClosing(bool closing);
    QCoro::Task<> saveThen(std::function<void()> next);

    const std::shared_ptr<StudyBookDocument> m_document;
    const QString m_projects;
    const NotebookProject m_project;
    const std::optional<StudyDeskStart> m_start;

    bool m_closing = false;
    bool m_practising = false;
    bool m_writing = false; ///< on the page
    NotebookList m_list;
    int m_row = -1;
    QString m_query;
    std::optional<QSet<QUuid>> m_found; ///< folders and pages that hold it; nothing while all are shown
    KeyedTask<QString> m_searching;
    Worker m_worker; ///< looks through books that are too long for the window to wait
    QUuid m_folder;
    QUuid m_page;
    QUuid m_entryPage; ///< that the desk was opened for

    bool m_naming = false;
    QString m_name;
    StudyBook::Kind m_nextKind = StudyBook::Kind::combined;
    std::optional<Copy> m_pendingCopy; ///< waits for a folder
    QUuid m_copied;
};
