#pragma once

#include <QDir>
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
    Q_PROPERTY(QStringList pictureTypes READ pictureTypes CONSTANT) ///< endings of what people call pictures

public:
    using QObject::QObject;

    static QUrl documents() { return folder(QStandardPaths::DocumentsLocation); }
    static QUrl pictures() { return folder(QStandardPaths::PicturesLocation); }
    static QUrl music() { return folder(QStandardPaths::MusicLocation); }
    static QUrl videos() { return folder(QStandardPaths::MoviesLocation); }
    static QUrl downloads() { return folder(QStandardPaths::DownloadLocation); }

    /// With the photos of phones that nobody here reads: who chooses one is told what helps.
    static QStringList pictureTypes()
    {
        return QStringLiteral("png jpg jpeg webp gif bmp tif tiff heic heif").split(u' ');
    }

    /// Where a file of this kind was chosen last, if one was since the start.
    QString last(const QString& kind, const QString& otherwise) const { return m_last.value(kind, otherwise); }
    void remember(const QString& kind, const QString& folder) { m_last[kind] = folder; }

    /// The desktop has kept silent when it was asked for its dialog: nobody waits for it again.
    bool desktopSilent = false;

private:
    static QUrl folder(QStandardPaths::StandardLocation place)
    {
        const QString folder = QStandardPaths::writableLocation(place);
        return QUrl::fromLocalFile(QDir(folder).exists() ? folder : QDir::homePath());
    }

    QHash<QString, QString> m_last;
};
