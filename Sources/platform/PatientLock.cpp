/*
 * Polls for a file lock every 10 ms while another holder keeps it busy; any other error ends the
 * wait at once.
 */
#include "platform/PatientLock.h"

#include <QThread>

FileResult<FileLock> waitForLock(const QString& path, std::chrono::milliseconds patience)
{
    constexpr std::chrono::milliseconds pause(10);
    auto lock = FileLock::take(path);
    // Only the pauses count: a patience of 25 ms allows two more tries, after 10 and 20.
    for (auto waited = pause; !lock && lock.error() == FileProblem::busy && waited <= patience; waited += pause) {
        QThread::msleep(pause.count());
        lock = FileLock::take(path);
    }
    return lock;
}
