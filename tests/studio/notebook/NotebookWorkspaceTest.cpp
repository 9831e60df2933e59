/*
 * Drives a NotebookWorkspace as its window would, by naming folders, typing, leaving and
 * discarding, and compares what it shows with the file on disk. The fixture shares one
 * StudyBookDocument with the workspace; edits go in through the workspace, and the document writes
 * them later by itself. Tests therefore wait for a condition before they read the file. Another
 * window is played by changing the book read from disk and writing it back.
 */
#include "notebook/NotebookWorkspace.h"
#include "model/DocumentExit.h"
#include "sketch/page/SketchPage.h"
#include "support/Comes.h"

#include <QDir>
#include <QElapsedTimer>
#include <QFileInfo>
#include <QtCore/qtestsupport_core.h>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace testing;
using namespace Qt::StringLiterals;

namespace {

// Members are built in this order: the paths need the folder, and the document needs the path. The
// notebook is declared after the document and so is destroyed before it.
struct Notebooks : Test {
    QTemporaryDir folder;
    const QString projects = folder.filePath(u"Projects"_s);
    const QString file = StudyBook::path(projects);
    std::shared_ptr<StudyBookDocument> document = std::make_shared<StudyBookDocument>(projects);
    std::unique_ptr<NotebookWorkspace> notebook;
    int closings = 0;
    QStringList sketches; ///< that were to open

    // Doesn't wait for the book, for tests that watch the loading or expect it to fail. The
    // connections end with the notebook, so a replaced one no longer counts.
    void show(std::optional<StudyDeskStart> start = {})
    {
        notebook = std::make_unique<NotebookWorkspace>(document, projects, NotebookProject{newID(), u"Elbe"_s}, start);
        QObject::connect(notebook.get(), &NotebookWorkspace::closed, notebook.get(), [this] { ++closings; });
        QObject::connect(notebook.get(), &NotebookWorkspace::sketchWanted, notebook.get(),
                         [this](const QString& path) { sketches.append(path); });
    }
    void open(std::optional<StudyDeskStart> start = {})
    {
        show(start);
        ASSERT_TRUE(comes([&] { return notebook->loaded(); }));
    }
    /// Makes a folder with a first page.
    void addFolder(const QString& name)
    {
        notebook->askForName();
        notebook->setName(name);
        notebook->createFolder();
    }
    // Also true after a discard, since it asks only whether something is left to write.
    bool waitUntilSaved() const
    {
        return comes([&] { return !document->unsaved(); });
    }
    // Reads the file anew, past the document under test. A missing or unreadable file gives an
    // empty book, so folders[0] may be used only once a folder has been written.
    StudyBook onDisk() const
    {
        const auto bytes = readFile(file, 1 << 24);
        return bytes ? records::read<StudyBook>(std::string_view(*bytes)).value_or(StudyBook()) : StudyBook();
    }
};

} // namespace

TEST_F(Notebooks, WhatIsTyped_IsWrittenByItself_AndThereTheNextTime)
{
    open();
    EXPECT_FALSE(QFileInfo::exists(file)) << "nothing has been written yet";
    addFolder(u"  Mathe "_s);
    notebook->setTitle(u"Brüche"_s);
    notebook->setText(u"Kürzen"_s);
    EXPECT_TRUE(notebook->unsaved());
    ASSERT_TRUE(waitUntilSaved());
    EXPECT_EQ(onDisk(), notebook->book());

    // A new document has to read the file, so the text found below can't come from memory.
    document = std::make_shared<StudyBookDocument>(projects);
    open();
    EXPECT_EQ(notebook->subject(), u"Mathe"_s);
    EXPECT_EQ(notebook->text(), u"Kürzen"_s);
}

TEST_F(Notebooks, TypedWithoutAPause_AreWrittenWithinTenSeconds)
{
    open();
    addFolder(u"Mathe"_s);
    ASSERT_TRUE(waitUntilSaved());
    QElapsedTimer time;
    time.start();
    // A key every 200 ms leaves no real pause, so a save that waited for one would come too late.
    while (onDisk().folders[0]->pages[0]->text.isEmpty() && time.elapsed() < 10'000) {
        notebook->setText(notebook->text() + u'a');
        QTest::qWait(200);
    }
    EXPECT_LT(time.elapsed(), 10'000);
    EXPECT_GT(time.elapsed(), 1000) << "nobody writes a whole book with every key";
}

TEST_F(Notebooks, GoneBeforeTheyWereWritten_LoseNothing)
{
    open();
    addFolder(u"Mathe"_s);
    // The notebook shares the document, so both must go before the file is read. Nothing waits
    // here: the writing has to be over once they are gone.
    notebook.reset();
    document.reset();
    EXPECT_THAT(onDisk().folders, SizeIs(1));
}

TEST_F(Notebooks, AFolderNeedsANameOfItsOwn)
{
    open();
    addFolder(u"Mathe"_s);
    // Mathe is taken, and neither capitals nor spaces at the ends make a name different. Spaces
    // alone count as no name, and 120 characters are the most that fit.
    for (const auto& [name, fits] : {std::pair(u" "_s, false),
                                     {u"mathe "_s, false},
                                     {u"Deutsch"_s, true},
                                     {QString(120, u'x'), true},
                                     {QString(121, u'x'), false}}) {
        notebook->setName(name);
        EXPECT_EQ(notebook->nameFits(), fits) << qPrintable(name);
    }
}

TEST_F(Notebooks, ATitle_TakesNoMoreThanCanBeWritten)
{
    open();
    addFolder(u"Mathe"_s);
    notebook->setTitle(QString(200, u'x'));
    EXPECT_EQ(notebook->title().size(), 120);
    EXPECT_TRUE(notebook->book().valid());
}

TEST_F(Notebooks, WrittenByAnotherWindowMeanwhile_KeepBoth)
{
    open();
    addFolder(u"Mathe"_s);
    ASSERT_TRUE(waitUntilSaved());

    // The other window adds a folder while this one edits a page, so neither change may push out
    // the other.
    StudyBook theirs = onDisk();
    theirs.folders.append(StudyBook::Folder{.name = u"Kunst"_s});
    writeFile(file, QByteArray::fromStdString(records::write(theirs).value()));
    notebook->setText(u"meins"_s);
    ASSERT_TRUE(waitUntilSaved());
    EXPECT_EQ(notebook->failure(), QString());
    EXPECT_THAT(onDisk().folders, SizeIs(2));
    EXPECT_EQ(onDisk().folders[0]->pages[0]->text, u"meins"_s);
}

TEST_F(Notebooks, ReplacedByAnOlderCopyOrRemoved_WithNothingUnsaved_AreWrittenAgain)
{
    open();
    addFolder(u"Mathe"_s);
    ASSERT_TRUE(waitUntilSaved());
    const QByteArray older = readFile(file).value();
    notebook->setText(u"seitdem geschrieben"_s);
    ASSERT_TRUE(waitUntilSaved());
    for (const bool removed : {false, true}) {
        ASSERT_TRUE(removed ? QFile::remove(file) : writeFile(file, older).has_value());
        // Nothing is unsaved, so only a look at the file itself shows that it is older or gone.
        // The single page afterwards shows that the older text wasn't kept as a second version.
        EXPECT_TRUE(QCoro::waitFor(DocumentExit::shared().prepare(nullptr)));
        ASSERT_THAT(onDisk().folders, SizeIs(1));
        ASSERT_THAT(onDisk().folders[0]->pages, SizeIs(1));
        EXPECT_EQ(onDisk().folders[0]->pages[0]->text, u"seitdem geschrieben"_s);
    }
}

TEST_F(Notebooks, OnOnePageWithAnotherWindow_PartOnce_AndGoOnWriting)
{
    open();
    addFolder(u"Mathe"_s);
    ASSERT_TRUE(waitUntilSaved());
    // In the first round both windows alter page 0, and it parts: theirs stays at 0, ours becomes
    // 1. In the second each alters its own page, so there are still two pages, not three.
    for (const QString& more : {u"!"_s, u"!!"_s}) {
        StudyBook theirs = onDisk();
        theirs.folders[0].edit().pages[0].edit().text = u"ihres"_s + more;
        writeFile(file, QByteArray::fromStdString(records::write(theirs).value()));
        notebook->setText(u"meins"_s + more);
        ASSERT_TRUE(waitUntilSaved());
        EXPECT_EQ(notebook->text(), u"meins"_s + more);
        ASSERT_THAT(onDisk().folders[0]->pages, SizeIs(2));
        EXPECT_EQ(onDisk().folders[0]->pages[0]->text, u"ihres"_s + more);
        EXPECT_EQ(onDisk().folders[0]->pages[1]->text, u"meins"_s + more);
    }
}

TEST_F(Notebooks, ThatCantBeWritten_StayOpenAndSaySo_UntilThereIsRoom)
{
    open();
    const QString place = QFileInfo(file).path();
    ASSERT_TRUE(writeFile(place, "in the way")); // even root can't make a folder there
    addFolder(u"Mathe"_s);
    // The writing fails, so leaving is called off and closing() turns false again. Once the
    // obstacle is removed, the second leave() writes and closes.
    notebook->leave();
    ASSERT_TRUE(comes([&] { return !notebook->closing(); }));
    EXPECT_NE(notebook->failure(), QString());
    notebook->setText(u"trotzdem"_s);
    EXPECT_NE(notebook->failure(), QString()) << "it still isn't written";

    QFile::remove(place);
    notebook->leave();
    ASSERT_TRUE(comes([&] { return closings == 1; }));
    EXPECT_EQ(notebook->failure(), QString());
    EXPECT_EQ(onDisk().folders[0]->pages[0]->text, u"trotzdem"_s);
}

TEST_F(Notebooks, Discarded_AreAsTheyWereWritten)
{
    open();
    addFolder(u"Mathe"_s);
    ASSERT_TRUE(waitUntilSaved());
    notebook->setText(u"Unsinn"_s);
    notebook->discard();
    EXPECT_FALSE(document->unsaved());
    EXPECT_EQ(notebook->text(), QString());
}

TEST_F(Notebooks, DiscardedWhileTheyAreWritten_DontComeBack)
{
    open();
    addFolder(u"Mathe"_s);
    ASSERT_TRUE(waitUntilSaved());
    notebook->setText(u"Unsinn"_s);
    notebook->save();
    // The save may already be putting the discarded text into the file, so the earlier state has
    // to win in the end.
    notebook->discard();
    ASSERT_TRUE(waitUntilSaved());
    EXPECT_EQ(onDisk().folders[0]->pages[0]->text, QString());
}

TEST_F(Notebooks, ThatCantBeRead_AreLeftAlone)
{
    QDir().mkpath(QFileInfo(file).path());
    ASSERT_TRUE(writeFile(file, "{"));
    // open() would insist on a loaded book. With nothing to write, leave() below closes at once,
    // so no wait is needed.
    show();
    ASSERT_TRUE(comes([&] { return notebook->failure() != QString(); }));
    notebook->leave();
    EXPECT_EQ(closings, 1);
    EXPECT_EQ(readFile(file, 100).value(), "{");
}

TEST_F(Notebooks, ADrawingPage_OpensItsSketch_OnceAllIsWritten)
{
    open();
    // Without a folder the page has to wait: a name is asked for first, and createFolder() then
    // makes the drawing page too.
    notebook->addPage({}, u"Zeichenblatt"_s);
    ASSERT_TRUE(notebook->naming());
    notebook->setName(u"Kunst"_s);
    notebook->createFolder();
    EXPECT_EQ(notebook->title(), u"Neues Zeichenblatt"_s);
    // The signal may come only after the writing, which is why unsaved() has to be false right
    // behind it.
    ASSERT_TRUE(comes([&] { return !sketches.isEmpty(); }));
    EXPECT_EQ(sketches[0], SketchPage::path(projects, uuidFromText(notebook->pageName()), 0));
    EXPECT_FALSE(notebook->unsaved());

    notebook->addPage(notebook->folder(), u"Textnotiz"_s);
    EXPECT_FALSE(notebook->drawing());
    EXPECT_FALSE(notebook->sketchable());
}

TEST_F(Notebooks, ACopyOfAScratchSheet_GoesToTheOpenFolder_OrAsksForOne)
{
    open(StudyDeskStart{.practising = true});
    const SketchTask task{u"t"_s, u"Kürze 6/8."_s};
    TaskSheet sheet;
    sheet.lines = {{{0, 0}}};
    notebook->copySheet(task, sheet);
    ASSERT_TRUE(notebook->naming());
    notebook->setName(u"Mathe"_s);
    notebook->createFolder();
    EXPECT_EQ(notebook->title(), u"Skizze · Kürze 6/8."_s);
    EXPECT_TRUE(notebook->practising());

    addFolder(u"Deutsch"_s);
    EXPECT_EQ(notebook->copiedName(), QString()) << "the copy lies in another folder";
    notebook->setPractising(true);
    // Now a folder is open, so the copy goes there without asking for a name. The page shown stays
    // the same until openCopy() turns to the copy and ends the practising.
    notebook->copySheet(task, sheet);
    EXPECT_EQ(notebook->title(), u"Neue Notiz"_s);
    notebook->openCopy();
    EXPECT_TRUE(notebook->hasSheet());
    EXPECT_FALSE(notebook->practising());
}

TEST_F(Notebooks, WhatToWrite_IsToldAsThePageOpens_UntilSomethingIsWritten)
{
    show(StudyDeskStart{.subject = u"Vulkane"_s, .title = u"Erste Notiz"_s, .suggestion = u"Was weißt du schon?"_s});
    // A signal sent before the connection would be missed, so the suggestion is read once by hand.
    // Later changes arrive through pageChanged, which the first typed text has to send as well.
    QString seen = notebook->suggestion(); // it may be open already
    QObject::connect(notebook.get(), &NotebookWorkspace::pageChanged, notebook.get(),
                     [&] { seen = notebook->suggestion(); });
    ASSERT_TRUE(comes([&] { return notebook->loaded(); }));
    EXPECT_EQ(seen, u"Was weißt du schon?"_s);
    notebook->setText(u"Sie spucken."_s);
    EXPECT_EQ(seen, QString());
}
