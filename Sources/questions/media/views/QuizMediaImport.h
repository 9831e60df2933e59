#pragma once

#include "platform/Tasks.h"
#include "questions/media/QuizMediaSource.h"
#include "questions/views/QuestionController.h"

/// Brings media into a question, one piece at a time.
class QuizMediaImport : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuestionController* question MEMBER m_question NOTIFY changed REQUIRED)
    Q_PROPERTY(bool loading READ loading NOTIFY changed)
    Q_PROPERTY(QString failure READ failure NOTIFY changed) ///< of the last one, or empty

public:
    using QObject::QObject;

    bool loading() const { return m_loading.key().has_value(); }
    const QString& failure() const { return m_failure; }

    /// Of several files only the first one. False when it doesn't lie on this computer.
    Q_INVOKABLE bool open(const QList<QUrl>& files);
    Q_INVOKABLE void openLink(const QString& link);
    Q_INVOKABLE void cancel();
    Q_INVOKABLE void forget(); ///< the last failure: the question got its media in another way

signals:
    void changed();
    void loaded();

private:
    void load(const QUrl& url);
    void take(const MediaResult<QuizMediaSource::Pointer>& media);

    QPointer<QuestionController> m_question;
    QString m_failure;
    KeyedTask<QUrl> m_loading;
};
