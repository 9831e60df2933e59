#pragma once

#include "platform/FilePortal.h"

#include <QFileInfo>
#include <QObject>
#include <QtQml/qqml.h>

#include <memory>

class QQuickItem;
class UserFolders;

/// What a VelariFileChoice asks for, and the way to its answer: by the desktop's dialog, or by a panel of ours where it
/// has none.
class FileChoice : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Kind kind MEMBER m_kind NOTIFY kindChanged)
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(QString confirm READ confirm NOTIFY kindChanged)
    Q_PROPERTY(QUrl folder MEMBER m_folder NOTIFY changed)          ///< where the first choice begins
    Q_PROPERTY(QString name MEMBER m_name NOTIFY changed)           ///< offered for a new file
    Q_PROPERTY(QStringList types MEMBER m_types NOTIFY changed)     ///< endings; a new file gets the first
    Q_PROPERTY(QString typesName MEMBER m_typesName NOTIFY changed) ///< "Bilder"

public:
    enum Kind { File, Files, Folder, NewFile };
    Q_ENUM(Kind)

    using QObject::QObject;

    Kind kind() const { return m_kind; }
    QString confirm() const { return m_kind == NewFile ? QStringLiteral("Sichern") : QStringLiteral("Öffnen"); }
    const QStringList& types() const { return m_types; }
    const QString& typesName() const { return m_typesName; }

    /// Where the next choice begins: a user who chooses one file after another finds the folder of the last one.
    QString beginning() const;
    QString offeredName() const { return m_refused.isEmpty() ? m_name : QFileInfo(m_refused).fileName(); }

    Q_INVOKABLE void ask(const QQuickItem* view); ///< in whose window the user is
    Q_INVOKABLE void take(const QStringList& paths);
    Q_INVOKABLE void replace(); ///< the file after all
    Q_INVOKABLE void cancel();

signals:
    void kindChanged();
    void changed();
    void panelWanted();
    void chosen(const QList<QUrl>& files);
    void cancelled();
    void replacing(const QString& name); ///< is this file to be replaced?

private:
    void takeChosen(const QList<QUrl>& files);
    void settle(const QStringList& paths);
    UserFolders& folders() const;

    Kind m_kind = File;
    QString m_title, m_name, m_typesName;
    QUrl m_folder;
    QStringList m_types;
    QString m_refused; ///< the new file that is there already
    std::unique_ptr<FilePortal> m_desktop;
};
