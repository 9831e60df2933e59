/*
 * Runs the screen of a notebook: its list of folders and pages, the search, the open page and the
 * ways out. The selection is held as two ids and looked up in the book whenever it is needed,
 * since edits replace what the book holds. Edits go through the document's `change`, and its
 * `changed` signal then rebuilds the rows, repeats the search and announces the page. A new folder
 * takes two steps: what is to go into it waits in a member until the name is given. Leaving and
 * opening a drawing wait until the document has been saved.
 */
#include "notebook/NotebookWorkspace.h"

#include "sketch/page/SketchPage.h"

#include <QFileInfo>
#include <QPointer>
#include <QScopedValueRollback>
#include <QVariantMap>

using namespace Qt::StringLiterals;
using Folder = StudyBook::Folder;
using Note = StudyBook::Note;

NotebookWorkspace::NotebookWorkspace(std::shared_ptr<StudyBookDocument> document, QString projects,
                                     NotebookProject project, std::optional<StudyDeskStart> start, QObject* parent)
    : QObject(parent),
      m_document(std::move(document)),
      m_projects(std::move(projects)),
      m_project(std::move(project)),
      m_start(std::move(start))
{
    // Connected before the document is opened below, so that `opened` can't be missed.
    connect(m_document.get(), &StudyBookDocument::opened, this, &NotebookWorkspace::begin);
    connect(m_document.get(), &StudyBookDocument::stateChanged, this, &NotebookWorkspace::stateChanged);
    connect(m_document.get(), &StudyBookDocument::pageMoved, this, &NotebookWorkspace::followPage);
    connect(m_document.get(), &StudyBookDocument::changed, this, [this] {
        if (!m_writing) { // what stands on a page doesn't show in the list
            showRows();
            search();
        }
        emit pageChanged();
    });
    // Selecting another page comes through here too. While setText() runs, the new text came from
    // the writer, so nobody is told to replace it.
    connect(this, &NotebookWorkspace::pageChanged, this, [this] {
        if (!m_writing)
            emit textReplaced();
    });
    if (loaded())
        begin();
    else
        m_document->open();
}

/// Opens the page that the notebook was opened for.
void NotebookWorkspace::begin()
{
    std::optional<StudyDeskStart::Place> place = firstPage(book());
    if (m_start) {
        // The start works on a copy, and the document is changed only if that copy differs, so
        // merely opening a notebook is no edit. The place it returns fits the prepared book, so it
        // is looked up only after the change.
        StudyBook prepared = book();
        place = m_start->open(prepared);
        if (prepared != book())
            m_document->change([&](StudyBook& book) { book = std::move(prepared); });
        setPractising(m_start->practising);
    }
    if (place) {
        const Folder& folder = book().folders[place->folder];
        const QUuid page = folder.pages[place->page]->id;
        if (m_start && !m_start->title.isEmpty())
            m_entryPage = page; // first, for whoever reads the page as it opens
        select(folder.id, page);
    }
    showRows();
    emit stateChanged();
}

QString NotebookWorkspace::failure() const
{
    // A failed save is told before a failure to open.
    if (m_document->problem())
        return u"Speichern fehlgeschlagen. "_s + sentence(*m_document->problem());
    if (const auto& why = m_document->unreadable())
        return u"Die Lernordner konnten nicht geöffnet werden. "_s + sentence(*why);
    return {};
}

void NotebookWorkspace::setPractising(bool practising)
{
    if (practising == m_practising)
        return;
    m_practising = practising;
    emit practisingChanged();
}

// The list

const Folder* NotebookWorkspace::openFolder() const
{
    // The result points into the book, so it must not be kept across a change.
    for (const Folder& folder : book().folders)
        if (folder.id == m_folder)
            return &folder;
    return nullptr;
}

const Note* NotebookWorkspace::openPage() const
{
    if (const Folder* folder = openFolder())
        for (const Note& page : folder->pages)
            if (page.id == m_page)
                return &page;
    return nullptr;
}

void NotebookWorkspace::search()
{
    // An older search must not overwrite the result of a newer one.
    m_searching.cancel();
    if (m_query.isEmpty()) {
        // No value in `m_found` means that nothing is filtered, while an empty set hides every
        // row. The rows are rebuilt only if there was a filter.
        if (std::exchange(m_found, std::nullopt))
            showRows();
        return;
    }
    m_searching.start(m_query, [this](std::stop_token stopped) -> QCoro::Task<> {
        // The worker gets its own copies of the book and the query, as both may change here while
        // it searches.
        const auto looking = m_worker.run([book = book(), query = m_query, stopped] {
            return stopped.stop_requested() ? QSet<QUuid>() : book.found(query);
        });
        const QSet<QUuid> found = co_await looking;
        // The search may have been cancelled while this was waiting; its result is then out of
        // date.
        if (stopped.stop_requested())
            co_return;
        m_found = found;
        showRows();
    });
}

void NotebookWorkspace::showRows()
{
    const auto isShown = [this](const QUuid& id) { return !m_found || m_found->contains(id); };
    QList<NotebookRow> rows;
    for (const Folder& folder : book().folders) {
        // A folder that was not found takes its pages with it, even those found.
        if (!isShown(folder.id))
            continue;
        const bool open = folder.id == m_folder;
        rows.append({folder.id, true, folder.name, open ? u"folder.fill"_s : u"folder"_s,
                     folder.color.value_or(QString()), open});
        for (const Note& page : folder.pages) {
            if (!isShown(page.id))
                continue;
            const QString title = page.title.isEmpty() ? u"Ohne Titel"_s : page.title;
            rows.append({page.id, false, title, symbol(page.format()), {}, open && page.id == m_page});
        }
    }
    m_list.show(rows);
    // A selected page stands below its selected folder, so the search from the end finds the page
    // first and the folder only without one. With six rows and the page at row 4, the distance to
    // rend() is 5, which gives 4; with nothing selected it is 0, which gives -1.
    const auto open = std::find_if(rows.rbegin(), rows.rend(), [](const auto& row) { return row.selected; });
    const int row = int(rows.rend() - open) - 1;
    if (std::exchange(m_row, row) != row)
        emit rowChanged();
}

void NotebookWorkspace::select(const QUuid& folder, const QUuid& page)
{
    const bool otherFolder = folder != m_folder;
    m_folder = folder;
    m_page = page;
    showRows();
    emit pageChanged();
    // The note about a copied sheet lasts while its page is in the open folder. Going to a folder
    // without that page drops it, unless a copy still waits for its folder.
    if (!otherFolder || m_copied.isNull() || m_pendingCopy)
        return;
    // The folder must be in the book here, as openFolder() is used without a check.
    const auto& pages = openFolder()->pages;
    if (std::none_of(pages.begin(), pages.end(), [this](const auto& known) { return known->id == m_copied; }))
        forgetCopy();
}

void NotebookWorkspace::selectFolder(const QUuid& folder)
{
    // Opens the folder's first page, or none if it is empty. An unknown id leaves the selection as
    // it is.
    for (const Folder& known : book().folders)
        if (known.id == folder)
            return select(folder, known.pages.isEmpty() ? QUuid() : known.pages.first()->id);
}

void NotebookWorkspace::selectPage(const QUuid& page)
{
    for (const Folder& folder : book().folders)
        for (const Note& known : folder.pages)
            if (known.id == page) {
                setPractising(false);
                return select(folder.id, page);
            }
}

void NotebookWorkspace::setQuery(const QString& query)
{
    if (query == m_query)
        return;
    m_query = query;
    search();
    emit queryChanged();
}

void NotebookWorkspace::setColor(const QUuid& folder, const QString& color)
{
    m_document->change([&](StudyBook& book) {
        for (Shared<Folder>& known : book.folders)
            if (known->id == folder)
                known.edit().color = color;
    });
}

// New pages and folders

QVariantList NotebookWorkspace::kinds()
{
    // The name is the stored text of the kind, which addPage() turns back into the kind.
    QVariantList kinds;
    for (const StudyBook::Kind kind : records::allCases<StudyBook::Kind>)
        kinds.append(QVariantMap{{u"name"_s, records::textOf(kind)}, {u"symbol"_s, symbol(kind)}});
    return kinds;
}

void NotebookWorkspace::addPage(const QUuid& folder, const QString& kind)
{
    // Remembered in a member, because without a folder the page is added only after
    // createFolder(). An unknown name counts as combined.
    m_nextKind = records::named<StudyBook::Kind>(kind.toStdString()).value_or(StudyBook::Kind::combined);
    if (folder.isNull())
        askForName();
    else
        addPageTo(folder);
}

void NotebookWorkspace::addPageTo(const QUuid& folder)
{
    // Taking the kind also resets it, so it doesn't carry over to a later page.
    const StudyBook::Kind kind = std::exchange(m_nextKind, StudyBook::Kind::combined);
    Note page{.kind = kind};
    if (kind == StudyBook::Kind::drawing)
        page.title = u"Neues Zeichenblatt"_s;
    // A filter left in place could hide the new page.
    setQuery({});
    m_document->change([&](StudyBook& book) {
        for (Shared<Folder>& known : book.folders)
            if (known->id == folder)
                known.edit().pages.append(page);
    });
    // Only after the change, since selectPage() looks for the page in the book; openSketch() in
    // turn needs it selected.
    selectPage(page.id);
    if (kind == StudyBook::Kind::drawing)
        openSketch();
    emit pageAdded();
}

void NotebookWorkspace::askForName()
{
    m_naming = true;
    emit namingChanged();
}

void NotebookWorkspace::setName(const QString& name)
{
    if (name == m_name)
        return;
    m_name = name;
    emit namingChanged();
}

bool NotebookWorkspace::nameFits() const
{
    // Judged without the spaces at its ends, just as createFolder() stores it.
    const QString name = m_name.trimmed();
    const auto& folders = book().folders;
    return !name.isEmpty() && characterCount(name) <= StudyBook::longestName
           && std::none_of(folders.begin(), folders.end(),
                           [&](const auto& known) { return sameName(known->name, name); });
}

void NotebookWorkspace::createFolder()
{
    if (!loaded() || !nameFits())
        return;
    const Folder folder{.name = m_name.trimmed()};
    // Taken out before select(), which keeps an older copy's note as long as a copy is pending.
    const auto copy = std::exchange(m_pendingCopy, std::nullopt);
    m_document->change([&](StudyBook& book) { book.folders.append(folder); });
    if (copy) {
        // copySheet() puts the sheet into the open folder, so the new one must be selected first;
        // otherwise it would ask for a name again. Afterwards selectFolder() opens the folder's
        // first page.
        select(folder.id, {});
        copySheet(copy->task, copy->sheet);
        selectFolder(folder.id);
    } else {
        addPageTo(folder.id);
    }
    cancelNaming();
}

void NotebookWorkspace::cancelNaming()
{
    // Ends a naming that succeeded as well. Whatever waited for the folder is dropped, so that it
    // can't end up in one named later.
    m_naming = false;
    m_name.clear();
    m_nextKind = StudyBook::Kind::combined;
    m_pendingCopy.reset();
    emit namingChanged();
}

// The page

template <class Edit>
void NotebookWorkspace::changePage(Edit edit)
{
    // Without an open page the document is not touched at all.
    if (!openPage())
        return;
    m_document->change([&](StudyBook& book) {
        for (Shared<Folder>& folder : book.folders)
            if (folder->id == m_folder)
                for (Shared<Note>& page : folder.edit().pages)
                    if (page->id == m_page)
                        edit(page.edit());
    });
}

/// Who writes on the page goes on with it, and with its drawing.
void NotebookWorkspace::followPage(const QUuid& from, const QUuid& to)
{
    // The selection, the page with the suggestion and the copied page may each be the one that
    // moved.
    for (QUuid* page : {&m_page, &m_entryPage, &m_copied})
        if (*page == from)
            *page = to;
    const auto sketch = [this](const QUuid& page) { return SketchPage::path(m_projects, page, 0); };
    // The path of a drawing depends on the page's id, so the new id needs its own file. The old
    // file stays, and without a drawing there is nothing to do.
    if (QFileInfo::exists(sketch(from)) && makeFolder(QFileInfo(sketch(to)).path()))
        copyFile(sketch(from), sketch(to));
}

void NotebookWorkspace::setTitle(const QString& title)
{
    // A longer one could never be written, nor anything else while it stands there.
    changePage([&](Note& page) { page.title = firstCharacters(title, StudyBook::longestName); });
}

void NotebookWorkspace::setText(const QString& text)
{
    if (!openPage() || text == this->text())
        return;
    // Holds for this call only, so that the constructor's handlers skip the list, the search and
    // `textReplaced` for each typed letter.
    const QScopedValueRollback writing(m_writing, true);
    changePage([&](Note& page) { page.text = text; });
}

void NotebookWorkspace::setSheet(const TaskSheet& sheet)
{
    changePage([&](Note& page) { page.sketch = sheet; });
}

void NotebookWorkspace::removeSheet()
{
    changePage([](Note& page) { page.sketch.reset(); });
}

QString NotebookWorkspace::suggestion() const
{
    // Without the null check, no open page and no entry page would count as the same page.
    const bool meant = m_start && !m_start->practising && !m_page.isNull() && m_page == m_entryPage;
    return meant && text().isEmpty() ? m_start->suggestion : QString();
}

QString NotebookWorkspace::link() const
{
    if (!linked())
        return {};
    // Only the name of this notebook's own project is known here.
    return *openPage()->project == m_project.id ? m_project.name : u"Anderes Projekt"_s;
}

void NotebookWorkspace::linkProject(bool linked)
{
    changePage([&](Note& page) { page.project = linked ? std::optional(m_project.id) : std::nullopt; });
}

void NotebookWorkspace::openSketch()
{
    // The path is fixed before the save begins, so selecting another page meanwhile doesn't change
    // which drawing opens.
    if (!openPage())
        return;
    ::detach(saveThen([this, path = SketchPage::path(m_projects, m_page, 0)] { emit sketchWanted(path); }));
}

// Scratch sheets

void NotebookWorkspace::setSheets(const SketchTask& task, const QList<TaskSheet>& sheets)
{
    m_document->change([&](StudyBook& book) { book.setSheets(task, sheets); });
}

void NotebookWorkspace::copySheet(const SketchTask& task, const TaskSheet& sheet)
{
    const auto& folders = book().folders;
    const auto open =
        std::find_if(folders.begin(), folders.end(), [this](const auto& known) { return known->id == m_folder; });
    // With no folder open, the sheet waits until createFolder() calls this again.
    if (open == folders.end()) {
        m_pendingCopy = Copy{task, sheet};
        return askForName();
    }
    const int place = int(open - folders.begin());
    std::optional<QUuid> page;
    m_document->change([&](StudyBook& book) { page = book.copySheet(sheet, task, place); });
    // Null if the book gave no page for the copy.
    setCopied(page.value_or(QUuid()));
    setQuery({});
}

void NotebookWorkspace::setCopied(const QUuid& page)
{
    m_copied = page;
    emit copiedChanged();
}

void NotebookWorkspace::openCopy()
{
    // Kept first, as the next line clears the member.
    const QUuid page = m_copied;
    setCopied({});
    selectPage(page);
}

void NotebookWorkspace::forgetCopy() { setCopied({}); }

// The ways out

void NotebookWorkspace::setClosing(bool closing)
{
    m_closing = closing;
    emit closingChanged();
}

/// Goes on only when all that was typed is safe.
QCoro::Task<> NotebookWorkspace::saveThen(std::function<void()> next)
{
    // The workspace may be deleted while the save runs. `self` shows that afterwards, before any
    // member is used, and the local pointer keeps the document alive until then.
    const QPointer self(this);
    const auto document = m_document;
    setClosing(true);
    auto saving = document->save();
    const bool saved = co_await saving;
    if (!self)
        co_return;
    setClosing(false);
    // After a failed save the notebook stays open, and failure() can tell why.
    if (saved)
        next();
}

void NotebookWorkspace::leave()
{
    // A save is already under way; a second one would run its own continuation as well.
    if (m_closing)
        return;
    // A document that never loaded holds nothing to save, so it closes at once.
    if (loaded())
        ::detach(saveThen([this] { emit closed(); }));
    else
        emit closed();
}

void NotebookWorkspace::save()
{
    if (!m_closing)
        ::detach(saveThen([] {}));
}

void NotebookWorkspace::discard()
{
    // The way out when saving keeps failing: it closes without waiting for a save.
    m_document->discard();
    emit closed();
}
