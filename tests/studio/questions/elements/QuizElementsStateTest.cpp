/*
 * Exercises the choice of elements to hide in a periodic table and the round in which their
 * symbols are put back. The helpers build a state either by toggling or by reading JSON, which
 * goes around toggle(), so both ways are held to the same limits. The round tests start from such
 * a state: symbols move from the tray into gaps, evaluating a full table gives a verdict, and a
 * move that changes the table clears it.
 */
#include "questions/elements/ElementRound.h"

#include <gmock/gmock.h>

namespace {

QuizElement element(qint64 id)
{
    for (const auto& row : QuizElement::rows())
        for (const QuizElement& element : row)
            if (element.id == id)
                return element;
    return {};
}

QuizElementsState hiding(const QList<qint64>& ids, bool large = true)
{
    QuizElementsState state;
    // The size is set first because toggling takes an element only if the table of that size shows
    // it.
    state.setLarge(large);
    for (const qint64 id : ids)
        state.toggle(element(id));
    return state;
}

QStringList symbols(const QuizElementsState& state)
{
    QStringList symbols;
    for (const QuizElement& element : state.selected())
        symbols.append(element.symbol);
    return symbols;
}

/// The state as it is read from a document with these elements.
QuizElementsState stored(bool large, const QList<QuizElement>& elements)
{
    const std::string selected = records::write(elements).value();
    return records::read<QuizElementsState>((large ? R"({"large":true,"selected":)" : R"({"large":false,"selected":)")
                                            + selected + "}")
        .value();
}

} // namespace

TEST(QuizElement, Rows_HoldEveryElementOnce_InOrderOfTheirColumns)
{
    QSet<qint64> ids;
    for (const auto& row : QuizElement::rows()) {
        EXPECT_TRUE(std::is_sorted(row.begin(), row.end(), [](auto& a, auto& b) { return a.column < b.column; }));
        for (const QuizElement& element : row)
            ids.insert(element.id);
    }
    EXPECT_EQ(QuizElement::rows().size(), 9);
    EXPECT_EQ(ids.size(), 118);
    EXPECT_EQ(element(8).name, "Sauerstoff");
}

TEST(QuizElementsState, Toggle_SelectsUpToSix_AndOnlyWhatTheTableShows)
{
    QuizElementsState state = hiding({8, 26, 10});
    EXPECT_EQ(symbols(state), (QStringList{"O", "Fe", "Ne"}));
    state.setLarge(false);
    EXPECT_EQ(symbols(state), (QStringList{"O", "Ne"}));
    state.toggle(element(26));
    EXPECT_EQ(state.count(), 2);

    state = hiding({1, 2, 3, 4, 5, 6, 7});
    EXPECT_EQ(symbols(state), (QStringList{"H", "He", "Li", "Be", "B", "C"}));
    state.toggle(element(1));
    EXPECT_EQ(state.count(), 5);
    // The whole element has to match the table: id 9 under another name is refused although one of
    // the six places is free.
    QuizElement renamed = element(9);
    renamed.name = "Flour";
    state.toggle(renamed);
    EXPECT_EQ(state.count(), 5);
}

TEST(QuizElementsState, Read_ElementsThatDoNotFit_AreLeftOut)
{
    QuizElement renamed = element(8);
    renamed.name = "Oxygen";
    EXPECT_EQ(symbols(stored(true, {element(26), renamed, element(8), element(26)})), (QStringList{"Fe", "O"}));
    EXPECT_EQ(symbols(stored(false, {element(26), element(8)})), (QStringList{"O"}));
    // Toggling would stop at six, so the seventh element is appended by hand to reach the reader.
    const auto seven = hiding({1, 2, 3, 4, 5, 6}).selected() + QList{element(7)};
    EXPECT_EQ(stored(true, seven).count(), 6);
}

TEST(ElementRound, SymbolsInTheirPlaces_AreRight_AndAChangeTakesTheVerdictBack)
{
    ElementRound round(hiding({8, 10}));
    const auto put = [&](const char* symbol, qint64 gap) { round.place({round.attempt(), symbol}, gap); };
    round.evaluate();
    // There is no verdict while gaps are open; false is kept for a full table with symbols out of
    // place.
    EXPECT_EQ(round.result(), std::nullopt);
    put("Ne", 8);
    put("O", 10);
    EXPECT_TRUE(round.complete());
    EXPECT_TRUE(round.available().isEmpty());
    round.evaluate();
    EXPECT_EQ(round.result(), false);

    // With no symbol selected, activating a filled gap returns its symbol to the tray.
    round.activate(8);
    EXPECT_EQ(round.result(), std::nullopt);
    EXPECT_EQ(round.available(), QStringList{"Ne"});
    round.activate(10);
    put("O", 8);
    put("Ne", 10);
    round.evaluate();
    EXPECT_EQ(round.result(), true);
    round.activate(9);
    EXPECT_EQ(round.result(), true) << "no gap there";
}

TEST(ElementRound, SelectedSymbol_GoesIntoTheNextGap_InExchangeForWhatLiesThere)
{
    ElementRound round(hiding({8, 10}));
    round.select("O");
    round.select("O");
    EXPECT_EQ(round.selected(), std::nullopt);
    round.select("O");
    round.activate(8);
    EXPECT_EQ(round.selected(), std::nullopt);
    round.select("O");
    EXPECT_EQ(round.selected(), std::nullopt) << "no longer in the tray";
    round.select("Ne");
    // The gap already holds O, so Ne takes its place and O returns to the tray.
    round.activate(8);
    EXPECT_EQ(round.placements().value(8), "Ne");
    EXPECT_EQ(round.available(), QStringList{"O"});
}

TEST(ElementRound, DragFromAnotherRound_IsRefused)
{
    const auto puzzle = hiding({8});
    ElementRound earlier(puzzle), round(puzzle);
    // A drag carries the attempt of the round it began in, and two rounds differ in it even when
    // built from one puzzle.
    round.place({earlier.attempt(), "O"}, 8);
    EXPECT_FALSE(round.complete());
    // A round without gaps does not count as complete.
    EXPECT_FALSE(ElementRound(QuizElementsState()).complete());
}
