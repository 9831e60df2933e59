/*
 * Steps through the digits of a code: turning sets the position, and confirming a match moves on
 * and lets the dial rest.
 */
#include "questions/calculator/QuizDial.h"

#include <cmath>
#include <numbers>

QuizDial::QuizDial(const QString& code)
{
    for (const QChar character : code)
        if (character.isDigit())
            m_digits.append(character.digitValue());
}

bool QuizDial::turn(int digit)
{
    if (isOpen() || digit == m_position || digit < 0 || digit > 9)
        return false;
    m_position = digit;
    return true;
}

void QuizDial::confirm()
{
    if (!matches())
        return;
    ++m_progress;
    m_position.reset();
}

std::optional<int> QuizDial::digitAt(QPointF point, double radius)
{
    const QPointF way = point - QPointF(radius, radius);
    if (std::hypot(way.x(), way.y()) <= radius / 4)
        return std::nullopt;
    // Tenths of a turn, clockwise from the top. A point at 45 degrees up and left gives -1.25,
    // rounds to -1 and becomes 9.
    const double tenths = std::atan2(way.x(), -way.y()) * 5 / std::numbers::pi;
    return (int(std::lround(tenths)) + 10) % 10;
}
