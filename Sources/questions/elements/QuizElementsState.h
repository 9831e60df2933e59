#pragma once

#include "questions/elements/QuizElement.h"

/// The elements that are missing from the periodic table which a player completes.
class QuizElementsState
{
public:
    static constexpr qsizetype limit = 6;

    bool large() const { return m_large; }
    /// The small table ends with argon: what lies beyond is no longer selected.
    void setLarge(bool large);

    /// In the order in which the author marked them.
    const QList<QuizElement>& selected() const { return m_selected; }
    qsizetype count() const { return m_selected.size(); }
    /// Selects the element, or no longer. Nothing happens where the table or the limit leaves no room for it.
    void toggle(const QuizElement& element);

    static const records::Description<QuizElementsState>& description();

private:
    bool m_large = false;
    QList<QuizElement> m_selected;
};
