/*
 * Tests the state behind four kinds of activity: order, ranking, pairs and categories. One
 * QuizActivityState serves as solution and as reply: starter and the editing methods build it,
 * ready and the problem texts judge it, trial turns it into a shuffled copy without the solution,
 * and score compares a reply with the original. Rows are matched by id through all of this, so
 * texts may repeat between states and lists may change order. The helpers number the texts, which
 * lets a whole order be written as a string such as "1230".
 */
#include "questions/activity/QuizActivityState.h"
#include "questions/classic/QuizDefinition.h"

#include <gmock/gmock.h>

using namespace testing;

namespace {

using Kind = QuizActivityKind;
using Item = QuizActivityState::Item;

/// A playable activity: the texts are "0", "1", …, and the elements of categories belong to the first one.
QuizActivityState filled(Kind kind, int count = 4)
{
    // The count must lie between 2 and the limit of the kind, which is 10 for order and 30 for
    // ranking. Beyond that, append or remove would change nothing and the loops here would never
    // end.
    QuizActivityState state = QuizActivityState::starter(kind);
    while (state.items.size() < count)
        state.append(kind);
    while (state.items.size() > count)
        state.remove(state.items.last().id, kind);
    for (auto* rows : {&state.items, &state.partners, &state.groups})
        for (qsizetype i = 0; i < rows->size(); ++i)
            (*rows)[i].text = QString::number(i);
    // Putting every element into the first category makes the state playable and gives the scoring
    // test a known solution.
    for (Item& item : state.items)
        if (kind == Kind::categories)
            item.group = state.groups[0].id;
    return state;
}

// Joins the texts of the rows. With ten rows or fewer each text is one digit, so the result shows
// the order without ambiguity.
QString texts(const QList<Item>& rows)
{
    QString texts;
    for (const Item& row : rows)
        texts += row.text;
    return texts;
}

/// The activity with its rows in the order of these texts.
QuizActivityState arranged(QuizActivityState state, const QString& order)
{
    // Sorts by the position of each text in the string. The rows keep their ids, which is what
    // makes the result a reply to the same activity.
    std::sort(state.items.begin(), state.items.end(),
              [&](const Item& a, const Item& b) { return order.indexOf(a.text) < order.indexOf(b.text); });
    return state;
}

QList<qint64> colors(const QuizActivityState& state)
{
    QList<qint64> colors;
    for (const Item& item : state.items)
        colors.append(item.color);
    return colors;
}

// No problem becomes an empty text, so "" in the expectations stands for a valid state.
std::string problem(const std::optional<QString>& problem) { return problem.value_or(QString()).toStdString(); }

} // namespace

TEST(QuizActivityState, Starter_HasWhatItsKindNeeds)
{
    const auto order = QuizActivityState::starter(Kind::order);
    EXPECT_EQ(colors(order), (QList<qint64>{0, 1, 2, 3}));
    EXPECT_TRUE(order.partners.isEmpty() && order.groups.isEmpty() && order.links.empty());
    const auto pairs = QuizActivityState::starter(Kind::pairs);
    EXPECT_EQ(pairs.partners.size(), 4);
    // Links lead from the id of a term to the id of its counterpart, and a new activity pairs rows
    // of the same index.
    EXPECT_EQ(pairs.links.at(pairs.items[3].id), pairs.partners[3].id);
    EXPECT_EQ(QuizActivityState::starter(Kind::categories).groups.size(), 2);
    EXPECT_EQ(filled(Kind::order, 10).items.size(), 10);
}

TEST(QuizActivityState, Stored_LinksAsFlatList_ReadsBackTheSame)
{
    const auto pairs = filled(Kind::pairs);
    const std::string written = records::write(pairs).value();
    // The map is written as one list of ids and not as an object, and an element without a
    // category leaves the field out.
    EXPECT_THAT(written, HasSubstr("\"links\":[\""));
    EXPECT_THAT(written, Not(HasSubstr("\"group\":")));
    EXPECT_TRUE(records::same(records::read<QuizActivityState>(written).value(), pairs));
}

TEST(QuizActivityState, Append_StopsAtTheLimit_AndTakesTheLowestFreeColour)
{
    auto order = filled(Kind::order, 10);
    order.append(Kind::order);
    EXPECT_EQ(order.items.size(), 10);

    // With colours 0 and 2 taken, the gap at 1 is filled first and 3 comes next.
    order.items = {{.color = 0}, {.color = 2}};
    order.append(Kind::order);
    order.append(Kind::order);
    EXPECT_EQ(colors(order), (QList<qint64>{0, 2, 1, 3}));

    auto categories = filled(Kind::categories);
    for (int i = 0; i < 40; ++i)
        categories.addGroup();
    EXPECT_EQ(categories.groups.size(), 30);
}

TEST(QuizActivityState, Remove_LinkedTerm_TakesItsCounterpartAlong_AndKeepsTwoRows)
{
    auto pairs = filled(Kind::pairs);
    // Counterpart 2 belonged to term 2, so connecting swaps and term 2 now has counterpart 0. Term
    // 1 loses its link in the next line.
    pairs.connect(pairs.items[0].id, pairs.partners[2].id);
    pairs.links.erase(pairs.items[1].id);
    pairs.remove(pairs.items[0].id, Kind::pairs);
    // Term 0 takes its linked counterpart 2 along, not the one at its own index. Term 1 has no
    // link, so its removal below leaves the counterparts alone.
    EXPECT_EQ(texts(pairs.partners), "013");
    pairs.remove(pairs.items[0].id, Kind::pairs);
    EXPECT_EQ(texts(pairs.items), "23");
    EXPECT_EQ(texts(pairs.partners), "013");
    // Two terms are left, the fewest allowed, so this call does nothing.
    pairs.remove(pairs.items[0].id, Kind::pairs);
    EXPECT_EQ(texts(pairs.items), "23");

    auto ranking = filled(Kind::ranking);
    ranking.top = 4;
    ranking.remove(ranking.items[0].id, Kind::ranking);
    // Three rows remain, so the top of 4 is cut to 3. Without a fixed order one row must stay
    // outside the top, which gives 1 for the two rows after the next removal.
    EXPECT_EQ(ranking.top, 3);
    ranking.ordered = false;
    ranking.remove(ranking.items[0].id, Kind::ranking);
    EXPECT_EQ(ranking.top, 1);
}

TEST(QuizActivityState, Move_ToAPlaceInTheList_MovesOnlyThatRow)
{
    auto order = filled(Kind::order);
    const QUuid first = order.items[0].id;
    // The target is the index the row has afterwards: row 0 moved to 3 turns "0123" into "1230".
    order.move(first, 3);
    EXPECT_EQ(texts(order.items), "1230");
    // Places beyond either end and ids that aren't in the list are ignored.
    order.move(first, 4);
    order.move(first, -1);
    order.move(QUuid::createUuid(), 0);
    EXPECT_EQ(texts(order.items), "1230");
    order.move(first, 1);
    EXPECT_EQ(texts(order.items), "1023");
}

TEST(QuizActivityState, Connect_TakenPartner_IsSwapped)
{
    auto pairs = filled(Kind::pairs);
    const auto term = [&](int i) { return pairs.items[i].id; };
    const auto counterpart = [&](int i) { return pairs.partners[i].id; };
    pairs.connect(term(0), counterpart(1));
    EXPECT_EQ(pairs.links[term(1)], counterpart(0));
    EXPECT_EQ(pairs.links[term(0)], counterpart(1));
    // Connecting the same two again must not disturb the swap.
    pairs.connect(term(0), counterpart(1));
    EXPECT_EQ(pairs.links[term(0)], counterpart(1));

    // Term 0 now has nothing to offer in exchange. It takes counterpart 0 from term 1, which is
    // left without a link, so three links remain of four.
    pairs.links.erase(term(0));
    pairs.connect(term(0), counterpart(0));
    EXPECT_EQ(pairs.links.size(), 3u);
    EXPECT_FALSE(pairs.links.contains(term(1)));
}

TEST(QuizActivityState, ListProblem_OrderAndRanking_NameWhatToMend)
{
    const std::string choice = "Bei „Nur Auswahl“ muss mindestens ein Element außerhalb der Top-Plätze bleiben.";
    const std::string places = "Wähle eine gültige Anzahl an Spitzenplätzen.";
    const struct {
        bool ordered;
        qint64 top;
        std::string problem;
    } cases[] = {{false, 5, choice}, {false, 6, places}, {false, 0, places},
                 {false, 4, ""},     {true, 5, ""},      {true, 6, places}};
    // With five rows a ranking in fixed order may ask for all 5, but a mere choice for 4 at most.
    // Numbers outside 1 to 5 are reported as invalid before that rule is looked at.
    auto ranking = filled(Kind::ranking, 5);
    for (const auto& [ordered, top, expected] : cases) {
        ranking.ordered = ordered;
        ranking.top = top;
        EXPECT_EQ(problem(ranking.listProblem(Kind::ranking)), expected) << ordered << top;
        EXPECT_EQ(ranking.validTop(), expected.empty());
    }
    // The top is still 6 from the last case, but it doesn't matter to an order.
    EXPECT_EQ(problem(ranking.listProblem(Kind::order)), "");
    // Eleven rows are fine for a ranking, so the state can be built as one and then judged as an
    // order.
    EXPECT_EQ(problem(filled(Kind::ranking, 11).listProblem(Kind::order)), "Die Liste braucht 2 bis 10 Elemente.");
    EXPECT_EQ(problem(QuizActivityState().listProblem(Kind::ranking)), "Die Liste braucht 2 bis 30 Elemente.");
    EXPECT_EQ(problem(QuizActivityState().listProblem(Kind::pairs)), "");
}

TEST(QuizActivityState, Ready_OneFaultyRowOrLink_IsNotPlayable)
{
    for (const Kind kind : records::allCases<Kind>) {
        auto state = filled(kind);
        EXPECT_TRUE(state.ready(kind));
        // Blanks and line breaks at the ends don't count, so this equals the "0" of the first row.
        state.items[1].text = " 0\n";
        EXPECT_FALSE(state.ready(kind)) << "same text";
        state.items[1].text = " ";
        EXPECT_FALSE(state.ready(kind)) << "blank text";
    }

    auto pairs = filled(Kind::pairs);
    // Two terms now share counterpart 1 and nobody has counterpart 0. The link is mended below
    // before the repeated text among the counterparts is tried by itself.
    pairs.links[pairs.items[0].id] = pairs.partners[1].id;
    EXPECT_FALSE(pairs.ready(Kind::pairs));
    pairs.links[pairs.items[0].id] = pairs.partners[0].id;
    pairs.partners[1].text = "0";
    EXPECT_FALSE(pairs.ready(Kind::pairs));

    auto categories = filled(Kind::categories);
    categories.items[2].group.reset();
    EXPECT_FALSE(categories.ready(Kind::categories));
    categories = filled(Kind::categories);
    // The remaining category is the one all elements belong to, so the number of categories is the
    // only thing wrong.
    categories.groups.resize(1);
    EXPECT_EQ(problem(categories.groupLimitProblem()), "Lege mindestens zwei Kategorien an.");
    EXPECT_FALSE(categories.ready(Kind::categories));
    categories.groups = QList<Item>(31);
    EXPECT_EQ(problem(categories.groupLimitProblem()), "Entferne überzählige Kategorien. Maximal 30 sind möglich.");
}

TEST(QuizActivityState, Trial_ShufflesAndHidesTheSolution)
{
    // A fixed seed keeps the shuffled orders the same on every run.
    QRandomGenerator random(7);
    const auto pairs = filled(Kind::pairs, 8).trial(Kind::pairs, random);
    EXPECT_NE(texts(pairs.items), "01234567");
    EXPECT_NE(texts(pairs.partners), "01234567");
    // The elements have changed places but the colours still run from 0 to 7, so they are given
    // out again after shuffling. Otherwise the colours would betray the original order.
    EXPECT_EQ(colors(pairs), (QList<qint64>{0, 1, 2, 3, 4, 5, 6, 7}));
    EXPECT_TRUE(pairs.links.empty());
    const auto categories = filled(Kind::categories).trial(Kind::categories);
    // Categories keep their order, since they are the targets and reveal nothing. What is cleared
    // is the category of each element.
    EXPECT_EQ(texts(categories.groups), "01");
    EXPECT_FALSE(categories.items[0].group);
}

TEST(QuizActivityState, Trial_HowEverChanceFalls_IsNeverSolvedAlready)
{
    auto first = filled(Kind::ranking, 3), choice = first;
    first.top = choice.top = 1;
    choice.ordered = false;
    // Small lists often come out of a shuffle unchanged: two rows do so half the time. With a top
    // of 1 it is already enough that the right row comes first.
    const std::pair<Kind, QuizActivityState> cases[] = {{Kind::order, filled(Kind::order, 2)},
                                                        {Kind::order, filled(Kind::order, 3)},
                                                        {Kind::ranking, filled(Kind::ranking, 3)},
                                                        {Kind::ranking, first},
                                                        {Kind::ranking, choice}};
    QRandomGenerator random(7);
    std::set<QString> orders;
    for (int i = 0; i < 1000; ++i) {
        for (const auto& [kind, solution] : cases)
            EXPECT_LT(solution.score(solution.trial(kind, random), kind), 1);
        const auto pairs = filled(Kind::pairs, 3).trial(Kind::pairs, random);
        EXPECT_NE(texts(pairs.items), texts(pairs.partners)) << "each lies beside its own";
        orders.insert(texts(pairs.items) + texts(pairs.partners));
    }
    // Three terms and three counterparts can lie in 6 * 6 = 36 ways. In 6 of them both sides have
    // the same order and each lies beside its own, which leaves 30.
    EXPECT_EQ(orders.size(), 30) << "any other order may come";
    EXPECT_TRUE(QuizActivityState().trial(Kind::order, random).items.isEmpty());
}

TEST(QuizActivityState, Score_PartlyRight_EarnsItsShare)
{
    const auto order = filled(Kind::order, 4);
    EXPECT_DOUBLE_EQ(order.score(order, Kind::order), 1);
    // Rows 0 and 3 are in their places while 1 and 2 are swapped, which makes 2 of 4.
    EXPECT_DOUBLE_EQ(order.score(arranged(order, "0213"), Kind::order), 0.5);
    // The texts are the same, but the ids are new, and those decide.
    EXPECT_DOUBLE_EQ(order.score(filled(Kind::order, 4), Kind::order), 0) << "rows of another question";

    auto ranking = filled(Kind::ranking, 5);
    // One of the three top rows is right and two are one place off. Exact places alone would give
    // 1/3, so a near miss earns a part too.
    EXPECT_DOUBLE_EQ(ranking.score(arranged(ranking, "10234"), Kind::ranking), 7 / 9.0);
    ranking.ordered = false;
    EXPECT_DOUBLE_EQ(ranking.score(arranged(ranking, "10234"), Kind::ranking), 1);
    // Without a fixed order it counts who is among the top three: 3, 0 and 1 were chosen, and 0
    // and 1 belong there.
    EXPECT_DOUBLE_EQ(ranking.score(arranged(ranking, "30124"), Kind::ranking), 2 / 3.0);
    ranking.top = 0;
    // A top of 0 leaves nothing to earn, so even the solution itself gets 0.
    EXPECT_DOUBLE_EQ(ranking.score(ranking, Kind::ranking), 0);

    const auto categories = filled(Kind::categories, 4);
    auto sorted = categories;
    // One element lies in the wrong category and one in none. Neither counts, so 2 of 4 remain.
    sorted.items[0].group = categories.groups[1].id;
    sorted.items[1].group.reset();
    EXPECT_DOUBLE_EQ(categories.score(sorted, Kind::categories), 0.5);
}

TEST(QuizActivityState, DefinitionScore_OneWrongPair_CountsNothing)
{
    QList<QuizDefinition> definitions{{.term = "A", .definition = "a"}, {.term = "B", .definition = "b"}};
    const auto solution = QuizActivityState::pairing(definitions);
    EXPECT_EQ(texts(solution.items) + texts(solution.partners), "ABab");
    auto reply = solution.trial(Kind::pairs);
    // A trial keeps the ids of its rows, so the links of the solution fit the shuffled reply.
    reply.links = solution.links;
    EXPECT_EQ(solution.definitionScore(reply), 1);
    EXPECT_DOUBLE_EQ(solution.score(reply, Kind::pairs), 1);
    reply.links.erase(reply.links.begin());
    // A definition question is right as a whole or not at all, while the usual score still gives 1
    // of 2.
    EXPECT_EQ(solution.definitionScore(reply), 0);
    EXPECT_DOUBLE_EQ(solution.score(reply, Kind::pairs), 0.5);

    // Fewer than 2 or more than 30 definitions give an empty activity.
    EXPECT_TRUE(QuizActivityState::pairing(definitions.first(1)).items.isEmpty());
    EXPECT_TRUE(QuizActivityState::pairing(QList<QuizDefinition>(31)).links.empty());
}
