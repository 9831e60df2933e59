/*
 * Reads, steps and prints the time for an answer; the parsing itself is left to
 * bre_answer_seconds.
 */
#include "questions/views/QuizTimes.h"

#include "SceneCore/brindor_scene.h"

int QuizTimes::read(const QString& text)
{
    const QByteArray start = text.left(33).toUtf8(); // no time is as long
    return int(bre_answer_seconds(start.constData(), size_t(start.size())));
}

int QuizTimes::adjusted(const QString& text, int by)
{
    const int seconds = read(text);
    const int next = std::clamp(seconds + by, 5, 3600);
    // At 3590 a step of 30 gives 3600; from there the same step gives 0, as does a text without a
    // time.
    return seconds == 0 || next == seconds ? 0 : next;
}

QString QuizTimes::clock(int seconds)
{
    return QStringLiteral("%1:%2").arg(seconds / 60).arg(seconds % 60, 2, 10, QLatin1Char('0'));
}
