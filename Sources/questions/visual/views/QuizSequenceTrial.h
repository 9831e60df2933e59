#pragma once

#include "platform/Surroundings.h"
#include "platform/Tasks.h"
#include "questions/views/QuestionController.h"

#include <QPointer>

/// A player who puts the pictures of a question into their order, one after another. A picture goes by its place in the
/// question. They are compared first: nobody could tell two equal ones apart.
class QuizSequenceTrial : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Surroundings* surroundings MEMBER m_surroundings NOTIFY changed REQUIRED)
    Q_PROPERTY(QuestionController* question READ question WRITE setQuestion NOTIFY changed)
    Q_PROPERTY(bool comparing READ comparing NOTIFY changed)
    Q_PROPERTY(QString problem READ problem NOTIFY changed) ///< keeps them from being played

    Q_PROPERTY(QList<int> pictures READ pictures NOTIFY changed) ///< as they are laid out; none until they are compared
    Q_PROPERTY(QList<int> picks READ picks NOTIFY picksChanged)
    Q_PROPERTY(bool complete READ complete NOTIFY picksChanged)
    Q_PROPERTY(bool checked READ checked NOTIFY picksChanged)
    Q_PROPERTY(bool correct READ correct NOTIFY picksChanged)

public:
    using QObject::QObject;

    QuestionController* question() const { return m_question; }
    void setQuestion(QuestionController* question);
    bool comparing() const { return m_comparing; }
    const QString& problem() const { return m_problem; }

    const QList<int>& pictures() const { return m_pictures; }
    const QList<int>& picks() const { return m_picks; }
    Q_INVOKABLE void pick(int picture);
    Q_INVOKABLE void takeBack();
    bool complete() const { return m_picks.size() == m_pictures.size(); }
    Q_INVOKABLE void check();
    bool checked() const { return m_checked; }
    bool correct() const;

    /// What a screen reader says of the picture that lies at this position.
    Q_INVOKABLE static QString label(int position, const QString& name);

signals:
    void changed();
    void picksChanged();

private:
    void begin();

    Surroundings* m_surroundings = nullptr;
    QPointer<QuestionController> m_question;
    KeyedTask<QuestionController*> m_comparison;
    bool m_comparing = true;
    QString m_problem;
    QList<int> m_pictures;
    QList<int> m_picks;
    bool m_checked = false;
};
