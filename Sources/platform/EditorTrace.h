#pragma once

#include "platform/Files.h"
#include "platform/Surroundings.h"
#include "Records/Names.h"

#include <QObject>
#include <QPointer>
#include <QUuid>

#include <deque>
#include <memory>
#include <optional>
#include <vector>

/// Remembers the latest operations that are worth measuring, with their outcome and duration. Whoever measures owns a
/// recorder; all of it happens in the thread of the windows.
///
///     const auto run = trace.begin(EditorTrace::Operation::projectSave);
///     …
///     run->finish(EditorTrace::Status::ok);
class EditorTrace : public QObject
{
    Q_OBJECT

public:
    enum class Operation {
        dashboardRefresh,
        widgetSave,
        editorOpen,
        projectOpen,
        projectSave,
        boardEdit,
        liveSend,
        ostaSubmit,
        configureShop,
        changeShop,
        removeConnection,
        connectCards,
        startStage,
        insertCards,
        bundleCards,
        splitCard,
        addCard,
        moveCard
    };
    enum class Status { ok, rejected, cancelled, disconnected, denied, corrupt, missing, failed };
    static Status classify(FileProblem problem);

    struct Span {
        QUuid spanID;
        std::optional<QUuid> parentSpanID; ///< the first span of a record has none
        Operation operation;
        Status status;
        quint64 durationUS;
    };
    struct Record {
        QUuid traceID;
        QDateTime startedAt;
        std::vector<Span> spans;
    };
    class Run;

    static constexpr int largestCapacity = 128;
    explicit EditorTrace(const Surroundings& surroundings, int capacity = largestCapacity, QObject* parent = nullptr);

    std::shared_ptr<Run> begin(Operation operation);
    /// Forgets everything, also what has begun and not finished yet.
    void clear();

    const std::deque<Record>& records() const { return m_records; } ///< the oldest first
    QByteArray report() const;                                      ///< as JSON

signals:
    void recordsChanged();

private:
    void append(Record record);

    const Surroundings& m_surroundings;
    const std::size_t m_capacity;
    QUuid m_generation = QUuid::createUuid();
    std::deque<Record> m_records;
};

/// One operation in progress. Dropped without `finish` it leaves nothing behind.
class EditorTrace::Run
{
public:
    Run(EditorTrace& trace, Operation operation);

    void child(Operation operation, Status status, quint64 durationUS);
    /// Adds what was measured as a run of its own; that one need not be finished.
    void child(const Run& part, Status status) { child(part.m_operation, status, part.elapsed()); }
    void finish(Status status);

private:
    quint64 elapsed() const;

    QPointer<EditorTrace> m_trace;
    QUuid m_generation;
    Operation m_operation;
    QUuid m_id = QUuid::createUuid();
    QDateTime m_startedAt;
    double m_start;
    std::vector<Span> m_children;
};
