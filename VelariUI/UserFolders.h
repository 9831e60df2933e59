#pragma once

#include <QDir>
#include <QFileInfo>
#include <QHash>
#include <QObject>
#include <QStandardPaths>
#include <QtQml/qqml.h>
#include <QUrl>

/// Where the desktop's user keeps things: dialogs for files begin there.
class UserFolders : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QUrl documents READ documents CONSTANT)
    Q_PROPERTY(QUrl pictures READ pictures CONSTANT)
    Q_PROPERTY(QUrl music READ music CONSTANT)
    Q_PROPERTY(QUrl videos READ videos CONSTANT)
    Q_PROPERTY(QUrl downloads READ downloads CONSTANT)
    Q_PROPERTY(QString pictureFiles READ pictureFiles CONSTANT) ///< those that questions and folders take, as a filter

public:
    using QObject::QObject;

    static QUrl documents() { return folder(QStandardPaths::DocumentsLocation); }
    static QUrl pictures() { return folder(QStandardPaths::PicturesLocation); }
    static QUrl music() { return folder(QStandardPaths::MusicLocation); }
    static QUrl videos() { return folder(QStandardPaths::MoviesLocation); }
    static QUrl downloads() { return folder(QStandardPaths::DownloadLocation); }

    /// What a dialog shows only: "Bilder (*.png *.PNG)". Qt's own one tells large letters from small ones, and cameras
    /// write large ones.
    Q_INVOKABLE static QString filter(const QString& name, const QStringList& types)
    {
        QStringList files;
        for (const QString& type : types)
            files += {QStringLiteral("*.") + type, QStringLiteral("*.") + type.toUpper()};
        return QStringLiteral("%1 (%2)").arg(name, files.join(u' '));
    }
    static QString pictureFiles()
    {
        return filter(QStringLiteral("Bilder"), QStringLiteral("png jpg jpeg webp gif bmp tif tiff").split(u' '));
    }

    /// The file that was chosen. Qt's own dialog takes a name that was typed for a part of an address: that one lacks
    /// its beginning, and has the suffix before a "#".
    Q_INVOKABLE static QUrl file(const QUrl& chosen, const QString& suffix)
    {
        if (!chosen.scheme().isEmpty() || chosen.isEmpty())
            return chosen;
        QString path = chosen.path(QUrl::FullyDecoded);
        const QString ending = suffix.isEmpty() ? QString() : u'.' + suffix;
        if ((chosen.hasQuery() || chosen.hasFragment()) && path.endsWith(ending))
            path.chop(ending.size());
        if (chosen.hasQuery())
            path += u'?' + chosen.query(QUrl::FullyDecoded);
        if (chosen.hasFragment())
            path += u'#' + chosen.fragment(QUrl::FullyDecoded);
        return QUrl::fromLocalFile(path.endsWith(ending) ? path : path + ending);
    }

    /// Has the keyboard begin at the name of a new file, and Return press the button of this text. In Qt's own dialog
    /// it begins among the folders, where Return opens one and forgets the name. Gives whether it is a dialog that
    /// replaces files without asking, as Qt's own did before 6.8.
    Q_INVOKABLE static bool beginWithName(const QString& save);

    Q_INVOKABLE static bool exists(const QUrl& file) { return QFileInfo::exists(file.toLocalFile()); }

    /// Where a file of this kind was chosen last, if one was since the start.
    Q_INVOKABLE QUrl last(const QString& kind, const QUrl& otherwise) const { return m_last.value(kind, otherwise); }
    Q_INVOKABLE void remember(const QString& kind, const QUrl& file)
    {
        // Qt's own dialog crashes when a folder comes once with and once without a slash at its end.
        m_last[kind] = file.adjusted(QUrl::RemoveFilename | QUrl::StripTrailingSlash);
    }

private:
    static QUrl folder(QStandardPaths::StandardLocation place)
    {
        const QString folder = QStandardPaths::writableLocation(place);
        return QUrl::fromLocalFile(QDir(folder).exists() ? folder : QDir::homePath());
    }

    QHash<QString, QUrl> m_last;
};
