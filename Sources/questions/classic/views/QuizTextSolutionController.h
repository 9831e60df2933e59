#pragma once

#include "questions/views/QuestionRows.h"

/// One of the further spellings of a typed answer.
class QuizSpellingController : public QuestionPartOf<QuizTextSolution::Variant>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Its rows are in a question.")

public:
    using QuestionPartOf::QuestionPartOf;

    QUIZ_FIELD(QString, text)
};

class QuizSpellingRows : public QuestionRowsOf<QuizSpellingController, QuizTextSolution::Variant>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Its rows are in a question.")

public:
    using QuestionRowsOf::QuestionRowsOf;
};

/// The spellings of a typed answer: that of the question itself, if nobody tells it another place.
class QuizTextSolutionController : public QuestionPartOf<QuizTextSolution>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuizSpellingRows* alternatives READ alternatives CONSTANT)
    Q_PROPERTY(bool full READ full NOTIFY changed) ///< no further spelling fits

public:
    explicit QuizTextSolutionController(QObject* parent = nullptr)
        : QuizTextSolutionController([](auto& question) { return &question.solution; }, parent)
    {
    }
    explicit QuizTextSolutionController(QuestionPlace<QuizTextSolution> place, QObject* parent = nullptr)
        : QuestionPartOf(std::move(place), parent),
          m_alternatives(this->place().member(&QuizTextSolution::alternatives))
    {
        connect(this, &QuestionPart::questionChanged, this, [this] { m_alternatives.setQuestion(question()); });
    }

    QUIZ_FIELD(QString, primary)

    QuizSpellingRows* alternatives() { return &m_alternatives; }
    bool full() const { return data().alternatives.size() >= QuizTextSolution::variantLimit; }

    Q_INVOKABLE void addVariant()
    {
        edit([](QuizTextSolution& solution) { solution.addVariant(); });
    }
    Q_INVOKABLE void remove(QuizSpellingController* spelling) { m_alternatives.erase(spelling); }
    /// Whether this reply would count as right by the question's rules.
    Q_INVOKABLE bool accepts(const QString& reply) const
    {
        return question() && data().accepts(reply, question()->data().rules);
    }

private:
    QuizSpellingRows m_alternatives;
};

/// How exactly typed answers are taken.
class QuizTextRulesController : public QuestionPartOf<QuizTextRules>
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit QuizTextRulesController(QObject* parent = nullptr)
        : QuestionPartOf([](auto& question) { return &question.rules; }, parent)
    {
    }

    QUIZ_FIELD(bool, caseSensitive)
    QUIZ_FIELD(bool, ignoreAccents)
    QUIZ_FIELD(int, typos)
};
