#pragma once

#include "learning/LearningCollection.h"
#include "learning/LearningSession.h"
#include "platform/Followed.h"

#include <QtQml/qqml.h>

/// A kind of help, as a button shows it.
struct PracticeAid {
    Q_GADGET
    QML_VALUE_TYPE(practiceAid)
    Q_PROPERTY(QString kind MEMBER kind CONSTANT)
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)

public:
    QString kind, title, symbol;
    friend bool operator==(const PracticeAid&, const PracticeAid&) = default;
};

/// A number line that belongs to a help.
struct PracticeNumberLine {
    Q_GADGET
    QML_VALUE_TYPE(practiceNumberLine)
    Q_PROPERTY(int denominator MEMBER denominator CONSTANT)
    Q_PROPERTY(int start MEMBER start CONSTANT)
    Q_PROPERTY(int end MEMBER end CONSTANT)
    Q_PROPERTY(bool whole MEMBER whole CONSTANT)

public:
    int denominator = 0; ///< there is none
    int start = 0, end = 0;
    bool whole = false;
};

/// A learner's practice as its view shows it: the topics on offer, the task and what can be done with it.
class LearningPracticeController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(LearningSession* session READ session WRITE setSession NOTIFY changed)
    Q_PROPERTY(LearningCollection* collection READ collection WRITE setCollection NOTIFY changed)

    Q_PROPERTY(QStringList topics READ topicTitles NOTIFY changed)
    Q_PROPERTY(int topic READ topicIndex NOTIFY changed) ///< the place of the chosen one; -1 when it is not on offer
    Q_PROPERTY(QString topicTitle READ topicTitle NOTIFY changed)
    Q_PROPERTY(QString topicID READ topicID NOTIFY changed)

    Q_PROPERTY(bool ready READ ready NOTIFY changed)        ///< there is a task
    Q_PROPERTY(QString attempt READ attempt NOTIFY changed) ///< another one for every task
    Q_PROPERTY(QString prompt READ prompt NOTIFY changed)
    Q_PROPERTY(bool calculates READ calculates NOTIFY changed) ///< the prompt is a calculation with fractions
    Q_PROPERTY(QString instruction READ instruction NOTIFY changed)
    Q_PROPERTY(QString field READ field NOTIFY changed)             ///< what is asked for, in a word; may be empty
    Q_PROPERTY(QString answerLabel READ answerLabel NOTIFY changed) ///< the same for people who hear it
    Q_PROPERTY(bool canSubmit READ canSubmit NOTIFY canSubmitChanged)

    Q_PROPERTY(bool judged READ judged NOTIFY changed) ///< there is a verdict on the last answer
    Q_PROPERTY(bool correct READ correct NOTIFY changed)
    Q_PROPERTY(QString feedback READ feedback NOTIFY changed)

    Q_PROPERTY(QList<PracticeAid> aids READ aids NOTIFY changed)
    Q_PROPERTY(QString suggestion READ suggestion NOTIFY changed) ///< the aid that would help now
    Q_PROPERTY(QString helpKind READ helpKind NOTIFY changed)     ///< of the open help; empty when there is none
    Q_PROPERTY(QString helpTitle READ helpTitle NOTIFY changed)
    Q_PROPERTY(QString helpSymbol READ helpSymbol NOTIFY changed)
    Q_PROPERTY(QStringList helpLines READ helpLines NOTIFY changed)
    Q_PROPERTY(PracticeNumberLine numberLine READ numberLine NOTIFY changed)
    Q_PROPERTY(QString deferred READ deferred NOTIFY changed) ///< tells of tasks that were put aside

public:
    using QObject::QObject;
    using Permission = std::function<bool(const LearningTopic&)>;

    LearningSession* session() const { return m_session; }
    void setSession(LearningSession* session);
    LearningCollection* collection() const { return m_collection; }
    void setCollection(LearningCollection* collection);
    /// Limits the topics to what the learner's workspace has. The first is practised in place of one that has gone; the
    /// starter is put before all.
    void offer(Permission permits, std::optional<LearningTopic> first, std::optional<LearningTopic> starter = {});

    QList<LearningTopic> topics() const;
    QStringList topicTitles() const;
    int topicIndex() const;
    QString topicTitle() const { return m_session ? m_session->topic().title : QString(); }
    QString topicID() const { return m_session ? m_session->topic().id : QString(); }
    Q_INVOKABLE void select(int topic);
    /// Has come on the screen, for the starter if there is one: brings the session there.
    Q_INVOKABLE void begin(bool withStarter);

    bool ready() const { return state() != nullptr; }
    QString attempt() const { return state() ? uuidText(state()->attempt) : QString(); }
    QString prompt() const { return state() ? state()->prompt : QString(); }
    bool calculates() const { return m_session && m_session->topic().id == LearningTopic::fractions().id; }
    QString instruction() const;
    QString field() const;
    QString answerLabel() const;
    bool canSubmit() const;

    bool judged() const { return state() && state()->result; }
    bool correct() const { return judged() && state()->result->correct; }
    QString feedback() const { return judged() ? state()->result->feedback.value_or(QString()) : QString(); }

    QList<PracticeAid> aids() const;
    QString suggestion() const;
    QString helpKind() const { return help() ? help()->kind : QString(); }
    QString helpTitle() const { return help() ? help()->title : QString(); }
    QString helpSymbol() const;
    QStringList helpLines() const { return help() ? help()->lines : QStringList(); }
    PracticeNumberLine numberLine() const;
    QString deferred() const;

signals:
    void changed();
    void canSubmitChanged();

private:
    const LearningSnapshot* state() const { return m_session && m_session->state() ? &*m_session->state() : nullptr; }
    const LearningHelp* help() const { return state() && state()->help ? &*state()->help : nullptr; }

    Followed<LearningSession> m_session;
    Followed<LearningCollection> m_collection;
    Permission m_permits = [](const LearningTopic&) { return true; };
    std::optional<LearningTopic> m_first;
    std::optional<LearningTopic> m_starter;
};
