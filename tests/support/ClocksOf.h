#pragma once

#include <QByteArray>

#include <ctime>

/// The computer's clocks go as those of a place, like "Europe/Berlin", as long as this lives.
class ClocksOf
{
public:
    explicit ClocksOf(const QByteArray& place) { put(place); }
    ~ClocksOf() { put(m_before); }
    Q_DISABLE_COPY_MOVE(ClocksOf)

private:
    static void put(const QByteArray& place)
    {
        place.isEmpty() ? qunsetenv("TZ") : qputenv("TZ", place);
        tzset();
    }

    const QByteArray m_before = qgetenv("TZ");
};
