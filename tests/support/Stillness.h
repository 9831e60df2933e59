#pragma once

#include "support/Comes.h"

#include <QElapsedTimer>
#include <QQuickItem>
#include <QQuickWindow>

#include <algorithm>

/// Where everything in view stands, and how opaque it is.
inline size_t arrangement(const QQuickItem& item)
{
    size_t seen =
        qHashMulti(0, quintptr(&item), item.x(), item.y(), item.width(), item.height(), item.scale(), item.opacity());
    for (const QQuickItem* child : item.childItems())
        if (child->isVisible())
            seen = qHashMulti(seen, arrangement(*child));
    return seen;
}

/// Whether something is still being loaded in the background for what is in view. It may be hidden until then.
inline bool isLoading(const QQuickItem& item)
{
    constexpr int loading = 2; // of Loader.Status
    return (item.inherits("QQuickLoader") && item.property("status").toInt() == loading)
           || (item.isVisible()
               && std::ranges::any_of(item.childItems(), [](const QQuickItem* child) { return isLoading(*child); }));
}

/// Waits until nothing moves, fades or is loaded in a window any more and the keyboard stays where it is. It counts
/// frames, so that it also holds where the machine has little time to draw them.
inline bool waitUntilStill(QQuickWindow& window)
{
    constexpr int frames = 10;
    constexpr double milliseconds = 100, longestFrame = 20;
    int drawn = 0;
    QObject here; // the signal comes from the thread that draws
    QObject::connect(&window, &QQuickWindow::frameSwapped, &here, [&drawn] { ++drawn; });
    const QDeadlineTimer all(3 * patience);
    double still = 0;
    size_t before = 0;
    for (int same = 0; same < frames || still < milliseconds || isLoading(*window.contentItem()); ++same) {
        QElapsedTimer frame;
        frame.start();
        window.update();
        if (all.hasExpired() || !comes([&, seen = drawn] { return drawn > seen; }))
            return false;
        // Where the machine held up the program, timers are late as well.
        still += std::min(double(frame.nsecsElapsed()) / 1e6, longestFrame);
        const size_t now = qHashMulti(0, arrangement(*window.contentItem()), quintptr(window.activeFocusItem()));
        if (now != before) {
            before = now;
            same = 0;
            still = 0;
        }
    }
    return true;
}
