#pragma once

#include "model/ProjectSession.h"
#include "platform/Tasks.h"
#include "platform/Worker.h"
#include "questions/StudioImageNotice.h"

#include <QUrl>

/// Brings the files that an author picks or drops into the pictures of a question. Files are read one after another,
/// away from the windows. When more are given to the same question meanwhile, the first ones are dropped. The studio
/// ends only when all have come.
class CreatorImageImport : public QObject
{
    Q_OBJECT

public:
    using Decode = std::function<FileResult<QImage>(const QString& file)>; ///< called in another thread
    /// The picture of a file as people see it, made small enough for a question.
    static FileResult<QImage> decoded(const QString& file);

    explicit CreatorImageImport(ProjectSession& session, Decode decode = decoded);
    ~CreatorImageImport() override;

    bool isImporting() const { return !m_running.empty(); }
    /// What the authors of questions have to know, by question.
    const std::map<qint64, StudioImageNotice>& notices() const { return m_notices; }

    // The author picks files for one place of a question.
    void choose(qint64 question, qsizetype slot) { m_chosen = {question, slot}; }
    bool allowsMultiple() const;
    void take(const QList<QUrl>& files); ///< none when the author changed their mind

    /// False when these are no files, or the question has no place for them.
    bool load(qint64 question, qsizetype slot, const QList<QUrl>& files);

    /// The places that files fill, in their order: pictures of the question's set, or none for the one beside the
    /// prompt.
    using Targets = QList<std::optional<QUuid>>;
    static Targets targets(const CreatorQuestion& question, qsizetype slot);

signals:
    void changed();

private:
    struct Import {
        qint64 id;
        Shared<CreatorQuestion> seen; ///< the question when the import began
        Targets targets;
        QStringList files;
    };
    QCoro::Task<> run(Import import, std::stop_token stopped);
    QCoro::Task<bool> finish();
    void place(const Import& import, qsizetype index, const QImage& picture);
    void note(qint64 question, std::optional<StudioImageNotice> notice);

    ProjectSession& m_session;
    const Decode m_decode;
    const QUuid m_document = QUuid::createUuid(); ///< by which the end of the studio knows of it
    std::optional<std::pair<qint64, qsizetype>> m_chosen;
    std::map<qint64, StudioImageNotice> m_notices;
    std::set<qint64> m_running;
    QPromise<void> m_finished; ///< ends with the last that runs
    std::map<qint64, KeyedTask<QUuid>> m_imports;
    Worker m_worker;
};
