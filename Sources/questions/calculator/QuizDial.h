#pragma once

#include <QList>
#include <QPointF>
#include <QString>

#include <optional>

/// The dial of a safe, which is turned to each digit of its code in turn. It clicks on every digit and clacks twice on
/// the right one.
class QuizDial
{
public:
    explicit QuizDial(const QString& code = {});

    qsizetype size() const { return m_digits.size(); }
    qsizetype progress() const { return m_progress; }          ///< so many digits are confirmed
    std::optional<int> position() const { return m_position; } ///< none while it rests
    bool isOpen() const { return m_progress == m_digits.size(); }
    bool matches() const { return !isOpen() && m_position == m_digits[m_progress]; }

    /// Whether it has turned there: not to the digit that it is on, nor once the safe is open.
    bool turn(int digit);
    bool step(int by) { return turn((m_position.value_or(by > 0 ? -1 : 0) + by + 10) % 10); }
    /// Takes the right digit, after which the dial rests.
    void confirm();

    /// The digit at a point of its face, which is twice as wide as the radius: 0 at the top, the others clockwise. None
    /// near the middle.
    static std::optional<int> digitAt(QPointF point, double radius);

private:
    QList<int> m_digits;
    qsizetype m_progress = 0;
    std::optional<int> m_position;
};
