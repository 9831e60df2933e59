/*
 * Keeps journeys as files in the working directory, where one service at a time may work. The lock
 * has to come first, since taking it also clears away half-written files, which another service
 * might still be saving. Reads and saves share one size limit, and a save fills a temporary file
 * that then takes the journey's place by a rename.
 */
#include "realtime/Storage.h"

#include "realtime/catalog/Lesson.h"
#include "realtime/Digest.h"
#include "realtime/Streams.h"
#include "realtime/Uuid.h"

#include <cstdio>
#include <dirent.h>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>

namespace storage {

namespace {

// Saving refuses what reading would refuse later.
constexpr std::size_t largest_journey = 65'536;

std::error_code write_new(const std::string& path, std::string_view bytes)
{
    // O_EXCL fails on a name that exists, so no file is written over.
    const streams::Descriptor file(::open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600));
    if (file < 0)
        return streams::last_error();
    if (const auto error = streams::write_all(file, bytes))
        return error;
    // The bytes must be on the disk before the caller renames the file, or a crash could leave an
    // incomplete journey under the final name.
    return ::fsync(file) == 0 ? std::error_code() : streams::last_error();
}

/// Removes what a service left that was killed while it saved: files with nothing but an identity as their name.
void remove_leftovers()
{
    DIR* directory = ::opendir(".");
    if (!directory)
        return;
    while (const dirent* entry = ::readdir(directory))
        if (Uuid::is_text(entry->d_name))
            ::unlink(entry->d_name); // leaves folders alone
    ::closedir(directory);
}

} // namespace

std::error_code lock()
{
    struct stat directory;
    if (::stat(".", &directory) != 0)
        return streams::last_error();
    // A single bit for group or others is enough to refuse: 0750 fails, 0700 passes.
    if (directory.st_mode & (S_IRWXG | S_IRWXO))
        return std::make_error_code(std::errc::permission_denied);
    // Without O_CLOEXEC, a program started from here would inherit the file and could hold the
    // lock beyond this process.
    const int file = ::open("host.lock", O_WRONLY | O_CREAT | O_CLOEXEC, 0600);
    if (file < 0)
        return streams::last_error();
    // The file stays open: the lock ends with the process.
    if (::flock(file, LOCK_EX | LOCK_NB) != 0)
        return streams::last_error();
    remove_leftovers();
    return {};
}

// A digest stands in for the lesson's text, so its length and slashes don't reach the path. Slot 3
// of the fraction lesson gives "fraction-journey-v1-3.json".
JourneyFile::JourneyFile(std::uint8_t slot, std::string_view lesson)
    : m_path(lesson == catalog::fraction_lesson ? "fraction-journey-v1-" + std::to_string(slot) + ".json"
                                                : "journey-v1-" + std::to_string(slot) + "-" + sha256(lesson) + ".json")
{
}

tl::expected<std::optional<std::string>, std::error_code> JourneyFile::read_bytes() const
{
    const streams::Descriptor file(::open(m_path.c_str(), O_RDONLY | O_CLOEXEC));
    if (file < 0 && errno == ENOENT)
        return std::nullopt;
    if (file < 0)
        return tl::unexpected(streams::last_error());
    // One byte more than allowed shows that a file is too large, where a cut at the limit would
    // pass for a whole journey.
    auto bytes = streams::read_all(file, largest_journey + 1);
    if (!bytes)
        return tl::unexpected(bytes.error());
    if (bytes->size() > largest_journey)
        return tl::unexpected(std::make_error_code(std::errc::file_too_large));
    return std::move(*bytes);
}

std::error_code JourneyFile::save_bytes(std::string_view bytes) const
{
    if (bytes.size() > largest_journey)
        return std::make_error_code(std::errc::file_too_large);
    const std::string temporary = Uuid::random().text();
    std::error_code error = write_new(temporary, bytes);
    if (!error && std::rename(temporary.c_str(), m_path.c_str()) != 0)
        error = streams::last_error();
    if (error)
        ::unlink(temporary.c_str());
    return error;
}

} // namespace storage
