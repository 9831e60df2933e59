/*
 * Leads a question for files to its answer, by the desktop's dialog or by a panel. ask() picks the
 * way, and every answer ends in settle() or cancel(); settle() remembers the folder under the
 * title and emits chosen. A new file that exists already waits in m_refused for replace() or
 * cancel(), and meanwhile decides where the next question begins.
 */
#include "VelariUI/Files/FileChoice.h"

#include "VelariUI/Files/UserFolders.h"

#include <QGuiApplication>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>

namespace {

/// Windows that nobody sees have no desktop, whatever one the programs around them have.
QDBusConnection desktop()
{
    const bool seen = QGuiApplication::platformName() != QStringLiteral("offscreen");
    return seen ? QDBusConnection::sessionBus() : QDBusConnection(QString());
}

} // namespace

UserFolders& FileChoice::folders() const
{
    static const int type = qmlTypeId("VelariUI", 1, 0, "UserFolders");
    return *qmlEngine(this)->singletonInstance<UserFolders*>(type);
}

QString FileChoice::beginning() const
{
    if (!m_refused.isEmpty())
        return QFileInfo(m_refused).path();
    return folders().last(m_title, (m_folder.isEmpty() ? UserFolders::documents() : m_folder).toLocalFile());
}

void FileChoice::ask(const QQuickItem* view)
{
    if (folders().desktopSilent) {
        emit panelWanted();
        return;
    }
    // Made once and kept: connecting again at each question would bring its answer several times.
    if (!m_desktop) {
        m_desktop = std::make_unique<FilePortal>(desktop());
        connect(m_desktop.get(), &FilePortal::chosen, this, &FileChoice::takeChosen);
        connect(m_desktop.get(), &FilePortal::cancelled, this, &FileChoice::cancel);
        connect(m_desktop.get(), &FilePortal::absent, this, [this](bool silent) {
            // Shared by the choices of an engine. With silent false only this question goes to the
            // panel, and the next one tries the desktop again.
            folders().desktopSilent = silent;
            emit panelWanted();
        });
    }
    m_desktop->ask({FileQuestion::Kind(m_kind), m_title, confirm(), beginning(), offeredName(), m_typesName, m_types},
                   view->window());
}

/// From the desktop's dialog, which has asked by itself before a file is replaced. It doesn't know of the ending that
/// the file gets.
void FileChoice::takeChosen(const QList<QUrl>& files)
{
    QStringList paths;
    for (const QUrl& file : files)
        paths.append(file.toLocalFile());
    // An added ending makes a name that the dialog didn't ask about: with "pdf", "plan.txt"
    // becomes "plan.txt.pdf", so take() has to look for it. NewFile needs at least one type.
    if (m_kind == NewFile && QFileInfo(paths.first()).suffix().compare(m_types.first(), Qt::CaseInsensitive) != 0)
        take(paths);
    else
        settle(paths);
}

void FileChoice::take(const QStringList& paths)
{
    if (m_kind != NewFile)
        return settle(paths);
    const QString ending = u'.' + m_types.first();
    const QString& typed = paths.first();
    const QString file = typed.endsWith(ending, Qt::CaseInsensitive) ? typed : typed + ending;
    if (!QFileInfo::exists(file))
        return settle({file});
    m_refused = file;
    emit replacing(QFileInfo(file).fileName());
}

// The list holds its own copy of the name, so settle() can clear m_refused first.
void FileChoice::replace() { settle({m_refused}); }

void FileChoice::cancel()
{
    m_refused.clear();
    emit cancelled();
}

void FileChoice::settle(const QStringList& paths)
{
    m_refused.clear();
    // For a chosen folder this is the one around it. The paths must not be empty.
    folders().remember(m_title, QFileInfo(paths.first()).path());
    QList<QUrl> files;
    for (const QString& path : paths)
        files.append(QUrl::fromLocalFile(path));
    emit chosen(files);
}
