/*
 * Plays a script of steps against a window with Qt's test input. act cuts the script at semicolons
 * and a step into its word and the rest; a rest of two parts around a comma is a place, and the
 * pointer travels there before the word is acted on. The position outlasts steps and calls, so a
 * release without a place happens where the last move ended.
 */
#include "render/Hand.h"

#include <QKeySequence>
#include <QQuickWindow>
#include <QTest>

namespace {

/// The hand takes a moment for its way, so that what follows it is seen on the way, too.
void moveTo(QQuickWindow& window, QPoint& hand, QPoint to)
{
    constexpr int parts = 12;
    const QPoint from = hand;
    for (int part = 1; part <= parts; ++part) {
        // Counted from the fixed start, so rounding doesn't add up and part 12 lands exactly on
        // the target. A way of 120 has stops at 10, 20 and so on.
        hand = from + (to - from) * part / parts;
        QTest::mouseMove(&window, hand, 8);
    }
}

} // namespace

bool act(QQuickWindow& window, const QString& steps)
{
    static QPoint hand;
    for (const QString& step : steps.split(u';', Qt::SkipEmptyParts)) {
        const QString word = step.trimmed().section(u' ', 0, 0), rest = step.trimmed().section(u' ', 1);
        const QStringList sides = rest.split(u',');
        // Typed text may hold a comma of its own, and "type 1,2" must not move the pointer.
        if (sides.size() == 2 && word != QLatin1String("type"))
            moveTo(window, hand, {sides[0].toInt(), sides[1].toInt()});
        if (word == QLatin1String("press"))
            QTest::mousePress(&window, Qt::LeftButton, {}, hand);
        else if (word == QLatin1String("release"))
            QTest::mouseRelease(&window, Qt::LeftButton, {}, hand);
        else if (word == QLatin1String("click"))
            QTest::mouseClick(&window, Qt::LeftButton, {}, hand);
        else if (word == QLatin1String("double"))
            QTest::mouseDClick(&window, Qt::LeftButton, {}, hand);
        else if (word == QLatin1String("menu"))
            QTest::mouseClick(&window, Qt::RightButton, {}, hand);
        else if (word == QLatin1String("key"))
            QTest::keySequence(&window, QKeySequence(rest));
        else if (word == QLatin1String("type"))
            for (const QChar letter : rest)
                QTest::sendKeyEvent(QTest::Click, &window, Qt::Key_unknown, QString(letter), {});
        else if (word == QLatin1String("wait"))
            QTest::qWait(rest.toInt());
        else if (word == QLatin1String("shot"))
            window.grabWindow().save(rest);
        else if (word != QLatin1String("move"))
            return false;
    }
    return true;
}
