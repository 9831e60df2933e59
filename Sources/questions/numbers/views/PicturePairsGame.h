#pragma once

#include "platform/Surroundings.h"
#include "platform/Tasks.h"
#include "questions/trial/views/QuestionTrialController.h"

/// A player who finds the partner of each picture. A pair goes by its number, and a partner can be picked only once.
/// The pictures are compared first: nobody could tell two equal ones apart.
class PicturePairsGame : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Surroundings* surroundings MEMBER m_surroundings NOTIFY changed REQUIRED)
    Q_PROPERTY(QuestionTrialController* trial READ trial WRITE setTrial NOTIFY changed)
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString hint READ hint NOTIFY changed)
    Q_PROPERTY(bool comparing READ comparing NOTIFY changed)
    Q_PROPERTY(QString problem READ problem NOTIFY changed) ///< keeps the pairs from being played

    Q_PROPERTY(int pairs READ pairs NOTIFY changed)            ///< 0 until they can be played
    Q_PROPERTY(int attempt READ attempt NOTIFY changed)        ///< counts the attempts
    Q_PROPERTY(int picked READ picked NOTIFY changed)          ///< for so many pictures there is a partner
    Q_PROPERTY(int asked READ asked NOTIFY changed)            ///< whose partner is wanted now; -1 for none
    Q_PROPERTY(QList<int> offered READ offered NOTIFY changed) ///< whose partners are left
    Q_PROPERTY(bool submitted READ submitted NOTIFY changed)
    Q_PROPERTY(QString result READ result NOTIFY changed)

public:
    using QObject::QObject;

    QuestionTrialController* trial() const { return m_trial; }
    void setTrial(QuestionTrialController* trial);
    QString title() const;
    QString hint() const;
    bool comparing() const { return m_comparing; }
    const QString& problem() const { return m_problem; }

    int pairs() const { return int(m_asked.size()); }
    int attempt() const { return m_attempt; }
    int picked() const { return int(m_picks.size()); }
    int asked() const { return m_asked.value(m_picks.size(), -1); }
    QList<int> offered() const;
    bool submitted() const { return m_submitted; }
    QString result() const;

    Q_INVOKABLE void begin(); ///< another attempt
    Q_INVOKABLE void pick(int pair);
    Q_INVOKABLE void takeBack();
    Q_INVOKABLE void submit();

signals:
    void changed();

private:
    Surroundings* m_surroundings = nullptr;
    QPointer<QuestionTrialController> m_trial;
    KeyedTask<QuestionTrialController*> m_comparison;
    bool m_comparing = true;
    QString m_problem;

    int m_attempt = 0;
    QList<int> m_asked;   // in the order in which their partners are wanted
    QList<int> m_offered; // in the order in which their partners lie there
    QList<int> m_picks;
    bool m_submitted = false;
};
