#pragma once

#include "platform/RecordTypes.h"

#include <functional>

/// How a list of tasks or appointments is kept. Bytes that can't be read stay as they are.
namespace ToolListStorage {

struct Entry {
    Q_GADGET
    Q_PROPERTY(QUuid id MEMBER id CONSTANT)
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString dateText READ dateText CONSTANT) ///< empty for a task
    Q_PROPERTY(bool done MEMBER done CONSTANT)

public:
    QUuid id = newID(); ///< no two in a list have the same
    QString title;
    std::optional<QDateTime> date; ///< of an appointment
    bool done = false;

    QString dateText() const;

    static const records::Description<Entry>& description();
    friend bool operator==(const Entry& a, const Entry& b) { return records::same(a, b); }
};

/// Nothing if they can't be read. No bytes are an empty list.
std::optional<QList<Entry>> read(const std::optional<QByteArray>& data);

/// What to store in place of these bytes after a change to their list; nothing if they must stay.
std::optional<QByteArray> updated(const std::optional<QByteArray>& data,
                                  const std::function<void(QList<Entry>&)>& change);

/// What to store after two have changed a list: Preferences::Join.
QByteArray joined(const QByteArray& before, const QByteArray& here, const QByteArray& there);

/// A task goes to the end. An appointment goes where its date belongs, behind others of the same date.
void add(QList<Entry>& entries, const Entry& entry);

} // namespace ToolListStorage
