#pragma once

#include "dashboard/AccountWorkspace.h"
#include "dashboard/WorkspacePreferences.h"

#include <QProperty>

/// What the dashboard of one account shows, and what its user does there.
class DashboardState : public QObject
{
    Q_OBJECT
    Q_PROPERTY(Page page READ page WRITE setPage NOTIFY pageChanged)
    Q_PROPERTY(bool settingsPresented READ settingsPresented WRITE setSettingsPresented NOTIFY settingsPresentedChanged)
    Q_PROPERTY(QList<DashboardProject> projects READ projects NOTIFY indexChanged)
    Q_PROPERTY(int unreadable READ unreadable NOTIFY indexChanged)
    Q_PROPERTY(int newer READ newer NOTIFY indexChanged)
    Q_PROPERTY(DashboardProject featured READ featured NOTIFY featuredChanged)
    Q_PROPERTY(int imageRevision READ imageRevision NOTIFY imageRevisionChanged)
    Q_PROPERTY(QImage avatar READ avatar NOTIFY avatarChanged)
    Q_PROPERTY(bool hasAvatar READ hasAvatar NOTIFY avatarChanged)
    Q_PROPERTY(bool loading READ loading NOTIFY loadingChanged)
    Q_PROPERTY(bool loaded READ loaded WRITE setLoaded NOTIFY loadedChanged)
    Q_PROPERTY(LearningSession* learning READ learning CONSTANT)
    Q_PROPERTY(LearningCollection* tasks READ tasks CONSTANT) ///< that the user has written to practise
    Q_PROPERTY(bool practicePresented READ practicePresented WRITE setPracticePresented NOTIFY practicePresentedChanged)
    Q_PROPERTY(QString error READ error WRITE setError NOTIFY errorChanged)

public:
    enum class Page { home, projects, analytics, groups };
    Q_ENUM(Page)
    static QString title(Page page, DashboardKind kind);
    static QString settingsTitle(Page page);
    /// The pages that a personal start leaves visible.
    static QList<Page> availablePages(DashboardKind kind, const PersonalStart& start);

    explicit DashboardState(AccountWorkspace workspace, DashboardKind kind = WorkspacePreferences::kind,
                            QObject* parent = nullptr);
    ~DashboardState() override;

    const AccountWorkspace& workspace() const { return m_workspace; }
    DashboardKind kind() const { return m_kind; }

    Page page() const { return m_page; }
    void setPage(Page page) { m_page = page; }
    void restoreVisiblePage(const QList<Page>& pages);

    bool settingsPresented() const { return m_settingsPresented; }
    void setSettingsPresented(bool presented) { m_settingsPresented = presented; }

    const DashboardIndex& index() const { return m_index.value(); }
    const QList<DashboardProject>& projects() const { return index().projects; }
    int unreadable() const { return index().unreadable(); }
    int newer() const { return index().newer; } ///< unreadable only for this release
    /// Reads the projects again. What goes wrong is told by `error`.
    QCoro::Task<> refresh();
    bool loaded() const { return m_loaded; } ///< the projects have been read
    void setLoaded(bool loaded) { m_loaded = loaded; }

    /// The project that was opened, made or picked last, else the one changed last. Without projects its id is null. One
    /// that has just been opened stands out from the next refresh on.
    DashboardProject featured() const { return m_featured; }
    Q_INVOKABLE void setFocused(const QUuid& project);

    using Enter = std::function<void(std::shared_ptr<ProjectSession>)>;
    /// Opens a project, or begins a new one, and hands it over. Nothing happens while another is being opened.
    void editor(const std::optional<QUuid>& project, StudioMode mode, Enter enter);
    bool loading() const { return m_loading; } ///< a project is being opened

    QImage avatar() const { return m_avatar; }
    bool hasAvatar() const { return !avatar().isNull(); }
    QCoro::Task<> loadAvatar();
    QCoro::Task<ProjectResult<void>> removeAvatar();
    /// Takes a picture as the cover of a project, or else as the picture of the account.
    QCoro::Task<ProjectResult<void>> importPhoto(QUrl picture, std::optional<QUuid> project);
    /// Shows one of the studio's covers for a project, or else the project's own.
    QCoro::Task<ProjectResult<void>> applyCover(std::optional<DashboardCover> cover, QUuid project);
    /// Rises when a picture has changed under its old address.
    int imageRevision() const { return m_imageRevision; }

    LearningSession* learning() const { return m_workspace.learning.get(); }
    LearningCollection* tasks() const { return m_workspace.tasks.get(); }
    bool practicePresented() const { return m_practicePresented; } ///< the user practises in front of the dashboard
    void setPracticePresented(bool presented) { m_practicePresented = presented; }

    DashboardStudy study(DashboardKind kind) const;
    void setStudy(DashboardStudy study, DashboardKind kind);

    /// Whether nothing of the account's user is there yet. False until the projects have been read.
    Q_INVOKABLE bool needsFirstVisit() const;
    /// Keeps the start that a newcomer has chosen. Gives the sentence that tells why it failed, if it did.
    QString finishFirstVisit(const PersonalStart& start);

    QString error() const { return m_error; } ///< of the last failed action, until it was read
    void setError(const QString& error) { m_error = error; }

signals:
    void pageChanged();
    void settingsPresentedChanged();
    void indexChanged();
    void featuredChanged();
    void imageRevisionChanged();
    void avatarChanged();
    void loadingChanged();
    void loadedChanged();
    void errorChanged();
    void practicePresentedChanged();
    void studyChanged();

private:
    void updateFeatured();
    QByteArray storedStudies() const;
    QCoro::Task<> open(std::shared_ptr<ProjectSession> session, QUuid project, Enter enter);

    const AccountWorkspace m_workspace;
    const DashboardKind m_kind;
    std::stop_source m_ending; ///< whoever reads for this dashboard can stop then
    QUuid m_focused;
    DashboardStudySelection m_studies;

    // Each gives its signal when it changes, and only then.
    Q_OBJECT_BINDABLE_PROPERTY(DashboardState, Page, m_page, &DashboardState::pageChanged)
    Q_OBJECT_BINDABLE_PROPERTY(DashboardState, bool, m_settingsPresented, &DashboardState::settingsPresentedChanged)
    Q_OBJECT_BINDABLE_PROPERTY(DashboardState, DashboardIndex, m_index, &DashboardState::indexChanged)
    Q_OBJECT_BINDABLE_PROPERTY(DashboardState, DashboardProject, m_featured, &DashboardState::featuredChanged)
    Q_OBJECT_BINDABLE_PROPERTY(DashboardState, int, m_imageRevision, &DashboardState::imageRevisionChanged)
    Q_OBJECT_BINDABLE_PROPERTY(DashboardState, QImage, m_avatar, &DashboardState::avatarChanged)
    Q_OBJECT_BINDABLE_PROPERTY(DashboardState, bool, m_loading, &DashboardState::loadingChanged)
    Q_OBJECT_BINDABLE_PROPERTY(DashboardState, bool, m_loaded, &DashboardState::loadedChanged)
    Q_OBJECT_BINDABLE_PROPERTY(DashboardState, QString, m_error, &DashboardState::errorChanged)
    Q_OBJECT_BINDABLE_PROPERTY(DashboardState, bool, m_practicePresented, &DashboardState::practicePresentedChanged)
};
