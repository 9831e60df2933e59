#pragma once

#include <QElapsedTimer>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTest>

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

/// Waits until nothing moves or fades in a window any more and the keyboard stays where it is. It counts frames, so
/// that it also holds where the machine has little time to draw them.
inline bool waitUntilStill(QQuickWindow& window)
{
    constexpr int frames = 10, milliseconds = 100, patience = 20'000;
    int drawn = 0;
    QObject here; // the signal comes from the thread that draws
    QObject::connect(&window, &QQuickWindow::frameSwapped, &here, [&drawn] { ++drawn; });
    QElapsedTimer all, still;
    all.start();
    size_t before = 0;
    for (int same = 0; same < frames || still.elapsed() < milliseconds; ++same) {
        window.update();
        if (all.elapsed() > patience || !QTest::qWaitFor([&, seen = drawn] { return drawn > seen; }))
            return false;
        const size_t now = qHashMulti(0, arrangement(*window.contentItem()), quintptr(window.activeFocusItem()));
        if (now != before) {
            before = now;
            same = 0;
            still.start();
        }
    }
    return true;
}
