#pragma once

#include <csignal>
#include <sys/resource.h>

/// Whether files can grow, as on a disk with room, or not. It concerns this whole program.
inline void setDiskRoom(bool room)
{
    std::signal(SIGXFSZ, SIG_IGN); // a write fails instead
    rlimit limit;
    getrlimit(RLIMIT_FSIZE, &limit);
    limit.rlim_cur = room ? limit.rlim_max : 500;
    setrlimit(RLIMIT_FSIZE, &limit);
}
