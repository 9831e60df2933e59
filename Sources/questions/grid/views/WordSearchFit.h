#pragma once

#include "platform/Tasks.h"
#include "platform/Worker.h"
#include "questions/views/QuestionPart.h"

/// Finds out whether the words of a word search have room in its square before its author tries it out.
class WordSearchFit : public QuestionPartOf<QuizGridState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool failed READ failed NOTIFY failedChanged) ///< no room was found for the words as they are now

public:
    explicit WordSearchFit(QObject* parent = nullptr);

    bool failed() const { return m_failed; }
    /// `fits` follows with the QuizWordBoard when there is room. It may help to look again.
    Q_INVOKABLE void look();

signals:
    void failedChanged();
    void fits(const QVariant& board);

private:
    void setFailed(bool failed);

    bool m_failed = false;
    Worker m_worker;
    KeyedTask<bool> m_looking;
};
