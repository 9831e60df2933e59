#pragma once

#include "questions/trial/QuestionTrial.h"
#include "questions/views/QuestionPart.h"

/// What keeps a question that is being written from being tried.
class QuestionReadiness : public QuestionPart
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString problem READ problem NOTIFY changed) ///< as authors read it; empty when nothing does

public:
    using QuestionPart::QuestionPart;

    const QString& problem() const { return m_problem; }

private:
    void follow() override
    {
        const QString problem =
            question() ? QuestionTrial(question()->data()).problem().value_or(QString()) : QString();
        if (std::exchange(m_problem, problem) != problem)
            emit changed();
    }

    QString m_problem;
};
