#pragma once

#include "platform/KeyedList.h"
#include "widgets/tools/ToolListStorage.h"
#include "widgets/tools/views/ToolController.h"

#include <QtQml/qqml.h>

/// The rows of a list of tasks or appointments. A delegate gets the `entry`.
class ToolListEntries : public KeyedValues<QUuid, ToolListStorage::Entry>
{
public:
    ToolListEntries() : KeyedValues("entry") {}
    using KeyedValues::show;
};

/// A list of tasks or appointments on the widget board. Each change is made to what is stored then, so that nobody
/// undoes what was changed elsewhere.
class ToolListController : public ToolController
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QAbstractItemModel* entries READ entries CONSTANT)
    Q_PROPERTY(bool readable READ readable NOTIFY changed) ///< otherwise nothing can be changed
    Q_PROPERTY(int count READ count NOTIFY changed)
    Q_PROPERTY(int done READ done NOTIFY changed) ///< how many tasks are

public:
    using ToolController::ToolController;

    QAbstractItemModel* entries() { return &m_entries; }
    bool readable() const { return m_readable; }
    int count() const { return m_entries.count(); }
    int done() const { return m_done; }

    /// Gives whether the list has it now. One without a title isn't taken.
    Q_INVOKABLE bool addTask(const QString& title) { return add({.title = title.trimmed()}); }
    Q_INVOKABLE bool addAppointment(const QString& title, const QDateTime& date)
    {
        return add({.title = title.trimmed(), .date = date});
    }
    /// Ticks a task off, or opens it again.
    Q_INVOKABLE void toggle(const QUuid& task);
    Q_INVOKABLE void remove(const QUuid& entry);

private:
    using Entry = ToolListStorage::Entry;

    std::optional<QByteArray> data() const;
    bool add(const Entry& entry);
    bool change(const std::function<void(QList<Entry>&)>& change);
    void read() override;

    ToolListEntries m_entries;
    bool m_readable = true;
    int m_done = 0;
};
