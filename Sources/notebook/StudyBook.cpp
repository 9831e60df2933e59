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

QString StudyBook::path(const QString& projects)
{
    return QFileInfo(projects).absolutePath() + u"/PrivateNotes/book.json"_s;
}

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

std::optional<QList<int>> Folder::visiblePages(const QString& query) const
{
    const QString sought = composed(query);
    const auto holds = [&](const QString& text) { return composed(text).contains(sought, Qt::CaseInsensitive); };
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
    if (tasks.empty())
        taskSheets.reset();
}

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

template <class List>
auto* withID(List& list, const QUuid& id)
{
    const auto found = std::find_if(list.begin(), list.end(), [&](const auto& item) { return item->id == id; });
    return found == list.end() ? nullptr : &*found;
}

bool equal(const Shared<Note>* a, const Shared<Note>* b) { return a && b && records::same(*a, *b); }

void mergePages(const Folder& before, const Folder& mine, Folder& into)
{
    for (const Shared<Note>& page : mine.pages) {
        const Shared<Note>* old = withID(before.pages, page->id);
        if (equal(old, &page))
            continue;
        Shared<Note>* other = withID(into.pages, page->id);
        if (!other) {
            into.pages.append(page);
        } else if (!equal(other, &page)) {
            // Whoever writes on this page now goes on with it, so it is the others' that becomes a new one.
            Shared<Note> theirs = *other;
            const bool changed = !equal(old, other);
            *other = page;
            theirs.edit().id = newID();
            if (changed)
                into.pages.insert(other - into.pages.constData() + 1, theirs);
        }
    }
}

} // namespace

StudyBook StudyBook::merged(const StudyBook& before, const StudyBook& mine, const StudyBook& theirs)
{
    StudyBook book = theirs;
    for (const Shared<Folder>& folder : mine.folders) {
        const Shared<Folder>* old = withID(before.folders, folder->id);
        if (old && records::same(*old, folder))
            continue;
        Shared<Folder>* into = withID(book.folders, folder->id);
        if (!into) {
            book.folders.append(folder);
            continue;
        }
        const Folder blank;
        if (!old || old->operator*().color != folder->color)
            into->edit().color = folder->color;
        mergePages(old ? **old : blank, *folder, into->edit());
    }
    if (mine.taskSheets)
        for (const auto& [task, sheets] : (*mine.taskSheets)->tasks)
            if (!records::same(before.sheets(task), sheets))
                book.setSheets(task, sheets);
    return book;
}
