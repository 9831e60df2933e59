/*
 * Offers a view one task and, where the aids have one, a second task to try after it. Four members
 * hold the state: the material, which task is shown, the response and the verdict. The other
 * values are worked out from these at each call, so a single changed() covers them all. A setter
 * has to drop whatever no longer fits, above all an old verdict.
 */
#pragma once

#include "learning/LearningMaterial.h"
#include "platform/Followed.h"
#include "questions/views/QuestionController.h"

/// A task as a learner meets it, to be tried without any score. Another task, or another version of it, starts anew.
class LearningMaterialTrial : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(LearningMaterial material READ material WRITE setMaterial NOTIFY changed)
    /// Whose aids are tried; a question's answers are given elsewhere.
    Q_PROPERTY(QuestionController* question READ question WRITE setQuestion NOTIFY changed)

    Q_PROPERTY(bool helps READ helps NOTIFY changed) ///< there is more than the task itself
    Q_PROPERTY(QString prompt READ prompt NOTIFY changed)
    Q_PROPERTY(bool hasBasics READ hasBasics NOTIFY changed)
    Q_PROPERTY(QString basics READ basics NOTIFY changed)
    Q_PROPERTY(bool hasSolution READ hasSolution NOTIFY changed)
    Q_PROPERTY(QString solution READ solution NOTIFY changed)
    Q_PROPERTY(bool graphic READ graphic NOTIFY changed)
    Q_PROPERTY(int start READ start NOTIFY changed) ///< of the number line
    Q_PROPERTY(int end READ end NOTIFY changed)
    Q_PROPERTY(int maximum READ maximum NOTIFY changed)
    Q_PROPERTY(bool canBeAnswered READ canBeAnswered NOTIFY changed)

    Q_PROPERTY(bool hasProbe READ hasProbe NOTIFY changed)
    Q_PROPERTY(bool probing READ probing WRITE setProbing NOTIFY changed) ///< the second task is shown

    Q_PROPERTY(QString response READ response WRITE setResponse NOTIFY changed)
    Q_PROPERTY(bool acceptable READ acceptable NOTIFY changed) ///< the response can be checked
    Q_PROPERTY(bool unusable READ unusable NOTIFY changed)     ///< there is one, but no short answer
    Q_PROPERTY(bool checked READ checked NOTIFY changed)
    Q_PROPERTY(bool correct READ correct NOTIFY changed)

public:
    using QObject::QObject;

    const LearningMaterial& material() const { return m_material; }
    void setMaterial(const LearningMaterial& material);
    QuestionController* question() const { return m_question; }
    void setQuestion(QuestionController* question);

    bool helps() const { return !m_material.aids.empty(); }
    QString prompt() const { return m_probing ? m_material.aids.probe : m_material.prompt; }
    // Asks basics() rather than the aids, so it turns false while the second task is shown.
    bool hasBasics() const { return !basics().isEmpty(); }
    QString basics() const;
    bool hasSolution() const { return !solution().isEmpty(); }
    // Depends on which task is shown; an empty text means that there is no solution to show.
    QString solution() const { return m_material.previewSolution(m_probing).value_or(QString()); }
    // Belongs to the first task only, and is held back while the aids have a problem.
    bool graphic() const { return !m_probing && m_material.aids.graphic && sound(); }
    int start() const { return int(m_material.aids.start); }
    int end() const { return int(m_material.aids.end); }
    int maximum() const { return int(m_material.aids.maximum); }
    // False for the first task when the material has no answer, and for the second when the aids
    // expect none.
    bool canBeAnswered() const { return !expected().isEmpty(); }

    bool hasProbe() const { return !m_material.aids.probe.isEmpty() && sound(); }
    bool probing() const { return m_probing; }
    void setProbing(bool probing);

    QString response() const { return m_response; }
    void setResponse(const QString& response);
    bool acceptable() const { return LearningAids::validAnswer(normalized()); }
    // A response that normalizes to nothing is neither acceptable nor unusable, so an empty field
    // brings no complaint.
    bool unusable() const { return !acceptable() && !normalized().isEmpty(); }
    bool checked() const { return m_correct.has_value(); }
    // Also false before any check; ask checked() to tell a wrong response from one not yet judged.
    bool correct() const { return m_correct.value_or(false); }
    Q_INVOKABLE void check();

signals:
    void changed();
    /// What was opened is closed again.
    void restarted();

private:
    void follow();
    // The aids are judged together with the prompt of the first task, even while the second is
    // shown.
    bool sound() const { return !m_material.aids.problem(m_material.prompt); }
    // Switches along with prompt(), so that a response is compared with the answer to the task in
    // view.
    QString expected() const { return m_probing ? m_material.aids.expected : m_material.answer; }
    QString normalized() const { return LearningMaterial::normalizedAnswer(m_response); }

    LearningMaterial m_material;
    Followed<QuestionController> m_question;
    bool m_probing = false;
    QString m_response;
    // Empty until check() has run, then the verdict on the present response.
    std::optional<bool> m_correct;
};
