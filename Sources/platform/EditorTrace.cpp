/*
 * Measures operations and keeps the latest results for a JSON report. `begin` hands out a run that
 * notes its start; `child` collects parts inside the run, and `finish` turns it all into one
 * record and moves that into the trace. Until then the trace knows nothing of the run. A
 * generation shared by the trace and its runs lets `clear` shut out those begun before it.
 */
#include "platform/EditorTrace.h"

#include "platform/RecordTypes.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

// The report takes its texts from here, so a new operation needs a line in this table too.
template <>
struct records::Names<EditorTrace::Operation> {
    using Operation = EditorTrace::Operation;
    static constexpr std::pair<Operation, std::string_view> table[] = {
        {Operation::dashboardRefresh, "dashboardRefresh"},
        {Operation::widgetSave, "widgetSave"},
        {Operation::editorOpen, "editorOpen"},
        {Operation::projectOpen, "projectOpen"},
        {Operation::projectSave, "projectSave"},
        {Operation::boardEdit, "boardEdit"},
        {Operation::liveSend, "liveSend"},
        {Operation::ostaSubmit, "ostaSubmit"},
        {Operation::configureShop, "configureShop"},
        {Operation::changeShop, "changeShop"},
        {Operation::removeConnection, "removeConnection"},
        {Operation::connectCards, "connectCards"},
        {Operation::startStage, "startStage"},
        {Operation::insertCards, "insertCards"},
        {Operation::bundleCards, "bundleCards"},
        {Operation::splitCard, "splitCard"},
        {Operation::addCard, "addCard"},
        {Operation::moveCard, "moveCard"},
    };
};

template <>
struct records::Names<EditorTrace::Status> {
    using Status = EditorTrace::Status;
    static constexpr std::pair<Status, std::string_view> table[] = {
        {Status::ok, "ok"},
        {Status::rejected, "rejected"},
        {Status::cancelled, "cancelled"},
        {Status::disconnected, "disconnected"},
        {Status::denied, "denied"},
        {Status::corrupt, "corrupt"},
        {Status::missing, "missing"},
        {Status::failed, "failed"},
    };
};

namespace {

QJsonObject json(const EditorTrace::Span& span)
{
    // The duration is cast because `QJsonValue` takes signed 64-bit numbers but has no constructor
    // for unsigned ones.
    QJsonObject object{
        {"spanID", uuidText(span.spanID)},
        {"operation", records::textOf(span.operation)},
        {"status", records::textOf(span.status)},
        {"durationUS", qint64(span.durationUS)},
    };
    // For the first span the key is left out, not written as null.
    if (span.parentSpanID)
        object["parentSpanID"] = uuidText(*span.parentSpanID);
    return object;
}

QJsonObject json(const EditorTrace::Record& record)
{
    QJsonArray spans;
    for (const EditorTrace::Span& span : record.spans)
        spans.append(json(span));
    // `Qt::ISODate` gives whole seconds, and a UTC time ends in "Z".
    return {{"traceID", uuidText(record.traceID)},
            {"startedAt", record.startedAt.toUTC().toString(Qt::ISODate)},
            {"spans", spans}};
}

} // namespace

EditorTrace::Status EditorTrace::classify(FileProblem problem)
{
    // A file that was read but can't be used counts as corrupt, even if it is merely foreign or
    // newer. Problems without a case of their own, such as `tooLarge`, are failures.
    switch (problem) {
    case FileProblem::missing: return Status::missing;
    case FileProblem::denied: return Status::denied;
    case FileProblem::damaged:
    case FileProblem::foreign:
    case FileProblem::newer: return Status::corrupt;
    default: return Status::failed;
    }
}

// At least 1, because `append` removes the oldest record before adding one: with a capacity of 0
// it would do so on an empty queue. A wish for 500 becomes 128.
EditorTrace::EditorTrace(const Surroundings& surroundings, int capacity, QObject* parent)
    : QObject(parent), m_surroundings(surroundings), m_capacity(std::clamp(capacity, 1, largestCapacity))
{
}

std::shared_ptr<EditorTrace::Run> EditorTrace::begin(Operation operation)
{
    return std::make_shared<Run>(*this, operation);
}

void EditorTrace::clear()
{
    // Runs still in progress keep the old generation, so their `finish` finds a mismatch and adds
    // nothing.
    m_generation = QUuid::createUuid();
    m_records.clear();
    emit recordsChanged();
}

void EditorTrace::append(Record record)
{
    // Room is made before adding. Records come in one at a time, so the size can't jump past the
    // capacity and testing for equality is enough.
    if (m_records.size() == m_capacity)
        m_records.pop_front();
    m_records.push_back(std::move(record));
    emit recordsChanged();
}

QByteArray EditorTrace::report() const
{
    QJsonArray traces;
    for (const Record& record : m_records)
        traces.append(json(record));
    return QJsonDocument(QJsonObject{{"schemaVersion", 1}, {"traces", traces}}).toJson();
}

EditorTrace::Run::Run(EditorTrace& trace, Operation operation)
    : m_trace(&trace),
      m_generation(trace.m_generation),
      m_operation(operation),
      m_startedAt(trace.m_surroundings.now()),
      m_start(trace.m_surroundings.uptime())
{
}

void EditorTrace::Run::child(Operation operation, Status status, quint64 durationUS)
{
    // The parent is the run's own ID, fixed at construction, so children can refer to a span that
    // `finish` has yet to build.
    m_children.push_back({QUuid::createUuid(), m_id, operation, status, durationUS});
}

void EditorTrace::Run::finish(Status status)
{
    // The pointer is null once the trace is destroyed or the run has finished, so a second call
    // does nothing.
    if (!m_trace || m_trace->m_generation != m_generation)
        return;
    // `elapsed` needs the trace and must be called before the pointer is given up below. The run's
    // own span comes first, the children follow in the order they were added.
    std::vector<Span> spans{{m_id, {}, m_operation, status, elapsed()}};
    spans.insert(spans.end(), m_children.begin(), m_children.end());
    // The pointer is cleared before `append` sends its signal, so a slot that called `finish`
    // again would add no second record.
    std::exchange(m_trace, nullptr)->append({QUuid::createUuid(), m_startedAt, std::move(spans)});
}

quint64 EditorTrace::Run::elapsed() const
{
    // A run that has finished or outlived its trace has no clock left to ask.
    if (!m_trace)
        return 0;
    // To whole nanoseconds first: the clock counts in those, and 1.5 ms must not become 1,499 µs.
    const double seconds = m_trace->m_surroundings.uptime() - m_start;
    // Below a microsecond the rest is dropped: 1,999 ns give 1 µs. A negative difference becomes 0
    // before the cast, which would otherwise make it a huge number.
    return quint64(std::max<qint64>(0, qRound64(seconds * 1e9))) / 1000;
}
