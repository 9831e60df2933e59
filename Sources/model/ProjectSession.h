#pragma once

#include "model/ProjectRepository.h"
#include "model/ProjectTitles.h"

#include <QCoroTask>
#include <QPromise>

/// Passes the changes of a project on to others who edit it too.
class SharedProjectLink
{
public:
    virtual ~SharedProjectLink() = default;
    virtual void requestSync() = 0;
    virtual void stop() = 0;
};

/// The open project. Every change goes through it, is counted, and is written a moment after the last one, or while
/// the author goes on without a pause: a program that is killed loses the last seconds at most.
///
/// A new project is written from its first question on, or earlier where its author or the end of the program asks.
///
/// Where somebody else has written the project since it was read, theirs stays as it is: what was done here goes on as
/// a project of its own, and `notice` says so. Nothing has to be unsaved for that if it was no studio that has written,
/// but perhaps a program that put an older copy back.
class ProjectSession : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool dirty READ dirty NOTIFY dirtyChanged)
    Q_PROPERTY(bool enabled READ enabled NOTIFY enabledChanged)
    Q_PROPERTY(bool loading READ loading NOTIFY loadingChanged)
    Q_PROPERTY(bool writing READ writing NOTIFY writingChanged)
    Q_PROPERTY(QString failure READ failure WRITE setFailure NOTIFY failureChanged)
    Q_PROPERTY(QString notice READ notice WRITE setNotice NOTIFY noticeChanged) ///< stays until it was read

public:
    ProjectSession(Surroundings& surroundings, QString projects, std::shared_ptr<ProjectTitles> titles,
                   std::shared_ptr<ProjectRepository> repository, std::shared_ptr<EditorTrace> trace,
                   QObject* parent = nullptr);
    ~ProjectSession() override;

    /// The session of the board that is shown.
    static ProjectSession* current();
    void attach(StudioMode mode);
    /// The session stays the current one while it holds unsaved work.
    void detach();

    const CreatorProject& data() const { return m_data; }
    void setData(CreatorProject data);
    /// Changes the project in place.
    template <class Edit>
    void change(Edit&& edit)
    {
        edit(m_data);
        ++m_boardRevision;
        changed();
    }
    /// Takes an edit of the board whole or not at all: it gets a copy, and what it returns says whether the copy counts
    /// (true, or an optional with a value).
    template <class Edit>
    auto editBoard(EditorTrace::Operation operation, Edit&& edit)
    {
        const auto run = m_trace->begin(operation);
        CreatorProject copy = m_data;
        auto result = edit(copy);
        if (result)
            setData(std::move(copy));
        run->finish(result ? EditorTrace::Status::ok : EditorTrace::Status::rejected);
        return result;
    }
    template <class Edit>
    void updateQuestion(qint64 id, Edit&& edit)
    {
        const auto question = m_data.questions.find(id);
        if (question == m_data.questions.end())
            return;
        Shared<CreatorQuestion> copy = question->second;
        edit(copy.edit());
        replaceQuestion(id, std::move(copy));
    }
    /// Puts a question in the place of the one with this id. An equal one changes nothing, and nothing is saved for it.
    void replaceQuestion(qint64 id, Shared<CreatorQuestion> question);
    /// Replaces colour, rules and effects of the floor with the same id and members.
    void updateStage(const ProjectFloor& floor);

    QCoro::Task<> open(QUuid id, std::shared_ptr<EditorTrace::Run> parent = {});
    QCoro::Task<> save() { return save(Try::first); }
    /// Looks whether the document still holds what was written here, for nobody else may have it.
    QCoro::Task<> look();
    /// Writes what is unsaved. False when something still is.
    QCoro::Task<bool> prepareExit();

    bool enabled() const { return m_enabled; } ///< it has been opened or saved; now it saves itself
    bool loading() const { return m_loading; }
    bool writing() const { return m_writing; }
    bool dirty() const { return m_revision != m_saved; }
    bool needsFlush() const;
    qint64 revision() const { return m_revision; }
    /// Counts the changes of all but what stands in a question, so that the board rests while one is written.
    qint64 boardRevision() const { return m_boardRevision; }
    const QString& failure() const { return m_failure; } ///< empty when the last errand went well
    void setFailure(const QString& failure);
    const QString& notice() const { return m_notice; }
    void setNotice(const QString& notice);

    std::map<QUuid, QString> index() const { return m_titles->entries(m_data.mode); }
    const QString& projects() const { return m_projects; }
    EditorTrace& trace() const { return *m_trace; }

    const std::shared_ptr<SharedProjectLink>& shared() const { return m_shared; }
    void setShared(std::shared_ptr<SharedProjectLink> shared);

signals:
    void dataChanged();
    void dirtyChanged();
    void enabledChanged();
    void loadingChanged();
    void writingChanged();
    void failureChanged();
    void noticeChanged();
    void exitRefused(); ///< its author wanted to go, and it could not be written
    void sharedChanged();
    void wentApart(const QUuid& from, const QUuid& to); ///< it is another project now, which began as that one

private:
    void changed();
    bool savesItself() const { return m_enabled || !m_data.questions.empty(); }
    void scheduleSave();
    QCoro::Task<> saveWhenDue();
    QCoro::Task<> saveAgainLater();
    void count(qint64 revision, qint64 saved);
    void set(bool& flag, bool value, void (ProjectSession::*notify)());
    /// A second try after a failure that the author knows of says nothing when it fails too.
    enum class Try { first, again };
    QCoro::Task<> save(Try which);
    QCoro::Task<> write(Try which = Try::first);
    const ProjectDocument& document();
    void goApart();
    QCoro::Task<EditorTrace::Status> load(QUuid id);

    Surroundings& m_surroundings;
    const QString m_projects;
    const std::shared_ptr<ProjectTitles> m_titles;
    const std::shared_ptr<ProjectRepository> m_repository;
    const std::shared_ptr<EditorTrace> m_trace;
    std::shared_ptr<SharedProjectLink> m_shared;
    ProjectDocument m_document; ///< of the project that was read or written last

    CreatorProject m_data;
    qint64 m_revision = 0;
    qint64 m_boardRevision = 0;
    qint64 m_saved = 0; ///< the revision that was written last
    qint64 m_read = 0;  ///< the one with which the project was opened
    bool m_enabled = false;
    bool m_loading = false;
    bool m_writing = false;
    QString m_failure;
    QString m_notice;
    double m_saveDue = 0;    ///< when what was changed is written, in the time of the surroundings
    double m_saveLatest = 0; ///< however much is changed until then
    bool m_saveScheduled = false;
    bool m_secondTryScheduled = false;
    QPromise<void> m_written; ///< ends with the write in progress
};
