/*
 * Shows a notice that blocks until it is read, while a timer presses Return in whichever window
 * has the keyboard.
 */
#include "app/views/StudioNotice.h"

#include <QGuiApplication>
#include <QTest>
#include <QTimer>
#include <QWindow>

#include <gmock/gmock.h>

TEST(StudioNotice, Read_ClosesByReturn)
{
    bool seen = false;
    QTimer reader;
    QObject::connect(&reader, &QTimer::timeout, [&] {
        if (QWindow* window = QGuiApplication::focusWindow()) {
            seen = true;
            QTest::keyClick(window, Qt::Key_Return);
        }
    });
    // Has to run before waitUntilRead(), which comes back only after the key was pressed.
    reader.start(50);
    StudioNotice(QStringLiteral("Tavvel läuft bereits, antwortet aber nicht."), QStringLiteral("Warte einen Moment."))
        .waitUntilRead();
    EXPECT_TRUE(seen);
}
