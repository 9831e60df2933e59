/*
 * Drives a workspace as a user would, with pen, tools, saving and leaving, and checks what is then
 * on the page, in the file and in the error text. Each test starts with a workspace on a file that
 * doesn't exist yet, in a temporary folder; opening it again at the same path shows what was
 * really kept. Loading and saving run in the background, so the helpers wait for them before
 * anything is checked. Several tests open a second workspace on the same file, or write to it
 * directly, to play somebody else at work.
 */
#include "sketch/SketchWorkspace.h"
#include "chemistry/ChemistryCatalogue.h"
#include "model/DocumentExit.h"
#include "support/Comes.h"
#include "support/TestSurroundings.h"

#include <QDir>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace testing;
using namespace Qt::StringLiterals;
using Subject = SketchWorkspace::Subject;
using Tool = SketchPage::Tool;

namespace {

class SketchWorkspaces : public Test
{
protected:
    const QTemporaryDir folder;
    QString path = folder.filePath(u"7.json"_s);
    TestSurroundings surroundings;
    // Has to stay below the other members: opened() uses the folder, the path and the
    // surroundings, which are initialised in this order. It is also destroyed first, while the
    // folder still exists.
    std::unique_ptr<SketchWorkspace> workspace = opened();

    std::unique_ptr<SketchWorkspace> opened(SketchWorkspace::Tools tools = {})
    {
        const VudiriDuzu math{folder.filePath(u"companion"_s)};
        auto workspace = std::make_unique<SketchWorkspace>(surroundings, path, math, tools);
        // With this size the page's origin lies at (500, 400) on the screen, which the places in
        // the tests count on.
        workspace->setViewport({1000, 800});
        // An unreadable file ends in an error and not in a loaded page, so either of them ends the
        // wait.
        EXPECT_TRUE(comes([&] { return workspace->loaded() || !workspace->error().isEmpty(); }));
        return workspace;
    }
    SketchPage stored() const
    {
        // The bytes live until the end of this statement, long enough for the view to be read. A
        // missing or unreadable file yields a new page, so a comparison with a page that has been
        // drawn on fails.
        return records::read<SketchPage>(std::string_view(readFile(path).value_or(QByteArray())))
            .value_or(SketchPage());
    }
    void drag(const QList<QPointF>& places)
    {
        workspace->press(places.first());
        // A single place skips this loop and makes a click.
        for (const QPointF& place : places.mid(1))
            workspace->drag(place);
        workspace->release();
    }
    const QList<SketchPage::Stroke>& lines() const { return workspace->document().page().lines; }
    /// Whether an action ends the work on the page.
    bool leaves(const std::function<void()>& action)
    {
        bool closed = false;
        // The signal only reports the wish to leave. The workspace itself lives on, so a test can
        // go on with it after it has closed.
        const auto listening =
            QObject::connect(workspace.get(), &SketchWorkspace::closed, workspace.get(), [&] { closed = true; });
        action();
        // Saving may close the page once it is done, so the answer isn't known before that; the
        // events after it deliver what is still queued.
        comes([&] { return !workspace->saving(); });
        QCoreApplication::processEvents();
        // The listener refers to a local variable and must not outlive this call.
        QObject::disconnect(listening);
        return closed;
    }
};

} // namespace

TEST_F(SketchWorkspaces, EachTool_LeavesItsStroke)
{
    workspace->zoomTo(2);
    // Places are on the screen, strokes on the page: at zoom 2 a distance of 100 on the screen is
    // 50 on the page.
    drag({{500, 400}});
    workspace->changeInk();
    workspace->setThick(true);
    workspace->setTool(int(Tool::rectangle));
    // A rectangle keeps its start and the last place, so (700, 500) leaves no trace, and (600.002,
    // 450) becomes (50.001, 25).
    drag({{500, 400}, {700, 500}, {600.002, 450}});
    workspace->setTool(int(Tool::hand));
    // Moves the sheet by (20, 30), so the page's origin now lies at (520, 430), where the next
    // stroke begins.
    drag({{500, 400}, {520, 430}});
    workspace->setTool(int(Tool::pen));
    drag({{520, 430}, {520, 434}});

    ASSERT_THAT(lines(), SizeIs(3));
    EXPECT_EQ(lines()[0], (SketchPage::Stroke{Tool::pen, 0, 2, {{0, 0}, {0, 0}}})) << "a click";
    EXPECT_EQ(lines()[1], (SketchPage::Stroke{Tool::rectangle, 1, 5, {{0, 0}, {50.001, 25}}}));
    // A pen stroke starts with its first point twice, as in the click above; the move by 4 on the
    // screen then adds (0, 2).
    EXPECT_EQ(lines()[2].points, (QList<QPointF>{{0, 0}, {0, 0}, {0, 2}})) << "the sheet has moved";
}

TEST_F(SketchWorkspaces, AFullPage_SaysSo_AndTakesNoMore)
{
    SketchPage page;
    page.lines = QList<SketchPage::Stroke>(SketchPage::strokeLimit, {Tool::pen, 0, 2, {{0, 0}}});
    ASSERT_TRUE(writeFile(path, QByteArray::fromStdString(records::write(page).value())));
    // The first workspace was opened before this file existed, so the page has to be read anew.
    workspace = opened();
    drag({{10, 10}});
    EXPECT_THAT(lines(), SizeIs(SketchPage::strokeLimit));
    EXPECT_EQ(workspace->error(), u"Das Blatt ist voll."_s);
}

TEST_F(SketchWorkspaces, Leaving_AsksOnlyWhenSomethingWouldBeLost)
{
    EXPECT_TRUE(leaves([&] { workspace->escape(); }));
    workspace->press({10, 10});
    EXPECT_FALSE(leaves([&] { workspace->escape(); })) << "a stroke, though the pen is still down";
    EXPECT_TRUE(workspace->asking());
    // Takes the stroke back. Nothing is unsaved then, and leaving needs no question.
    workspace->step(true);
    EXPECT_TRUE(leaves([&] { workspace->leave(); }));

    workspace->select(Subject::Geometry);
    workspace->setMoving(true);
    // Escape goes back one step at a time: the first ends the moving, the second returns to
    // drawing, and neither leaves the page.
    EXPECT_FALSE(leaves([&] { workspace->escape(); }));
    EXPECT_FALSE(leaves([&] { workspace->escape(); }));
    EXPECT_EQ(workspace->subject(), Subject::Drawing);
    workspace->toggleFormula();
    // Here the first escape puts away the formula and the second leaves.
    EXPECT_FALSE(leaves([&] { workspace->escape(); }));
    EXPECT_TRUE(leaves([&] { workspace->escape(); }));
}

TEST_F(SketchWorkspaces, Exit_RightAfterSaving_WaitsForIt)
{
    drag({{10, 10}, {50, 50}});
    workspace->setTitle(u"Dreieck"_s);
    workspace->save();
    // The test means something only while the file is still being written.
    ASSERT_TRUE(workspace->saving());
    EXPECT_TRUE(QCoro::waitFor(DocumentExit::shared().prepare(nullptr)));
    EXPECT_EQ(stored(), workspace->document().page());
}

TEST_F(SketchWorkspaces, Save_WritesAndLeaves_AndAfterAConflictKeepsBoth)
{
    drag({{10, 10}});
    workspace->setTitle(u"  "_s);
    EXPECT_FALSE(leaves([&] { workspace->save(); })) << "it has no title";
    workspace->setTitle(QString(u"ö"_s).repeated(121));
    EXPECT_EQ(workspace->title().size(), SketchPage::longestTitle);
    workspace->setTitle(u"Dreieck"_s);
    // Somebody else's change since the page was opened. It can't be read as a page, so there is
    // nothing to join, and the first save stops with a message.
    ASSERT_TRUE(writeFile(path, "{}"));
    EXPECT_FALSE(leaves([&] { workspace->save(); }));
    EXPECT_EQ(workspace->error(), u"Speichern fehlgeschlagen. Die Datei wurde inzwischen an anderer Stelle geändert. "
                                  u"Speichere noch einmal, um beide Fassungen zu behalten."_s);
    drag({{20, 20}});
    EXPECT_NE(workspace->error(), QString()) << "it isn't saved yet";

    // The second save counts as consent: the own page takes the file's name, and the foreign
    // contents move to a file beside it.
    EXPECT_TRUE(leaves([&] { workspace->save(); }));
    EXPECT_EQ(workspace->error(), u""_s);
    EXPECT_EQ(stored(), workspace->document().page());
    EXPECT_TRUE(QFile::exists(folder.filePath(u"7 (andere Fassung).json"_s)));
}

TEST_F(SketchWorkspaces, TwoOnOnePage_KeepWhatEitherDrew_WithoutAWord)
{
    const auto other = opened();
    drag({{10, 10}});
    EXPECT_TRUE(leaves([&] { workspace->save(); }));
    workspace = opened();
    drag({{20, 20}});
    // Takes over the workspace with its unsaved second stroke. The member is empty from here on,
    // so drag() can't be used and strokes go through the function below.
    const auto third = std::exchange(workspace, nullptr);
    const auto draws = [&](SketchWorkspace& hand, QPointF place) {
        hand.press(place);
        hand.release();
        hand.save();
        EXPECT_TRUE(comes([&] { return !hand.saving(); }));
        EXPECT_EQ(hand.error(), u""_s);
    };
    // The other one opened the page when it was empty and doesn't know the first stroke. Its save
    // must join that one with its own, and the third must then join both.
    draws(*other, {30, 30});
    draws(*third, {40, 40});

    EXPECT_THAT(stored().lines, SizeIs(4));
    EXPECT_EQ(stored(), third->document().page());
    // Two steps take back the strokes at 40 and 20, which the third drew itself. Those at 10 and
    // 30 stay, and that is the page the other one has.
    third->step(true);
    third->step(true);
    EXPECT_EQ(third->document().page().lines, other->document().page().lines) << "taking back takes one's own";
}

TEST_F(SketchWorkspaces, TwoConstructionsOnOnePage_LeadToEachOther)
{
    const auto other = opened();
    other->select(Subject::Geometry);
    other->loadExample();
    other->save();
    ASSERT_TRUE(comes([&] { return !other->saving(); }));
    workspace->select(Subject::Geometry);
    // An empty construction against the example: both sides have changed the same part, so they
    // can't be joined as strokes are.
    workspace->commit(SketchHistory::Construction{GeometrySheet()});
    EXPECT_FALSE(leaves([&] { workspace->save(); }));
    EXPECT_NE(workspace->error(), u""_s);
    EXPECT_TRUE(leaves([&] { workspace->save(); }));

    // The first page shows the own version, the change leads to the one saved before, and the next
    // change leads back.
    for (const GeometrySheet& version : {GeometrySheet(), GeometrySheet::example(), GeometrySheet()}) {
        workspace = opened();
        EXPECT_EQ(workspace->document().page().geometry, version);
        // The handler replaces the path, so opened() reads the other version in the next round.
        QObject::connect(workspace.get(), &SketchWorkspace::pageWanted, [&](const QString& wanted) { path = wanted; });
        ASSERT_TRUE(workspace->parted());
        workspace->changeVersion();
    }
}

TEST_F(SketchWorkspaces, LeftBeforeItWasRead_KeepsWhatACrashHasLeft)
{
    drag({{10, 10}, {50, 50}});
    workspace.reset(); // as unsaved as after a crash
    const QString draft = folder.filePath(u".7.json.0%1.unsaved"_s);
    // Empty drafts under names of the same pattern keep the search for unsaved work busy, so that
    // the next workspace can be left in the middle of it.
    for (int other = 0; other < 1000; ++other) // which take a while to look through
        ASSERT_TRUE(QFile(draft.arg(other)).open(QFile::WriteOnly));
    {
        const SketchWorkspace brief(surroundings, path, {folder.filePath(u"companion"_s)}, {});
        // The lock beside a draft shows that the search has begun. The workspace is destroyed
        // right after, before it was waited for to load, and must leave the real draft in place.
        ASSERT_TRUE(comes([&] { return QFile::exists(draft.arg(0) + u".lock"_s); }));
    }
    workspace = opened();
    EXPECT_THAT(lines(), SizeIs(1));
}

TEST_F(SketchWorkspaces, WhatIsUnsaved_OutlivesACrash_UntilItIsSavedOrDropped)
{
    const auto drafts = [](const QString& folder) {
        return QDir(folder).entryInfoList({u"*.unsaved"_s}, QDir::Files | QDir::Hidden);
    };
    int crashes = 0;
    const auto crash = [&] { // leaves its files, and nobody holds their locks
        // The draft is written some time after the stroke; a copy made earlier would lack it.
        ASSERT_TRUE(comes([&] { return drafts(QFileInfo(path).path()).size() == 1; }));
        const QDir after(folder.filePath(u"nach Absturz %1"_s.arg(++crashes)));
        ASSERT_TRUE(makeFolder(after.path()));
        for (const QFileInfo& file : QFileInfo(path).dir().entryInfoList(QDir::Files | QDir::Hidden))
            ASSERT_TRUE(copyFile(file.filePath(), after.filePath(file.fileName())));
        // From here on opened() works in the copy, while the workspace that drew goes on in the
        // old folder.
        path = after.filePath(u"7.json"_s);
    };
    drag({{10, 10}, {50, 50}});
    crash();
    // The new workspace is opened before the old one is handed over, so both exist and their pages
    // can be compared.
    const auto other = std::exchange(workspace, opened());
    EXPECT_EQ(workspace->document().page(), other->document().page());
    EXPECT_TRUE(workspace->document().changed());
    // The draft belongs to the workspace that has taken it up. A further one shows the page as it
    // was saved, here none.
    EXPECT_FALSE(opened()->document().changed()) << "somebody is drawing it";

    EXPECT_TRUE(leaves([&] { workspace->save(); }));
    workspace.reset();
    // Saving makes the draft needless, so it must be gone, or the next opening would bring it
    // back.
    EXPECT_THAT(drafts(QFileInfo(path).path()), IsEmpty());
    workspace = opened();
    drag({{20, 20}, {50, 50}});
    crash();
    SketchPage others;
    others.lines = {{Tool::line, 1, 2, {{0, 0}, {9, 9}}}};
    // Stands in for a save by others between the crash and the next opening.
    ASSERT_TRUE(writeFile(path, QByteArray::fromStdString(records::write(others).value())));
    workspace = opened();
    EXPECT_THAT(lines(), SizeIs(2));
    EXPECT_TRUE(leaves([&] { workspace->save(); }));
    // The two recovered strokes and the line drawn by the others. The first own stroke is missing
    // from their page but doesn't count as removed.
    EXPECT_THAT(stored().lines, SizeIs(3)) << "others have drawn since";
    workspace = opened();
    drag({{30, 30}});
    workspace->discard();
    workspace = opened();
    // The stroke at 30 was discarded together with its draft and doesn't come back.
    EXPECT_THAT(lines(), SizeIs(3));
}

TEST_F(SketchWorkspaces, TheStudioEnds_WithTheWholePageWritten_AlsoWhileAFormulaIsRead)
{
    // Plays a companion that takes a minute to answer, so the recognition is still running in all
    // that follows. With exec the process that was started is the sleep itself, with no shell
    // around it.
    ASSERT_TRUE(writeFile(folder.filePath(u"companion"_s), "#!/bin/sh\nexec sleep 60", 0700));
    drag({{10, 10}, {20, 20}});
    workspace->toggleFormula();
    workspace->selectAllStrokes();
    workspace->recognize();
    ASSERT_TRUE(workspace->formula()->busy());
    EXPECT_FALSE(leaves([&] { workspace->save(); })) << "the formula would be lost";

    // Unlike leaving by save(), the end of the studio isn't held up by the running recognition.
    EXPECT_TRUE(QCoro::waitFor(DocumentExit::shared().prepare(nullptr)));
    EXPECT_THAT(stored().lines, SizeIs(1));
}

TEST_F(SketchWorkspaces, AnUnreadablePage_IsLeftAlone)
{
    ASSERT_TRUE(writeFile(path, "{}"));
    workspace = opened();
    EXPECT_EQ(workspace->error(), u"Skizze konnte nicht geöffnet werden. Der Inhalt der Datei ist beschädigt."_s);
    drag({{10, 10}, {20, 20}});
    EXPECT_THAT(lines(), IsEmpty());
    // Saving would put an empty page over contents that couldn't be read, so it doesn't go
    // through; leaving does, and the file keeps its bytes.
    EXPECT_FALSE(leaves([&] { workspace->save(); }));
    EXPECT_TRUE(leaves([&] { workspace->leave(); }));
    EXPECT_EQ(readFile(path).value(), "{}");
}

TEST_F(SketchWorkspaces, ATrial_HidesTheAuthorsWork_AndNeverTouchesIt)
{
    workspace->select(Subject::Chemistry);
    EXPECT_EQ(workspace->example(), u"Beispiel laden"_s);
    workspace->loadExample();
    EXPECT_TRUE(workspace->testable());
    workspace->askForTask();
    EXPECT_EQ(workspace->instruction(), u"Verbinde zwei Sechsringe über eine gemeinsame Kante."_s);
    workspace->zoomTo(3);
    workspace->startTrial();

    // A trial has a view and a sheet of its own: the zoom starts at 1, and the author's rings
    // aren't shown.
    EXPECT_EQ(workspace->zoom(), 1);
    EXPECT_FALSE(workspace->document().shown().rings);
    RingSheet triangle;
    triangle.add(RingGeometry::centered(3, {0, 0}));
    EXPECT_TRUE(workspace->commit(SketchHistory::Molecule{triangle}));

    // Without the tool for chemistry the trial can't be shown, so the author's drawing comes back
    // with its zoom of 3. The trial is merely set aside, and the triangle returns with the tool.
    workspace->setTools({.chemistry = false});
    EXPECT_EQ(workspace->subject(), Subject::Drawing);
    EXPECT_EQ(workspace->zoom(), 3);
    workspace->setTools({});
    workspace->select(Subject::Chemistry);
    EXPECT_EQ(workspace->document().shown().rings, triangle) << "the trial goes on";

    // Ends the trial but not the work on the page; the triangle goes, and the author's rings and
    // task are as before.
    workspace->escape();
    EXPECT_FALSE(workspace->trying());
    EXPECT_EQ(workspace->document().shown().rings, RingSheet::example());
    EXPECT_EQ(workspace->task(), u"Verbinde zwei Sechsringe über eine gemeinsame Kante."_s);
}

TEST_F(SketchWorkspaces, AMoleculeAndAComplex_AreThereTheNextTime)
{
    workspace->select(Subject::Chemistry);
    workspace->changeBuilding();
    workspace->setMolecule(*RingSheet::example().carbonGraph());
    CoordinationDraft draft;
    draft.place("en", 0, 2);
    workspace->setComplex(QVariant::fromValue(draft));
    EXPECT_TRUE(leaves([&] { workspace->save(); }));

    workspace = opened();
    EXPECT_EQ(workspace->error(), QString());
    EXPECT_EQ(workspace->molecule(), *RingSheet::example().carbonGraph());
    EXPECT_TRUE(workspace->metalComplex() == draft);
    EXPECT_FALSE(workspace->document().changed());
    // Emptying the molecule has to count as a change too, or leaving would drop it unasked.
    workspace->setMolecule({});
    EXPECT_TRUE(workspace->document().changed()) << "it would be lost without a question";
}

TEST_F(SketchWorkspaces, ASubstance_TakesThePlaceOfAllChemistry_AndBringsItsTask)
{
    const auto& substances = ChemistryCatalogue::bundled().items();
    const auto water =
        std::find_if(substances.begin(), substances.end(), [](const auto& item) { return item.name == u"Wasser"; });
    ASSERT_NE(water, substances.end());

    // Has no effect while drawing is the subject; the same call works once chemistry has been
    // selected.
    workspace->loadSubstance(u"ring-5"_s);
    EXPECT_FALSE(workspace->document().page().rings) << "the page is for drawing now";
    workspace->select(Subject::Chemistry);
    workspace->loadSubstance(u"ring-5"_s);
    ASSERT_TRUE(workspace->document().page().rings);
    EXPECT_EQ(workspace->document().page().rings->rings[0].size(), 5);

    workspace->loadSubstance(QString::fromStdString(water->id));
    EXPECT_TRUE(workspace->molecular());
    // The molecule replaces the ring with five corners, because a page can't hold both.
    EXPECT_FALSE(workspace->document().page().rings);
    EXPECT_TRUE(workspace->testable());
    workspace->askForTask();
    EXPECT_EQ(workspace->instruction(), u"Baue Wasser."_s);
    workspace->startTrial();
    EXPECT_TRUE(workspace->molecule().pieces.empty());
    workspace->setMolecule(workspace->model());
    EXPECT_EQ(workspace->molecule(), workspace->model());
    workspace->changeBuilding();
    EXPECT_TRUE(workspace->molecular()) << "a student can't choose another way";
    // Ends the trial here; what follows is done to the author's page again.
    workspace->leave();

    workspace->setComplex(QVariant::fromValue(CoordinationDraft()));
    EXPECT_TRUE(workspace->hasComplex());
    workspace->setComplex({});
    EXPECT_FALSE(workspace->hasComplex());

    workspace->changeBuilding();
    EXPECT_FALSE(workspace->molecular());
    // One step brings back the molecule together with its task.
    workspace->step(true);
    EXPECT_TRUE(workspace->molecular());
    EXPECT_EQ(workspace->task(), u"Baue Wasser."_s);
}

TEST_F(SketchWorkspaces, WhatIsOnThePage_IsShownFirst_AndWhole)
{
    SketchPage page{.version = 2, .geometry = GeometrySheet::example()};
    ASSERT_TRUE(writeFile(path, QByteArray::fromStdString(records::write(page).value())));
    workspace = opened();
    EXPECT_EQ(workspace->subject(), Subject::Geometry);
    // The origin lies 37 to the right of the middle of the view, because it is the construction
    // that is centred and not the page's origin.
    EXPECT_EQ(workspace->origin(), QPointF(537, 400));
    EXPECT_EQ(workspace->zoom(), 1);
    workspace->setViewport({1000, 500});
    workspace->fitView();
    // The view has become lower, 500 instead of 800, so the whole construction fits only at a zoom
    // of about 0.6.
    EXPECT_NEAR(workspace->zoom(), 204 / 342.0, 1e-9);
    // The construction is on the page, but with its tool switched off the page opens for drawing.
    EXPECT_EQ(opened({.geometry = false})->subject(), Subject::Drawing);
}

TEST_F(SketchWorkspaces, AFormula_ComesToStandBelowItsHandwriting)
{
    workspace->toggleFormula();
    drag({{500, 400}, {600, 450}});
    EXPECT_THAT(lines(), IsEmpty()) << "a frame is no stroke";
    // The frame is kept in places on the screen, not on the page.
    EXPECT_EQ(workspace->frame(), QRectF(500, 400, 100, 50));
    // The text is typed in, so no companion is needed for the recognition.
    workspace->formula()->write();
    workspace->formula()->setText(u"x+1"_s);
    workspace->insertFormula();
    ASSERT_THAT(lines(), SizeIs(1));
    // The formula is a stroke with a single point. Its x is the middle of the frame, 550 - 500 =
    // 50, and its y of 88 lies below the frame's lower edge, 450 - 400 = 50.
    EXPECT_EQ(lines()[0], (SketchPage::Stroke{Tool::pen, 0, 2, {{50, 88}}, u"x+1"_s}));
    EXPECT_TRUE(workspace->formula()->resting());
}
