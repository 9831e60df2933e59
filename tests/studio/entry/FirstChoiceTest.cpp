/*
 * Leads a first visitor through the questions of FirstChoice, where an answer changes the state
 * and gives a FirstVisitEnd when it ends the visit, or std::nullopt when it doesn't. The other
 * tests cover the search for topics, the change from one example to the next, the swipe back and
 * the outlines of the paper. They work on plain values with times and sizes passed in, so nothing
 * is drawn or waited for.
 */
#include "entry/FirstChoice.h"
#include "entry/FirstExample.h"
#include "entry/PaperOutline.h"

#include <gmock/gmock.h>

using namespace testing;
using enum FirstActivity;
using enum FirstRoute;

namespace {

/// After "Weiter" in the example of an activity.
FirstChoice asked(FirstActivity activity)
{
    FirstChoice choice;
    choice.select(activity);
    choice.proceed(activity);
    return choice;
}

} // namespace

TEST(FirstChoice, Practice_FromTheListToATopic_AndTheSameWayBack)
{
    FirstChoice choice;
    EXPECT_EQ(choice.skip(), FirstVisitEnd());
    choice.select(practice);
    choice.tryAnswer(practice, "¼");
    choice.select(practice); // chosen already: the answer stays
    EXPECT_EQ(choice.answer, "¼");
    choice.tryAnswer(play, "Mars"); // of an example that is on its way out
    EXPECT_EQ(choice.answer, "¼");
    EXPECT_EQ(choice.skip(), FirstVisitEnd());

    choice.proceed(practice);
    // skip tells where leaving now would lead and doesn't move on. At first that is nowhere, at
    // this question it is fractions, and after the answer university it is median.
    EXPECT_EQ(choice.skip(), FirstVisitEnd{fractions});
    EXPECT_EQ(choice.pick(primary), std::nullopt);
    EXPECT_EQ(choice.context, std::nullopt) << "that is no answer to this question";
    EXPECT_EQ(choice.pick(university), std::nullopt);
    EXPECT_EQ(choice.skip(), FirstVisitEnd{median});
    EXPECT_EQ(choice.create("Rom"), std::nullopt) << "nobody asked for a topic yet";
    // This answer is no topic but opens the list of all topics, and from there a title of one's
    // own is taken too.
    EXPECT_EQ(choice.pick(other), std::nullopt);
    EXPECT_TRUE(choice.browsingTopics);
    EXPECT_EQ(choice.pick(logic), FirstVisitEnd{logic});
    // An end leaves the state as it is, so several answers can be tried in a row. Spaces around a
    // title are cut off, and a blank title gives nothing.
    EXPECT_EQ(choice.create(" Rom "), (FirstVisitEnd{custom, "Rom"}));
    EXPECT_EQ(choice.create(" "), std::nullopt);

    // One call takes back one step: the list of topics, the answer university, the question and
    // the example. After that just the choice of an activity is left.
    EXPECT_TRUE(choice.goBack());
    EXPECT_EQ(choice.context, university);
    EXPECT_TRUE(choice.goBack());
    EXPECT_TRUE(choice.personalizing);
    EXPECT_TRUE(choice.goBack());
    EXPECT_TRUE(choice.showingExample);
    EXPECT_TRUE(choice.goBack());
    EXPECT_EQ(choice.selected, practice);
    EXPECT_FALSE(choice.goBack()) << "one can only leave";
}

TEST(FirstChoice, LastAnswers_EndTheVisit)
{
    EXPECT_EQ(asked(create).pick(task), FirstVisitEnd{task});
    EXPECT_EQ(asked(play).pick(friends), FirstVisitEnd{friends});
    FirstChoice choice = asked(prepare);
    choice.pick(secondary);
    EXPECT_EQ(choice.pick(blank), FirstVisitEnd{blank});

    EXPECT_TRUE(FirstVisitEnd().possible());
    EXPECT_TRUE((FirstVisitEnd{custom, "Rom"}).possible());
    // A topic of one's own needs its title, and school is merely a step on the way to a topic.
    EXPECT_FALSE(FirstVisitEnd{custom}.possible());
    EXPECT_FALSE(FirstVisitEnd{school}.possible());
}

TEST(FirstRoute, Topics_AreFoundAmongAllThatGoWithAnAnswer)
{
    EXPECT_EQ(topics(school, "  "), alternatives(school));
    // With a text to look for, the topics offered directly, here fractions and english, are
    // searched as well and come first. A blank search leaves them out.
    EXPECT_THAT(topics(school, "E"),
                ElementsAre(fractions, english, secretCode, addition, logic, supplies, space, percent, recipe));
    // Typing without the umlaut is enough.
    EXPECT_THAT(topics(school, "bruche"), ElementsAre(fractions));
    EXPECT_THAT(topics(school, "Sonst"), IsEmpty());
}

TEST(ExampleSwitch, Frames_LeaveAndComeInTheDirectionOfTheList)
{
    // The direction comes from the order of the activities: create lies below practice, and
    // practice above play. Going down, the old example leaves with a negative offset.
    const ExampleSwitch down{practice, {}, 0}, up{play, {}, 0};
    EXPECT_EQ(down.frame(0, create).item, practice);
    EXPECT_LT(down.frame(0.05, create).offset, 0);
    EXPECT_GT(up.frame(0.05, practice).offset, 0);
    // When the departure is over, the new example takes the place of the old one, still invisible
    // and 10 away on the opposite side.
    const auto coming = down.frame(VelariDuration::depart, create);
    EXPECT_EQ(coming.item, create);
    EXPECT_EQ(coming.opacity, 0);
    EXPECT_EQ(coming.offset, 10);
    EXPECT_EQ(up.frame(ExampleSwitch::duration, practice).opacity, 1);
}

TEST(ExampleSwitch, Begin_InTheMiddleOfAnother_GoesOnFromWhatIsSeen)
{
    const ExampleSwitch first{practice, "½", 10};
    EXPECT_EQ(ExampleSwitch::begin({}, 10, practice, "½", play), first);

    // While the first example goes, it is the one that is seen.
    const auto early = ExampleSwitch::begin(first, 10.03, play, {}, create);
    ASSERT_TRUE(early);
    // At 10.03 practice is still the one leaving, so it stays the previous example, with its own
    // answer, and play is never shown.
    EXPECT_EQ(early->previous, practice);
    EXPECT_EQ(early->previousAnswer, "½");
    // The start is set so that the new switch shows the same opacity at 10.03 as the running one.
    // Otherwise the picture would jump.
    EXPECT_NEAR(early->frame(10.03 - early->start, create).opacity, first.frame(0.03, play).opacity, 1e-9);
    // Practice is still on view, so going back to it needs no switch.
    EXPECT_EQ(ExampleSwitch::begin(first, 10.03, play, {}, practice), std::nullopt);

    const auto late = ExampleSwitch::begin(first, 10.2, play, "Mars", create);
    ASSERT_TRUE(late);
    // At 10.2 play is already coming in, so now it is the one that has to leave, from the opacity
    // it has reached.
    EXPECT_EQ(late->previous, play);
    EXPECT_EQ(late->previousAnswer, "Mars");
    EXPECT_NEAR(late->frame(10.2 - late->start, create).opacity, first.frame(0.2, play).opacity, 1e-9);
}

TEST(ExampleSwipe, LeadsBack_FromTheLeftEdgeAndSideways)
{
    // The first number is where the swipe began, the second how far it went. Each refusal below
    // changes one thing: 45 is too far from the edge, 43 too short, and 31 down too steep for 60
    // sideways.
    EXPECT_TRUE(returnsToChoices(10, {60, 20}));
    EXPECT_FALSE(returnsToChoices(45, {60, 20}));
    EXPECT_FALSE(returnsToChoices(10, {43, 0}));
    EXPECT_FALSE(returnsToChoices(10, {60, 31}));
}

TEST(PaperOutline, Notch_DrawsInWhatHasNoRoomBesideIt)
{
    const QSizeF size(300, 600);
    // The notch lies at half the height, y = 300. There the paper ends before x = 280, while far
    // above and below it reaches 299.
    const QPainterPath middle = PaperEdge{0.5, 1}.path(size);
    EXPECT_TRUE(middle.contains(QPointF(299, 30)));
    EXPECT_TRUE(middle.contains(QPointF(299, 570)));
    EXPECT_FALSE(middle.contains(QPointF(280, 300)));
    // At 0.05 the notch lies at y = 30, too near the top for the edge to come out again above it,
    // so the corner is drawn in as well.
    const QPainterPath top = PaperEdge{0.05, 1}.path(size);
    EXPECT_FALSE(top.contains(QPointF(299, 40)));
    EXPECT_TRUE(top.contains(QPointF(299, 500)));
    EXPECT_TRUE((PaperEdge{0.5, 1, 0}.path(size).isEmpty()));
    EXPECT_TRUE((PaperEdge{0.5, 1, 10}.path(size).contains(QPointF(289, 300))));
}

TEST(PaperOutline, Reveal_IsClearAsFarAsItSays)
{
    const QSizeF size(400, 300);
    EXPECT_EQ(PaperReveal{1}.clear(size), 400);
    EXPECT_EQ(PaperReveal{0}.clear(size), 0);
    const QPainterPath half = PaperReveal{0.5}.path(size);
    // This is the width filled at every height. At 0.5 it is below 200, half the width, and the
    // loop tests each row half a pixel inside it.
    const double clear = PaperReveal{0.5}.clear(size);
    EXPECT_LT(clear, 200);
    for (int y = 1; y < 300; ++y)
        EXPECT_TRUE(half.contains(QPointF(clear - 0.5, y))) << y;
}
