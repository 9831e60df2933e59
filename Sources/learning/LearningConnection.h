#pragma once

#include "learning/LearningRuntime.h"

/// A learner's line to the companion, which is started with it. A line that is lost stays so until it is opened again.
class LearningConnection : public QObject
{
    Q_OBJECT

public:
    /// How long to wait until the companion listens, and then for its answers.
    struct Patience {
        std::chrono::milliseconds greeting = std::chrono::seconds(5);
        std::chrono::milliseconds answers = std::chrono::seconds(8);
    };

    LearningConnection(const Surroundings& surroundings, QString folder, QString program, Patience patience);
    ~LearningConnection() override { close(); }

    const QString& program() const { return m_program; }
    /// False also when the folder was deleted: the companion can't keep anything there any more.
    bool ready() const;
    /// Opens the line where there is none; `busy` while another studio has it. Whoever closes it meanwhile stops this as
    /// well: this object may be gone by then.
    QCoro::Task<FileResult<void>> open(std::stop_token stopped);
    void close();

    const std::shared_ptr<RealtimeLink>& link() const { return m_link; }
    /// Gives up on whatever was asked when the patience for answers ends, unless this is dropped before.
    std::unique_ptr<QTimer> limit() const;

signals:
    void lost();

private:
    QFuture<void> greeting(QObject& waiting) const;

    const Surroundings& m_surroundings;
    const QString m_folder, m_program;
    const Patience m_patience;
    std::shared_ptr<LearningRuntime> m_runtime;
    std::shared_ptr<RealtimeLink> m_link;
};
