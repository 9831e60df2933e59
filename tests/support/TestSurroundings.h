#pragma once

#include "platform/Surroundings.h"

#include <QCoreApplication>
#include <QPromise>

#include <map>
#include <memory>
#include <random>

/// Surroundings of a test: the clock stands until the test moves it, and chance gives the same numbers every time.
class TestSurroundings : public Surroundings
{
public:
    /// What is to be deleted later may still use them.
    ~TestSurroundings() override { QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete); }

    double uptime() const override { return m_uptime; }
    QDateTime now() const override { return m_begin.addMSecs(qRound64(m_uptime * 1000)); }
    quint64 random() override { return m_random(); }
    int processors() const override { return 4; }

    QFuture<void> after(double seconds) override
    {
        const auto wait = std::make_shared<QPromise<void>>();
        wait->start();
        m_waits.emplace(m_uptime + seconds, wait);
        return wait->future();
    }

    /// Moves the clock on. Whatever waits for a moment on the way goes on at that moment.
    void advance(double seconds)
    {
        const double end = m_uptime + seconds;
        QCoreApplication::processEvents();
        while (!m_waits.empty() && m_waits.begin()->first <= end) {
            const auto due = m_waits.extract(m_waits.begin());
            m_uptime = std::max(m_uptime, due.key());
            due.mapped()->finish();
            QCoreApplication::processEvents();
        }
        m_uptime = end;
    }

private:
    const QDateTime m_begin = QDateTime(QDate(2026, 3, 2), QTime(9, 0), Qt::UTC);
    double m_uptime = 1000;
    std::multimap<double, std::shared_ptr<QPromise<void>>> m_waits;
    std::mt19937_64 m_random;
};
