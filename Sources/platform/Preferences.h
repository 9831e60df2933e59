#pragma once

#include "platform/Files.h"
#include "platform/Worker.h"

#include <QObject>
#include <QTimer>

#include <map>
#include <optional>
#include <variant>

/// What the studio remembers of a user's choices: one store for each account and one for the whole studio. A change
/// is there at once; it reaches the disk a moment later, and at the latest when the store goes away.
class Preferences : public QObject
{
    Q_OBJECT

public:
    using Value = std::variant<bool, qint64, double, QString, QByteArray>;

    /// A file that can't be read is put aside under another name, never written over.
    explicit Preferences(const QString& file, QObject* parent = nullptr);
    ~Preferences() override;

    /// What lies under this key, if it is of this type: nothing is turned from one type into another.
    template <class Type>
    std::optional<Type> get(const QString& key) const
    {
        const auto found = m_values.find(key);
        const Type* value = found == m_values.end() ? nullptr : std::get_if<Type>(&found->second);
        return value ? std::optional(*value) : std::nullopt;
    }
    /// Whether anything lies there, of whatever type.
    bool contains(const QString& key) const { return m_values.contains(key); }
    /// Whether there is any key that begins like this.
    bool containsBelow(const QString& beginning) const
    {
        const auto next = m_values.lower_bound(beginning);
        return next != m_values.end() && next->first.startsWith(beginning);
    }

    /// A number that is not finite has no place in a document and is not taken.
    void set(const QString& key, Value value);
    void remove(const QString& key);

    /// Calls `changed` whenever another value, or none, lies under this key, as long as `owner` lives.
    template <class Changed>
    void watch(const QString& key, QObject* owner, Changed changed)
    {
        connect(this, &Preferences::changed, owner, [key, changed](const QString& other) {
            if (other == key)
                changed();
        });
    }

    /// Whether something is not on the disk yet.
    bool unsaved() const;
    /// Why it could not be written. It is tried again from time to time.
    std::optional<FileProblem> problem() const { return m_problem; }
    /// Writes it at once; finished when that is done.
    QFuture<FileResult<void>> write();
    /// The same, and waits for it.
    FileResult<void> flush() { return write().result(); }

signals:
    void changed(const QString& key);
    void problemChanged();

private:
    void load();
    void hasChanged(const QString& key);
    void save();
    void setProblem(std::optional<FileProblem> problem);

    const QString m_file;
    std::map<QString, Value> m_values;
    QTimer m_saving;
    std::optional<FileProblem> m_problem;
    Worker m_writer;
    QFuture<FileResult<void>> m_written;
};
