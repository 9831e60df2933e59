#include "platform/Preferences.h"

#include "platform/Digest.h"
#include "platform/Joined.h"
#include "platform/PatientLock.h"
#include "platform/RecordTypes.h"

#include <QCoroFuture>

#include <QDateTime>
#include <QFileInfo>
#include <QPointer>

#include <chrono>
#include <cmath>

using namespace std::chrono_literals;

/// JSON knows flags, integers and texts. Reals and bytes say what they are: {"real":1}, {"bytes":"AAEC"}. No other kind
/// may ever be added, for earlier studios would take the whole file for a damaged one.
template <>
struct records::Codec<Preferences::Value> {
    static void read(const Value& value, Preferences::Value& into, Reader& reader)
    {
        switch (value.kind()) {
        case Kind::boolean: into = value.boolean(); return;
        case Kind::integer: into = qint64(value.integer()); return;
        case Kind::text: into = toQString(value.text()); return;
        default: break;
        }
        if (const auto* real = value.find("real"))
            reader.readAt("real", *real, into.emplace<double>());
        else
            reader.member(value, "bytes", into.emplace<QByteArray>());
    }
    static void write(const Preferences::Value& value, Writer& writer)
    {
        std::visit(
            [&]<class Type>(const Type& held) {
                if constexpr (std::same_as<Type, double>)
                    tagged("real", held, writer);
                else if constexpr (std::same_as<Type, QByteArray>)
                    tagged("bytes", held, writer);
                else
                    writer.write(held);
            },
            value);
    }

private:
    template <class Type>
    static void tagged(std::string_view kind, const Type& held, Writer& writer)
    {
        writer.beginObject();
        writer.member(kind, held);
        writer.endObject();
    }
};

namespace {

using Values = Preferences::Values;

constexpr auto soon = 200ms;  // so that typing doesn't write with every key
constexpr auto later = 20s;   // when the disk may have room again
constexpr auto patience = 5s; // with another studio that is writing

struct ReadValues {
    Values values;
    QByteArray digest; ///< of the file
};

FileResult<ReadValues> readValues(const FileResult<QByteArray>& file)
{
    return file.and_then([](const QByteArray& bytes) -> FileResult<ReadValues> {
        auto values = records::read<Values>(std::string_view(bytes));
        if (!values)
            return tl::unexpected(FileProblem::damaged);
        return ReadValues{std::move(*values), sha256(bytes)};
    });
}

/// Gives the file another name, which tells why, and returns that.
FileResult<QString> putAside(const QString& file)
{
    const QString moment = QDateTime::currentDateTimeUtc().toString(QStringLiteral("yyyyMMdd-HHmmss-zzz"));
    const QString aside = file + QStringLiteral(".damaged-") + moment;
    if (!QFile::rename(file, aside))
        return tl::unexpected(FileProblem::denied);
    qWarning("%s can't be read and is kept as %s", qUtf8Printable(file), qUtf8Printable(aside));
    return aside;
}

} // namespace

Preferences::Preferences(const QString& file, QObject* parent) : QObject(parent), m_file(file)
{
    m_saving.setSingleShot(true);
    connect(&m_saving, &QTimer::timeout, this, &Preferences::refresh);
    connect(&m_exchange, &QFutureWatcherBase::finished, this, &Preferences::finish);
    take(exchange(m_file, {}, {}, {}), {});
}

Preferences::~Preferences()
{
    blockSignals(true); // whoever listens may be going too
    flush();
}

void Preferences::set(const QString& key, Value value)
{
    if (const auto* real = std::get_if<double>(&value); real && !std::isfinite(*real))
        return;
    const auto found = m_values.find(key);
    if (found != m_values.end() && found->second == value)
        return;
    m_values.insert_or_assign(key, std::move(value));
    hasChanged(key);
}

void Preferences::remove(const QString& key)
{
    if (m_values.erase(key) > 0)
        hasChanged(key);
}

void Preferences::hasChanged(const QString& key)
{
    if (!m_saving.isActive() || m_saving.intervalAsDuration() > soon)
        m_saving.start(soon);
    emit changed(key);
}

QCoro::Task<bool> Preferences::write()
{
    const QPointer self(this);
    do {
        refresh();
        const auto running = m_exchange.future();
        co_await running;
        if (!self)
            co_return false;
        if (m_exchange.future().isFinished()) // and not another one by now
            finish();
    } while (!m_problem && unsaved());
    co_return !unsaved();
}

FileResult<void> Preferences::flush()
{
    finish();
    if (unsaved()) {
        begin();
        finish();
    }
    if (unsaved() && m_problem)
        return tl::unexpected(*m_problem);
    return {};
}

void Preferences::refresh()
{
    if (!m_sent)
        begin();
}

void Preferences::begin()
{
    m_saving.stop();
    m_sent = m_values;
    m_exchange.setFuture(m_worker.run([file = m_file, before = m_stored, here = m_values, joins = m_joins] {
        return exchange(file, before, here, joins);
    }));
}

void Preferences::finish()
{
    if (!m_sent)
        return;
    m_exchange.waitForFinished();
    const Values sent = *std::exchange(m_sent, std::nullopt);
    take(m_exchange.result(), sent);
}

/// Shows what the file holds now, with what was changed since it was `sent`.
void Preferences::take(const FileResult<Stored>& stored, const Values& sent)
{
    if (!stored) {
        const bool matters = unsaved() || !m_stored;
        return setProblem(matters ? std::optional(stored.error()) : std::nullopt);
    }
    if (!stored->damaged.isEmpty()) {
        m_damaged = stored->damaged;
        emit damageFound();
    }
    m_stored = stored->values;
    const Values& all = stored->unwritten ? stored->unwritten->first : *m_stored;
    const Values before = std::exchange(m_values, joined(sent, m_values, all, m_joins));
    setProblem(stored->unwritten ? std::optional(stored->unwritten->second) : std::nullopt);
    if (unsaved() && !m_saving.isActive())
        m_saving.start(soon);

    const auto differs = [](const Values& values, const auto& entry) {
        const auto found = values.find(entry.first);
        return found == values.end() || found->second != entry.second;
    };
    QStringList keys;
    for (const auto& entry : before)
        if (differs(m_values, entry))
            keys.append(entry.first);
    for (const auto& entry : m_values)
        if (!before.contains(entry.first))
            keys.append(entry.first);
    for (const QString& key : keys)
        emit changed(key);
}

Values Preferences::joined(const std::optional<Values>& before, const Values& here, const Values& there,
                           const Joins& joins)
{
    const auto both = [&](const QString& key, const Value* began, const Value& ours, const Value& theirs) {
        if (const auto join = joins.find(key); join != joins.end())
            return join->second(began ? *began : Value(), ours, theirs);
        return before ? ours : theirs; // who couldn't see what was chosen didn't want it changed
    };
    return joinedMap(before.value_or(Values()), here, there, both);
}

/// Puts what was changed here into the file, as it is now, and gives what it holds then.
FileResult<Preferences::Stored> Preferences::exchange(const QString& file, const std::optional<Values>& before,
                                                      const Values& here, const Joins& joins)
{
    const Values seen = before.value_or(Values());
    if (here == seen) {
        // Once there are values, nobody waits for a drive that doesn't answer, only to hear what others have changed.
        const auto there = readValues(before ? readWhileItComes(file, largestFile) : readFile(file));
        if (there && (!before || there->values == seen))
            return Stored{there->values, {}, {}};
        const bool missing = there == tl::unexpected(FileProblem::missing);
        if (missing && seen.empty())
            return Stored();
        if (!there && !missing && there.error() != FileProblem::damaged)
            return tl::unexpected(there.error());
    }

    const QFileInfo info(file);
    if (seen.empty()) // else the folder has been there: it is away with its drive, and comes back
        if (const auto made = makeFolder(info.path()); !made)
            return tl::unexpected(made.error());
    const auto lock =
        waitForLock(info.path() + QStringLiteral("/.") + info.fileName() + QStringLiteral(".lock"), patience);
    if (!lock && lock.error() == FileProblem::busy) // some drives know no locks
        return tl::unexpected(FileProblem::busy);

    Stored stored{here, {}, {}};
    const auto there = readValues(readFile(file));
    if (there) {
        // Some drives know no locks, and keep no message.
        const bool byUs = !lock || lock->messageOn(file) == there->digest;
        const Values others = byUs || !before ? there->values : joined(std::nullopt, seen, there->values, joins);
        stored.values = joined(before, here, others, joins);
    } else if (there.error() == FileProblem::damaged) {
        const auto aside = putAside(file);
        if (!aside)
            return tl::unexpected(aside.error());
        stored.damaged = *aside;
    } else if (there.error() != FileProblem::missing) {
        return tl::unexpected(there.error());
    }
    if (stored.values == (there ? there->values : Values()))
        return stored;
    const std::string bytes = records::write(stored.values).value();
    if (const auto written = writeFile(file, bytes, 0600); !written) {
        if (!there)
            return tl::unexpected(written.error());
        return Stored{there->values, {}, std::pair(stored.values, written.error())};
    }
    if (lock)
        lock->leave(sha256(bytes)); // tells the others that it was one of us
    return stored;
}

void Preferences::setProblem(std::optional<FileProblem> problem)
{
    if (problem && !m_saving.isActive())
        m_saving.start(later);
    if (std::exchange(m_problem, problem) == problem)
        return;
    if (problem)
        qWarning("%s: %s", qUtf8Printable(m_file), qUtf8Printable(sentence(*problem)));
    emit problemChanged();
}
