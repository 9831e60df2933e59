/*
 * Joins a dial with its clicks: turns by point and by step both end in turned, which sounds and
 * signals only after a move.
 */
#include "questions/calculator/views/QuizSafeController.h"

void QuizSafeController::setCode(const QString& code)
{
    m_code = code;
    // A new dial has no progress and no position, which is all that restart needs.
    m_dial = QuizDial(code);
    emit changed();
}

void QuizSafeController::setSound(bool sound)
{
    if (m_sound == sound)
        return;
    m_sound = sound;
    if (sound)
        m_audio.begin();
    else
        m_audio.stop();
    emit soundChanged();
}

void QuizSafeController::turnTo(double x, double y, double radius)
{
    if (const auto digit = QuizDial::digitAt({x, y}, radius))
        turned(m_dial.turn(*digit));
}

void QuizSafeController::step(int by) { turned(m_dial.step(by)); }

void QuizSafeController::turned(bool moved)
{
    if (!moved)
        return;
    if (m_sound)
        m_audio.play(matched());
    emit changed();
}

void QuizSafeController::confirm()
{
    m_dial.confirm();
    emit changed();
}
