#pragma once

#include "platform/Files.h"
#include "platform/Worker.h"

#include <QCoroTask>
#include <QFutureWatcher>
#include <QObject>
#include <QTimer>

#include <functional>
#include <map>
#include <optional>
#include <variant>

/// What the studio remembers of a user's choices: one store for each account and one for the whole studio. A change
/// is there at once; it reaches the disk a moment later, and at the latest when the store goes away.
///
/// Several studios may work with one file, as on computers that share a home. Only what was changed here is put into
/// it, and what others have changed is taken over then. Where no studio has written the file, it may be an older copy
/// that a program has put back: what it lacks was removed by nobody, and stays.
class Preferences : public QObject
{
    Q_OBJECT

public:
    using Value = std::variant<bool, qint64, double, QString, QByteArray>;
    using Values = std::map<QString, Value>;
    /// Makes one value of what was changed here and there: Joined.h. It is called on another thread too.
    template <class Type>
    using Join = Type (*)(const Type& before, const Type& here, const Type& there);

    /// A damaged file is put aside under another name. One that can't be reached now is waited for: until then there
    /// is a `problem`, and nothing is written over it.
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
    /// The same for a value that holds several things, of which nothing gets lost when others write them too. Without a
    /// way to join them, the studio that writes last decides.
    template <class Type>
    std::optional<Type> get(const QString& key, Join<Type> join)
    {
        joinBy(key, join);
        return get<Type>(key);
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
    template <class Type>
    void set(const QString& key, const Type& value, Join<Type> join)
    {
        joinBy(key, join);
        set(key, Value(value));
    }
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
    bool unsaved() const { return m_values != m_stored.value_or(Values()); }
    /// Why the file could not be written, or not be read yet. It is tried again from time to time.
    std::optional<FileProblem> problem() const { return m_problem; }
    bool readable() const { return m_stored.has_value(); }
    /// Where a damaged file lies now; empty if there was none.
    const QString& damaged() const { return m_damaged; }

    /// Writes what is unsaved at once. False when something still is.
    QCoro::Task<bool> write();
    /// The same, and waits for it.
    FileResult<void> flush();
    /// Takes over what other studios have written.
    void refresh();

signals:
    void changed(const QString& key);
    void problemChanged();
    void damageFound(); ///< while the studio is in use

private:
    using Joins = std::map<QString, std::function<Value(const Value& before, const Value& here, const Value& there)>>;
    struct Stored {
        Values values;
        QString damaged; ///< as above
        /// What belongs into the file too, and why it could not be written.
        std::optional<std::pair<Values, FileProblem>> unwritten;
    };

    template <class Type>
    void joinBy(const QString& key, Join<Type> join)
    {
        m_joins[key] = [join](const Value& before, const Value& here, const Value& there) -> Value {
            const Type* const ours = std::get_if<Type>(&here);
            const Type* const theirs = std::get_if<Type>(&there);
            const Type* const began = std::get_if<Type>(&before);
            return ours && theirs ? Value(join(began ? *began : Type(), *ours, *theirs)) : here;
        };
    }
    static FileResult<Stored> exchange(const QString& file, const std::optional<Values>& before, const Values& here,
                                       const Joins& joins);
    static Values joined(const std::optional<Values>& before, const Values& here, const Values& there,
                         const Joins& joins);
    void hasChanged(const QString& key);
    void begin();
    void finish();
    void take(const FileResult<Stored>& stored, const Values& sent);
    void setProblem(std::optional<FileProblem> problem);

    const QString m_file;
    Values m_values;
    std::optional<Values> m_stored; ///< as the file was seen last; nothing while it can't be read
    Joins m_joins;
    QString m_damaged;
    QTimer m_saving;
    std::optional<FileProblem> m_problem;
    Worker m_worker;
    QFutureWatcher<FileResult<Stored>> m_exchange;
    std::optional<Values> m_sent; ///< with the exchange under way
};
