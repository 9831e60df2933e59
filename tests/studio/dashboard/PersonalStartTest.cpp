/*
 * Checks how a person's stored roles and choices decide what the dashboard offers. PersonalStart
 * is a plain value that can be encoded, read back and asked what it shows; explicit choices come
 * before what the roles suggest. The remaining tests search the workspace tools by text and keep
 * the selected study for each kind of dashboard. No test needs files or an event loop, since
 * stored data is passed in and out as bytes.
 */
#include "dashboard/PersonalStart.h"

#include <gmock/gmock.h>

using namespace testing;
using enum WorkspaceTool;
using Role = PersonalStart::Role;
using Destination = PersonalStart::Destination;
using Launch = PersonalStart::Launch;

TEST(PersonalStart, Stored_ReadsBack_AndIsRefusedWholeWhenAnyOfItIsUnknown)
{
    const PersonalStart start{.roles = {Role::learner, Role::creator},
                              .quizTools = false,
                              .choices = {{{"sketch", false}}},
                              .launch = Launch::instant,
                              .preferred = Destination::learning};
    EXPECT_EQ(PersonalStart::read(start.encoded()), start);
    // Fields that aren't set are left out, so a later reader can tell "not chosen" from a choice.
    // The roles are written even when there are none, and a text without them is refused below.
    EXPECT_EQ(PersonalStart().encoded(), R"({"roles":[]})");
    EXPECT_EQ(PersonalStart::read(""), PersonalStart());
    // Missing roles, an unknown role, a number in place of a boolean, and no JSON at all. One such
    // fault refuses the whole text instead of keeping its readable part.
    for (const char* other : {"{}", R"({"roles":["pilot"]})", R"({"roles":[],"quizTools":1})", "roles"})
        EXPECT_EQ(PersonalStart::read(other), std::nullopt) << other;
}

TEST(PersonalStart, LaunchMode_IsAnimatedUnlessAReadableStartSaysOtherwise)
{
    const QByteArray instant = R"({"roles":[],"launch":"instant"})";
    EXPECT_EQ(PersonalStart::launchMode(instant, false), Launch::instant);
    // With true as the second argument the stored wish for an instant launch is overruled.
    EXPECT_EQ(PersonalStart::launchMode(instant, true), Launch::animated);
    for (const std::optional<QByteArray>& other : {std::optional<QByteArray>(), {""}, {"{}"}, {R"({"roles":[]})"}})
        EXPECT_EQ(PersonalStart::launchMode(other, false), Launch::animated);
}

TEST(PersonalStart, Roles_DecideWhatIsNotChosen)
{
    struct Case {
        PersonalStart start;
        bool quizTools;
        DashboardStudy study;
    };
    // A preferred destination outweighs the role: the learner gets the journey, but own projects
    // once the dashboard is preferred. In the same way quizTools = false hides the tools from a
    // creator.
    const Case cases[] = {
        {{}, true, DashboardStudy::own},
        {{.roles = {Role::learner}}, false, DashboardStudy::journey},
        {{.roles = {Role::learner}, .preferred = Destination::dashboard}, false, DashboardStudy::own},
        {{.roles = {Role::creator, Role::teacher}}, true, DashboardStudy::journey},
        {{.roles = {Role::creator}, .quizTools = false}, false, DashboardStudy::own},
    };
    for (const Case& each : cases) {
        EXPECT_EQ(each.start.showsQuizTools(), each.quizTools);
        EXPECT_EQ(each.start.study(DashboardKind::personal), each.study);
        // For a school the start has no say, whatever the roles are.
        EXPECT_EQ(each.start.study(DashboardKind::school), std::nullopt);
    }
}

TEST(PersonalStart, HidingTheEditor_KeepsTheAnalyticsAsTheyWere)
{
    PersonalStart start;
    // The analytics would vanish along with the editor, so their present state is written down as
    // a choice of its own.
    start.set(std::array{author}, false);
    EXPECT_FALSE(start.shows(author));
    EXPECT_TRUE(start.shows(analytics));
    EXPECT_THAT(*start.choices, ElementsAre(Pair("analytics", true)));

    // The other direction: the analytics were hidden expressly, so showing the editor again must
    // not bring them back.
    start.set(std::array{analytics, author}, false);
    start.set(std::array{author}, true);
    EXPECT_FALSE(start.shows(analytics));
}

TEST(PersonalStart, LearningActions_BeginWithTheFirstTopicShown_AndForPlayersWithPractice)
{
    PersonalStart start;
    EXPECT_THAT(start.learningActions(), ElementsAre(fractions, exercises, sketch, play));
    // Hiding fractions moves the topic on to addition, and sketch drops out of the list.
    start.set(std::array{fractions, sketch}, false);
    EXPECT_THAT(start.learningActions(), ElementsAre(addition, exercises, play));
    // Choices add up over the calls, so fractions, addition and speed are hidden now and no topic
    // is left to begin with. Setting the roles leaves the choices alone.
    start.set(std::array{addition, speed}, false);
    start.roles = {Role::player, Role::creator};
    EXPECT_THAT(start.learningActions(), ElementsAre(play, exercises));
}

TEST(PersonalStart, LearningDesk_IsShownToLearnersAndToWhoeverAskedForIt)
{
    // Keeps kind and study fixed at values that don't call for the desk by themselves, so that the
    // start alone decides.
    const auto shown = [](const PersonalStart& start) {
        return start.showsLearningDesk(DashboardKind::personal, DashboardStudy::own);
    };
    EXPECT_FALSE(shown({}));
    // Choosing notes isn't enough; a learning topic, as in the next case, is.
    EXPECT_FALSE(shown({.choices = {{{"notes", true}, {"sketch", false}}}}));
    EXPECT_TRUE(shown({.choices = {{{"de.physik.geschwindigkeit", true}}}}));
    EXPECT_TRUE(shown({.quizTools = false}));
    EXPECT_TRUE(shown({.roles = {Role::player, Role::creator}}));
    EXPECT_TRUE(PersonalStart().showsLearningDesk(DashboardKind::personal, DashboardStudy::journey));
    EXPECT_TRUE(PersonalStart().showsLearningDesk(DashboardKind::club, DashboardStudy::own));

    EXPECT_THAT(PersonalStart().startPreview(), ElementsAre("Eigene Projekte"));
    // The titles of the first four learning actions, in the order learningActions() gives them.
    EXPECT_THAT(PersonalStart{.preferred = Destination::learning}.startPreview(),
                ElementsAre("Brüche", "Eigene Lernaufgaben", "Skizze", "Quiz üben"));
}

TEST(PersonalStart, Permits_TopicsOfShownTools_AndSoundTasksOfOnesOwn)
{
    PersonalStart start;
    start.set(std::array{addition}, false);
    EXPECT_TRUE(start.permits(LearningTopic::fractions()));
    EXPECT_FALSE(start.permits(*topic(addition)));
    // These cards belong to no tool that could be hidden, so they are permitted.
    EXPECT_TRUE(start.permits(LearningTopic::cards("de.biologie.zellen", "Biologie", "Zellen")));

    const LearningMaterial task{.prompt = "Wie viele Beine hat eine Spinne?", .answer = "8"};
    EXPECT_TRUE(start.permits(LearningTopic::personal(task)));
    // A task with neither prompt nor answer is refused even while exercises are shown.
    EXPECT_FALSE(start.permits(LearningTopic::personal({})));
    start.set(std::array{exercises}, false);
    EXPECT_FALSE(start.permits(LearningTopic::personal(task)));
}

TEST(WorkspaceTool, Matching_FindsTitlesAndHeadingsAsPeopleTypeThem)
{
    const auto found = [](const char* query, DashboardKind kind = DashboardKind::personal) {
        return matching(workspaceTools(kind), query, kind);
    };
    // A blank query filters nothing and gives the whole list.
    EXPECT_THAT(found(" "), SizeIs(16));
    EXPECT_THAT(found("mathe"), ElementsAre(fractions, addition, geometry, formulas));
    EXPECT_THAT(found("SKIZZE "), ElementsAre(sketch, geometry, formulas, chemistry));
    // The umlaut may be typed as its plain vowel, but the spelling with "ue" isn't recognised.
    EXPECT_THAT(found("bruche"), ElementsAre(fractions));
    EXPECT_THAT(found("brueche"), IsEmpty());
    // What a tool is found by depends on the kind: "teams" leads to groups in a business, but to
    // nothing on a personal dashboard.
    EXPECT_THAT(found("teams"), IsEmpty());
    EXPECT_THAT(found("teams", DashboardKind::business), ElementsAre(groups));
}

TEST(DashboardStudy, Selected_IsStoredBesideTheOtherKinds)
{
    DashboardStudySelection selection;
    // select() returns the complete text to be stored, with the entries of other kinds kept, and
    // leaves the storing to its caller.
    const QByteArray stored =
        selection.select(DashboardStudy::individual, R"({"personal":"Lernen"})", DashboardKind::school);
    EXPECT_EQ(stored, R"({"personal":"Lernen","school":"Lernprofil"})");
    EXPECT_EQ(selection.current(stored, DashboardKind::school), DashboardStudy::individual);
    EXPECT_EQ(selection.current(stored, DashboardKind::personal), DashboardStudy::journey);
    // The journey isn't offered to a school, so the stored text comes back unchanged.
    EXPECT_EQ(selection.select(DashboardStudy::journey, stored, DashboardKind::school), stored);
    EXPECT_EQ(selection.current(R"({"club":"Klasse"})", DashboardKind::club), DashboardStudy::own);
}

TEST(DashboardStudy, Selected_WhileTheStoredOnesAreUnreadable_HoldsAsLongAsTheyAre)
{
    DashboardStudySelection selection;
    // Unreadable text is handed back as it was instead of being overwritten. The choice is
    // remembered in the selection object, for this kind alone.
    EXPECT_EQ(selection.select(DashboardStudy::classroom, "damaged", DashboardKind::school), "damaged");
    EXPECT_EQ(selection.current("damaged", DashboardKind::school), DashboardStudy::classroom);
    EXPECT_EQ(selection.current("damaged", DashboardKind::personal), DashboardStudy::own);
    // As soon as the stored text is a different one, the remembered choice no longer applies.
    EXPECT_EQ(selection.current("", DashboardKind::school), DashboardStudy::own);
}
