#include "offline/OfflineQuizKeychain.h"

#include "platform/Crypto.h"
#include "platform/Keyring.h"
#include "platform/PatientLock.h"

// Each account has a file. It holds the key, or nothing when the key lies in the keyring. So a day on which the keyring
// doesn't run gives no account a second key, with which neither set of its files could be opened on the next.

namespace {

constexpr auto unavailable = OfflineQuizError::keyUnavailable;

/// In the keyring.
QString nameOf(const QUuid& account) { return QStringLiteral("offline/") + uuidText(account); }

QString fileOf(const QString& folder, const QUuid& account) { return folder + u'/' + uuidText(account); }

constexpr std::chrono::minutes patience(1); // with others who make a key now: one may be waiting for a password

} // namespace

OfflineResult<QByteArray> OfflineQuizKeychain::key(const QUuid& account, bool create)
{
    Key key = find(account);
    if (key && !*key && create) {
        const auto folder = makeFolder(m_folder);
        const auto others =
            folder ? waitForLock(m_folder + QStringLiteral("/lock"), patience) : tl::unexpected(folder.error());
        if (!others)
            return refused(others.error());
        key = find(account);
        if (key && !*key) {
            if (const auto made = make(account); !made)
                return refused(made.error());
            key = find(account);
        }
    }
    if (!key || !*key || (*key)->size() != length)
        return refused(unavailable);
    return std::move(**key);
}

/// Nothing where the account has no key yet.
OfflineQuizKeychain::Key OfflineQuizKeychain::find(const QUuid& account) const
{
    const auto file = readFile(fileOf(m_folder, account), length, Links::refused);
    if (file && !file->isEmpty())
        return *file;
    if (!file && file.error() != FileProblem::missing)
        return tl::unexpected(unavailable);
    auto kept = Keyring::find(nameOf(account));
    if (kept)
        return std::move(*kept);
    if (!file && kept.error() == Keyring::Problem::absent)
        return std::nullopt; // without a file there never was a key
    return tl::unexpected(unavailable);
}

OfflineResult<void> OfflineQuizKeychain::make(const QUuid& account) const
{
    QByteArray key(length, Qt::Uninitialized);
    if (RAND_priv_bytes(reinterpret_cast<uchar*>(key.data()), int(length)) != 1)
        return refused(unavailable);
    const auto kept = Keyring::keep(nameOf(account), QStringLiteral("Tavvel: Offline-Inhalte"), key);
    if (!kept && kept.error() != Keyring::Problem::absent)
        return refused(unavailable);
    if (const auto written = writeFile(fileOf(m_folder, account), kept ? QByteArray() : key, 0600); !written)
        return refused(written.error());
    return {};
}
