/*
 * Opens the preferences of accounts on demand, keeps them open and sums up their state for the
 * user and for the end of the program. Each one reports through add(), which passes problems and
 * damaged files on. DocumentExit gets two callbacks, one that asks for unsaved work and one that
 * writes it, registered from the constructor until the destructor.
 */
#include "dashboard/AccountPreferences.h"

#include "dashboard/AccountDirectory.h"
#include "model/DocumentExit.h"
#include "platform/Places.h"

#include <QCoroFuture>

#include <QDir>

using namespace Qt::StringLiterals;

AccountPreferences::AccountPreferences(std::shared_ptr<Preferences> first)
{
    // Entered under the original account, so of() hands out this very object for it and opens no
    // second one.
    add(LocalAccount::original, std::move(first));
    DocumentExit::shared().add(m_document, {[this] { return unsaved(); }, [this] { return write(); }, true});
}

// The callbacks hold `this` and must not outlive it.
AccountPreferences::~AccountPreferences() { DocumentExit::shared().remove(m_document); }

std::shared_ptr<Preferences> AccountPreferences::of(const QUuid& account)
{
    if (!m_opened.contains(account)) {
        const QString name = places::identifier() + QStringLiteral(".account.") + uuidText(account);
        add(account, std::make_shared<Preferences>(places::preferences(name)));
    }
    return m_opened.at(account);
}

void AccountPreferences::add(const QUuid& account, std::shared_ptr<Preferences> preferences)
{
    connect(preferences.get(), &Preferences::problemChanged, this, [this] {
        // The user agreed to lose work under the earlier problem; a changed one needs a new
        // answer.
        m_abandoned = false;
        emit problemChanged();
    });
    // Holds a plain pointer: a shared one inside the object's own connection would keep the object
    // alive for good.
    const auto tellDamage = [this, opened = preferences.get()] { setDamaged(opened->damaged()); };
    connect(preferences.get(), &Preferences::damageFound, this, tellDamage);
    // Damage found before the connection was made sent its signal to nobody, so it is asked for
    // here.
    if (!preferences->damaged().isEmpty())
        tellDamage();
    m_opened.emplace(account, std::move(preferences));
}

QString AccountPreferences::problem() const
{
    // With several problems, the one of the lowest account id is told, as the map is sorted by id.
    for (const auto& [account, preferences] : m_opened)
        if (const auto problem = preferences->problem())
            return sentence(*problem);
    return {};
}

QString AccountPreferences::notice() const
{
    const QString reason = problem();
    if (reason.isEmpty())
        return {};
    // One unreadable account is enough for the graver sentence.
    const bool readable =
        std::all_of(m_opened.begin(), m_opened.end(), [](const auto& each) { return each.second->readable(); });
    const QString state = readable ? u"Deine letzten Änderungen sind noch nicht gesichert."_s
                                   : u"Deine Listen, Notizen und Einstellungen sind gerade nicht lesbar."_s;
    return u"%1 %2 Tavvel versucht es weiter."_s.arg(state, reason);
}

void AccountPreferences::setDamaged(const QString& file)
{
    // The slash keeps a folder such as /home/user2 from matching /home/user. With that home,
    // /home/user/a.ini is shown as ~/a.ini.
    const QString home = QDir::homePath() + u'/';
    const QString shown = file.startsWith(home) ? u"~/"_s + file.mid(home.size()) : file;
    // Stores the new path and compares it with the old one, so the same file is not announced
    // twice.
    if (std::exchange(m_damaged, shown) != shown)
        emit damagedChanged();
}

bool AccountPreferences::unsaved() const
{
    return !m_abandoned
           && std::any_of(m_opened.begin(), m_opened.end(), [](const auto& each) { return each.second->unsaved(); });
}

QCoro::Task<bool> AccountPreferences::write()
{
    // QCoro tasks start when they are called, so all accounts are written side by side and only
    // then waited for.
    std::vector<QCoro::Task<bool>> all;
    for (const auto& [account, preferences] : m_opened)
        all.push_back(preferences->write());
    bool written = true;
    for (const auto& each : all) {
        // Awaited on its own line, because `written && co_await each` would stop waiting after the
        // first failure.
        const bool whole = co_await each;
        written = written && whole;
    }
    co_return written;
}
