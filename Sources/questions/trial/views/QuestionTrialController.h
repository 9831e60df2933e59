#pragma once

#include "platform/Followed.h"
#include "questions/trial/QuestionTrial.h"
#include "questions/views/QuestionController.h"

#include <optional>

/// A question that is being tried, as its views show it. It stands for a copy: what the author changes meanwhile never
/// reaches it.
///
///     QuestionTrialView { trial: QuestionTrialController { source: root.question } }
class QuestionTrialController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuestionController* source READ source WRITE setSource NOTIFY changed) ///< whose copy is tried
    /// The copy. The views of a family show their part of it as editors do.
    Q_PROPERTY(QuestionController* question READ question CONSTANT)

    Q_PROPERTY(
        QString problem READ problem NOTIFY changed)     ///< what keeps it from being played; empty when nothing does
    Q_PROPERTY(QString view READ view NOTIFY changed)    ///< in which all of it is played
    Q_PROPERTY(QString game READ game NOTIFY changed)    ///< played above the reply, where its kind has such
    Q_PROPERTY(bool replies READ replies NOTIFY changed) ///< it is answered by choosing or typing

    /// Empty where it would only say that the question is new, and where the game shows it.
    Q_PROPERTY(QString prompt READ prompt NOTIFY changed)
    Q_PROPERTY(bool hasClip READ hasClip NOTIFY changed)
    Q_PROPERTY(bool hasVideo READ hasVideo NOTIFY changed) ///< the clip is one to be seen
    Q_PROPERTY(bool hasImage READ hasImage NOTIFY changed) ///< anywhere, not only beside the prompt
    Q_PROPERTY(QString hint READ hint NOTIFY changed)
    Q_PROPERTY(QStringList context READ context NOTIFY changed) ///< what is read before answering, line by line
    Q_PROPERTY(QString spoken READ spoken NOTIFY changed)       ///< all that one has to hear to answer

    /// What its game needs, such as a board of letters, if the question's editor has made that already.
    Q_PROPERTY(QVariant prepared MEMBER m_prepared NOTIFY changed)
    Q_PROPERTY(bool sound MEMBER m_sound NOTIFY soundChanged) ///< games may be heard, also in the next attempt

public:
    explicit QuestionTrialController(QObject* parent = nullptr);

    QuestionController* source() const { return m_source; }
    void setSource(QuestionController* source);
    /// Tries this question from now on.
    void begin(const CreatorQuestion& question);
    /// The same for learners: what keeps it from being played isn't theirs to mend.
    void practise(const CreatorQuestion& question);

    const QuestionTrial& trial() const { return m_trial; }
    QuestionController* question() { return &m_question; }
    const QVariant& prepared() const { return m_prepared; }

    QString problem() const { return m_problem; }
    QString view() const;
    QString game() const;
    bool replies() const;
    QString prompt() const;
    bool hasClip() const { return m_trial.clip().has_value(); }
    bool hasVideo() const { return m_trial.clip() == QuizMediaKind::video; }
    bool hasImage() const { return m_trial.question().hasImage(); }
    QString hint() const { return m_trial.generalHint().value_or(QString()); }
    QStringList context() const { return m_trial.context(); }
    QString spoken() const { return m_trial.spoken(); }
    /// A verdict with what is told beside it, as it is heard.
    Q_INVOKABLE QString spokenVerdict(const QString& verdict, bool correct) const
    {
        return m_trial.spokenVerdict(verdict, correct);
    }
    /// What is told with a verdict about where the question comes from.
    Q_INVOKABLE QString answerSource(bool correct) const { return m_trial.answerSource(correct).value_or(QString()); }

signals:
    void changed();
    void soundChanged();

private:
    QPointer<QuestionController> m_source;
    QuestionTrial m_trial;
    QuestionController m_question;
    QString m_problem;
    QVariant m_prepared;
    bool m_sound = true;
};

/// A field in which players type.
struct TrialField {
    Q_GADGET
    QML_VALUE_TYPE(trialField)
    Q_PROPERTY(QString label MEMBER label CONSTANT) ///< read above it
    Q_PROPERTY(QString title MEMBER title CONSTANT) ///< the field's own
    Q_PROPERTY(QString spoken READ spoken CONSTANT) ///< it with the label and the unit, for who sees neither
    Q_PROPERTY(QString unit MEMBER unit CONSTANT)   ///< behind it
    Q_PROPERTY(QString hint MEMBER hint CONSTANT)   ///< opened when it is wanted
    Q_PROPERTY(bool numeric MEMBER numeric CONSTANT)

public:
    QString spoken() const;

    QString label;
    QString title;
    QString unit;
    QString hint;
    bool numeric = false;
};

/// One attempt to answer a question by choosing or typing, up to its verdict. Another attempt is another object.
class TrialAttempt : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuestionTrialController* trial READ trial WRITE setTrial NOTIFY changed)
    Q_PROPERTY(bool chooses READ chooses NOTIFY changed)
    Q_PROPERTY(bool scaled READ scaled NOTIFY changed)   ///< it is answered on a scale
    Q_PROPERTY(bool crossed READ crossed NOTIFY changed) ///< its words are written into crosswords
    Q_PROPERTY(QList<TrialField> fields READ fields NOTIFY changed)
    Q_PROPERTY(QStringList inputs READ inputs NOTIFY inputsChanged) ///< what has been typed into the fields
    Q_PROPERTY(QString problem READ problem NOTIFY inputsChanged)   ///< with what was typed
    Q_PROPERTY(bool complete READ complete NOTIFY inputsChanged)    ///< it can be checked
    Q_PROPERTY(bool checked READ checked NOTIFY checkedChanged)
    Q_PROPERTY(bool correct READ correct NOTIFY checkedChanged)
    Q_PROPERTY(QString explanation READ explanation NOTIFY checkedChanged)
    Q_PROPERTY(QString answerSource READ answerSource NOTIFY checkedChanged)

public:
    using QObject::QObject;

    QuestionTrialController* trial() const { return m_trial; }
    void setTrial(QuestionTrialController* trial);

    bool chooses() const;
    bool scaled() const;
    bool crossed() const { return m_trial && m_trial->trial().question().module == QuizLogicKind::crossword; }
    const QList<TrialField>& fields() const { return m_fields; }

    QStringList inputs() const;
    Q_INVOKABLE void type(int field, const QString& text);
    /// Chooses an answer, or takes it back where several may be chosen.
    Q_INVOKABLE void choose(int answer);
    Q_INVOKABLE bool chosen(int answer) const;
    QString problem() const;
    bool complete() const;

    Q_INVOKABLE void check();
    bool checked() const { return m_correct.has_value(); }
    bool correct() const { return m_correct.value_or(false); }
    QString explanation() const;
    QString answerSource() const;

signals:
    void changed();
    void inputsChanged();
    void checkedChanged();

private:
    void follow();
    QList<TrialField> makeFields() const;
    QUuid answer(int index) const;

    Followed<QuestionTrialController> m_trial;
    QList<TrialField> m_fields; // made once: each of them is looked at with every key
    QMap<int, QString> m_inputs;
    QSet<QUuid> m_selected;
    std::optional<bool> m_correct;
};
