/*
 * Follows a board from editing to the preferences file and back. WidgetEditing keeps a draft
 * between begin() and finish(), with steps to undo and redo, and finish() hands the tiles and the
 * user's own templates to a callback. WidgetLayoutStore saves them under the keys of a catalog
 * and, when reading, mends or leaves out what that catalog can't show. The fixture's tests put raw
 * JSON into a preferences file of their own to reach the cases that saving wouldn't produce.
 */
#include "widgets/WidgetEditing.h"
#include "dashboard/WidgetBoards.h"
#include "support/TilesText.h"
#include "widgets/WidgetLayoutStore.h"

#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace testing;

namespace {

class WidgetLayouts : public Test
{
protected:
    // Has to stay the first member: the path and the preferences are built from it, and since
    // members go in reverse order, the folder is removed last.
    const QTemporaryDir folder;
    const QString file = folder.filePath("preferences.json");
    std::shared_ptr<Preferences> preferences = std::make_shared<Preferences>(file);
    const WidgetCatalog catalog{{}, DashboardStudy::own, {}};

    // Reads a raw document as the stored layout. The preset as a result means that the document
    // was of no use; an empty text means a board without widgets.
    std::string stored(const QByteArray& document)
    {
        preferences->set(catalog.key(), document);
        return textOf(WidgetLayoutStore(preferences).tiles(catalog, false));
    }
};

} // namespace

TEST(WidgetEditing, Changes_AreTakenBackAndMadeAgain_AsManyAsAreKept)
{
    WidgetEditing editing;
    // Without begin() there is no draft, so this changes nothing and doesn't start an edit either.
    editing.replace(tilesOf("a 0 0 4 4"));
    EXPECT_FALSE(editing.active());

    // begin() already pulls the tiles up, here from row 5 to 0.
    editing.begin(tilesOf("a 0 5 4 4"), {});
    EXPECT_EQ(textOf(*editing.draft()), "a 0 0 4 4");
    // 61 changes are one more than are kept. Undoing 60 of them leads from "60" back to "0", and
    // the board with "a" is out of reach.
    for (int width = 0; width < 61; ++width)
        editing.replace({{QString::number(width), 0, 0, 4, 4}});
    int steps = 0;
    for (; editing.canUndo(); ++steps)
        editing.step(true);
    EXPECT_EQ(steps, 60);
    EXPECT_EQ(textOf(*editing.draft()), "0 0 0 4 4") << "the first change can't be taken back any more";

    editing.step(false);
    EXPECT_EQ(textOf(*editing.draft()), "1 0 0 4 4");
    // Pulled up from row 9, the tile lands where the draft already has it. That counts as no
    // change, so the redo steps must survive; a real change, as to column 3 below, drops them.
    editing.replace(tilesOf("1 0 9 4 4"));
    EXPECT_TRUE(editing.canRedo()) << "nothing has changed";
    editing.replace(tilesOf("1 3 0 4 4"));
    EXPECT_FALSE(editing.canRedo());
}

TEST(WidgetEditing, AddedWidget_IsShown_AlsoWhereItWasThere)
{
    const WidgetCatalog catalog({}, DashboardStudy::own, {});
    WidgetEditing editing;
    int revealed = 0;
    QObject::connect(&editing, &WidgetEditing::revealed, [&] { ++revealed; });
    editing.add(*catalog.find("notes"));
    EXPECT_EQ(revealed, 0);
    editing.begin({}, {});
    editing.add(*catalog.find("notes"));
    // The second time the widget is already there: the draft gets no further undo step, but
    // revealed is sent again so that the board can show where it is.
    editing.add(*catalog.find("notes"));
    EXPECT_EQ(textOf(*editing.draft()), "notes 0 0 4 4");
    EXPECT_EQ(revealed, 2);
    editing.step(true);
    EXPECT_FALSE(editing.canUndo());
    editing.step(false);
    editing.remove("notes");
    EXPECT_TRUE(editing.draft()->isEmpty());
}

TEST_F(WidgetLayouts, Stored_AreReadAsFarAsTheyAreKnown)
{
    const std::string preset = textOf(catalog.preset(false, {}));
    EXPECT_EQ(textOf(WidgetLayoutStore(preferences).tiles(catalog, false)), preset);
    EXPECT_EQ(stored("[]"), "") << "somebody has emptied the board";
    // The width is cut from 20 to 12 and the height raised from 1 to 3, then the tile is pulled up
    // from row 7.
    EXPECT_EQ(stored(R"([{"id":"notes","x":0,"y":7,"w":20,"h":1}])"), "notes 0 0 12 3");
    EXPECT_EQ(stored(R"([{"id":"base-4","x":0,"y":0,"w":4,"h":4},{"id":"notes","x":0,"y":4,"w":4,"h":4}])"),
              "notes 0 0 4 4");
    // A list in which no widget is known gives the preset, unlike the empty list above, which is
    // the user's choice.
    EXPECT_EQ(stored(R"([{"id":"trend","x":0,"y":0,"w":4,"h":4}])"), preset);
    // The height is missing, so the entry can't be read.
    EXPECT_EQ(stored(R"([{"id":"notes","x":0,"y":0,"w":4}])"), preset);

    DashboardPreferences::change(*preferences, DashboardLayout(), {{DashboardWidget::covers, 6}});
    // The layout from the last check still lies under the key. With it gone, the old rows count,
    // and their width of 6 becomes 12 columns.
    preferences->remove(catalog.key());
    EXPECT_EQ(textOf(WidgetLayoutStore(preferences).tiles(catalog, false)), "base-3 0 0 12 5")
        << "as the rows were before";
}

TEST_F(WidgetLayouts, EarlierKeys_AreReadUntilTheNextSave)
{
    const PersonalStart learner{.quizTools = false, .choices = {{{"analytics", true}}}};
    const WidgetCatalog changed(learner, DashboardStudy::own, {});
    // With equal keys the rest of this test would prove nothing.
    ASSERT_NE(changed.key(), changed.earlierLayoutKey());
    const WidgetLayoutStore store(preferences);
    preferences->set(changed.earlierLayoutKey(), QByteArray(R"([{"id":"timer","x":0,"y":0,"w":4,"h":4}])"));
    EXPECT_EQ(textOf(store.tiles(changed, false)), "timer 0 0 4 4");
    // This goes under the current key, which from now on wins over the earlier one.
    store.save(tilesOf("notes 0 0 4 4"), {}, changed);
    EXPECT_EQ(textOf(store.tiles(changed, false)), "notes 0 0 4 4");
}

TEST_F(WidgetLayouts, Saved_OutliveTheStudio)
{
    EXPECT_FALSE(WidgetBoards::areStored(*preferences));
    WidgetEditing editing;
    editing.begin(tilesOf("notes 0 0 4 4"), {});
    // The second template holds just a widget that the catalog doesn't know, so reading leaves it
    // out entirely.
    editing.setCustom({{"1", "Meins", tilesOf("timer 0 0 3 4")}, {"2", "Fremd", tilesOf("trend 0 0 3 4")}});
    editing.finish(
        [&](const auto& tiles, const auto& custom) { WidgetLayoutStore(preferences).save(tiles, custom, catalog); });
    EXPECT_FALSE(editing.active());
    ASSERT_TRUE(preferences->flush());

    // A new object on the same file has to get everything from what flush() has written.
    preferences = std::make_shared<Preferences>(file);
    EXPECT_TRUE(WidgetBoards::areStored(*preferences));
    const WidgetLayoutStore store(preferences);
    EXPECT_EQ(textOf(store.tiles(catalog, false)), "notes 0 0 4 4");
    ASSERT_EQ(store.templates(catalog).size(), 1) << "nothing of the other is known here";
    EXPECT_EQ(store.templates(catalog).first().name, "Meins");
}

TEST_F(WidgetLayouts, UnreadableTemplates_ArePutAside)
{
    // The second entry has a number as its id and neither name nor tiles. One such entry makes the
    // whole list unreadable, the first entry included.
    const QByteArray later = R"([{"id":"1","name":"Meins","tiles":[],"more":1},{"id":2}])";
    preferences->set(catalog.templatesKey(), later);
    const WidgetLayoutStore store(preferences);
    EXPECT_TRUE(store.templates(catalog).isEmpty());
    store.save({}, {}, catalog);
    EXPECT_EQ(preferences->get<QByteArray>(catalog.templatesKey() + ".unread"), later);
    // By now the key holds what the first save wrote. Saving again must not put that over the copy
    // set aside.
    store.save({}, {}, catalog);
    EXPECT_EQ(preferences->get<QByteArray>(catalog.templatesKey() + ".unread"), later);
}
