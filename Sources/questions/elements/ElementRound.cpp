/*
 * Plays one round of filling gaps with shuffled symbols. The tray isn't stored: it is the shuffled
 * symbols without those in the placements, so it follows whenever a gap is filled or emptied.
 * Picked and dragged symbols both end in place(), which checks them, and a change of placement
 * discards the last result.
 */
#include "questions/elements/ElementRound.h"

ElementRound::ElementRound(const QuizElementsState& puzzle, QRandomGenerator& random) : m_targets(puzzle.selected())
{
    for (const QuizElement& target : std::as_const(m_targets))
        m_symbols.append(target.symbol);
    std::shuffle(m_symbols.begin(), m_symbols.end(), random);
}

QStringList ElementRound::available() const
{
    const QStringList placed = m_placements.values();
    QStringList symbols = m_symbols;
    symbols.removeIf([&](const QString& symbol) { return placed.contains(symbol); });
    return symbols;
}

void ElementRound::select(const QString& symbol)
{
    if (m_selected == symbol)
        m_selected.reset();
    else if (available().contains(symbol))
        m_selected = symbol;
}

void ElementRound::activate(qint64 gap)
{
    // Passing the round's own attempt lets a picked symbol get through the check in place().
    if (m_selected)
        place({m_attempt, *m_selected}, gap);
    else if (m_placements.remove(gap))
        m_result.reset();
}

void ElementRound::place(const ElementDrag& drag, qint64 gap)
{
    const bool missing =
        std::any_of(m_targets.begin(), m_targets.end(), [&](const QuizElement& target) { return target.id == gap; });
    if (drag.attempt != m_attempt || !missing || !available().contains(drag.symbol))
        return;
    // Overwrites what the gap held; the former symbol is back in the tray, as no placement names
    // it any more.
    m_placements[gap] = drag.symbol;
    m_selected.reset();
    m_result.reset();
}

void ElementRound::evaluate()
{
    if (complete())
        m_result = std::all_of(m_targets.begin(), m_targets.end(), [&](const QuizElement& target) {
            return m_placements.value(target.id) == target.symbol;
        });
}
