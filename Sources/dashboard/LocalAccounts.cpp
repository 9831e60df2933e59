/*
 * Keeps the directory of accounts and, for the active one, a workspace and a dashboard that is
 * made on demand. Every change edits a copy of the directory and passes it to adopt, which checks
 * it, writes it and only then takes it over, so a refused change leaves memory as it was.
 * Switching accounts replaces the workspace first and drops the dashboard after it, because the
 * next dashboard is built from the current workspace.
 */
#include "dashboard/LocalAccounts.h"

#include <pwd.h>
#include <unistd.h>

using namespace Qt::StringLiterals;
using Problem = AccountDirectory::Problem;

namespace {

const QString unnamed = u"Mein Profil"_s;

/// As the system's administrator has entered it, or nothing.
QString fullUserName()
{
    // The result is null when the system has no entry for the user. The field may hold further
    // details after commas: "Full Name,Room 3" gives "Full Name".
    const passwd* user = getpwuid(getuid());
    return user ? QString::fromLocal8Bit(user->pw_gecos).section(u',', 0, 0) : QString();
}

/// What there is before anybody has made an account: one, named after the user if possible.
AccountDirectory firstDirectory(const Preferences& preferences)
{
    const QString name = preferences.get<QString>(u"dashboard.profile.name"_s).value_or(fullUserName());
    AccountDirectory directory{.users = {{LocalAccount::original, firstCharacters(name.trimmed(), 64)}}};
    // A name that the directory's own check refuses is replaced by the neutral one, which
    // greetedName and initials treat as no name.
    if (directory.problem())
        directory.users.first().name = unnamed;
    return directory;
}

} // namespace

// The initial directory reads m_preferences, so that member has to stay declared before
// m_directory.
LocalAccounts::LocalAccounts(Surroundings& surroundings, const QString& folder,
                             std::shared_ptr<Preferences> preferences, std::shared_ptr<ProjectRepository> repository,
                             QObject* parent)
    : QObject(parent),
      m_surroundings(surroundings),
      m_folder(folder),
      m_file(folder),
      m_preferences(std::move(preferences)),
      m_repository(std::move(repository)),
      m_directory(firstDirectory(*m_preferences.of(LocalAccount::original)))
{
    const auto stored = m_file.read();
    // Three outcomes: a failed read or a directory with a problem locks the accounts, a missing
    // file leaves the default directory unlocked and unstored, and a valid one replaces the
    // default.
    m_locked = !stored || (*stored && (*stored)->problem());
    m_stored = !m_locked && *stored;
    if (m_stored)
        m_directory = **stored;
    openWorkspace();
}

QString LocalAccounts::name() const
{
    const auto user =
        std::find_if(users().begin(), users().end(), [this](const LocalAccount& user) { return user.id == active(); });
    return user == users().end() ? QString() : user->name;
}

QString LocalAccounts::greetedName() const
{
    // Simplifying first removes leading and doubled spaces, which would otherwise yield an empty
    // first section.
    return name() == unnamed ? QString() : name().simplified().section(u' ', 0, 0);
}

QString LocalAccounts::initials() const
{
    QString letters;
    if (name() != unnamed)
        for (const QString& word : name().simplified().split(u' ', Qt::SkipEmptyParts).mid(0, 2))
            letters += firstCharacters(word, 1);
    return letters.toUpper();
}

DashboardState* LocalAccounts::dashboard()
{
    if (!m_dashboard)
        m_dashboard = std::make_unique<DashboardState>(*m_workspace);
    return m_dashboard.get();
}

void LocalAccounts::resetDashboard()
{
    if (!m_dashboard)
        return;
    // Released before the signal, so a view that asks for the dashboard in response gets a new
    // one. The old one stays alive until control returns to the event loop, and the parent owns it
    // until then.
    DashboardState* const before = m_dashboard.release();
    emit dashboardChanged();
    before->setParent(this);
    before->deleteLater(); // after the views, which go later too
}

void LocalAccounts::openWorkspace()
{
    // The original account uses the base folder itself; another one gets "/Accounts/" and its id
    // below that.
    const QString folder =
        active() == LocalAccount::original ? m_folder : m_folder + u"/Accounts/"_s + uuidText(active());
    m_workspace.emplace(m_surroundings, folder, m_preferences.of(active()), m_repository);
}

QString LocalAccounts::create(const QString& name)
{
    AccountDirectory changed = m_directory;
    changed.users.append({QUuid::createUuid(), name.trimmed()});
    return adopt(changed);
}

QString LocalAccounts::rename(const QUuid& user, const QString& name)
{
    return change(user, [&](LocalAccount& account) { account.name = name.trimmed(); });
}

QString LocalAccounts::select(const QUuid& user)
{
    AccountDirectory changed = m_directory;
    changed.active = user;
    return adopt(changed);
}

QString LocalAccounts::setArchived(const QUuid& user, bool archived)
{
    return change(user, [archived](LocalAccount& account) { account.archived = archived; });
}

QString LocalAccounts::change(const QUuid& user, const std::function<void(LocalAccount&)>& edit)
{
    AccountDirectory changed = m_directory;
    const auto account = std::find_if(changed.users.begin(), changed.users.end(),
                                      [&](const LocalAccount& account) { return account.id == user; });
    // An unknown id is refused before the edit runs.
    if (account == changed.users.end())
        return sentence(Problem::unavailable);
    edit(*account);
    return adopt(changed);
}

QString LocalAccounts::adopt(const AccountDirectory& changed)
{
    if (m_locked)
        return sentence(Problem::unavailable);
    if (const auto problem = changed.problem())
        return sentence(*problem);
    // The second argument is the directory last known to be in the file, or nothing when none has
    // been stored.
    const auto written = m_file.write(changed, m_stored ? std::optional(m_directory) : std::nullopt);
    if (!written)
        return sentence(written.error());

    // Set even when nothing differs: the default directory may have just received its first file.
    m_stored = true;
    if (changed == m_directory)
        return {};
    // Compared before m_directory is replaced, since active() reads from it.
    const bool switched = changed.active != active();
    m_directory = changed;
    if (switched) {
        openWorkspace();
        resetDashboard();
    }
    // Comes last, so listeners find the new account's workspace already open.
    emit directoryChanged();
    return {};
}
