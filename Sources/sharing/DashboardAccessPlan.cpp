/*
 * Keeps the recipients of a project's plan, the rules for their addresses and the texts shown for
 * them. `add` brings an address into its normal form before it checks it, and the other methods
 * compare addresses exactly, so they have to be given that form. `isValid` applies the same rules
 * to a whole plan, which may have been filled without `add`.
 */
#include "sharing/DashboardAccessPlan.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;
using Problem = DashboardAccessPlan::Problem;

namespace {

// Expects lower case: the pattern has no capitals, so an address has to be lowered first, as `add`
// does.
bool isAddress(const QString& text)
{
    // The name neither starts nor ends with a dot. The domain needs at least one dot, and each
    // label before the last has 1 to 63 characters (1 + 61 + 1) with no hyphen at either end.
    static const QRegularExpression address(QRegularExpression::anchoredPattern(
        u"[a-z0-9_+'%-](?:[a-z0-9_+'%.\\-]*[a-z0-9_+'%-])?@(?:[a-z0-9](?:[a-z0-9\\-]{0,61}[a-z0-9])?\\.)+[a-z]{2,63}"_s));
    constexpr qsizetype longest = 254, longestName = 64; // in bytes
    // The pattern alone would let dots follow each other within the name, hence the separate test
    // for "..".
    return text.toUtf8().size() <= longest && !text.contains(".."_L1)
           && text.section(u'@', 0, 0).toUtf8().size() <= longestName && address.match(text).hasMatch();
}

} // namespace

QString title(DashboardAccessPlan::Role role)
{
    return role == DashboardAccessPlan::Role::view ? u"Ansehen"_s : u"Bearbeiten"_s;
}

QString sentence(Problem problem)
{
    switch (problem) {
    case Problem::invalidEmail: return u"Gib eine gültige E-Mail-Adresse ein."_s;
    case Problem::duplicate: return u"Diese Adresse ist bereits vorgemerkt."_s;
    case Problem::unreadable: return u"Der gespeicherte Freigabeplan konnte nicht gelesen werden."_s;
    case Problem::newer: return u"Für den gespeicherten Freigabeplan ist eine neuere Version von Tavvel nötig."_s;
    case Problem::stale: break;
    }
    // Reached by `stale`, which leaves the switch with `break`, so the function returns a text on
    // every path.
    return u"Der Freigabeplan wurde geändert. Lade ihn neu und prüfe die Empfänger."_s;
}

const records::Description<DashboardAccessPlan::Recipient>& DashboardAccessPlan::Recipient::description()
{
    static const records::Description<Recipient> fields{
        records::field<&Recipient::email>("email"),
        records::field<&Recipient::role>("role"),
        records::field<&Recipient::allowDownload>("allowDownload"),
    };
    return fields;
}

const records::Description<DashboardAccessPlan>& DashboardAccessPlan::description()
{
    static const records::Description<DashboardAccessPlan> fields{
        records::version<&DashboardAccessPlan::schemaVersion>("schemaVersion"),
        records::field<&DashboardAccessPlan::projectID>("projectID"),
        records::field<&DashboardAccessPlan::recipients>("recipients"),
    };
    return fields;
}

QString DashboardAccessPlan::Recipient::initials() const
{
    static const QRegularExpression end(u"[@+]"_s);
    static const QRegularExpression notInNames(u"[^\\p{L}\\p{M}\\p{N}]+"_s);
    QString letters;
    // Takes what precedes the first "@" or "+", splits it at everything but letters, marks and
    // digits, and keeps two parts: "anna.berg+quiz" gives "anna" and "berg", so "AB". A name such
    // as "_" has no parts and gives "?".
    for (const QString& part : email.section(end, 0, 0).split(notInNames, Qt::SkipEmptyParts).mid(0, 2))
        letters += firstCharacters(part, 1);
    return letters.isEmpty() ? u"?"_s : letters.toUpper();
}

tl::expected<void, Problem> DashboardAccessPlan::add(const QString& address, Role role, bool allowDownload)
{
    // Trimmed and lowered before both checks, so that the same address in other capitals is found
    // as a duplicate.
    const QString email = lowerCased(address.trimmed());
    if (!isAddress(email))
        return tl::unexpected(Problem::invalidEmail);
    if (std::any_of(recipients.begin(), recipients.end(), [&](const Recipient& other) { return other.email == email; }))
        return tl::unexpected(Problem::duplicate);
    recipients.append({email, role, allowDownload});
    return {};
}

void DashboardAccessPlan::change(const QString& email, std::optional<Role> role, std::optional<bool> allowDownload)
{
    for (Recipient& recipient : recipients)
        if (recipient.email == email) {
            // What isn't given keeps its present value.
            recipient.role = role.value_or(recipient.role);
            recipient.allowDownload = allowDownload.value_or(recipient.allowDownload);
        }
}

void DashboardAccessPlan::remove(const QString& email)
{
    recipients.removeIf([&](const Recipient& recipient) { return recipient.email == email; });
}

bool DashboardAccessPlan::isValid() const
{
    // The set drops repeated addresses: three recipients with two different addresses leave 2
    // against 3, and the plan is invalid. An empty plan passes.
    QSet<QString> known;
    for (const Recipient& recipient : recipients) {
        if (!isAddress(recipient.email))
            return false;
        known.insert(recipient.email);
    }
    return schemaVersion == newest && known.size() == recipients.size();
}
