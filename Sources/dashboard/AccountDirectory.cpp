/*
 * Describes how accounts are stored as records, checks a directory and words its problems in
 * German. problem() looks at the directory as a whole before it looks at names, so a name is only
 * blamed in a directory that is otherwise usable. Two of the problems, stale and busy, never come
 * from this check; they arise when the file is written.
 */
#include "dashboard/AccountDirectory.h"

using namespace Qt::StringLiterals;

namespace {

// Counts characters through characterCount(), not the units of the QString. Spaces inside a name
// are fine, but not at its ends: "Gast 2" passes, "Gast " doesn't.
bool isName(const QString& text)
{
    const bool hasControl =
        std::any_of(text.begin(), text.end(), [](QChar c) { return c.category() == QChar::Other_Control; });
    const qsizetype length = characterCount(text);
    return length >= 1 && length <= 64 && text == text.trimmed() && !hasControl;
}

} // namespace

const records::Description<LocalAccount>& LocalAccount::description()
{
    static const records::Description<LocalAccount> fields{
        records::field<&LocalAccount::id>("id"),
        records::field<&LocalAccount::name>("name"),
        records::field<&LocalAccount::archived>("archived"),
    };
    return fields;
}

const records::Description<AccountDirectory>& AccountDirectory::description()
{
    static const records::Description<AccountDirectory> fields{
        records::version<&AccountDirectory::version>("version"),
        records::field<&AccountDirectory::active>("active"),
        records::field<&AccountDirectory::users>("users"),
    };
    return fields;
}

std::optional<AccountDirectory::Problem> AccountDirectory::problem() const
{
    QSet<QUuid> ids;
    bool usable = false;
    for (const LocalAccount& user : users) {
        ids.insert(user.id);
        // The active account must be in the list and not archived. An empty list therefore fails
        // as well.
        usable |= user.id == active && !user.archived;
    }
    // A set drops repeated ids, so three users with only two different ids give 2 against 3. The
    // original account has to be present, though it may be archived.
    if (version != newest || !usable || !ids.contains(LocalAccount::original) || ids.size() != users.size())
        return Problem::unavailable;

    QSet<QString> names;
    for (const LocalAccount& user : users) {
        if (!isName(user.name))
            return Problem::invalid;
        // Names that differ only in case count as the same, such as "Gast" and "GAST". Archived
        // accounts keep their names taken too.
        const QString name = composed(lowerCased(user.name));
        if (names.contains(name))
            return Problem::duplicate;
        names.insert(name);
    }
    return std::nullopt;
}

QString sentence(AccountDirectory::Problem problem)
{
    switch (problem) {
    case AccountDirectory::Problem::invalid: return u"Bitte einen Namen mit 1 bis 64 Zeichen eingeben."_s;
    case AccountDirectory::Problem::duplicate: return u"Dieser Name ist bereits vergeben."_s;
    case AccountDirectory::Problem::stale:
        return u"Das Benutzerverzeichnis wurde zwischenzeitlich geändert. Bitte den Editor neu öffnen."_s;
    case AccountDirectory::Problem::busy:
        return u"Das Benutzerverzeichnis wird gerade gespeichert. Bitte erneut versuchen."_s;
    // Leaves the switch for the text below, which is also what the function returns for a value
    // outside the enum.
    case AccountDirectory::Problem::unavailable: break;
    }
    return u"Das Benutzerverzeichnis fehlt, ist beschädigt oder benötigt eine neuere Version. "
           "Bitte das Verzeichnis aus einer Sicherung wiederherstellen oder den Editor aktualisieren."_s;
}
