/*
 * Checks that the answers open to a first visitor hang together, and how the panel that shows them
 * opens and closes. The tests of FirstRoute follow the links from a question to its options and on
 * to topics, titles and starter tasks. Those of FirstVisitTransition build a state and ask it
 * about a given moment, so they need no clock.
 */
#include "entry/FirstRoute.h"
#include "entry/FirstVisitTransition.h"

#include <gmock/gmock.h>

using namespace testing;
using enum FirstRoute;

namespace {

/// All answers that can be reached from an activity's question.
std::set<FirstRoute> reachable(FirstActivity activity)
{
    std::set<FirstRoute> found;
    // Two steps are enough: an option, then what it leads to. An answer that lay deeper would be
    // missed, and the count in the test below would fail.
    for (const FirstRoute option : question(activity).options) {
        found.insert(option);
        for (const FirstRoute next : info(option).next)
            found.insert(next);
        for (const FirstRoute topic : alternatives(option))
            found.insert(topic);
    }
    return found;
}

} // namespace

TEST(FirstRoute, EveryAnswer_IsReachedFromItsActivity_AndEndsOrLeadsOn)
{
    std::set<FirstRoute> found{custom}; // comes of the search for a topic
    for (const FirstActivity activity : records::allCases<FirstActivity>) {
        // An answer belongs to one activity alone, so what is reached from one question may not
        // turn up under another.
        for (const FirstRoute route : reachable(activity))
            EXPECT_EQ(info(route).activity, activity) << records::nameOf(route);
        found.merge(reachable(activity));
        EXPECT_TRUE(isFinal(question(activity).skipped));
    }
    // Equal sizes mean that no case is left over. A new case that no question leads to fails here.
    EXPECT_THAT(found, SizeIs(records::allCases<FirstRoute>.size()));
    EXPECT_FALSE(isFinal(other));
    EXPECT_FALSE(isFinal(school));
}

TEST(FirstRoute, Alternatives_AreTheOtherTopicsByTitle)
{
    // The order follows the German titles and not the names of the cases.
    EXPECT_THAT(alternatives(school),
                ElementsAre(secretCode, addition, logic, supplies, scale, space, percent, recipe, median));
    EXPECT_THAT(alternatives(other), IsEmpty());
    EXPECT_THAT(alternatives(primary), IsEmpty());
}

TEST(FirstRoute, CustomTitle_IsOneShortLine)
{
    EXPECT_EQ(customTitle("  Rom\n"), "Rom");
    // The letter and its combining mark are two code units but one visible character. So 60 of
    // them pass although the string has 120 units, while 61 plain letters are refused.
    EXPECT_EQ(customTitle(QString("a\u0308").repeated(60)), QString("a\u0308").repeated(60));
    // Line breaks at the ends are cut off, but a tab, a line separator or an invisible direction
    // mark within the title makes it invalid.
    for (const QString& other :
         {QString(" \n"), QString(61, 'a'), QString("a\tb"), QString("a\u2028b"), QString("a\u200Eb")})
        EXPECT_EQ(customTitle(other), std::nullopt) << qPrintable(other);
}

TEST(FirstRoute, Starters_AreSoundTasksWithIdsThatStay)
{
    int count = 0;
    for (const FirstRoute route : records::allCases<FirstRoute>) {
        const auto task = starter(route);
        if (!task)
            continue;
        ++count;
        EXPECT_EQ(task->problem(), std::nullopt) << records::nameOf(route);
        EXPECT_EQ(topic(route)->material, task);
    }
    // Without this count the loop would also pass if no answer had a starter. It changes with each
    // starter added or removed.
    EXPECT_EQ(count, 9);
    // Written out, so that a changed id is noticed.
    EXPECT_EQ(uuidText(starter(english)->id), "54617676-656C-4812-A223-9382F1E77701");
    EXPECT_EQ(topic(english)->title, "Englisch");
    EXPECT_EQ(topic(fractions)->id, "de.mathematik.brueche");
    EXPECT_FALSE(topic(counting));
    EXPECT_EQ(writingPrompt(space), starter(space)->prompt);
    EXPECT_NE(writingPrompt(english), starter(english)->prompt);
}

TEST(FirstVisitTransition, Time_RunsWhileOpening_AndBackFromWhereClosingBegan)
{
    using Visit = FirstVisitTransition;
    const Visit opening = Visit::Opening{10};
    EXPECT_EQ(opening.time(10.5), 0.5);
    EXPECT_FALSE(opening.acceptsInput(10.9));
    EXPECT_TRUE(opening.acceptsInput(10.95));
    EXPECT_EQ(opening.time(20), Visit::duration);

    // The second value is the time the panel had reached when closing began. From there it runs
    // back: at 10.5 it is 0.75 - 0.5 = 0.25. Before the start it stays at 0.75, and after the end
    // at 0.
    const Visit closing = Visit::Closing{10, 0.75};
    EXPECT_EQ(closing.time(10.5), 0.25);
    EXPECT_EQ(closing.time(9), 0.75);
    EXPECT_EQ(closing.time(12), 0);
    EXPECT_FALSE(closing.acceptsInput(10));

    EXPECT_TRUE(Visit(Visit::Choosing()).acceptsInput(0));
    EXPECT_FALSE(Visit().expanded());
    EXPECT_FALSE(Visit(Visit::Checking()).expanded());
    EXPECT_NE(opening, Visit(Visit::Opening{11}));
}

TEST(FirstVisitTransition, End_OfAMovingPanel_TellsWhenAndWhatFollows)
{
    using Visit = FirstVisitTransition;
    const auto opened = Visit(Visit::Opening{10}).end();
    ASSERT_TRUE(opened);
    EXPECT_EQ(opened->at, 10 + Visit::duration);
    EXPECT_EQ(opened->next, Visit(Visit::Choosing()));

    const auto closed = Visit(Visit::Closing{10, 0.75}).end();
    ASSERT_TRUE(closed);
    // A panel that was only partly open closes sooner: 10 + 0.75, and not 10 plus the whole
    // duration.
    EXPECT_EQ(closed->at, 10.75);
    EXPECT_EQ(closed->next, Visit(Visit::Idle()));

    // These two states wait for something other than time, so they have no end of their own.
    EXPECT_FALSE(Visit(Visit::Choosing()).end());
    EXPECT_FALSE(Visit(Visit::Checking()).end());
}

TEST(FirstVisitTransition, TileLift_SinksAndRisesOnce)
{
    EXPECT_EQ(FirstVisitTransition::tileLift(0), 1);
    EXPECT_NEAR(FirstVisitTransition::tileLift(0.54), 0, 1e-9);
    EXPECT_EQ(FirstVisitTransition::tileLift(0.9), 1);
}
