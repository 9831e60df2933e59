/*
 * Supplies the periodic table to the interface, both for marking the missing elements and for
 * completing the table in a trial. Cells are worked out from the fixed rows and carry the chemical
 * column as well as the place on screen. Editing turns an atomic number back into the table's
 * element and hands that to the question's state. The trial side forwards an action to its round
 * and then emits changed(); until shuffle() has made a round from a question, there are no gaps to
 * fill.
 */
#include "questions/elements/views/QuizElementsController.h"

#include <QColor>

#include <cmath>

namespace {

const QuizElement* find(int element)
{
    for (const QList<QuizElement>& row : QuizElement::rows())
        for (const QuizElement& candidate : row)
            if (candidate.id == element)
                return &candidate;
    return nullptr;
}

/// Where the rare earths would stand, and where they do.
struct Mark {
    int row, column;
    const char* text;
    const char* name;
};
constexpr Mark marks[] = {
    {6, 3, "*", "Lanthanoide"}, {7, 3, "**", "Actinoide"}, {8, 2, "*", "Lanthanoide"}, {9, 2, "**", "Actinoide"}};

} // namespace

QList<ElementCell> ElementCells::cells(bool large)
{
    QList<ElementCell> cells;
    const auto& rows = QuizElement::rows();
    // The small table is the first three periods, elements 1 to 18.
    for (int row = 1; row <= (large ? int(rows.size()) : 3); ++row)
        for (const QuizElement& element : rows[row - 1]) {
            const int column = int(element.column);
            // Columns 13 to 18 move to 3 to 8: aluminium goes from 13 to 3 and is shown at x = 2.
            const int shown = large || column < 3 ? column : column - 10; // the small table has no metals between
            cells.append({int(element.id), element.symbol, element.name, column, row, {shown - 1, row - 1}});
        }
    for (const Mark& mark : marks)
        if (large)
            cells.append({0,
                          QString::fromUtf8(mark.text),
                          QString::fromUtf8(mark.name),
                          mark.column,
                          mark.row,
                          {mark.column - 1, mark.row - 1}});
    return cells;
}

QColor ElementCells::ink(int element, bool light)
{
    // Steps by the golden angle around the colour wheel, counted in sectors of 60 degrees: element
    // 1 gets 137.5 / 60 = 2.29.
    const double hue = std::fmod(element * 137.507764 / 60, 6); // neighbours in the table lie far apart
    const double value = light ? 0.36 : 0.99, saturation = light ? 0.76 : 0.34;
    // Converts hue, saturation and value into one colour channel; 5, 3 and 1 choose red, green and
    // blue. For element 1 with light false, k is 1.29, 5.29 and 3.29, which gives 167, 252 and
    // 192.
    const auto channel = [&](double n) {
        const double k = std::fmod(n + hue, 6);
        return int(std::round(value * 255 * (1 - saturation * std::clamp(std::min(k, 4 - k), 0.0, 1.0))));
    };
    return QColor(channel(5), channel(3), channel(1));
}

QList<InkLine> ElementCells::gap(double side, double radius, const QColor& color)
{
    constexpr double width = 2;
    QPainterPath path;
    // Moved inward by half the line width, because a stroke lies on both sides of its path; so the
    // outline stays within side.
    path.addRoundedRect(QRectF(0, 0, side, side).adjusted(width / 2, width / 2, -width / 2, -width / 2),
                        radius - width / 2, radius - width / 2);
    return {{.path = path, .color = color, .width = width, .roundEnds = false, .dashes = {4, 3}}};
}

QList<int> QuizElementsController::selected() const
{
    QList<int> selected;
    for (const QuizElement& element : data().selected())
        selected.append(int(element.id));
    return selected;
}

bool QuizElementsController::fitsSmall() const
{
    const auto& selected = data().selected();
    // This bound must agree with lastOfSmallTable, by which setLarge(false) drops elements.
    return std::all_of(selected.begin(), selected.end(), [](const QuizElement& element) { return element.id <= 18; });
}

void QuizElementsController::setLarge(bool large)
{
    edit([&](QuizElementsState& elements) { elements.setLarge(large); });
}

void QuizElementsController::toggle(int element)
{
    if (const QuizElement* found = find(element))
        edit([&](QuizElementsState& elements) { elements.toggle(*found); });
}

QString QuizElementsController::symbol(int element) { return find(element) ? find(element)->symbol : QString(); }

QString QuizElementsController::name(int element) { return find(element) ? find(element)->name : QString(); }

void ElementTrialController::setTrial(QuestionTrialController* trial)
{
    m_trial = trial;
    if (trial)
        shuffle();
}

QList<int> ElementTrialController::gaps() const
{
    QList<int> gaps;
    for (const QuizElement& element : m_round.targets())
        gaps.append(int(element.id));
    return gaps;
}

void ElementTrialController::select(const QString& symbol)
{
    m_round.select(symbol);
    emit changed();
}

void ElementTrialController::activate(int gap)
{
    m_round.activate(gap);
    emit changed();
}

void ElementTrialController::drop(const QString& dragged, int gap)
{
    // Splits at the first space. A drag that carries the attempt of an earlier round is ignored by
    // place().
    m_round.place({uuidFromText(dragged.section(u' ', 0, 0)), dragged.section(u' ', 1)}, gap);
    emit changed();
}

void ElementTrialController::evaluate()
{
    m_round.evaluate();
    emit changed();
}

void ElementTrialController::shuffle()
{
    m_round = ElementRound(m_trial->trial().question().elements);
    // Taken while nothing is placed, so it holds all symbols in shuffled order and stays the same
    // while available() shrinks.
    m_symbols = m_round.available();
    emit roundChanged();
    emit changed();
}
