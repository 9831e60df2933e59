#pragma once

#include "questions/views/QuestionRows.h"

/// An entry of a sequence, a term of an analogy or a clue of a puzzle.
class QuizLogicRowController : public QuestionPartOf<QuizLogicState::Row>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Its rows are in a question.")

public:
    using QuestionPartOf::QuestionPartOf;

    QUIZ_FIELD(QString, text)
};

class QuizLogicRowList : public QuestionRowsOf<QuizLogicRowController, QuizLogicState::Row>
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit QuizLogicRowList(QObject* parent = nullptr)
        : QuestionRowsOf([](auto& question) { return &question.logic.rows; }, parent)
    {
    }

    /// Adds empty rows until there are so many.
    Q_INVOKABLE void fill(int count)
    {
        question()->edit([count](CreatorQuestion& question) {
            while (question.logic.rows.size() < count)
                question.logic.rows.append(QuizLogicState::Row());
        });
    }
    Q_INVOKABLE void remove(QuizLogicRowController* row) { erase(row); }
};

/// What several kinds of logic questions have beside their answers.
class QuizLogicController : public QuestionPartOf<QuizLogicState>
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit QuizLogicController(QObject* parent = nullptr)
        : QuestionPartOf([](auto& question) { return &question.logic; }, parent)
    {
    }

    QUIZ_FIELD(QString, explanation)
    QUIZ_FIELD(bool, images)
    QUIZ_FIELD(QString, emojis)
    QUIZ_FIELD(QString, testInput)

    /// Gives every element a place for its picture.
    Q_INVOKABLE void completePictures()
    {
        question()->edit([](CreatorQuestion& question) { question.completeExclusionSlots(); });
    }
};
