/*
 * Wraps a task in a coroutine that awaits it and logs what it throws.
 */
#include "platform/Tasks.h"

#include <QDebug>

namespace {

QCoro::Task<> reported(QCoro::Task<> task)
{
    try {
        co_await task;
    } catch (const std::exception& failure) {
        qCritical("A task failed: %s", failure.what());
    } catch (...) {
        qCritical("A task failed");
    }
}

} // namespace

void detach(QCoro::Task<> task) { reported(std::move(task)); }
