/*
 * Reads the account directory from its file and replaces it without losing what another studio
 * wrote. A missing file counts as a fresh start only if no account folders lie beside it. write()
 * takes a lock, reads again and compares with what its caller saw before it writes.
 */
#include "dashboard/AccountFile.h"

#include <QDir>

using namespace Qt::StringLiterals;
using Problem = AccountDirectory::Problem;

namespace {

// Turns either kind of problem into the one failure type, which also lets both branches of a
// conditional return share a type.
tl::unexpected<AccountFailure> failed(AccountFailure failure) { return tl::unexpected(failure); }

} // namespace

QString sentence(const AccountFailure& failure)
{
    return std::visit([](auto problem) { return sentence(problem); }, failure);
}

AccountResult<std::optional<AccountDirectory>> AccountFile::read() const
{
    const auto bytes = readFile(m_folder + u"/accounts-v1.json"_s);
    if (bytes) {
        auto accounts = records::read<AccountDirectory>(std::string_view(*bytes));
        if (!accounts)
            return failed(Problem::unavailable);
        return std::move(*accounts);
    }
    // Only a missing file may pass as "no accounts yet"; any other error is reported.
    if (bytes.error() != FileProblem::missing)
        return failed(bytes.error());

    // Where accounts have folders, their file is lost. A new one would hide them all.
    const QDir accounts(m_folder + u"/Accounts"_s);
    // A folder that can't be read would list as empty and look as if there were no accounts.
    if (accounts.exists() && !accounts.isReadable())
        return failed(FileProblem::denied);
    const QStringList folders = accounts.entryList(QDir::AllEntries | QDir::Hidden);
    // Any entry named by an account id is enough; other names are ignored.
    const bool lost =
        std::any_of(folders.begin(), folders.end(), [](const QString& name) { return !uuidFromText(name).isNull(); });
    if (lost)
        return failed(Problem::unavailable);
    return std::nullopt;
}

AccountResult<void> AccountFile::write(const AccountDirectory& accounts,
                                       const std::optional<AccountDirectory>& seen) const
{
    // The lock file lies in this folder, so the folder must exist first.
    if (const auto made = makeFolder(m_folder); !made)
        return failed(made.error());
    // Held in a local until the function returns, so reading, comparing and writing happen under
    // one lock.
    const auto lock = FileLock::take(m_folder + u"/.accounts-v1.lock"_s);
    if (!lock)
        return lock.error() == FileProblem::busy ? failed(Problem::busy) : failed(lock.error());

    const auto stored = read();
    if (!stored)
        return failed(stored.error());
    // For the first write both sides are empty and match. If another studio has made the file
    // meanwhile, `seen` is still empty and the answer is stale.
    if (*stored != seen)
        return failed(Problem::stale);

    const std::string bytes = records::write(accounts).value();
    if (const auto written = writeFile(m_folder + u"/accounts-v1.json"_s, bytes); !written)
        return failed(written.error());
    return {};
}
