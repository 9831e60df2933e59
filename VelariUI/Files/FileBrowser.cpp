/*
 * Lists a folder as a model whose rows can be marked, and hands the chosen paths to m_choice.
 * Opening, leaving and refreshing all end in load(), which has read() collect the rows in a worker
 * and gives them to show(). Until then m_folder is already the folder asked for, while m_shown and
 * the rows are still those of the last one. Marks live in the rows, and take() turns them or the
 * typed name into paths, or opens a marked folder instead. begin() needs m_choice to be set.
 */
#include "VelariUI/Files/FileBrowser.h"

#include "platform/Files.h"
#include "platform/Patience.h"
#include "VelariUI/Files/UserFolders.h"

#include <QCollator>
#include <QCoroFuture>
#include <QFile>

#include <filesystem>

namespace {

QVariantMap place(const QString& name, const QString& symbol, const QString& folder)
{
    return {{QStringLiteral("name"), name}, {QStringLiteral("symbol"), symbol}, {QStringLiteral("folder"), folder}};
}

/// The folders that desktops make for their users, and the drives that are plugged in.
QVariantList readPlaces()
{
    QVariantList places{place(QStringLiteral("Persönlicher Ordner"), QStringLiteral("person"), QDir::homePath())};
    const std::pair<QStandardPaths::StandardLocation, const char*> known[] = {
        {QStandardPaths::DesktopLocation, "square.grid.2x2"},
        {QStandardPaths::DocumentsLocation, "doc.text"},
        {QStandardPaths::DownloadLocation, "square.and.arrow.down"},
        {QStandardPaths::PicturesLocation, "photo"},
        {QStandardPaths::MusicLocation, "music.note"},
        {QStandardPaths::MoviesLocation, "play.rectangle"}};
    // A desktop may name the home folder itself for one of these. That is left out, as it already
    // stands first.
    for (const auto& [location, symbol] : known)
        if (const QDir folder(QStandardPaths::writableLocation(location));
            folder.exists() && folder != QDir(QDir::homePath()))
            places.append(place(folder.dirName(), QLatin1String(symbol), folder.path()));
    const QString user = QFileInfo(QDir::homePath()).fileName();
    // Removable drives are mounted in one place or the other, depending on the system. A folder
    // that doesn't exist just lists nothing.
    for (const QString& drives : {QStringLiteral("/media/") + user, QStringLiteral("/run/media/") + user})
        for (const QString& drive : QDir(drives).entryList(QDir::Dirs | QDir::NoDotAndDotDot))
            places.append(place(drive, QStringLiteral("internaldrive"), drives + u'/' + drive));
    return places;
}

} // namespace

QString FileBrowser::nameOf(const QString& folder)
{
    if (folder == QDir::homePath())
        return QStringLiteral("Persönlicher Ordner");
    // The path "/" has no last part, so the root gets a name of its own.
    const QString name = QFileInfo(folder).fileName();
    return name.isEmpty() ? QStringLiteral("Computer") : name;
}

// Runs in the worker, so it gets all it needs as arguments and uses no member of the browser. It
// calls moves() at each entry, before asking for the details of the file.
FileBrowser::Content FileBrowser::read(const QString& folder, FileChoice::Kind kind, const QStringList& types,
                                       const QString& typesName, const std::function<void()>& moves)
{
    Content content{.rows = {}, .message = {}, .places = readPlaces()};
    std::error_code problem;
    bool empty = true;
    // With an error code nothing is thrown. A failure halfway ends the loop, and the rows found so
    // far stay, together with the message.
    std::filesystem::directory_iterator files(QFile::encodeName(folder).toStdString(), problem);
    for (; !problem && files != std::filesystem::directory_iterator(); files.increment(problem)) {
        moves();
        const QFileInfo file(QFile::decodeName(files->path().c_str()));
        if (file.isHidden())
            continue;
        // Set before the types are looked at, so the message can tell a folder without suitable
        // files from one with nothing in it. Hidden files don't count.
        empty = false;
        // Types are compared in small letters and with the last suffix only: "a.tar.GZ" counts as
        // "gz". No types at all means any file. Folders are listed regardless, or nobody could go
        // down into them.
        const bool wanted = kind != FileChoice::Folder && (types.isEmpty() || types.contains(file.suffix().toLower()));
        if (file.isDir() || wanted)
            content.rows.append({.name = file.fileName(), .folder = file.isDir(), .changed = file.lastModified()});
    }
    if (problem)
        content.message = problem == std::errc::no_such_file_or_directory
                              ? QStringLiteral("Diesen Ordner gibt es nicht mehr.")
                              : sentence(problemOf(problem.value()));
    else if (content.rows.isEmpty())
        content.message = empty                        ? QStringLiteral("Dieser Ordner ist leer.")
                          : kind == FileChoice::Folder ? QStringLiteral("Hier gibt es keine weiteren Ordner.")
                                                       : QStringLiteral("Hier gibt es keine %1.").arg(typesName);
    QCollator order(QLocale(QLocale::German));
    order.setNumericMode(true); // "Bild 2" before "Bild 10"
    order.setCaseSensitivity(Qt::CaseInsensitive);
    // Folders come first. The iterator promises no order, so without sorting, show() might take an
    // unchanged folder for a changed one.
    std::sort(content.rows.begin(), content.rows.end(), [&order](const Row& a, const Row& b) {
        return a.folder != b.folder ? a.folder : order.compare(a.name, b.name) < 0;
    });
    return content;
}

void FileBrowser::begin()
{
    beginResetModel();
    m_rows.clear();
    endResetModel();
    // Makes show() treat the first folder as a new one, even if it is where the last choice ended:
    // old marks are not carried over.
    m_shown.clear();
    m_name = m_choice->offeredName();
    emit marked();
    open(m_choice->beginning());
}

void FileBrowser::open(const QString& folder)
{
    // "/home/a/" becomes "/home/a". With the slash left on, leave() would arrive at "/home/a"
    // again instead of "/home".
    m_folder = QDir::cleanPath(folder);
    emit folderChanged();
    load();
}

// The root is its own parent, so there this only reads it again.
void FileBrowser::leave() { open(QFileInfo(m_folder).path()); }

void FileBrowser::refresh()
{
    // A reading that is under way is left to finish; only open() starts another over it.
    if (!reading())
        load();
}

void FileBrowser::load()
{
    m_reading.start(++m_loads, [this](std::stop_token stopped) -> QCoro::Task<> {
        // Folder and choice are copied for the worker, since both may change here while it reads.
        const auto reading = m_worker.run([folder = m_folder, choice = m_choice->kind(), types = m_choice->types(),
                                           typesName = m_choice->typesName()] {
            return unlessStuck<Content>(
                [=](const auto& moves) { return read(folder, choice, types, typesName, moves); });
        });
        const std::optional<Content> content = co_await reading;
        // Whoever has stopped this load no longer wants its rows, which would stand under the
        // wrong folder.
        if (stopped.stop_requested())
            co_return;
        m_reading.cancel();
        // Without an answer in time the list is empty but for the message, and the places known so
        // far stay.
        show(content.value_or(Content{{}, QStringLiteral("Dieser Datenträger antwortet nicht."), m_places}));
    });
    // Tells that the load has begun; show() emits the same signal when the rows are there.
    emit shown();
}

void FileBrowser::show(Content content)
{
    // The exchange returns the old places, and they are compared with the new ones already in the
    // member.
    if (std::exchange(m_places, content.places) != m_places)
        emit placesChanged();
    const bool same = m_shown == m_folder;
    QStringList kept;
    for (const Row& row : same ? m_rows : QList<Row>())
        if (row.marked)
            kept.append(row.name);
    // Rows just read carry over their marks by name when the same folder is read again. In another
    // folder the same name is another file, so nothing is kept.
    for (Row& row : content.rows)
        row.marked = kept.contains(row.name);
    const QString left = m_shown;
    m_shown = m_folder;
    m_message = content.message;
    // If nothing has changed, the model isn't reset, which would make a view build its rows anew.
    if (!same || content.rows != m_rows) {
        beginResetModel();
        m_rows = content.rows;
        m_anchor = 0;
        endResetModel();
        emit marked();
    }
    emit shown();
    if (same)
        return;
    // Who goes up from "/a/b" to "/a" arrives at the row "b". Otherwise, and in an empty folder,
    // it is row 0.
    const auto from =
        std::find_if(m_rows.begin(), m_rows.end(), [&](const Row& row) { return pathOf(row.name) == left; });
    emit entered(from == m_rows.end() ? 0 : int(from - m_rows.begin()));
}

QVariant FileBrowser::data(const QModelIndex& index, int role) const
{
    if (!checkIndex(index, CheckIndexOption::IndexIsValid))
        return {};
    const Row& row = m_rows[index.row()];
    switch (role) {
    case Qt::DisplayRole: return row.name;
    case Qt::DecorationRole: return row.folder;
    case Qt::CheckStateRole: return row.marked;
    case Qt::UserRole: return row.changed;
    default: return {};
    }
}

QHash<int, QByteArray> FileBrowser::roleNames() const
{
    return {{Qt::DisplayRole, "fileName"},
            {Qt::DecorationRole, "isFolder"},
            {Qt::CheckStateRole, "isMarked"},
            {Qt::UserRole, "changed"}};
}

void FileBrowser::mark(int row, int modifiers)
{
    if (row < 0 || row >= m_rows.size())
        return;
    const bool several = m_choice->kind() == FileChoice::Files;
    // The anchor stays where it is: from anchor 2, row 5 marks 2 to 5, and row 0 after that marks
    // 0 to 2. Shift wins if Control is held too.
    if (several && modifiers & Qt::ShiftModifier) {
        for (int i = 0; i < m_rows.size(); ++i)
            m_rows[i].marked = i >= std::min(row, m_anchor) && i <= std::max(row, m_anchor);
    } else if (several && modifiers & Qt::ControlModifier) {
        m_rows[row].marked = !m_rows[row].marked;
        m_anchor = row;
    } else {
        for (int i = 0; i < m_rows.size(); ++i)
            m_rows[i].marked = i == row;
        m_anchor = row;
        // Set directly, as setName() would take away the mark just made.
        if (m_choice->kind() == FileChoice::NewFile && !m_rows[row].folder)
            m_name = m_rows[row].name;
    }
    emit dataChanged(index(0), index(int(m_rows.size()) - 1), {Qt::CheckStateRole});
    emit marked();
}

/// Who types a name means this folder, and no longer the one that is marked in it.
void FileBrowser::setName(const QString& name)
{
    if (name == m_name)
        return;
    m_name = name;
    for (Row& row : m_rows)
        row.marked = false;
    // An empty list has no first or last row to tell of.
    if (!m_rows.isEmpty())
        emit dataChanged(index(0), index(int(m_rows.size()) - 1), {Qt::CheckStateRole});
    emit marked();
}

QStringList FileBrowser::markedPaths(bool folders) const
{
    QStringList paths;
    for (const Row& row : m_rows)
        if (row.marked && row.folder == folders)
            paths.append(pathOf(row.name));
    return paths;
}

bool FileBrowser::ready() const
{
    // A marked folder is enough for any kind, because take() can open it or choose it.
    const bool opens = !markedPaths(true).isEmpty();
    switch (m_choice ? m_choice->kind() : FileChoice::File) {
    // Without a mark, take() chooses the open folder itself.
    case FileChoice::Folder: return true;
    case FileChoice::NewFile:
        return opens || (!m_name.trimmed().isEmpty() && !m_name.contains(u'/') && m_name != QStringLiteral(".."));
    default: return opens || !markedPaths(false).isEmpty();
    }
}

void FileBrowser::enter(int row)
{
    if (row < 0 || row >= m_rows.size())
        return;
    if (m_rows[row].folder)
        return open(pathOf(m_rows[row].name));
    // A row that is already marked keeps the others marked too, so all of them are taken together.
    if (!m_rows[row].marked)
        mark(row, Qt::NoModifier);
    take();
}

int FileBrowser::find(const QString& beginning, int from) const
{
    for (int i = 0; i < m_rows.size(); ++i) {
        // Goes once round from the given row: of 5 rows, from 3, it tries 3, 4, 0, 1, 2. `from`
        // mustn't be negative.
        const int row = (from + i) % int(m_rows.size());
        if (m_rows[row].name.startsWith(beginning, Qt::CaseInsensitive))
            return row;
    }
    return -1;
}

void FileBrowser::take()
{
    const QStringList folders = markedPaths(true);
    const QStringList files = markedPaths(false);
    if (!ready())
        return;
    // Worked out before the signal, so a listener that changes marks or name can't alter what is
    // taken. If files and folders are both marked, only the files count. For a new file, a marked
    // folder is opened first, and the name waits.
    QStringList wanted;
    if (m_choice->kind() == FileChoice::Folder)
        wanted = {folders.isEmpty() ? m_folder : folders.first()};
    else if (!folders.isEmpty() && files.isEmpty())
        return open(folders.first());
    else
        wanted = m_choice->kind() == FileChoice::NewFile ? QStringList{pathOf(m_name.trimmed())} : files;
    emit taken();
    m_choice->take(wanted);
}
