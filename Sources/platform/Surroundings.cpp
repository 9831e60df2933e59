/*
 * Gives the real clock, chance and processor count, through virtual methods that a subclass can
 * replace.
 */
#include "platform/Surroundings.h"

#include <QPromise>
#include <QRandomGenerator>
#include <QThread>
#include <QTimer>

#include <chrono>

double Surroundings::uptime() const
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

QDateTime Surroundings::now() const { return QDateTime::currentDateTimeUtc(); }

quint64 Surroundings::random() { return QRandomGenerator::system()->generate64(); }

QFuture<void> Surroundings::after(double seconds)
{
    const auto promise = std::make_shared<QPromise<void>>();
    promise->start();
    // A negative wait counts as none. The next line rounds up, 0.0101 seconds to 11 milliseconds,
    // so that rounding never ends a wait too early.
    const std::chrono::duration<double> wait(std::max(seconds, 0.0));
    QTimer::singleShot(std::chrono::ceil<std::chrono::milliseconds>(wait), Qt::PreciseTimer, this,
                       [promise] { promise->finish(); });
    return promise->future();
}

int Surroundings::processors() const { return QThread::idealThreadCount(); }
