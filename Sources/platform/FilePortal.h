#pragma once

#include <QDBusConnection>
#include <QElapsedTimer>
#include <QObject>
#include <QTimer>
#include <QUrl>
#include <QVariantMap>

#include <chrono>

class QWindow;

/// What somebody is to choose.
struct FileQuestion {
    enum class Kind { file, files, folder, newFile };

    Kind kind = Kind::file;
    QString title;
    QString confirm;   ///< the button that takes it: "Öffnen"
    QString folder;    ///< where the choice begins
    QString name;      ///< that a new file gets if nobody types another
    QString typesName; ///< "Bilder"
    QStringList types; ///< endings of the files to choose from, in small letters; any if there are none
};

/// The desktop's own dialog for files. Nobody waits for it: where the desktop has none, or one that doesn't come, that
/// is told instead.
class FilePortal : public QObject
{
    Q_OBJECT

public:
    explicit FilePortal(QDBusConnection bus, std::chrono::milliseconds patience = std::chrono::seconds(3));
    ~FilePortal() override { close(); }

    /// Opens it in front of a window. Who asks again gets a new one, for the first may lie behind that window. If it
    /// never had the keyboard, nothing may have come at all, and it is given up.
    void ask(const FileQuestion& question, const QWindow* before);

signals:
    void chosen(const QList<QUrl>& files);
    void cancelled();
    void absent(bool silent); ///< there is a desktop that answers such questions, but it kept silent

private slots:
    void respond(uint how, const QVariantMap& results);

private:
    void close();
    void giveUp(bool silent);
    void followWindow(Qt::ApplicationState state);
    void enterDialog();

    QDBusConnection m_bus;
    QTimer m_patience;       ///< until the desktop has accepted the question
    QString m_request;       ///< the path of the question that is open
    bool m_accepted = false; ///< by the desktop
    QElapsedTimer m_asked;
    QTimer m_entry;       ///< until the dialog is there to get the keyboard
    quint32 m_window = 0; ///< before which it lies, as an X11 desktop knows it
    bool m_seen = false;  ///< the dialog, or something else, has taken the keyboard from our windows since
    int m_questions = 0;
};
