/*
 * Searches and checks the private notes, keeps scratch sheets by task and joins two versions of
 * one book. Descriptions and codecs carry records to and from their stored form; the rest works on
 * a book in memory and neither reads nor writes a file. A merge starts from a copy of theirs and
 * lays mine over it: folders with their pages first, then the sheets of each task, which go
 * through setSheets. Folders, pages and the task sheets are held in Shared, so they are changed
 * through edit().
 */
#include "notebook/StudyBook.h"

#include <QFileInfo>

#include <set>

using namespace Qt::StringLiterals;
using Note = StudyBook::Note;
using Folder = StudyBook::Folder;

const records::Description<SketchTask>& SketchTask::description()
{
    static const records::Description<SketchTask> fields{
        records::field<&SketchTask::topic>("topic"),
        records::field<&SketchTask::prompt>("prompt"),
    };
    return fields;
}

const records::Description<TaskSheet>& TaskSheet::description()
{
    static const records::Description<TaskSheet> fields{
        records::field<&TaskSheet::id>("id"),
        records::field<&TaskSheet::number>("number"),
        records::field<&TaskSheet::placement>("placement"),
        records::field<&TaskSheet::dimensions>("dimensions"),
        records::field<&TaskSheet::lines>("lines"),
    };
    return fields;
}

const records::Description<Note>& Note::description()
{
    static const records::Description<Note> fields{
        records::field<&Note::id>("id"),     records::field<&Note::title>("title"),
        records::field<&Note::text>("text"), records::field<&Note::project>("project"),
        records::field<&Note::kind>("kind"), records::field<&Note::sketch>("sketch"),
    };
    return fields;
}

const records::Description<Folder>& Folder::description()
{
    static const records::Description<Folder> fields{
        records::field<&Folder::id>("id"),
        records::field<&Folder::name>("name"),
        records::field<&Folder::color>("color"),
        records::field<&Folder::pages>("pages"),
    };
    return fields;
}

const records::Description<StudyBook>& StudyBook::description()
{
    static const records::Description<StudyBook> fields{
        records::version<&StudyBook::version>("version"),
        records::field<&StudyBook::folders>("folders"),
        records::field<&StudyBook::taskSheets>("taskSheets"),
    };
    return fields;
}

void records::Codec<QSizeF>::read(const Value& value, QSizeF& into, Reader& reader)
{
    std::array<double, 2> numbers{};
    reader.read(value, numbers);
    into = {numbers[0], numbers[1]};
}

// Items come in pairs: [t1, s1, t2, s2] gives t1 the sheets at index 1 and t2 those at index 3.
// The task has to be read first, because it is the key under which its sheets are put.
void records::Codec<TaskSheets>::read(const Value& value, TaskSheets& into, Reader& reader)
{
    reader.expect(value, Kind::list);
    const auto items = value.items();
    if (items.size() % 2 != 0)
        reader.refuse("a task without its sheets");
    into.tasks.clear();
    for (std::size_t i = 0; i < items.size(); i += 2) {
        SketchTask task;
        reader.readAt(i, items[i], task);
        reader.readAt(i + 1, items[i + 1], into.tasks[task]);
    }
}

void records::Codec<TaskSheets>::write(const TaskSheets& value, Writer& writer)
{
    writer.beginList();
    std::size_t index = 0;
    for (const auto& [task, sheets] : value.tasks) {
        writer.item(index++, task);
        writer.item(index++, sheets);
    }
    writer.endList();
}

// Both maps are sorted, so walking them side by side is enough; with both ends given, std::equal
// also tells maps of different size apart.
bool records::Codec<TaskSheets>::same(const TaskSheets& a, const TaskSheets& b)
{
    return std::equal(a.tasks.begin(), a.tasks.end(), b.tasks.begin(), b.tasks.end(), [](const auto& x, const auto& y) {
        return x.first == y.first && records::same(x.second, y.second);
    });
}

QString symbol(StudyBook::Kind kind)
{
    switch (kind) {
    case StudyBook::Kind::text: return u"doc.text"_s;
    case StudyBook::Kind::drawing: return u"pencil.tip"_s;
    case StudyBook::Kind::combined: break;
    }
    return u"note.text"_s;
}

bool sameName(const QString& a, const QString& b) { return sameText(lowerCased(a), lowerCased(b)); }

// Takes the parent of the given path: /a/projects leads to /a/PrivateNotes/book.json. With a slash
// at its end, the notes would land inside the projects instead.
QString StudyBook::path(const QString& projects)
{
    return QFileInfo(projects).absolutePath() + u"/PrivateNotes/book.json"_s;
}

// Page ids must be unique across all folders, not just within one. Folder names can't be empty,
// but page titles can; for both, 120 characters pass and 121 don't.
bool StudyBook::valid() const
{
    std::set<QUuid> ids, pages;
    for (const Folder& folder : folders) {
        if (!ids.insert(folder.id).second || folder.name.isEmpty() || characterCount(folder.name) > longestName)
            return false;
        for (const Note& page : folder.pages)
            if (!pages.insert(page.id).second || characterCount(page.title) > longestName)
                return false;
    }
    return version == newest;
}

// The result holds ascending positions in pages, not ids. A folder without pages whose name
// matches gives an empty list, which still counts as found.
std::optional<QList<int>> Folder::visiblePages(const QString& query) const
{
    const QString sought = composed(asTyped(query));
    const auto holds = [&](const QString& text) {
        return composed(asTyped(text)).contains(sought, Qt::CaseInsensitive);
    };
    const bool all = sought.isEmpty() || holds(name);
    QList<int> found;
    for (int i = 0; i < pages.size(); ++i)
        if (all || holds(pages[i]->title) || holds(pages[i]->text))
            found.append(i);
    return all || !found.isEmpty() ? std::optional(found) : std::nullopt;
}

QSet<QUuid> StudyBook::found(const QString& query) const
{
    QSet<QUuid> found;
    for (const Folder& folder : folders)
        if (const auto visible = folder.visiblePages(query)) {
            found.insert(folder.id);
            for (const int page : *visible)
                found.insert(folder.pages[page]->id);
        }
    return found;
}

// Scratch sheets

QList<TaskSheet> StudyBook::sheets(const SketchTask& task) const
{
    if (!taskSheets)
        return {};
    const auto& tasks = (*taskSheets)->tasks;
    const auto found = tasks.find(task);
    return found == tasks.end() ? QList<TaskSheet>() : found->second;
}

void StudyBook::setSheets(const SketchTask& task, const QList<TaskSheet>& sheets)
{
    QList<TaskSheet> drawn;
    std::copy_if(sheets.begin(), sheets.end(), std::back_inserter(drawn),
                 [](const TaskSheet& sheet) { return !sheet.lines.isEmpty(); });
    if (drawn.isEmpty() && !taskSheets)
        return;
    if (!taskSheets)
        taskSheets.emplace();
    auto& tasks = taskSheets->edit().tasks;
    if (drawn.isEmpty())
        tasks.erase(task);
    else
        tasks[task] = drawn;
    // Once the last task is gone, the book looks like one that never had sheets.
    if (tasks.empty())
        taskSheets.reset();
}

// The folder is a position in folders; one out of range gives nothing. The title is cut to the
// length that valid() accepts, while the text keeps the whole prompt.
std::optional<QUuid> StudyBook::copySheet(const TaskSheet& sheet, const SketchTask& task, int folder)
{
    if (folder < 0 || folder >= folders.size() || sheet.lines.isEmpty())
        return {};
    Note page;
    page.title = firstCharacters(u"Skizze · "_s + task.prompt, longestName);
    page.text = task.prompt;
    page.kind = Kind::combined;
    page.sketch = sheet;
    page.sketch->id = newID();
    folders[folder].edit().pages.append(page);
    return page.id;
}

// Two versions of one book

namespace {

// The pointer leads into the list itself and is good only until the list changes its storage.
template <class List>
auto* withID(List& list, const QUuid& id)
{
    const auto found = std::find_if(list.begin(), list.end(), [&](const auto& item) { return item->id == id; });
    return found == list.end() ? nullptr : &*found;
}

bool equal(const Shared<Note>* a, const Shared<Note>* b) { return a && b && records::same(*a, *b); }

/// Whether one page says all that another does, and perhaps something more in one place.
bool holds(const Note& more, const Note& less)
{
    // Skips the common start, then asks whether the rest of the one text ends the other. "red
    // cell" against "red blood cell" leaves "cell" and "blood cell", so a single insertion
    // explains the difference; against "red ball" it leaves "cell" and "ball", which fails. A
    // title still at its default and an absent sketch say nothing that could be lost.
    const auto [lessRest, moreRest] =
        std::mismatch(less.text.begin(), less.text.end(), more.text.begin(), more.text.end());
    return QStringView(moreRest, more.text.end()).endsWith(QStringView(lessRest, less.text.end()))
           && (less.title == more.title || less.title == Note().title) && (!less.sketch || less.sketch == more.sketch);
}

void mergePages(const Folder& before, const Folder& mine, Folder& into, StudyBook::Writer writer,
                StudyBook::Moves& moves)
{
    for (const Shared<Note>& page : mine.pages) {
        const Shared<Note>* old = withID(before.pages, page->id);
        Shared<Note>* other = withID(into.pages, page->id);
        if (!other) {
            into.pages.append(page);
            continue;
        }
        const bool goesOn = equal(old, &page) && (writer == StudyBook::Writer::studio || holds(*other, page));
        if (goesOn || equal(other, &page))
            continue;
        if (equal(old, other) || holds(page, *other)) {
            *other = page;
            continue;
        }
        // Neither version can stand for both, so mine gets a new id, noted in moves, and goes
        // right behind theirs. The insertion may move the items, so other must not be used after
        // it.
        Shared<Note> moved = page;
        moved.edit().id = moves[page->id] = newID();
        into.pages.insert(other - into.pages.constData() + 1, moved);
    }
}

/// Sheets can be removed by whoever has drawn them.
QList<TaskSheet> mergedSheets(const QList<TaskSheet>& before, const QList<TaskSheet>& mine, QList<TaskSheet> theirs,
                              StudyBook::Writer writer)
{
    const auto in = [](auto& sheets, const TaskSheet& sought) {
        const auto found =
            std::find_if(sheets.begin(), sheets.end(), [&](const TaskSheet& sheet) { return sheet.id == sought.id; });
        return found == sheets.end() ? nullptr : &*found;
    };
    for (const TaskSheet& sheet : before)
        if (!in(mine, sheet))
            theirs.removeAll(sheet);
    for (const TaskSheet& sheet : mine) {
        const TaskSheet* old = in(before, sheet);
        // Skipping also lets their removal of this sheet stand; with an unknown writer it would be
        // put back.
        if (old && *old == sheet && writer == StudyBook::Writer::studio)
            continue;
        TaskSheet* other = in(theirs, sheet);
        if (!other) {
            theirs.append(sheet);
            continue;
        }
        const TaskSheet others = std::exchange(*other, sheet);
        for (const auto& line : others.lines)
            if (!sheet.lines.contains(line) && !(old && old->lines.contains(line)))
                other->lines.append(line);
    }
    return theirs;
}

} // namespace

StudyBook StudyBook::merged(const StudyBook& before, const StudyBook& mine, const StudyBook& theirs, Writer writer,
                            Moves* moves)
{
    StudyBook book = theirs;
    Moves moved;
    for (const Shared<Folder>& folder : mine.folders) {
        Shared<Folder>* into = withID(book.folders, folder->id);
        if (!into) {
            book.folders.append(folder);
            continue;
        }
        const Shared<Folder>* old = withID(before.folders, folder->id);
        if (!old || (*old)->color != folder->color)
            into->edit().color = folder->color;
        mergePages(old ? **old : Folder(), *folder, into->edit(), writer, moved);
    }
    if (moves)
        *moves = std::move(moved);
    std::set<SketchTask> tasks;
    for (const StudyBook* known : {&before, &mine})
        if (known->taskSheets)
            for (const auto& [task, sheets] : (*known->taskSheets)->tasks)
                tasks.insert(task);
    for (const SketchTask& task : tasks)
        book.setSheets(task, mergedSheets(before.sheets(task), mine.sheets(task), theirs.sheets(task), writer));
    return book;
}
