#pragma once

#include "questions/trial/QuestionTrial.h"
#include "questions/views/QuestionPart.h"

/// Whether a question can be tried as it is written now.
class QuestionReadiness : public QuestionPart
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString problem READ problem NOTIFY changed) ///< what keeps it from being played; empty when nothing does

public:
    using QuestionPart::QuestionPart;

    QString problem() const { return m_problem; }

private:
    void follow() override
    {
        const QString problem = question() ? QuestionTrial(question()->data()).problem().value_or(QString()) : QString();
        if (problem == m_problem)
            return;
        m_problem = problem;
        emit changed();
    }

    QString m_problem;
};
