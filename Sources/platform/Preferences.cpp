#include "platform/Preferences.h"

#include "platform/RecordTypes.h"

#include <QDateTime>
#include <QFileInfo>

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

constexpr auto soon = 200ms; // so that typing doesn't write with every key
constexpr auto later = 20s;  // when the disk may have room again

} // namespace

Preferences::Preferences(const QString& file, QObject* parent)
    : QObject(parent), m_file(file), m_written(QtFuture::makeReadyFuture(FileResult<void>()))
{
    m_saving.setSingleShot(true);
    connect(&m_saving, &QTimer::timeout, this, &Preferences::save);
    load();
}

Preferences::~Preferences() { flush(); }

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

bool Preferences::unsaved() const { return m_saving.isActive() || !m_written.isFinished() || !m_written.result(); }

QFuture<FileResult<void>> Preferences::write()
{
    if (m_saving.isActive() || (m_written.isResultReadyAt(0) && !m_written.result())) { // it may finish a moment later
        m_saving.stop();
        save();
    }
    return m_written;
}

void Preferences::hasChanged(const QString& key)
{
    if (!m_saving.isActive() || m_saving.intervalAsDuration() > soon)
        m_saving.start(soon);
    emit changed(key);
}

void Preferences::save()
{
    m_written = m_writer.run([this, file = m_file, values = m_values]() -> FileResult<void> {
        const std::string bytes = records::write(values).value();
        const auto written = makeFolder(QFileInfo(file).path()).and_then([&] { return writeFile(file, bytes, 0600); });
        const auto problem = written ? std::nullopt : std::optional(written.error());
        QMetaObject::invokeMethod(
            this, [this, problem] { setProblem(problem); }, Qt::QueuedConnection);
        return written;
    });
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

void Preferences::load()
{
    const auto bytes = readFile(m_file);
    if (!bytes && bytes.error() == FileProblem::missing)
        return;
    if (bytes) {
        if (auto values = records::read<std::map<QString, Value>>(std::string_view(*bytes))) {
            m_values = std::move(*values);
            return;
        }
    }
    const QString moment = QDateTime::currentDateTimeUtc().toString(QStringLiteral("yyyyMMdd-HHmmss-zzz"));
    const QString aside = m_file + QStringLiteral(".damaged-") + moment;
    // Where the old file can't be moved, no new one can take its place either.
    if (QFile::rename(m_file, aside))
        qWarning("%s can't be read and is kept as %s", qUtf8Printable(m_file), qUtf8Printable(aside));
}
