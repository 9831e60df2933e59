#pragma once

#include "questions/views/QuestionRows.h"

/// Two texts that belong together: a term and what it means, or an example of a rule.
class QuizDefinitionController : public QuestionPartOf<QuizDefinition>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Its rows are in a question.")

public:
    using QuestionPartOf::QuestionPartOf;

    QUIZ_FIELD(QString, term)
    QUIZ_FIELD(QString, definition)
};

class QuizDefinitionRows : public QuestionRowsOf<QuizDefinitionController, QuizDefinition>
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit QuizDefinitionRows(QObject* parent = nullptr)
        : QuestionRowsOf([](auto& question) { return &question.pairs; }, parent)
    {
    }

    Q_INVOKABLE void add()
    {
        question()->edit([](CreatorQuestion& question) { question.pairs.append(QuizDefinition()); });
    }
    Q_INVOKABLE void remove(QuizDefinitionController* pair) { erase(pair); }
};
