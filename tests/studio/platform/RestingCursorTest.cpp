/*
 * Checks that the cursor's flash time, a setting of the whole application, becomes zero after 20
 * ms without typing and returns with a key press. The key goes to an arbitrary QObject, so
 * noticing it can't depend on the receiver.
 */
#include "platform/RestingCursor.h"
#include "support/Comes.h"

#include <QGuiApplication>
#include <QKeyEvent>
#include <QStyleHints>

#include <gmock/gmock.h>

TEST(RestingCursor, NobodyTypes_StandsStillUntilSomebodyDoes)
{
    using namespace std::chrono_literals;
    const auto blinking = [] { return QGuiApplication::styleHints()->cursorFlashTime(); };
    const int before = blinking();
    ASSERT_GT(before, 0);

    const RestingCursor cursor(20ms);
    EXPECT_TRUE(comes([&] { return blinking() == 0; }));

    QObject anybody;
    QKeyEvent key(QEvent::KeyPress, Qt::Key_A, Qt::NoModifier);
    QCoreApplication::sendEvent(&anybody, &key);
    EXPECT_EQ(blinking(), before);
    EXPECT_TRUE(comes([&] { return blinking() == 0; })) << "again";
    QCoreApplication::sendEvent(&anybody, &key);
}
