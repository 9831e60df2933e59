/*
 * Reads and writes one JSON file for each kind of dashboard, checking the roster in both
 * directions. A write goes ahead only if the file still says what the writer last saw; the
 * comparison and the writing happen under one lock, so that others who take the lock can't come
 * between them.
 */
#include "groups/DashboardRosterStore.h"

#include "platform/PatientLock.h"

namespace {

// 16 * 2^20 = 16,777,216 bytes.
constexpr qint64 largest = 16 << 20; // in bytes, for reading and writing

constexpr std::chrono::seconds patience(2); // with who else writes now

} // namespace

FileResult<DashboardRoster> DashboardRosterStore::read(DashboardKind kind) const
{
    if (kind == DashboardKind::personal)
        return tl::unexpected(FileProblem::denied);
    const auto bytes = readFile(file(kind), largest);
    // Only a missing file counts as empty. Other failures are passed on, so that an unreadable
    // roster isn't taken for an empty one and replaced.
    if (!bytes && bytes.error() == FileProblem::missing)
        return DashboardRoster::empty(kind);
    if (!bytes)
        return tl::unexpected(bytes.error());
    auto roster = records::read<DashboardRoster>(std::string_view(*bytes));
    if (!roster)
        return tl::unexpected(problemOf(roster.error()));
    if (!roster->valid(kind))
        return tl::unexpected(FileProblem::damaged);
    return std::move(*roster);
}

tl::expected<void, DashboardRosterStore::Problem>
DashboardRosterStore::write(const DashboardRoster& roster, const DashboardRoster& replacing, DashboardKind kind) const
{
    const auto document = records::write(roster, {}, records::Order::declared);
    if (kind == DashboardKind::personal || !roster.valid(kind) || !document)
        return tl::unexpected(FileProblem::failed);
    if (qint64(document->size()) > largest)
        return tl::unexpected(FileProblem::tooLarge); // nobody could read it again
    // The lock file lies in this folder, so the folder has to come first.
    if (const auto made = makeFolder(m_folder); !made)
        return tl::unexpected(made.error());
    const auto lock =
        waitForLock(m_folder + QStringLiteral("/.") + records::textOf(kind) + QStringLiteral(".json.lock"), patience);
    if (!lock)
        return tl::unexpected(lock.error());

    // Read only once the lock is held: an earlier reading could be out of date by the time of
    // writing.
    const auto current = read(kind);
    if (!current)
        return tl::unexpected(current.error());
    if (*current != replacing)
        return tl::unexpected(DashboardRosterConflict{*current});
    if (const auto written = writeFile(file(kind), QByteArray::fromStdString(*document)); !written)
        return tl::unexpected(written.error());
    return {};
}
