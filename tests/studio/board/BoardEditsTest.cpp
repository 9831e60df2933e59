/*
 * Tests the edits that change a project's cards, stages, connections and shops. An edit works on
 * the project in place and reports whether it was made; a refused one must leave the project as it
 * was. One test makes thousands of random edits through AnyEdit and checks this along with the
 * validity of the board, while the others start from the small board of project() and check single
 * edits, refusals first.
 */
#include "board/edits/BoardEdits.h"
#include "studio/board/Floors.h"

#include <gmock/gmock.h>

#include <random>

using namespace BoardEdits;
using testing::ElementsAre;
using enum CreatorFloorSide;
using Link = CreatorFloorSequence::Link;

namespace {

const auto textQuestion = CreatorQuestionModule::allCases().front();

/// The questions 1 to 6 and the stages 7 (1, 2) and 8 (3, 4), joined to one another.
CreatorProject project()
{
    // Ids are given in order of creation, so the order of these calls matters. Bundled questions
    // leave the list of floors, which ends up as 5, 6, 7, 8, and the next id is 9.
    CreatorProject project;
    for (int i = 0; i < 6; ++i)
        addCard(project, textQuestion, {i * 300.0, 0});
    bundleCards(project, {1, 2}, {0, 200});
    bundleCards(project, {3, 4}, {300, 200});
    connectCards(project, {7, right}, {8, left});
    return project;
}

std::vector<qint64> ids(const CreatorProject& project)
{
    std::vector<qint64> ids;
    for (const ProjectFloor& floor : project.floors)
        ids.push_back(floor.id);
    return ids;
}

/// Any edit of the board, often one that makes no sense.
class AnyEdit
{
public:
    explicit AnyEdit(unsigned seed) : m_random(seed) {}

    // Tells whether the edit was made. Some edits give an optional, which turns into a bool by
    // itself after && but needs the explicit bool() in a plain return.
    bool make(CreatorProject& project)
    {
        // Drawn for each edit, though just the cases for connections and shops use it.
        const auto [route, link] = anyRoute(project);
        switch (below(12)) {
        case 0:
        // With 100 questions this counts as a refusal and leaves the project untouched, so the run
        // stays quick.
        case 1: return project.questions.size() < 100 && addCard(project, textQuestion, point());
        case 2: return bool(bundleCards(project, questions(project), point()));
        case 3: return insertCards(project, questions(project), anyStage(project));
        case 4: return split(project, anyStage(project));
        case 5: return moveCard(project, anyID(project), point());
        case 6: return removeConnection(project, route, link);
        case 7: return startStage(project, anyStage(project));
        case 8: return changeShop(project, route, link, below(2) == 0);
        case 9: return configureShop(project, route, {CreatorShopRules::Offer(below(4))});
        default: return bool(connectCards(project, {anyStage(project), right}, {anyStage(project), left}));
        }
    }

private:
    int below(int count) { return int(m_random() % unsigned(count)); }
    QPointF point() { return QPointF(below(4000), below(4000)); }
    // Ranges from 0 to nextID, both included. Neither end belongs to a card, and those between may
    // be questions, bundled ones or cards long gone.
    qint64 anyID(const CreatorProject& project) { return below(int(project.nextID) + 1); }
    qint64 anyStage(const CreatorProject& project)
    {
        // Starting with any id keeps the list from being empty and mixes in wrong targets: with
        // three stages, one draw in four takes it.
        std::vector<qint64> stages{anyID(project)};
        for (const ProjectFloor& floor : project.floors)
            if (!floor.isQuestion())
                stages.push_back(floor.id);
        return stages[std::size_t(below(int(stages.size())))];
    }
    // Picks about a third of the single questions, at most four. The extra id added one time in
    // five may be a duplicate, a stage or unknown, which the edits have to refuse.
    QList<qint64> questions(const CreatorProject& project)
    {
        QList<qint64> questions;
        for (const ProjectFloor& floor : project.floors)
            if (floor.isQuestion() && below(3) == 0 && questions.size() < 4)
                questions.append(floor.id);
        if (below(5) == 0)
            questions.append(anyID(project));
        return questions;
    }
    static bool split(CreatorProject& project, qint64 stage)
    {
        for (const ProjectFloor& floor : std::as_const(project.floors))
            if (floor.id == stage)
                return splitCard(project, stage, QList(floor.members),
                                 std::vector<QPointF>(std::size_t(floor.members.size())));
        return false;
    }
    std::pair<CreatorRoute, Link> anyRoute(const CreatorProject& project)
    {
        const auto routes = project.sequence.routes();
        // A made-up route with an empty link stands in when there is none, and one time in eight
        // otherwise, to try edits of connections that are not there.
        if (routes.empty() || below(8) == 0)
            return {{anyID(project), anyID(project)}, {}};
        return *std::next(routes.begin(), below(int(routes.size())));
    }

    std::mt19937 m_random;
};

} // namespace

TEST(BoardEdits, AnyEdits_ThousandsInARow_LeaveAValidBoard)
{
    for (const StudioMode mode : {StudioMode::tower, StudioMode::world}) {
        AnyEdit edit(mode == StudioMode::tower ? 1 : 2);
        CreatorProject project;
        project.mode = mode;
        int made = 0;
        for (int i = 0; i < 5000; ++i) {
            // Edits work in place, so a copy is needed to show that a refusal changed nothing.
            const CreatorProject before = project;
            if (edit.make(project))
                ++made;
            else
                ASSERT_TRUE(records::same(before, project)) << "edit " << i << " was refused";
            ASSERT_TRUE(project.hasValidBoard()) << "edit " << i;
        }
        // More than 1500 of the 5000 edits must succeed; a run of refusals would leave any board
        // valid.
        EXPECT_GT(made, 1500);
    }
}
TEST(BoardEdits, AddCard_WithoutAFreeID_IsRefused)
{
    CreatorProject board = project();
    EXPECT_EQ(addCard(board, textQuestion, {5, 6}), 9);
    EXPECT_EQ(board.floors.last(), question(9, 5, 6));
    EXPECT_EQ(board.nextID, 10);
    // None of these can be given out: zero and a negative number, 9 and 7, which are taken, and
    // the largest value, which has no successor. Questions 5 and 6 could be bundled otherwise, so
    // the id alone is the reason for the refusal.
    for (const qint64 next : {qint64(0), qint64(-3), qint64(9), qint64(7), std::numeric_limits<qint64>::max()}) {
        board.nextID = next;
        EXPECT_EQ(addCard(board, textQuestion, {}), std::nullopt);
        EXPECT_EQ(bundleCards(board, {5, 6}, {}), std::nullopt);
        EXPECT_EQ(board.nextID, next);
    }
}

TEST(BoardEdits, BundleCards_OfSingleQuestions_TakesThemInTheirOrder)
{
    CreatorProject board = project();
    // In turn: too few, a duplicate, a question already in stage 7, a stage, an unknown id and
    // nothing at all. The 9 given below shows that none of them used up an id.
    for (const QList<qint64>& questions : {QList<qint64>{5}, {5, 5}, {5, 1}, {5, 7}, {5, 77}, {}})
        EXPECT_EQ(bundleCards(board, questions, {}), std::nullopt);
    EXPECT_EQ(bundleCards(board, {6, 5}, {1, 2}), 9);
    EXPECT_EQ(board.floors.last(), stage(9, 1, 2, {6, 5}));
    EXPECT_THAT(ids(board), ElementsAre(7, 8, 9));
    EXPECT_EQ(board.questions.size(), 6u);
}

TEST(BoardEdits, InsertCards_IntoAStage_KeepsToItsCapacity)
{
    CreatorProject board = project();
    // Index 2 is stage 7. It holds two questions, so one place is left and a pair is refused as a
    // whole instead of being inserted in part.
    board.floors[2].rules.capacity = 3;
    EXPECT_FALSE(insertCards(board, {5, 6}, 7));
    EXPECT_FALSE(insertCards(board, {5}, 6)) << "no stage";
    EXPECT_TRUE(insertCards(board, {6}, 7));
    // Question 6 has left the floors, so stage 7 has moved up to index 1.
    EXPECT_THAT(board.floors[1].members, ElementsAre(1, 2, 6));
    EXPECT_THAT(ids(board), ElementsAre(5, 7, 8));
}

TEST(BoardEdits, SplitCard_AsItWasSeen_LeavesSingleQuestions)
{
    CreatorProject board = project();
    // The members must be named in their present order and with a point for each; question 5 is no
    // stage to split.
    EXPECT_FALSE(splitCard(board, 7, {2, 1}, {{}, {}}));
    EXPECT_FALSE(splitCard(board, 7, {1, 2}, {{}}));
    EXPECT_FALSE(splitCard(board, 5, {}, {}));
    EXPECT_TRUE(splitCard(board, 7, {1, 2}, {{10, 0}, {20, 0}}));
    EXPECT_THAT(ids(board), ElementsAre(5, 6, 8, 1, 2));
    EXPECT_EQ(board.floors.last(), question(2, 20, 0));
    EXPECT_TRUE(board.sequence.routes().empty());
    // Stage 7 took its connection with it, and 8 is the one stage left to start from.
    EXPECT_EQ(board.sequence.start, 8);
}

TEST(BoardEdits, ConnectCards_ByMode_BranchesOrStaysAChain)
{
    CreatorProject board = project();
    EXPECT_EQ(connectCards(board, {5, right}, {8, left}), std::nullopt) << "a question";
    EXPECT_EQ(connectCards(board, {7, right}, {8, left}), std::nullopt) << "it is there";
    EXPECT_EQ(connectCards(board, {7, bottom}, {8, top}), (CreatorRoute{7, 8})) << "on other sides";
    // In this mode the board stays a chain: 7 already leads to 8, so neither a second link between
    // them nor the way back is accepted.
    board.mode = StudioMode::world;
    EXPECT_EQ(connectCards(board, {7, right}, {8, left}), std::nullopt);
    EXPECT_EQ(connectCards(board, {8, right}, {7, left}), std::nullopt) << "it would lead in a circle";
}

TEST(BoardEdits, Shop_OnARouteAsItWasSeen_BringsPointsAlong)
{
    const CreatorRoute route{7, 8};
    // Matches the connection made in project(). Edits of a route compare it with the present one,
    // so a view that is out of date changes nothing.
    const Link link{right, {8, left}};
    CreatorProject board = project();
    board.quizRules = {false, false};
    // The last argument says whether a shop was seen on the route. The call turns that around:
    // false opens one, true closes it.
    EXPECT_FALSE(changeShop(board, route, link, true)) << "there is none";
    EXPECT_FALSE(changeShop(board, route, {top, {8, left}}, false)) << "the route has changed";
    EXPECT_TRUE(changeShop(board, route, link, false));
    EXPECT_TRUE(board.quizRules.coins());

    EXPECT_FALSE(configureShop(board, route, {}));
    EXPECT_FALSE(configureShop(board, route, {.offer = CreatorShopRules::Offer::include}));
    EXPECT_TRUE(configureShop(board, route, {.price = CreatorShopRules::Price::cheap}));
    EXPECT_TRUE(changeShop(board, route, link, true));
    EXPECT_FALSE(configureShop(board, route, {}));
    // Opening the shop switched the coins on; closing it does not switch them off again.
    EXPECT_TRUE(board.quizRules.coins());

    EXPECT_FALSE(removeConnection(board, route, {top, {8, left}}));
    EXPECT_TRUE(removeConnection(board, route, link));
    EXPECT_TRUE(board.sequence.routes().empty());
}
