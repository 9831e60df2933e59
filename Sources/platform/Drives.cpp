#include "platform/Drives.h"

#include <QFile>

#include <filesystem>
#include <mutex>
#include <set>

#include <fcntl.h>
#include <sys/stat.h>

namespace {

/// The drives that were seen, by the places where they are mounted: those that come back may have another number.
struct SeenDrives {
    std::mutex mutex;
    std::set<std::filesystem::path> places;
};

bool isMounted(const std::filesystem::path& place)
{
    struct statx status;
    return statx(AT_FDCWD, place.c_str(), AT_STATX_DONT_SYNC, 0, &status) == 0
           && (status.stx_attributes & STATX_ATTR_MOUNT_ROOT) != 0;
}

} // namespace

bool isAway(const QString& path)
{
    static SeenDrives& seen = *new SeenDrives; // a thread that a drive holds up may outlive all else
    // Following the path comes first, for that makes some systems mount the drive.
    std::error_code unknown;
    auto place = std::filesystem::weakly_canonical(QFile::encodeName(path).toStdString(), unknown);
    for (; !place.empty(); place = place.parent_path()) {
        const bool mounted = isMounted(place); // may take long, and nobody else waits for it
        const std::scoped_lock lock(seen.mutex);
        if (mounted)
            seen.places.insert(place);
        if (mounted || seen.places.contains(place))
            return !mounted;
        if (!place.has_relative_path())
            break;
    }
    return false;
}
