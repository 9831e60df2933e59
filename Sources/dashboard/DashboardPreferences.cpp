/*
 * Keeps the user's layouts of all pages as one document under a single key of the account's
 * preferences. items() looks up one page, while change() reads the document, alters one page and
 * writes the whole back. Both of() and change() hand joined() to the preferences, which merges
 * three states of the document.
 */
#include "dashboard/DashboardPreferences.h"

#include "platform/Joined.h"
#include "platform/Preferences.h"

namespace {

QByteArray joined(const QByteArray& before, const QByteArray& here, const QByteArray& there)
{
    auto all = DashboardPreferences::read(there);
    if (!all)
        return there; // a later release may have written it
    // Unreadable bytes in `before` or `here` count as no layouts; the version stays that of
    // `there`.
    all->layouts = joinedMap(DashboardPreferences::decode(before).layouts, DashboardPreferences::decode(here).layouts,
                             all->layouts);
    return all->encoded();
}

} // namespace

const records::Description<DashboardPreferences>& DashboardPreferences::description()
{
    static const records::Description<DashboardPreferences> fields{
        records::version<&DashboardPreferences::version>("version"),
        records::field<&DashboardPreferences::layouts>("layouts"),
    };
    return fields;
}

std::optional<DashboardPreferences> DashboardPreferences::read(const QByteArray& document)
{
    // Having stored nothing is no failure, so change() puts nothing aside for it.
    if (document.isEmpty())
        return DashboardPreferences();
    auto preferences = records::read<DashboardPreferences>(std::string_view(document));
    return preferences ? std::optional(std::move(*preferences)) : std::nullopt;
}

QByteArray DashboardPreferences::encoded() const { return QByteArray::fromStdString(records::write(*this).value()); }

DashboardPreferences DashboardPreferences::of(Preferences& account)
{
    return decode(account.get(key(), joined).value_or(QByteArray()));
}

QList<DashboardLayout::Item> DashboardPreferences::items(const DashboardLayout& page) const
{
    const auto stored = layouts.find(page.key());
    // From an empty list ordered() makes the page's defaults.
    return page.ordered(stored == layouts.end() ? QList<DashboardLayout::Item>() : stored->second);
}

void DashboardPreferences::set(const QList<DashboardLayout::Item>& items, const DashboardLayout& page)
{
    // ordered() would turn an empty list into today's defaults and store those. Without an entry,
    // items() works them out anew at each call.
    if (items.isEmpty())
        layouts.erase(page.key());
    else
        layouts[page.key()] = page.ordered(items);
}

void DashboardPreferences::change(Preferences& account, const DashboardLayout& page,
                                  const QList<DashboardLayout::Item>& items)
{
    const QByteArray stored = account.get<QByteArray>(key()).value_or(QByteArray());
    auto layouts = read(stored);
    if (!layouts) {
        // The bytes get a second key because the last line here replaces those under the first.
        account.set(key() + QStringLiteral(".unread"), stored);
        layouts.emplace();
    }
    layouts->set(items, page);
    account.set(key(), layouts->encoded(), joined);
}
