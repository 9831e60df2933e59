/*
 * Lets QML edit the answers of a question and name the ways to answer. A row changes its answer
 * through question()->edit(), where the answer is looked up again in the question being edited.
 * The operations themselves belong to CreatorQuestion, as they can affect more than one answer.
 */
#pragma once

#include "questions/views/QuestionRows.h"

/// An answer that players choose.
class QuizAnswerController : public QuestionPartOf<CreatorQuestion::Answer>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Its rows are in a question.")

public:
    using QuestionPartOf::QuestionPartOf;

    QUIZ_FIELD(QString, text)
    QUIZ_FIELD(bool, correct)

    /// The others may have to give up being right for it.
    Q_INVOKABLE void markCorrect() { change(&CreatorQuestion::markCorrect); }
    Q_INVOKABLE void remove() { change(&CreatorQuestion::removeAnswer); }

private:
    // Runs an operation of CreatorQuestion that expects an index. If the lookup yields null,
    // nothing is changed.
    void change(void (CreatorQuestion::*edit)(qsizetype place))
    {
        // The index is the distance of the found answer from the start of the list. constData() is
        // used because it doesn't detach the list, which could move the answers away from the
        // pointer.
        question()->edit([this, edit](CreatorQuestion& question) {
            if (const CreatorQuestion::Answer* answer = place()(question))
                (question.*edit)(answer - question.answers.constData());
        });
    }
};

class QuizAnswerRows : public QuestionRowsOf<QuizAnswerController, CreatorQuestion::Answer>
{
    Q_OBJECT
    QML_ELEMENT

public:
    // The parameter is auto& so that the same function serves a const and a mutable question, with
    // a pointer to match.
    explicit QuizAnswerRows(QObject* parent = nullptr)
        : QuestionRowsOf([](auto& question) { return &question.answers; }, parent)
    {
    }
};

/// The ways to answer, by name.
class QuizAnswerModes : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(QuizAnswerMode)
    QML_SINGLETON

public:
    QUIZ_CASE(QuizAnswerMode, single)
    QUIZ_CASE(QuizAnswerMode, multiple)
    QUIZ_CASE(QuizAnswerMode, text)

    Q_INVOKABLE static QString title(int mode) { return records::textOf(QuizAnswerMode(mode)); }
    /// Of VelariTheme.inks.
    Q_INVOKABLE static int color(int mode) { return int(tint(QuizAnswerMode(mode))); }
};
