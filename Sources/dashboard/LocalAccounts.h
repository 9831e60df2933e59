#pragma once

#include "dashboard/AccountFile.h"
#include "dashboard/AccountPreferences.h"
#include "dashboard/DashboardState.h"

/// Who uses the studio on this computer, and the workspace and dashboard of the one who does now.
class LocalAccounts : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QList<LocalAccount> users READ users NOTIFY directoryChanged)
    Q_PROPERTY(QUuid active READ active NOTIFY directoryChanged)
    Q_PROPERTY(QString name READ name NOTIFY directoryChanged)
    Q_PROPERTY(QString greetedName READ greetedName NOTIFY directoryChanged)
    Q_PROPERTY(QString initials READ initials NOTIFY directoryChanged)
    Q_PROPERTY(bool locked READ locked CONSTANT)
    Q_PROPERTY(DashboardState* dashboard READ dashboard NOTIFY dashboardChanged)
    Q_PROPERTY(AccountPreferences* preferences READ preferences CONSTANT)

public:
    /// The first account has the folder itself and these preferences; the others have their own.
    LocalAccounts(Surroundings& surroundings, const QString& folder, std::shared_ptr<Preferences> preferences,
                  std::shared_ptr<ProjectRepository> repository, QObject* parent = nullptr);

    const QList<LocalAccount>& users() const { return m_directory.users; }
    const QUuid& active() const { return m_directory.active; }
    QString name() const;
    /// The active user's first name; empty when nobody has named the account.
    QString greetedName() const;
    /// Of the active user's first two names.
    QString initials() const;
    /// The stored accounts can't be used. They are left as they are, and nothing about accounts can be changed.
    bool locked() const { return m_locked; }

    const AccountWorkspace& activeWorkspace() const { return *m_workspace; }
    /// The same one until another account is active or it is reset.
    DashboardState* dashboard();
    void resetDashboard();
    AccountPreferences* preferences() { return &m_preferences; }

    // Each gives the sentence that tells why it was refused; nothing has changed then. It is empty when all went well.
    Q_INVOKABLE QString create(const QString& name);
    Q_INVOKABLE QString rename(const QUuid& user, const QString& name);
    Q_INVOKABLE QString select(const QUuid& user);
    Q_INVOKABLE QString archive(const QUuid& user) { return setArchived(user, true); }
    Q_INVOKABLE QString restore(const QUuid& user) { return setArchived(user, false); }

signals:
    void directoryChanged();
    void dashboardChanged();

private:
    QString setArchived(const QUuid& user, bool archived);
    QString change(const QUuid& user, const std::function<void(LocalAccount&)>& edit);
    QString adopt(const AccountDirectory& changed);
    void openWorkspace();

    Surroundings& m_surroundings;
    const QString m_folder;
    const AccountFile m_file;
    AccountPreferences m_preferences;
    const std::shared_ptr<ProjectRepository> m_repository;

    AccountDirectory m_directory;
    bool m_stored = false; ///< whether the directory has a file yet
    bool m_locked = false;
    std::optional<AccountWorkspace> m_workspace;
    std::unique_ptr<DashboardState> m_dashboard;
};
