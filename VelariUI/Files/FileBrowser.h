#pragma once

#include "platform/Tasks.h"
#include "platform/Worker.h"
#include "VelariUI/Files/FileChoice.h"

#include <QAbstractListModel>
#include <QDateTime>
#include <QDir>

/// The files of a folder, as far as a FileChoice asks for them, and what somebody has marked among them.
class FileBrowser : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(FileChoice* choice MEMBER m_choice REQUIRED)
    Q_PROPERTY(QString folder READ folder NOTIFY folderChanged)   ///< its path
    Q_PROPERTY(QString heading READ heading NOTIFY folderChanged) ///< its name
    Q_PROPERTY(bool reading READ reading NOTIFY shown)
    Q_PROPERTY(QString message READ message NOTIFY shown)          ///< why there is nothing to be seen
    Q_PROPERTY(QString name READ name WRITE setName NOTIFY marked) ///< of a new file
    Q_PROPERTY(bool ready READ ready NOTIFY marked)                ///< there is something to take
    Q_PROPERTY(QVariantList places READ places NOTIFY placesChanged)

public:
    explicit FileBrowser(QObject* parent = nullptr) : QAbstractListModel(parent) {}

    const QString& folder() const { return m_folder; }
    QString heading() const { return nameOf(m_folder); }
    bool reading() const { return m_reading.key().has_value(); }
    const QString& message() const { return m_message; }
    const QString& name() const { return m_name; }
    void setName(const QString& name);
    bool ready() const;
    const QVariantList& places() const { return m_places; }

    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : int(m_rows.size()); }
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

    Q_INVOKABLE void begin(); ///< a new choice
    Q_INVOKABLE void open(const QString& folder);
    Q_INVOKABLE void leave();   ///< for the folder around this one
    Q_INVOKABLE void refresh(); ///< another program may have brought files
    /// Marks a row: with Shift all from the last one on, with Ctrl beside others.
    Q_INVOKABLE void mark(int row, int modifiers);
    Q_INVOKABLE void enter(int row);                                ///< opens a folder, and takes a file
    Q_INVOKABLE int find(const QString& beginning, int from) const; ///< the next row whose name begins so, or -1
    Q_INVOKABLE void take();                                        ///< what is marked

signals:
    void folderChanged();
    void placesChanged();
    void marked();
    void shown();
    void entered(int row); ///< another folder is shown, and this row is the one to begin with
    void taken();

private:
    struct Row {
        QString name;
        bool folder;
        QDateTime changed;
        bool marked = false;

        bool operator==(const Row&) const = default;
    };
    struct Content {
        QList<Row> rows;
        QString message;
        QVariantList places;
    };
    static Content read(const QString& folder, FileChoice::Kind kind, const QStringList& types,
                        const QString& typesName, const std::function<void()>& moves);
    static QString nameOf(const QString& folder);

    void load();
    void show(Content content);
    QStringList markedPaths(bool folders) const;
    QString pathOf(const QString& name) const { return QDir(m_folder).filePath(name); }

    FileChoice* m_choice = nullptr;
    QString m_folder, m_message, m_name;
    QString m_shown; ///< the folder that the rows belong to
    QVariantList m_places;
    QList<Row> m_rows;
    int m_anchor = 0; ///< the row that was marked last
    int m_loads = 0;
    Worker m_worker{3}; // a drive that is gone holds up no other
    KeyedTask<int> m_reading;
};
