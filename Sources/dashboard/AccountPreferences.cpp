#include "dashboard/AccountPreferences.h"

#include "dashboard/AccountDirectory.h"
#include "model/DocumentExit.h"
#include "platform/Places.h"

#include <QCoroFuture>

AccountPreferences::AccountPreferences(std::shared_ptr<Preferences> first)
{
    add(LocalAccount::original, std::move(first));
    DocumentExit::shared().add(m_document, {[this] { return unsaved(); }, [this] { return write(); }});
}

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
        m_abandoned = false;
        emit problemChanged();
    });
    m_opened.emplace(account, std::move(preferences));
}

QString AccountPreferences::problem() const
{
    for (const auto& [account, preferences] : m_opened)
        if (const auto problem = preferences->problem())
            return sentence(*problem);
    return {};
}

bool AccountPreferences::unsaved() const
{
    return !m_abandoned && std::any_of(m_opened.begin(), m_opened.end(), [](const auto& each) { return each.second->unsaved(); });
}

QCoro::Task<bool> AccountPreferences::write()
{
    std::vector<QFuture<FileResult<void>>> all;
    for (const auto& [account, preferences] : m_opened)
        all.push_back(preferences->write());
    bool written = true;
    for (const auto& each : all) {
        const FileResult<void> result = co_await each;
        written = written && result;
    }
    co_return written;
}
