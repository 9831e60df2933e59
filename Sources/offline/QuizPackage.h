#pragma once

#include "offline/OfflineQuizContent.h"

#include <stop_token>

struct CreatorProject;
class QuestionTrial;

/// What a practice package was made from, and for whom.
struct QuizRelease {
    QUuid project;
    quint64 revision = 0; ///< of the project, from 1
    QUuid recipient;      ///< an account
    QByteArray digest;    ///< the package's fingerprint

    /// The copy that the package is for its recipient.
    OfflineQuizID cacheID() const { return {recipient, project, revision}; }

    friend bool operator==(const QuizRelease&, const QuizRelease&) = default;
    static const records::Description<QuizRelease>& description();
};

/// A quiz with all its media, packed for one learner to practise with. It tells nothing that players needn't know.
/// Making and opening one takes as long as its media do, so it belongs on a thread of its own.
class QuizPackage
{
public:
    QuizPackage() = default; ///< blank, to be read into
    QuizPackage(const QuizRelease& release, OfflineQuizContent content);
    static OfflineResult<QuizPackage> make(CreatorProject project, const std::stop_token& stopped = {});

    const QUuid& project() const { return m_project; }
    const OfflineQuizContent& content() const { return m_content; }
    /// Tells whether this is the package that was released.
    OfflineResult<QByteArray> fingerprint() const;

    /// The questions, each ready to be practised. Packages of older studios may still hold what learners don't need:
    /// only those who open one again may do that.
    OfflineResult<QList<QuestionTrial>> practice(const QuizRelease& release, bool reopening,
                                                 const std::stop_token& stopped = {}) const;

    static const records::Description<QuizPackage>& description();

private:
    OfflineResult<CreatorProject> unpack(bool reopening, const std::stop_token& stopped) const;

    qint64 m_version = 1;
    QUuid m_project;
    OfflineQuizContent m_content;
};
