/*
 * Keeps the marked elements distinct, in the table, within the limit and, for the small table, up
 * to atomic number 18, for edits and stored data alike, since both add through toggle().
 */
#include "questions/elements/QuizElementsState.h"

namespace {

constexpr qint64 lastOfSmallTable = 18;

bool inTable(const QuizElement& element)
{
    const auto& rows = QuizElement::rows();
    return std::any_of(rows.begin(), rows.end(), [&](const auto& row) { return row.contains(element); });
}

} // namespace

void QuizElementsState::setLarge(bool large)
{
    m_large = large;
    if (!large)
        m_selected.removeIf([](const QuizElement& element) { return element.id > lastOfSmallTable; });
}

void QuizElementsState::toggle(const QuizElement& element)
{
    // Removing comes before the limit is tested, so a full selection can still shrink.
    if (!inTable(element) || m_selected.removeOne(element))
        return;
    if (m_selected.size() < limit && (m_large || element.id <= lastOfSmallTable))
        m_selected.append(element);
}

const records::Description<QuizElementsState>& QuizElementsState::description()
{
    static const auto fields =
        records::Description<QuizElementsState>{
            records::field<&QuizElementsState::m_large>("large"),
            records::field<&QuizElementsState::m_selected>("selected"),
        }
            .afterReading([](QuizElementsState& state, records::Reader&) {
                // Replays the stored list from empty, under the m_large just read. The contains()
                // check is needed because toggling twice would remove: stored elements 1, 1, 8
                // become 1, 8.
                for (const QuizElement& element : std::exchange(state.m_selected, {}))
                    if (!state.m_selected.contains(element))
                        state.toggle(element);
            });
    return fields;
}
