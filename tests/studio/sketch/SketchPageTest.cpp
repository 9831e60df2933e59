/*
 * Checks a page as a document and as the object of edits: its compact form and round trip, its
 * limits, the joining of two versions that grew from one, and the history that applies edits and
 * takes them back. A page carries a version that must suit its contents, so tests that fill in
 * fields directly call updateVersion() before they expect it to be valid. The history tests
 * compare whole pages, so any field that an undo fails to restore shows up.
 */
#include "chemistry/ChemistryCatalogue.h"
#include "sketch/page/SketchHistory.h"
#include "support/DamagedDocuments.h"

#include <random>

#include <gmock/gmock.h>

using namespace testing;
using namespace Qt::StringLiterals;

namespace {

using Stroke = SketchPage::Stroke;
using Tool = SketchPage::Tool;

Stroke strokeOf(qsizetype points, qint64 ink = 0)
{
    Stroke stroke{.ink = ink};
    // Sevenths and thirds have no end as decimals. They are rounded as a page does it, or the
    // stroke would differ from its copy read back from the file.
    for (qsizetype i = 0; i < points; ++i)
        stroke.points.append(SketchPage::rounded({double(i) / 7, -double(i) / 3}));
    return stroke;
}

} // namespace

TEST(SketchPage, Document_IsCompact_AndReadBackEqual)
{
    SketchPage page;
    page.lines = {{Tool::pen, 0, 3, {{10, 20}, {11.5, 22}}}};
    const std::string document = records::write(page, {}, records::Order::declared).value();
    // Parts that the page doesn't have are left out altogether, and whole numbers stand without a
    // decimal point.
    EXPECT_EQ(document, R"({"version":1,"title":"Meine Skizze","lines":)"
                        R"([{"tool":"Stift","ink":0,"width":3,"points":[[10,20],[11.5,22]]}]})");

    page.geometry = GeometrySheet::example();
    page.structure = RingSheet::example().carbonGraph();
    page.coordination = CoordinationDraft();
    page.task = u"Käse"_s;
    page.lines.append(strokeOf(50));
    page.lines.append({Tool::pen, 4, 2, {{0, 0}}, u"x² + 1"_s, QList<QPointF>{{0, 1}, {0.0078125, 2}}});
    // The page began as version 1, which can't hold a task; without this step valid() would refuse
    // it.
    page.updateVersion();
    EXPECT_TRUE(page.valid());
    EXPECT_EQ(records::read<SketchPage>(records::write(page).value()).value(), page);
    // The file knows the tool by its German name, so the name used in the code is refused.
    EXPECT_FALSE(records::read<SketchPage>(
        R"({"version":1,"title":"","lines":[{"tool":"pen","ink":0,"width":3,"points":[[0,0]]}]})"));
    // The folder lies beside the projects, not in them, and the id is written in capitals without
    // braces.
    EXPECT_EQ(SketchPage::path(u"/x/Projects"_s, uuidFromText(u"0f8fad5b-d9cb-469f-a165-70867728950e"), 12),
              u"/x/PrivateSketches/0F8FAD5B-D9CB-469F-A165-70867728950E/12.json"_s);
}

TEST(SketchPage, Valid_KeepsToItsLimits)
{
    // The titles show what the limit counts: the emoji takes five UTF-16 units, so 120 of them
    // make 600 units and still pass, while 121 plain letters don't.
    const std::tuple<const char*, std::function<void(SketchPage&)>, bool> cases[] = {
        {"new", [](auto&) {}, true},
        {"task in version 1", [](auto& page) { page.task = u"Baue"_s; }, false},
        {"version 2 without more", [](auto& page) { page.version = 2; }, true},
        {"molecule",
         [](auto& page) {
             page.structure = MoleculeSheet();
             page.updateVersion();
         },
         true},
        {"rings and a molecule",
         [](auto& page) {
             page.structure = MoleculeSheet();
             page.rings = RingSheet();
             page.updateVersion();
         },
         false},
        {"metal complex in version 3",
         [](auto& page) {
             page.coordination = CoordinationDraft();
             page.version = 3;
         },
         false},
        {"version 9", [](auto& page) { page.version = 9; }, false},
        {"longest title", [](auto& page) { page.title = u"👩‍🚀"_s.repeated(120); }, true},
        {"longer title", [](auto& page) { page.title = u"a"_s.repeated(121); }, false},
        {"widest stroke",
         [](auto& page) {
             // The inner braces make one point at (0, 0). A stroke without points would be refused
             // for that and say nothing about its width.
             page.lines = {{Tool::pen, 4, 12, {{}}}};
         },
         true},
        {"wider stroke",
         [](auto& page) {
             page.lines = {{Tool::pen, 4, 12.0001, {{}}}};
         },
         false},
        {"no such ink",
         [](auto& page) {
             page.lines = {{Tool::pen, 5, 2, {{}}}};
         },
         false},
        {"no points",
         [](auto& page) {
             page.lines = {{Tool::pen, 0, 2, {}}};
         },
         false},
        {"infinite point",
         [](auto& page) {
             page.lines = {{Tool::pen, 0, 2, {{HUGE_VAL, 0}}}};
         },
         false},
        {"most strokes", [](auto& page) { page.lines = QList<Stroke>(10'000, strokeOf(1)); }, true},
        {"more strokes", [](auto& page) { page.lines = QList<Stroke>(10'001, strokeOf(1)); }, false},
    };
    for (const auto& [name, change, valid] : cases) {
        // A new page for each case, so that no change carries over into the next.
        SketchPage page;
        change(page);
        EXPECT_EQ(page.valid(), valid) << name;
    }
}

TEST(SketchPage, WhateverFitsOnAPage_FitsIntoItsFile)
{
    Stroke longest;
    // An equal share of the points for each stroke, with long coordinates, so that strokes, points
    // and digits together make a large file. It must stay below 16 MiB.
    longest.points = QList<QPointF>(SketchPage::pointLimit / SketchPage::strokeLimit, {-123456.789, -123456.789});
    SketchPage page;
    page.lines = QList<Stroke>(SketchPage::strokeLimit - 1, longest);
    EXPECT_TRUE(page.hasRoomFor(longest));
    page.lines.append(longest);
    EXPECT_LT(records::write(page).value().size(), 16u << 20);

    page.lines.removeLast();
    // There is room for one more stroke, so it is the additional point that makes the history
    // refuse it.
    longest.points.append({0, 0});
    SketchHistory history;
    EXPECT_FALSE(history.commit(SketchHistory::Stroke{longest}, page));
    EXPECT_THAT(page.lines, SizeIs(SketchPage::strokeLimit - 1));
}

TEST(SketchPage, EachSubstanceOfTheCatalogue_CanBeKept)
{
    for (const ChemistryTemplate& substance : ChemistryCatalogue::bundled().items()) {
        SketchPage page;
        page.structure = substance.structure();
        page.task = substance.prompt();
        page.updateVersion();
        EXPECT_TRUE(page.valid()) << substance.id;
        const auto read = records::read<SketchPage>(records::write(page).value());
        // A page that can't be read counts as one without a structure, so the test reports the
        // substance and goes on instead of throwing.
        EXPECT_EQ(read ? read->structure : std::nullopt, page.structure) << substance.id;
    }
}

TEST(SketchPage, DrawnByTwo_HoldsWhatEitherDrew_MineLast)
{
    const auto stroke = [](double place) { return SketchPage::Stroke{SketchPage::Tool::pen, 0, 2, {{place, 0}}}; };
    SketchPage before;
    before.lines = {stroke(1), stroke(2)};
    SketchPage mine = before, theirs = before;
    mine.title = u"Meine Buche"_s;
    mine.lines = {stroke(1), stroke(3), stroke(4)};
    theirs.title = u"Wald Skizze"_s;
    theirs.lines.append(stroke(5));
    theirs.geometry = GeometrySheet::example();
    theirs.updateVersion();

    const auto joined = SketchPage::joined(before, mine, theirs);
    ASSERT_TRUE(joined);
    // Stroke 2 is gone because mine removed it, 5 comes from theirs, and 3 and 4 follow as mine.
    // The titles are joined by words: theirs changed the first, mine the second.
    EXPECT_EQ(joined->lines, (QList{stroke(1), stroke(5), stroke(3), stroke(4)}));
    EXPECT_EQ(joined->geometry, theirs.geometry);
    EXPECT_EQ(joined->title, u"Wald Buche"_s);
    // With an empty page as the common origin, a stroke that one side lacks can't count as
    // removed, and strokes on both sides aren't doubled.
    EXPECT_EQ(SketchPage::joined({}, *joined, mine)->lines, joined->lines) << "an older copy has removed nothing";

    mine.rings = RingSheet::example();
    mine.updateVersion();
    EXPECT_TRUE(SketchPage::joined(before, mine, theirs)) << "in another part";
    // Mine has rings by now, and a page with both rings and a molecule isn't valid.
    theirs.structure = MoleculeSheet();
    theirs.updateVersion();
    EXPECT_FALSE(SketchPage::joined(before, mine, theirs)) << "a page holds one of them";
    mine = theirs;
    // Mine alone reaches the limit, and their stroke 5, which isn't in the origin, would come on
    // top.
    mine.lines = QList<SketchPage::Stroke>(SketchPage::strokeLimit, stroke(6));
    EXPECT_FALSE(SketchPage::joined(before, mine, theirs)) << "it would be too full";
}

TEST(SketchHistory, SomeHundredEdits_StepBackAndForthExactly)
{
    SketchPage page;
    SketchHistory history;
    // Without a seed the generator yields the same numbers in every run, so a failure can be
    // repeated.
    std::mt19937 random;
    RingSheet one;
    one.add(RingGeometry::centered(5, {0.1, 0.2}));
    const auto edit = [&]() -> SketchHistory::Edit {
        switch (random() % 8) {
        case 0: return SketchHistory::Construction{GeometrySheet::example()};
        case 1: return SketchHistory::Construction{};
        case 2: return SketchHistory::Molecule{one};
        case 3: return SketchHistory::Chemistry{{}, RingSheet::example(), u"Baue Decalin."_s};
        case 4: return SketchHistory::Molecule{};
        case 5: return SketchHistory::Chemistry{RingSheet::example().carbonGraph(), {}, u"Baue etwas."_s};
        case 6: return SketchHistory::Coordination{random() % 2 ? std::optional(CoordinationDraft()) : std::nullopt};
        default: return SketchHistory::Stroke{strokeOf(1 + random() % 9, random() % 5)};
        }
    };
    QList<SketchPage> states{page};
    // Refused edits add no state, so the loop runs until 300 have been accepted; states[0] is the
    // empty page and states[300] the last one.
    while (states.size() <= 300)
        if (history.commit(edit(), page))
            states.append(page);
        else
            EXPECT_EQ(page, states.last()) << "a refused edit leaves no trace";

    // The history keeps 128 steps: the undos lead from states[299] down to states[172], and
    // earlier ones are out of reach.
    for (int i = 1; i <= 128; ++i) {
        ASSERT_TRUE(history.canUndo());
        history.undo(page);
        EXPECT_EQ(page, states[300 - i]);
    }
    EXPECT_FALSE(history.canUndo());
    // The way back starts at states[173] and ends at states[300].
    for (int i = 127; i >= 0; --i) {
        history.redo(page);
        EXPECT_EQ(page, states[300 - i]);
    }
    EXPECT_FALSE(history.canRedo());
    history.undo(page);
    // A new edit after an undo drops the step that could have been redone.
    EXPECT_TRUE(history.commit(SketchHistory::Stroke{strokeOf(3)}, page));
    EXPECT_FALSE(history.canRedo());
}

TEST(SketchHistory, EditsThatChangeNothing_AreRefused)
{
    SketchPage page;
    SketchHistory history;
    EXPECT_FALSE(history.commit(SketchHistory::RemoveStroke{}, page));
    EXPECT_FALSE(history.commit(SketchHistory::Construction{}, page));
    EXPECT_FALSE(history.commit(SketchHistory::Chemistry{}, page));
    // Unlike those above, this one would change the page; it is refused for what it holds.
    EXPECT_FALSE(history.commit(SketchHistory::Construction{GeometrySheet{{GeometrySheet::Segment{0, 1}}}}, page));
    EXPECT_TRUE(history.commit(SketchHistory::Molecule{RingSheet::example()}, page));
    EXPECT_FALSE(history.commit(SketchHistory::Molecule{RingSheet::example()}, page));
    // Refused because it brings a molecule and rings at once.
    EXPECT_FALSE(history.commit(SketchHistory::Chemistry{MoleculeSheet(), RingSheet::example()}, page));
    page.task = u"Baue"_s;
    // Too low for a page with a task. The rings are the same as before, so the edit is refused,
    // yet the version has been put right afterwards.
    page.version = 1;
    EXPECT_FALSE(history.commit(SketchHistory::Molecule{RingSheet::example()}, page));
    EXPECT_EQ(page.version, 2);
}

TEST(Reader, SketchPage)
{
    SketchPage page{.version = 2, .geometry = GeometrySheet::example(), .rings = RingSheet::example()};
    // One plain stroke and one with a formula and its handwriting, so that the damage can reach
    // those fields too.
    page.lines = {strokeOf(20), {Tool::pen, 0, 2, {{1, 2}}, u"x"_s, QList<QPointF>{{0, 0}}}};
    readDamaged({records::write(page).value()}, [](auto bytes) {
        if (const auto page = records::read<SketchPage>(bytes))
            page->valid();
    });
}
