#pragma once

#include "benchmarks/studio/Screen.h"
#include "benchmarks/studio/Stopwatch.h"

#include <QKeyEvent>

#include <benchmark/benchmark.h>

/// What keys cost the thread of a window, each until the next picture is known; painting it is another matter.
class KeyTimes
{
public:
    explicit KeyTimes(QQuickWindow& window) : m_window(window)
    {
        QObject::connect(
            &window, &QQuickWindow::afterSynchronizing, &m_ears, [this] { m_known = now(CLOCK_THREAD_CPUTIME_ID); },
            Qt::DirectConnection);
    }

    void press(Qt::Key key, const QString& text = {})
    {
        const double start = now(CLOCK_THREAD_CPUTIME_ID);
        for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, key, Qt::NoModifier, text);
            QCoreApplication::sendEvent(&m_window, &event);
        }
        Screen::show(m_window);
        m_times.push_back(m_known - start);
    }
    /// Words, letter by letter.
    void typeNext() { press(Qt::Key_A, m_times.size() % 6 == 5 ? QStringLiteral(" ") : QStringLiteral("a")); }

    /// So many of a hundred keys take no longer.
    double within(std::size_t percent) const
    {
        std::vector<double> sorted = m_times;
        std::sort(sorted.begin(), sorted.end());
        return sorted[std::min(sorted.size() * percent / 100, sorted.size() - 1)];
    }
    void report(benchmark::State& state) const
    {
        state.counters["median_ms"] = within(50);
        state.counters["p95_ms"] = within(95);
    }

private:
    QQuickWindow& m_window;
    QObject m_ears;
    double m_known = 0;
    std::vector<double> m_times;
};
