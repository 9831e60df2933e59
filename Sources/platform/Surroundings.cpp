#include "platform/Surroundings.h"

#include <QRandomGenerator>

#include <chrono>

double Surroundings::uptime() const
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

QDateTime Surroundings::now() const { return QDateTime::currentDateTimeUtc(); }

quint64 Surroundings::random() { return QRandomGenerator::system()->generate64(); }
