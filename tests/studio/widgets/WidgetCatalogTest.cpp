/*
 * Pins what a WidgetCatalog makes of a start, a study and a learning library: which widgets it
 * lists, which topic it falls back to, under which keys a layout is kept and which arrangements it
 * offers. The tests build small catalogs through start() and compare them as text, where a tile
 * reads "id x y width height" on a board of 12 columns. The expected texts also fix the order of
 * widgets, groups and templates.
 */
#include "widgets/WidgetCatalog.h"
#include "support/TilesText.h"

#include <gmock/gmock.h>

using namespace testing;
using enum DashboardStudy;
using Group = WidgetSpec::Group;

namespace {

/// A start that shows these tools and hides those.
PersonalStart start(bool quizTools, std::initializer_list<WorkspaceTool> shown = {},
                    std::initializer_list<WorkspaceTool> hidden = {})
{
    PersonalStart start{.quizTools = quizTools};
    for (const WorkspaceTool tool : shown)
        start.set(std::array{tool}, true);
    for (const WorkspaceTool tool : hidden)
        start.set(std::array{tool}, false);
    return start;
}

// With these three hidden, a catalog has no built-in topic left to offer. The list stands at
// namespace scope, so its array lives as long as the program and can be passed on freely.
const std::initializer_list<WorkspaceTool> topics{WorkspaceTool::fractions, WorkspaceTool::addition,
                                                  WorkspaceTool::speed};

QStringList ids(const WidgetCatalog& catalog)
{
    QStringList ids;
    for (const WidgetSpec& spec : catalog.entries())
        ids.append(spec.id);
    return ids;
}

QStringList names(const QList<WidgetTemplate>& templates)
{
    QStringList names;
    for (const WidgetTemplate& arrangement : templates)
        names.append(arrangement.name);
    return names;
}

} // namespace

TEST(WidgetCatalog, Entries_AreWhatTheStartLeavesVisible)
{
    const WidgetCatalog all(start(true), own, {});
    EXPECT_EQ(ids(all).join(' '), "base-1 base-2 base-3 base-6 base-7 base-8 recent progress modes finder projectStats "
                                  "notes tasks timer picker agenda journey.start journey.progress journey.schedule");
    EXPECT_THAT(all.groups(), ElementsAre(Group::projects, Group::tools, Group::journey, Group::data));

    // Without quiz tools everything from base-1 to projectStats goes; of the five general tools,
    // the two hidden here go as well.
    const WidgetCatalog few(start(false, {}, {WorkspaceTool::timer, WorkspaceTool::picker}), own, {});
    EXPECT_EQ(ids(few).join(' '), "notes tasks agenda journey.start journey.progress journey.schedule");
    EXPECT_EQ(WidgetCatalog(start(true), classroom, {}).study(), own);
}

TEST(WidgetCatalog, WithoutTopics_TheUsersOwnTasksArePractised)
{
    const PersonalStart none = start(true, {}, topics);
    LearningLibrary library;
    // The exercise without a prompt comes first on purpose: it has to be passed over, so the topic
    // is made from the one at index 1.
    library.exercises = {{.prompt = ""}, {.prompt = "3 + 4", .answer = "7"}};
    const WidgetCatalog catalog(none, journey, library);
    ASSERT_TRUE(catalog.firstTopic());
    EXPECT_EQ(catalog.firstTopic()->material, library.exercises[1]);
    EXPECT_FALSE(WidgetCatalog(none, journey, {}).firstTopic());
    EXPECT_TRUE(WidgetCatalog(none, journey, {}).preset(false, {}).isEmpty());

    const LearningTopic task = LearningTopic::personal(library.exercises[1]);
    EXPECT_EQ(catalog.visibleTopic(LearningTopic::fractions(), library)->id, task.id) << "fractions are hidden";
    // The library changes after the catalog was built. The topic made before is found again, and
    // its material comes from the library passed in, not from what the catalog saw.
    library.exercises[1].prompt = "4 + 4";
    EXPECT_EQ(catalog.visibleTopic(task, library)->material->prompt, "4 + 4");
    EXPECT_FALSE(WidgetCatalog(none, journey, {}).visibleTopic(task, LearningLibrary()));
}

TEST(WidgetCatalog, Keys_TellWhichWidgetsThereAre)
{
    const std::initializer_list<WorkspaceTool> data{WorkspaceTool::analytics};
    // Ids in a key are sorted by name, unlike in the catalog, where journey.start comes first.
    // Saved layouts lie under these exact texts, so another spelling or order would no longer find
    // them.
    const QString journeys = "journey.progress-journey.schedule-journey.start", base = "dashboard.widgets.v2.personal.";
    EXPECT_EQ(WidgetCatalog(start(true), own, {}).key(), base + "own");
    EXPECT_EQ(WidgetCatalog(start(true), own, {}).templatesKey(), base + "own.templates");
    EXPECT_EQ(WidgetCatalog(start(true), journey, {}).key(), base + "journey");
    auto hidden = start(true, {}, topics);
    hidden.set(std::array{WorkspaceTool::analytics}, false);
    EXPECT_EQ(WidgetCatalog(hidden, own, {}).key(), base + "own.hidden.base-6-base-7-base-8-" + journeys);
    // Quiz tools are off but analytics is chosen explicitly, so its widgets enter the key with
    // "enabled." in front. The earlier key below is the same without these entries.
    EXPECT_EQ(WidgetCatalog(start(false, data, topics), own, {}).key(),
              base + "own.learningOnly.hidden.enabled.base-6-enabled.base-7-enabled.base-8-" + journeys);
    EXPECT_EQ(WidgetCatalog(start(false, data, topics), own, {}).earlierLayoutKey(),
              base + "own.learningOnly.hidden." + journeys);
}

TEST(WidgetCatalog, Preset_FollowsTheStudyAndWhatTheUserHadBefore)
{
    const WidgetCatalog author(start(true), own, {});
    EXPECT_EQ(textOf(author.preset(false, {})), "base-1 0 0 12 6, base-2 0 6 12 5");
    // base-2 shrinks from 12 columns to 4, which leaves 8 for base-3 beside it.
    EXPECT_EQ(textOf(author.preset(true, {})), "base-1 0 0 12 6, base-2 0 6 4 5, base-3 4 6 8 5");
    DashboardPreferences before;
    // Earlier rows counted 6 columns, so widths double: 3 and 3 become 6 and 6 side by side, and 6
    // becomes 12, which starts the next row at 5, below tiles 5 high.
    before.set({{DashboardWidget::questions, 3}, {DashboardWidget::creations, 3}, {DashboardWidget::featured, 6}},
               DashboardLayout());
    EXPECT_EQ(textOf(author.preset(false, before)), "base-6 0 0 6 5, base-2 6 0 6 5, base-1 0 5 12 6");

    EXPECT_EQ(textOf(WidgetCatalog(start(true), journey, {}).preset(false, {})),
              "journey.start 0 0 4 4, journey.progress 4 0 4 4, journey.schedule 8 0 4 4");
    EXPECT_EQ(textOf(WidgetCatalog(start(false), own, {}).preset(false, {})),
              "notes 0 0 4 4, tasks 4 0 4 4, agenda 8 0 4 4");
    // A hidden widget leaves no gap: tasks moves from column 4 to 0 and agenda from 8 to 4.
    EXPECT_EQ(textOf(WidgetCatalog(start(false, {}, {WorkspaceTool::notes}), own, {}).preset(false, {})),
              "tasks 0 0 4 4, agenda 4 0 4 4");
}

TEST(WidgetCatalog, Templates_HoldWhatIsOffered)
{
    const WidgetCatalog author(start(true), own, {});
    EXPECT_EQ(names(author.templates(false)).join(", "), "Standard, Werkstatt, Wochenplan, Galerie");
    EXPECT_EQ(textOf(author.templates(false)[1].tiles),
              "recent 0 0 5 4, progress 5 0 4 4, timer 9 0 3 4, tasks 0 4 6 4, notes 6 4 6 4");
    EXPECT_EQ(textOf(author.templates(false)[3].tiles), "base-1 0 0 12 5, base-2 0 5 8 4, base-3 8 5 4 4");
    EXPECT_EQ(names(WidgetCatalog(start(true), journey, {}).templates(false)).join(", "),
              "Standard, Fokus, Lernplan, Üben und notieren");
    const auto hidden = start(false, {}, {WorkspaceTool::notes, WorkspaceTool::timer});
    EXPECT_EQ(names(WidgetCatalog(hidden, own, {}).templates(false)).join(", "), "Standard");

    // base-4 isn't in this catalog. Once it is dropped, notes moves up from row 4 to 0; the next
    // check shows that a gap stays when every tile is permitted.
    EXPECT_EQ(textOf(author.permitted(tilesOf("base-4 0 0 6 4, notes 0 4 6 4"))), "notes 0 0 6 4");
    EXPECT_EQ(textOf(author.permitted(tilesOf("notes 0 4 6 4"))), "notes 0 4 6 4") << "nothing was dropped";
}
