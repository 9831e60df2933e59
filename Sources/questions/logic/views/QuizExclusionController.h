#pragma once

#include "platform/Tasks.h"
#include "questions/logic/ExclusionRound.h"
#include "questions/views/QuestionController.h"

#include <QPointer>

/// One attempt at taking out of a chain what doesn't belong. Pictures are compared first, for equal ones would give the
/// player no choice.
class QuizExclusionController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuestionController* question READ question WRITE setQuestion NOTIFY changed) ///< one that stays as it is
    Q_PROPERTY(bool checking READ checking NOTIFY changed)                                  ///< its pictures
    Q_PROPERTY(QString problem READ problem NOTIFY changed)                                 ///< with its pictures
    Q_PROPERTY(int expected READ expected NOTIFY changed)                                   ///< how many have to go
    Q_PROPERTY(QList<int> removed READ removed NOTIFY changed)                              ///< which have gone
    Q_PROPERTY(bool complete READ complete NOTIFY changed)
    Q_PROPERTY(bool evaluated READ evaluated NOTIFY changed)
    Q_PROPERTY(bool correct READ correct NOTIFY changed)

public:
    using QObject::QObject;

    QuestionController* question() const { return m_question; }
    void setQuestion(QuestionController* question);

    bool checking() const { return m_checking; }
    QString problem() const { return m_problem; }
    int expected() const { return int(m_round.expected().size()); }
    QList<int> removed() const { return m_round.removed().values(); }
    bool complete() const { return m_round.complete(); }
    bool evaluated() const { return m_round.result().has_value(); }
    bool correct() const { return m_round.result().value_or(false); }

    Q_INVOKABLE void toggle(int element); ///< takes it out or puts it back
    Q_INVOKABLE void evaluate();
    Q_INVOKABLE void restart();

signals:
    void changed();

private:
    QPointer<QuestionController> m_question;
    ExclusionRound m_round;
    bool m_checking = false;
    QString m_problem;
    KeyedTask<QList<QUuid>> m_comparing;
};
