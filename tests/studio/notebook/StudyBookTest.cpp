/*
 * Checks a study book as a stored document, as something to search and edit, and as something two
 * programs change at once. The tests start from the sample read out of one JSON text, change
 * copies of it and compare whole books, so they lean on equality and on copies not sharing
 * changes. Merging gets the state both sides began with, one's own book and the one found in the
 * file. The last tests open a page by subject and title, and feed the reader damaged input.
 */
#include "notebook/StudyBook.h"
#include "notebook/StudyDeskStart.h"
#include "support/DamagedDocuments.h"

using namespace testing;
using namespace Qt::StringLiterals;
using Folder = StudyBook::Folder;
using Kind = StudyBook::Kind;
using Note = StudyBook::Note;

namespace {

// The fields stand in the order in which they are declared, because the round trip compares the
// text itself. The first page names no kind, the second is a drawing. The sheets of a task are
// stored as key and value in turn, first the topic and prompt, then a list of sheets.
const std::string stored =
    R"({"version":1,"folders":[{"id":"6F0C2B6E-2F0B-4B0E-9F6B-3B8E0A7C1D11","name":"Mathematik","color":"#3E9B5F","pages":[)"
    R"({"id":"6F0C2B6E-2F0B-4B0E-9F6B-3B8E0A7C1D12","title":"Brüche","text":"Kürzen"},)"
    R"({"id":"6F0C2B6E-2F0B-4B0E-9F6B-3B8E0A7C1D13","title":"","text":"","kind":"Zeichenblatt"}]}],)"
    R"("taskSheets":[{"topic":"t","prompt":"p"},[{"id":"6F0C2B6E-2F0B-4B0E-9F6B-3B8E0A7C1D14","number":2,)"
    R"("placement":[0.5,1],"dimensions":[300,200],"lines":[[[0.25,0.5]]]}]]})";

StudyBook sample() { return records::read<StudyBook>(std::string_view(stored)).value(); }

// One line is enough for a sheet to count as drawn on. A plain TaskSheet has none, so it is
// dropped by setSheets and refused by copySheet.
TaskSheet drawn(qint64 number)
{
    TaskSheet sheet;
    sheet.number = number;
    sheet.lines = {{{0, 0}, {1, 1}}};
    return sheet;
}

} // namespace

TEST(StudyBook, Document_ReadAndWritten_IsTheSame)
{
    const StudyBook book = sample();
    EXPECT_TRUE(book.valid());
    // A page stored without a kind reads as combined, yet writing must not add the kind, or the
    // text would differ.
    EXPECT_EQ(book.folders[0]->pages[0]->format(), Kind::combined);
    EXPECT_EQ(book.sheets({u"t"_s, u"p"_s}).at(0).dimensions, QSizeF(300, 200));
    EXPECT_EQ(records::write(book, {}, records::Order::declared).value(), stored);

    // An unknown kind fails the whole document instead of falling back to a default.
    std::string broken = stored;
    broken.replace(broken.find("Zeichenblatt"), 12, "drawing");
    EXPECT_FALSE(records::read<StudyBook>(std::string_view(broken)));
}

TEST(StudyBook, WithNamesThatDontFit_OrIDsGivenTwice_IsNotValid)
{
    // Each edit gets a fresh sample, which is valid before it, so a false result comes from that
    // edit alone.
    const auto after = [](auto edit) {
        StudyBook book = sample();
        edit(book);
        return book.valid();
    };
    // 120 characters are the most that a name or title may have. A folder needs a name, while the
    // sample's second page shows that a page may go without a title.
    EXPECT_TRUE(after([](StudyBook& book) { book.folders[0].edit().name = QString(120, u'x'); }));
    EXPECT_FALSE(after([](StudyBook& book) { book.folders[0].edit().name = QString(121, u'x'); }));
    EXPECT_FALSE(after([](StudyBook& book) { book.folders[0].edit().name.clear(); }));
    EXPECT_FALSE(after([](StudyBook& book) { book.folders[0].edit().pages[0].edit().title = QString(121, u'x'); }));
    // The new folder's name fits, but it holds a page of the first folder, and so the same ID
    // stands in the book twice.
    EXPECT_FALSE(after([](StudyBook& book) {
        book.folders.append(Folder{.name = u"Deutsch"_s, .pages = {book.folders[0]->pages[0]}});
    }));
}

TEST(StudyBook, Search_IgnoresCapitals_AndTakesAllPagesOfAFolderThatFits)
{
    const Folder folder = sample().folders[0];
    EXPECT_EQ(folder.visiblePages({}), (QList<int>{0, 1}));
    // The folder's name matches, so both pages are shown, although neither contains the word.
    // Where only a page matches, that page alone is listed.
    EXPECT_EQ(folder.visiblePages(u"MATHE"_s), (QList<int>{0, 1}));
    EXPECT_EQ(folder.visiblePages(u"kürz"_s), QList<int>{0});
    // No match gives nullopt, which differs from the empty list that a folder without pages gives
    // to an empty search.
    EXPECT_EQ(folder.visiblePages(u"Verb"_s), std::nullopt);
    EXPECT_EQ(Folder().visiblePages({}), QList<int>());
}

TEST(StudyBook, ScratchSheets_AreKeptOnceDrawnOn_AndCopiedToAPage)
{
    StudyBook book;
    const SketchTask task{u"t"_s, QString(200, u'x')};
    book.setSheets(task, {drawn(1), TaskSheet()});
    EXPECT_THAT(book.sheets(task), SizeIs(1));
    EXPECT_FALSE(book.copySheet(drawn(1), task, 0)) << "there is no folder";

    book.folders = {Folder{.name = u"Mathe"_s}};
    EXPECT_FALSE(book.copySheet(TaskSheet(), task, 0));
    EXPECT_TRUE(book.copySheet(drawn(1), task, 0));
    const Note& copy = book.folders[0]->pages[0];
    // The title is cut from what would be too long to the 120 characters that fit, while the text
    // keeps all 200 of the prompt.
    EXPECT_EQ(copy.title.size(), 120);
    EXPECT_EQ(copy.text, task.prompt);
    EXPECT_TRUE(copy.sketch);

    // Taking away the last sheets of the only task also clears the optional itself, not just its
    // entry.
    book.setSheets(task, {});
    EXPECT_FALSE(book.taskSheets);
}

TEST(StudyBook, ChangedByTwo_KeepsWhatBothHaveDone)
{
    const StudyBook before = sample();
    // An edit to one of these must not reach the others, or the merge would have nothing unchanged
    // to compare with.
    StudyBook mine = before, theirs = before;
    auto write = [](StudyBook& book, int page, const QString& text) {
        book.folders[0].edit().pages[page].edit().text = text;
    };
    write(mine, 0, u"meins"_s);
    write(theirs, 0, u"ihres"_s);
    write(theirs, 1, u"nur ihres"_s);
    mine.folders.append(Folder{.name = u"Deutsch"_s});
    theirs.folders.append(Folder{.name = u"Kunst"_s});
    mine.setSheets({u"neu"_s, {}}, {drawn(1)});

    StudyBook::Moves moves;
    // Both changed the first page, so neither text may win. Theirs keeps the place and the ID,
    // mine follows as a page with a new ID, since one ID may not occur twice. The moves lead from
    // the old ID to the new one, so that whoever had my page open can follow it.
    const StudyBook both = StudyBook::merged(before, mine, theirs, StudyBook::Writer::studio, &moves);
    EXPECT_TRUE(both.valid());
    ASSERT_THAT(both.folders, SizeIs(3));
    QStringList texts;
    for (const Note& page : both.folders[0]->pages)
        texts.append(page.text);
    EXPECT_EQ(texts, (QStringList{u"ihres"_s, u"meins"_s, u"nur ihres"_s}));
    EXPECT_THAT(moves, ElementsAre(Pair(before.folders[0]->pages[0]->id, both.folders[0]->pages[1]->id)));
    EXPECT_THAT(both.sheets({u"neu"_s, {}}), SizeIs(1));

    // Where only one side has changed anything, the result is exactly that side, without copies or
    // moves.
    EXPECT_EQ(StudyBook::merged(before, before, theirs), theirs);
    EXPECT_EQ(StudyBook::merged(before, mine, before), mine);
}

/// A sync program or a restored backup does that to its file while it is open.
TEST(StudyBook, ReplacedByAnOlderOneOrNone_LosesNothing)
{
    const StudyBook older = sample();
    const SketchTask task{u"t"_s, u"p"_s};
    StudyBook saved = older;
    saved.folders[0].edit().pages[0].edit().text = u"Kürzen und Erweitern"_s;
    saved.folders[0].edit().pages.append(Note{.title = u"Neu"_s});
    saved.folders.append(Folder{.name = u"Deutsch"_s});
    saved.setSheets(task, saved.sheets(task) + QList{drawn(3)});
    StudyBook mine = saved;
    mine.folders[1].edit().pages.append(Note{.title = u"Gerade geschrieben"_s});

    const auto merged = [&](const StudyBook& found) {
        return StudyBook::merged(saved, mine, found, StudyBook::Writer::unknown);
    };
    // The found file lacks pages, a folder and a sheet that were saved before. With an unknown
    // writer this doesn't count as deleting them, and the shorter text doesn't replace the longer
    // one.
    EXPECT_EQ(merged(older), mine);
    EXPECT_EQ(merged({}), mine);

    StudyBook newer = older; // from another computer
    // This text begins with the saved one and goes on, so it is taken in place of it. The second
    // page was empty and is filled in the same way.
    newer.folders[0].edit().pages[0].edit().text = u"Kürzen und Erweitern, Addieren"_s;
    newer.folders[0].edit().pages[1].edit().text = u"Vom anderen"_s;
    StudyBook both = mine;
    both.folders[0].edit().pages[0] = newer.folders[0]->pages[0];
    both.folders[0].edit().pages[1] = newer.folders[0]->pages[1];
    EXPECT_EQ(merged(newer), both);
    // Now neither text continues the other, so both stay. That makes four pages: theirs, mine, the
    // drawing and the new one.
    newer.folders[0].edit().pages[0].edit().text = u"Ganz anders"_s;
    EXPECT_THAT(merged(newer).folders[0]->pages, SizeIs(4)) << "nobody knows which is newer";
}

TEST(StudyDeskStart, FindsThePage_OrMakesIt)
{
    const auto open = [](const QString& subject, const QString& title, StudyBook& book) {
        return StudyDeskStart{.subject = subject, .title = title}.open(book);
    };
    using Place = StudyDeskStart::Place;
    StudyBook book = sample();
    EXPECT_EQ(open(u" MATHEMATIK "_s, u"brüche"_s, book), (Place{0, 0}));
    // Without a subject the existing first page is opened, although its title differs, and nothing
    // is added.
    EXPECT_EQ(open({}, u"Erste Notiz"_s, book), (Place{0, 0}));
    EXPECT_EQ(book, sample()) << "nothing was missing";

    book.folders[0].edit().pages[1].edit().title = u"Skizze"_s;
    EXPECT_EQ(open(u"Mathematik"_s, u"Skizze"_s, book), (Place{0, 2})) << "a drawing has no room for notes";
    // The name is cut to fit when the folder is made. The second call must cut it likewise when it
    // searches, or it would add another folder each time.
    EXPECT_EQ(open(QString(130, u'x'), u"Erste Notiz"_s, book), (Place{1, 0}));
    EXPECT_EQ(open(QString(130, u'x'), u"Erste Notiz"_s, book), (Place{1, 0}));
    EXPECT_TRUE(book.valid());

    StudyBook blank;
    EXPECT_EQ(open({}, {}, blank), std::nullopt);
}

TEST(Reader, StudyBooks)
{
    // The verdict of valid() is not looked at. What counts is that reading and checking come to an
    // end on whatever the damage leaves.
    readDamaged({stored}, [](std::string_view bytes) {
        if (const auto book = records::read<StudyBook>(bytes))
            book->valid();
    });
}
