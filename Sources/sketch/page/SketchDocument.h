#pragma once

#include "platform/PrivateFile.h"
#include "sketch/page/SketchDraft.h"
#include "sketch/page/SketchHistory.h"

#include <QCoroTask>

#include <QFuture>
#include <QObject>
#include <QTimer>

/// The page that is open: read from its file, changed step by step, and written when asked. What isn't written yet is
/// kept beside it: after a crash the page opens as it was. What others have drawn meanwhile comes onto the page as it
/// is written; where it can't, their version stays beside it. While a student tries the page out, changes go to a page
/// of the student's, which is never stored.
class SketchDocument : public QObject
{
    Q_OBJECT

public:
    explicit SketchDocument(const QString& path, QObject* parent = nullptr);
    ~SketchDocument() override;

    /// Tells by `opened` or `failed` how it went.
    QCoro::Task<> open();
    /// Whether the page on the screen is exactly what was written.
    QCoro::Task<bool> save();
    /// Goes back to what is in the file.
    void discard();

    /// Where another version of the page lies: GuardedFile::otherVersion.
    const QString& otherVersion() const { return m_otherVersion; }

    bool loaded() const { return m_original.has_value(); }
    bool saving() const { return m_saving; }
    bool editable() const { return loaded() && !m_saving; }
    bool dirty() const { return m_saving || changed(); }
    /// The page differs from its file.
    bool changed() const { return m_original && *m_original != m_page; }

    const SketchPage& page() const { return m_page; }
    /// The page that changes go to: the student's in a trial.
    const SketchPage& shown() const { return m_trial ? m_trial->page : m_page; }
    const SketchHistory& history() const { return m_trial ? m_trial->history : m_history; }

    bool commit(const SketchHistory::Edit& edit);
    void step(bool back);
    void setTitle(const QString& title);
    void setTask(const QString& task);

    bool trying() const { return m_trial.has_value(); }
    /// The student starts with an empty page of the same kind.
    void startTrial();
    void endTrial();
    /// Leaves the trial for a while, or goes back to it.
    void pauseTrial(bool paused);
    bool trialPaused() const { return m_paused.has_value(); }

signals:
    void pageChanged();
    void stateChanged(); ///< of reading and writing
    void opened();
    void failed(const QString& message); ///< empty when all is well again

private:
    struct Trial {
        SketchPage page;
        SketchHistory history;
    };

    void setSaving(bool saving);
    QCoro::Task<bool> joinOthers(bool studio);
    QCoro::Task<> keepDraft();

    const QUuid m_id = newID();
    PrivateFile<SketchPage> m_file;
    SketchDraft m_draft;
    QTimer m_pause;   ///< since the last change
    QTimer m_longest; ///< since the first one that isn't in the draft
    SketchPage m_page;
    std::optional<SketchPage> m_original; ///< as it stands in the file; nothing until that was read
    SketchPage m_began;                   ///< what the page and that of others have in common; blank where nobody knows
    QString m_otherVersion;
    SketchHistory m_history;
    std::optional<Trial> m_trial;
    std::optional<Trial> m_paused;
    bool m_saving = false;
    QFuture<void> m_write; ///< ends with the write in progress
};
